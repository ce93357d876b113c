/*
 * Edits the explanatory note kept for each annex of two kinds of report. Choosing a kind refills
 * the list of annexes and empties the memo; choosing an annex loads its note. Both steps first ask
 * whether the present text may be left, and m_kind and m_title change only once the move is
 * accepted, so a refused choice can be put back. Saving finds the note again by kind and title and
 * adds a row when there is none.
 */
#include "entry/options/TFNotaExp.h"

#include "frame/data/BaseDados.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QButtonGroup>
#include <QComboBox>
#include <QDialogButtonBox>
#include <QGroupBox>
#include <QLabel>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QRadioButton>
#include <QVBoxLayout>

#include <span>

using namespace Qt::StringLiterals;

namespace {

// A note is found by the title of its annex, so these stay as they were first written.
constexpr QStringView budgetReports[] = {
    u"ANEXO I - Balanço Orçamentário",
    u"ANEXO II - Execução das Despesas por Função e SubFunção",
    u"ANEXO III - Receita Corrente Líquida",
    u"ANEXO IV - Receitas e Despesas Previdenciárias do Regime Prório dos Servidores Públicos",
    u"ANEXO V - Resultado Nominal",
    u"ANEXO VI - Resultado Primário",
    u"ANEXO VII - Restos a Pagar por Poder e Orgão",
    u"ANEXO VIII - Receitas e Despesas com Manutenção e Desenvolvimento do Ensino",
    u"ANEXO IX - Receitas de Operação de Crédito e Despesas de Capital",
    u"ANEXO X - Projeção Atuarial do Regime Próprio de Previdência Social dos Servidores Públicos",
    u"ANEXO XI - Receitas de Alienação de Ativos e Aplicações de Recursos",
    u"ANEXO XII - Receita Líquida de Impostos e das Despesas Próprias com Saúde",
    u"ANEXO XIII - Relatório Demonstrativo das Parcerias Publico-Privadas",
    u"ANEXO XIV - Relatório Resumido da Execução Orçamentária",
};

constexpr QStringView managementReports[] = {
    u"ANEXO I - Despesas com Pessoal",
    u"ANEXO II - Dívida Consolidada",
    u"ANEXO III - Garantias e Contragarantias de Valores",
    u"ANEXO IV - Operações de Créditos",
    u"ANEXO V - Disponibilidade de Caixa e Restos a Pagar",
    u"ANEXO VI - Demonstrativo Simplificado do Relatório de Gestão Fiscal",
};

// The code goes to the TIPO column, while the caption is only for the screen. The position in the
// array below is both the button's id and m_kind.
struct Kind
{
    QStringView caption;
    QStringView code;
    std::span<const QStringView> titles;
};

constexpr Kind kinds[] = {{u"RREO", u"RRE", budgetReports}, {u"RGF", u"RGF", managementReports}};

constexpr auto noteColumn = "NOTAEXPLICATIVA"_L1;

// The key of the annex's note; null when it has none.
QVariant findNote(Connection &connection, const Parameters &note)
{
    // Should several rows share a kind and a title, the lowest key is taken, so loading and saving
    // reach the same row.
    return connection.value(u"SELECT FIRST 1 CODIGO FROM PPA_LDO_NOTA WHERE TIPO = :TIPO AND ANEXO = :ANEXO"
                            " ORDER BY CODIGO"_s,
                            note);
}

// The database gives the key in place of 0. Where it does not, a note with key 0 shows it.
QVariant addNote(Connection &connection, const Parameters &note)
{
    // The subquery gives a row only if the lowest key in the table is 0 or less. With keys 0, 1
    // and 2 the new one is 3; with keys 1 and 2, or with an empty table, COALESCE offers 0.
    // RETURNING hands back the key that the row really got.
    return connection.value(u"INSERT INTO PPA_LDO_NOTA (CODIGO, TIPO, ANEXO) VALUES (COALESCE((SELECT"
                            " MAX(CODIGO) + 1 FROM PPA_LDO_NOTA HAVING MIN(CODIGO) <= 0), 0), :TIPO, :ANEXO)"
                            " RETURNING CODIGO"_s,
                            note);
}

RowAddress rowOf(const QVariant &code)
{
    return {u"PPA_LDO_NOTA"_s, {{u"CODIGO"_s, code}}};
}

} // namespace

TFNotaExp::TFNotaExp(Tdm &dm, QWidget *parent)
    : EntryForm(u"Errata para os Anexos"_s, parent)
    , m_dm(dm)
    , GroupAnexos(new QButtonGroup(this))
    , AnexoReferencia(named<QComboBox>(u"AnexoReferencia"_s))
    , DBMemoNota(named<QPlainTextEdit>(u"DBMemoNota"_s))
{
    setObjectName(u"FNotaExp"_s);
    auto *type = named<QGroupBox>(u"GroupAnexos"_s, u"Tipo"_s);
    auto *choices = new QHBoxLayout(type);
    for (const Kind &kind : kinds) {
        auto *choice = new QRadioButton(kind.caption.toString());
        choices->addWidget(choice);
        GroupAnexos->addButton(choice, static_cast<int>(&kind - kinds));
    }
    choices->addStretch();
    // This signal comes from clicks alone, so setChecked in showKind and chooseKind does not lead
    // back here.
    connect(GroupAnexos, &QButtonGroup::idClicked, this, &TFNotaExp::chooseKind);

    AnexoReferencia->setMaxVisibleItems(static_cast<int>(std::size(budgetReports)));
    // Unlike the buttons' signal, this one also fires when code changes the index. Code that sets
    // the index therefore blocks the list's signals first.
    connect(AnexoReferencia, &QComboBox::currentIndexChanged, this, &TFNotaExp::chooseTitle);
    auto *label = new QLabel(u"Anexo Referência"_s);
    label->setBuddy(AnexoReferencia);

    DBMemoNota->setAccessibleName(u"Texto da errata"_s);
    DBMemoNota->setTabChangesFocus(true);

    auto *buttons = new QDialogButtonBox;
    QPushButton *btnok = buttons->addButton(u"&Confirmar"_s, QDialogButtonBox::AcceptRole);
    QPushButton *btncancel = buttons->addButton(u"Fecha&r"_s, QDialogButtonBox::RejectRole);
    btnok->setObjectName(u"btnok"_s);
    btncancel->setObjectName(u"btncancel"_s);
    setCancelButton(btncancel);
    connect(btnok, &QPushButton::clicked, this, &TFNotaExp::confirm);
    connect(btncancel, &QPushButton::clicked, this, &TFNotaExp::reject);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(type);
    layout->addWidget(label);
    layout->addWidget(AnexoReferencia);
    layout->addWidget(DBMemoNota, 1);
    layout->addWidget(buttons);
    resize(720, 460);
    showKind(0);
    AnexoReferencia->setFocus();
}

void TFNotaExp::chooseKind(int kind)
{
    // A click on the kind already shown must not empty the memo.
    if (kind == m_kind)
        return;
    // The clicked button is already checked by now, so a refusal has to check the former one
    // again.
    if (mayLeaveValues())
        showKind(kind);
    else
        GroupAnexos->button(m_kind)->setChecked(true);
}

void TFNotaExp::showKind(int kind)
{
    // Adding the first item to an empty combo box selects it, which would otherwise run
    // chooseTitle and load a note that nobody asked for.
    const QSignalBlocker quiet(AnexoReferencia);
    GroupAnexos->button(kind)->setChecked(true);
    AnexoReferencia->clear();
    for (const QStringView title : kinds[kind].titles)
        AnexoReferencia->addItem(title.toString());
    AnexoReferencia->setCurrentIndex(-1);
    DBMemoNota->clear();
    // A disabled memo also tells confirm that no annex is chosen.
    DBMemoNota->setEnabled(false);
    m_kind = kind;
    m_title = -1;
}

void TFNotaExp::chooseTitle(int title)
{
    if (title == m_title)
        return;
    // The list already shows the new title when chooseTitle runs. This goes back to the one whose
    // note is in the memo, silently, so that the change is not handled twice.
    const auto stay = [this] {
        const QSignalBlocker quiet(AnexoReferencia);
        AnexoReferencia->setCurrentIndex(m_title);
    };
    if (title < 0) {
        messages().ask({.text = u"Campo Anexo Referência Obrigatório"_s,
                        .caption = u"Campo Vazio"_s,
                        .icon = Icon::Warning});
        return stay();
    }
    // m_title is still the old annex here, so a save made at this point writes the text to the
    // note it belongs to.
    if (!mayLeaveValues())
        return stay();
    // If reading fails, the list returns to the old annex and still agrees with the memo, which
    // load has not touched yet.
    try {
        load(title);
    } catch (...) {
        stay();
        throw;
    }
}

void TFNotaExp::load(int title)
{
    Connection &connection = m_dm.Conexao();
    // Reading comes before any other change, so an error leaves m_stored, m_title and the memo as
    // they were.
    m_stored = readRow(connection, rowOf(findNote(connection, noteOf(title))), {noteColumn});
    m_title = title;
    // Setting the text this way also clears the document's modified flag, on which hasChanges
    // relies.
    DBMemoNota->setPlainText(m_stored[noteColumn]);
    DBMemoNota->setEnabled(true);
}

// The title must be an index of the list as filled for m_kind. The same pair serves to find a note
// and to add one.
Parameters TFNotaExp::noteOf(int title) const
{
    return {{u"TIPO"_s, kinds[m_kind].code.toString()}, {u"ANEXO"_s, AnexoReferencia->itemText(title)}};
}

bool TFNotaExp::hasChanges() const
{
    return DBMemoNota->document()->isModified();
}

void TFNotaExp::store(OthersChanges others)
{
    // Starting from the stored text keeps an untouched note exactly as it was, whatever line
    // breaks it has. A typed one comes from the memo as "a\nb" and is written as "a\r\nb".
    RowTexts typed = m_stored;
    // The suite's other programs break lines with both characters.
    if (hasChanges())
        typed[noteColumn] = DBMemoNota->toPlainText().replace(u'\n', u"\r\n"_s);

    Connection &connection = m_dm.Conexao();
    const Parameters note = noteOf(m_title);
    RowTexts now;
    transact(connection, [&] {
        // The key is looked up anew rather than remembered from load, because the note may have
        // been added in the meantime.
        QVariant code = findNote(connection, note);
        if (code.isNull()) {
            // This must come before addNote, which can work out its key from MAX(CODIGO): two
            // programs adding at once could arrive at the same number.
            writeAlone(connection, u"PPA_LDO_NOTA"_s);
            code = addNote(connection, note);
        }
        now = writeRow(connection, rowOf(code), m_stored, typed, others);
    });
    // Reached only if the transaction did not throw. After a failure the memo stays modified and
    // can be saved again.
    m_stored = now;
    DBMemoNota->document()->setModified(false);
}

void TFNotaExp::confirm()
{
    if (!DBMemoNota->isEnabled())
        messages().ask({.text = u"Nenhum Anexo Selecionado, selecione um anexo para salvar a Nota!"_s});
    else if (save())
        messages().ask({.text = u"Informações Salvas Com Sucesso!"_s});
}

void TFNotaExp::explain(const Error &error)
{
    EntryForm::explain(error);
    messages().ask({.text = u"Ocorreu um erro ao salvar as alterações"_s});
}

QString TFNotaExp::labelOf(const QString & /*column*/) const
{
    // Only one column is ever edited, so the annex's title says more than the column would.
    return AnexoReferencia->itemText(m_title);
}
