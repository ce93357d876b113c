/*
 * Pins down how evaluateFormula reads a formula: line numbers each followed by their operator,
 * worked from left to right starting at zero, or a SOMA range. Each case builds the small table of
 * lines() anew and evaluates into one target line. The target starts at -1.0, which tells an
 * untouched row from a computed zero.
 */
#include "annex/lines/line_formula.h"

#include <QTest>

using namespace Qt::StringLiterals;

class LineFormulaTest : public QObject
{
    Q_OBJECT

private slots:
    void addsUpLines_data();
    void addsUpLines();
    void refusesWhatIsNoLineNumber_data();
    void refusesWhatIsNoLineNumber();
    void leavesTheTableAloneWithoutItsTarget();
};

namespace {

const FormulaRule rule{.key = u"ORDEM"_s, .values = {u"PREVISTO"_s, u"RECEBIDO"_s}};

// Line 3 has two rows, line 5 no amounts, line 99 takes the result.
Table lines()
{
    Table table({{u"ORDEM"_s, FieldType::Integer},
                 {u"PREVISTO"_s, FieldType::Float},
                 {u"RECEBIDO"_s, FieldType::Float}});
    table.append({{u"ORDEM", 2}, {u"PREVISTO", 10.0}, {u"RECEBIDO", 1.0}});
    table.append({{u"ORDEM", 3}, {u"PREVISTO", 20.0}, {u"RECEBIDO", 2.0}});
    table.append({{u"ORDEM", 3}, {u"PREVISTO", 5.0}, {u"RECEBIDO", 0.5}});
    table.append({{u"ORDEM", 4}, {u"PREVISTO", 0.0}, {u"RECEBIDO", 4.0}});
    table.append({{u"ORDEM", 5}});
    table.append({{u"ORDEM", 99}, {u"PREVISTO", -1.0}, {u"RECEBIDO", -1.0}});
    return table;
}

} // namespace

void LineFormulaTest::addsUpLines_data()
{
    QTest::addColumn<QString>("formula");
    QTest::addColumn<double>("forecast");
    QTest::addColumn<double>("received");
    // Rows with the same number are added first: 10 + (20 + 5) + 0 = 35 and 1 + (2 + 0.5) + 4 =
    // 7.5.
    QTest::newRow("sum") << u"2+3+4+"_s << 35.0 << 7.5;
    QTest::newRow("the operator follows its operand") << u"3+2-"_s << 15.0 << 1.5;
    QTest::newRow("without an operator a line does not count") << u"2+3"_s << 10.0 << 1.0;
    QTest::newRow("leading zeros") << u"0002+"_s << 10.0 << 1.0;
    QTest::newRow("a line without amounts, and one that is not there") << u"2+5+6+"_s << 10.0 << 1.0;
    // 0 * 10 * 25 stays 0; a product needs a first line brought in with a plus.
    QTest::newRow("a product starts from zero") << u"2*3*"_s << 0.0 << 0.0;
    // No precedence: 10 * 25 = 250, then + 10 gives 260; received is 1 * 2.5 + 1 = 3.5.
    QTest::newRow("from left to right") << u"2+3*2+"_s << 260.0 << 3.5;
    QTest::newRow("quotient") << u"3+2/"_s << 2.5 << 2.5;
    QTest::newRow("a divisor without forecast empties every column") << u"2+4/"_s << 0.0 << 0.0;
    QTest::newRow("range") << u"SOMA(2:4)"_s << 35.0 << 7.5;
    QTest::newRow("a range is the whole formula") << u"2+SOMA(3:4)"_s << 25.0 << 6.5;
    QTest::newRow("backward range") << u"SOMA(4:2)"_s << 0.0 << 0.0;
    QTest::newRow("nothing") << QString() << 0.0 << 0.0;
}

void LineFormulaTest::addsUpLines()
{
    QFETCH(QString, formula);
    Table table = lines();
    evaluateFormula(table, rule, 99, formula);
    const int row = table.rows().back();
    QTEST(table.amount(row, u"PREVISTO"), "forecast");
    QTEST(table.amount(row, u"RECEBIDO"), "received");
}

void LineFormulaTest::refusesWhatIsNoLineNumber_data()
{
    QTest::addColumn<QString>("formula");
    for (const char *formula : {"2+ 3+", "2+3a+", "+2+", "2++", "2.5+", "SOMA 2:3", "SOMA(2-3)"})
        QTest::newRow(formula) << QString::fromLatin1(formula);
}

void LineFormulaTest::refusesWhatIsNoLineNumber()
{
    QFETCH(QString, formula);
    Table table = lines();
    QVERIFY_THROWS_EXCEPTION(ConversionError, evaluateFormula(table, rule, 99, formula));
    // The refusal comes before anything is written to the target.
    QCOMPARE(table.amount(table.rows().back(), u"PREVISTO"), -1.0);
}

void LineFormulaTest::leavesTheTableAloneWithoutItsTarget()
{
    Table table = lines();
    evaluateFormula(table, rule, 7, u"2+"_s);
    QCOMPARE(table.count(), 6);
    QCOMPARE(table.amount(table.rows().back(), u"PREVISTO"), -1.0);
}

QTEST_GUILESS_MAIN(LineFormulaTest)
#include "line_formula_test.moc"
