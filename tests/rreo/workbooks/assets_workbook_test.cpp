/*
 * Fills sample workbooks with annexes 10, 11 and 13, opens them in the spreadsheet program and
 * reads cells back. Each test builds a small table, turns it into cell changes for one or two
 * layouts and writes them with fillSheet. A sheet has to be selected before its cells are read.
 * The amounts are small, so that a total can be traced to its rows.
 */
#include "platform/workbook/workbook.h"
#include "rreo/annex10/outputs/workbooks.h"
#include "rreo/annex10/projection.h"
#include "rreo/annex11/outputs/siconfi.h"
#include "rreo/annex11/outputs/tce_ma.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"
#include "rreo/annex13/outputs/siconfi.h"
#include "rreo/annex13/partnerships.h"
#include "support/annex11_table.h"
#include "support/scratch_database.h"
#include "support/test_office.h"

#include <QTest>

using namespace Qt::StringLiterals;

// The annexes 10, 11 and 13 in the real spreadsheet program.
class AssetsWorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void theProjectionFillsBothWorkbooks();
    void soldAssetsFillBothWorkbooks();
    void partnershipsFillTheTreasurysWorkbook();

private:
    TestOffice m_office;
    ScratchDatabase m_database;
    // The store asks for the connection through the lambda. m_database is declared before it and
    // so is destroyed after it.
    StoredDatasets m_store{[this]() -> Connection & { return m_database.connection(); }};
};

void AssetsWorkbookTest::theProjectionFillsBothWorkbooks()
{
    Table years = projection::prepare(m_store, 2016);
    // Each year gets a revenue of 2 and no expense, so the balance grows by 2 a year from the 100
    // given to compute.
    for (const int row : years.rows())
        years.set(row, u"RECEITA", 2);
    projection::compute(years, 2016, 100);

    const QString treasury = m_office.sample(u"siconfi-bimestre-6.xls"_s);
    fillSheet(treasury, u"RREO-Anexo 10 - RPPS"_s, annex10::siconfiCells(years));
    auto workbook = openWorkbook(treasury);
    workbook->select(u"RREO-Anexo 10 - RPPS"_s);
    QCOMPARE(workbook->numbers(u"B21"_s, 4), std::vector({2.0, 0.0, 100.0, 2.0})); // 2015
    // Row 94 is 73 rows below the 2015 row: 100 + 73 * 2 = 246.
    QCOMPARE(workbook->number(u"D94"_s), 246.0);                                   // 100 and 73 years

    const QString court = m_office.sample(u"tce-ma.xls"_s);
    fillSheet(court, 12, annex10::tceMaCells(years, u"Fonte"_s));
    workbook = openWorkbook(court);
    workbook->select(u"Anexo 10"_s);
    // 75 rows of 2 each.
    QCOMPARE(workbook->number(u"B11"_s), 150.0);
    QCOMPARE(workbook->text(u"A88"_s), u"Fonte"_s);
}

void AssetsWorkbookTest::soldAssetsFillBothWorkbooks()
{
    Annex11Table table;
    table.add(disposal::Revenue, 3, 10, 13);
    table.add(disposal::Revenue, 4, 20, 14);
    table.add(disposal::Application, 8, 30, 22);
    table.add(disposal::Application, 10, 40, 24);

    const QString treasury = m_office.sample(u"siconfi-bimestre-6.xls"_s);
    fillSheet(treasury, u"RREO-Anexo 11"_s, annex11::siconfiCells(table.lines));
    auto workbook = openWorkbook(treasury);
    workbook->select(u"RREO-Anexo 11"_s);
    // The first number is the 10 and 20 of the two revenue lines. The court's sheet below must
    // show the same 30 and 34.
    QCOMPARE(workbook->numbers(u"B20"_s, 3), std::vector({30.0, 34.0, 42.0}));
    QCOMPARE(workbook->number(u"H31"_s), 82.0);

    const QString court = m_office.sample(u"tce-ma.xls"_s);
    // The sheet is filled by number but selected by name, and both must mean the same sheet.
    fillSheet(court, 13, annex11::tceMaCells(table.lines, u"Fonte"_s));
    workbook = openWorkbook(court);
    workbook->select(u"Anexo 11"_s);
    QCOMPARE(workbook->numbers(u"B12"_s, 2), std::vector({30.0, 34.0}));
    QCOMPARE(workbook->number(u"G21"_s), 74.0);
}

void AssetsWorkbookTest::partnershipsFillTheTreasurysWorkbook()
{
    Table balances = partnerships::prepareBalances(m_store);
    // With 1 in each row, a plain sum tells how many rows went into it.
    for (const int line : balances.rows())
        balances.set(line, u"SALDO", 1);
    const QString path = m_office.sample(u"siconfi-bimestre-6.xls"_s);
    fillSheet(path, u"RREO-Anexo 13"_s,
              annex13::siconfiCells(balances, partnerships::prepareExpense(m_store)));
    const auto workbook = openWorkbook(path);
    workbook->select(u"RREO-Anexo 13"_s);
    QCOMPARE(workbook->number(u"E21"_s), 3.0);
    QCOMPARE(workbook->number(u"E35"_s), 2.0);
}

QTEST_GUILESS_MAIN(AssetsWorkbookTest)
#include "assets_workbook_test.moc"
