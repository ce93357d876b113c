/*
 * Relates the accounts of the working year to SICONFI codes, on one tab for each part of the
 * yearly accounts. Entering a tab runs load(), which fetches that part's code list and then its
 * rows; leaving it runs save() first, and a failed save brings the user back. m_shown says which
 * tab current() gives, and it changes only once the old tab is saved. m_codes belongs to the shown
 * tab, while m_inUse is found once and serves them all.
 */
#include "export/siconfi/relations/form/TFRelacionar.h"

#include "entry/lookups/list_look.h"
#include "export/siconfi/relations/form/relation_columns.h"
#include "frame/data/BaseDados.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QAction>
#include <QPushButton>
#include <QShortcut>
#include <QTabWidget>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const ListColours listColours = {0xDFDFCE, 0xF9F9F7, 0xFFB164};
const QColor missingColour = 0xFF8080;

} // namespace

TFRelacionar::TFRelacionar(Tdm &dm, QWidget *parent)
    : TForm(u"(VELT - SICONFI)"_s, parent)
    , m_dm(dm)
    , m_usesPcasp(UtilizaPCASP(dm.Conexao()))
    , RzPageControlR(named<QTabWidget>(u"RzPageControlR"_s))
    , m_status(named<QLabel>(u"StatusBar"_s))
{
    setObjectName(u"FRelacionar"_s);
    // The tabs must stand in the order of AccountsPart's values, because openAt() uses a part as a
    // tab's position and leaveTab() stores a position as m_shown.
    for (const AccountsPart part : {AccountsPart::BalanceSheet, AccountsPart::Revenue, AccountsPart::Expense,
                                    AccountsPart::Functions, AccountsPart::Variations}) {
        const RelationPart &shown = relationPart(part);
        m_tabs.push_back({shown, makeGrid(shown)});
        RzPageControlR->addTab(m_tabs.back().grid, u"Anexo "_s + shown.annex);
    }
    build();
    // Connected after the tabs are added: the first addTab() already changes the current one, and
    // leaveTab() would then load before the window is shown.
    connect(RzPageControlR, &QTabWidget::currentChanged, this, &TFRelacionar::leaveTab);
    resize(sizeForFont(*this, {980, 640}));
}

void TFRelacionar::build()
{
    auto *BitRelacionar = named<QPushButton>(u"BitRelacionar"_s, u"Executar o Relacionamento &Automático"_s);
    auto *btnOK = named<QPushButton>(u"btnOK"_s, u"&Salvar"_s);
    auto *btncancelar = named<QPushButton>(u"btncancelar"_s, u"&Fechar"_s);
    setCancelButton(btncancelar);
    connect(BitRelacionar, &QPushButton::clicked, this, &TFRelacionar::relateAll);
    connect(btnOK, &QPushButton::clicked, this, [this] { save(false); });
    connect(btncancelar, &QPushButton::clicked, this, &TFRelacionar::reject);

    auto *buttons = new QHBoxLayout;
    buttons->addWidget(BitRelacionar);
    buttons->addStretch();
    for (QPushButton *button : {btnOK, btncancelar})
        buttons->addWidget(button);
    for (QPushButton *button : {BitRelacionar, btnOK, btncancelar})
        button->setAutoDefault(false);

    auto *foot = new QHBoxLayout;
    foot->addWidget(m_status);
    foot->addStretch();
    foot->addWidget(new QLabel(u"F2 - Localizar a Conta do SICONFI"_s));

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(u"Relacionamento da Planilha do SICONFI"_s, 1.4));
    layout->addWidget(RzPageControlR, 1);
    layout->addLayout(buttons);
    layout->addLayout(foot);
}

Grid *TFRelacionar::makeGrid(const RelationPart &part)
{
    // The name takes what stands between the annex's first hyphen and the next slash, so "I-X/Y"
    // would give DBGrid1X.
    auto *grid = named<Grid>(u"DBGrid1"_s + part.annex.section(u'-', 1).section(u'/', 0, 0));
    setListColours(*grid, listColours);
    grid->installEventFilter(this);
    connect(grid, &Grid::ellipsisPressed, this, &TFRelacionar::choose);
    connect(grid, &Grid::rowChosen, this, &TFRelacionar::choose);
    auto *F2 = new QShortcut(Qt::Key_F2, grid);
    // Each tab's grid has its own F2 and Delete. Bound to the focused widget, they neither clash
    // with each other nor take the key from other fields.
    F2->setContext(Qt::WidgetShortcut);
    connect(F2, &QShortcut::activated, this, [this, grid] { choose(grid->currentRow()); });

    auto *LimparaCampo1 = new QAction(u"Limpar Campo [Código SICONFI]"_s, grid);
    LimparaCampo1->setShortcut(Qt::Key_Delete);
    LimparaCampo1->setShortcutContext(Qt::WidgetShortcut);
    connect(LimparaCampo1, &QAction::triggered, this, &TFRelacionar::clearOne);
    auto *LimparTodos1 = new QAction(u"Limpar Todos  [Código SICONFI]"_s, grid);
    connect(LimparTodos1, &QAction::triggered, this, &TFRelacionar::clearAll);
    grid->addActions({LimparaCampo1, LimparTodos1});
    grid->setContextMenuPolicy(Qt::ActionsContextMenu);
    return grid;
}

void TFRelacionar::openAt(AccountsPart part)
{
    // Without the blocker the change of tab would call leaveTab(), which saves and loads. After a
    // failed save that would try the same save again.
    const QSignalBlocker blocked(RzPageControlR);
    m_shown = static_cast<std::size_t>(part);
    RzPageControlR->setCurrentIndex(static_cast<int>(part));
}

void TFRelacionar::showEvent(QShowEvent *event)
{
    TForm::showEvent(event);
    if (!std::exchange(m_opened, true))
        QTimer::singleShot(0, this, &TFRelacionar::load);
}

// What the exercise uses is found out once; a tab reads its rows each time that it is entered. The codes come
// first: where the server fails, those of another tab must not be offered.
void TFRelacionar::load()
{
    loadCodes();
    Tab &tab = current();
    {
        TfrmAguardeVista wait(u"Aguarde...\rCarregando Relacionamentos"_s, this);
        const int exercise = m_dm.cdsCabRel().MEXER.toInt();
        // m_inUse is set only when prepareRelations() succeeds, so after a failure the next load
        // tries again. The rows are replaced only when the whole run succeeds.
        tab.rows = wait.run([this, exercise, part = tab.part.part](Progress &) {
            Connection connection(Tdm::workingYearAddress());
            connection.open();
            if (!m_inUse)
                m_inUse = prepareRelations(connection, exercise);
            return relationRows(connection, part, *m_inUse);
        });
    }
    tab.grid->setTable(Cursor(tab.rows), relationColumns(tab.part.part))
        .setColours(
            [this](const Table &rows, int row, const QString &field) { return coloursOf(rows, row, field); });
    fillWidth(*tab.grid);
    showState();
    goToFirstMissing();
    tab.grid->setFocus();
}

void TFRelacionar::loadCodes()
{
    m_codes.reset();
    try {
        m_codes = CodeList::load(current().part.listFile);
    } catch (const Error &error) {
        // The text is kept so that tellCodesMissing() can repeat the reason later.
        m_noCodes = error.message();
        tellCodesMissing();
    }
}

void TFRelacionar::tellCodesMissing() const
{
    messages().ask(
        {.text = u"Tabdef está desatualizado! Atualize o Modulo \"Definição das Tabelas\"!\rO seguinte erro"
                 " ocorreu: "_s +
                 m_noCodes,
         .icon = Icon::Error});
}

CellColours TFRelacionar::coloursOf(const Table &rows, int row, const QString &field) const
{
    // Only the column of the SICONFI code is marked, when it is empty or not in the list. Zeros at
    // the end do not matter: "3.1.90" passes where the list has "3.1.90.00.00.00". Without a list
    // only empty codes are marked, as the others can't be checked.
    if (field != "CONTA_SICONFI"_L1)
        return {};
    const QString code = rows.text(row, field).trimmed();
    if (!code.isEmpty() && (!m_codes || m_codes->has(code)))
        return {};
    return {.background = missingColour, .text = Qt::black, .warns = true};
}

void TFRelacionar::showState()
{
    const Table &rows = current().rows;
    m_status->setText(u"%1 Registro Encontrados...   %2 sem Código SICONFI"_s.arg(rows.count())
                          .arg(unrelatedRows(rows).size()));
}

void TFRelacionar::goToFirstMissing()
{
    // When no account lacks a code, the current row stays where it is.
    const std::vector<int> missing = unrelatedRows(current().rows);
    if (!missing.empty())
        current().grid->setCurrentRow(missing.front());
}

void TFRelacionar::leaveTab(int next)
{
    // The tab widget has already moved on, but m_shown has not, so current() is still the tab
    // being left and its rows are the ones saved.
    if (!save(true)) {
        openAt(current().part.part); // what is not saved stays in view
        return;
    }
    m_shown = static_cast<std::size_t>(next);
    load();
}

bool TFRelacionar::save(bool silently)
{
    Tab &tab = current();
    // Without changes no connection is opened, and the save counts as done.
    if (!tab.rows.changedRows().empty()) {
        try {
            TfrmAguardeVista wait(u" Aguarde... Salvando Relacionamentos "_s, this);
            wait.run([&tab](Progress &) {
                Connection connection(Tdm::workingYearAddress());
                connection.open();
                saveRelations(connection, tab.part.part, tab.rows);
            });
        } catch (const Error &error) {
            // Explained even when silently is true, which holds back only the message of success.
            explainFailedSave(error);
            return false;
        }
        // Only after the save has succeeded: rows that failed still count as changed, so they can
        // be saved again and reject() still asks about them.
        tab.rows.acceptChanges();
    }
    if (!silently)
        messages().ask({.text = u"Alteração Salva Com Sucesso [SICONFI ANEXO %1]"_s.arg(tab.part.annex)});
    return true;
}

void TFRelacionar::reject()
{
    if (!current().rows.changedRows().empty()) {
        const Answer answer =
            messages().ask({.text = u"Existem Dados Sem Gravar, Deseja Gravar Antes de Fechar?"_s,
                            .icon = Icon::Question,
                            .buttons = {Answer::Yes, Answer::No, Answer::Cancel},
                            .preset = Answer::Yes});
        // The form stays open on Cancel and also on Yes when the save fails, so the changes are
        // not lost. No closes it without saving.
        if (answer == Answer::Cancel || (answer == Answer::Yes && !save(true)))
            return;
    }
    TForm::reject();
}
