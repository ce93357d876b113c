#include "annex/net_revenue/net_revenue.h"
#include "platform/data/cursor.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class NetRevenueTest : public QObject
{
    Q_OBJECT

private slots:
    void addsUpTheTownsBooks();
};

namespace {

NetRevenue compute(SampleTown &town, const NetRevenueInput &input)
{
    Progress progress;
    return computeNetRevenue({town.workingYear(), &town.previousYear()}, input, progress);
}

} // namespace

void NetRevenueTest::addsUpTheTownsBooks()
{
    SampleTown town;
    const NetRevenue revenue = compute(town, {.DATA_FINAL_RCL = {2016, 2, 29}, .UF_RCL = u"GO"_s});
    QCOMPARE(differencesFromBooks(revenue.months, u"annex03"_s), QString());
    QCOMPARE(revenue.RCL_PERIODO, 8968060.0);
}

QTEST_GUILESS_MAIN(NetRevenueTest)
#include "net_revenue_test.moc"
