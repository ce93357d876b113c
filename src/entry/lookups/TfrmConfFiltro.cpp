#include "entry/lookups/TfrmConfFiltro.h"

#include "entry/lookups/TFrmPesConplaTce.h"
#include "entry/lookups/list_look.h"
#include "frame/data/TrataErroBanco.h"
#include "platform/base/amount_text.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QAction>
#include <QCheckBox>
#include <QLabel>
#include <QPushButton>
#include <QShowEvent>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

const QString amountFormat = u"#,0.00;-#,0.00"_s;

const std::vector<GridColumn> columns = {
    {.field = u"BALCO"_s, .title = u" CONTA"_s, .width = 90},
    {.field = u"TITCO"_s, .title = u" DESCRIÇÃO"_s, .width = 360},
    {.field = u"TIPO_ENTIDADE"_s, .title = u"*TIPO"_s, .alignment = Qt::AlignCenter},
    {.field = u"SUBTRAIR"_s, .alignment = Qt::AlignCenter},
    {.field = u"SALDO_ANTERIOR"_s, .title = u" ANTERIOR"_s, .width = 100, .format = amountFormat},
    {.field = u"SALDO"_s, .title = u" SALDO"_s, .width = 100, .format = amountFormat},
};

CellColours coloursOf(const Table &accounts, int row, const QString & /*field*/)
{
    return {.text = accounts.text(row, u"TIPO") == "S"_L1 ? QColor() : QColor(Qt::blue)};
}

QStringList markedAccounts(const Table &found)
{
    QStringList accounts;
    for (const int row : found.rows()) {
        if (found.text(row, u"TIPO") == "A"_L1 && found.text(row, u"ITEM") == "S"_L1)
            accounts << found.text(row, u"BALCO");
    }
    return accounts;
}

} // namespace

TfrmConfFiltro::TfrmConfFiltro(Tdm &dm, QWidget *parent)
    : TForm(u"Filtro"_s, parent)
    , lblCONTA(titlePanel({}))
    , m_dm(dm)
    , m_grid(new Grid)
    , chkSALDO(new QCheckBox(u"Mostrar Somente as Contas com Saldo"_s))
    , chkPrev(new QCheckBox(u"Com Lançamentos Na Entidade Previdênciária"_s))
    , m_totals(new QLabel)
    , m_buttons(new QHBoxLayout)
{
    setObjectName(u"frmConfFiltro"_s);
    lblCONTA->setObjectName(u"lblCONTA"_s);
    chkSALDO->setObjectName(u"chkSALDO"_s);
    chkPrev->setObjectName(u"chkPrev"_s);
    connect(chkSALDO, &QCheckBox::clicked, this, &TfrmConfFiltro::load);
    connect(chkPrev, &QCheckBox::clicked, this, &TfrmConfFiltro::load);

    m_grid->setObjectName(u"GridFiltros"_s);
    setListColours(*m_grid, accountColours);
    m_grid->setTable(Cursor(cdsFILTROS), {}); // until the accounts are read
    for (const bool subtracted : {true, false}) {
        auto *action =
            new QAction(subtracted ? u"Marcar para Subtrair"_s : u"Desmarcar para Subtrair"_s, m_grid);
        connect(action, &QAction::triggered, this, [this, subtracted] { setSubtracted(subtracted); });
        m_grid->addAction(action);
    }
    m_grid->setContextMenuPolicy(Qt::ActionsContextMenu);
    addControls();
    resize(sizeForFont(*this, {1000, 540}));
}

void TfrmConfFiltro::addControls()
{
    addButton(u"btnIncluir"_s, u"&Adicionar Conta"_s, &TfrmConfFiltro::addAccounts);
    addButton(u"btnRemover"_s, u"&Remover Conta"_s, &TfrmConfFiltro::removeAccount);
    addButton(u"btnPadrao"_s, u"&Voltar Contas Padrão"_s, &TfrmConfFiltro::restoreStandard);
    m_buttons->addStretch();
    auto *leave = named<QPushButton>(u"btnFechar"_s, u"&Fechar"_s);
    connect(leave, &QPushButton::clicked, this, &QDialog::reject);
    m_buttons->addWidget(leave);
    setCancelButton(leave);

    auto *choices = new QHBoxLayout;
    choices->addWidget(chkSALDO);
    choices->addWidget(chkPrev);
    choices->addStretch();
    auto *foot = new QHBoxLayout;
    foot->addWidget(new QLabel(u"* TIPO = Quando 8 Entidade Previdenciária"_s));
    foot->addStretch();
    foot->addWidget(m_totals);

    auto *content = new QVBoxLayout;
    content->setContentsMargins(9, 9, 9, 9);
    content->setSpacing(8);
    content->addLayout(choices);
    content->addWidget(m_grid, 1);
    content->addLayout(foot);
    content->addLayout(m_buttons);
    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->setSpacing(0);
    layout->addWidget(lblCONTA);
    layout->addLayout(content, 1);
}

QPushButton *TfrmConfFiltro::addButton(const QString &name, const QString &caption,
                                       void (TfrmConfFiltro::*action)())
{
    auto *button = named<QPushButton>(name, caption);
    connect(button, &QPushButton::clicked, this, action);
    m_buttons->addWidget(button);
    return button;
}

void TfrmConfFiltro::showEvent(QShowEvent *event)
{
    TForm::showEvent(event);
    if (!event->spontaneous()) {
        const bool ofSocialSecurity = VAR_TIPO == "PR"_L1;
        chkPrev->setChecked(ofSocialSecurity);
        chkPrev->setVisible(ofSocialSecurity);
        load();
        m_grid->setFocus();
    }
}

void TfrmConfFiltro::load()
{
    cdsFILTROS = AccountFilters(m_dm.Conexao()).accounts(line(), {VAR_DTI, VAR_DTF}, chkPrev->isChecked());
    for (const int row : cdsFILTROS.rows()) {
        for (const QStringView balance : {u"SALDO_ANTERIOR", u"SALDO"})
            cdsFILTROS.set(row, balance, cdsFILTROS.amount(row, balance) * (growsByDebits ? -1 : 1) + 0.0);
    }
    Cursor accounts(cdsFILTROS);
    if (chkSALDO->isChecked())
        accounts.setFilter(u"((SALDO <> 0) OR (SALDO_ANTERIOR <> 0))"_s);
    showTotals(accounts);
    m_grid->setTable(std::move(accounts), columns).setColours(coloursOf);
    fillWidth(*m_grid);
}

void TfrmConfFiltro::showTotals(const Cursor &accounts)
{
    double before = 0;
    double total = 0;
    for (const int row : accounts.rows()) {
        const int sign = accounts.table().text(row, u"SUBTRAIR") == "SIM"_L1 ? -1 : 1;
        before += sign * accounts.table().amount(row, u"SALDO_ANTERIOR");
        total += sign * accounts.table().amount(row, u"SALDO");
    }
    m_totals->setText(u"Anterior:  <b>%1</b>&nbsp;&nbsp;&nbsp;&nbsp;&nbsp;Saldo:  <b>%2</b>"_s.arg(
        formatAmount(before, amountFormat), formatAmount(total, amountFormat)));
}

// The search comes back with its marks when the accounts could not be added.
void TfrmConfFiltro::addAccounts()
{
    TFrmPesConplaTce search(m_dm, this);
    search.VAR_DTI = VAR_DTI;
    search.VAR_DTF = VAR_DTF;
    while (search.exec() == QDialog::Accepted && !search.CdsBalco.table().isEmpty()) {
        const Table &found = search.CdsBalco.table();
        const QStringList accounts = markedAccounts(found);
        if (change([&](AccountFilters &filters) { filters.add(line(), accounts); })) {
            showAccount(u"BALCO"_s, found.value(found.rows().back(), u"BALCO"));
            break;
        }
    }
}

void TfrmConfFiltro::showAccount(const QString &column, const QVariant &value)
{
    Cursor accounts(cdsFILTROS);
    if (accounts.locate(column, {value}))
        m_grid->setCurrentRow(accounts.row());
}

void TfrmConfFiltro::removeAccount()
{
    const int row = m_grid->currentRow();
    if (row < 0)
        return;
    const Answer answer =
        messages().ask({.text = u"Deseja remover da Lista a Conta %1 ?"_s.arg(cdsFILTROS.text(row, u"BALCO")),
                        .caption = u"Aviso"_s,
                        .icon = Icon::Question,
                        .buttons = {Answer::Yes, Answer::No}});
    if (answer == Answer::Yes) {
        change([&](AccountFilters &filters) { filters.remove(cdsFILTROS.integer(row, u"ID")); });
        m_grid->setCurrentRow(std::min(row, cdsFILTROS.count() - 1));
    }
}

void TfrmConfFiltro::setSubtracted(bool subtracted)
{
    const int row = m_grid->currentRow();
    if (row < 0)
        return;
    const int ID = cdsFILTROS.integer(row, u"ID");
    change([&](AccountFilters &filters) { filters.setSubtracted(ID, subtracted); });
    showAccount(u"ID"_s, ID); // the line may have the same account twice
}

void TfrmConfFiltro::restoreStandard()
{
    if (change([this](AccountFilters &filters) { filters.restoreStandard(line()); }))
        messages().ask({.text = u"Contas Padrões Restauradas com Sucesso!"_s});
}

bool TfrmConfFiltro::change(const std::function<void(AccountFilters &)> &work)
{
    bool done = true;
    try {
        AccountFilters filters(m_dm.Conexao());
        work(filters);
    } catch (const DatabaseError &error) {
        TrataErroBanco(error.message());
        done = false;
    }
    load();
    return done;
}
