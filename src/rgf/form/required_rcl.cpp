/*
 * Hands an annex the RCL it depends on, or tells the user what is missing and throws Abort.
 * requiredRcl returns only when the chosen period has a positive value; gaps in earlier periods
 * merely bring a warning. On the ways that end in Abort the entity's summary is completed first,
 * so its lines exist even though the annex isn't produced.
 */
#include "rgf/form/required_rcl.h"

#include "annex/form/missing_rcl.h"
#include "frame/dialogs/message_routines.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

namespace {

QString nameOf(const RunPeriod &period, const RclQuestion &question)
{
    // The count of closing months is the number of the period: two of them mean the second one. A
    // semester is answered first, so quadrimesterByMonth has no effect on it.
    const std::size_t number = period.closingMonths().size();
    if (period.kind == RunPeriod::Kind::Semester)
        return u"%1º Semestre"_s.arg(number);
    return question.quadrimesterByMonth ? u"Quadrimestre "_s + period.lastMonth()
                                        : u"%1º Quadrimestre"_s.arg(number);
}

// The page has dashes there.
void tellMissing(const Tdm &dm, const RunPeriod &period, const PeriodRcl &rcl)
{
    const std::vector<int> months = period.closingMonths();
    QStringList missing;
    // Relies on rcl.periods having the order of the closing months. The bimester is half the
    // month: April (4) gives "2º Bimestre", August (8) "4º Bimestre".
    for (std::size_t i = 0; i < months.size(); ++i) {
        if (rcl.periods[i] <= 0)
            missing << u"%1º Bimestre"_s.arg(months[i] / 2);
    }
    if (missing.isEmpty())
        return;
    MensagemOK(u"A Receita Corrente Líquida do %1 não foi calculada, por isso as colunas que dependem dela "
               "mostram \"-\".\rPara preenchê-las, calcule o Anexo III da Portaria %2 para o %1."_s.arg(
                   missing.join(u" e do "_s), dm.PORTARIA_NUMERO),
               Icon::Warning);
}

void completeSummary(Tdm &dm, const QString &entity)
{
    const StoredChange summary = summaryChange(entity, {});
    dm.store.change(summary.name + ".XML"_L1, summary.change);
}

} // namespace

PeriodRcl requiredRcl(Tdm &dm, const AnnexRun &run, const RclQuestion &question)
{
    const std::optional<PeriodRcl> rcl = periodRcl(dm, run.period);
    if (rcl && rcl->chosen() > 0) {
        if (question.ofEachPeriod)
            tellMissing(dm, run.period, *rcl);
        return *rcl;
    }

    // Entered when an RCL was found but isn't positive for the chosen period, or when it is typed.
    // This call never returns, so the plain message below is left for an RCL that is neither found
    // nor typed.
    if (rcl || isRclTyped(dm, run))
        refuseWithoutRcl(dm, run, question);
    completeSummary(dm, run.entity);
    MensagemOK(u"Atenção: Favor Calcular o Anexo III da Portaria %1 para o %2 Desejado!!!"_s.arg(
                   dm.PORTARIA_NUMERO, question.missing),
               Icon::None);
    throw Abort();
}

void refuseWithoutRcl(Tdm &dm, const AnnexRun &run, const RclQuestion &question)
{
    // Comes before the offer, so that the summary is complete whatever the user does there.
    completeSummary(dm, run.entity);
    offerToFindRcl(dm, run, nameOf(run.period, question));
    throw Abort();
}
