/*
 * Runs annex 3, the net current revenue over twelve months. The form offers variants of the
 * calculation, and computation() copies the choices into the input, stops if a needed parameter is
 * missing and returns the function that does the work. Its tables are the months first and the
 * exercise second. The printed report and both workbooks read the months, the publication records
 * the exercise.
 */
#include "rreo/annex03/URREO03.h"

#include "annex/net_revenue/revenue_input.h"
#include "entry/parameters/ExcludedLinksForm.h"
#include "frame/routines/calendar.h"
#include "platform/base/messages.h"
#include "rreo/annex03/annex03_report.h"
#include "rreo/annex03/outputs/publication.h"
#include "rreo/annex03/outputs/siconfi.h"
#include "rreo/annex03/outputs/tce_ma.h"

#include <QCheckBox>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { twoYears, exercise };

} // namespace

// Inside the button's lambda this->dm() is the form's method; a bare dm would name the
// constructor's parameter, which is not captured.
TFrmRREO03::TFrmRREO03(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 3,
                 .roman = u"III"_s,
                 .subject = u"Receita Corrente Líquida"_s,
                 .publishedAs = u"Anexo 03 - Receita Corrente Líquida"_s,
                 .publisherFile = u"AN03-560.TXT"_s,
                 .courtLayout = u"ANEXO 27 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoIII,
                 .periods = bimestersAndMonths(),
                 .readsPreviousYear = true},
                parent)
    , chFundeb(addOption(u"chFundeb"_s, u"Dedução do F&UNDEB Conforme Layout AUDESP"_s, {u"SP"_s}))
    , chRO(addOption(u"chRO"_s, u"&Apuração Conforme TCE/"_s + state(), {u"RO"_s, u"PI"_s}))
    , chPR(addOption(u"chPR"_s, u"&Apuração Conforme Acordão TCE/PR"_s, {u"PR"_s}))
    , lblPACS(addButton(u"lblPACS"_s, ExcludedLinksForm::invitation(state()),
                        [this] { ExcludedLinksForm(this->dm(), state(), this).exec(); }))
{
    lblPACS->hide();
    // The link to the excluded links follows chRO alone, since only that option requires them in
    // computation().
    connect(chRO, &QCheckBox::toggled, lblPACS, &QWidget::setVisible);
    // Outside SP the database is not asked, because && stops at the state; the box then starts
    // unchecked.
    chFundeb->setChecked(state() == "SP"_L1 && countsFundebAsAudesp(dm.Conexao()));
}

bool TFrmRREO03::asTheCourtAsks() const
{
    // Decides both how the revenue is computed and how the report is laid out, so the two follow
    // the same rule.
    return chRO->isChecked() || chPR->isChecked();
}

Computation TFrmRREO03::computation(const AnnexRun &run)
{
    NetRevenueInput input = netRevenueInput(dm(), run);
    input.asTheCourtAsks = asTheCourtAsks();
    input.fundebAsAudesp = chFundeb->isChecked();
    // Checked before any work is handed out: after the message, Abort ends the run and no table is
    // computed.
    if (chRO->isChecked() && input.excludedLinks.isEmpty()) {
        messages().ask({.text = u"Os parametros para Apuração do RCL Conforme TCE-RO não estão preenchidos "
                                "corretamente, Clique no link para Preencher os Parâmetros!"_s,
                        .caption = u"Atençao"_s,
                        .icon = Icon::Warning});
        throw Abort();
    }
    // Comes after the check above, so a run that was stopped does not change the stored choice.
    if (run.UF == "SP"_L1)
        keepChoice(dm(), u"RREO_RCL_FUNDEB"_s, input.fundebAsAudesp);

    return [run, input](const RunDatabases &databases, Progress &progress) {
        const NetRevenue revenue = computeNetRevenue(databases, input, progress);
        // Has to happen before the months are copied into the result, or the stored table would
        // lack the rows of the court's workbook.
        if (run.UF == "MA"_L1)
            annex03::setTceMaRows(revenue.months);
        // One table stored under several names; the two with the period's stamp are distinct for
        // each period.
        QStringList names{u"RREO_ANEXO03_PRINT"_s, run.period.stamp + u"_RREO_ANEXO03_DEM_SICONFI"_s};
        if (run.forSigap)
            names << run.period.stamp + u"_RREO_ANEXO03_SIGAP"_s;
        // The order must match the enum of places at the top, which the output methods use as
        // indexes.
        AnnexResult result{.tables = {{revenue.months, names}, {revenue.year, {u"RREO_ANEXO03_RCL"_s}}},
                           .changes = revenue.changes()};
        // Only the months are given in thousands, which is enough for report(), as it reads no
        // other table.
        if (run.page.thousands)
            result.printed = {revenue.monthsInThousands};
        return result;
    };
}

Report TFrmRREO03::report(const AnnexRun &run, const Tables &tables) const
{
    return netRevenueReport(tables[twoYears], run, asTheCourtAsks());
}

QString TFrmRREO03::periodLabel(const RunPeriod &period) const
{
    // Twelve months ending with the period, whatever its first day: an end of 30 April 2020 goes
    // back eleven months to May 2019.
    return u"%1 A %2"_s.arg(shortMonth(period.last.addMonths(-11)), shortMonth(period.last)).toUpper();
}

void TFrmRREO03::fillTreasuryWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 03"_s, annex03::siconfiCells(tables[twoYears], run.period.last), atRow);
}

void TFrmRREO03::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 4;
    fillSheet(path, sheet, annex03::tceMaCells(tables[twoYears], run.period.last), atRow);
}

QStringList TFrmRREO03::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    // The exercise table serves here, where the other outputs take the months.
    return annex03::publicationRecords(tables[exercise], run.period.first, run.period.last);
}
