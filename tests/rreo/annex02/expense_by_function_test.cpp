#include "rreo/annex02/uRREO_ANX2_DESPESA.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ExpenseByFunctionTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
};

void ExpenseByFunctionTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("bimester");
    QTest::newRow("annex02_bimester1") << 1;
    QTest::newRow("annex02_bimester6") << 6;
}

void ExpenseByFunctionTest::agreesWithTheBooks()
{
    QFETCH(int, bimester);
    SampleTown town;
    Progress progress;
    const QDate lastMonth(2016, 2 * bimester, 1);
    const Table table = TRREO_ANX2_DESPESA::GeraQuadro(
        town.workingYear(),
        {.DATA_INICIAL = lastMonth.addMonths(-1), .DATA_FINAL = lastMonth.addMonths(1).addDays(-1)},
        progress);
    QCOMPARE(differencesFromBooks(table, QString::fromLatin1(QTest::currentDataTag())), QString());
}

QTEST_GUILESS_MAIN(ExpenseByFunctionTest)
#include "expense_by_function_test.moc"
