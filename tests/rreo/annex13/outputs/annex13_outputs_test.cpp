/*
 * Checks which cells of the Treasury's workbook siconfiCells fills from the two partnerships
 * tables. Both tables come from their preparing functions, get amounts that reveal their origin,
 * and are applied to a PaperWorkbook.
 */
#include "rreo/annex13/outputs/siconfi.h"
#include "rreo/annex13/partnerships.h"
#include "support/paper_workbook.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex13OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasuryGetsWhatItHasRowsFor();
};

void Annex13OutputsTest::theTreasuryGetsWhatItHasRowsFor()
{
    ScratchDatabase database;
    StoredDatasets store([&]() -> Connection & { return database.connection(); });
    Table balances = partnerships::prepareBalances(store);
    for (const int line : balances.rows())
        balances.set(line, u"ACUMULADA", 100 + balances.integer(line, u"SEQ"));
    Table expense = partnerships::prepareExpense(store);
    for (const int line : expense.rows()) {
        expense.set(line, u"COLUNA00", 200 + line);
        expense.set(line, u"COLUNA10", 300 + line);
    }

    PaperWorkbook sheet;
    annex13::siconfiCells(balances, expense).applyTo(sheet);
    QCOMPARE(sheet.row(22), u"B22=0 C22=0 D22=102 E22=0"_s);
    QCOMPARE(sheet.row(29), u"B29=0 C29=0 D29=109 E29=0"_s);
    QCOMPARE(sheet.row(37), u"B37=0 C37=0 D37=117 E37=0"_s);
    QCOMPARE(sheet.row(61), u"B61=203 C61=0 D61=0 E61=0 F61=0 G61=0 H61=0 I61=0 J61=0 K61=0 L61=303"_s);
    // 48 balance cells and 33 expense cells make 81. The total catches cells written outside the
    // rows compared above.
    QCOMPARE(sheet.cells.size(), 12 * 4 + 3 * 11);
}

QTEST_GUILESS_MAIN(Annex13OutputsTest)
#include "annex13_outputs_test.moc"
