/*
 * Checks which cells the lines of annex 4 fill in the siconfi workbook and in that of the court of
 * Maranhão. Annex04Table gives a line amounts that count up from one number, so the value in a
 * cell tells which column of the line it came from. The lines are turned into cells, applied to an
 * empty PaperWorkbook and compared row by row. A count of the cells at the end shows that no other
 * line has written anything.
 */
#include "rreo/annex04/outputs/siconfi.h"
#include "rreo/annex04/outputs/tce_ma.h"
#include "rreo/annex04/pension_lines.h"
#include "support/annex04_table.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex04OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasuryGetsItsRows();
    void theCourtOfMaranhaoGetsItsRows();
};

void Annex04OutputsTest::theTreasuryGetsItsRows()
{
    using namespace pension;
    Annex04Table table;
    table.add(Revenue, 5, 10);
    table.add(Expense, 36, 20);
    table.add(Expense, 46, 30); // has no cells for what is not liquidated
    table.add(Result, 50, 40);  // neither has this one
    table.add(Contributions, 62, 50);
    table.add(Contributions, 66, 60); // the workbook's own
    table.add(Reserve, 70, 70);
    table.add(Assets, 75, 80);
    table.add(IntraBudgetRevenue, 84, 90);
    table.add(IntraBudgetExpense, 111, 100);
    table.add(Revenue, 25, 110); // no row
    PaperWorkbook sheet;
    annex04::siconfiCells(table.lines).applyTo(sheet);
    // Revenue starts at 10 and fills four cells with 10, 11, 14 and 15. The amounts in between, 12
    // and 13, have no column in this block.
    QCOMPARE(sheet.row(25), u"B25=10 C25=11 D25=14 E25=15"_s);
    QCOMPARE(sheet.row(62), u"B62=20 C62=21 D62=22 E62=23 F62=24 G62=25 H62=26 I62=27"_s);
    QCOMPARE(sheet.row(72), u"B72=30 C72=31 D72=32 E72=33 F72=34 G72=35"_s);
    QCOMPARE(sheet.row(74), u"B74=40 C74=41 D74=42 E74=43 F74=44 G74=45"_s);
    // Only the fifth amount is wanted here: 50 + 4 = 54.
    QCOMPARE(sheet.row(85), u"B85=54"_s);
    QCOMPARE(sheet.row(100), u"B100=74"_s);
    QCOMPARE(sheet.row(110), u"B110=84 C110=85"_s);
    QCOMPARE(sheet.row(127), u"B127=90 C127=91 D127=94 E127=95"_s);
    QCOMPARE(sheet.row(154), u"B154=100 C154=101 D154=102 E154=103 F154=104 G154=105 H154=106 I154=107"_s);
    QCOMPARE(sheet.cells.size(), 4 + 8 + 6 + 6 + 1 + 1 + 2 + 4 + 8);
    QCOMPARE(annex04::siconfiSheet(2015), u"RREO-Anexo 04 - RPPS"_s);
    QCOMPARE(annex04::siconfiSheet(2016), u"RREO-Anexo 04.1"_s);
}

void Annex04OutputsTest::theCourtOfMaranhaoGetsItsRows()
{
    using namespace pension;
    Annex04Table table;
    // The fourth argument is the row in the court's sheet; a line without one, such as the last
    // below, is not written.
    table.add(Revenue, 5, 10, 17);
    table.add(Expense, 46, 20, 59);
    table.add(Contributions, 62, 30, 69);
    table.add(Reserve, 70, 40, 78); // the court works it out
    table.add(Assets, 75, 50, 82);  // and the cash
    table.add(Assets, 76, 60, 83);
    table.add(IntraBudgetRevenue, 99, 70, 109);
    table.add(IntraBudgetExpense, 112, 80, 117);
    table.add(IntraBudgetExpense, 113, 90);
    PaperWorkbook sheet;
    annex04::tceMaCells(table.lines).applyTo(sheet);
    QCOMPARE(sheet.row(17), u"B17=10 F17=11 H17=14 J17=15"_s);
    // This line fills eight cells here but six in the other workbook, and the columns skip C and
    // E.
    QCOMPARE(sheet.row(59), u"B59=20 D59=21 F59=22 G59=23 H59=24 I59=25 J59=26 K59=27"_s);
    QCOMPARE(sheet.row(69), u"B69=34"_s);
    QCOMPARE(sheet.row(83), u"B83=64 H83=65"_s);
    QCOMPARE(sheet.row(109), u"B109=70 F109=71 H109=74 J109=75"_s);
    QCOMPARE(sheet.row(117), u"B117=80 D117=81 F117=82 G117=83 H117=84 I117=85 J117=86 K117=87"_s);
    QCOMPARE(sheet.cells.size(), 4 + 8 + 1 + 2 + 4 + 8);
}

QTEST_GUILESS_MAIN(Annex04OutputsTest)
#include "annex04_outputs_test.moc"
