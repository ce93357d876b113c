/*
 * Edits a date as masked text and keeps m_date in step with it. Typing passes through
 * textWasChanged(), which reads the text into m_date, while setDateValue() goes the other way
 * through showDate(). On leaving, an unfinished date is completed or refused, depending on
 * AssumeDefault.
 */
#include "controls/TEvDateEdit.h"

#include "controls/TFrmDateEdCal.h"
#include "controls/date_text.h"
#include "controls/drawn_icons.h"

#include <QApplication>
#include <QKeyEvent>
#include <QMetaMethod>
#include <QScopedValueRollback>

using namespace Qt::StringLiterals;

namespace {

bool isUnfinished(const TypedDate &typed)
{
    return !typed.isBlank && typed.date().isNull();
}

} // namespace

TEvDateEdit::TEvDateEdit(QWidget *parent)
    : EditWithButton(calendarIcon(), u"Calendário"_s, parent)
{
}

void TEvDateEdit::setDateValue(QDate date)
{
    const bool isChange = date != m_date;
    m_date = date;
    // Shown even if the date is the same, because the text may hold something that is no date.
    showDate();
    if (isChange)
        emit OnChange();
}

QString TEvDateEdit::DateText() const
{
    const QChar separator = dateSeparator();
    const QString year = m_century ? u"yyyy"_s : u"yy"_s;
    if (DateEmpty())
        return u"00"_s + separator + u"00"_s + separator + QString(year.size(), u'0');
    return m_date.toString(u"dd"_s + separator + u"MM"_s + separator + year);
}

void TEvDateEdit::setDateText(const QString &text)
{
    // Text that gives no date empties the edit.
    setDateValue(TypedDate::read(text, m_pivot).date());
}

void TEvDateEdit::setBaseChar(QChar blank)
{
    if (blank.isNull())
        return;
    m_blank = blank;
    showDate();
}

void TEvDateEdit::setCentury(bool on)
{
    m_century = on;
    showDate();
}

void TEvDateEdit::ShowCalendar()
{
    TFrmDateEdCal::showFor(*this);
}

// The places for the digits stand in the edit only while one can type in it.
void TEvDateEdit::showDate()
{
    // Changing the mask and the text here may call textWasChanged(), which would read the
    // half-built text back into m_date.
    const QScopedValueRollback guard(m_showing, true);
    // The backslash makes the separator a literal character of the mask.
    const QString separator = u"\\"_s + dateSeparator();
    const QString mask =
        u"00"_s + separator + u"00"_s + separator + (m_century ? u"0000;"_s : u"00;"_s) + m_blank;
    // The mask comes before the text, which is fitted into it. With a slash and the default blank
    // it is 00\/00\/0000;_ and lets places stay empty.
    setInputMask(isEntered() ? mask : QString());
    setText(DateEmpty() ? QString() : DateText());
    if (isEntered())
        selectAll();
}

void TEvDateEdit::textWasChanged()
{
    if (m_showing)
        return;
    // text() would leave out the zeros of a mask whose blank is a zero.
    m_date = TypedDate::read(displayText(), m_pivot).date();
    EditWithButton::textWasChanged();
}

void TEvDateEdit::entered()
{
    showDate();
}

void TEvDateEdit::completeTyped()
{
    const TypedDate typed = TypedDate::read(displayText(), m_pivot);
    if (isUnfinished(typed) && !isReadOnly())
        setDateValue(typed.completed());
}

bool TEvDateEdit::mayLeave()
{
    if (m_assumeDefault) {
        completeTyped();
        return true;
    }
    if (!isUnfinished(TypedDate::read(displayText(), m_pivot)))
        return true;
    // The beep is only for forms that do not listen to the signal.
    if (isSignalConnected(QMetaMethod::fromSignal(&TEvDateEdit::OnDateError)))
        emit OnDateError();
    else
        QApplication::beep();
    return false;
}

void TEvDateEdit::left()
{
    showDate();
}

void TEvDateEdit::keyTyped(QChar key, QKeyEvent *event)
{
    // A default button must not run without the date, short as it was typed.
    if (key == u'\r' && m_assumeDefault)
        completeTyped();
    if (handleSharedKey(key, event))
        return;
    // A typed point stands for the separator, whatever that is.
    if (key == u'.')
        key = dateSeparator();
    emit OnKeyPress(key);
    // A key that is null after OnKeyPress is dropped.
    if (key.isNull())
        return;
    // A replaced key needs an event of its own: with a slash as separator, a point arrives with
    // the text "." but must be typed as "/". Control characters keep their original event.
    const bool isUnchanged = event->text().isEmpty() || event->text().front() == key || key < u' ';
    QKeyEvent typed(event->type(), isUnchanged ? event->key() : int(key.unicode()), event->modifiers(),
                    isUnchanged ? event->text() : QString(key));
    typePlainly(&typed);
}

QSize TEvDateEdit::sizeHint() const
{
    return minimumSizeHint();
}

QSize TEvDateEdit::minimumSizeHint() const
{
    const QSize standard = EditWithButton::minimumSizeHint();
    // Measured with four year digits even without the century, plus two digits to spare, so the
    // width does not depend on that setting.
    const int date =
        fontMetrics().horizontalAdvance(u"00/00/0000"_s) + 2 * fontMetrics().horizontalAdvance(u'0');
    return {date + (ShowButton() ? standard.height() : 0), standard.height()};
}
