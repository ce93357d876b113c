/*
 * Pins down how amounts are rounded, mostly in tables of input and expected result. ArredondaValor
 * rounds the double as it really is, roundedAsPrinted rounds as the printed text does, and
 * ArredondaQuociente rounds a quotient as if it had been divided exactly. The last test covers the
 * calendar functions for days and names of months.
 */
#include "frame/routines/calendar.h"
#include "frame/routines/rounding.h"
#include "platform/base/amount_text.h"
#include "platform/base/errors.h"

#include <QTest>

#include <cmath>

using namespace Qt::StringLiterals;

class RoundingTest : public QObject
{
    Q_OBJECT

private slots:
    void roundsHalfAwayFromZero_data();
    void roundsHalfAwayFromZero();
    void roundsAsPagesDo();
    void quotientsAreExact_data();
    void quotientsAreExact();
    void monthsHaveTheirDaysAndNames();
};

void RoundingTest::roundsHalfAwayFromZero_data()
{
    QTest::addColumn<double>("value");
    QTest::addColumn<int>("decimals");
    QTest::addColumn<double>("rounded");
    // 0.125 is exact in binary and therefore a true half, which goes away from zero on both sides.
    QTest::newRow("half") << 0.125 << 2 << 0.13;
    QTest::newRow("negative half") << -0.125 << 2 << -0.13;
    // This value and the next two have no exact double; the nearest lies just below the half, so
    // they go down.
    QTest::newRow("the double below 2.675") << 2.675 << 2 << 2.67;
    QTest::newRow("the double below 0.015") << 0.015 << 2 << 0.01;
    QTest::newRow("the double below 1.115") << 1.115 << 2 << 1.11;
    QTest::newRow("noise of a sum") << 0.1 + 0.2 << 2 << 0.3;
    QTest::newRow("carries over") << 99.995 + 0.001 << 2 << 100.0;
    QTest::newRow("rises to the first kept digit") << 0.005000001 << 2 << 0.01;
    // Rounds to nothing from below, where a minus sign could remain on the zero.
    QTest::newRow("below half a cent") << -0.0049 << 2 << 0.0;
    QTest::newRow("far below") << 1e-30 << 2 << 0.0;
    QTest::newRow("zero") << 0.0 << 2 << 0.0;
    QTest::newRow("a state's budget") << 123456789012.345 << 2 << 123456789012.35; // ...345001 as a double
    QTest::newRow("whole") << 2.5 << 0 << 3.0;
    QTest::newRow("more than 18 digits") << 1e20 << 2 << 1e20;
}

void RoundingTest::roundsHalfAwayFromZero()
{
    QFETCH(double, value);
    QFETCH(int, decimals);
    QFETCH(double, rounded);
    // Compared with == because QCOMPARE allows doubles a relative difference of about 1e-12. For
    // the state's budget a whole cent is only 8e-14 and would slip through. The sign is tested
    // apart, as -0.0 equals 0.0.
    const double result = ArredondaValor(value, decimals);
    QVERIFY2(result == rounded && !(result == 0 && std::signbit(result)),
             qPrintable(QString::number(result, 'g', 17)));
}

void RoundingTest::roundsAsPagesDo()
{
    for (const double amount : {1.005, 2.675, -1.115, 0.125, 0.1 + 0.2, 7.0049, -0.004, 1234567890.565, 0.0})
        QCOMPARE(roundedAsPrinted(amount, 2), parseAmount(formatAmount(amount)).value());
    // The double for 1.005 lies just below it, so rounding the binary value would give 1.00; the
    // printed decimals give 1.01.
    QCOMPARE(roundedAsPrinted(1.005, 2), 1.01);
}

void RoundingTest::quotientsAreExact_data()
{
    QTest::addColumn<double>("dividend");
    QTest::addColumn<double>("divisor");
    QTest::addColumn<int>("factor");
    QTest::addColumn<double>("quotient");
    // 2675 / 1000 is exactly 2.675 and rises to 2.68. As a double the quotient would lie below the
    // half and give 2.67, as in the table above.
    QTest::newRow("in thousands") << 2675.0 << 1000.0 << 1 << 2.68;
    QTest::newRow("negative") << -2675.0 << 1000.0 << 1 << -2.68;
    QTest::newRow("both negative") << -2675.0 << -1000.0 << 1 << 2.68;
    // The factor multiplies before rounding: 1 * 100 / 3 is 33.33, whereas rounding 0.33 first
    // would give 33.
    QTest::newRow("share") << 1.0 << 3.0 << 100 << 33.33;
    QTest::newRow("share, half") << 1.005e3 << 1e5 << 100 << 1.01; // 1.005 %
    QTest::newRow("below half") << 4.99 << 1000.0 << 1 << 0.0;
    QTest::newRow("exactly half a cent") << 5.0 << 1000.0 << 1 << 0.01;
    // A zero divisor gives 0 and not infinity, so a share of an empty total can be shown.
    QTest::newRow("by zero") << 5.0 << 0.0 << 100 << 0.0;
    // The dividend is 9007199254740991 cents, or 2^53 - 1, the end of the range in which a double
    // holds every whole number.
    QTest::newRow("the largest towns") << 90071992547409.91 << 0.01 << 1 << 9007199254740991.0;
    QTest::newRow("large share") << 500000000000.05 << 1000000000000.1 << 100 << 50.0;
}

void RoundingTest::quotientsAreExact()
{
    QFETCH(double, dividend);
    QFETCH(double, divisor);
    QFETCH(int, factor);
    QFETCH(double, quotient);
    const double result = ArredondaQuociente(dividend, divisor, factor);
    QVERIFY2(result == quotient, qPrintable(QString::number(result, 'g', 17)));
}

void RoundingTest::monthsHaveTheirDaysAndNames()
{
    QCOMPARE(UltimoDiaMes(2, 2020), 29);
    QCOMPARE(UltimoDiaMes(2, 2021), 28);
    QCOMPARE(UltimoDiaMes(12, 2021), 31);
    QCOMPARE(NomeMes(u"3"_s), u"Março"_s);
    QCOMPARE(NomeMes(u"12"_s), u"Dezembro"_s);
    // A number outside the year gives an empty name, while text that is no number throws.
    QCOMPARE(NomeMes(u"13"_s), u""_s);
    QVERIFY_THROWS_EXCEPTION(ConversionError, NomeMes(u"março"_s));
}

QTEST_MAIN(RoundingTest)
#include "rounding_test.moc"
