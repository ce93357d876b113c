/*
 * Offers the education statement by source of money as an annex form that is only previewed. Two
 * input fields added in the constructor narrow it to a group and an application code;
 * computation() passes them on, and the report is made from the first table that comes back.
 */
#include "rreo/annex08/URREO08_PI.h"

#include "platform/ui/form_parts.h"
#include "rreo/annex08/annex08.h"
#include "rreo/annex08/annex08_report.h"

#include <QHBoxLayout>
#include <QLineEdit>

using namespace Qt::StringLiterals;

TFrmRREO08_PI::TFrmRREO08_PI(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 8,
                 .subject = u"Demonstrativo das Receitas e Despesas do\nEnsino por Fonte de Recurso"_s,
                 .periods = inEveryState(bimestersPeriodsAndMonths()),
                 .edition = u"_PI"_s,
                 .title = u"Ensino - TCE/PI"_s,
                 .waitedFor = u"Ensino TCE/PI"_s,
                 .onlyPreviewed = true},
                parent)
    , CAlinha41(named<QLineEdit>(u"CAlinha41"_s))
    , CAlinha41A(named<QLineEdit>(u"CAlinha41A"_s))
{
    auto *code = new QWidget;
    auto *layout = new QHBoxLayout(code);
    layout->setContentsMargins({});
    // The ampersand makes C the shortcut, which the label hands to its buddy.
    auto *label = new QLabel(u"&C.A. para a linha 41."_s);
    label->setBuddy(CAlinha41);
    layout->addWidget(label);
    // The first pair is spelled out so that the type of the list can be deduced; the second can
    // then be a bare pair of braces.
    for (const auto &[box, name] :
         {std::pair(CAlinha41, u"Grupo do código de aplicação"_s), {CAlinha41A, u"Código de aplicação"_s}}) {
        box->setAccessibleName(name);
        layout->addWidget(box);
    }
    addPart(code);
}

Computation TFrmRREO08_PI::computation(const AnnexRun &run)
{
    // The texts are copied without surrounding blanks when the run is prepared, so later typing
    // doesn't affect it.
    return [run, group = CAlinha41->text().trimmed(),
            code = CAlinha41A->text().trimmed()](const RunDatabases &databases, Progress &progress) {
        return computePiauiEducation(run, group, code, databases, progress);
    };
}

Report TFrmRREO08_PI::report(const AnnexRun &run, const Tables &tables) const
{
    return piauiEducationReport(tables.front(), run);
}

QString TFrmRREO08_PI::periodLabel(const RunPeriod &period) const
{
    return educationPeriod(period);
}
