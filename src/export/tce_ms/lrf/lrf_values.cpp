/*
 * Turns stored values into the texts of the file's columns. Single values, computed ones and
 * totals all go through lrfText(), so that remnants of double arithmetic are cleared in one place,
 * after the computing. findRow() gives the row that lrfValues() then reads.
 */
#include "export/tce_ms/lrf/lrf_values.h"

#include "frame/routines/text_routines.h"
#include "platform/data/cursor.h"

#include <cmath>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

// Balances are differences of doubles, which leave 0.100000000093132 of a tenth. Shares have all their
// digits.
double withoutRemnants(double number)
{
    constexpr double parts = 1e4;
    constexpr double remnant = 1e-6;
    const double nearest = std::round(number * parts) / parts;
    // 0.100000000093132 is within a millionth of 0.1 and becomes it, while 33.3333333 is 0.0000333
    // away from 33.3333 and stays. Adding 0.0 turns a negative zero into a plain one, which would
    // otherwise show its sign.
    return std::abs(number - nearest) < remnant ? nearest + 0.0 : number;
}

QString numberText(double stored)
{
    constexpr int digits = 15; // all that a double holds for sure
    const double number = withoutRemnants(stored);
    const QString text = QString::number(number, 'g', digits);
    // The format turns to exponents from 1e15 up and below 0.0001. The large number is written out
    // whole; the small one, such as 0.00001, becomes empty and is then treated like null.
    if (!text.contains(u'e'))
        return text;
    // Too large to need decimals, or too small to be an amount.
    return std::abs(number) < 1 ? QString() : QString::number(number, 'f', 0);
}

QString valueOf(const Table &table, int row, QStringView column)
{
    // Looked at first, so that a plus or minus inside a literal text is not computed.
    if (column.startsWith(u'='))
        return column.sliced(1).toString();
    for (const QChar sign : u"+-"_s) {
        const qsizetype place = column.indexOf(sign);
        // One sign is handled, with a column name on each side of it; names therefore can't
        // contain a plus or minus.
        if (place < 0)
            continue;
        const double other = table.amount(row, column.sliced(place + 1));
        return lrfText(table.amount(row, column.first(place)) + (sign == u'-' ? -other : other));
    }
    return lrfText(table.value(row, column));
}

} // namespace

QString lrfText(const QVariant &value)
{
    return ValorSQL(value.typeId() == QMetaType::Double ? numberText(value.toDouble()) : value.toString());
}

QStringList lrfZeros(int count)
{
    return QStringList(count, u"0.00"_s);
}

QStringList lrfValues(const Table &table, int row, QStringView columns)
{
    QStringList values;
    for (const QStringView column : columns.split(u' ', Qt::SkipEmptyParts))
        values << valueOf(table, row, column);
    return values;
}

QStringList lrfTotals(const Table &table, const std::vector<int> &rows, QStringView columns)
{
    QStringList totals;
    for (const QStringView column : columns.split(u' ')) {
        totals << lrfText(std::accumulate(rows.begin(), rows.end(), 0.0, [&](double total, int row) {
            return total + table.amount(row, column);
        }));
    }
    return totals;
}

QStringList lrfTotals(const Table &table, const QString &filter, QStringView columns)
{
    Cursor counted(table);
    counted.setFilter(filter);
    return lrfTotals(table, counted.rows(), columns);
}

std::optional<int> findRow(const Table &table, QStringView column, const QString &key)
{
    // Line maps give an empty key for a line they don't have, which must not match a row whose
    // column is empty.
    if (key.isEmpty())
        return std::nullopt;
    const int index = table.column(column);
    const Field &field = table.fields()[static_cast<std::size_t>(index)];
    // The key is a text, so it is brought to the column's type once, before the rows are compared.
    const QVariant wanted = toFieldType(key, field);
    for (const int row : table.rows()) {
        if (table.value(row, index) == wanted)
            return row;
    }
    return std::nullopt;
}
