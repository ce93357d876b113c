/*
 * Edits the links to be left out of a calculation for the audit court, with wording that depends
 * on the state. The base form handles the table of links; this class adds a choice of calculation
 * basis, kept in a column of CADCLI. Checking for changes and saving therefore cover both, the
 * base's part first.
 */
#include "entry/parameters/ExcludedLinksForm.h"

#include "entry/datasets/excluded_links.h"
#include "frame/data/BaseDados.h"
#include "platform/ui/choice.h"

using namespace Qt::StringLiterals;

namespace {

const QString basisColumn = u"RREO_RGF_PACS_PSF"_s; // the place of the choice

bool isRondonia(const QString &state)
{
    return state == "RO"_L1;
}

QString explanation(const QString &state)
{
    // Every state other than RO gets the wording for TCE-PI.
    const QString programmes =
        isRondonia(state) ? u"do \"PAC'S/PSF\" para o TCE-RO"_s : u"dos Programas com Saúde para o TCE-PI"_s;
    QString text =
        u"Informe os vínculos (grupo e código) no formato \"000000\" (6 dígitos) para identificar os "
        "lançamentos %1. Use ponto e vírgula (;) para informar mais de um vínculo."_s.arg(programmes);
    if (isRondonia(state))
        text += u"\nPara o IRRF será usado o código de receita \"1112.04.31\"."_s;
    return text;
}

// The user can change the links in CONTAS only; the description is there to tell the rows apart.
ParameterTable links(Tdm &dm)
{
    return {.name = excludedLinks,
            .stored = prepareExcludedLinks(dm.store),
            .rules = {.key = u"SEQ"_s},
            .columns = {
                {.field = u"DESCRICAO"_s, .title = u"DESCRIÇÃO"_s, .width = 180},
                {.field = u"CONTAS"_s, .title = u"VÍNCULO DE APLICAÇÃO"_s, .width = 320, .editable = true}}};
}

} // namespace

QString ExcludedLinksForm::invitation(const QString &state)
{
    return isRondonia(state) ? u"Configurar PACS/PSF..."_s : u"Configuração do Acordão 1.153/2014..."_s;
}

ExcludedLinksForm::ExcludedLinksForm(Tdm &dm, const QString &state, QWidget *parent)
    : ParameterForm(u"Exclusão para Apuração Conforme TCE/"_s + state, explanation(state), dm.store,
                    {links(dm)}, parent)
    , m_dm(dm)
    , RzDBRadioGroupRO(new Choice(
          u"RzDBRadioGroupRO"_s, u"Opções para o Cálculo:"_s,
          {u"Automático (menor entre a receita e despesa)"_s, u"Pela Despesa"_s, u"Pela Receita"_s}))
    , m_stored(readRow(dm.Conexao(), {u"CADCLI"_s}, {basisColumn}))
{
    setObjectName(u"ExcludedLinksForm"_s);
    // The column holds the position of the option: 0 for automatic, 1 for expense, 2 for revenue.
    // An empty text converts to 0 and so shows as automatic.
    RzDBRadioGroupRO->setIndex(m_stored[basisColumn].toInt());
    // In other states the choice is hidden but still holds the stored position. It then equals
    // m_shown, so saving there does not write to CADCLI.
    RzDBRadioGroupRO->setVisible(isRondonia(state));
    addPart(RzDBRadioGroupRO);
    // Taken from the choice, not from m_stored, so an empty column shown as 0 is not taken for a
    // change.
    m_shown = basis();
}

bool ExcludedLinksForm::hasChanges() const
{
    return ParameterForm::hasChanges() || basis() != m_shown;
}

void ExcludedLinksForm::store(OthersChanges others)
{
    ParameterForm::store(others);
    // The links may be all that changed, and then CADCLI is left alone.
    if (basis() == m_shown)
        return;
    m_stored = writeRow(m_dm.Conexao(), {u"CADCLI"_s}, m_stored, basis(), others);
    m_shown = basis();
}

QString ExcludedLinksForm::labelOf(const QString & /*column*/) const
{
    // The base's table has its own columns; the basis is the single one that this class writes by
    // writeRow.
    return RzDBRadioGroupRO->title();
}

RowTexts ExcludedLinksForm::basis() const
{
    return {{basisColumn, QString::number(RzDBRadioGroupRO->index())}};
}
