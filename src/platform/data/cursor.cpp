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
    m_filter = Filter(text);
    if (!isValid() || !m_filter.accepts(m_table, m_row))
        first();
}

void Cursor::setOrder(const QString &columns)
{
    m_order = columnsOf(m_table, columns);
}

std::vector<int> Cursor::rows() const
{
    std::vector<int> rows = m_table.rows();
    std::erase_if(rows, [this](int row) { return !m_filter.accepts(m_table, row); });
    if (m_order.empty())
        return rows;
    std::stable_sort(rows.begin(), rows.end(), [this](int left, int right) {
        for (const int column : m_order) {
            if (const int order = compareValues(m_table.value(left, column), m_table.value(right, column)))
                return order < 0;
        }
        return false;
    });
    return rows;
}

bool Cursor::first()
{
    const std::vector<int> visible = rows();
    m_row = visible.empty() ? -1 : visible.front();
    return isValid();
}

bool Cursor::last()
{
    const std::vector<int> visible = rows();
    m_row = visible.empty() ? -1 : visible.back();
    return isValid();
}

bool Cursor::next()
{
    return step(1);
}

bool Cursor::prior()
{
    return step(-1);
}

bool Cursor::step(int distance)
{
    const std::vector<int> visible = rows();
    const auto here = std::find(visible.begin(), visible.end(), m_row);
    if (here == visible.end())
        return false;
    const auto target = (here - visible.begin()) + distance;
    if (target < 0 || target >= static_cast<std::ptrdiff_t>(visible.size()))
        return false;
    m_row = visible[static_cast<std::size_t>(target)];
    return true;
}

bool Cursor::goTo(int row)
{
    const std::vector<int> visible = rows();
    if (std::find(visible.begin(), visible.end(), row) == visible.end())
        return false;
    m_row = row;
    return true;
}

bool Cursor::locate(const QString &columns, const QVariantList &values)
{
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
