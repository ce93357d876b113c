/*
 * Builds the calculator pop-up of the numeric edits and drives a Calculation with it. A click runs
 * the action of its button and then copies the calculation's display into the label. Keys take the
 * same road: keyPressEvent() turns a key into the name of a button and clicks that, with Backspace
 * as the one exception. OK hands the displayed text to the edit, if that still exists. The two
 * forms differ in modality, in what their clearing buttons do and in the letters they know.
 */
#include "controls/TFrmNumEdCalc.h"

#include "controls/number_text.h"
#include "platform/base/errors.h"

#include <QApplication>
#include <QGridLayout>
#include <QKeyEvent>
#include <QLabel>
#include <QPushButton>

using namespace Qt::StringLiterals;

void TFrmNumEdCalc::showFor(NumericEdit &edit)
{
    auto *form = new TFrmNumEdCalc(edit);
    // Modality has to be set before the form is shown; on a visible window the change has no
    // effect.
    form->setModal(true);
    form->showBeside();
}

void TFrmDBNumEdCalc::showFor(NumericEdit &edit)
{
    (new TFrmDBNumEdCalc(edit))->showBeside();
}

TFrmNumEdCalc::TFrmNumEdCalc(NumericEdit &edit)
    : PopupBesideEdit(edit, edit.AutoHideCalculator(),
                      Qt::Tool | Qt::CustomizeWindowHint | Qt::WindowTitleHint | Qt::WindowCloseButtonHint)
    , m_owner(&edit)
    , m_calculation(edit.Value())
{
    setWindowTitle(u"Calculadora"_s);
    // The buttons come first because layOut() finds them by name. m_display stays null until
    // layOut() creates it, so nothing may click a button before that.
    addButtons();
    layOut();
}

template <typename Action>
void TFrmNumEdCalc::addButton(const QString &name, const QString &text, Action action)
{
    auto *button = new QPushButton(text, this);
    button->setObjectName(name);
    button->setFocusPolicy(Qt::NoFocus);
    button->setAutoDefault(false);
    connect(button, &QPushButton::clicked, this, [this, action] {
        // No exception may leave a slot, since Qt does not carry it through the signal.
        try {
            action();
        } catch (const ConversionError &) {
            QApplication::beep(); // a lone sign or separator is not a number yet
        }
        // Runs after Cancel and OK too, so closing must not delete the form on the spot.
        m_display->setText(m_calculation.display());
    });
}

QPushButton *TFrmNumEdCalc::button(const QString &name) const
{
    // Null for an unknown name, and the callers do not check: each name in layOut() and
    // buttonOfKey() must be one that addButtons() has given.
    return findChild<QPushButton *>(name);
}

void TFrmNumEdCalc::addButtons()
{
    using Operator = Calculation::Operator;
    const QChar separator = number_text::decimalSeparator;
    for (QChar digit = u'0'; digit <= u'9'; digit = QChar(digit.unicode() + 1))
        addButton(u"Btn"_s + digit, digit, [this, digit] { m_calculation.type(digit); });
    addButton(u"BtnSep"_s, separator, [this, separator] { m_calculation.type(separator); });
    // pressCE() and pressC() are virtual and looked up at the click, after construction, so a
    // derived form's versions are reached.
    addButton(u"BtnCE"_s, u"CE"_s, [this] { pressCE(); });
    addButton(u"BtnC"_s, u"C"_s, [this] { pressC(); });
    addButton(u"BtnSgn"_s, u"±"_s, [this] { m_calculation.changeSign(); });
    addButton(u"BtnPerc"_s, u"%"_s, [this] { m_calculation.percent(); });
    addButton(u"BtnMult"_s, u"×"_s, [this] { m_calculation.press(Operator::Multiply); });
    addButton(u"BtnDiv"_s, u"÷"_s, [this] { m_calculation.press(Operator::Divide); });
    addButton(u"BtnSub"_s, u"−"_s, [this] { m_calculation.press(Operator::Subtract); });
    addButton(u"BtnAdd"_s, u"+"_s, [this] { m_calculation.press(Operator::Add); });
    addButton(u"BtnRes"_s, u"="_s, [this] { m_calculation.result(); });
    addButton(u"BtnCancel"_s, u"&Cancelar"_s, [this] { close(); });
    addButton(u"BtnOK"_s, u"&OK"_s, [this] { accept(); });

    QPalette red = palette();
    red.setColor(QPalette::ButtonText, QColor(192, 0, 0));
    button(u"BtnCE"_s)->setPalette(red);
    button(u"BtnC"_s)->setPalette(red);
}

void TFrmNumEdCalc::layOut()
{
    auto *grid = new QGridLayout(this);
    grid->setContentsMargins(4, 4, 4, 4);
    grid->setSpacing(3);
    m_display = new QLabel(m_calculation.display(), this);
    m_display->setObjectName(u"PanDisplay"_s);
    m_display->setFrameStyle(QFrame::Panel | QFrame::Sunken);
    m_display->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_display->setBackgroundRole(QPalette::Base);
    m_display->setAutoFillBackground(true);
    QFont bold = font();
    bold.setBold(true);
    m_display->setFont(bold);
    grid->addWidget(m_display, 0, 0, 1, 4);

    static const QStringList rows[] = {{u"BtnCE"_s, u"BtnC"_s, u"BtnSgn"_s, u"BtnPerc"_s},
                                       {u"Btn7"_s, u"Btn8"_s, u"Btn9"_s, u"BtnMult"_s},
                                       {u"Btn4"_s, u"Btn5"_s, u"Btn6"_s, u"BtnDiv"_s},
                                       {u"Btn1"_s, u"Btn2"_s, u"Btn3"_s, u"BtnSub"_s},
                                       {u"Btn0"_s, u"BtnSep"_s, u"BtnRes"_s, u"BtnAdd"_s}};
    // Row 0 holds the display, so the keys fill rows 1 to 5; row ends at 6 for the line, and
    // Cancel and OK go to 7.
    int row = 1;
    for (const QStringList &names : rows) {
        int column = 0;
        for (const QString &name : names) {
            // Wide enough for two letters, where the style would ask for a whole word.
            button(name)->setFixedWidth(fontMetrics().horizontalAdvance(u"CE"_s) * 2);
            grid->addWidget(button(name), row, column++);
        }
        ++row;
    }
    auto *line = new QFrame(this);
    line->setFrameStyle(QFrame::HLine | QFrame::Sunken);
    grid->addWidget(line, row, 0, 1, 4);
    grid->addWidget(button(u"BtnCancel"_s), row + 1, 0, 1, 2);
    grid->addWidget(button(u"BtnOK"_s), row + 1, 2, 1, 2);
    grid->setSizeConstraint(QLayout::SetFixedSize);
}

void TFrmNumEdCalc::accept()
{
    if (m_calculation.hasFailed() || !m_owner) {
        close();
        return;
    }
    // The edit gets what the display shows, not the pending sum: 2 + 3 and then OK without "="
    // gives 3.
    m_owner->takeResult(m_calculation.display());
    giveBack();
}

QString TFrmNumEdCalc::buttonOfLetter(QChar letter) const
{
    switch (letter.unicode()) {
    case u'L':
        return u"BtnC"_s;
    case u'C':
        return u"BtnCancel"_s;
    default:
        return {};
    }
}

QString TFrmDBNumEdCalc::buttonOfLetter(QChar letter) const
{
    // In this form pressC() clears just the entry, and no letter closes the calculator.
    return letter == u'C' ? u"BtnC"_s : QString();
}

QString TFrmNumEdCalc::buttonOfKey(QChar key) const
{
    switch (key.toUpper().unicode()) {
    case u',':
    case u'.':
    case u'·':
        return u"BtnSep"_s;
    case u'+':
        return u"BtnAdd"_s;
    case u'-':
        return u"BtnSub"_s;
    case u'/':
        return u"BtnDiv"_s;
    case u'*':
        return u"BtnMult"_s;
    case u'%':
        return u"BtnPerc"_s;
    case u'=':
    case u'\r':
        return u"BtnRes"_s;
    case u'\x1b':
        return u"BtnCE"_s;
    case u'T':
        return u"BtnSgn"_s;
    case u'O':
        return u"BtnOK"_s;
    default:
        // The range is tested by hand: isDigit() would also accept digits of other scripts, for
        // which there is no button.
        return key >= u'0' && key <= u'9' ? u"Btn"_s + key : buttonOfLetter(key.toUpper());
    }
}

void TFrmNumEdCalc::keyPressEvent(QKeyEvent *event)
{
    // The base class is not called, so Escape clears through BtnCE instead of closing the dialog,
    // and keys without a button are dropped.
    QChar key = event->text().isEmpty() ? QChar() : event->text().front();
    if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter)
        key = u'\r';
    else if (event->key() == Qt::Key_Escape)
        key = u'\x1b';
    if (event->key() == Qt::Key_Backspace) {
        // Backspace has no button whose click would refresh the label.
        m_calculation.type(u'\b');
        m_display->setText(m_calculation.display());
    } else if (const QString name = buttonOfKey(key); !name.isEmpty()) {
        button(name)->click();
    }
}
