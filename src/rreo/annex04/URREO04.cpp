/*
 * Connects annex 4 to the common form. The computation reads the books into a PensionStatement and
 * hands back its lines with the names they are stored under; the report, the two workbooks and the
 * publisher's records are then made from the first table they are given. Layout and cell positions
 * are left to the functions of the annex, so the form just picks the sheet and the dates.
 */
#include "rreo/annex04/URREO04.h"

#include "entry/datasets/anx4_prev.h"
#include "frame/data/parameters.h"
#include "rreo/annex04/outputs/publication.h"
#include "rreo/annex04/outputs/siconfi.h"
#include "rreo/annex04/outputs/tce_ma.h"
#include "rreo/annex04/pension_report.h"
#include "rreo/annex04/pension_statement.h"

using namespace Qt::StringLiterals;

namespace {

QStringList namesOf(const AnnexRun &run)
{
    const QString name = run.period.storedName(u"RREO_ANEXO04"_s);
    // The same lines go under two names, or three where the run is also for SIGAP.
    QStringList names{name, run.period.stamp + u"_RREO_ANEXO04_SICONFI"_s};
    if (run.forSigap)
        names << run.period.stamp + u'_' + name + u"_SIGAP"_s;
    return names;
}

} // namespace

// The publisher's file bears the number 05, as do the records that go into it, although this is
// annex 4.
TFrmRREO04::TFrmRREO04(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 4,
                 .roman = u"IV"_s,
                 .subject = u"Receita e Despesa Previdenciária"_s,
                 .publishedAs = u"Anexo 04 - Receita e Despesa Previdenciária"_s,
                 .publisherFile = u"AN05-560.TXT"_s,
                 .courtLayout = u"ANEXO 28 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoIV,
                 .periods = bimestersAndMonths(),
                 .readsPreviousYear = true,
                 .offersCommittedAsLiquidated = true},
                parent)
{
}

Computation TFrmRREO04::computation(const AnnexRun &run)
{
    // The typed amounts and the setting are fetched now and captured by value with the run, so the
    // function returned below needs neither the form nor its data module when it is called.
    const PensionStatement::Input input{.DATA_INICIAL = run.period.first,
                                        .DATA_FINAL = run.period.last,
                                        .typed = dm().store.LOAD_XML_DB(anx4Prev, anx4PrevFields()),
                                        .withoutDeductedEarnings = leavesOutDeductedEarnings(dm().Conexao())};
    return [run, input](const RunDatabases &databases, Progress &progress) {
        const PensionStatement statement(databases, input, progress);
        AnnexResult result{{{statement.lines(1), namesOf(run)}}};
        // The lines in units are always made. Those in thousands are added for print and come from
        // the same statement, so the books aren't read twice.
        if (run.page.thousands)
            result.printed = {statement.lines(1000)};
        return result;
    };
}

Report TFrmRREO04::report(const AnnexRun &run, const Tables &tables) const
{
    return pensionReport(tables.front(), run);
}

void TFrmRREO04::fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, annex04::siconfiSheet(run.period.last.year()), annex04::siconfiCells(tables.front()),
              atRow);
}

void TFrmRREO04::fillCourtWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    // This workbook takes its sheet by number, the Treasury's by a name that depends on the year.
    constexpr int sheet = 5;
    fillSheet(path, sheet, annex04::tceMaCells(tables.front()), atRow);
}

QStringList TFrmRREO04::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex04::publicationRecords(tables.front(), run.period.first, run.period.last);
}
