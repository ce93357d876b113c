#pragma once

#include "annex/run/annex_page.h"
#include "annex/run/run_period.h"
#include "platform/data/table.h"

// One run of an annex: what the user chose, taken together before anything is computed.
struct AnnexRun
{
    RunPeriod period;
    QString UF;
    int DIVISOR = 1;              // 1000 for a report in thousands
    bool committedAsPaid = false; // "Considerar o Empenhado como Liquidado"
    AnnexPage page;
};

// What a run computed, and under which names it is stored.
struct AnnexTable
{
    Table table;
    QString name; // without ending, as "RREO_ANEXO01_REC"; empty: only the copies are stored
    // The copies for the export drivers stand under this name, with the period before and the reader behind
    // it. Empty: the table has no copies.
    QString copiedAs = {};
};
using AnnexTables = std::vector<AnnexTable>;
