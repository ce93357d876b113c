/*
 * Leads the user through a chain of choices, annex, then entity where the annex needs one, then
 * year, and opens the matching lines for typing. Choosing the year creates the EditedDataset,
 * shows it in the grid and locks the choices. Saving keeps the lines open, cancelling returns to
 * the annex, and recreating deletes the stored lines and closes the form. The current annex,
 * entity and table are not kept in fields but read from the combo boxes each time, which is why
 * those must not change while lines are open.
 */
#include "entry/typed/TFrmDigita.h"

#include "entry/typed/calculated_fields_help.h"
#include "frame/data/BaseDados.h"
#include "frame/data/entity_kind.h"
#include "frame/form_state/form_state.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QComboBox>
#include <QHeaderView>
#include <QLabel>
#include <QPushButton>
#include <QToolButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

QToolButton *toolButton(const QString &name, const QString &caption)
{
    auto *button = named<QToolButton>(name);
    button->setText(caption);
    return button;
}

// The user goes on with the next choice without reaching for the mouse.
void openList(QComboBox &box)
{
    box.setFocus();
    // Queued, so that the list opens only after the current handler has returned. In the
    // constructor this leaves time for the form to appear first.
    QMetaObject::invokeMethod(&box, &QComboBox::showPopup, Qt::QueuedConnection);
}

} // namespace

TFrmDigita::TFrmDigita(Tdm &dm, QWidget *parent)
    : TypingForm(u"Digitação de Dados do ano anterior"_s, parent)
    , m_dm(dm)
    , cmbAnexos(named<QComboBox>(u"cmbAnexos"_s))
    , cmbEntidade(named<QComboBox>(u"cmbEntidade"_s))
    , cmbAno(named<QComboBox>(u"cmbAno"_s))
    , cmbTipo(named<QComboBox>(u"cmbTipo"_s))
    , m_entityLabel(new QLabel(u"&Entidade"_s))
    , m_quadroLabel(new QLabel(u"&Quadro"_s))
    , m_besideLastYear(new QLabel)
    , m_help(new CalculatedFieldsHelp(this))
    , btnok(named<QPushButton>(u"btnok"_s, u"Sal&var"_s))
    , btncancel(named<QPushButton>(u"btncancel"_s, u"Cance&la"_s))
    , bntArquivos(toolButton(u"bntArquivos"_s, u"&Recriar Arquivos para Digitação!"_s))
    , SpeedButton1(toolButton(u"SpeedButton1"_s, u"Criando Campos Calculados&?"_s))
{
    setObjectName(u"FrmDigita"_s);
    m_grid->setObjectName(u"DBGrid"_s);
    QPalette colours = m_grid->palette();
    colours.setColor(QPalette::Highlight, QColor(0xFFB14A));
    colours.setColor(QPalette::HighlightedText, Qt::black);
    m_grid->setPalette(colours);

    // build() comes first because it creates the panel that holds the grid and the other choices.
    // The list of annexes must be filled before it is opened at the end.
    build();
    listen();
    fillChoices();
    prepareTypedAnnexes(dm);
    openList(*cmbAnexos);
}

void TFrmDigita::build()
{
    auto *annexLabel = new QLabel(u"&Anexo"_s);
    annexLabel->setBuddy(cmbAnexos);
    auto *choice = new QHBoxLayout;
    choice->addWidget(annexLabel);
    choice->addWidget(cmbAnexos);
    choice->addStretch();

    m_workPanel = buildWorkPanel();
    // Stays hidden until an annex is chosen, because the choices in it depend on the annex.
    m_workPanel->hide();

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(windowTitle(), 1.4));
    layout->addLayout(choice);
    layout->addWidget(m_workPanel, 1);
    // Keeps the annex choice at the top while the panel below it is hidden.
    layout->addStretch();
    resize(1000, 640);
}

QFrame *TFrmDigita::buildWorkPanel()
{
    auto *yearLabel = new QLabel(u"A&no de Referência"_s);
    yearLabel->setBuddy(cmbAno);
    m_entityLabel->setBuddy(cmbEntidade);
    m_quadroLabel->setBuddy(cmbTipo);
    auto *choices = new QHBoxLayout;
    for (QWidget *widget : std::initializer_list<QWidget *>{m_entityLabel, cmbEntidade, yearLabel, cmbAno,
                                                            m_quadroLabel, cmbTipo})
        choices->addWidget(widget);
    choices->addStretch();

    auto *notice = new QLabel(u"Os valores devem ser digitados em unidade de Real e não em Milhares."_s);
    auto *buttons = new QHBoxLayout;
    buttons->addWidget(btnok);
    buttons->addWidget(btncancel);
    buttons->addStretch();
    buttons->addWidget(SpeedButton1);
    buttons->addWidget(bntArquivos);

    auto *panel = new QFrame;
    auto *layout = new QVBoxLayout(panel);
    layout->setContentsMargins({});
    layout->addLayout(choices);
    layout->addWidget(notice);
    layout->addWidget(m_besideLastYear);
    layout->addWidget(m_grid, 1);
    layout->addLayout(buttons);
    return panel;
}

void TFrmDigita::fillChoices()
{
    // annex() casts the index of the chosen item, so the items must follow the order of
    // TypedAnnex. The short list works with the same cast because personnel comes first in both.
    if (isLegislativeInTypedData(m_dm.Conexao(), m_dm.ENTIDADE_SELECIONADA)) {
        cmbAnexos->addItem(u"I   -   Despesa com Pessoal  (P.553)"_s);
    } else {
        cmbAnexos->addItems({u"I   - Despesa com Pessoal"_s, u"III - Receita corrente Líquida"_s,
                             u"IV  - Receita e Despesa Previdenciárias"_s, u"VI - Resultado Primário"_s});
    }
    cmbAnexos->setCurrentIndex(-1);

    const Table entities = m_dm.Conexao().query(u"SELECT EMPRESA, NOME FROM TABEMPRESA ORDER BY EMPRESA"_s);
    for (const int row : entities.rows()) {
        const QString code = entities.text(row, u"EMPRESA");
        // The code goes along as item data, so entity() returns it without taking the visible text
        // apart.
        cmbEntidade->addItem(code + u"  -  "_s + entities.text(row, u"NOME"), code);
    }
    cmbEntidade->setCurrentIndex(-1);
    // isExpense() relies on this order: index 0 is revenue and 1 is expense.
    cmbTipo->addItems({u"Receita"_s, u"Despesa"_s});
}

void TFrmDigita::listen()
{
    // The activated signal comes only from a choice of the user, so filling the boxes or resetting
    // their index in code starts none of these handlers.
    connect(cmbAnexos, &QComboBox::activated, this, &TFrmDigita::cmbAnexosChange);
    connect(cmbEntidade, &QComboBox::activated, this, [this] { openList(*cmbAno); });
    connect(cmbAno, &QComboBox::activated, this, &TFrmDigita::cmbAnoChange);
    // Both tables of the annex live in one dataset. Switching between them only changes the filter
    // and the columns, and needs no saving first.
    connect(cmbTipo, &QComboBox::activated, this, [this] {
        if (dataset()) {
            showLines();
            m_grid->setFocus();
        }
    });
    connect(btnok, &QPushButton::clicked, this, &TFrmDigita::btnokClick);
    connect(btncancel, &QPushButton::clicked, this, &TFrmDigita::btncancelClick);
    connect(bntArquivos, &QToolButton::clicked, this, &TFrmDigita::bntArquivosClick);
    connect(SpeedButton1, &QToolButton::clicked, m_help, &CalculatedFieldsHelp::toggle);
    // Gives the keyboard back to the grid however the help was closed.
    connect(m_help, &CalculatedFieldsHelp::hidden, m_grid, qOverload<>(&QWidget::setFocus));
}

TypedAnnex TFrmDigita::annex() const
{
    // Has a meaning only once an annex is chosen. With no choice the index is -1.
    return static_cast<TypedAnnex>(cmbAnexos->currentIndex());
}

bool TFrmDigita::isExpense() const
{
    return cmbTipo->currentIndex() == 1;
}

QString TFrmDigita::entity() const
{
    return cmbEntidade->currentData().toString();
}

// Only the personnel annex is kept per entity; for the others this returns false at once. When the
// entity is lacking, the year is cleared too, since it would otherwise look chosen while no lines
// are open.
bool TFrmDigita::lacksEntity()
{
    if (annex() != TypedAnnex::Personnel || !entity().isEmpty())
        return false;
    messages().ask({.text = u"Selecione uma Entidade Antes de Continuar."_s});
    cmbAno->setCurrentIndex(-1);
    openList(*cmbEntidade);
    return true;
}

void TFrmDigita::cmbAnexosChange()
{
    const bool perEntity = annex() == TypedAnnex::Personnel;
    const bool twoTables = annex() == TypedAnnex::PrimaryResult;
    m_entityLabel->setVisible(perEntity);
    cmbEntidade->setVisible(perEntity);
    m_quadroLabel->setVisible(twoTables);
    cmbTipo->setVisible(twoTables);
    // Starts each annex with revenue. This also gives isExpense() a settled answer for the annexes
    // that hide this box.
    cmbTipo->setCurrentIndex(0);
    // In a report for 2024 the only year on offer is 2023.
    const QString lastYear = QString::number(m_dm.cdsCabRel().MEXER.toInt() - 1);
    m_besideLastYear->setText(u"A base de dados de %1 está disponível: "_s.arg(lastYear) +
                              besideLastYear(annex()));
    m_besideLastYear->setVisible(m_dm.BASE_ANTERIOR_OK);
    cmbAno->clear();
    cmbAno->addItem(lastYear);
    // The one year is left unselected on purpose, because it is the act of choosing it that opens
    // the lines.
    cmbAno->setCurrentIndex(-1);
    setTyping(false);
    m_workPanel->show();
    openList(perEntity ? *cmbEntidade : *cmbAno);
}

void TFrmDigita::cmbAnoChange()
{
    if (lacksEntity())
        return;
    // Taken once and captured by value, so the calculation stays tied to the annex that was opened
    // and does not ask the combo box later.
    const TypedAnnex shown = annex();
    // SEQ identifies a line. The titles are taken from the expense columns because these include
    // the fields of the revenue table, while the reverse is not true.
    edit(std::make_unique<EditedDataset>(
        m_dm.store, typedAnnexName(shown, entity()), openTypedAnnex(m_dm, shown, entity()),
        EditedDataset::Rules{.key = u"SEQ"_s,
                             .compute = [shown](Table &lines) { computeTypedAnnex(shown, lines); },
                             .titles = titlesOf(typedAnnexColumns(shown, true))}));
    showLines();
    setTyping(true);
    m_grid->setFocus();
}

void TFrmDigita::showLines()
{
    // Builds a new view on the open dataset each time, so it can be called again whenever the
    // other table is chosen. The dataset must be open.
    Cursor lines(dataset()->table());
    lines.setOrder(u"SEQ"_s);
    lines.setFilter(typedAnnexFilter(annex(), isExpense()));
    m_grid->setTable(lines, typedAnnexColumns(annex(), isExpense())).setColours(typedAnnexColours);
    m_grid->freezeColumns(2); // description and line
}

// While lines are open, another annex or year can only be chosen after "Cancela".
void TFrmDigita::setTyping(bool typing)
{
    if (typing)
        BloqueiaTela(*this);
    else
        LiberaTela(*this);
    // Comes last, so that this box stays usable whatever the calls above did to it. It is the one
    // choice that does not need another dataset.
    cmbTipo->setEnabled(true);
}

void TFrmDigita::btnokClick()
{
    m_grid->setFocus();
    if (!save())
        return;
    // The lines are computed once more to learn whether a formula failed. By now they are saved,
    // so a problem leads to a warning and not to a refusal.
    Table lines = dataset()->table();
    if (const QString problem = computeTypedAnnex(annex(), lines); !problem.isEmpty())
        messages().ask(
            {.text =
                 u"Os valores foram salvos, mas nem todas as linhas puderam ser calculadas.\r"_s + problem,
             .icon = Icon::Warning});
    else
        messages().ask({.text = u"Valores salvos com Sucesso!"_s});
}

void TFrmDigita::btncancelClick()
{
    // The user can still decide to stay, and then nothing here changes.
    if (!mayLeaveValues())
        return;
    stopEditing();
    // Takes the lines out of the grid before the choices are released. The annex stays selected,
    // but the year has to be chosen again to open lines.
    m_grid->setTable(Cursor(Table()), {});
    cmbAno->setCurrentIndex(-1);
    setTyping(false);
    openList(*cmbAnexos);
}

void TFrmDigita::bntArquivosClick()
{
    if (lacksEntity())
        return;
    const Answer answer = messages().ask(
        {.text = u"Deseja Realmente Recriar a estrutura dos arquivo de Digitação?\r\n\r\nEssa ação apagará os"
                 " Dados já Digitados para esse Anexo :\r\n\r\n\"%1\""_s.arg(cmbAnexos->currentText()),
         .icon = Icon::Question,
         .buttons = {Answer::Yes, Answer::No},
         .preset = Answer::No});
    if (answer != Answer::Yes)
        return;
    const QString name = typedAnnexName(annex(), entity());
    // A table that does not exist counts as deleted. If deleting fails, the form stays as it is
    // and the open lines remain.
    if (m_dm.store.XML_DB_EXISTE(name) && !m_dm.store.XML_DB_DELETE(name)) {
        messages().ask({.text = u"Os dados não puderam ser apagados. Eles continuam como estavam."_s,
                        .icon = Icon::Error});
        return;
    }
    // Editing ends before the form closes, since the lines on screen no longer have a stored table
    // behind them. openTypedAnnex() creates new ones when the annex is next opened.
    stopEditing();
    close();
}
