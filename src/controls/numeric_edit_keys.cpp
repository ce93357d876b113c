// What the keys do in a number: each one leaves a number behind, or is refused.

#include "controls/number_text.h"
#include "controls/numeric_edit.h"
#include "platform/base/amount_text.h"

#include <QApplication>
#include <QClipboard>
#include <QKeyEvent>

#include <algorithm>

namespace {

constexpr QChar copyKey = u'\x03';
constexpr QChar pasteKey = u'\x16';
constexpr QChar cutKey = u'\x18';

bool isDigit(QChar key)
{
    return key >= u'0' && key <= u'9';
}

bool isPartOfNumber(QChar key)
{
    return isDigit(key) || key == u',' || key == u'.' || key == u'-';
}

bool isEditingKey(QChar key)
{
    return key == u'\b' || key == copyKey || key == pasteKey || key == cutKey;
}

} // namespace

// A button pressed by its key runs without the control being left: not while the text is no amount.
bool NumericEdit::event(QEvent *event)
{
    const bool isHandled = EditWithButton::event(event);
    if (event->type() == QEvent::ShortcutOverride && !number_text::isAmount(text()))
        event->accept();
    return isHandled;
}

void NumericEdit::keyPressEvent(QKeyEvent *event)
{
    // Shift+Insert pastes without typing a character.
    if (event->matches(QKeySequence::Paste) && !(event->modifiers() & Qt::ControlModifier)) {
        pasteNumber(QApplication::clipboard()->text());
    } else if (event->modifiers() & (Qt::AltModifier | Qt::MetaModifier)) {
        event->ignore(); // a plain line edit would take the letter of a button's key
        if (!number_text::isAmount(text()))
            isValid(); // says why the button does nothing
    } else {
        EditWithButton::keyPressEvent(event);
    }
}

void NumericEdit::keyTyped(QChar key, QKeyEvent *event)
{
    emit OnKeyPress(key);
    // A default button must not run with a number that the range refuses.
    const bool isRefused = key == u'\r' && !isValid();
    if (isRefused)
        selectAll();
    if (key.isNull() || isRefused || handleSharedKey(key, event))
        return;
    if (!isPartOfNumber(key) && !isEditingKey(key))
        refuseKey();
    else if (key == pasteKey)
        pasteNumber(QApplication::clipboard()->text());
    else if (isEditingKey(key))
        typePlainly(event);
    else if (key == u'.' && event->modifiers().testFlag(Qt::KeypadModifier))
        typeCharacter(number_text::decimalSeparator);
    else
        typeCharacter(key);
}

void NumericEdit::inputMethodEvent(QInputMethodEvent *event)
{
    for (const QChar key : event->commitString())
        if (isPartOfNumber(key))
            typeCharacter(key);
    event->accept();
}

void NumericEdit::pasteNumber(const QString &clipboard)
{
    if (isReadOnly() || !parseAmount(clipboard)) // a heading is no zero
        return;
    const QString before = text();
    const QString number = number_text::general(clipboard);
    const qsizetype separator = number.indexOf(number_text::decimalSeparator);
    clear();
    for (qsizetype i = 0; i < number.size(); ++i) {
        end(false);
        QChar key = number[i];
        emit OnKeyPress(key);
        const bool isKept = !key.isNull() && typeCharacter(key);
        const bool isWhole = separator < 0 || i < separator;
        if (!isKept && isWhole) {
            // Without one of its whole digits the amount would be another one.
            setText(before);
            selectAll();
            return;
        }
    }
}

bool NumericEdit::typeCharacter(QChar key)
{
    if (isReadOnly())
        return false;
    const bool isSeparator = key == number_text::decimalSeparator;
    const bool isBeforeSign = text().startsWith(u'-') && cursorPosition() == 0 && !hasSelectedText();
    if (!fits(key) || (isBeforeSign && key != u'-') || (isSeparator && m_decimals == 0)) {
        refuseKey();
        return false;
    }
    if (isSeparator)
        typeSeparator();
    else if (key == u'.')
        return typePoint();
    else if (key == u'-' && !isAllSelected())
        toggleSign();
    else if (isDigit(key))
        return typeDigit(key);
    else
        insert(key);
    return true;
}

bool NumericEdit::fits(QChar key) const
{
    if (hasSelectedText() || (key == u'-' && Value() < 0))
        return true;
    return fontMetrics().horizontalAdvance(text()) + fontMetrics().horizontalAdvance(key) <= textWidth();
}

bool NumericEdit::isAllSelected() const
{
    return selectedText().size() == text().size();
}

void NumericEdit::toggleSign()
{
    const double value = Value();
    if (value == 0)
        return;
    const int cursor = cursorPosition();
    const bool wasNegative = value < 0;
    setText(wasNegative ? text().mid(1) : u'-' + text());
    setCursorPosition(std::max(0, cursor + (wasNegative ? -1 : 1)));
}

void NumericEdit::typeSeparator()
{
    const QChar separator = number_text::decimalSeparator;
    const qsizetype existing = text().indexOf(separator);
    if (existing >= 0 && !isAllSelected()) {
        setCursorPosition(static_cast<int>(existing) + 1);
        return;
    }
    if (hasSelectedText())
        del();
    const int cursor = cursorPosition();
    if (text().size() - cursor > m_decimals) {
        setText(text().left(cursor + m_decimals));
        setCursorPosition(cursor);
    }
    insert(separator);
}

// Between thousands, for those who type an amount as it is printed, or before cents.
bool NumericEdit::typePoint()
{
    const QString before = text().left(hasSelectedText() ? selectionStart() : cursorPosition());
    if (before.endsWith(u'.') || before.contains(number_text::decimalSeparator)) {
        refuseKey();
        return false;
    }
    insert(QChar(u'.'));
    return true;
}

// With all decimals in place, a digit typed among them pushes the last one out.
bool NumericEdit::typeDigit(QChar digit)
{
    const int cursor = cursorPosition();
    const qsizetype separator = text().indexOf(number_text::decimalSeparator);
    const bool isFull = separator >= 0 && text().size() - separator - 1 >= m_decimals;
    if (isFull && cursor > separator && !hasSelectedText()) {
        if (cursor == text().size()) {
            refuseKey();
            return false;
        }
        setText(text().chopped(1));
        setCursorPosition(cursor);
    }
    insert(digit);
    return true;
}
