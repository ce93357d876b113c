#pragma once

#include "platform/data/filter.h"

// A place in a table, with a filter and an order of its own. Rows that other cursors add, change or remove
// are seen at once.
class Cursor
{
public:
    explicit Cursor(Table table);

    const Table &table() const { return m_table; }

    void setFilter(const QString &text);
    const QString &filter() const { return m_filter.text(); }
    bool accepts(int row) const { return m_filter.accepts(m_table, row); }
    // Columns separated by ";"; rows that are equal in them keep the order in which they came.
    void setOrder(const QString &columns);

    std::vector<int> rows() const; // the visible ones, in order

    // The first visible row whose columns (separated by ";") equal the values; the place is kept when there
    // is none.
    bool locate(const QString &columns, const QVariantList &values);

    bool isValid() const { return m_row >= 0; }
    int row() const { return m_row; }

    const QVariant &value(QStringView column) const { return m_table.value(m_row, column); }
    QString text(QStringView column) const { return value(column).toString(); }
    double amount(QStringView column) const { return value(column).toDouble(); }

private:
    void first();

    Table m_table;
    Filter m_filter;
    std::vector<int> m_order; // columns
    int m_row = -1;
};

// A new table with the same rows in the order of the columns (separated by ";"), as if just read.
Table inOrder(const Table &table, const QString &columns);
