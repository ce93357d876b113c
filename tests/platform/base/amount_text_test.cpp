/*
 * Checks how amounts are written as Brazilian text and how such text is read back. formatAmount
 * takes a number and a format with parts for positive, negative and zero values. parseAmount
 * accepts what people type or paste from a spreadsheet and gives an empty optional unless it finds
 * exactly one amount. Both are driven by tables of examples and share no state.
 */
#include "platform/base/amount_text.h"

#include <QTest>

#include <cmath>

using namespace Qt::StringLiterals;

class AmountTextTest : public QObject
{
    Q_OBJECT
private slots:
    void writesAmounts_data();
    void writesAmounts();
    void readsAmounts_data();
    void readsAmounts();
};

void AmountTextTest::writesAmounts_data()
{
    QTest::addColumn<double>("value");
    QTest::addColumn<QString>("format");
    QTest::addColumn<QString>("text");

    // The format is written the English way, with a comma for thousands and a point for decimals,
    // while the result has them the Brazilian way round.
    const QString usual = u"#,0.00;-#,0.00"_s;
    QTest::newRow("millions") << 1234567.8 << usual << u"1.234.567,80"_s;
    QTest::newRow("negative") << -1234.5 << usual << u"-1.234,50"_s;
    QTest::newRow("zero") << 0.0 << usual << u"0,00"_s;
    // Rounding must come before the choice of the part: -0.004 becomes 0,00 first and then no
    // longer counts as negative.
    QTest::newRow("a negative that rounds to zero has no sign") << -0.004 << usual << u"0,00"_s;
    QTest::newRow("an exact half rounds up") << 0.125 << usual << u"0,13"_s;
    // As a double 1.005 lies slightly below the half, so rounding its exact binary value would
    // give 1,00.
    QTest::newRow("a half just below its double rounds up") << 1.005 << usual << u"1,01"_s;
    QTest::newRow("negative half away from zero") << -0.125 << usual << u"-0,13"_s;
    QTest::newRow("large amounts keep their cents") << 9007199254740.0 << usual << u"9.007.199.254.740,00"_s;
    QTest::newRow("grid format") << 12.0 << u"###,##0.00"_s << u"12,00"_s;
    QTest::newRow("parentheses") << -1000.0 << u"#,0;(#,0)"_s << u"(1.000)"_s;
    QTest::newRow("zero has its own part") << 0.0 << u"#,0.00;-#,0.00;-"_s << u"-"_s;
    // The # leaves out a digit that is not needed, so no zero is added to fill the second place.
    QTest::newRow("optional decimals") << 12.5 << u"0.##"_s << u"12,5"_s;
}

void AmountTextTest::writesAmounts()
{
    QFETCH(double, value);
    QFETCH(QString, format);
    QTEST(formatAmount(value, format), "text");
}

void AmountTextTest::readsAmounts_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<double>("value"); // NaN: no amount

    QTest::newRow("Brazilian") << u"1.234,56"_s << 1234.56;
    QTest::newRow("without thousands") << u"1234,5"_s << 1234.5;
    QTest::newRow("plain") << u"1234.56"_s << 1234.56;
    QTest::newRow("plain fraction") << u"0.125"_s << 0.125;
    QTest::newRow("plain with four digits before the point") << u"1234.567"_s << 1234.567;
    // The digits around a lone point decide. One digit before and three after means thousands, but
    // 0.125 begins with a zero and 1234.567 has four digits before the point, so both are
    // fractions.
    QTest::newRow("a lone point before three digits parts thousands") << u"1.234"_s << 1234.0;
    QTest::newRow("millions") << u"-1.234.567"_s << -1234567.0;
    // When both marks occur, the last one parts the decimals.
    QTest::newRow("English") << u"1,234.56"_s << 1234.56;
    QTest::newRow("as a spreadsheet copies it") << u" R$\u00a01.234,56 "_s << 1234.56;
    QTest::newRow("accountant's negative") << u"(1.234,56)"_s << -1234.56;
    QTest::newRow("accountant's zero") << u" R$ -   "_s << 0.0;
    QTest::newRow("a percentage") << u"55,50% "_s << 55.5;
    QTest::newRow("a cell with the end of its row") << u"\t1.234,56\t\r\n"_s << 1234.56;
    // Cells with just a unit or a percent sign do not count as amounts, so one amount remains.
    QTest::newRow("unit and percent sign in cells of their own") << u"R$\t1.234,56\t%"_s << 1234.56;
    QTest::newRow("blanks between thousands") << u"1 234\u00a0567,8"_s << 1234567.8;
    QTest::newRow("two cells") << u"100\t200"_s << std::nan("");
    QTest::newRow("two cells in reais") << u"R$ 100\tR$ 200"_s << std::nan("");
    QTest::newRow("two rows") << u"100\r\n200\r\n"_s << std::nan("");
    // A lone dash is a zero, which makes this two amounts and therefore none.
    QTest::newRow("zero and an amount") << u"-\n200"_s << std::nan("");
    QTest::newRow("word") << u"total"_s << std::nan("");
    // Groups after the first need three digits, and 23 has two.
    QTest::newRow("broken groups") << u"1.23.456"_s << std::nan("");
    QTest::newRow("two commas") << u"1,2,3"_s << std::nan("");
    QTest::newRow("empty") << QString() << std::nan("");
    QTest::newRow("exponent") << u"1e5"_s << std::nan("");
}

void AmountTextTest::readsAmounts()
{
    QFETCH(QString, text);
    QFETCH(double, value);
    const std::optional<double> read = parseAmount(text);
    // NaN is not equal to itself, so the expected absence is found with isnan and compared with
    // the state of the optional.
    QCOMPARE(read.has_value(), !std::isnan(value));
    // An empty optional has no value to compare. QCOMPARE allows for the tiny rounding differences
    // of doubles.
    if (read)
        QCOMPARE(*read, value);
}

QTEST_APPLESS_MAIN(AmountTextTest)
#include "amount_text_test.moc"
