/*
 * Checks how a date field completes typed text, when it refuses it, and how its calendar moves and
 * returns a day. The completion rules are tested as data on TypedDate with a fixed day for today,
 * the rest by keys and clicks on a real form. init() rebuilds that form before each test and
 * focuses the field, which the tests count on. The helper functions look for the open calendar
 * among the top-level windows, because the field hands out no pointer to it.
 */
#include "controls/TEvDateEdit.h"
#include "controls/TFrmDateEdCal.h"
#include "controls/date_text.h"
#include "controls/typing.h"

#include <QLabel>
#include <QPushButton>
#include <QSignalSpy>
#include <QTableWidget>
#include <QToolButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

class DateEditTest : public QObject
{
    Q_OBJECT

private slots:
    // The expected month names and the weekday "dom" come from this locale, so it must be set
    // before a field is made.
    void initTestCase() { QLocale::setDefault(QLocale(QLocale::Portuguese, QLocale::Brazil)); }
    void init();

    void completes_data();
    void completes();
    void followsTheTyping();
    void enterCompletesForTheDefaultButton();
    void emptyDate();
    void refusesWhenAsked();
    void shortYears();
    void zeroAsBlank();
    void calendarGrid_data();
    void calendarGrid();
    void calendarSteps();
    void calendarTakesTheDayPressed();
    void calendarOutlastsAMomentWithoutFocus();
    void calendarGivesTheDateBack();

private:
    std::unique_ptr<QDialog> m_form;
    TEvDateEdit *m_edit = nullptr;
    QPushButton *m_button = nullptr;
};

namespace {

// A hidden calendar counts as closed and gives null. The callers that read from the result don't
// check it, so the calendar must be open by then.
QDialog *calendar()
{
    for (QWidget *window : QApplication::topLevelWidgets())
        if (auto *form = qobject_cast<TFrmDateEdCal *>(window); form && form->isVisible())
            return form;
    return nullptr;
}

QString month()
{
    return calendar()->findChild<QWidget *>(u"PanMonth"_s)->findChild<QLabel *>()->text();
}

// Joins day and title, as in "28 Fevereiro/2026", so that one comparison covers both the selected
// cell and the month shown.
QString highlighted()
{
    return calendar()->findChild<QTableWidget *>()->currentItem()->text() + u' ' + month();
}

} // namespace

void DateEditTest::init()
{
    // Replacing the form deletes the old field and button with it, since the layout makes them its
    // children. The two plain pointers are therefore good only until the next init().
    m_form = std::make_unique<QDialog>();
    auto *layout = new QVBoxLayout(m_form.get());
    m_edit = new TEvDateEdit;
    m_button = new QPushButton;
    layout->addWidget(m_edit);
    layout->addWidget(m_button);
    m_form->show();
    // Focus and Tab work only in an active window.
    QVERIFY(QTest::qWaitForWindowActive(m_form.get()));
    m_edit->setFocus();
}

void DateEditTest::completes_data()
{
    QTest::addColumn<QString>("typed");
    QTest::addColumn<int>("pivot");
    QTest::addColumn<QDate>("date"); // null while the text is incomplete or impossible
    QTest::addColumn<QDate>("completed");
    const QDate none;

    QTest::newRow("whole") << u"15/03/2024"_s << 0 << QDate(2024, 3, 15) << QDate(2024, 3, 15);
    QTest::newRow("short day and month") << u"7/3/2024"_s << 0 << QDate(2024, 3, 7) << QDate(2024, 3, 7);
    // Month and year are taken from today, 31/03/2026, which gives 15/03/2026.
    QTest::newRow("day only") << u"15/  /    "_s << 0 << none << QDate(2026, 3, 15);
    // The missing day is taken from today as 31, then lowered to 28, the last day of February
    // 2025.
    QTest::newRow("no day") << u"00/02/2025"_s << 0 << none << QDate(2025, 2, 28);
    QTest::newRow("leap year") << u"31/02/2024"_s << 0 << none << QDate(2024, 2, 29);
    // Month 13 is lowered to 12, and day 31 stays because December has it.
    QTest::newRow("month too large") << u"31/13/2024"_s << 0 << none << QDate(2024, 12, 31);
    QTest::newRow("two digits") << u"01/01/45"_s << 0 << QDate(2045, 1, 1) << QDate(2045, 1, 1);
    // With pivot 30, the year 45 lies above it and goes to 1945, while 25 in the next row stays in
    // 2025. With pivot 0, as in the row before, 45 means 2045.
    QTest::newRow("above the pivot") << u"01/01/45"_s << 30 << QDate(1945, 1, 1) << QDate(1945, 1, 1);
    QTest::newRow("below the pivot") << u"01/01/25"_s << 30 << QDate(2025, 1, 1) << QDate(2025, 1, 1);
    // A single digit replaces the last one of the current year: 5 gives 2025, not 2005.
    QTest::newRow("one digit") << u"01/01/5"_s << 0 << QDate(2025, 1, 1) << QDate(2025, 1, 1);
}

void DateEditTest::completes()
{
    QFETCH(QString, typed);
    QFETCH(int, pivot);
    // A 31st is chosen because it doesn't fit into shorter months, so a day borrowed from it has
    // to be cut.
    const QDate today(2026, 3, 31);
    const TypedDate read = TypedDate::read(typed, pivot, today);
    QTEST(read.date(), "date");
    QTEST(read.completed(today), "completed");
}

void DateEditTest::followsTheTyping()
{
    QSignalSpy changes(m_edit, &TEvDateEdit::OnChange);
    QCOMPARE(m_edit->displayText(), u"__/__/____"_s);
    // The point and the slash typed here use up no place of the mask: the seven digits fill all
    // but the last blank.
    typeKeys(m_edit, u"31.12/202"_s);
    QCOMPARE(m_edit->displayText(), u"31/12/202_"_s);
    typeKeys(m_edit, u"4"_s);
    QCOMPARE(m_edit->DateValue(), QDate(2024, 12, 31));
    const auto typed = changes.count();
    QVERIFY(typed >= 9);
    typeKeys(m_edit, u"|"_s);
    QCOMPARE(m_edit->text(), u"31/12/2024"_s);
    m_edit->setFocus();
    // Leaving and coming back to a date that was already whole reports no further change.
    QCOMPARE(changes.count(), typed);

    typeKeys(m_edit, u"31022024"_s);
    // 31/02/2024 has all its digits but is no date, so the field counts as empty until leaving it
    // lowers the day to 29.
    QVERIFY(m_edit->DateEmpty());
    typeKeys(m_edit, u"|"_s);
    QCOMPARE(m_edit->DateText(), u"29/02/2024"_s);
}

void DateEditTest::enterCompletesForTheDefaultButton()
{
    QDate printed;
    m_button->setDefault(true);
    // The value is read inside the click handler, which proves that Enter completes the date
    // before the button acts, not after.
    connect(m_button, &QPushButton::clicked, this, [&] { printed = m_edit->DateValue(); });
    typeKeys(m_edit, u"1503#"_s);
    QCOMPARE(printed, QDate(QDate::currentDate().year(), 3, 15));
}

void DateEditTest::emptyDate()
{
    // An empty date has two forms: DateText() gives zeros, while text() gives an empty string, as
    // checked below.
    QCOMPARE(m_edit->DateText(), u"00/00/0000"_s);
    m_edit->setDateText(u"5/6/2026"_s);
    QCOMPARE(m_edit->DateValue(), QDate(2026, 6, 5));
    // Eight typed zeros mean no date. They are not filled up from today, unlike the day 00 in the
    // table above.
    typeKeys(m_edit, u"00000000|"_s);
    QVERIFY(m_edit->DateEmpty());
    QCOMPARE(m_edit->text(), QString());
    m_edit->setDateValue(QDate(2026, 6, 5));
    m_edit->clear();
    QVERIFY(m_edit->DateEmpty());
}

void DateEditTest::refusesWhenAsked()
{
    // Without the default, an impossible date is not corrected on leaving: the focus stays, one
    // error is reported and OnExit is held back.
    m_edit->setAssumeDefault(false);
    QSignalSpy errors(m_edit, &TEvDateEdit::OnDateError);
    QSignalSpy exit(m_edit, &TEvDateEdit::OnExit);
    typeKeys(m_edit, u"31022024|"_s);
    QVERIFY(m_edit->hasFocus());
    QCOMPARE(errors.count(), 1);
    QCOMPARE(exit.count(), 0);
    // One Backspace after the refusal is enough for Tab to get through.
    typeKeys(m_edit, u"~|"_s);
    QVERIFY(m_button->hasFocus());
}

void DateEditTest::shortYears()
{
    m_edit->setCentury(false);
    QCOMPARE(m_edit->displayText(), u"__/__/__"_s);
    typeKeys(m_edit, u"311224|"_s);
    QCOMPARE(m_edit->text(), u"31/12/24"_s);
    QCOMPARE(m_edit->DateValue(), QDate(2024, 12, 31));
}

void DateEditTest::zeroAsBlank()
{
    // Blank places now look like typed zeros. The zeros of 10/10/2020 must still count as digits.
    m_edit->setBaseChar(u'0');
    typeKeys(m_edit, u"10102020|"_s);
    QCOMPARE(m_edit->DateValue(), QDate(2020, 10, 10));
}

void DateEditTest::calendarGrid_data()
{
    QTest::addColumn<QDate>("date");
    QTest::addColumn<QString>("title");
    QTest::addColumn<QString>("firstCell");
    QTest::newRow("begins on Sunday") << QDate(2026, 2, 1) << u"Fevereiro/2026"_s << u"1"_s;
    // 1 April 2026 is a Wednesday, so the row starts three days earlier, on Sunday 29 March.
    QTest::newRow("begins on Wednesday") << QDate(2026, 4, 30) << u"Abril/2026"_s << u"29"_s;
}

void DateEditTest::calendarGrid()
{
    QFETCH(QDate, date);
    m_edit->setDateValue(date);
    // The key c opens the calendar from within the field.
    typeKeys(m_edit, u"c"_s);
    const auto *grid = calendar()->findChild<QTableWidget *>();
    QTEST(month(), "title");
    QTEST(grid->item(0, 0)->text(), "firstCell");
    QCOMPARE(grid->horizontalHeaderItem(0)->text(), u"dom"_s);
    QCOMPARE(grid->currentItem()->text().toInt(), date.day());
}

void DateEditTest::calendarSteps()
{
    m_edit->setDateValue(QDate(2026, 1, 31));
    m_edit->ShowCalendar();
    // The direction completes the object name of the button, such as UpDownMonthForward. The
    // calendar must be open.
    const auto step = [](const QString &direction, Qt::KeyboardModifiers keys = {}) {
        QTest::mouseClick(calendar()->findChild<QToolButton *>(u"UpDownMonth"_s + direction), Qt::LeftButton,
                          keys);
    };
    step(u"Forward"_s);
    QCOMPARE(highlighted(), u"28 Fevereiro/2026"_s);
    // The day cut to 28 in February stays 28 in January and December: the original 31 is not
    // remembered.
    step(u"Back"_s);
    step(u"Back"_s);
    QCOMPARE(highlighted(), u"28 Dezembro/2025"_s);
    // Shift makes the step a year, and Control in the next step makes it ten.
    step(u"Forward"_s, Qt::ShiftModifier);
    QCOMPARE(highlighted(), u"28 Dezembro/2026"_s);
    step(u"Back"_s, Qt::ControlModifier);
    QCOMPARE(highlighted(), u"28 Dezembro/2016"_s);
}

void DateEditTest::calendarTakesTheDayPressed()
{
    m_edit->setDateValue(QDate(2026, 3, 1));
    m_edit->ShowCalendar();
    auto *grid = calendar()->findChild<QTableWidget *>();
    // In the last row, 5 April, which takes the grid over.
    const QPoint day = grid->visualItemRect(grid->item(5, 0)).center();
    QTest::mousePress(grid->viewport(), Qt::LeftButton, {}, day);
    // After the press the grid shows April, whose first cell is 29 March, so the same cell now
    // holds 3 May. The small move and the release must not select that day.
    QTest::mouseMove(grid->viewport(), day + QPoint(1, 0));
    QTest::mouseRelease(grid->viewport(), Qt::LeftButton, {}, day + QPoint(1, 0));
    QCOMPARE(highlighted(), u"5 Abril/2026"_s);
}

void DateEditTest::calendarOutlastsAMomentWithoutFocus()
{
    m_edit->ShowCalendar();
    QVERIFY(QTest::qWaitForWindowActive(calendar()));
    m_form->activateWindow();
    QTRY_COMPARE(QApplication::activeWindow(), m_form.get());
    // Losing the active window doesn't close the calendar at once. If it becomes active again soon
    // it stays, even after the wait below; if the form keeps the activation, it closes.
    QVERIFY(calendar());
    calendar()->activateWindow();
    QTest::qWait(400);
    QVERIFY(calendar());
    m_form->activateWindow();
    QTRY_VERIFY(!calendar());
}

void DateEditTest::calendarGivesTheDateBack()
{
    m_edit->setDateValue(QDate(2026, 3, 1));
    m_edit->ShowCalendar();
    auto *grid = calendar()->findChild<QTableWidget *>();
    // The highlight moves to 8 March, yet Escape must leave the field at 1 March.
    QTest::keyClick(grid, Qt::Key_Down);
    QTest::keyClick(grid, Qt::Key_Escape);
    QVERIFY(!calendar());
    QCOMPARE(m_edit->DateValue(), QDate(2026, 3, 1));

    m_edit->ShowCalendar();
    grid = calendar()->findChild<QTableWidget *>();
    // The last row belongs to April, which takes the grid over.
    for (int week = 0; week < 5; ++week)
        QTest::keyClick(grid, Qt::Key_Down);
    QCOMPARE(highlighted(), u"5 Abril/2026"_s);
    // From 5 April one step right gives the 6th, and Return hands it to the field, selected so
    // that typing would replace it.
    QTest::keyClick(grid, Qt::Key_Right);
    QTest::keyClick(grid, Qt::Key_Return);
    QVERIFY(!calendar());
    QCOMPARE(m_edit->DateValue(), QDate(2026, 4, 6));
    QCOMPARE(m_edit->selectedText(), u"06/04/2026"_s);
}

QTEST_MAIN(DateEditTest)
#include "date_edit_test.moc"
