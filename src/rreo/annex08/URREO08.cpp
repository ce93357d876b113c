/*
 * Describes annex 8 to the general annex form and hands over its computation, report and exports.
 * computation() first makes sure that the parameters of child education are complete, then returns
 * a function that does the work later. The methods for report, workbook and publication read the
 * first of the resulting tables, which computeEducation fills with the annex lines.
 */
#include "rreo/annex08/URREO08.h"

#include "entry/options/TfrmEDInfantil.h"
#include "platform/base/messages.h"
#include "rreo/annex08/annex08.h"
#include "rreo/annex08/annex08_report.h"
#include "rreo/annex08/outputs/publication.h"
#include "rreo/annex08/outputs/tce_ma.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

TFrmRREO08::TFrmRREO08(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 8,
                 .roman = u"VIII"_s,
                 .subject = u"Receitas e Despesas com Manutenção e Desenvolvimento do Ensino"_s,
                 .publishedAs = u"Anexo 8 - Receita e Despesa com Manutenção e Desenv. do Ensino"_s,
                 .publisherFile = u"AN10-560.TXT"_s,
                 .courtLayout = u"ANEXO 18 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoVIII,
                 .periods = bimestersPeriodsAndMonths(),
                 .readsPreviousYear = true,
                 .offersCommittedAsLiquidated = true},
                parent)
    , chBA(addOption(u"chBA"_s, u"Conforme TCE-BA"_s, {u"BA"_s}))
{
    chBA->setChecked(state() == "BA"_L1);
    // What it is to change has never been settled: no amount depends on it.
    addOption(u"chMA"_s, u"Considerar Contribuição ao FUNDEB no Cálculo do Item 31. (25%)"_s, {u"MA"_s});
    // this->dm() is the method; a plain dm would name the constructor's parameter, which the
    // lambda doesn't capture.
    addButton(u"BitBtn1"_s, u"&Parâmetros..."_s, [this] { TfrmEDInfantil(this->dm(), this).exec(); });
}

Computation TFrmRREO08::computation(const AnnexRun &run)
{
    if (!TfrmEDInfantil::isComplete(dm().Conexao())) {
        messages().ask(
            {.text = u"Existe Fichas de Educação Infantil, Informe se são \"Creche\" ou \"Pré-Escola\r\n"
                     "Clique em parâmetros para configurar!"_s,
             .icon = Icon::Warning});
        // Ends the run before anything is computed; the user has just been told why.
        throw Abort();
    }
    // The box is read now and its state copied into the lambda, so a later click doesn't change a
    // run already prepared, and the computation needs no widget.
    const bool asCourtOfBahia = chBA->isChecked();
    return [run, asCourtOfBahia](const RunDatabases &databases, Progress &progress) {
        return computeEducation(run, asCourtOfBahia, databases, progress);
    };
}

Report TFrmRREO08::report(const AnnexRun &run, const Tables &tables) const
{
    return educationReport(tables.front(), run);
}

QString TFrmRREO08::periodLabel(const RunPeriod &period) const
{
    return educationPeriod(period);
}

void TFrmRREO08::fillCourtWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 9;
    // Only the lines of the annex go to the court; the tables stored after them are not used.
    fillSheet(path, sheet, annex08::tceMaCells(tables.front()), atRow);
}

QStringList TFrmRREO08::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex08::publicationRecords(tables.front(), run.period);
}
