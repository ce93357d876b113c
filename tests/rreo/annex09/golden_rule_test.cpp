/*
 * Checks the calculation of annex 9 and the three outputs made from it, without any form.
 * GoldenRule::until reads the books up to a date and yields the tables revenue, expense and
 * result, the last being revenue less expense. Most cases run it on the SampleTown and compare
 * with stored books or with the cells and records its readers get. The last case fills an empty
 * ScratchDatabase itself, so that each cent can be followed.
 */
#include "rreo/annex09/golden_rule.h"
#include "rreo/annex09/outputs/publication.h"
#include "rreo/annex09/outputs/siconfi.h"
#include "rreo/annex09/outputs/tce_ma.h"
#include "support/paper_workbook.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class GoldenRuleTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void thousandsAreAddedBeforeTheyAreRounded();
    void itsReadersGetTheirCells();
    void committedExpenseCountsToTheCent();
};

namespace {

GoldenRule ruleUntil(QDate last)
{
    // The town lives only until the return, so a test can rely on nothing but the tables already
    // in the rule.
    SampleTown town;
    Progress progress;
    return GoldenRule::until(last, town.workingYear(), progress);
}

} // namespace

void GoldenRuleTest::agreesWithTheBooks_data()
{
    QTest::addColumn<QDate>("last");
    // The tag of a row is also the name under which differencesFromBooks finds the expected
    // figures.
    QTest::newRow("annex09_bimester1") << QDate(2016, 2, 29);
    QTest::newRow("annex09_bimester6") << QDate(2016, 12, 31);
}

void GoldenRuleTest::agreesWithTheBooks()
{
    QFETCH(QDate, last);
    const GoldenRule rule = ruleUntil(last);
    // The other tables are appended to a clone, in the order revenue, expense, result, and
    // rule.revenue keeps its own rows.
    Table all = rule.revenue.clone();
    for (const Table &part : {rule.expense, rule.result}) {
        for (const int row : part.rows())
            all.appendRow(part.values(row));
    }
    QCOMPARE(differencesFromBooks(all, QString::fromLatin1(QTest::currentDataTag())), QString());
}

void GoldenRuleTest::thousandsAreAddedBeforeTheyAreRounded()
{
    // One day short of the year's end, which is what empties ACUMULADA below.
    const GoldenRule rule = ruleUntil({2016, 12, 30}).thousands();
    const int capital = rule.expense.rows().front();
    // Dividing by a thousand keeps the decimals; rounding is left to whoever prints.
    QCOMPARE(rule.expense.amount(capital, u"PERIODO"), 1543.4);
    QCOMPARE(rule.expense.amount(capital, u"ACUMULADA"), 0.0); // the year isn't over
    // Before the year is over the result takes off the committed expense, here 1619.8, instead of
    // the accumulated one, which is still 0.
    QCOMPARE(rule.result.amount(0, u"ACUMULADA"), 306 - 1619.8);
    QVERIFY(rule.result.value(0, u"EMPENHADO").isNull());
}

void GoldenRuleTest::itsReadersGetTheirCells()
{
    const GoldenRule rule = ruleUntil({2016, 12, 31});
    PaperWorkbook treasury;
    annex09::siconfiCells(rule).applyTo(treasury);
    QCOMPARE(treasury.row(20), u"B20=440000 C20=306000 D20=134000"_s);
    QCOMPARE(treasury.row(29), u"B29=1699000 C29=1646800 D29=1543400 E29=103400 F29=52200"_s);
    QCOMPARE(treasury.row(32), QString());
    // 440000 - 1699000, then 306000 - 1646800, then the two balances above: 134000 - 52200 =
    // 81800.
    QCOMPARE(treasury.row(41), u"B41=-1259000 C41=-1340800 D41=81800"_s);

    PaperWorkbook court;
    annex09::tceMaCells(rule, u"FONTE"_s).applyTo(court);
    QCOMPARE(court.row(12), u"B12=440000 F12=306000"_s);
    // The court gets no balance: the 52200 of the treasury's F29 has no cell here.
    QCOMPARE(court.row(20), u"B20=1699000 D20=1646800 F20=1543400 H20=103400"_s);
    QCOMPARE(court.text(u"A25"_s), u"FONTE"_s);

    // The budget, first amount of a record, is zero because the period doesn't begin the year.
    // Revenue has two amounts of 16 characters where expense has four, so 32 blanks bring its
    // record to the same length.
    QCOMPARE(annex09::publicationRecords(rule, {2016, 11, 1}, {2016, 12, 31}),
             QStringList({u"11RecOperCredit201612+000000000000000+000000000306000"_s + QString(32, u' '),
                          u"11DesDesp Capit201612+000000000000000+000000000000000+000000001543400"
                          "+000000000103400"_s,
                          u"11DesInce Contr201612+000000000000000+000000000000000+000000000000000"
                          "+000000000000000"_s,
                          u"11DesInce InFin201612+000000000000000+000000000000000+000000000000000"
                          "+000000000000000"_s}));
}

// Of 870.35 committed, 250.10 only reserve the appropriation and 40.23 are liquidated; 610.27 were borrowed.
void GoldenRuleTest::committedExpenseCountsToTheCent()
{
    ScratchDatabase books;
    const auto add = [&](const QString &statement) { books.connection().execute(statement); };
    add(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (1, '2114.01.00.00', 700.19)"_s);
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (1, 1, 610.27, '2016-02-10')"_s);
    // The same appropriation goes into both tables, with the same FICHA.
    for (const char *table : {"DESORC", "DESDIS"})
        add(u"INSERT INTO %1 (FICHA, CATEC, DOTAC) VALUES (1, '4.4.90.52', 910.11)"_s.arg(
            QLatin1StringView(table)));
    // The values are PKEMP, PKEMPA, TPEM and VADEM. The third line takes 50.05 off the second,
    // which is a reserve, and must be left out with it: the expected sum is 620.25, neither 870.35
    // nor 570.20.
    for (const char *commitment : {"1, NULL, 'OR', 620.25", "2, NULL, 'RD', 250.1", "3, 2, 'OR', -50.05"})
        add(u"INSERT INTO DESPES (PKEMP, PKEMPA, TPEM, VADEM, FICHA, CATEC, DATAE)"
            " VALUES (%1, 1, '4.4.90.52', '2016-01-20')"_s.arg(QLatin1StringView(commitment)));
    add(u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (1, 1, 40.23, '2016-02-20')"_s);

    Progress progress;
    const GoldenRule rule = GoldenRule::until({2016, 2, 29}, books.connection(), progress);
    QCOMPARE(rule.expense.amount(0, u"EMPENHADO"), 620.25);
    QCOMPARE(rule.result.amount(0, u"ACUMULADA"), -9.98); // 610.27 - 620.25
    PaperWorkbook treasury;
    annex09::siconfiCells(rule).applyTo(treasury);
    // 700.19 - 910.11 = -209.92, and -209.92 + 9.98 = -199.94.
    QCOMPARE(treasury.row(41), u"B41=-209.92 C41=-9.98 D41=-199.94"_s);
    // The publisher is told the budget once a year.
    const QStringList records = annex09::publicationRecords(rule, {2016, 1, 1}, {2016, 2, 29});
    QCOMPARE(records.at(0), u"11RecOperCredit201602+000000000070019+000000000061027"_s + QString(32, u' '));
    // The third amount is the 40.23 liquidated, not the 620.25 committed.
    QCOMPARE(records.at(1),
             u"11DesDesp Capit201602+000000000091011+000000000000000+000000000004023+000000000000000"_s);
}

QTEST_GUILESS_MAIN(GoldenRuleTest)
#include "golden_rule_test.moc"
