/*
 * Lists the rows of TABEMPRESA by name and hands back the one that the user picks. The constructor
 * runs the query once and fills the grid; the OK button and a row chosen in the grid both end in
 * accept. The caller runs exec and then asks for the two columns, which are read from the grid's
 * current row at that moment, so the dialog must still exist.
 */
#include "frame/main_window/TFrmPesquisaEmpresa.h"

#include "platform/database/connection.h"
#include "platform/ui/grid.h"

#include <QDialogButtonBox>
#include <QHeaderView>
#include <QLabel>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

TFrmPesquisaEmpresa::TFrmPesquisaEmpresa(Connection &connection, QWidget *parent)
    : Form(u"Selecione a Entidade"_s, parent)
    , gridpesquisa(new Grid)
{
    setObjectName(u"FrmPesquisaEmpresa"_s);
    gridpesquisa->setObjectName(u"gridpesquisa"_s);
    const Table entities = connection.query(u"select A.EMPRESA, A.NOME from TABEMPRESA A order by A.NOME"_s);
    gridpesquisa->setTable(Cursor(entities), {{.field = u"EMPRESA"_s, .title = u"Entidade"_s, .width = 70},
                                              {.field = u"NOME"_s, .title = u"Nome"_s, .width = 458}});
    // An empty table has no first row; nothing is selected then, and OK is disabled below.
    if (const auto first = entities.firstRow())
        gridpesquisa->setCurrentRow(*first);
    connect(gridpesquisa, &Grid::rowChosen, this, &TFrmPesquisaEmpresa::accept);

    auto *notice =
        new QLabel(u"Esse filtro só terá efeito caso a Entidade selecionada seja \nreconhecida como"
                   " Câmara, ou sejo no cadastro de Entidades \no tipo deve ser \"2\""_s);
    auto *buttons = new QDialogButtonBox;
    QPushButton *ok = buttons->addButton(u"&Ok"_s, QDialogButtonBox::AcceptRole);
    QPushButton *cancel = buttons->addButton(u"&Cancela"_s, QDialogButtonBox::RejectRole);
    ok->setDefault(true);
    ok->setEnabled(!entities.isEmpty());
    setCancelButton(cancel);
    connect(buttons, &QDialogButtonBox::accepted, this, &TFrmPesquisaEmpresa::accept);
    connect(buttons, &QDialogButtonBox::rejected, this, &TFrmPesquisaEmpresa::reject);

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(gridpesquisa, 1);
    layout->addWidget(notice);
    layout->addWidget(buttons);
    resize(gridpesquisa->horizontalHeader()->length() + 60, 400);
    gridpesquisa->setFocus();
}

QString TFrmPesquisaEmpresa::EMPRESA() const
{
    return chosen(u"EMPRESA");
}

QString TFrmPesquisaEmpresa::NOME() const
{
    return chosen(u"NOME");
}

QString TFrmPesquisaEmpresa::chosen(QStringView column) const
{
    // The row is negative while none is current, which gives a null text instead of a read outside
    // the table.
    const int row = gridpesquisa->currentRow();
    return row < 0 ? QString() : gridpesquisa->table()->table().text(row, column);
}
