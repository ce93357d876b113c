/*
 * Measures annex 1 in two parts: computing the budget balance from a large town's database, for
 * the first and the last bimester, and writing the report as a PDF. The measurements are objects
 * at namespace scope, so they are constructed before main runs.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "frame/printing/printing.h"
#include "rreo/annex01/annex01_report.h"
#include "support/budget_balance.h"

#include <QTemporaryDir>

using namespace Qt::StringLiterals;

namespace {

BudgetBalance compute(LargeTown &town, int bimester)
{
    // Bimesters are given as 1 to 6, but places count from 0.
    const RunPeriod period = bimesters().period(2016, bimester - 1);
    return computeBudgetBalance(town.year,
                                {.DATA_INICIAL = period.first, .DATA_FINAL = period.last, .UF = u"GO"_s});
}

constexpr auto tables = "RECEIT DESPES VIEWLIQ VIEWVAPAG";
const Measurement first("annex 1, bimester 1", tables, [](LargeTown &town) { compute(town, 1); });
const Measurement last("annex 1, bimester 6", tables, [](LargeTown &town) { compute(town, 6); });

// The balance is built from empty input and the town is not used, so this leaves out database
// time. The PDF goes with the temporary folder when the lambda ends.
const Measurement printed("annex 1 as PDF", "", [](LargeTown & /*town*/) {
    const QTemporaryDir folder;
    const AnnexRun run{.period = bimesters().period(2016, 5),
                       .UF = u"GO"_s,
                       .page = {.entity = u"CIDADE GRANDE"_s, .period = u"PERIODO"_s}};
    const BudgetBalance balance = budgetBalance({}, {.DATA_FINAL = run.period.last, .UF = run.UF});
    ImprimeParaArquivo(budgetBalanceReport(balance, run), u"PDF"_s, folder.filePath(u"annex01.pdf"_s));
});

} // namespace
