#include "entry/datasets/typed_formulas.h"

#include <QTest>

using namespace Qt::StringLiterals;

class TypedFormulasTest : public QObject
{
    Q_OBJECT
private slots:
    void computes_data();
    void computes();
    void totalsOfTotalsAreRightAtOnce();
    void aLineThatNeedsItselfStaysAsItIs();
    void aFormulaWithoutLineNumberStopsNoOther();
    void linesPastTheLimitTakeNoPart();
};

namespace {

Table amounts(std::initializer_list<std::pair<int, double>> lines)
{
    Table table({{u"SEQ"_s, FieldType::Integer},
                 {u"CALCULO"_s, FieldType::Text, 80},
                 {u"JAN"_s, FieldType::Currency},
                 {u"FEV"_s, FieldType::Currency}});
    for (const auto &[line, amount] : lines)
        table.append({{u"SEQ", line}, {u"JAN", amount}, {u"FEV", amount * 10}});
    return table;
}

int appendFormula(Table &table, int line, const QString &formula)
{
    return table.append({{u"SEQ", line}, {u"CALCULO", formula}, {u"JAN", 7}});
}

} // namespace

void TypedFormulasTest::computes_data()
{
    QTest::addColumn<QString>("formula");
    QTest::addColumn<double>("january");
    // Line 1 is 12, line 2 is 5, line 3 is 0.
    QTest::newRow("the operator belongs to the line before it") << u"1+2-"_s << 7.0;
    QTest::newRow("no final operator") << u"1+2"_s << 12.0;
    QTest::newRow("blanks between the lines") << u"1+  2+"_s << 17.0;
    QTest::newRow("begins with a product") << u"1*"_s << 0.0;
    QTest::newRow("no precedence") << u"1+2+2*"_s << 85.0;
    QTest::newRow("quotient") << u"1+2/"_s << 2.4;
    QTest::newRow("quotient by zero") << u"1+3/"_s << 0.0;
    QTest::newRow("unknown line") << u"1+99-2+"_s << 17.0;
}

void TypedFormulasTest::computes()
{
    QFETCH(QString, formula);
    QFETCH(double, january);
    Table table = amounts({{1, 12}, {2, 5}, {3, 0}});
    const int total = appendFormula(table, 10, formula);
    QCOMPARE(computeLines(table, {u"JAN"_s}), QString());
    QCOMPARE(table.amount(total, u"JAN"), january);
}

void TypedFormulasTest::totalsOfTotalsAreRightAtOnce()
{
    Table table({{u"SEQ"_s, FieldType::Integer},
                 {u"CALCULO"_s, FieldType::Text, 80},
                 {u"JAN"_s, FieldType::Currency}});
    const int result = appendFormula(table, 1, u"2+3-"_s);
    appendFormula(table, 2, u"4+5+"_s);
    appendFormula(table, 3, u"6+"_s);
    for (const int line : {4, 5, 6})
        table.append({{u"SEQ", line}, {u"JAN", line * 100}});
    computeLines(table, {u"JAN"_s});
    QCOMPARE(table.amount(result, u"JAN"), 300.0); // 400 + 500 - 600
}

void TypedFormulasTest::aLineThatNeedsItselfStaysAsItIs()
{
    Table table = amounts({{1, 12}});
    const int own = appendFormula(table, 10, u"1+10+"_s);
    QVERIFY(computeLines(table, {u"JAN"_s}).contains(u"10"_s));
    QCOMPARE(table.amount(own, u"JAN"), 7.0);
}

void TypedFormulasTest::aFormulaWithoutLineNumberStopsNoOther()
{
    Table table = amounts({{1, 12}});
    const int broken = appendFormula(table, 10, u"1+x+"_s);
    const int good = appendFormula(table, 11, u"1+"_s);
    QVERIFY(computeLines(table, {u"JAN"_s}).contains(u"\"x\""_s));
    QCOMPARE(table.amount(broken, u"JAN"), 7.0);
    QCOMPARE(table.amount(good, u"JAN"), 12.0);
    QVERIFY(!formulaRefusal(u"1++"_s).isEmpty());
    QVERIFY(!formulaRefusal(u"1234"_s).isEmpty()); // an amount in the wrong column
    QVERIFY(formulaRefusal(u"1+2-"_s).isEmpty());
    QVERIFY(formulaRefusal({}).isEmpty());
}

void TypedFormulasTest::linesPastTheLimitTakeNoPart()
{
    Table table = amounts({{1, 12}, {30, 500}});
    const int total = appendFormula(table, 5, u"1+30+"_s);
    const int net = appendFormula(table, 31, u"1+"_s);
    computeLines(table, {u"JAN"_s}, 30);
    QCOMPARE(table.amount(total, u"JAN"), 12.0);
    QCOMPARE(table.amount(net, u"JAN"), 7.0);
}

QTEST_GUILESS_MAIN(TypedFormulasTest)
#include "typed_formulas_test.moc"
