/*
 * Follows the amounts from the monthly tables to the finished statement. Typed lines, the months
 * of one or two years and a revenue go into personnelStatement, which works out net expense,
 * limits and shares. The tests pass the same scope and window to both steps, so that months and
 * statement speak of the same period and rules. totals then turns the result into a text to
 * compare.
 */
#include "entry/datasets/anx1_dp.h"
#include "personnel_books.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/annex01/uRGF_ANX1.h"

#include <QTest>

using namespace Qt::StringLiterals;

// From the months of the books and those that somebody typed to the share of the revenue.
class PersonnelStatementTest : public QObject
{
    Q_OBJECT

private slots:
    void comparesWithTheLimits();
    void theYearsEndCountsWhatIsUnpaid();
    void addsWhatWasTyped();
    void statesHaveTheirOwnDeductions();
    void courtsAloneDeductWhatWasTypedForThem();
};

namespace {

Table typedLines(const QString &state)
{
    Table typed(anx1DadosFields());
    Conteudo_Anx1_DP(typed, {.state = state});
    return typed;
}

Table months(Connection &books, const PersonnelScope &scope, const PersonnelWindow &window, int year)
{
    Progress progress;
    return TRGF_ANX1::GeraQuadro(books, {.scope = scope, .window = window, .year = year}, progress);
}

// PersonnelBooks::amounts can cut off the last lines but not the first, so the lines whose SEQ is
// at least from are copied into a table with the same fields.
QString totals(const Table &lines, int from = 0)
{
    Table shown(lines.fields());
    for (const int row : lines.rows()) {
        if (lines.integer(row, u"SEQ") >= from)
            shown.appendRow(lines.values(row));
    }
    return PersonnelBooks::amounts(shown, u"SEQ"_s, u"TOTAL"_s, 90);
}

const PersonnelScope executive{.UF = u"GO"_s};

} // namespace

void PersonnelStatementTest::comparesWithTheLimits()
{
    PersonnelBooks books;
    const PersonnelWindow window{{2016, 4, 30}};
    const PersonnelAmounts amounts{
        .typed = typedLines(u"GO"_s), .year = months(books.year, executive, window, 2016), .revenue = 200000};
    const Table lines = personnelStatement(amounts, executive, window);
    QCOMPARE(totals(lines),
             u"1=121437 2=11230 3=207 4=110000 5=2507 6=900 7=600 8=800 9=207 30=118930 50=200000 "
             "60=118930 70=108000 80=102600 90=97200"_s);
    // 118930 of 200000 are 59.465 %, and 95 % of 54 % are 51.3 %.
    QCOMPARE(lines.amount(statement::row(lines, statement::totalExpense), u"PREV_ATUAL"), 59.465);
    QCOMPARE(lines.amount(statement::row(lines, statement::prudentialLimit), u"PREV_ATUAL"), 51.3);

    // A page in thousands shows the same share.
    const Table page = inThousands(lines);
    QCOMPARE(totals(page, 30), u"30=119 50=200 60=119 70=108 80=103 90=97"_s);
    // Worked out again from the rounded 119 and 200, the share would be 59.5, so it has to be kept
    // from before the rounding.
    QCOMPARE(page.amount(statement::row(page, statement::totalExpense), u"PREV_ATUAL"), 59.465);

    PersonnelAmounts poor = amounts;
    poor.revenue = 0;
    QCOMPARE(totals(personnelStatement(poor, executive, window), 30), u"30=118930 60=118930"_s);
}

void PersonnelStatementTest::theYearsEndCountsWhatIsUnpaid()
{
    PersonnelBooks books;
    const PersonnelWindow window{{2016, 12, 31}};
    const Table lines = personnelStatement({.typed = typedLines(u"GO"_s),
                                            .year = months(books.year, executive, window, 2016),
                                            .revenue = 500000},
                                           executive, window);
    QCOMPARE(PersonnelBooks::amounts(lines, u"SEQ"_s, u"RESTOS"_s, 90),
             u"1=121437 2=11230 3=207 4=110000 5=1500 6=900 7=600 30=119937"_s);
    // The pensions of December stand in its month already.
    QCOMPARE(totals(lines, 30), u"30=118723 50=500000 60=238660 70=270000 80=256500 90=243000"_s);
}

// Typed months of the year before join those of its books; only the twelve months of the period count.
void PersonnelStatementTest::addsWhatWasTyped()
{
    // These books stay empty, so the total comes from 2016 and from what was typed.
    ScratchDatabase year;
    PersonnelBooks before;
    const PersonnelWindow window{{2017, 4, 30}};
    Table typed = typedLines(u"GO"_s);
    const int active = lineRow(typed, 2);
    // VALOR12 is December of the year before, so the twelve months up to April 2017 run from
    // VALOR05 to VALOR16. The 20 and the 300 count; the 1 and the 4000 lie just outside.
    for (const auto &[column, amount] :
         {std::pair{u"VALOR04", 1}, {u"VALOR05", 20}, {u"VALOR16", 300}, {u"VALOR17", 4000}})
        typed.set(active, column, amount);
    const Table lines = personnelStatement({.typed = typed,
                                            .year = months(year.connection(), executive, window, 2017),
                                            .previous = months(before.year, executive, window, 2016),
                                            .revenue = 1},
                                           executive, window);
    QVERIFY(totals(lines).contains(" 2=11550 "_L1)); // 320 typed, 11230 unpaid in December
    // April 2016 is outside the total but keeps its own sum, 121437 from the books and 1 typed.
    QCOMPARE(lines.amount(statement::row(lines, statement::grossExpense), u"VALOR04"), 121438.0);
}

void PersonnelStatementTest::statesHaveTheirOwnDeductions()
{
    PersonnelBooks books;
    const PersonnelWindow window{{2016, 4, 30}};
    const auto deducted = [&](const PersonnelScope &scope) {
        return totals(personnelStatement({.typed = typedLines(scope.UF),
                                          .year = months(books.year, scope, window, 2016),
                                          .revenue = 1},
                                         scope, window))
            .section(u" 9=207 "_s, 1)
            .section(u" 50="_s, 0, 0);
    };
    QCOMPARE(deducted({.UF = u"PR"_s, .asTheCourtAsks = true, .inhabitants = 8500}),
             u"15=40 18=40 30=118890"_s);
    QCOMPARE(deducted({.UF = u"MA"_s, .asTheCourtAsks = true}), u"14=160 30=118770"_s);
    // All seven deductions count here: 121437 - 7767 = 113670.
    QCOMPARE(deducted({.UF = u"RO"_s, .asTheCourtAsks = true, .excludedLinks = u"010101"_s}),
             u"13=160 14=1000 19=4000 30=113670"_s);
}

void PersonnelStatementTest::courtsAloneDeductWhatWasTypedForThem()
{
    PersonnelBooks books;
    const PersonnelWindow window{{2016, 4, 30}};
    Table typed = typedLines(u"RO"_s);
    // For a period ending in April 2016 this column is December 2015, which the books of 2016
    // don't fill, so the typed 1000 stand alone in it.
    typed.set(lineRow(typed, 13), u"VALOR12", 1000);
    const auto deducted = [&](bool asTheCourtAsks) {
        const PersonnelScope scope{.UF = u"RO"_s, .asTheCourtAsks = asTheCourtAsks, .excludedLinks = u"9"_s};
        const Table lines = personnelStatement(
            {.typed = typed, .year = months(books.year, scope, window, 2016), .revenue = 1}, scope, window);
        return lines.amount(statement::row(lines, statement::notComputed), u"VALOR12");
    };
    QCOMPARE(deducted(false), 0.0);
    QCOMPARE(deducted(true), 1000.0);
}

QTEST_GUILESS_MAIN(PersonnelStatementTest)
#include "personnel_statement_test.moc"
