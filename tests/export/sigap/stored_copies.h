#pragma once

#include "export/sigap/records/sigap_records.h"

#include <QTest>

// What an annex stored: the columns' names, then their values row by row.
inline Table storedTable(const QString &columns, const std::vector<QVariantList> &rows)
{
    Table table;
    const QStringList names = columns.split(u' ');
    for (qsizetype i = 0; i < names.size(); ++i) {
        const bool isText = !rows.empty() && rows.front()[i].typeId() == QMetaType::QString;
        table.addField({names[i], isText ? FieldType::Text : FieldType::Float});
    }
    for (const QVariantList &values : rows)
        table.appendRow({values.begin(), values.end()});
    return table;
}

// A run for the entity 12 with nothing stored but these tables.
struct TableRun
{
    TableRun(const RunPeriod &period, std::map<QString, Table> stored)
        : tables(std::move(stored))
        , run{source, 12, period}
    {
    }

    std::map<QString, Table> tables;
    ExportSource source{[this](const QString &name) -> std::optional<Table> {
        const auto found = tables.find(name);
        return found == tables.end() ? std::nullopt : std::optional(found->second);
    }};
    SigapRun run;
};

// The values of the account's record in these elements, "1.00|0.00"; the record's absence is a text too.
inline QString valuesOf(SigapRecords &records, QStringView account, const QString &elements)
{
    const SigapRecord *record = records.find(account);
    if (!record)
        return QStringLiteral("no record");
    QStringList values;
    for (const QString &element : elements.split(u' '))
        values << record->value(element);
    return values.join(u'|');
}
