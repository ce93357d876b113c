/*
 * Copies a table into a new one with the wanted columns. For each wanted column that the table
 * has, it first tries on the rows whether the new type would keep the values, and falls back to
 * the stored type if one would suffer. Two lists of equal length, the new fields and the column
 * each is filled from, then drive the copying.
 */
#include "platform/data/layout.h"

#include <algorithm>

namespace {

bool isText(FieldType type)
{
    return type == FieldType::Text || type == FieldType::FixedText || type == FieldType::Memo;
}

bool isNumber(FieldType type)
{
    return type == FieldType::Integer || type == FieldType::LargeInteger || type == FieldType::Float ||
           type == FieldType::Currency || type == FieldType::Decimal;
}

// Converts there and back and compares: if 2.5 became 2 on the way, it would come back as 2 and
// not survive. From text to number the conversion only has to succeed, so 007 may become 7.
bool survives(const QVariant &value, const Field &from, const Field &to)
{
    if (value.isNull())
        return true;
    try {
        const QVariant converted = toFieldType(value, to);
        // A number may be written in more than one way.
        return (isText(from.type) && isNumber(to.type)) ||
               toFieldType(converted, from) == toFieldType(value, from);
    } catch (const ConversionError &) {
        return false;
    }
}

bool holdsAll(const Field &field, const Table &table, int column)
{
    const Field &stored = table.fields()[static_cast<std::size_t>(column)];
    // Nested columns are not converted, neither to nor from another type.
    if (field.type == FieldType::Nested || stored.type == FieldType::Nested)
        return field.type == stored.type;
    const std::vector<int> rows = table.rows();
    return std::all_of(rows.begin(), rows.end(),
                       [&](int row) { return survives(table.value(row, column), stored, field); });
}

} // namespace

Table withLayout(const Table &table, const std::vector<Field> &layout)
{
    std::vector<Field> fields;
    std::vector<std::optional<int>> sources; // columns of the table
    for (const Field &field : layout) {
        const auto column = table.findColumn(field.name);
        fields.push_back(field);
        sources.push_back(column);
        if (column && !holdsAll(field, table, *column)) {
            const Field &stored = table.fields()[static_cast<std::size_t>(*column)];
            fields.back() = stored;
            fields.back().name = field.name;
        }
    }
    for (int column = 0; const Field &field : table.fields()) {
        // A missing column has an empty source, which equals no column number.
        if (std::find(sources.begin(), sources.end(), column) == sources.end()) {
            fields.push_back(field);
            sources.emplace_back(column);
        }
        ++column;
    }

    Table result(fields, table.name());
    for (const int row : table.rows()) {
        std::vector<QVariant> values;
        for (std::size_t i = 0; i < fields.size(); ++i)
            values.push_back(sources[i] ? toFieldType(table.value(row, *sources[i]), fields[i]) : QVariant());
        result.appendRow(std::move(values));
    }
    result.acceptChanges();
    return result;
}
