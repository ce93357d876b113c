/*
 * Computes the annex of credit revenue against capital expense and hands the outcome to the
 * report, the workbooks and the publisher's records. computation() returns a job that builds three
 * tables and names them for storage. The output methods get them back as a plain list, which
 * ruleOf() turns into a GoldenRule again. Both sides rely on one order: revenue, expense, result.
 */
#include "rreo/annex09/URREO09.h"

#include "rreo/annex09/golden_rule_report.h"
#include "rreo/annex09/outputs/publication.h"
#include "rreo/annex09/outputs/siconfi.h"
#include "rreo/annex09/outputs/tce_ma.h"

using namespace Qt::StringLiterals;

namespace {

// The parts are stored apart, told by a letter that stands last in every name.
QStringList namesOf(const AnnexRun &run, const QString &part)
{
    // The second name is added only for a SIGAP run whose period has a stamp; without a stamp the
    // first name stands alone.
    QStringList names{run.period.storedName(u"RREO_ANEXO09"_s) + part};
    if (run.forSigap && !run.period.stamp.isEmpty())
        names << run.period.stamp + u"_RREO_ANEXO09_SIGAP"_s + part;
    return names;
}

GoldenRule ruleOf(const Tables &tables)
{
    // The order must match the one in computation(), since the list carries no names; at() throws
    // if a table is lacking.
    return {tables.at(0), tables.at(1), tables.at(2)};
}

} // namespace

TFrmRREO09::TFrmRREO09(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 9,
                 .roman = u"IX"_s,
                 .subject = u"Receita de Operação de Crédito e Despesa de Capital"_s,
                 .publishedAs = u"Anexo 9 - Receita de Operação de Crédito e Despesa de Capital"_s,
                 .publisherFile = u"AN11-560.TXT"_s,
                 .courtLayout = u"ANEXO 32 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoIX,
                 .periods = bimestersPeriodsAndMonths(),
                 .offersTceMs = true},
                parent)
{
}

Computation TFrmRREO09::computation(const AnnexRun &run)
{
    // The run is captured by value, so the job doesn't depend on the caller's object.
    return [run](const RunDatabases &databases, Progress &progress) {
        const GoldenRule rule = GoldenRule::until(run.period.last, databases.year, progress);
        AnnexResult result{{{rule.revenue, namesOf(run, u"_R"_s)},
                            {rule.expense, namesOf(run, u"_D"_s)},
                            {rule.result, namesOf(run, u"_A"_s)}}};
        // The tables to be stored keep their full amounts; those in thousands go into
        // result.printed beside them.
        if (run.page.thousands) {
            const GoldenRule printed = rule.thousands();
            result.printed = {printed.revenue, printed.expense, printed.result};
        }
        return result;
    };
}

Report TFrmRREO09::report(const AnnexRun &run, const Tables &tables) const
{
    return goldenRuleReport(ruleOf(tables), run);
}

QString TFrmRREO09::periodLabel(const RunPeriod &period) const
{
    // The amounts run from the beginning of the year, so a monthly label starts at January
    // whichever month was chosen.
    if (period.kind == RunPeriod::Kind::Month)
        return u"PERIODO: Janeiro a %1 %2"_s.arg(period.lastMonth()).arg(period.last.year());
    return AnnexForm::periodLabel(period);
}

void TFrmRREO09::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 09"_s, annex09::siconfiCells(ruleOf(tables)), atRow);
}

void TFrmRREO09::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 11;
    fillSheet(path, sheet, annex09::tceMaCells(ruleOf(tables), run.page.source), atRow);
}

QStringList TFrmRREO09::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    // The first day matters too: it decides whether the forecast is written.
    return annex09::publicationRecords(ruleOf(tables), run.period.first, run.period.last);
}
