/*
 * Condenses the results of other annexes into one summary table. computation first makes sure that
 * the needed results are stored, and can end the run with Abort before any work starts. The
 * function it returns adds the sale of assets if that is lacking and makes the summary. The same
 * table then serves the print and the workbooks of the Treasury and the court, so the other
 * annexes have to be calculated first.
 */
#include "rreo/annex14/URREO14.h"

#include "annex/form/missing_rcl.h"
#include "entry/datasets/rcl_totals.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"
#include "rreo/annex14/outputs/siconfi.h"
#include "rreo/annex14/outputs/tce_ma.h"
#include "rreo/annex14/summary.h"
#include "rreo/annex14/summary_report.h"

using namespace Qt::StringLiterals;

namespace {

// The one summary is stored under four names, or up to six with SIGAP and MS. The first name and
// the MS one carry no stamp, so they are the same in every period.
QStringList namesOf(const AnnexRun &run)
{
    QStringList names{u"RREO_ANEXO14_RESUMO"_s};
    for (const QString &number : {u"1"_s, u"2"_s, u"3"_s})
        names << run.period.stamp + u"_RREO_ANEXO14_SICONFI"_s + number;
    if (run.forSigap)
        names << run.period.stamp + u"_RREO_ANEXO14_SIGAP"_s;
    if (run.UF == "MS"_L1)
        names << u"RREO_ANEXO14_MS"_s;
    return names;
}

// Whose own books lack the town's revenue would run annex 3 in vain.
void requireTypedRcl(Tdm &dm, const AnnexRun &run)
{
    // When the revenue is not typed there is nothing to ask here; resultsOfOtherAnnexes still
    // checks the stored totals.
    if (!isRclTyped(dm, run))
        return;
    const int bimester = run.period.last.month() / 2;
    const std::optional<Table> totals = dm.store.LOAD_XML_DB(rclTotals);
    if (totals && netRevenueOf(*totals, run.period.last.year(), bimester) != 0)
        return;
    offerToFindRcl(dm, run, u"%1º Bimestre"_s.arg(bimester));
    // The run ends here whatever comes of the offer, since the totals read above had no revenue
    // for this bimester.
    throw Abort();
}

} // namespace

TFrmRREO14::TFrmRREO14(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 14,
                 .roman = u"XIV"_s,
                 .subject = u"Demonstrativo Simplificado do Relatório Resumido"_s,
                 .publishedAs = u"Anexo 14 - Relatório Resumido da Execução Orçamentária"_s,
                 .courtLayout = u"ANEXO 36 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoXIV,
                 .notice = u"ATENÇÃO: Para Imprimir o Anexo XIV, Demonstrativo Simplificado do Relatório "
                           "Resumido da Execução Orçamentária, os Anexos anteriores devem estar calculados "
                           "para o periodo de referência desejado."_s},
                parent)
{
}

Computation TFrmRREO14::computation(const AnnexRun &run)
{
    const QDate last = run.period.last;
    const int bimester = last.month() / 2;
    requireTypedRcl(dm(), run);
    // The store is read here and the results are captured by value, so the returned function works
    // without the form or its store.
    const OtherResults stored = resultsOfOtherAnnexes(dm().store, resultOf(run), dm().PORTARIA_NUMERO);
    const TRREO_ANX11_REC_DES::Input disposal{
        .UF = run.UF,
        .DATA_FINAL = last,
        .chosenLinks = dm().store.LOAD_XML_DB(disposal::chosenLinks, disposal::chosenLinksFields())};
    return [=](const RunDatabases &databases, Progress &progress) {
        OtherResults results = stored;
        const QString soldAssets = u"RREO_ANEXO11"_s;
        // resultsOfOtherAnnexes keeps a stored sale of assets only for a period that ends in
        // December and fits the run. A run to April therefore always computes it here.
        if (!results.contains(soldAssets)) // an annex that is only printed for a whole year, if at all
            results.insert(soldAssets, TRREO_ANX11_REC_DES(databases.year, disposal, progress).GeraQuadro());
        const Table summary = summaryOf(results, last.year(), bimester);
        AnnexResult result{{{summary, namesOf(run)}}};
        // Only the printed table is turned into thousands; the one to be stored keeps its full
        // amounts.
        if (run.page.thousands)
            result.printed = {summaryInThousands(summary)};
        return result;
    };
}

Report TFrmRREO14::report(const AnnexRun &run, const Tables &tables) const
{
    return summaryReport(tables.front(), run);
}

void TFrmRREO14::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 14"_s, annex14::siconfiCells(tables.front()), atRow);
}

void TFrmRREO14::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    // This workbook's sheet is chosen by number, the Treasury's by name.
    constexpr int sheet = 17;
    fillSheet(path, sheet, annex14::tceMaCells(tables.front(), run.page.source), atRow);
}
