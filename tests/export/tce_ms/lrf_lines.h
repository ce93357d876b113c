#pragma once

#include "export/tce_ms/lrf/lrf_run.h"
#include "platform/data/packet.h"
#include "platform/files/text_file.h"

// Stored results of a few rows, to make an annex of the court's file from them.

// Amounts under columns whose names are parted by blanks.
inline Table amounts(const QString &columns, const std::vector<QVariantList> &rows)
{
    Table table;
    for (const QString &column : columns.split(u' '))
        table.addField({column, FieldType::Float});
    for (const QVariantList &row : rows) {
        const int added = table.append();
        for (int i = 0; i < row.size(); ++i)
            table.set(added, i, row[i]);
    }
    return table;
}

struct LrfDesk
{
    std::map<QString, Table> stored;
    ExportSource source{[this](const QString &name) {
        const auto found = stored.find(name);
        return found == stored.end() ? std::nullopt : std::optional(found->second);
    }};
    LrfRun run{.source = source,
               .layouts =
                   [](const QString &file) {
                       return fromPacket(
                           readFile(QStringLiteral(VELT_TABLE_DEFINITIONS) + file + QStringLiteral(".XML")));
                   },
               .MEXER = QStringLiteral("2016"),
               .TipoENT = QStringLiteral("PRE"),
               .TipoPER = QStringLiteral("BIM"),
               .TipoREF = QStringLiteral("6")};

    // The values of each line by its number, "1500|0.00".
    std::map<int, QString> lines(LrfBuilder build)
    {
        std::map<int, QString> result;
        for (const LrfAnnex &annex : build(run)) {
            for (const LrfGroup &group : annex.grupos) {
                for (const LrfLine &line : group.linhas)
                    result[line.numero.toInt()] = line.coluna.join(u'|');
            }
        }
        return result;
    }
};
