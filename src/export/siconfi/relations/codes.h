#pragma once

#include "platform/data/table.h"

// Codes of the Treasury's accounts, as "3.1.90.11.00.00". A group of zeros at the end stands for nothing: the
// code heads all that begin with the groups before it.

// "3.1.90" for "3.1.90.00.00.00".
QString withoutZeroGroups(const QString &code);

// A list of the codes that may be used in one part of the yearly accounts, with their titles.
class CodeList
{
public:
    // Columns CODIGO, DESCRICAO and TIPO, which is "S" for a code that only heads others.
    explicit CodeList(const Table &codes);
    // From the folder of the table definitions. Throws Error when there is none that can be read.
    static CodeList load(const QString &fileName);

    const Table &table() const { return m_codes; } // in the order of the codes

    bool has(const QString &code) const;
    bool isSynthetic(const QString &code) const;
    // As the list writes it, with more or fewer zeros at its end; empty when it has no such code.
    QString find(const QString &code) const;

private:
    Table m_codes;
    QHash<QString, int> m_rows; // by withoutZeroGroups()
};
