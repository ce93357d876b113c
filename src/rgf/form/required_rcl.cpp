#include "rgf/form/required_rcl.h"

#include "frame/dialogs/message_routines.h"
#include "frame/navigation/open_form.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

namespace {

QString nameOf(const RunPeriod &period, const RclQuestion &question)
{
    const std::size_t number = period.closingMonths().size();
    if (period.kind == RunPeriod::Kind::Semester)
        return u"%1º Semestre"_s.arg(number);
    return question.quadrimesterByMonth ? u"Quadrimestre "_s + period.lastMonth()
                                        : u"%1º Quadrimestre"_s.arg(number);
}

void offerToCompute(const Tdm &dm, const QString &period)
{
    const Answer answer = MessageDlgPersonalizada(
        u"A Receita Corrente Líquida (RREO - Anexo III da Portaria %1) para o %2 não foi Calculada! \r"
        "Deseja fazer o calculo deste Anexo Agora? "_s.arg(dm.PORTARIA_NUMERO, period),
        Icon::Question, {Answer::Yes, Answer::No}, u"Atenção"_s, {u"&Sim"_s, u"&Não"_s}, 0, Answer::No);
    if (answer != Answer::Yes) {
        MensagemOK(u"Efetue o Calculo do Anexo III da Portaria %1 ou Digite a RCL Manualmente."_s.arg(
                       dm.PORTARIA_NUMERO),
                   Icon::None);
        return;
    }
    openFormOverBackdrop(u"TFrmRREO03"_s, u"RREO - Anexo III"_s);
    MensagemOK(u"Efetue a Impressão deste Relatorio novamente!"_s, Icon::None);
}

} // namespace

PeriodRcl requiredRcl(Tdm &dm, const RunPeriod &period, const RclQuestion &question)
{
    const std::optional<PeriodRcl> rcl = periodRcl(dm, period);
    if (rcl && rcl->chosen() > 0)
        return *rcl;

    const StoredChange summary = summaryChange({});
    dm.store.change(summary.name + ".XML"_L1, summary.change);
    if (rcl) {
        offerToCompute(dm, nameOf(period, question));
    } else {
        MensagemOK(u"Atenção: Favor Calcular o Anexo III da Portaria %1 para o %2 Desejado!!!"_s.arg(
                       dm.PORTARIA_NUMERO, question.missing),
                   Icon::None);
    }
    throw Abort();
}
