#include "entry/lookups/TFrmPesquisaVinculo.h"

#include "entry/lookups/list_look.h"
#include "entry/lookups/queries/fund_links.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"

#include <QBoxLayout>
#include <QCheckBox>
#include <QHeaderView>
#include <QLineEdit>
#include <QPushButton>
#include <QTreeWidget>

using namespace Qt::StringLiterals;

namespace {

constexpr int rowRole = Qt::UserRole;

void paintGroup(QTreeWidgetItem &group)
{
    group.setSizeHint(0, {0, QFontMetrics(group.font(0)).height() * 3 / 2}); // of every row
    QFont font = group.font(0);
    font.setBold(true);
    group.setFont(0, font);
    group.setBackground(0, QColor(0x336273));
    group.setForeground(0, Qt::white);
}

} // namespace

TFrmPesquisaVinculo::TFrmPesquisaVinculo(Tdm &dm, QWidget *parent)
    : LookupDialog(dm, u"Pesquisa de Vínculos"_s, u"PESQUISA DE VÍNCULOS"_s, parent)
    , Edit1(addSearchBox(u"Edit1"_s, u"Descrição"_s))
    , CHECK(new QCheckBox(u"Mostrar somente Vinculos com ficha ou conta"_s))
    , TreeView1(new QTreeWidget)
{
    setObjectName(u"FrmPesquisaVinculo"_s);
    addSearchButton(u"BtnProcurar"_s, u"&Procurar"_s);
    CHECK->setObjectName(u"CHECK"_s);
    CHECK->setChecked(true);
    connect(CHECK, &QCheckBox::clicked, this, &TFrmPesquisaVinculo::search);
    m_list->addWidget(CHECK);

    TreeView1->setObjectName(u"TreeView1"_s);
    TreeView1->header()->hide();
    TreeView1->setUniformRowHeights(true);
    TreeView1->setItemsExpandable(false);
    TreeView1->setRootIsDecorated(false);
    setSelectionColour(*TreeView1, 0xF7DE9C, Qt::black);
    m_list->addWidget(TreeView1, 1);
    connect(TreeView1, &QTreeWidget::currentItemChanged, this, &TFrmPesquisaVinculo::select);
    // A click on a group means its first code.
    connect(TreeView1, &QTreeWidget::itemClicked, this, [this](QTreeWidgetItem *node) {
        if (node->childCount() > 0)
            TreeView1->setCurrentItem(node->child(0));
    });
    connect(TreeView1, &QTreeWidget::itemDoubleClicked, this, &TFrmPesquisaVinculo::accept);

    auto *create = named<QPushButton>(u"BtnNovo"_s, u"&Novo"_s);
    create->setToolTip(u"Cadastrar Novo"_s);
    create->setEnabled(false); // links are entered in the suite's accounting module
    m_buttons->addWidget(create);
    addChoiceButtons(u"&Ok"_s, u"&Cancela"_s);
    resize(sizeForFont(*this, {560, 560}));
}

void TFrmPesquisaVinculo::search()
{
    cdsLocVinculo.setTable(fundLinks(m_dm.Conexao(), Edit1->text(), CHECK->isChecked()));
    fillTree();
}

void TFrmPesquisaVinculo::pressedEnterIn(QLineEdit & /*box*/)
{
    search();
    if (!cdsLocVinculo.isEmpty())
        TreeView1->setFocus();
}

void TFrmPesquisaVinculo::fillTree()
{
    const QSignalBlocker quiet(TreeView1);
    TreeView1->clear();
    const Table &links = cdsLocVinculo.table();
    QList<QTreeWidgetItem *> groups;
    QString groupShown;
    for (const int row : links.rows()) {
        const QString group = links.text(row, u"VINGRUPO");
        if (groups.isEmpty() || group != groupShown) {
            groups << new QTreeWidgetItem({group + u"   "_s + links.text(row, u"VINGRUPONOME")});
            paintGroup(*groups.last());
            groupShown = group;
        }
        auto *code = new QTreeWidgetItem(groups.last(), {group + u' ' + links.text(row, u"VINCODIGO") +
                                                         u"   "_s + links.text(row, u"VINCODIGONOME")});
        code->setData(0, rowRole, row);
    }
    TreeView1->addTopLevelItems(groups);
    TreeView1->expandAll();
    if (!groups.isEmpty()) {
        TreeView1->setCurrentItem(groups.first()->child(0));
        select(groups.first()->child(0));
    }
}

// A group leaves the choice at the code that was chosen before.
void TFrmPesquisaVinculo::select(QTreeWidgetItem *node)
{
    if (node && node->parent())
        cdsLocVinculo.goTo(node->data(0, rowRole).toInt());
}

void TFrmPesquisaVinculo::accept()
{
    if (!cdsLocVinculo.isEmpty()) {
        LookupDialog::accept();
        return;
    }
    messages().ask({.text = u"Clique duas vezes sobre o grupo e escolha o vínculo!"_s});
    TreeView1->setFocus();
}
