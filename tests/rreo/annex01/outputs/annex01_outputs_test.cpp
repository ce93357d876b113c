/*
 * Checks what three readers receive from annex 1: cells for the Treasury's sheet, cells for the
 * court of Maranhão and fixed-width records for the publisher. Each test hands the revenue and
 * expense of an Annex01Tables to one output. Cells are applied to a PaperWorkbook and read back
 * one sheet row at a time, as text such as B28=100; the court's pass through a table of lines
 * first.
 */
#include "rreo/annex01/outputs/publication.h"
#include "rreo/annex01/outputs/siconfi.h"
#include "rreo/annex01/outputs/tce_ma.h"
#include "support/annex01_tables.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex01OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void eachRevenueRowOfTheTreasuryGetsItsColumns_data();
    void eachRevenueRowOfTheTreasuryGetsItsColumns();
    void eachExpenseRowOfTheTreasuryGetsItsColumns_data();
    void eachExpenseRowOfTheTreasuryGetsItsColumns();
    void theSummaryRepeatsTheIntraBudgetBlocks();
    void theCourtOfMaranhaoGetsItsRows();
    void thePublisherGetsFixedWidthRecords();
};

void Annex01OutputsTest::eachRevenueRowOfTheTreasuryGetsItsColumns_data()
{
    QTest::addColumn<int>("line");
    QTest::addColumn<int>("row");
    QTest::addColumn<QString>("cells");
    // 100, 200, 50 and 80 go to B, C, D and F. The rest is worked out: E = 50 / 200 = 25 %, G = 80
    // / 200 = 40 %, H = 200 - 80 = 120.
    QTest::newRow("detail") << 11 << 28 << u"B28=100 C28=200 D28=50 E28=25 F28=80 G28=40 H28=120"_s;
    QTest::newRow("total computed there") << 10 << 27 << u"E27=25 G27=40"_s;
    QTest::newRow("deficit") << 180 << 92 << u"F92=80"_s;
    QTest::newRow("earlier balances") << 201 << 95 << u"C95=200 F95=80"_s;
    // The first = parts cell from content, the second opens the formula. The shares in E and G
    // stay plain numbers.
    QTest::newRow("grand total") << 190 << 93
                                 << u"B93==+'RREO-Anexo 01'!B91+'RREO-Anexo 01'!B92 "
                                    "C93==+'RREO-Anexo 01'!C91+'RREO-Anexo 01'!C92 "
                                    "D93==+'RREO-Anexo 01'!D91+'RREO-Anexo 01'!D92 E93=25 "
                                    "F93==+'RREO-Anexo 01'!F91+'RREO-Anexo 01'!F92 G93=40 "
                                    "H93==+'RREO-Anexo 01'!C93-'RREO-Anexo 01'!F93"_s;
    QTest::newRow("line without a row") << 4001 << 0 << QString();
}

void Annex01OutputsTest::eachRevenueRowOfTheTreasuryGetsItsColumns()
{
    QFETCH(int, line);
    QFETCH(int, row);
    Annex01Tables tables;
    tables.addRevenue(line, u"1.2"_s, 0, 100, 200, 50, 80);
    PaperWorkbook sheet;
    annex01::siconfiCells(tables.revenue, tables.expense, false).applyTo(sheet);
    QTEST(sheet.row(row), "cells");
}

void Annex01OutputsTest::eachExpenseRowOfTheTreasuryGetsItsColumns_data()
{
    QTest::addColumn<int>("line");
    QTest::addColumn<bool>("sixthBimester");
    QTest::addColumn<int>("row");
    QTest::addColumn<QString>("cells");
    // From 500, 200, 60, 300, 0 and 200: C = 500 + 200 = 700, F = 700 - 300 = 400, I = 700 - 200 =
    // 500, J = 300 - 200 = 100. Here the zero for G is written as 0.
    const QString detail = u"B108=500 C108=700 D108=60 E108=300 F108=400 G108=0 H108=200 I108=500 J108=100"_s;
    QTest::newRow("detail") << 3 << false << 108 << detail;
    QTest::newRow("detail, sixth bimester") << 3 << true << 108 << detail + u" K108=100"_s;
    QTest::newRow("reserve") << 20 << true << 115 << u"B115=500 C115=700 F115=400 I115=500"_s;
    QTest::newRow("surplus without its zeros")
        << 90 << false << 127 << u"B127=500 C127=700 D127=60 E127=300 F127=400 H127=200 I127=500 J127=100"_s;
}

void Annex01OutputsTest::eachExpenseRowOfTheTreasuryGetsItsColumns()
{
    QFETCH(int, line);
    QFETCH(bool, sixthBimester);
    QFETCH(int, row);
    Annex01Tables tables;
    tables.addExpense(1, line, u"3.1"_s, 0, 500, 200, 60, 300, 0, 200);
    PaperWorkbook sheet;
    // The surplus line has a zero for G too, but must leave that cell empty; the old 9 shows that
    // it is cleared and not merely skipped.
    sheet.write(u"G127"_s, 9); // of an earlier fill
    annex01::siconfiCells(tables.revenue, tables.expense, sixthBimester).applyTo(sheet);
    QTEST(sheet.row(row), "cells");
}

void Annex01OutputsTest::theSummaryRepeatsTheIntraBudgetBlocks()
{
    const Annex01Tables tables;
    for (const bool sixthBimester : {false, true}) {
        PaperWorkbook sheet;
        // Row 208 is repeated in row 117 and row 138 in row 82. The tenth value comes along in the
        // sixth bimester alone, the 18 in I138 in neither case.
        sheet.write(u"B208"_s, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10});
        sheet.write(u"B138"_s, {11, 12, 13, 14, 15, 16, 17, 18});
        annex01::siconfiCells(tables.revenue, tables.expense, sixthBimester).applyTo(sheet);
        const QString tenth = sixthBimester ? u" K117=10"_s : QString();
        QCOMPARE(sheet.row(117), u"B117=1 C117=2 D117=3 E117=4 F117=5 G117=6 H117=7 I117=8 J117=9"_s + tenth);
        QCOMPARE(sheet.row(82), u"B82=11 C82=12 D82=13 E82=14 F82=15 G82=16 H82=17"_s);
    }
}

void Annex01OutputsTest::theCourtOfMaranhaoGetsItsRows()
{
    Annex01Tables tables;
    // The third argument is the row of the court's sheet. The first expense line has 0 and gets no
    // cells; row 84 must stay empty although a line names it.
    tables.addRevenue(4, u"1.1"_s, 16, 100, 200, 50, 80);
    tables.addRevenue(180, u"0"_s, 84, 1, 1, 1, 1);
    tables.addRevenue(201, u"0"_s, 87, 100, 200, 50, 80);
    tables.addExpense(1, 1, u"0"_s, 0, 1, 1, 1, 1, 1, 1);
    tables.addExpense(1, 3, u"3.1"_s, 96, 500, 200, 60, 300, 40, 200);
    tables.addExpense(6, 90, u"0"_s, 117, 500, 200, 60, 300, 40, 200);

    const Table lines = annex01::tceMaTable(tables.revenue, tables.expense);
    QCOMPARE(lines.count(), 6); // lines without a row are stored too
    QVERIFY(lines.value(0, u"D").isNull());
    PaperWorkbook sheet;
    annex01::tceMaCells(lines).applyTo(sheet);

    QCOMPARE(sheet.row(0), QString());
    QCOMPARE(sheet.row(16), u"B16=100 D16=200 F16=50 I16=80"_s);
    QCOMPARE(sheet.row(84), QString());
    QCOMPARE(sheet.row(87), u"D87=200 I87=80"_s);
    QCOMPARE(sheet.row(96), u"B96=500 C96=700 D96=60 E96=300 G96=40 H96=200 J96=100 K96=100"_s);
    QCOMPARE(sheet.row(117), u"E117=300 H117=200 J117=100"_s);
}

void Annex01OutputsTest::thePublisherGetsFixedWidthRecords()
{
    Annex01Tables tables;
    tables.addRevenue(1, u"0000.00.00"_s, 0, 9, 9, 9, 9);
    tables.addRevenue(4, u"1111.02.00"_s, 0, 100, 200, 50, 80.25);
    tables.addRevenue(170, u"0"_s, 0, 9, 9, 9, 9);
    tables.addExpense(2, 1012, u"4.5.00.00"_s, 0, 500, -20, 60, 300, 40, 200);
    tables.addExpense(1, 3, u"3.1.00.00"_s, 0, 7, 0, 0, 0, 0, 0);
    tables.addExpense(1, 40, u"9.9.99.99"_s, 0, 9, 9, 9, 9, 9, 9);

    // The period starts in the month before lastMonth. 2024 is a leap year, so the 29th exists in
    // February as well as in April.
    const auto records = [&](int lastMonth) {
        return annex01::publicationRecords(tables.revenue, tables.expense, QDate(2024, lastMonth - 1, 1),
                                           QDate(2024, lastMonth, 29));
    };
    QCOMPARE(records(2), QStringList({
                             u"01Rec411110200      202402+000000000000200+000000000008025                "_s,
                             u"01Des3310000        202402+000000000000007+000000000000000"
                             "+000000000000000+000000000000000"_s,
                             u"01Des3450000        202402+000000000000500-000000000000020"
                             "+000000000000040+000000000000300"_s,
                             u"01ConSUPERAVIT      202402+000000000000000+000000000000000+000000000000000"_s,
                         }));
    // The budget is told in January alone.
    QCOMPARE(records(4)[0], u"01Rec411110200      202404+000000000000000+000000000008025                "_s);
    QCOMPARE(records(4)[2], u"01Des3450000        202404+000000000000000-000000000000020"
                            "+000000000000040+000000000000300"_s);
}

QTEST_GUILESS_MAIN(Annex01OutputsTest)
#include "annex01_outputs_test.moc"
