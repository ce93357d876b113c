#include "controls/edit_with_button.h"

#include "controls/refused_click.h"

#include <QAction>
#include <QApplication>
#include <QKeyEvent>
#include <QMetaMethod>
#include <QScopedValueRollback>
#include <QStyle>
#include <QStyleOptionFrame>
#include <QToolButton>

namespace {

// The character that a key types; control keys type the codes they have had since the teletype, and keys
// that only move or delete type none.
QChar typedBy(const QKeyEvent &event)
{
    if (event.modifiers() & (Qt::AltModifier | Qt::MetaModifier))
        return {};
    switch (event.key()) {
    case Qt::Key_Backspace:
        return u'\b';
    case Qt::Key_Return:
    case Qt::Key_Enter:
        return u'\r';
    case Qt::Key_Escape:
        return u'\x1b';
    case Qt::Key_Delete:
        return {};
    default:
        break;
    }
    if (event.modifiers() & Qt::ControlModifier) {
        const bool isLetter = event.key() >= Qt::Key_A && event.key() <= Qt::Key_Z;
        return isLetter ? QChar(event.key() - Qt::Key_A + 1) : QChar();
    }
    return event.text().isEmpty() ? QChar() : event.text().front();
}

// A window or menu that comes in front takes the focus for a while; the control is not left by that.
bool comesBack(Qt::FocusReason reason)
{
    return reason == Qt::ActiveWindowFocusReason || reason == Qt::PopupFocusReason ||
           reason == Qt::MenuBarFocusReason;
}

} // namespace

EditWithButton::EditWithButton(const QIcon &glyph, const QString &buttonName, QWidget *parent)
    : QLineEdit(parent)
    , m_button(addAction(glyph, TrailingPosition))
    , m_ownGlyph(glyph)
{
    m_button->setText(buttonName);
    m_button->setVisible(false);
    connect(m_button, &QAction::triggered, this, &EditWithButton::pressButton);
    connect(this, &QLineEdit::textChanged, this, [this] { textWasChanged(); });
    // While its window is in the background, a control can lose the focus without being told.
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget *, QWidget *now) {
        if (now && now != this && now == QApplication::focusWidget() && now->window() == window())
            leave(Qt::OtherFocusReason);
    });
}

bool EditWithButton::ShowButton() const
{
    return m_button->isVisible();
}

void EditWithButton::setShowButton(bool on)
{
    m_button->setVisible(on);
}

void EditWithButton::setEnabledBtn(bool on)
{
    m_buttonEnabled = on;
    m_button->setEnabled(on);
}

void EditWithButton::setHintBtn(const QString &hint)
{
    m_hint = hint;
    m_button->setToolTip(hint);
}

QIcon EditWithButton::Glyph() const
{
    return m_button->icon();
}

void EditWithButton::setGlyph(const QIcon &glyph)
{
    m_button->setIcon(glyph.isNull() ? m_ownGlyph : glyph);
}

void EditWithButton::pressButton()
{
    if (isSignalConnected(QMetaMethod::fromSignal(&EditWithButton::OnBtnClick)))
        emit OnBtnClick();
    else if (!isReadOnly())
        openPopup();
}

int EditWithButton::textWidth() const
{
    QStyleOptionFrame option;
    initStyleOption(&option);
    QRect area = style()->subElementRect(QStyle::SE_LineEditContents, &option, this);
    if (const auto *button = findChild<QToolButton *>(); button && ShowButton())
        area.setRight(button->x() - 1);
    // The line edit keeps two pixels free on both sides, and the cursor takes one.
    return area.width() - textMargins().left() - textMargins().right() - 5;
}

void EditWithButton::refuseKey()
{
    QApplication::beep();
}

bool EditWithButton::handleSharedKey(QChar key, QKeyEvent *event)
{
    if (key == u'\r' || key == u'\x1b') {
        event->ignore();
        return true;
    }
    if (key.toUpper() == u'C' && EnabledBtn()) {
        pressButton();
        return true;
    }
    return false;
}

void EditWithButton::keyPressEvent(QKeyEvent *event)
{
    const QChar key = typedBy(*event);
    if (key.isNull())
        QLineEdit::keyPressEvent(event);
    else
        keyTyped(key, event);
}

void EditWithButton::focusInEvent(QFocusEvent *event)
{
    QLineEdit::focusInEvent(event);
    if (m_entered)
        return;
    m_entered = true;
    m_enteringClick = event->reason() == Qt::MouseFocusReason;
    entered();
    emit OnEnter();
    selectAll();
}

void EditWithButton::focusOutEvent(QFocusEvent *event)
{
    QLineEdit::focusOutEvent(event);
    m_enteringClick = false;
    if (!comesBack(event->reason()))
        leave(event->reason());
}

void EditWithButton::leave(Qt::FocusReason reason)
{
    if (!m_entered || m_leaving)
        return;
    const QScopedValueRollback guard(m_leaving, true);
    if (!mayLeave() && isVisible() && isEnabled()) {
        if (reason == Qt::MouseFocusReason)
            new RefusedClick(this);
        setFocus(Qt::OtherFocusReason);
        selectAll();
        return;
    }
    m_entered = false;
    left();
    emit OnExit();
}

// The click that enters the control selects all of its text, so that typing replaces it.
void EditWithButton::mousePressEvent(QMouseEvent *event)
{
    if (!m_enteringClick || event->button() != Qt::LeftButton)
        QLineEdit::mousePressEvent(event);
}

void EditWithButton::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_enteringClick)
        QLineEdit::mouseMoveEvent(event);
}

void EditWithButton::mouseReleaseEvent(QMouseEvent *event)
{
    if (!m_enteringClick)
        QLineEdit::mouseReleaseEvent(event);
    m_enteringClick = false;
}
