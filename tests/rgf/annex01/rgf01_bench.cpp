/*
 * Times the personnel computation for a large town over three periods of 2016, each held in a
 * static Measurement beside the tables it reads. A measurement calls compute, which turns a period
 * kind and a place counted from 0 into a run, and hands on the books of both years.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "entry/datasets/anx1_dp.h"
#include "rgf/annex01/personnel_run.h"

using namespace Qt::StringLiterals;

namespace {

PersonnelRun upTo(const QDate &last)
{
    // The window and the revenue end on the same day, so expense and revenue cover the same
    // months.
    PersonnelRun personnel{.scope = {.UF = u"GO"_s},
                           .window = {last},
                           .typed = Table(anx1DadosFields()),
                           .revenueInput = {.DATA_FINAL_RCL = last, .UF_RCL = u"GO"_s}};
    Conteudo_Anx1_DP(personnel.typed, {.state = u"GO"_s});
    return personnel;
}

void compute(LargeTown &town, const PeriodKind &kind, int place)
{
    Progress progress;
    const AnnexRun run{.period = kind.period(2016, place)};
    const auto work = kind.kind == RunPeriod::Kind::Month ? computeMonth : computePeriod;
    work({town.year, &town.previousYear}, upTo(run.period.last), run, progress);
}

// Each table as often as it has to be read: the revenue of both years, the liquidations, and all that tells
// what a year leaves unpaid.
const char *const oneYear = "RECEIT RECEIT VIEWLIQ DESPES VIEWLIQ VIEWVAPAG";
// One VIEWLIQ more than oneYear: twelve months that end in April or June reach back into 2015.
const char *const bothYears = "RECEIT RECEIT VIEWLIQ VIEWLIQ DESPES VIEWLIQ VIEWVAPAG";

const Measurement first(
    "RGF annex 1, quadrimester 1", bothYears, [](LargeTown &town) { compute(town, quadrimesters(), 0); },
    5000);
const Measurement last(
    "RGF annex 1, quadrimester 3", oneYear, [](LargeTown &town) { compute(town, quadrimesters(), 2); }, 5000);
const Measurement june(
    "RGF annex 1, June", bothYears, [](LargeTown &town) { compute(town, managementMonths(), 5); }, 5000);

} // namespace
