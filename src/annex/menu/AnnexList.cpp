/*
 * Shows a flat list whose rows are chosen with the left button or with Enter, both through the
 * signal chosen. While the slots of a click run, the list filters the events of the whole
 * application and drops mouse presses that follow the click too soon. The filter is in place only
 * during that emit, so it covers windows that run inside the slot.
 */
#include "annex/menu/AnnexList.h"

#include <QApplication>
#include <QHeaderView>
#include <QKeyEvent>
#include <QPointer>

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
    // The first row becomes current, so that Enter has something to open from the start.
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
    if (event->button() != Qt::LeftButton)
        return;
    // Set before the filter is installed, since the filter measures from it.
    m_clicked = event->timestamp();
    // A slot may destroy the list; then there is nothing left to take the filter from.
    const QPointer list(this);
    qApp->installEventFilter(this);
    emit chosen(indexAt(event->position().toPoint()).row());
    if (list)
        qApp->removeEventFilter(this);
}

bool AnnexList::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick) {
        const quint64 now = static_cast<QMouseEvent *>(event)->timestamp();
        // Both times are in milliseconds: with an interval of 400, a press 250 after the release
        // is swallowed and one at 400 passes.
        if (now - m_clicked < static_cast<quint64>(QApplication::doubleClickInterval()))
            return true;
    }
    return QTreeWidget::eventFilter(watched, event);
}

void AnnexList::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter)
        emit chosen(currentIndex().row());
    else
        QTreeWidget::keyPressEvent(event);
}
