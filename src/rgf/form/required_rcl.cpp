#include "rgf/form/required_rcl.h"

#include "frame/data/entity_kind.h"
#include "frame/dialogs/message_routines.h"
#include "frame/navigation/open_form.h"
#include "rgf/summary/rgf_summary.h"

#include <QComboBox>
#include <QDialog>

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

int bimesterAt(int month)
{
    return month / 2;
}

void openNetRevenue(int bimester)
{
    openFormOverBackdrop(u"TFrmRREO03"_s, u"RREO - Anexo III"_s, [bimester](QDialog &form) {
        if (auto *bimesters = form.findChild<QComboBox *>(u"combomes"_s))
            bimesters->setCurrentIndex(bimester - 1);
    });
}

// The page has dashes there.
void tellMissing(const Tdm &dm, const RunPeriod &period, const PeriodRcl &rcl)
{
    const std::vector<int> months = period.closingMonths();
    QStringList missing;
    for (std::size_t i = 0; i < months.size(); ++i) {
        if (rcl.periods[i] <= 0)
            missing << u"%1º Bimestre"_s.arg(bimesterAt(months[i]));
    }
    if (missing.isEmpty())
        return;
    MensagemOK(u"A Receita Corrente Líquida do %1 não foi calculada, por isso as colunas que dependem dela "
               "mostram \"-\".\rPara preenchê-las, calcule o Anexo III da Portaria %2 para o %1."_s.arg(
                   missing.join(u" e do "_s), dm.PORTARIA_NUMERO),
               Icon::Warning);
}

void offerToFind(const Tdm &dm, const QString &period, int bimester, bool isTyped)
{
    const QString annex = u"RREO - Anexo III da Portaria %1"_s.arg(dm.PORTARIA_NUMERO);
    const QString question = isTyped ? u"A Receita Corrente Líquida para o %1 não foi Digitada! \rDeseja "
                                       "Digitar as Informações deste Anexo Agora? "_s.arg(period)
                                     : u"A Receita Corrente Líquida (%1) para o %2 não foi Calculada! "
                                       "\rDeseja fazer o calculo deste Anexo Agora? "_s.arg(annex, period);
    const Answer answer = MessageDlgPersonalizada(question, Icon::Question, {Answer::Yes, Answer::No},
                                                  u"Atenção"_s, {u"&Sim"_s, u"&Não"_s}, 0, Answer::No);
    if (answer == Answer::Yes) {
        if (isTyped)
            openFormOverBackdrop(u"TfrmparamRCL"_s, u"Receita Corrente Líquida"_s);
        else
            openNetRevenue(bimester);
        MensagemOK(u"Efetue a Impressão deste Relatorio novamente!"_s, Icon::None);
    } else if (!isTyped) {
        MensagemOK(u"Efetue o Calculo do Anexo III da Portaria %1 ou Digite a RCL Manualmente."_s.arg(
                       dm.PORTARIA_NUMERO),
                   Icon::None);
    }
}

void completeSummary(Tdm &dm, const QString &entity)
{
    const StoredChange summary = summaryChange(entity, {});
    dm.store.change(summary.name + ".XML"_L1, summary.change);
}

} // namespace

bool isRclTyped(Tdm &dm, const AnnexRun &run)
{
    return !run.headedBy().isEmpty() || !isMunicipality(dm.Conexao());
}

PeriodRcl requiredRcl(Tdm &dm, const AnnexRun &run, const RclQuestion &question)
{
    const std::optional<PeriodRcl> rcl = periodRcl(dm, run.period);
    if (rcl && rcl->chosen() > 0) {
        if (question.ofEachPeriod)
            tellMissing(dm, run.period, *rcl);
        return *rcl;
    }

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
    completeSummary(dm, run.entity);
    offerToFind(dm, nameOf(run.period, question), bimesterAt(run.period.last.month()), isRclTyped(dm, run));
    throw Abort();
}
