/*
 * Tests the calculator that opens from a numeric edit: its arithmetic, its keys and buttons, what
 * it hands back and where it appears. The tests open it from a TEvNumEdit, find its window among
 * the application's top-level widgets and send it keys or clicks. They then read either its
 * display or the edit's value. In the key texts some characters stand for special keys, such as @
 * for Escape, # for Enter and ~ for backspace.
 */
#include "controls/TEvNumEdit.h"
#include "controls/TFrmNumEdCalc.h"
#include "controls/typing.h"

#include <QLabel>
#include <QPushButton>
#include <QSignalSpy>

using namespace Qt::StringLiterals;

class CalculatorTest : public QObject
{
    Q_OBJECT

private slots:
    // The expected texts have a decimal comma, so the tests can't depend on the machine's own
    // locale.
    void initTestCase() { QLocale::setDefault(QLocale(QLocale::Portuguese, QLocale::Brazil)); }
    void calculates_data();
    void calculates();
    void clearingKeysOfTheDataAwareOne();
    void givesTheRoundedResultBack();
    void failureLeavesTheEdit();
    void everyButtonWorks();
    void listenersReplaceIt();
    void opensWhereThereIsRoom();
};

namespace {

// Looks for a visible form, as a closed one may still exist. A null result is how the tests tell
// that it has closed; display() needs an open one.
QDialog *calculator()
{
    for (QWidget *window : QApplication::topLevelWidgets())
        if (auto *form = qobject_cast<TFrmNumEdCalc *>(window); form && form->isVisible())
            return form;
    return nullptr;
}

QString display()
{
    return calculator()->findChild<QLabel *>(u"PanDisplay"_s)->text();
}

} // namespace

void CalculatorTest::calculates_data()
{
    QTest::addColumn<double>("value");
    QTest::addColumn<QString>("keys");
    QTest::addColumn<QString>("shown");

    QTest::newRow("opens with the value") << 1234.5 << u""_s << u"1234,5"_s;
    QTest::newRow("goes on from the value") << 100.0 << u"+10="_s << u"110"_s;
    QTest::newRow("typing starts anew") << 100.0 << u"7+1="_s << u"8"_s;
    // Operators work from left to right without precedence: (2 + 3) * 4 = 20.
    QTest::newRow("chain") << 0.0 << u"2+3*4-"_s << u"20"_s;
    QTest::newRow("other operator after all") << 0.0 << u"8+*2="_s << u"16"_s;
    // The percentage is taken of the number before the operator: 10% of 200 shows 20, and only =
    // then adds it, to 220.
    QTest::newRow("percent") << 0.0 << u"200+10%"_s << u"20"_s;
    QTest::newRow("percent added") << 0.0 << u"200+10%="_s << u"220"_s;
    QTest::newRow("whole digits are never cut") << 200000000000000.0 << u"*400%"_s << u"800000000000000"_s;
    QTest::newRow("by zero") << 0.0 << u"5/0="_s << u"E"_s;
    QTest::newRow("too large") << 0.0 << u"99999999999999*99="_s << u"E"_s;
    QTest::newRow("on after a failure") << 0.0 << u"5/0=3+4="_s << u"7"_s;
    // The second separator is ignored, and the 14 characters include the first one.
    QTest::newRow("one separator, 14 characters") << 0.0 << u"1,.23456789012345"_s << u"1,234567890123"_s;
    QTest::newRow("small, without exponent") << 0.0 << u"1/1000000="_s << u"0,000001"_s;
    QTest::newRow("cents") << 0.0 << u".1+.2="_s << u"0,3"_s;
    QTest::newRow("backspace") << 0.0 << u"12~"_s << u"1"_s;
    QTest::newRow("backspace to nothing") << 0.0 << u"1~~"_s << u"0"_s;
    QTest::newRow("sign of entry") << 0.0 << u"5t+2="_s << u"-3"_s;
    QTest::newRow("sign of result") << 5.0 << u"T"_s << u"-5"_s;
    QTest::newRow("lone separator is no number") << 3.0 << u"+,="_s << u","_s;
    // The lone separator stays as the entry, so the 5 makes it 0.5, and 3 + 0.5 = 3.5.
    QTest::newRow("which changes nothing") << 3.0 << u"+,=5="_s << u"3,5"_s;
    QTest::newRow("Escape clears the entry") << 0.0 << u"8+5@2="_s << u"10"_s;
    QTest::newRow("other keys do nothing") << 0.0 << u"5x2 "_s << u"52"_s;
    QTest::newRow("L clears all") << 0.0 << u"8+5L2="_s << u"2"_s;
    QTest::newRow("Enter is the result") << 0.0 << u"8-5#"_s << u"3"_s;
}

void CalculatorTest::calculates()
{
    QFETCH(double, value);
    QFETCH(QString, keys);
    TEvNumEdit edit;
    edit.setValue(value);
    // Returns while the calculator is still open, which is what lets the test type into it.
    edit.ShowCalculator();
    typeKeys(calculator(), keys);
    QTEST(display(), "shown");
}

void CalculatorTest::clearingKeysOfTheDataAwareOne()
{
    TEvNumEdit edit;
    TFrmDBNumEdCalc::showFor(edit);
    QVERIFY(!calculator()->isModal());
    // Here c clears the entry, leaving 8 + 2 = 10. In the plain calculator the same key closes the
    // window without a result.
    typeKeys(calculator(), u"8+5c2="_s);
    QCOMPARE(display(), u"10"_s);
    typeKeys(calculator(), u"8+5L@2="_s);
    QCOMPARE(display(), u"2"_s);
}

void CalculatorTest::givesTheRoundedResultBack()
{
    TEvNumEdit edit;
    edit.show();
    QVERIFY(QTest::qWaitForWindowActive(&edit));
    typeKeys(&edit, u"10c"_s);
    QCOMPARE(edit.text(), u"10"_s);
    QVERIFY(calculator()->isModal());
    // The o hands the result back: 10 / 3 is rounded to the edit's two decimals.
    typeKeys(calculator(), u"/3=o"_s);
    QVERIFY(!calculator());
    QCOMPARE(edit.text(), u"3,33"_s);
    QCOMPARE(edit.selectedText(), u"3,33"_s);

    edit.pressButton();
    typeKeys(calculator(), u"8c"_s);
    QVERIFY(!calculator());
    QCOMPARE(edit.text(), u"3,33"_s);
}

void CalculatorTest::failureLeavesTheEdit()
{
    TEvNumEdit edit;
    edit.setValue(7);
    edit.ShowCalculator();
    // Division by zero leaves an error on the display, and accepting it must not overwrite the 7.
    typeKeys(calculator(), u"/0=o"_s);
    QVERIFY(!calculator());
    QCOMPARE(edit.Value(), 7.0);
}

void CalculatorTest::everyButtonWorks()
{
    TEvNumEdit edit;
    edit.ShowCalculator();
    const auto click = [](const QString &names) {
        for (const QString &name : names.split(u' '))
            QTest::mouseClick(calculator()->findChild<QPushButton *>(u"Btn"_s + name), Qt::LeftButton);
    };
    // 123.5 * 4 - 90 = 404.
    click(u"1 2 3 Sep 5 Mult 4 Sub 9 0 Res"_s);
    QCOMPARE(display(), u"404"_s);
    // C drops everything before it, and CE only the 5: 78 / 2 + 6 = 45, then the sign is turned.
    click(u"Add 6 C 7 8 Div 2 Add 5 CE 6 Res Sgn"_s);
    QCOMPARE(display(), u"-45"_s);
    // 50% of -45 is -22.5. OK hands back what is displayed, without first completing the addition.
    click(u"Add 5 0 Perc OK"_s);
    QCOMPARE(edit.Value(), -22.5);
}

void CalculatorTest::listenersReplaceIt()
{
    TEvNumEdit edit;
    edit.clear();
    // The spy is itself a listener of the signal, and that is enough to keep the calculator from
    // opening.
    QSignalSpy pressed(&edit, &TEvNumEdit::OnBtnClick);
    typeKeys(&edit, u"1c"_s);
    QCOMPARE(pressed.count(), 1);
    QVERIFY(!calculator());
    edit.setEnabledBtn(false);
    typeKeys(&edit, u"C2"_s);
    QCOMPARE(pressed.count(), 1);
    QCOMPARE(edit.Value(), 12.0);
}

void CalculatorTest::opensWhereThereIsRoom()
{
    const QRect screen(0, 0, 800, 600);
    const QSize form(130, 200);
    const auto place = [&](int x, int y) {
        return PopupBesideEdit::placeBeside(QRect(x, y, 100, 20), form, screen);
    };
    // Normally the form goes 2 to the left of the edit and 3 above its lower border. At x = 690 it
    // would end at 818, beyond 800, so it lines up on the right: 690 + 100 - 2 - 130 = 658. At y =
    // 500 it would end at 717, so it goes above: 500 - 200 - 2 = 298.
    QCOMPARE(place(300, 100), QPoint(298, 117));
    QCOMPARE(place(690, 100), QPoint(658, 117));
    QCOMPARE(place(300, 500), QPoint(298, 298));
}

QTEST_MAIN(CalculatorTest)
#include "calculator_test.moc"
