/*
 * Leads the user of an annex that lacks its net current revenue to the form that supplies it. One
 * test, on the run and the connection, decides both the wording of the question and the form that
 * opens: the one for typing the value, or Anexo III, which computes it. The annex isn't resumed
 * afterwards; the user is told to print it again.
 */
#include "annex/form/missing_rcl.h"

#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/dialogs/message_routines.h"
#include "frame/navigation/open_form.h"

#include <QComboBox>
#include <QDialog>

using namespace Qt::StringLiterals;

namespace {

void openNetRevenue(int bimester)
{
    // The list counts from 0, so bimester 2 selects index 1. A form without that list opens as it
    // is.
    openFormOverBackdrop(u"TFrmRREO03"_s, u"RREO - Anexo III"_s, [bimester](QDialog &form) {
        if (auto *bimesters = form.findChild<QComboBox *>(u"combomes"_s))
            bimesters->setCurrentIndex(bimester - 1);
    });
}

} // namespace

bool isRclTyped(Tdm &dm, const AnnexRun &run)
{
    return !run.headedBy().isEmpty() || !isMunicipality(dm.Conexao());
}

void offerToFindRcl(Tdm &dm, const AnnexRun &run, const QString &period)
{
    const bool isTyped = isRclTyped(dm, run);
    const QString annex = u"RREO - Anexo III da Portaria %1"_s.arg(dm.PORTARIA_NUMERO);
    const QString question = isTyped ? u"A Receita Corrente Líquida para o %1 não foi Digitada! \rDeseja "
                                       "Digitar as Informações deste Anexo Agora? "_s.arg(period)
                                     : u"A Receita Corrente Líquida (%1) para o %2 não foi Calculada! "
                                       "\rDeseja fazer o calculo deste Anexo Agora? "_s.arg(annex, period);
    const Answer answer = MessageDlgPersonalizada(question, Icon::Question, {Answer::Yes, Answer::No},
                                                  u"Atenção"_s, {u"&Sim"_s, u"&Não"_s}, 0, Answer::No);
    if (answer == Answer::Yes) {
        // The period's last month gives the bimester: one that ends in April gives 4 / 2 = 2.
        if (isTyped)
            openFormOverBackdrop(u"TfrmparamRCL"_s, u"Receita Corrente Líquida"_s);
        else
            openNetRevenue(run.period.last.month() / 2);
        MensagemOK(u"Efetue a Impressão deste Relatorio novamente!"_s, Icon::None);
    } else if (!isTyped) {
        // After a refusal, advice is given just for the computed RCL, which can also be typed by
        // hand.
        MensagemOK(u"Efetue o Calculo do Anexo III da Portaria %1 ou Digite a RCL Manualmente."_s.arg(
                       dm.PORTARIA_NUMERO),
                   Icon::None);
    }
}
