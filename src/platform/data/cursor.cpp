/*
 * Works out the visible rows anew on each request: the filter drops rows, then the order sorts
 * what is left. That list is not kept, so changes to the table show in the next call. The current
 * row moves in the constructor, in setFilter() and in locate(), but not when an order is set.
 */
#include "platform/data/cursor.h"

#include <algorithm>

namespace {

std::vector<int> columnsOf(const Table &table, const QString &names)
{
    std::vector<int> columns;
    for (const QString &name : names.split(u';', Qt::SkipEmptyParts))
        columns.push_back(table.column(name.trimmed()));
    return columns;
}

} // namespace

Cursor::Cursor(Table table)
    : m_table(std::move(table))
{
    first();
}

void Cursor::setFilter(const QString &text)
{
    // A text that does not parse throws here, before the old filter is replaced.
    m_filter = Filter(text);
    if (!isValid() || !accepts(m_row))
        first();
}

void Cursor::setOrder(const QString &columns)
{
    m_order = columnsOf(m_table, columns);
}

std::vector<int> Cursor::rows() const
{
    std::vector<int> rows = m_table.rows();
    std::erase_if(rows, [this](int row) { return !accepts(row); });
    if (m_order.empty())
        return rows;
    std::stable_sort(rows.begin(), rows.end(), [this](int left, int right) {
        // The first column that differs decides; a 0 from compareValues() passes on to the next
        // one.
        for (const int column : m_order) {
            if (const int order = compareValues(m_table.value(left, column), m_table.value(right, column)))
                return order < 0;
        }
        return false;
    });
    return rows;
}

void Cursor::first()
{
    const std::vector<int> visible = rows();
    m_row = visible.empty() ? -1 : visible.front();
}

bool Cursor::locate(const QString &columns, const QVariantList &values)
{
    // There must be at least as many values as columns; an empty column list matches the first
    // visible row.
    const std::vector<int> keys = columnsOf(m_table, columns);
    for (const int row : rows()) {
        bool equal = true;
        for (std::size_t i = 0; equal && i < keys.size(); ++i)
            equal = compareValues(m_table.value(row, keys[i]), values[static_cast<qsizetype>(i)]) == 0;
        if (equal) {
            m_row = row;
            return true;
        }
    }
    return false;
}

Table inOrder(const Table &table, const QString &columns)
{
    Cursor cursor(table);
    cursor.setOrder(columns);
    Table ordered(table.fields(), table.name());
    for (const int row : cursor.rows())
        ordered.appendRow(table.values(row));
    ordered.acceptChanges();
    return ordered;
}
