#include "rreo/annex01/annex01.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class BudgetBalanceTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
};

void BudgetBalanceTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("bimester");
    QTest::addColumn<bool>("detailed");
    QTest::newRow("bimester1") << 1 << false;
    QTest::newRow("bimester6") << 6 << false;
    QTest::newRow("detailed_bimester1") << 1 << true;
    QTest::newRow("detailed_bimester6") << 6 << true;
}

void BudgetBalanceTest::agreesWithTheBooks()
{
    QFETCH(int, bimester);
    QFETCH(bool, detailed);
    SampleTown town;
    Progress progress;
    const QDate lastMonth(2016, 2 * bimester, 1);
    const BudgetBalance balance = computeBudgetBalance(town.workingYear(),
                                                       {.DATA_INICIAL = lastMonth.addMonths(-1),
                                                        .DATA_FINAL = lastMonth.addMonths(1).addDays(-1),
                                                        .UF = u"GO"_s,
                                                        .detailsRevenue = detailed,
                                                        .detailsExpense = detailed},
                                                       progress, progress);
    const QString name = QString::fromLatin1(QTest::currentDataTag());
    QCOMPARE(differencesFromBooks(balance.revenue, u"annex01_revenue_"_s + name), QString());
    QCOMPARE(differencesFromBooks(balance.expense, u"annex01_expense_"_s + name), QString());
}

QTEST_GUILESS_MAIN(BudgetBalanceTest)
#include "budget_balance_test.moc"
