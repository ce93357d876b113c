/*
 * Feeds annex builders from tables kept in memory and returns the lines they write, by number. A
 * test fills stored, then calls lines(), which runs the builder on run, whose source finds the
 * tables in stored.
 */
#pragma once

#include "export/tce_ms/lrf/lrf_run.h"
#include "platform/data/packet.h"
#include "platform/files/text_file.h"
#include "support/stored_results.h"

// Makes an annex of the court's file from stored results of a few rows.
struct LrfDesk
{
    // Has to stay above source and run: members are initialised in this order, and each is made
    // from the one before.
    std::map<QString, Table> stored;
    ExportSource source = sourceOf(stored);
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
        // Of lines with the same number the last one stays.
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
