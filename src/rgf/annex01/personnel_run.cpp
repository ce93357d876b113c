/*
 * Works the annex out for a period, or month by month: first the revenue, then the expense from
 * the databases, then typed months and totals, and at last the tables with the names they are kept
 * under. The revenue comes first because it settles scope.excludesByExpense, by which the expense
 * is read afterwards; so both functions work on a copy of the scope. The tables to be stored keep
 * full amounts, and a page in thousands gets a copy of its own.
 */
#include "rgf/annex01/personnel_run.h"

#include "rgf/annex01/personnel_entities.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/annex01/uRGF_ANX1.h"

#include <future>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

// The months of the exercise, and of the one before where the window reaches into it: both at once, since
// each has a database of its own.
PersonnelAmounts readMonths(const RunDatabases &databases, const PersonnelScope &scope,
                            const PersonnelWindow &window, Progress &progress)
{
    const int exercise = window.last.year();
    // Declared after the objects that the other thread refers to. Should reading the exercise
    // throw, the destructor of a future from std::async waits for that thread, so its references
    // hold until it is done.
    std::future<Table> before;
    // Twelve months that end in December lie within one exercise, so the year before isn't needed.
    if (databases.previous && !window.endsTheYear()) {
        before = std::async(std::launch::async, [&] {
            Progress unseen;
            const PersonnelScope thatYear = scopeIn(*databases.previous, scope);
            return TRGF_ANX1::GeraQuadro(*databases.previous,
                                         {.scope = thatYear, .window = window, .year = exercise - 1}, unseen);
        });
    }
    PersonnelAmounts amounts;
    amounts.year =
        TRGF_ANX1::GeraQuadro(databases.year, {.scope = scope, .window = window, .year = exercise}, progress);
    // get() waits for the other year and throws again what its thread threw. Where there is none,
    // previous stays empty and personnelStatement adds no months for it.
    if (before.valid())
        amounts.previous = before.get();
    return amounts;
}

// The revenue of the town, unless it is known and nothing else hangs on it: the courts that let fund links be
// left out take the same basis for revenue and expense.
std::optional<NetRevenue> townRevenue(const RunDatabases &databases, const PersonnelRun &personnel,
                                      PersonnelScope &scope, Progress &progress)
{
    const bool isKnown = personnel.revenue || personnel.revenueByMonth;
    if (isKnown && scope.excludedLinks.isEmpty())
        return std::nullopt;
    NetRevenue revenue = computeNetRevenue(databases, personnel.revenueInput, progress);
    scope.excludesByExpense = revenue.excludesByExpense;
    return revenue;
}

// Who works the revenue out keeps it for the other annexes, too.
void keepRevenue(const NetRevenue &revenue, AnnexResult &result)
{
    result.tables.push_back({.table = revenue.year, .names = {u"RREO_ANEXO03_RCL"_s}, .ofTown = true});
    result.tables.push_back({.table = revenue.months, .names = {u"RREO_ANEXO03_PRINT"_s}, .ofTown = true});
    std::ranges::copy(revenue.changes(), std::back_inserter(result.changes));
}

} // namespace

AnnexResult computePeriod(const RunDatabases &databases, const PersonnelRun &personnel, const AnnexRun &run,
                          Progress &progress)
{
    progress.start(8);
    PersonnelScope scope = personnel.scope;
    const std::optional<NetRevenue> revenue = townRevenue(databases, personnel, scope, progress);
    PersonnelAmounts amounts = readMonths(databases, scope, personnel.window, progress);
    amounts.typed = personnel.typed;
    // A total known beforehand wins, even where the revenue was worked out for the sake of the
    // fund links.
    amounts.revenue = personnel.revenue ? *personnel.revenue : revenue->RCL_PERIODO;
    const Table lines = personnelStatement(amounts, scope, personnel.window);
    progress.step();

    QStringList names{u"RGF_ANEXO01_PRINT"_s};
    if (run.feedsTceMs())
        names << u"RGF_ANEXO01_MS"_s;
    // The places have to match PersonnelTable: reportLimits finds the statement at personnelLines,
    // which is 0.
    AnnexResult result{{{lines, names + run.sigapCopy(u"RGF_ANEXO01_SIGAP"_s)},
                        {amounts.year, {u"RGF_ANEXO01"_s, u"RGF_ANEXO01_RESTOS"_s}}}};
    if (run.page.thousands)
        result.printed = {inThousands(lines)};
    // A revenue that was worked out only for the fund links isn't kept, since the known one is the
    // basis.
    if (!personnel.revenue)
        keepRevenue(*revenue, result);
    return result;
}

AnnexResult computeMonth(const RunDatabases &databases, const PersonnelRun &personnel, const AnnexRun &run,
                         Progress &progress)
{
    progress.start(6);
    PersonnelScope scope = personnel.scope;
    const std::optional<NetRevenue> revenue = townRevenue(databases, personnel, scope, progress);
    const TwelveMonths RCL = personnel.revenueByMonth ? *personnel.revenueByMonth : revenue->RCL_MESES;
    Table months = Calcula_Despesa(databases, scope, personnel.window, RCL, progress);
    // Typed months go in before the totals are worked out, so that these are taken from the
    // completed table.
    if (!personnel.typed.isEmpty())
        takeTypedMonths(months, personnel.typed, scope, personnel.window);
    // The 0.0 makes accumulate add in double; starting from an integer 0 would cut the fraction
    // off at each step.
    Calcula_Totais_DP_MES(months, scope, personnel.window, std::accumulate(RCL.begin(), RCL.end(), 0.0));
    progress.step();

    AnnexResult result{
        {{months, QStringList(u"RGF_ANEXO01_MENSAL"_s) + run.sigapCopy(u"RGF_ANEXO01_SIGAP"_s)}}};
    if (run.page.thousands)
        result.printed = {monthsInThousands(months)};
    if (!personnel.revenueByMonth)
        keepRevenue(*revenue, result);
    return result;
}
