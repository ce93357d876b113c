/*
 * Places a dialog at an edit and ties its life to it. Construction closes the popup opened before,
 * showBeside() measures and shows the new one, and giveBack() closes it and returns the focus.
 * Closing also deletes it, so it has to live on the heap.
 */
#include "controls/popup_beside_edit.h"

#include <QApplication>
#include <QMouseEvent>
#include <QScreen>
#include <QStyle>
#include <QTimer>

QPoint PopupBesideEdit::placeBeside(const QRect &edit, const QSize &popup, const QRect &screen)
{
    const bool fitsRight = edit.left() + popup.width() <= screen.right();
    const bool fitsBelow = edit.top() + edit.height() + popup.height() <= screen.bottom();
    // An edit 100 wide at 900 with a popup of 200 on a screen ending at 1023 gives 1100, too far
    // right, so left is 900 + 100 - 200 - 2 = 798.
    const int left = fitsRight ? edit.left() - 2 : edit.left() + edit.width() - popup.width() - 2;
    const int top = fitsBelow ? edit.top() + edit.height() - 3 : edit.top() - popup.height() - 2;
    // A popup larger than the screen keeps its top left corner visible.
    return {std::max(left, screen.left()), std::max(top, screen.top())};
}

PopupBesideEdit::PopupBesideEdit(EditWithButton &edit, bool hidesItself, Qt::WindowFlags flags)
    : QDialog(edit.window(), flags)
    , m_edit(&edit)
    , m_hidesItself(hidesItself)
{
    static QPointer<PopupBesideEdit> opened;
    if (opened)
        opened->close();
    // A QPointer empties itself when the popup is deleted, so no stale one is closed.
    opened = this;
    setAttribute(Qt::WA_DeleteOnClose);
    connect(&edit, &QObject::destroyed, this, &QWidget::close);
}

void PopupBesideEdit::showBeside()
{
    QSize size = sizeHint();
    // Before the first show the size hint lacks the title bar, which would then cover the edit or
    // leave the screen.
    if (!(windowFlags() & Qt::FramelessWindowHint))
        size.rheight() += style()->pixelMetric(QStyle::PM_TitleBarHeight);
    const QRect edit(m_edit->mapToGlobal(QPoint()), m_edit->size());
    move(placeBeside(edit, size, m_edit->screen()->availableGeometry()));
    show();
    activateWindow();
}

void PopupBesideEdit::giveBack()
{
    // Deletion waits for the event loop, so the members can still be used below.
    close();
    if (!m_edit)
        return;
    m_edit->activateWindow();
    m_edit->setFocus(Qt::OtherFocusReason);
    m_edit->selectAll();
}

bool PopupBesideEdit::event(QEvent *event)
{
    // A desktop may take the focus away for a moment, during a click into this very window.
    constexpr std::chrono::milliseconds moment(300);
    if (event->type() == QEvent::WindowDeactivate && m_hidesItself) {
        QTimer::singleShot(moment, this, [this] {
            // A tool window counts as active with its parent, and hears of that one's end as its own.
            if (QApplication::activeWindow() != this)
                close();
        });
    }
    return QDialog::event(event);
}

void PopupBesideEdit::mousePressEvent(QMouseEvent *event)
{
    m_grip = event->globalPosition().toPoint() - pos();
}

void PopupBesideEdit::mouseMoveEvent(QMouseEvent *event)
{
    if (event->buttons() & Qt::LeftButton)
        move(event->globalPosition().toPoint() - m_grip);
}
