/*
 * Lists accounts with their balances and lets the user mark several. opened adds up the balances
 * of the period once per opening and keeps them in m_balances, from which load serves each search
 * without reading the journal again. Marks live in the ITEM column of CdsBalco, so that clicks,
 * the space bar and the context menu all change the same table that the opener reads. A change of
 * the current row leads to showAccount, which brings the description and the selection colour up
 * to date.
 */
#include "entry/lookups/TFrmPesConplaTce.h"

#include "entry/lookups/list_look.h"
#include "frame/dialogs/TfrmAguardeVista.h"

#include <QAction>
#include <QBoxLayout>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QShortcut>

using namespace Qt::StringLiterals;

namespace {

const QString waitText = u"Aguarde...\rPesquisando Contas"_s;

// ITEM appears as a tick, with "S" for marked and "N" for unmarked. load narrows the last column
// by its position, so a column added after it would be narrowed instead.
const std::vector<GridColumn> columns = {
    {.field = u"ITEM"_s, .title = u"[ X ]"_s, .width = 34, .ticked = u"S"_s, .unticked = u"N"_s},
    {.field = u"BALCO"_s, .title = u" BALCO TCE"_s, .width = 90},
    {.field = u"TITCO"_s, .title = u" DESCRIÇÃO"_s, .width = 380},
    {.field = u"TIPO"_s, .title = u"TP"_s, .width = 30, .alignment = Qt::AlignCenter},
    {.field = u"IDENTIFICADOR_SUP_FINAN"_s, .title = u"IDENT(P/F)"_s, .alignment = Qt::AlignCenter},
    {.field = u"D_C"_s, .alignment = Qt::AlignCenter},
    {.field = u"GRUPO"_s, .alignment = Qt::AlignCenter},
    {.field = u"SALDO"_s, .width = 100, .format = u"#,0.00;-#,0.00"_s},
    {.field = u"IDENTIFICADOR_SUP_FINAN"_s, .title = u"ID_SUP_FINANC"_s, .alignment = Qt::AlignCenter},
};

// The "S" in TIPO tells a synthetic account; it has nothing to do with the "S" in ITEM, which is
// the user's mark.
bool isSynthetic(const Table &accounts, int row)
{
    return accounts.text(row, u"TIPO") == "S"_L1;
}

// The field is ignored, so a synthetic account is coloured across its whole row.
CellColours coloursOf(const Table &accounts, int row, const QString & /*field*/)
{
    if (isSynthetic(accounts, row))
        return {.background = 0xD7E8E3, .text = Qt::blue};
    return {};
}

// What is typed appears in capitals, as the chart is written.
void typeCapitals(QLineEdit &box)
{
    // setText moves the cursor to the end, so its place is put back; otherwise typing in the
    // middle of a word would jump. It does not emit textEdited, so this does not call itself.
    QObject::connect(&box, &QLineEdit::textEdited, &box, [&box](const QString &text) {
        const int place = box.cursorPosition();
        box.setText(text.toUpper());
        box.setCursorPosition(place);
    });
}

} // namespace

TFrmPesConplaTce::TFrmPesConplaTce(Tdm &dm, QWidget *parent)
    : LookupDialog(dm, u"Pesquisa no Plano de Contas TCE"_s, u"   PESQUISA PLANO DE CONTAS (TCE)"_s, parent)
    , EditConta(addSearchBox(u"EditConta"_s, u"CONTA"_s))
    , EditDesc(addSearchBox(u"EditDesc"_s, u"DESCRIÇÃO"_s))
    , m_grid(addGrid(u"GridBalco"_s, CdsBalco))
    , MemoFuncao(new QPlainTextEdit)
{
    setObjectName(u"FrmPesConplaTce"_s);
    typeCapitals(*EditConta);
    typeCapitals(*EditDesc);
    m_searchRow->setStretchFactor(EditDesc, 3);
    addSearchButton(u"BitPesquisar"_s, u"&Pesquisar"_s);

    MemoFuncao->setObjectName(u"MemoFuncao"_s);
    MemoFuncao->setReadOnly(true);
    MemoFuncao->setTabChangesFocus(true);
    MemoFuncao->setFixedHeight(fontMetrics().height() * 4);
    MemoFuncao->setPlaceholderText(u"Função da conta"_s);
    m_buttons->addWidget(MemoFuncao, 1);
    addChoiceButtons(u"&Selecionar"_s, u"Cancela&r"_s);

    for (const auto &[caption, mark] :
         {std::pair(u"Marcar todos os Itens"_s, u"S"_s), std::pair(u"Desmarcar todos os Itens"_s, u"N"_s)}) {
        auto *action = new QAction(caption, m_grid);
        connect(action, &QAction::triggered, this, [this, mark = mark] { markAll(mark); });
        m_grid->addAction(action);
    }
    m_grid->setContextMenuPolicy(Qt::ActionsContextMenu);
    connect(m_grid, &Grid::clicked, this, [this](const QModelIndex &index) {
        if (index.column() == 0)
            toggleMark();
    });
    auto *space = new QShortcut(Qt::Key_Space, m_grid);
    // The key toggles only while the grid itself has the focus; in the search boxes it still types
    // a space.
    space->setContext(Qt::WidgetShortcut);
    connect(space, &QShortcut::activated, this, &TFrmPesConplaTce::toggleMark);
    connect(m_grid, &Grid::rowChosen, this, [this] {
        // Two quick clicks on a mark are two clicks, of which the grid tells the first alone.
        if (m_grid->currentIndex().column() > 0)
            m_confirm->click();
        else
            toggleMark();
    });
    connect(m_grid, &Grid::currentRowChanged, this, &TFrmPesConplaTce::showAccount);
    resize(sizeForFont(*this, {1060, 620}));
}

void TFrmPesConplaTce::opened()
{
    TfrmAguardeVista wait(waitText, this);
    // A year's journal takes a while to add up.
    m_balances =
        wait.run([address = m_dm.workingYearAddress(), period = AccountPeriod{VAR_DTI, VAR_DTF}](Progress &) {
            // Uses a connection of its own, opened from an address and a period copied beforehand,
            // so that the work touches neither m_dm nor the members of the dialog.
            Connection connection(address);
            connection.open();
            return accountBalances(connection, period);
        });
    // Only the first opening loads the list. Later ones keep it as it stands, and the new balances
    // appear with the next search.
    if (!m_isOpen)
        load();
    m_grid->setFocus();
}

void TFrmPesConplaTce::search()
{
    TfrmAguardeVista wait(waitText, this);
    wait.show();
    load();
    // With nothing found, the focus is not moved to the grid.
    if (!CdsBalco.isEmpty())
        m_grid->setFocus();
}

void TFrmPesConplaTce::load()
{
    showRows(*m_grid, CdsBalco, findAccounts(m_dm.Conexao(), EditConta->text(), EditDesc->text(), m_balances),
             columns);
    m_grid->table()->setColours(coloursOf);
    m_grid->setColumnWidth(static_cast<int>(columns.size()) - 1, 24);
    // Set only after the rows are shown: if finding them throws, the next opening tries again.
    m_isOpen = true;
    // Called directly, so that the description fits the new rows even if the current row number
    // has not changed.
    showAccount();
}

void TFrmPesConplaTce::toggleMark()
{
    if (CdsBalco.isEmpty())
        return;
    Table accounts = CdsBalco.table();
    // Whatever is not "S", a blank included, becomes "S".
    accounts.set(CdsBalco.row(), u"ITEM", CdsBalco.text(u"ITEM") == "S"_L1 ? u"N"_s : u"S"_s);
}

void TFrmPesConplaTce::markAll(const QString &mark)
{
    if (CdsBalco.isEmpty())
        return;
    Table accounts = CdsBalco.table();
    const int column = accounts.column(u"ITEM");
    for (const int row : accounts.rows())
        accounts.set(row, column, mark);
}

// The chosen row keeps telling a synthetic account from an analytic one.
void TFrmPesConplaTce::showAccount()
{
    // An empty list has no current account, so the description of the previous one must go.
    if (CdsBalco.isEmpty()) {
        MemoFuncao->clear();
        return;
    }
    MemoFuncao->setPlainText(accountFunction(m_dm.Conexao(), CdsBalco.text(u"BALCO")));
    const bool synthetic = isSynthetic(CdsBalco.table(), CdsBalco.row());
    setSelectionColour(*m_grid, synthetic ? 0xFF0000 : 0xFFCC66, synthetic ? Qt::white : Qt::black);
}
