/*
 * Computes the monthly table of the personnel expense from PersonnelBooks and compares what landed
 * in which line. compute runs TRGF_ANX1::GeraQuadro for a scope, and april condenses the fourth
 * month into a text. Tests that need books build their own, so the SQL by which several of them
 * change a row to single out one rule doesn't reach the others. A wrong sum can be traced to its
 * movements, because their amounts differ.
 */
#include "personnel_books.h"
#include "rgf/annex01/personnel_conditions.h"
#include "rgf/annex01/uRGF_ANX1.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Which movements each line counts, in every state.
class PersonnelExpenseTest : public QObject
{
    Q_OBJECT

private slots:
    void eachLineHasItsMovements_data();
    void eachLineHasItsMovements();
    void theYearsEndCountsWhatIsUnpaid();
    void everythingStandsInOneLine();
    void whatNamesNoEntityIsTheTowns();
    void whatIsCommittedMayCount();
    void reservationsAreNoExpense();
    void aQueryFindsJanuarysAmount();
    void olderBooksLackAnOption();
    void incomeTaxFadesOutInParana();
};

namespace {

const QString excluded = u"010101"_s;

Table compute(Connection &year, const PersonnelScope &scope, const QDate &last = {2016, 4, 30})
{
    Progress progress;
    return TRGF_ANX1::GeraQuadro(year, {.scope = scope, .window = {last}, .year = 2016}, progress);
}

// Zeros and lines after 29 are left out, so a number missing from an expected text means that
// nothing was counted there.
QString april(const Table &lines)
{
    return PersonnelBooks::amounts(lines, u"ORDEM"_s, u"VALOR4"_s, 29);
}

} // namespace

void PersonnelExpenseTest::eachLineHasItsMovements_data()
{
    QTest::addColumn<PersonnelScope>("scope");
    QTest::addColumn<QString>("lines");
    const auto add = [](const char *name, const PersonnelScope &scope, const char *lines) {
        QTest::newRow(name) << scope << QString::fromLatin1(lines);
    };
    const QString GO = u"GO"_s;
    add("executive", {.UF = GO}, "1=121437 2=11230 3=207 4=110000 5=2507 6=900 7=600 8=800 9=207");
    add("chamber", {.power = Power::Chamber, .chamber = 2, .UF = GO}, "1=2000 2=2000 5=2000 10=2000");
    add("municipality", {.power = Power::Municipality, .UF = GO},
        "1=123437 2=13230 3=207 4=110000 5=2507 6=900 7=600 8=800 9=207");
    // The pension fund's 200 less its revenue of 45; other entities' dismissals have details of their own.
    add("SP", {.UF = u"SP"_s}, "1=61437 2=11230 3=207 4=50000 5=2055 6=500 7=600 8=800 9=155");
    add("SP with PASEP", {.UF = u"SP"_s, .PASEP = true},
        "1=61437 2=8230 3=207 4=53000 5=2055 6=500 7=600 8=800 9=155");
    add("PR", {.UF = u"PR"_s, .asTheCourtAsks = true, .inhabitants = 8500},
        "1=121437 2=11230 3=207 4=110000 5=2547 6=900 7=600 8=800 9=207 15=40 18=40");
    // The income tax was kept back by the town.
    add("chamber in PR",
        {.power = Power::Chamber, .chamber = 2, .UF = u"PR"_s, .asTheCourtAsks = true, .inhabitants = 8500},
        "1=2000 2=2000 5=2000 10=2000");
    add("PR without its court", {.UF = u"PR"_s},
        "1=121437 2=11230 3=207 4=110000 5=2507 6=900 7=600 8=800 9=207");
    add("RO by expense", {.UF = u"RO"_s, .asTheCourtAsks = true, .excludedLinks = excluded},
        "1=121437 2=11230 3=207 4=110000 5=7767 6=900 7=600 8=900 9=207 13=160 14=1000 19=4000");
    add("RO by revenue",
        {.UF = u"RO"_s, .asTheCourtAsks = true, .excludedLinks = excluded, .excludesByExpense = false},
        "1=121437 2=11230 3=207 4=110000 5=6927 6=900 7=600 8=900 9=207 13=160 14=160 19=4000");
    add("PI", {.UF = u"PI"_s, .asTheCourtAsks = true, .excludedLinks = excluded},
        "1=121437 2=11230 3=207 4=110000 5=2507 6=900 7=600 8=800 9=207 14=1000");
    add("MA", {.UF = u"MA"_s, .asTheCourtAsks = true},
        "1=121437 2=11230 3=207 4=110000 5=2507 6=900 7=600 8=800 9=207 14=160");
}

void PersonnelExpenseTest::eachLineHasItsMovements()
{
    QFETCH(PersonnelScope, scope);
    QFETCH(QString, lines);
    PersonnelBooks books;
    QCOMPARE(april(compute(books.year, scope)), lines);
    if (lines.contains("4=110000"_L1)) {
        books.year.execute(u"UPDATE PARAMORC SET ANX_DP_ELEMENTO_34 = 'S'"_s);
        QVERIFY(!april(compute(books.year, scope)).contains(" 4="_L1));
    }
}

void PersonnelExpenseTest::theYearsEndCountsWhatIsUnpaid()
{
    PersonnelBooks books;
    const Table december = compute(books.year, {.UF = u"GO"_s}, {2016, 12, 31});
    QCOMPARE(PersonnelBooks::amounts(december, u"ORDEM"_s, u"RESTOS"_s, 90),
             u"2=11230 3=207 4=110000 6=900 7=600"_s);
    QCOMPARE(PersonnelBooks::amounts(december, u"ORDEM"_s, u"VALOR12"_s, 90), u"5=207 9=207"_s);

    // Looked back on from the next year, it stands in December.
    Progress progress;
    const Table before = TRGF_ANX1::GeraQuadro(
        books.year, {.scope = {.UF = u"GO"_s}, .window = {{2017, 4, 30}}, .year = 2016}, progress);
    QCOMPARE(PersonnelBooks::amounts(before, u"ORDEM"_s, u"VALOR12"_s, 90),
             u"1=121437 2=11230 3=207 4=110000 5=1707 6=900 7=600 9=207"_s);

    QCOMPARE(PersonnelBooks::amounts(compute(books.year, {.UF = u"GO"_s}), u"ORDEM"_s, u"RESTOS"_s, 90),
             u""_s);
    const PersonnelScope paulista{.UF = u"SP"_s, .PASEP = true};
    QCOMPARE(PersonnelBooks::amounts(compute(books.year, paulista), u"ORDEM"_s, u"RESTOS"_s, 90), u""_s);
}

void PersonnelExpenseTest::everythingStandsInOneLine()
{
    PersonnelBooks books;
    books.year.execute(u"UPDATE DESDIS SET TIPO = NULL WHERE FICHA = 3"_s); // 30 of element 08
    QVERIFY(april(compute(books.year, {.UF = u"GO"_s})).startsWith("1=121437 2=11230 3=207 "_L1));

    books.year.execute(u"UPDATE DESPES SET CATEC = '3.1.90.94.01' WHERE FICHA = 12"_s);
    QCOMPARE(april(compute(books.year, {.power = Power::Chamber, .chamber = 2, .UF = u"GO"_s})),
             u"1=2000 2=2000 5=2000 10=2000"_s);

    // The health programmes pay indemnities, too, and the pension fund what a court of law decided.
    books.year.execute(u"UPDATE DESPES SET VINGRUPO = '010', VINCODIGO = '101' WHERE FICHA IN (9, 14)"_s);
    const PersonnelScope inRondonia{.UF = u"RO"_s, .asTheCourtAsks = true, .excludedLinks = excluded};
    QVERIFY(april(compute(books.year, inRondonia)).endsWith(" 6=900 8=900 9=207 13=160 14=5600"_L1));
    books.year.execute(u"UPDATE DESPES SET CATEC = '3.1.90.91.23' WHERE FICHA = 2"_s);
    QVERIFY(april(compute(books.year, {.UF = u"SP"_s})).contains(" 7=600 8=800 9=155"_L1));
}

void PersonnelExpenseTest::whatNamesNoEntityIsTheTowns()
{
    PersonnelBooks books;
    books.year.execute(u"UPDATE DESDIS SET EMPRESA = NULL WHERE FICHA = 1"_s); // 1,000 of active personnel
    books.year.execute(u"UPDATE LIQUIDACAO SET VADEM = 1000.57 WHERE PKLIQ = 1"_s);
    const auto gross = [&books](const PersonnelScope &scope) {
        return compute(books.year, scope).amount(0, u"VALOR4");
    };
    QCOMPARE(gross({.UF = u"GO"_s}), 121437.57);
    QCOMPARE(gross({.power = Power::Chamber, .chamber = 2, .UF = u"GO"_s}), 2000.0);
    QCOMPARE(gross({.power = Power::Municipality, .UF = u"GO"_s}), 123437.57);
}

void PersonnelExpenseTest::whatIsCommittedMayCount()
{
    PersonnelBooks books;
    books.year.execute(u"UPDATE PARAMORC SET EMPENHADOSPR = 'S'"_s);
    QCOMPARE(april(compute(books.year, {.UF = u"PR"_s})),
             u"1=242874 2=22460 3=414 4=220000 5=4007 6=1800 7=1200 8=800 9=207"_s);
    // The year's end adds nothing to it. Only the pension fund's 207 were counted as liquidated.
    const Table december = compute(books.year, {.UF = u"PR"_s}, {2016, 12, 31});
    QCOMPARE(PersonnelBooks::amounts(december, u"ORDEM"_s, u"RESTOS"_s, 90), u""_s);
    QCOMPARE(PersonnelBooks::amounts(december, u"ORDEM"_s, u"VALOR12"_s, 90), u"5=207 9=207"_s);
}

void PersonnelExpenseTest::reservationsAreNoExpense()
{
    PersonnelBooks books;
    books.year.execute(u"UPDATE DESPES SET TPEM = 'RD' WHERE CATEC = '3.1.90.92.01'"_s);
    QVERIFY(!april(compute(books.year, {.UF = u"GO"_s})).contains(" 8="_L1));
    // An AN entry is judged by the commitment that PKEMPA names. While there is no 99, the 800
    // still count; once 99 is stored as RD, they drop out.
    books.year.execute(
        u"UPDATE DESPES SET TPEM = 'AN', PKEMPA = 99, VADEM = -1 WHERE CATEC = '3.1.90.92.01'"_s);
    QVERIFY(april(compute(books.year, {.UF = u"GO"_s})).contains(" 8=800"_L1));
    books.year.execute(u"INSERT INTO DESPES (PKEMP, TPEM) VALUES (99, 'RD')"_s);
    QVERIFY(!april(compute(books.year, {.UF = u"GO"_s})).contains(" 8="_L1));
}

void PersonnelExpenseTest::aQueryFindsJanuarysAmount()
{
    PersonnelBooks books;
    books.year.execute(u"UPDATE LIQUIDACAO SET DATAE = '2016-01-10'"_s);
    const Table lines = compute(books.year, {.UF = u"RO"_s});
    for (const int row : lines.rows()) {
        // FILTRO holds SQL that has to find the very amount of its line; lines without a query are
        // skipped.
        if (const QString query = lines.text(row, u"FILTRO"); !query.isEmpty())
            QCOMPARE(books.year.value(query).toDouble(), lines.amount(row, u"VALOR1"));
    }
}

void PersonnelExpenseTest::olderBooksLackAnOption()
{
    PersonnelBooks books;
    // A missing column has to act like the N of the books and not fail.
    books.year.execute(u"ALTER TABLE PARAMORC DROP ANX_DP_ELEMENTO_34"_s);
    QVERIFY(april(compute(books.year, {.UF = u"GO"_s})).contains(" 4=110000"_L1));
}

void PersonnelExpenseTest::incomeTaxFadesOutInParana()
{
    QCOMPARE(incomeTaxShare(2012, 8500), 0.0);
    QCOMPARE(incomeTaxShare(2015, 150000), 0.375);
    QCOMPARE(incomeTaxShare(2018, 150000), 0.0);
    QCOMPARE(incomeTaxShare(2015, 250000), 0.75);
    // Eleven years took 0.6875 off the 0.75 of 2015, which is 0.0625 a year; one more such step
    // gives the 0 of 2027.
    QCOMPARE(incomeTaxShare(2026, 250000), 0.0625);
    QCOMPARE(incomeTaxShare(2027, 250000), 0.0);
}

QTEST_GUILESS_MAIN(PersonnelExpenseTest)
#include "personnel_expense_test.moc"
