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

} // namespace

TFrmRREO01::TFrmRREO01(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.family = u"RREO"_s,
                 .number = 1,
                 .roman = u"I"_s,
                 .subject = u"Balanço Orçamentário"_s,
                 .publishedAs = u"Anexo 01 - Balanço Orçamentário"_s,
                 .publisherFile = u"AN01-560.TXT"_s,
                 .courtLayout = u"ANEXO 25 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoI,
                 .otherPeriods = {.states = {u"RS"_s},
                                  .name = u"GroupTipo"_s,
                                  .title = u"Tipo"_s,
                                  .kinds = {{RunPeriod::Kind::Month, u"OptMes"_s, u"Mensal"_s},
                                            {RunPeriod::Kind::Bimester, u"OptBim"_s, u"Bimestral"_s}}},
                 .neverCommittedAsPaidIn = u"MS"_s},
                parent)
    , chRecIntra(addOption(u"chRecIntra"_s, u"Detalhar &Receita Intra-Orçamentárias"_s))
    , chDespIntra(addOption(u"chDespIntra"_s, u"Detalhar &Despesa Intra-Orçamentárias"_s))
{
}

void TFrmRREO01::prepareForExport()
{
    for (QCheckBox *detail : {chRecIntra, chDespIntra}) {
        detail->setChecked(true);
        detail->setEnabled(false);
    }
}

AnnexForm::Computation TFrmRREO01::computation(const AnnexRun &run) const
{
    const BudgetBalanceInput input{.DATA_INICIAL = run.period.first,
                                   .DATA_FINAL = run.period.last,
                                   .DIVISOR = run.DIVISOR,
                                   .UF = run.UF,
                                   .EMPENHADO_LIQUIDADO = run.committedAsPaid,
                                   .detailsRevenue = chRecIntra->isChecked(),
                                   .detailsExpense = chDespIntra->isChecked()};
    return [input, period = run.period](Connection &connection, Progress &progress) -> AnnexTables {
        const QString revenueName = u"RREO_ANEXO01_REC"_s;
        const QString expenseName = u"RREO_ANEXO01_DES"_s;
        const BudgetBalance balance = computeBudgetBalance(connection, input, progress);
        return {{balance.revenue, period.storedName(revenueName), revenueName},
                {balance.expense, period.storedName(expenseName), expenseName},
                {annex01::tceMaTable(balance.revenue, balance.expense), u"RREO_ANEXO01_MA"_s}};
    };
}

Report TFrmRREO01::report(const AnnexRun &run, const AnnexTables &tables) const
{
    return budgetBalanceReport({tables[revenue].table, tables[expense].table}, run);
}

void TFrmRREO01::fillTreasuryWorkbook(const AnnexRun & /*run*/, const AnnexTables &tables,
                                      const QString &path, const AtRow &atRow) const
{
    annex01::fillSiconfi(path, tables[revenue].table, tables[expense].table, atRow);
}

void TFrmRREO01::fillCourtWorkbook(const AnnexRun & /*run*/, const AnnexTables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 2;
    fillSheet(path, sheet, annex01::tceMaCells(tables[court].table), atRow);
}

QStringList TFrmRREO01::publicationRecords(const AnnexRun &run, const AnnexTables &tables) const
{
    return annex01::publicationRecords(tables[revenue].table, tables[expense].table, run.period.first,
                                       run.period.last);
}
