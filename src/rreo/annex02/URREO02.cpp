/*
 * Runs annex 2 from the form: it takes the user's choices, builds the tables and hands them on to
 * print, preview, workbooks and publication records. computation() only gathers the choices and
 * returns a function that does the work; that function queries the subfunction sums once and
 * builds the lines from them, a second time in thousands when the page asks for it. The expense
 * table stands first among the tables, the Siconfi layout second and only when chosen. The output
 * methods rely on those places.
 */
#include "rreo/annex02/URREO02.h"

#include "annex/lines/reserved_expense.h"
#include "rreo/annex02/annex02_report.h"
#include "rreo/annex02/outputs/publication.h"
#include "rreo/annex02/outputs/siconfi.h"
#include "rreo/annex02/outputs/tce_ma.h"
#include "rreo/annex02/uRREO_ANX2_DESPESA.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables; the second one is there when its layout is chosen.
enum { expense, siconfiLayout };

} // namespace

// The base class is built before the members, so addOption() can already be called when ckSiconfi
// is initialised.
TFrmRREO02::TFrmRREO02(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 2,
                 .roman = u"II"_s,
                 .subject = u"Demonstrativo das Despesas Função/ Subfunção"_s,
                 .publishedAs = u"Anexo 02 - Despesa por Função e SubFunção"_s,
                 .publisherFile = u"AN02-560.TXT"_s,
                 .courtLayout = u"ANEXO 26 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoII,
                 .periods = bimestersPeriodsAndMonths(),
                 .offersCommittedAsLiquidated = true},
                parent)
    , ckSiconfi(addOption(u"ckSiconfi"_s, u"Layout &Siconfi"_s))
{
}

// The workbook has a layout of its own.
void TFrmRREO02::prepareForExport()
{
    // Both answers matter: a path hides the option, and an empty path shows it again.
    ckSiconfi->setHidden(!CaminhoPlanilha.isEmpty());
}

Computation TFrmRREO02::computation(const AnnexRun &run)
{
    const TRREO_ANX2_DESPESA::Input input{.DATA_INICIAL = run.period.first,
                                          .DATA_FINAL = run.period.last,
                                          .EMPENHADO_LIQUIDADO = run.committedAsLiquidated};
    // The box is read here and captured by value, with copies of the run and the dates, so the
    // function touches no widget when it runs.
    return
        [run, input, withLayout = ckSiconfi->isChecked()](const RunDatabases &databases, Progress &progress) {
            // No later line names this object; it counts through its lifetime. It must exist
            // before the query and last until the function returns, which an unnamed temporary
            // would not do.
            const ReservedExpense option(databases.year);
            const Table subfunctions = readSubfunctions(databases.year, input, progress);
            // The layout is derived from lines that already have the divisor applied, so both
            // tables of one call are in the same unit.
            const auto tables = [&](int DIVISOR) {
                const Table lines = TRREO_ANX2_DESPESA::GeraQuadro(subfunctions, input, DIVISOR);
                return withLayout ? Tables{lines, annex02::siconfiLayout(lines)} : Tables{lines};
            };
            const Tables stored = tables(1);
            // What is stored has a divisor of 1, even when the page is printed in thousands.
            AnnexResult result{{{stored[expense], QStringList(run.period.storedName(u"RREO_ANEXO02_DES"_s)) +
                                                      run.exportCopies(u"RREO_ANEXO02"_s)}}};
            if (withLayout)
                result.tables.push_back({stored[siconfiLayout], {u"RREO_ANEXO02_SICONFI"_s}});
            // Built again from the sums, not from the stored rows, so that nothing is rounded
            // twice.
            if (run.page.thousands)
                result.printed = tables(1000);
            return result;
        };
}

Report TFrmRREO02::report(const AnnexRun &run, const Tables &tables) const
{
    return expenseByFunctionReport(tables[expense], run);
}

Report TFrmRREO02::preview(const AnnexRun &run, const Tables &tables) const
{
    // With the layout chosen there are two tables and 2 > 1 holds; without it, reading the second
    // place would run past the end.
    return tables.size() > siconfiLayout ? siconfiLayoutReport(tables[siconfiLayout], run)
                                         : report(run, tables);
}

QString TFrmRREO02::periodLabel(const RunPeriod &period) const
{
    const int year = period.last.year();
    // The columns to date count from January, so the label names January and the last month,
    // whichever bimester it is.
    if (period.kind == RunPeriod::Kind::Bimester)
        return u"PERIODO: Janeiro a %1 %2/BIMESTRE "_s.arg(period.lastMonth()).arg(year);
    // QDate::toString takes text in single quotes literally: 5 March to 10 April 2020 gives
    // "PERIODO: De 05/03/2020 até 10/04/2020".
    if (period.kind == RunPeriod::Kind::Free)
        return period.first.toString(u"'PERIODO: De 'dd/MM/yyyy"_s) +
               period.last.toString(u"' até 'dd/MM/yyyy"_s);
    return AnnexForm::periodLabel(period);
}

void TFrmRREO02::fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    const QString exercise = QString::number(run.period.last.year());
    // Takes the plain expense lines even when the Siconfi layout exists, because siconfiCells()
    // finds the sheet row of each line itself.
    fillSheet(path, u"RREO-Anexo 02"_s, annex02::siconfiCells(tables[expense], exercise), atRow);
}

void TFrmRREO02::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 3;
    fillSheet(path, sheet, annex02::tceMaCells(tables[expense], run.page.source), atRow);
}

QStringList TFrmRREO02::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex02::publicationRecords(tables[expense], run.period.first, run.period.last);
}
