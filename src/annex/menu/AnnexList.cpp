#include "annex/menu/AnnexList.h"

#include <QHeaderView>
#include <QKeyEvent>

using namespace Qt::StringLiterals;

AnnexList::AnnexList(QWidget *parent)
    : QTreeWidget(parent)
{
    setHeaderLabels({u"Nº"_s, u"ANEXO"_s, u"DEMONSTRATIVO"_s});
    setRootIsDecorated(false);
    setAllColumnsShowFocus(true);
    setUniformRowHeights(true);
    setAlternatingRowColors(true);
    setMouseTracking(true); // the row under the mouse lights up
    header()->setSectionsMovable(false);
    setColumnWidth(0, fontMetrics().horizontalAdvance(u"00000000"_s));
    setColumnWidth(1, fontMetrics().horizontalAdvance(u"Anexo XIII0000"_s));
}

void AnnexList::addAnnex(const QString &number, const QString &annex, const QString &statement)
{
    auto *item = new QTreeWidgetItem(this, {number, annex, statement});
    item->setFlags(Qt::ItemIsEnabled | Qt::ItemIsSelectable | Qt::ItemNeverHasChildren);
    item->setCheckState(0, Qt::Unchecked);
    item->setSizeHint(0, {0, fontMetrics().height() + 12});
    if (topLevelItemCount() == 1)
        setCurrentItem(item);
}

void AnnexList::tick(int annex)
{
    topLevelItem(annex)->setCheckState(0, Qt::Checked);
}

void AnnexList::mouseReleaseEvent(QMouseEvent *event)
{
    QTreeWidget::mouseReleaseEvent(event);
    if (event->button() == Qt::LeftButton)
        emit chosen(indexAt(event->position().toPoint()).row());
}

void AnnexList::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter)
        emit chosen(currentIndex().row());
    else
        QTreeWidget::keyPressEvent(event);
}
