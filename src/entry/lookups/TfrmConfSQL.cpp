#include "entry/lookups/TfrmConfSQL.h"

#include "entry/lookups/TfrmConfFiltro.h"
#include "entry/lookups/list_look.h"
#include "entry/lookups/queries/standard_accounts.h"
#include "frame/data/command_line.h"
#include "frame/printing/printing.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QGroupBox>
#include <QLabel>
#include <QPushButton>
#include <QShowEvent>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

constexpr QRgb headingColour = 0xFF408080;

bool isHeading(const Table &lines, int row)
{
    return lines.text(row, u"TITULO") == "S"_L1;
}

CellColours coloursOf(const Table &lines, int row, const QString & /*field*/)
{
    if (isHeading(lines, row))
        return {.background = headingColour, .text = Qt::white};
    return {};
}

} // namespace

TfrmConfSQL::TfrmConfSQL(Tdm &dm, QWidget *parent)
    : TForm(u"Configurações do Relatório"_s, parent)
    , cdsDADOS({{u"ANEXO"_s, FieldType::Text, 30},
                {u"EXERCICIO"_s, FieldType::Text, 4},
                {u"ITEM"_s, FieldType::Float},
                {u"DESCRICAO"_s, FieldType::Text, 250},
                {u"TITULO"_s, FieldType::Text, 1},
                {u"TIPO"_s, FieldType::Text, 2},
                {u"DEVEDOR"_s, FieldType::Text, 1}},
               u"cdsDADOS"_s)
    , PnTitulo(titlePanel({}))
    , m_dm(dm)
    , m_grid(new Grid)
    , pnlAdm(new QGroupBox(u" Imprimir - ADM "_s))
{
    setObjectName(u"frmConfSQL"_s);
    m_grid->setObjectName(u"GridDados"_s);
    setListColours(*m_grid, accountColours);
    connect(m_grid, &Grid::ellipsisPressed, this, &TfrmConfSQL::openLine);
    connect(m_grid, &Grid::currentRowChanged, this, &TfrmConfSQL::colourSelection);

    pnlAdm->setObjectName(u"pnlAdm"_s);
    auto *print = named<QPushButton>(u"btnImprimir"_s, u"&Imprimir"_s);
    connect(print, &QPushButton::clicked, this, &TfrmConfSQL::printStandardAccounts);
    (new QHBoxLayout(pnlAdm))->addWidget(print);

    auto *leave = named<QPushButton>(u"btnFechar"_s, u"&Fechar"_s);
    connect(leave, &QPushButton::clicked, this, &QDialog::reject);
    setCancelButton(leave);

    auto *foot = new QHBoxLayout;
    foot->addWidget(new QLabel(u"*Dê um duplo clique na Lista para Visualizar as Contas do Filtro"_s), 1);
    foot->addWidget(pnlAdm);
    foot->addWidget(leave);
    auto *content = new QVBoxLayout;
    content->setContentsMargins(9, 9, 9, 9);
    content->setSpacing(8);
    content->addWidget(m_grid, 1);
    content->addLayout(foot);
    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->setSpacing(0);
    layout->addWidget(PnTitulo);
    layout->addLayout(content, 1);
    resize(sizeForFont(*this, {760, 560}));
}

void TfrmConfSQL::showEvent(QShowEvent *event)
{
    if (!event->spontaneous()) {
        Cursor lines(cdsDADOS);
        lines.setOrder(u"TIPO;ITEM"_s);
        m_grid
            ->setTable(std::move(lines), {{.field = u"DESCRICAO"_s,
                                           .title = u" DESCRIÇÃO DA CONTA"_s,
                                           .width = 700,
                                           .ellipsis = true}})
            .setColours(coloursOf);
        fillWidth(*m_grid);
        colourSelection(m_grid->currentRow());
        pnlAdm->setVisible(isDeveloper());
        m_grid->setFocus();
    }
    TForm::showEvent(event);
}

void TfrmConfSQL::colourSelection(int row)
{
    if (row >= 0)
        setSelectionColour(*m_grid, isHeading(cdsDADOS, row) ? headingColour : 0xF7DE9C, Qt::black);
}

void TfrmConfSQL::openLine(int row)
{
    if (isHeading(cdsDADOS, row)) {
        messages().ask({.text = u"Linha Referente à Título!"_s});
        return;
    }
    TfrmConfFiltro accounts(m_dm, this);
    accounts.VAR_ANEXO = cdsDADOS.text(row, u"ANEXO");
    accounts.VAR_EXERCICIO = cdsDADOS.text(row, u"EXERCICIO");
    accounts.VAR_ITEM = cdsDADOS.amount(row, u"ITEM");
    accounts.VAR_TIPO = cdsDADOS.text(row, u"TIPO");
    accounts.growsByDebits = cdsDADOS.text(row, u"DEVEDOR") == "S"_L1;
    accounts.VAR_DTI = VAR_DTI;
    accounts.VAR_DTF = VAR_DTF;
    accounts.lblCONTA->setText(cdsDADOS.text(row, u"DESCRICAO").trimmed());
    accounts.exec();
}

void TfrmConfSQL::printStandardAccounts()
{
    const Table accounts = standardAccounts(m_dm.Conexao(), cdsDADOS);
    keepAsPacket(accounts);
    ImprimeRelatorio(standardAccountsReport(accounts));
}
