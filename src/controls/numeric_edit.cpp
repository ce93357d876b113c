#include "controls/numeric_edit.h"

#include "controls/drawn_icons.h"
#include "controls/number_text.h"

#include <QApplication>
#include <QClipboard>
#include <QContextMenuEvent>
#include <QKeyEvent>
#include <QMenu>
#include <QMetaMethod>
#include <QScopedValueRollback>
#include <QTimer>
#include <QToolTip>

using namespace Qt::StringLiterals;

NumericEdit::NumericEdit(QWidget *parent)
    : EditWithButton(calculatorIcon(), u"Calculadora"_s, parent)
{
    setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    setInputMethodHints(Qt::ImhFormattedNumbersOnly);
    // A number dropped into the middle of another would make a third one.
    setAcceptDrops(false);
}

double NumericEdit::Value() const
{
    return number_text::value(text());
}

void NumericEdit::setDecimals(int decimals)
{
    m_decimals = decimals;
    refresh();
}

void NumericEdit::setShowSeparator(bool on)
{
    m_separator = on;
    if (!isEntered())
        refresh();
}

void NumericEdit::showNumber(const QString &number)
{
    if (!number_text::isAmount(number))
        return;
    const QScopedValueRollback guard(m_showing, true);
    const bool wasModified = isModified();
    const QString plain = number_text::fixed(number, m_decimals);
    if (isEntered()) {
        setText(plain);
        selectAll();
    } else {
        // A number that would lose its ends goes without separators.
        const QString grouped = number_text::grouped(plain);
        const bool hasRoom = !isVisible() || fontMetrics().horizontalAdvance(grouped) <= textWidth();
        setText(m_separator && hasRoom ? grouped : plain);
        setCursorPosition(0);
    }
    setModified(wasModified);
}

bool NumericEdit::isInRange() const
{
    return (m_minimum == 0 && m_maximum == 0) || (m_minimum <= Value() && Value() <= m_maximum);
}

bool NumericEdit::isValid()
{
    if (!number_text::isAmount(text())) {
        QApplication::beep();
        // Later than the click that was refused, which would take the hint away.
        constexpr int click = 300;
        QTimer::singleShot(click, this, [this] {
            if (hasFocus() && !number_text::isAmount(text()))
                QToolTip::showText(mapToGlobal(QPoint(0, height())), u"\"%1\" não é um valor."_s.arg(text()),
                                   this);
        });
        return false;
    }
    if (isInRange())
        return true;
    if (isSignalConnected(QMetaMethod::fromSignal(&NumericEdit::OnOutOfRange)))
        emit OnOutOfRange();
    else
        QApplication::beep();
    return false;
}

void NumericEdit::takeResult(const QString &number)
{
    // Rounded at once: a form that reads the value before the focus leaves must get what is shown.
    setText(number_text::fixed(number, m_decimals));
}

QSize NumericEdit::sizeHint() const
{
    const QSize standard = EditWithButton::sizeHint();
    return {std::max(standard.width(), minimumSizeHint().width()), standard.height()};
}

// Room for the largest amounts that a town has, whatever the font: digits that do not fit are refused.
QSize NumericEdit::minimumSizeHint() const
{
    const QSize standard = EditWithButton::minimumSizeHint();
    const int digit = fontMetrics().horizontalAdvance(u'0');
    const int amount = fontMetrics().horizontalAdvance(u"-9.999.999.999,99"_s) + 2 * digit;
    return {amount + (ShowButton() ? standard.height() : 0), standard.height()};
}

void NumericEdit::resizeEvent(QResizeEvent *event)
{
    EditWithButton::resizeEvent(event);
    if (!isEntered())
        refresh();
}

void NumericEdit::changeEvent(QEvent *event)
{
    EditWithButton::changeEvent(event);
    if (event->type() == QEvent::FontChange && !isEntered())
        refresh();
}

void NumericEdit::contextMenuEvent(QContextMenuEvent *event)
{
    QMenu *menu = createStandardContextMenu();
    menu->setAttribute(Qt::WA_DeleteOnClose);
    for (const QAction *action : menu->actions())
        if (disconnect(action, SIGNAL(triggered()), this, SLOT(paste())))
            connect(action, &QAction::triggered, this,
                    [this] { pasteNumber(QApplication::clipboard()->text()); });
    menu->popup(event->globalPos());
}

void NumericEdit::mouseReleaseEvent(QMouseEvent *event)
{
    // The middle button would paste: too easy a way to lose an amount.
    if (event->button() != Qt::MiddleButton)
        EditWithButton::mouseReleaseEvent(event);
}
