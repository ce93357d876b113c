/*
 * Fills sample workbooks with annexes 1 to 4 and checks the totals that the sheets work out from
 * them. The amounts come from small tables built in the tests, except for annex 3, which is
 * computed from the sample town. Most tests write the same figures to the treasury's and to the
 * court's layout, where the cells and rows differ but the totals must agree. Each workbook is
 * opened only after its last sheet has been filled.
 */
#include "annex/net_revenue/net_revenue.h"
#include "platform/workbook/workbook.h"
#include "rreo/annex01/outputs/siconfi.h"
#include "rreo/annex01/outputs/tce_ma.h"
#include "rreo/annex02/outputs/siconfi.h"
#include "rreo/annex03/outputs/siconfi.h"
#include "rreo/annex03/outputs/tce_ma.h"
#include "rreo/annex04/outputs/siconfi.h"
#include "rreo/annex04/outputs/tce_ma.h"
#include "rreo/annex04/pension_lines.h"
#include "support/annex01_tables.h"
#include "support/annex02_table.h"
#include "support/annex04_table.h"
#include "support/sample_town.h"
#include "support/test_office.h"

#include <QTest>

using namespace Qt::StringLiterals;

// The annexes in the real spreadsheet program, which computes the totals of the sheets.
class FilledWorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void twoAnnexesFillOneWorkbook_data();
    void twoAnnexesFillOneWorkbook();
    void theCourtOfMaranhaoGetsItsTotals();
    void theNetRevenueIsWhatTheSheetsWorkOut();
    void thePensionSystemHasSheetsOfItsOwn();

private:
    TestOffice m_office;
};

void FilledWorkbookTest::twoAnnexesFillOneWorkbook_data()
{
    QTest::addColumn<QString>("file");
    QTest::addColumn<bool>("sixthBimester");
    QTest::newRow("xls") << u"siconfi-bimestre-6.xls"_s << true;
    // This sample differs from the other in file format and also in bimester; the flag stands for
    // the bimester.
    QTest::newRow("xlsx") << u"siconfi-bimestre-1.xlsx"_s << false;
}

void FilledWorkbookTest::twoAnnexesFillOneWorkbook()
{
    QFETCH(QString, file);
    QFETCH(bool, sixthBimester);
    const QString path = m_office.sample(file);

    Annex01Tables balance;
    balance.addRevenue(4, u"1.1"_s, 0, 100, 200, 50, 80);
    balance.addRevenue(11, u"1.2"_s, 0, 300, 300, 20, 60);
    balance.addRevenue(1011, u"7.2"_s, 0, 10, 10, 5, 5); // intra-budget
    balance.addRevenue(180, u"0"_s, 0, 9, 9, 9, 7);      // deficit
    // This 9 must stay out of the revenue total checked at F93.
    balance.addRevenue(190, u"0"_s, 0, 9, 9, 9, 9);
    balance.addExpense(1, 3, u"3.1"_s, 0, 500, 0, 60, 300, 40, 200);
    balance.addExpense(2, 1003, u"3.1.91"_s, 0, 30, 0, 20, 20, 10, 5); // intra-budget
    std::vector<int> rows;
    // The lambda collects the row numbers that the filling reports. The comparison covers their
    // order too: 82 comes last, after 117.
    annex01::fillSiconfi(path, balance.revenue, balance.expense, [&](int row) { rows.push_back(row); });
    QCOMPARE(rows, std::vector({24, 28, 145, 92, 93, 108, 210, 117, 82}));

    Annex02Table functions;
    functions.add(1, 4, 4, 100, 0, 40, 30);
    // Repeats the amounts of function 4 for one of its parts. The totals must take only one of the
    // two lines.
    functions.add(1, 4, 122, 100, 0, 40, 30);
    functions.add(1, 10, 10, 300, 0, 60, 60);
    functions.add(2, 0, 0, 30, 0, 25, 20);
    functions.add(3, 4, 4, 30, 0, 25, 20); // intra-budget
    functions.add(4, 0, 0, 430, 0, 125, 110);
    // Goes into the file that annex 1 has already filled. The sheet of annex 1 is read after this,
    // so a loss of its cells would show.
    fillSheet(path, u"RREO-Anexo 02"_s, annex02::siconfiCells(functions.lines, u"2024"_s));

    const auto workbook = openWorkbook(path);
    workbook->select(u"RREO-Anexo 01"_s);
    QCOMPARE(workbook->number(u"B21"_s), 400.0);
    QCOMPARE(workbook->number(u"B82"_s), 10.0);  // the intra-budget block's total
    QCOMPARE(workbook->number(u"F93"_s), 152.0); // 80 + 60 + 5 + 7
    QCOMPARE(workbook->number(u"H93"_s), 358.0); // 200 + 300 + 10 - 152
    QCOMPARE(workbook->number(u"B118"_s), 530.0);
    // Only the sample of the sixth bimester shows this amount; in the other one the cell reads 0.
    QCOMPARE(workbook->number(u"K118"_s), sixthBimester ? 115.0 : 0.0); // 300 - 200 + 20 - 5

    workbook->select(u"RREO-Anexo 02"_s);
    QCOMPARE(workbook->number(u"B20"_s), 400.0);
    // 40 + 60 + 25, with the 40 of function 4 counted once.
    QCOMPARE(workbook->number(u"E215"_s), 125.0);
    QCOMPARE(workbook->number(u"F36"_s), 32.0);   // 40 of 125
    QCOMPARE(workbook->number(u"F240"_s), 100.0); // 25 of 25
}

void FilledWorkbookTest::theCourtOfMaranhaoGetsItsTotals()
{
    const QString path = m_office.sample(u"tce-ma.xls"_s);
    Annex01Tables balance;
    balance.addRevenue(4, u"1.1"_s, 16, 100, 200, 50, 80);
    balance.addRevenue(5, u"1.1"_s, 17, 10, 20, 5, 8);
    // The number is not that of the annex: here annex 1 goes to sheet 2, and further down annex 3
    // goes to 4.
    fillSheet(path, 2, annex01::tceMaCells(annex01::tceMaTable(balance.revenue, balance.expense)));

    const auto workbook = openWorkbook(path);
    workbook->select(u"Anexo 1"_s);
    // 100 + 10 initially forecast, and in the next check 80 + 8 received.
    QCOMPARE(workbook->number(u"B15"_s), 110.0);
    QCOMPARE(workbook->number(u"I15"_s), 88.0);
}

void FilledWorkbookTest::theNetRevenueIsWhatTheSheetsWorkOut()
{
    SampleTown town;
    Progress progress;
    const QDate periodEnd(2016, 2, 29);
    // The twelve months up to February 2016 begin in March 2015, so the previous year's database
    // is needed as well.
    const NetRevenue revenue = computeNetRevenue({town.workingYear(), &town.previousYear()},
                                                 {.DATA_FINAL_RCL = periodEnd, .UF_RCL = u"MA"_s}, progress);

    const QString treasury = m_office.sample(u"siconfi-bimestre-1.xls"_s);
    fillSheet(treasury, u"RREO-Anexo 03"_s, annex03::siconfiCells(revenue.months, periodEnd));
    auto workbook = openWorkbook(treasury);
    workbook->select(u"RREO-Anexo 03"_s);
    QCOMPARE(workbook->number(u"N47"_s), 8968060.0);
    QCOMPARE(workbook->number(u"M47"_s), 808950.0);
    QCOMPARE(workbook->number(u"O47"_s), 9958200.0);

    const QString court = m_office.sample(u"tce-ma.xls"_s);
    // Comes after the treasury's cells and before the court's, both of which are built from the
    // same months.
    annex03::setTceMaRows(revenue.months);
    fillSheet(court, 4, annex03::tceMaCells(revenue.months, periodEnd));
    workbook = openWorkbook(court);
    workbook->select(u"Anexo 3"_s);
    // The same two amounts as in M47 and O47 of the treasury's sheet, worked out by another
    // layout.
    QCOMPARE(workbook->number(u"M39"_s), 808950.0);
    QCOMPARE(workbook->number(u"O39"_s), 9958200.0);
}

void FilledWorkbookTest::thePensionSystemHasSheetsOfItsOwn()
{
    Annex04Table statement;
    statement.add(pension::Revenue, 5, 10, 17);
    statement.add(pension::Revenue, 6, 20, 18);
    statement.add(pension::Contributions, 62, 30, 69);
    statement.add(pension::Contributions, 66, 40, 73);

    const QString treasury = m_office.sample(u"siconfi-bimestre-1.xls"_s);
    // The name of the sheet depends on the year. For 2016 it has to be the one selected by its
    // literal name below, or the amounts would not be found there.
    fillSheet(treasury, annex04::siconfiSheet(2016), annex04::siconfiCells(statement.lines));
    auto workbook = openWorkbook(treasury);
    workbook->select(u"RREO-Anexo 04.1"_s);
    QCOMPARE(workbook->number(u"E26"_s), 25.0);
    QCOMPARE(workbook->number(u"B85"_s), 34.0);
    QCOMPARE(workbook->number(u"B89"_s), 0.0);

    const QString court = m_office.sample(u"tce-ma.xls"_s);
    fillSheet(court, 5, annex04::tceMaCells(statement.lines));
    workbook = openWorkbook(court);
    workbook->select(u"Anexo 4"_s);
    QCOMPARE(workbook->number(u"F16"_s), 32.0); // 11 and 21
    // The same 34 as in B85 of the treasury's sheet.
    QCOMPARE(workbook->number(u"B68"_s), 34.0);
}

QTEST_GUILESS_MAIN(FilledWorkbookTest)
#include "filled_workbook_test.moc"
