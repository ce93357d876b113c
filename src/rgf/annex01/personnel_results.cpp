/*
 * Passes the figures of a finished period on to those who need them later. The share goes into the
 * table of shares by period, the expense and its limits into the RGF summary, both as changes
 * added to the result, and the way back to the limit is returned for the page. That way is the
 * typed one or, failing that, follows from the shares of this and earlier periods. computePeriod
 * must have filled the result first, since its statement is what is read here.
 */
#include "rgf/annex01/personnel_results.h"

#include "frame/data/BaseDados.h"
#include "platform/base/messages.h"
#include "rgf/annex01/personnel_run.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

namespace {

struct Totals
{
    double revenue;
    double expense;
    double share;
    double limits[3]; // maximum, prudential, alert
};

// The share is PREV_ATUAL of the total expense, a percentage that compareWithLimits has put there.
// If the statement lacks one of these lines, row() throws DatasetError.
Totals totalsOf(const Table &lines)
{
    const auto total = [&lines](statement::Line line) {
        return lines.amount(statement::row(lines, line), u"TOTAL");
    };
    return {
        total(statement::revenue),
        total(statement::totalExpense),
        lines.amount(statement::row(lines, statement::totalExpense), u"PREV_ATUAL"),
        {total(statement::maximumLimit), total(statement::prudentialLimit), total(statement::alertLimit)}};
}

// Integer division turns the last month into the number of the period: August gives 8 / 4 = 2 for
// a quadrimester, December 12 / 6 = 2 for a semester. It relies on periods that end in such a
// month; one ending in March would get 0.
LimitPeriod limitPeriodOf(const RunPeriod &period)
{
    const bool isSemester = period.kind == RunPeriod::Kind::Semester;
    return {isSemester ? LimitPeriod::Semester : LimitPeriod::Quadrimester, period.last.year(),
            period.last.month() / (isSemester ? 6 : 4)};
}

void adviseToCheck()
{
    messages().ask(
        {.text = u"A DTP excedeu o limite em pelo menos 1 dos últimos 3 Períodos! \r\nÉ prudente conferir "
                 "e se necessário preencher o quadro:\r\n \"TRAJETÓRIA DE RETORNO AO LIMITE DA DESPESA "
                 "TOTAL COM PESSOAL\""_s,
         .icon = Icon::Warning});
}

} // namespace

std::optional<PrintedTrajectory> reportLimits(Tdm &dm, const AnnexRun &run, const PersonnelScope &scope,
                                              AnnexResult &result)
{
    const Totals totals = totalsOf(result.tables[personnelLines].table);
    const LimitPeriod period = limitPeriodOf(run.period);
    const PersonnelLimits limits = limitsOf(scope.power);
    const QString name = ownName(personnelShares, run.entity);
    const QString shares = name + ".XML"_L1;
    const std::optional<Table> lastYears = previousYearsDataset(dm, shares);
    // Captures by value, because the copy in result.changes outlives this call.
    const auto withPeriod = [=](const std::optional<Table> &stored) {
        Table all = withEarlierYears(stored, lastYears, period.year);
        writeShare(all, period, totals.revenue, totals.expense, totals.share, limits);
        return all;
    };
    result.changes.push_back({name, withPeriod});
    result.changes.push_back(summaryChange(run.entity, {{summaryPersonnel, totals.expense},
                                                        {summaryPersonnelLimit, totals.limits[0]},
                                                        {summaryPersonnelPrudentialLimit, totals.limits[1]},
                                                        {summaryPersonnelAlertLimit, totals.limits[2]}}));

    // What the accountant typed stands in place of what follows from earlier periods.
    std::optional<PrintedTrajectory> trajectory;
    const Term term = chosenTerm(dm.Conexao());
    const Table typed = dm.store.LOAD_XML_DB(typedTrajectories(run.entity), trajectoryFields())
                            .value_or(Table(trajectoryFields()));
    if (const auto row = trajectoryRow(typed, term, period.name())) {
        trajectory = printedTrajectory(typed, *row, term);
    } else {
        // The change above isn't applied yet, so this period's share is written into the stored
        // table here as well. Without its row returnToLimit would find no way at all.
        const ReturnToLimit way = returnToLimit(withPeriod(dm.store.LOAD_XML_DB(shares)), period, limits);
        if (way.exceeded)
            trajectory = printedTrajectory(way, limits);
        // Not the same question as exceeded: a municipality at 57% is within its own 60, yet above
        // the 54 that isWorthChecking compares with.
        if (way.isWorthChecking())
            adviseToCheck();
    }

    if (run.forSigap) {
        const QString record = u"RGF_ANEXO01_RETLIM_SIGAP"_s;
        const QStringList records = QStringList(record) + run.sigapCopy(record);
        if (trajectory && run.UF == "RO"_L1)
            result.tables.push_back({returnToLimitForSigap(*trajectory), records});
        else { // what an earlier run found no longer holds
            for (const QString &stored : records)
                dm.store.XML_DB_DELETE(stored + ".XML"_L1);
        }
    }
    return trajectory;
}
