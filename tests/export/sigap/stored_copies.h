#pragma once

#include "export/sigap/records/sigap_records.h"
#include "support/stored_results.h"

#include <QTest>

// A run for the entity 12 with nothing stored but these tables.
struct TableRun
{
    TableRun(const RunPeriod &period, std::map<QString, Table> stored)
        : tables(std::move(stored))
        , run{source, 12, period}
    {
    }

    std::map<QString, Table> tables;
    ExportSource source = sourceOf(tables);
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
