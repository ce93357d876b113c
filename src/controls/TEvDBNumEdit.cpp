/*
 * Ties a numeric edit to one column of an EditedRow. Signals of the row bring its value and state
 * into the edit, while typing starts a change of the row through textWasChanged(). The number goes
 * back through writeTyped() on Enter, on leaving, or when the row is about to be posted. m_typed
 * marks text not yet written, and m_shown holds the row's value last shown or written.
 */
#include "controls/TEvDBNumEdit.h"

#include "controls/TFrmNumEdCalc.h"
#include "controls/number_text.h"

#include <QKeyEvent>

TEvDBNumEdit::TEvDBNumEdit(QWidget *parent)
    : NumericEdit(parent)
{
    followState();
}

void TEvDBNumEdit::bind(EditedRow *source, const QString &column)
{
    // Without this the former row would go on changing the edit, and binding the same row twice
    // would double its signals.
    if (m_source)
        m_source->disconnect(this);
    m_source = source;
    m_column = column;
    if (source) {
        connect(source, &EditedRow::valuesChanged, this, &TEvDBNumEdit::followRow);
        connect(source, &EditedRow::stateChanged, this, &TEvDBNumEdit::followState);
        // A typed number is written before the row is posted. If that fails, the posting is
        // refused and the focus returns here.
        connect(source, &EditedRow::posting, this, [this](bool &accepted) {
            if (!accepted || !m_typed || writeTyped())
                return;
            accepted = false;
            setFocus(Qt::OtherFocusReason);
            selectAll();
        });
        // The QPointer is already null when destroyed() is emitted, so the edit becomes read-only.
        connect(source, &QObject::destroyed, this, &TEvDBNumEdit::followState);
    }
    followState();
    Reset();
}

bool TEvDBNumEdit::isBound() const
{
    return m_source && m_source->isOpen() && m_source->table().has(m_column);
}

void TEvDBNumEdit::setReadOnly(bool on)
{
    m_locked = on;
    followState();
}

void TEvDBNumEdit::setEnabledBtn(bool on)
{
    m_buttonWanted = on;
    followState();
}

void TEvDBNumEdit::followState()
{
    NumericEdit::setReadOnly(m_locked || !isBound() || !m_source->canEdit());
    NumericEdit::setEnabledBtn(m_buttonWanted && isBound());
}

void TEvDBNumEdit::followRow()
{
    // Other columns of the row may change while the user types in this one.
    if (!isBound() || m_source->value(m_column) != m_shown)
        Reset();
}

void TEvDBNumEdit::Reset()
{
    m_typed = false;
    m_shown = isBound() ? m_source->value(m_column) : QVariant();
    if (isBound())
        showNumber(number_text::fixed(m_shown.toDouble(), Decimals()));
    else
        clear();
    m_typed = false;
}

void TEvDBNumEdit::textWasChanged()
{
    if (!isShowing() && isBound() && !isReadOnly()) {
        // If edit() throws, m_typed is not set and nothing counts as typed.
        m_source->edit();
        m_typed = true;
    }
    NumericEdit::textWasChanged();
}

void TEvDBNumEdit::keyTyped(QChar key, QKeyEvent *event)
{
    if (key != u'\r' && key != u'\x1b') {
        NumericEdit::keyTyped(key, event);
        return;
    }
    emit OnKeyPress(key);
    if (event->key() == Qt::Key_Escape) {
        Reset();
        selectAll();
    }
    // The form's buttons hear of both keys. A default button must not run without the number just typed.
    event->setAccepted(m_typed && !writeTyped());
}

bool TEvDBNumEdit::writeTyped()
{
    if (!isBound())
        return true;
    if (!isValid())
        return false;
    if (m_typed) {
        // Both members are set before set(), so that a valuesChanged raised by it finds m_shown
        // equal to the value and followRow() leaves the text alone.
        m_typed = false;
        m_shown = Value();
        m_source->set(m_column, m_shown);
    }
    return true;
}

bool TEvDBNumEdit::mayLeave()
{
    try {
        return writeTyped();
    } catch (...) {
        // writeTyped() had cleared the mark before the failure; it is restored so that the number
        // is tried again.
        m_typed = true;
        setFocus(Qt::OtherFocusReason);
        selectAll();
        throw;
    }
}

void TEvDBNumEdit::refresh()
{
    // Typed text is only formatted again, as Reset() would discard it.
    if (m_typed)
        showNumber(text());
    else
        Reset();
}

void TEvDBNumEdit::openPopup()
{
    TFrmDBNumEdCalc::showFor(*this);
}

void TEvDBNumEdit::takeResult(const QString &number)
{
    if (!isReadOnly())
        NumericEdit::takeResult(number);
}
