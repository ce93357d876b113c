/*
 * Holds what one SQL statement needs from preparation to its last row: the status object, the
 * attachment and transaction, which it doesn't own and which must outlive it, and both message
 * buffers with the metadata that gives their offsets. Construction prepares and binds; one call of
 * fetch() or execute() follows.
 */
#pragma once

#include "platform/database/client_library.h"
#include "platform/database/connection.h"

// One prepared statement of an attachment, with its parameters given and its rows read.
class Statement
{
public:
    Statement(Firebird::IMaster *master, Firebird::IAttachment *attachment,
              Firebird::ITransaction *transaction, const QString &sql, const Parameters &parameters);

    // A statement that gives no result has no columns, and no rows.
    Table fetch(int limit = -1);
    int execute();

private:
    struct OutputColumn
    {
        unsigned type;
        int subType;
        int scale;
        unsigned offset;
        unsigned nullOffset;
        unsigned length;
    };

    void bind(const std::vector<QVariant> &values);
    void writeValue(unsigned index, const QVariant &value);
    ISC_QUAD writeBlob(const QByteArray &bytes);

    Table describeResult();
    QVariant readValue(const OutputColumn &column) const;
    QByteArray readBlob(ISC_QUAD id) const;
    void readRow(Table &table) const;

    Firebird::IMaster *m_master;
    std::unique_ptr<Firebird::IStatus, Dispose> m_statusMemory;
    // Mutable because const readers such as readBlob() also hand it to the client. It works on
    // m_statusMemory, which must stay declared before it.
    mutable Firebird::ThrowStatusWrapper m_status;
    Firebird::IAttachment *m_attachment;
    Firebird::ITransaction *m_transaction;
    Reference<Firebird::IStatement> m_statement;
    Reference<Firebird::IMessageMetadata> m_inputShape;
    Reference<Firebird::IMessageMetadata> m_outputShape;
    std::vector<unsigned char> m_input;
    std::vector<unsigned char> m_output;
    std::vector<OutputColumn> m_columns;
};
