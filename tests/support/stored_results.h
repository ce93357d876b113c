#pragma once

#include "export/source/export_source.h"

#include <map>

// A table of a few rows: the columns' names parted by blanks, then the values row by row. What the first row
// has a text in is a column of texts, everything else holds numbers.
inline Table storedTable(const QString &columns, const std::vector<QVariantList> &rows)
{
    Table table;
    const QStringList names = columns.split(u' ');
    for (qsizetype i = 0; i < names.size(); ++i) {
        const bool isText = !rows.empty() && rows.front().value(i).typeId() == QMetaType::QString;
        table.addField({names[i], isText ? FieldType::Text : FieldType::Float});
    }
    for (const QVariantList &row : rows) {
        const int added = table.append();
        for (int i = 0; i < row.size(); ++i)
            table.set(added, i, row[i]);
    }
    return table;
}

// Finds nothing but these tables, also those that are added later.
inline ExportSource sourceOf(const std::map<QString, Table> &stored)
{
    return ExportSource([&stored](const QString &name) -> std::optional<Table> {
        const auto found = stored.find(name);
        return found == stored.end() ? std::nullopt : std::optional(found->second);
    });
}
