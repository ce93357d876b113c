/*
 * Checks how an amount field edits, reads, rounds and shows numbers, and when it lets the focus
 * go. Most input goes through typeKeys(), where some characters stand for keys, so a string such
 * as "12,34<5" is a whole editing session. While focused, the field shows an amount it was given
 * without thousands points; once left, it groups them. Text that is no clear amount or lies out of
 * range keeps the focus and stops the button, and the tests count signals to prove it.
 */
#include "controls/TEvNumEdit.h"
#include "controls/typing.h"

#include <QClipboard>
#include <QContextMenuEvent>
#include <QDialog>
#include <QMenu>
#include <QPushButton>
#include <QSignalSpy>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

class NumericEditTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { QLocale::setDefault(QLocale(QLocale::Portuguese, QLocale::Brazil)); }
    void init();

    void keys_data();
    void keys();
    void pastes_data();
    void pastes();
    void restsWithSeparators();
    void readsPointsAsTheGridsDo_data();
    void readsPointsAsTheGridsDo();
    void keepsWhatIsNoAmount();
    void writesValues();
    void keepsTheFocusOutOfRange();
    void aMessageAboutTheRangeTakesOneClickAlone();
    void leavesEnterAndEscapeToTheForm();
    void listenersMayChangeKeys();
    void readOnlyStaysAsItIs();
    void wholeAmountFitsAnyFont();

private:
    std::unique_ptr<QDialog> m_form;
    TEvNumEdit *m_edit = nullptr;
    QPushButton *m_button = nullptr;
};

// Each test gets a new form with the field focused. The layout gives field and button to the form,
// which deletes them when it is replaced.
void NumericEditTest::init()
{
    m_form = std::make_unique<QDialog>();
    auto *layout = new QVBoxLayout(m_form.get());
    m_edit = new TEvNumEdit;
    m_button = new QPushButton(u"Salvar"_s);
    layout->addWidget(m_edit);
    layout->addWidget(m_button);
    m_form->show();
    QVERIFY(QTest::qWaitForWindowActive(m_form.get()));
    m_edit->setFocus();
}

void NumericEditTest::keys_data()
{
    QTest::addColumn<double>("before");
    QTest::addColumn<int>("decimals");
    QTest::addColumn<QString>("keys");
    QTest::addColumn<QString>("text");
    QTest::addColumn<int>("cursor");

    // The amount set beforehand is selected, so the first key replaces it. Home or an arrow key
    // drops the selection, which the rows with { rely on.
    QTest::newRow("typing replaces") << 5.0 << 2 << u"1234,5"_s << u"1234,5"_s << 6;
    QTest::newRow("points part thousands") << 0.0 << 2 << u"3.000.000,00"_s << u"3.000.000,00"_s << 12;
    QTest::newRow("no point among decimals") << 0.0 << 2 << u"7,5."_s << u"7,5"_s << 3;
    // From the front, a second comma adds nothing and moves the cursor behind the one already
    // there, to position 3.
    QTest::newRow("second separator jumps") << 0.0 << 2 << u"12,34{,"_s << u"12,34"_s << 3;
    QTest::newRow("no third decimal") << 0.0 << 2 << u"12,345"_s << u"12,34"_s << 5;
    // With both decimals filled, a digit pushes the last one out: 5 goes before the 4, and 12,354
    // is cut to 12,35.
    QTest::newRow("digit among decimals") << 0.0 << 2 << u"12,34<5"_s << u"12,35"_s << 5;
    // Here the 5 goes before the 3, which moves on, and the 4 drops out: 12,53.
    QTest::newRow("first decimal") << 0.0 << 2 << u"12,34<<5"_s << u"12,53"_s << 4;
    // A comma after the 1 turns the remaining digits into decimals, and only two of them are kept:
    // 1,23.
    QTest::newRow("separator cuts the rest") << 0.0 << 2 << u"123456{>,"_s << u"1,23"_s << 2;
    QTest::newRow("separator in front") << 0.0 << 2 << u",5"_s << u",5"_s << 2;
    QTest::newRow("no decimals") << 0.0 << 0 << u"12,3"_s << u"123"_s << 3;
    QTest::newRow("backspace") << 0.0 << 2 << u"12,34~"_s << u"12,3"_s << 4;
    QTest::newRow("backspace inside") << 0.0 << 2 << u"12,34<~"_s << u"12,4"_s << 3;
    QTest::newRow("delete") << 0.0 << 2 << u"12,34{!"_s << u"2,34"_s << 0;
    QTest::newRow("letters refused") << 0.0 << 2 << u"1x2 3"_s << u"123"_s << 3;
    // The minus key switches the sign wherever the cursor is. The cursor moves along with its
    // digit, from 1 to 2.
    QTest::newRow("sign on") << 5.0 << 2 << u"{>-"_s << u"-5,00"_s << 2;
    QTest::newRow("sign off") << -5.0 << 2 << u"{-"_s << u"5,00"_s << 0;
    // A digit in front of the minus would break the number, so it is refused.
    QTest::newRow("nothing before the sign") << -5.0 << 2 << u"{7"_s << u"-5,00"_s << 0;
    QTest::newRow("zero has no sign") << 0.0 << 2 << u"{>-"_s << u"0,00"_s << 1;
    // Unlike the row above, 0,00 is still selected here, so the minus replaces it and begins a new
    // amount.
    QTest::newRow("sign replaces all") << 0.0 << 2 << u"-5"_s << u"-5"_s << 2;
}

void NumericEditTest::keys()
{
    QFETCH(double, before);
    QFETCH(int, decimals);
    QFETCH(QString, keys);
    m_edit->setDecimals(decimals);
    m_edit->setValue(before);
    typeKeys(m_edit, keys);
    QTEST(m_edit->text(), "text");
    QTEST(m_edit->cursorPosition(), "cursor");
}

void NumericEditTest::pastes_data()
{
    QTest::addColumn<QString>("clipboard");
    QTest::addColumn<QString>("text");
    // Extra decimals are cut, not rounded: 567 leaves 56.
    QTest::newRow("grouped") << u"R$ -1.234,567"_s << u"-1234,56"_s;
    // Brackets mean a negative amount, as in bookkeeping.
    QTest::newRow("in brackets") << u"(1.234,50)"_s << u"-1234,5"_s;
    QTest::newRow("negative") << u"-12,5"_s << u"-12,5"_s;
    QTest::newRow("a cell of a sheet") << u" -1.234,50\n"_s << u"-1234,5"_s;
    // Refused input leaves the 7 that the test sets first. Joining the two cells would give
    // 100200.
    QTest::newRow("two cells") << u"100\t200"_s << u"7,00"_s;
    // The last mark decides: after commas, a point must part the decimals.
    QTest::newRow("English") << u"1,234,567.89"_s << u"1234567,89"_s;
    // The point comes twice, so it would have to part thousands, but the last group has only two
    // digits.
    QTest::newRow("broken groups") << u"1.234.56"_s << u"7,00"_s;
    QTest::newRow("no text") << u""_s << u"7,00"_s;
    QTest::newRow("no number") << u"Total"_s << u"7,00"_s;
    // A part of the amount would be another amount.
    QTest::newRow("too long") << u"1"_s.repeated(200) << u"7,00"_s;
}

void NumericEditTest::pastes()
{
    QFETCH(QString, clipboard);
    m_edit->setValue(7);
    QApplication::clipboard()->setText(clipboard);
    QTest::keyClick(m_edit, Qt::Key_V, Qt::ControlModifier);
    QTEST(m_edit->text(), "text");

    // The same text is pasted again from the context menu, which must follow the same rules as the
    // shortcut.
    m_edit->setValue(7);
    QContextMenuEvent ask(QContextMenuEvent::Keyboard, QPoint(1, 1), m_edit->mapToGlobal(QPoint(1, 1)));
    QApplication::sendEvent(m_edit, &ask);
    auto *menu = qobject_cast<QMenu *>(QApplication::activePopupWidget());
    QVERIFY(menu);
    // The menu entry is recognised by the shortcut at the end of its text, so its label doesn't
    // matter.
    const auto paste = QKeySequence(QKeySequence::Paste).toString(QKeySequence::NativeText);
    for (QAction *action : menu->actions())
        if (action->text().endsWith(paste))
            action->trigger();
    menu->close();
    QTEST(m_edit->text(), "text");
}

void NumericEditTest::restsWithSeparators()
{
    typeKeys(m_edit, u"1234,5|"_s);
    QCOMPARE(m_edit->text(), u"1.234,50"_s);
    QVERIFY(m_edit->isModified());
    QTest::mouseClick(m_edit, Qt::LeftButton);
    // A click brings back the plain form and selects all of it, so that typing replaces it.
    QCOMPARE(m_edit->text(), u"1234,50"_s);
    QCOMPARE(m_edit->selectedText(), u"1234,50"_s);
    typeKeys(m_edit, u"1234,50|"_s);
    // Typing the amount it already had is no modification, although the keys did change the text
    // on the way.
    QVERIFY(!m_edit->isModified());
    m_edit->setShowSeparator(false);
    QCOMPARE(m_edit->text(), u"1234,50"_s);
    // More digits than a floating-point number holds.
    m_edit->setFocus();
    typeKeys(m_edit, u"90071992547409931,07|"_s);
    QCOMPARE(m_edit->text(), u"90071992547409931,07"_s);
}

void NumericEditTest::readsPointsAsTheGridsDo_data()
{
    QTest::addColumn<QString>("keys");
    QTest::addColumn<double>("value");
    QTest::addColumn<QString>("rests");
    QTest::newRow("an amount as printed") << u"3.000.000,00"_s << 3000000.0 << u"3.000.000,00"_s;
    // Three digits after a single point make it a thousands point, two make it a decimal one, as
    // in 7.50 below.
    QTest::newRow("thousands") << u"1.234"_s << 1234.0 << u"1.234,00"_s;
    QTest::newRow("cents") << u"7.50"_s << 7.5 << u"7,50"_s;
    QTest::newRow("cents alone") << u".5"_s << 0.5 << u"0,50"_s;
}

void NumericEditTest::readsPointsAsTheGridsDo()
{
    QFETCH(QString, keys);
    typeKeys(m_edit, keys);
    // The value is read before and after leaving: both must agree, though the text is rewritten in
    // between.
    QTEST(m_edit->Value(), "value");
    m_button->setFocus();
    QTEST(m_edit->text(), "rests");
    QTEST(m_edit->Value(), "value");

    m_edit->setFocus();
    typeKeys(m_edit, u"12"_s);
    // The point of the number pad acts as the decimal separator, so 12 and 345 give 12,34 and the
    // third decimal is refused.
    QTest::keyClick(m_edit, '.', Qt::KeypadModifier);
    typeKeys(m_edit, u"345"_s);
    QCOMPARE(m_edit->text(), u"12,34"_s);
}

// Thousands or cents, only its reader knows.
void NumericEditTest::keepsWhatIsNoAmount()
{
    QSignalSpy saved(m_button, &QPushButton::clicked);
    m_button->setText(u"&Salvar"_s);
    m_button->setDefault(true);
    // Tab, Enter, a click and the button's Alt key are four ways out, and all must leave the text
    // and the focus in place.
    typeKeys(m_edit, u"1.234.56|#"_s);
    QTest::mouseClick(m_button, Qt::LeftButton);
    QTest::keyClick(m_edit, Qt::Key_S, Qt::AltModifier);
    QTest::qWait(150); // a button pressed by its key lets go a little later
    QVERIFY(m_edit->hasFocus());
    QCOMPARE(m_edit->text(), u"1.234.56"_s);
    QCOMPARE(saved.count(), 0);
    // One more digit completes the last group: 1.234.567 can be read and Tab gets through.
    typeKeys(m_edit, u"}7|"_s);
    QCOMPARE(m_edit->Value(), 1234567.0);
}

void NumericEditTest::writesValues()
{
    // Without focus, values are shown in their grouped form.
    m_button->setFocus();
    QCOMPARE(m_edit->text(), u"0,00"_s);
    // Halves are rounded away from zero by their decimal digits: 1.005 gives 1,01 although the
    // binary number lies slightly below it. A negative amount that rounds to zero loses its sign,
    // and -999.995 carries over into a new thousands group.
    for (const auto &[value, text] : {std::pair(1234567.891, u"1.234.567,89"_s),
                                      {0.125, u"0,13"_s},
                                      {1.005, u"1,01"_s},
                                      {-0.001, u"0,00"_s},
                                      {-999.995, u"-1.000,00"_s},
                                      {1e14, u"100.000.000.000.000,00"_s}}) {
        m_edit->setValue(value);
        QCOMPARE(m_edit->text(), text);
    }
    m_edit->setValue(-2.5);
    QCOMPARE(m_edit->Value(), -2.5);
    m_edit->setDecimals(0);
    // Again away from zero: -2.5 becomes -3, not -2.
    QCOMPARE(m_edit->text(), u"-3"_s);
}

void NumericEditTest::keepsTheFocusOutOfRange()
{
    m_edit->setMaxValue(100);
    QSignalSpy outOfRange(m_edit, &TEvNumEdit::OnOutOfRange);
    QSignalSpy exit(m_edit, &TEvNumEdit::OnExit);
    QSignalSpy saved(m_button, &QPushButton::clicked);

    typeKeys(m_edit, u"150|"_s);
    QVERIFY(m_edit->hasFocus());
    QCOMPARE(m_edit->selectedText(), u"150,00"_s);
    QTest::mouseClick(m_button, Qt::LeftButton);
    QVERIFY(m_edit->hasFocus());
    m_button->setDefault(true);
    typeKeys(m_edit, u"#"_s);
    // Tab, the click and Enter are each refused and reported once.
    QCOMPARE(outOfRange.count(), 3);
    QCOMPARE(exit.count(), 0);
    QCOMPARE(saved.count(), 0);

    // The limit itself is allowed. The selected 150,00 is replaced, and one click then both moves
    // the focus and presses the button.
    typeKeys(m_edit, u"100"_s);
    QTest::mouseClick(m_button, Qt::LeftButton);
    QVERIFY(m_button->hasFocus());
    QCOMPARE(exit.count(), 1);
    QCOMPARE(saved.count(), 1);
}

// The box is open when the mouse button comes up, and nothing else hears of that.
void NumericEditTest::aMessageAboutTheRangeTakesOneClickAlone()
{
    m_edit->setMaxValue(100);
    QSignalSpy saved(m_button, &QPushButton::clicked);
    typeKeys(m_edit, u"150"_s);
    // Only the press is sent, because a message box would take the release. The refused press must
    // leave nothing behind that swallows the next full click.
    QTest::mousePress(m_button, Qt::LeftButton);
    QVERIFY(m_edit->hasFocus());

    typeKeys(m_edit, u"100"_s);
    QTest::mouseClick(m_button, Qt::LeftButton);
    QCOMPARE(saved.count(), 1);
}

void NumericEditTest::leavesEnterAndEscapeToTheForm()
{
    QSignalSpy saved(m_button, &QPushButton::clicked);
    m_button->setDefault(true);
    typeKeys(m_edit, u"12#"_s);
    QCOMPARE(saved.count(), 1);
    // Enter doesn't take the focus away, so the text isn't rewritten as 12,00.
    QCOMPARE(m_edit->text(), u"12"_s);
    typeKeys(m_edit, u"@"_s);
    QVERIFY(!m_form->isVisible());
}

void NumericEditTest::listenersMayChangeKeys()
{
    // The key is passed by reference: a listener can swap it, or set it to a null character to
    // drop it. Enter arrives as '\r', and dropping it also keeps it from the default button.
    connect(m_edit, &TEvNumEdit::OnKeyPress, this, [](QChar &key) {
        if (key == u'1')
            key = u'9';
        else if (key == u'\r')
            key = QChar();
    });
    QSignalSpy saved(m_button, &QPushButton::clicked);
    m_button->setDefault(true);
    typeKeys(m_edit, u"12#"_s);
    QCOMPARE(m_edit->text(), u"92"_s);
    QCOMPARE(saved.count(), 0);
}

void NumericEditTest::readOnlyStaysAsItIs()
{
    m_edit->setValue(5);
    m_edit->setReadOnly(true);
    QApplication::clipboard()->setText(u"8"_s);
    QTest::keyClick(m_edit, Qt::Key_V, Qt::ControlModifier);
    // Moving keys are mixed with editing ones: sign, comma, digits, both deleting keys and c must
    // all do nothing.
    typeKeys(m_edit, u"{>-,12~!c"_s);
    QCOMPARE(m_edit->text(), u"5,00"_s);
}

void NumericEditTest::wholeAmountFitsAnyFont()
{
    QFont large = m_edit->font();
    large.setPointSize(24);
    m_edit->setFont(large);
    m_edit->setShowButton(true);
    // The form takes its size from the field's own hint, which must leave room for a long amount
    // and the button in the larger font.
    m_form->adjustSize();
    typeKeys(m_edit, u"9999999999,99|"_s);
    QCOMPARE(m_edit->text(), u"9.999.999.999,99"_s);
    // A narrow one refuses what it cannot show, and leaves the separators out before it hides a digit.
    m_edit->setFixedWidth(m_edit->fontMetrics().horizontalAdvance(u'0') * 9 + m_edit->height());
    m_edit->setFocus();
    // Twelve digits can't fit into a width of about nine. The exact number kept depends on the
    // font, so only bounds are checked below.
    typeKeys(m_edit, u"123456789012"_s);
    const QString kept = m_edit->text();
    QVERIFY(kept.size() > 5 && kept.size() < 12);
}

QTEST_MAIN(NumericEditTest)
#include "numeric_edit_test.moc"
