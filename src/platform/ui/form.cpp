/*
 * A dialog that keeps itself on the screen, gives the focus back on closing and handles Enter,
 * Escape and F1 itself. setVisible() prepares the buttons and notes the focus before showing,
 * showEvent() fits the window, and done() also closes an MDI frame around it.
 */
#include "platform/ui/form.h"

#include <QApplication>
#include <QKeyEvent>
#include <QMdiSubWindow>
#include <QPushButton>
#include <QScreen>

namespace {

std::function<void()> &helpInForce()
{
    // One help function shared by all forms; the latest setHelp() replaces it, and an empty one
    // leaves F1 without effect.
    static std::function<void()> help;
    return help;
}

void fitIntoScreen(QWidget &window)
{
    const QRect area = window.screen()->availableGeometry();
    // Before the desktop has framed the window, only its title bar can be foreseen.
    const int titleBar = window.style()->pixelMetric(QStyle::PM_TitleBarHeight, nullptr, &window);
    const QSize frame = (window.frameSize() - window.size()).expandedTo({0, titleBar});
    window.resize(window.size().boundedTo(area.size() - frame));
    QPoint corner = window.pos();
    // QRect::right() is the last pixel inside, hence the 1. On an area from 0 to 1919, a window
    // 800 wide with 10 of frame moves from 1500 to 1110. The outer max lets the left edge win.
    corner.setX(
        std::max(area.left(), std::min(corner.x(), area.right() + 1 - window.width() - frame.width())));
    corner.setY(
        std::max(area.top(), std::min(corner.y(), area.bottom() + 1 - window.height() - frame.height())));
    if (corner != window.pos())
        window.move(corner);
}

} // namespace

Form::Form(QWidget *parent)
    : Form({}, parent)
{
}

Form::Form(const QString &title, QWidget *parent)
    : QDialog(parent)
{
    setWindowTitle(title);
}

void Form::setHelp(std::function<void()> help)
{
    helpInForce() = std::move(help);
}

void Form::setVisible(bool visible)
{
    if (visible && !isVisible()) {
        // A dialog would make its first button the default, and Enter in a field would press it.
        for (QPushButton *button : findChildren<QPushButton *>())
            button->setAutoDefault(false);
        // Noted before showing, which moves the focus; only modal forms restore it.
        m_focusBefore = isModal() ? QApplication::focusWidget() : nullptr;
    }
    QDialog::setVisible(visible);
    if (!visible && m_focusBefore && m_focusBefore->isVisible()) {
        m_focusBefore->activateWindow();
        m_focusBefore->setFocus();
        m_focusBefore = nullptr;
    }
}

void Form::done(int result)
{
    QDialog::done(result);
    if (auto *place = qobject_cast<QMdiSubWindow *>(parentWidget()))
        place->close();
}

void Form::showEvent(QShowEvent *event)
{
    QDialog::showEvent(event);
    // Spontaneous events, such as restoring a minimised window, leave its place alone.
    if (isWindow() && !event->spontaneous() && !isMaximized() && !isFullScreen())
        fitIntoScreen(*this);
}

void Form::keyPressEvent(QKeyEvent *event)
{
    switch (event->key()) {
    case Qt::Key_Enter:
    case Qt::Key_Return:
        pressEnter();
        break;
    case Qt::Key_Escape:
        pressEscape(event);
        break;
    case Qt::Key_F1:
        if (helpInForce())
            helpInForce()();
        break;
    default:
        event->ignore();
    }
}

void Form::pressEnter()
{
    // A focused button goes before the default one.
    if (auto *focused = qobject_cast<QPushButton *>(focusWidget())) {
        focused->click();
        return;
    }
    for (QPushButton *button : findChildren<QPushButton *>()) {
        if (button->isDefault() && button->isVisible()) {
            button->click();
            return;
        }
    }
}

void Form::pressEscape(QKeyEvent *event)
{
    if (m_cancelButton)
        m_cancelButton->click();
    else if (isWindow())
        close();
    else
        event->ignore();
}
