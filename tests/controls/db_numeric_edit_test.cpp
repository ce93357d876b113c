/*
 * Checks an amount field bound to a column of a table row: when typing starts an edit, when the
 * number reaches the table and when it is taken back. Two fields share one EditedRow, so moving
 * from one to the other writes the first. Typed text stays in the field until it is left, Enter is
 * pressed or the row is posted or changed, and the tests compare field and table at each of these
 * points.
 */
#include "controls/TEvDBNumEdit.h"
#include "controls/TFrmNumEdCalc.h"
#include "controls/typing.h"

#include <QDialog>
#include <QPushButton>
#include <QSignalSpy>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

class DbNumericEditTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { QLocale::setDefault(QLocale(QLocale::Portuguese, QLocale::Brazil)); }
    void init();

    void leavingWritesTheRow();
    void onlyTypedNumbersAreWritten();
    void escapeBringsTheValueBack();
    void enterWritesBeforeTheDefaultButton();
    void postingAsksTheEdits();
    void cancelGivesTheRowBack();
    void followsOtherChanges();
    void needsEditModeWithoutAutoEdit();
    void refusedWriteKeepsTheFocus();
    void showsNothingWithoutRow();

private:
    Table m_table;
    std::unique_ptr<QDialog> m_form;
    EditedRow *m_row = nullptr;
    TEvDBNumEdit *m_first = nullptr;
    TEvDBNumEdit *m_second = nullptr;
};

// The row belongs to the form and goes with it. It must be open on row 0 before the tests begin,
// and the fields are bound to their columns by name.
void DbNumericEditTest::init()
{
    m_table = Table({{u"Q1A"_s, FieldType::Currency}, {u"Q1B"_s, FieldType::Currency}});
    m_table.append({{u"Q1A", 54}, {u"Q1B", 1060.125}});
    m_form = std::make_unique<QDialog>();
    m_row = new EditedRow(m_form.get());
    m_row->open(m_table, 0);
    auto *layout = new QVBoxLayout(m_form.get());
    m_first = new TEvDBNumEdit;
    m_second = new TEvDBNumEdit;
    m_first->bind(m_row, u"Q1A"_s);
    m_second->bind(m_row, u"Q1B"_s);
    layout->addWidget(m_first);
    layout->addWidget(m_second);
    m_form->show();
    QVERIFY(QTest::qWaitForWindowActive(m_form.get()));
    m_first->setFocus();
}

void DbNumericEditTest::leavingWritesTheRow()
{
    bool wasEditing = false;
    // The edit mode is noted inside the signal, because the row must already be editing when
    // listeners hear of the first key.
    connect(m_first, &TEvDBNumEdit::OnChange, this, [&] { wasEditing = m_row->isEditing(); });
    typeKeys(m_first, u"1"_s);
    QVERIFY(wasEditing);
    // The table still has the old amount: only leaving the field writes.
    QCOMPARE(m_table.amount(0, u"Q1A"), 54.0);
    typeKeys(m_first, u"234,5|"_s);
    QCOMPARE(m_table.amount(0, u"Q1A"), 1234.5);
    QCOMPARE(m_first->text(), u"1.234,50"_s);
}

void DbNumericEditTest::onlyTypedNumbersAreWritten()
{
    // 1060.125 is shown rounded as 1.060,13. Passing through the field without typing must not
    // write that rounded amount back.
    QCOMPARE(m_second->text(), u"1.060,13"_s);
    m_second->setFocus();
    m_first->setFocus();
    QVERIFY(!m_row->isEditing());
    QCOMPARE(m_table.amount(0, u"Q1B"), 1060.125);
    m_second->setDecimals(3);
    QCOMPARE(m_second->text(), u"1.060,125"_s);
}

void DbNumericEditTest::escapeBringsTheValueBack()
{
    // Escape does two things here: it brings 54,00 back and still reaches the dialog, which
    // closes.
    typeKeys(m_first, u"9@"_s);
    QCOMPARE(m_first->text(), u"54,00"_s);
    QVERIFY(!m_form->isVisible());
    QCOMPARE(m_table.amount(0, u"Q1A"), 54.0);
}

void DbNumericEditTest::enterWritesBeforeTheDefaultButton()
{
    auto *save = new QPushButton(m_form.get());
    save->setDefault(true);
    save->show();
    double saved = 0;
    connect(save, &QPushButton::clicked, this, [&] { saved = m_table.amount(0, u"Q1A"); });
    typeKeys(m_first, u"60#"_s);
    QCOMPARE(saved, 60.0);
    m_first->setMaxValue(100);
    // The cursor stands behind 60, so a 0 makes 600, above the maximum of 100. The text stays for
    // correction and nothing is written.
    typeKeys(m_first, u"0#"_s);
    QCOMPARE(m_first->text(), u"600"_s);
    QCOMPARE(saved, 60.0);
}

void DbNumericEditTest::postingAsksTheEdits()
{
    m_first->setMaxValue(100);
    typeKeys(m_first, u"150"_s);
    // post() fails if a field refuses its text, and the row stays in edit mode with the table
    // untouched.
    QVERIFY(!m_row->post());
    QVERIFY(m_row->isEditing());
    QCOMPARE(m_table.amount(0, u"Q1A"), 54.0);
    // The refused 150 is replaced by the typing, not extended to 15051.
    typeKeys(m_first, u"51"_s);
    QVERIFY(m_row->post());
    QCOMPARE(m_table.amount(0, u"Q1A"), 51.0);
}

void DbNumericEditTest::cancelGivesTheRowBack()
{
    typeKeys(m_first, u"9|8"_s);
    // Tab has already put 9 into the table, so cancelling has to restore the row as well as the
    // text.
    m_row->cancel();
    QCOMPARE(m_table.amount(0, u"Q1A"), 54.0);
    QCOMPARE(m_first->text(), u"54,00"_s);
    // This field has the focus, so its amount shows without the thousands point.
    QCOMPARE(m_second->text(), u"1060,13"_s);
}

void DbNumericEditTest::followsOtherChanges()
{
    typeKeys(m_first, u"9"_s);
    // A change to another column reaches its own field but must not overwrite the 9 being typed,
    // nor may a new row.
    m_table.set(0, u"Q1B", 7);
    QCOMPARE(m_second->text(), u"7,00"_s);
    QCOMPARE(m_first->text(), u"9"_s);
    m_table.append({{u"Q1A", 3}});
    QCOMPARE(m_first->text(), u"9"_s);
    // Moving to another row first writes the pending 9 to the old one, then shows the amount of
    // the new one.
    QVERIFY(m_row->open(m_table, 1));
    QCOMPARE(m_table.amount(0, u"Q1A"), 9.0);
    QCOMPARE(m_first->text(), u"3,00"_s);
}

void DbNumericEditTest::needsEditModeWithoutAutoEdit()
{
    // Until edit() is called, digits, sign, deleting keys and the calculator key c are all
    // ignored.
    m_row->setAutoEdit(false);
    typeKeys(m_first, u"9-,~!c"_s);
    QCOMPARE(m_first->text(), u"54,00"_s);
    QVERIFY(!m_form->findChild<TFrmNumEdCalc *>());
    m_row->edit();
    typeKeys(m_first, u"9c"_s);
    QVERIFY(m_form->findChild<TFrmNumEdCalc *>());
    // The calculator starts from the 9 in the field, doubles it, and o hands over 18.
    typeKeys(m_form->findChild<TFrmNumEdCalc *>(), u"*2=o"_s);
    QCOMPARE(m_first->text(), u"18,00"_s);
}

void DbNumericEditTest::refusedWriteKeepsTheFocus()
{
    m_table.addField({u"DATA"_s, FieldType::Date});
    m_first->bind(m_row, u"DATA"_s);
    typeKeys(m_first, u"5"_s);
    // A 5 can't become a date, so the write throws out of setFocus(). The focus must be back on
    // the field with its text kept.
    QVERIFY_THROWS_EXCEPTION(ConversionError, m_second->setFocus());
    QVERIFY(m_first->hasFocus());
    QCOMPARE(m_first->text(), u"5"_s);
    // Drops the text that can't be written before the form is taken down.
    m_row->cancel();
}

void DbNumericEditTest::showsNothingWithoutRow()
{
    // With a row, both an empty amount and 5 would lie outside 1 to 2. Without one the range must
    // not hold the focus.
    m_first->setMinValue(1);
    m_first->setMaxValue(2);
    m_table.clear();
    QVERIFY(!m_row->isOpen());
    QCOMPARE(m_first->text(), QString());
    QVERIFY(!m_first->EnabledBtn());
    typeKeys(m_first, u"5|"_s);
    QVERIFY(m_second->hasFocus());
    QCOMPARE(m_first->text(), QString());
}

QTEST_MAIN(DbNumericEditTest)
#include "db_numeric_edit_test.moc"
