#pragma once

#include "platform/database/connection.h"

#include <QHash>

// What money is for: a fund link or a fund source, as the statement is grouped. Its texts are the key of a
// line, and its name goes with it.
struct Destination
{
    QString VINGRUPO = QStringLiteral("000");
    QString VINCODIGO = QStringLiteral("000");
    QString FONINDUSO = QStringLiteral("0");
    QString FONGRUPO = QStringLiteral("00");
    QString FONCODIGO = QStringLiteral("00");
    QString FONRO = QStringLiteral("0");
    QString name = {};
    bool linked = false; // the law says what it is for
};

// Who says what an amount is for. Each writes the parts of a fund source that it lacks in its own way.
enum class Origin {
    Account,    // a bank account
    Entry,      // of the journal
    Allocation, // the line of the budget
    Commitment  // it may leave the fund source to its line of the budget
};

class Destinations
{
public:
    Destinations(Connection &connection, const QString &UF, bool byFundSource);

    // Of a row with VINGRUPO and VINCODIGO, FONINDUSO, FONGRUPO, FONCODIGO and FONRO. Rows of commitments
    // have the fund source of their line of the budget too, under the same names behind "L_".
    Destination of(const Table &rows, int row, Origin origin) const;

private:
    struct Named
    {
        QString name; // null when it has none
        bool linked = true;
    };
    struct FundSource
    {
        QString usage;
        QString group;
        QString code;
        QString detail;
    };

    static FundSource read(const Table &rows, int row, const QString &prefix);
    Destination ofLink(const Table &rows, int row, Origin origin) const;
    Destination ofFundSource(const Table &rows, int row, Origin origin) const;
    QString missingGroup(Origin origin) const;
    QString nameOf(const Destination &destination, const QString &code, const QString &detail) const;

    const QString m_state;
    const bool m_byFundSource;
    QHash<QString, Named> m_links; // by group and code
    QHash<QString, Named> m_codes;
    QHash<QString, QString> m_details;
};
