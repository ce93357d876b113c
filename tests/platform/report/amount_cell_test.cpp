/*
 * Checks that amountCell writes a number with points between thousands, a decimal comma and halves
 * rounded away from zero.
 */
#include "platform/report/report.h"

#include <QTest>

class AmountCellTest : public QObject
{
    Q_OBJECT

private slots:
    void printsAsTheReportsDo_data();
    void printsAsTheReportsDo();
};

void AmountCellTest::printsAsTheReportsDo_data()
{
    QTest::addColumn<double>("value");
    QTest::addColumn<int>("decimals");
    QTest::addColumn<QString>("text");
    QTest::newRow("thousands") << 1234567.5 << 2 << QStringLiteral("1.234.567,50");
    QTest::newRow("negative") << -1234.0 << 2 << QStringLiteral("-1.234,00");
    // The double nearest to 1.005 lies slightly below it, so rounding the stored value plainly
    // would give 1,00.
    QTest::newRow("half cent that binary cannot hold") << 1.005 << 2 << QStringLiteral("1,01");
    // Rounding halves to the even neighbour would give 1.234.
    QTest::newRow("half, even whole part") << 1234.5 << 0 << QStringLiteral("1.235");
    QTest::newRow("negative half") << -2.5 << 0 << QStringLiteral("-3");
    QTest::newRow("zero has no sign") << -0.001 << 2 << QStringLiteral("0,00");
}

void AmountCellTest::printsAsTheReportsDo()
{
    QFETCH(double, value);
    QFETCH(int, decimals);
    QTEST(amountCell(value, decimals).text, "text");
}

QTEST_MAIN(AmountCellTest)
#include "amount_cell_test.moc"
