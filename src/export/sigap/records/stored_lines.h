#pragma once

#include "platform/data/table.h"

// A line of a table that an annex stored.
class StoredLine
{
public:
    StoredLine(const Table &table, int row)
        : m_table(table)
        , m_row(row)
    {
    }

    const QVariant &value(QStringView column) const { return m_table.value(m_row, column); }
    QString text(QStringView column) const { return m_table.text(m_row, column); }
    double amount(QStringView column) const { return m_table.amount(m_row, column); }
    int integer(QStringView column) const { return m_table.integer(m_row, column); }

    QString code() const { return text(u"SIGAPLRF_RO"); } // its account at the court, as it is stored

private:
    Table m_table;
    int m_row;
};

// All lines in the order of the columns ("GRUPO;ORDEM"); no columns: as they were stored.
std::vector<StoredLine> storedLines(const Table &table, const QString &order = {});
// Those with an account at the court.
std::vector<StoredLine> exportedLines(const Table &table, const QString &order = {});
// Those with that account, as they were stored, and the first of them.
std::vector<StoredLine> linesOf(const Table &table, QStringView code);
std::optional<StoredLine> lineOf(const Table &table, QStringView code);

long double sumOf(const std::vector<StoredLine> &lines, QStringView column);

// Spent by the end of the year: what was liquidated, and what is carried over without that. Where the entity
// counts committed expense as liquidated, the liquidated column has both already.
long double yearsExpense(const StoredLine &line, QStringView committed, QStringView liquidated,
                         QStringView carriedOver);
