/*
 * Drives the form in which each budget line is marked as day care, pre-school or neither, and
 * checks what lands in DESDIS. Marks are set by mouse clicks on the grid and stay in the form
 * until it is left or BtnOk is pressed; marks() then reads both columns of a line as two letters.
 * The tests cover changing one's mind, a database that refuses the update, and a second
 * workstation marking the same line.
 */
#include "entry/options/TfrmEDInfantil.h"
#include "frame/data/BaseDados.h"
#include "platform/ui/grid.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class EarlyEducationTest : public QObject
{
    Q_OBJECT

private slots:
    void marksOneOfBoth();
    void keepsMarksThatCannotBeStored();
    void neverBothWhenTwoWorkstationsMark_data();
    void neverBothWhenTwoWorkstationsMark();
};

namespace {

// Column numbers of the grid, in its order from left to right. The enum is unscoped so that they
// pass as int.
enum { line, creche, preSchool };

QModelIndex cell(const Grid &grid, int row, int column)
{
    return grid.model()->index(row, column);
}

// visualRect() is measured from the viewport, so the click has to go there and not to the grid
// itself. The form must be shown first.
void clickOn(Grid &grid, int row, int column)
{
    QTest::mouseClick(grid.viewport(), Qt::LeftButton, {}, grid.visualRect(cell(grid, row, column)).center());
}

// Day care comes first, so "NS" means pre-school. A dash stands for null; without COALESCE one
// null would make the whole text null and hide the other mark.
QString marks(Connection &connection, int budgetLine)
{
    return connection
        .value(u"SELECT COALESCE(EDCRECHE, '-') || COALESCE(EDPREESCOLA, '-') FROM DESDIS WHERE FICHA = :F"_s,
               {{u"F"_s, budgetLine}})
        .toString();
}

} // namespace

void EarlyEducationTest::marksOneOfBoth()
{
    SampleTown town;
    Tdm dm;
    // Null means never answered, which is what makes isComplete() false and gives the cells a
    // background of their own.
    dm.Conexao().execute(u"UPDATE DESDIS SET EDCRECHE = NULL, EDPREESCOLA = NULL"_s);
    QVERIFY(!TfrmEDInfantil::isComplete(dm.Conexao()));
    TfrmEDInfantil form(dm);
    form.show();
    auto &grid = *form.findChild<Grid *>();
    QCOMPARE(grid.model()->rowCount(), 2);
    QVERIFY(cell(grid, 0, creche).data(Qt::BackgroundRole).isValid());

    clickOn(grid, 0, creche);
    // Marking one column clears the other, so the line goes from day care to pre-school.
    clickOn(grid, 0, preSchool); // the wrong one at first
    QVERIFY(!cell(grid, 0, creche).data(Qt::BackgroundRole).isValid());
    clickOn(grid, 1, creche);
    clickOn(grid, 1, creche);
    clickOn(grid, 1, line);
    QCOMPARE(marks(dm.Conexao(), 4), u"--"_s);
    form.reject(); // leaving keeps them
    QCOMPARE(marks(dm.Conexao(), 4), u"NS"_s);
    QCOMPARE(marks(dm.Conexao(), 16), u"NN"_s);
    QVERIFY(TfrmEDInfantil::isComplete(dm.Conexao()));
}

void EarlyEducationTest::keepsMarksThatCannotBeStored()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    // The exception must exist before the trigger that raises it. From then on every update of
    // DESDIS fails with this message.
    dm.Conexao().execute(u"CREATE EXCEPTION NOT_NOW 'Hoje não'"_s);
    dm.Conexao().execute(u"CREATE TRIGGER REFUSE FOR DESDIS BEFORE UPDATE AS BEGIN EXCEPTION NOT_NOW; END"_s);
    TfrmEDInfantil form(dm);
    form.show();
    auto &grid = *form.findChild<Grid *>();
    clickOn(grid, 0, preSchool);
    form.findChild<QAbstractButton *>(u"BtnOk"_s)->click();
    QVERIFY(boxes.texts().join(u' ').contains(u"Hoje não"_s));
    QCOMPARE(cell(grid, 0, preSchool).data(Qt::CheckStateRole).toInt(), int(Qt::Checked));

    // With the trigger gone, the same form can store the mark it kept, without another click in
    // the grid.
    dm.Conexao().execute(u"DROP TRIGGER REFUSE"_s);
    form.findChild<QAbstractButton *>(u"BtnOk"_s)->click();
    QCOMPARE(marks(dm.Conexao(), 4), u"NS"_s);
}

void EarlyEducationTest::neverBothWhenTwoWorkstationsMark_data()
{
    QTest::addColumn<Answer>("answer");
    QTest::addColumn<QString>("stored");
    // Yes stores pre-school and clears the other's day care; No keeps "SN". Neither answer may
    // lead to "SS".
    QTest::newRow("replaces the other's") << Answer::Yes << u"NS"_s;
    QTest::newRow("leaves the other's") << Answer::No << u"SN"_s;
}

void EarlyEducationTest::neverBothWhenTwoWorkstationsMark()
{
    QFETCH(Answer, answer);
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes({answer});
    dm.Conexao().execute(u"UPDATE DESDIS SET EDCRECHE = 'N', EDPREESCOLA = 'N'"_s);
    TfrmEDInfantil form(dm);
    form.show();
    clickOn(*form.findChild<Grid *>(), 0, preSchool);
    // This comes after the form has read "NN", so its own mark rests on values that are no longer
    // current, and storing it blindly would leave both marks set.
    dm.Conexao().execute(u"UPDATE DESDIS SET EDCRECHE = 'S' WHERE FICHA = 4"_s); // someone else
    form.findChild<QAbstractButton *>(u"BtnOk"_s)->click();
    QVERIFY(boxes.texts().value(0).contains(u"Ficha 4\rCreche"_s));
    QTEST(marks(dm.Conexao(), 4), "stored");
}

QTEST_MAIN(EarlyEducationTest)
#include "early_education_test.moc"
