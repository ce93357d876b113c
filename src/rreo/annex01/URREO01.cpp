/*
 * Ties the budget balance to the common annex form: it declares the form's options, computes the
 * tables and passes them to the report and the exports. computation() returns a function that
 * reads the books once and yields three tables, for revenue, expense and the court of Maranhão.
 * The later methods pick them by the places in the enum, so the order in the result and in the
 * enum must agree.
 */
#include "rreo/annex01/URREO01.h"

#include "rreo/annex01/annex01_report.h"
#include "rreo/annex01/outputs/publication.h"
#include "rreo/annex01/outputs/siconfi.h"
#include "rreo/annex01/outputs/tce_ma.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { revenue, expense, court };

// Captions and button names are set by position: months must stay at 0 and bimesters at 1.
PeriodChoice monthsAndBimesters()
{
    PeriodChoice choice{.kinds = {months(), bimesters()},
                        .preset = 1,
                        .states = {u"RS"_s},
                        .name = u"GroupTipo"_s,
                        .title = u"Tipo"_s};
    choice.kinds[0].caption = u"Mensal"_s;
    choice.kinds[0].button = u"OptMes"_s;
    choice.kinds[1].caption = u"Bimestral"_s;
    choice.kinds[1].button = u"OptBim"_s;
    return choice;
}

} // namespace

// The state is put in capitals before the comparison, so "ms" also goes without the option to
// report committed expense as liquidated.
TFrmRREO01::TFrmRREO01(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 1,
                 .roman = u"I"_s,
                 .subject = u"Balanço Orçamentário"_s,
                 .publishedAs = u"Anexo 01 - Balanço Orçamentário"_s,
                 .publisherFile = u"AN01-560.TXT"_s,
                 .courtLayout = u"ANEXO 25 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoI,
                 .periods = monthsAndBimesters(),
                 .publishesMonths = true,
                 .offersCommittedAsLiquidated = dm.cdsCabRel().EST.toUpper() != "MS"_L1},
                parent)
    , chRecIntra(addOption(u"chRecIntra"_s, u"Detalhar &Receita Intra-Orçamentárias"_s))
    , chDespIntra(addOption(u"chDespIntra"_s, u"Detalhar &Despesa Intra-Orçamentárias"_s))
{
}

// Ticks both details and locks them, so that computation() finds them checked and the user can't
// take them out again.
void TFrmRREO01::prepareForExport()
{
    for (QCheckBox *detail : {chRecIntra, chDespIntra}) {
        detail->setChecked(true);
        detail->setEnabled(false);
    }
}

Computation TFrmRREO01::computation(const AnnexRun &run)
{
    // The check boxes are read here, and not in the function returned, which thus works on fixed
    // values and touches no widget.
    const BudgetBalanceInput input{.DATA_INICIAL = run.period.first,
                                   .DATA_FINAL = run.period.last,
                                   .UF = run.UF,
                                   .EMPENHADO_LIQUIDADO = run.committedAsLiquidated,
                                   .detailsRevenue = chRecIntra->isChecked(),
                                   .detailsExpense = chDespIntra->isChecked()};
    // Run and input are captured by value: the function outlives this call, and with it the local
    // input.
    return [run, input](const RunDatabases &databases, Progress &progress) {
        // The period's own name comes first, then the names of the copies for exports. The table
        // for Maranhão goes without both and has one fixed name.
        const auto names = [&run](const QString &name) {
            return QStringList(run.period.storedName(name)) + run.exportCopies(name);
        };
        const LineSums sums = readBudgetBalance(databases.year, input, progress);
        const BudgetBalance balance = budgetBalance(sums, input);
        AnnexResult result{{{balance.revenue, names(u"RREO_ANEXO01_REC"_s)},
                            {balance.expense, names(u"RREO_ANEXO01_DES"_s)},
                            {annex01::tceMaTable(balance.revenue, balance.expense), {u"RREO_ANEXO01_MA"_s}}}};
        // The sums are divided anew for the page, without a second reading of the database. The
        // tables to be stored stay undivided.
        if (run.page.thousands) {
            const BudgetBalance page = budgetBalance(sums, input, 1000);
            result.printed = {page.revenue, page.expense};
        }
        return result;
    };
}

Report TFrmRREO01::report(const AnnexRun &run, const Tables &tables) const
{
    // Uses only the first two places, which the tables in thousands have as well; these come
    // without one for the court.
    return budgetBalanceReport({tables[revenue], tables[expense]}, run);
}

QString TFrmRREO01::periodLabel(const RunPeriod &period) const
{
    const QString label = AnnexForm::periodLabel(period);
    // Only a month's label is put in capitals; the others stay as the base class words them.
    return period.kind == RunPeriod::Kind::Month ? label.toUpper() : label;
}

void TFrmRREO01::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    annex01::fillSiconfi(path, tables[revenue], tables[expense], atRow);
}

void TFrmRREO01::fillCourtWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 2;
    fillSheet(path, sheet, annex01::tceMaCells(tables[court]), atRow);
}

QStringList TFrmRREO01::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex01::publicationRecords(tables[revenue], tables[expense], run.period.first, run.period.last);
}
