/*
 * Checks what readDebt adds up from the journal CONDIA_TCE and how the two GeraQuadro turn the
 * same sums into the town's table and the pension system's. One test compares whole tables with
 * the sample town's books. The others enter a few amounts in Books, a small year with four
 * accounts, so that the expected numbers can be added up by hand. The entity, the fund link and
 * the period in DebtInput decide which entries count and where.
 */
#include "annex/run/period_kinds.h"
#include "rgf/annex02/uRGF_ANX2.h"
#include "rgf/annex02/uRGF_ANX2_PR.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ConsolidatedDebtTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void missingMoneyIsToldAndNotAdded();
    void aFundLinkMovesMoneyToThePensionSystem_data();
    void aFundLinkMovesMoneyToThePensionSystem();
    void oneEntityCountsAlone();
    void semestersCloseInJuneAndDecember();
    void sharesAreTheSameInThousands();
};

namespace {

// A few accounts: bonds are owed (line 2), banks owned (21), bills still to pay (23), pensions promised.
struct Books
{
    Books()
    {
        year.execute(u"INSERT INTO CADCLI (EMPRESA, MEXER) VALUES (1, '2016')"_s);
        // Money of entity 3, which has type 8, goes to the pension system's table, that of the
        // other two to the town's.
        for (const char *entity : {"1, 1, 'A'", "2, 2, 'B'", "3, 8, 'C'"})
            insert(u"TABEMPRESA (EMPRESA, TIPO, NOME)"_s, entity);
        for (const char *account : {"'BONDS'", "'BANKS'", "'BILLS'", "'PENSIONS'"})
            insert(u"CONPLA_TCE (BALCO)"_s, account);
        const QString chosen = u"STN_SQL (ID, EXERCICIO, ANEXO, ITEM, BALCO, TIPO)"_s;
        for (const char *line :
             {"1, '2016', 'RGF02', 2, 'BONDS', 'S'", "2, '2016', 'RGF02', 21, 'BANKS', 'U'",
              "3, '2016', 'RGF02', 21, 'BANKS', 'S'", // chosen twice, counted once
              "4, '2016', 'RGF02', 23, 'BILLS', 'S'", "5, '2015', 'RGF02', 23, 'BONDS', 'S'",
              "6, '2016', 'RGF02_PR', 2, 'PENSIONS', 'S'", "7, '2016', 'RGF02_PR', 5, 'BANKS', 'S'"})
            insert(chosen, line);
    }

    void insert(const QString &into, const char *values)
    {
        // The values go into the statement as they stand, so callers write the quotes around texts
        // themselves.
        year.execute(u"INSERT INTO %1 VALUES (%2)"_s.arg(into, QLatin1StringView(values)));
    }

    // Account, entity, day, kind, debit, credit and the fund link.
    void enter(const char *entry)
    {
        insert(u"CONDIA_TCE (BALCO, UG, EMPRESA, DATAE, IE, DEBIT, CREDI, VINGRUPO, VINCODIGO)"_s, entry);
    }

    ScratchDatabase database;
    // Refers to the connection of database and so has to be declared after it.
    Connection &year = database.connection();
};

// Takes the first row with that number. Without one the result is empty, which fails the
// comparison, since no expected text is empty.
QString amounts(const Table &table, const QString &key, int line, const QStringList &columns)
{
    for (const int row : table.rows()) {
        if (table.integer(row, key) != line)
            continue;
        QStringList texts;
        for (const QString &column : columns)
            texts << table.text(row, column);
        return texts.join(u' ');
    }
    return {};
}

QString townLine(const Table &table, int line)
{
    return amounts(table, u"ORDEM"_s, line, {u"EXER_ANT"_s, u"QUADR1"_s, u"QUADR2"_s, u"QUADR3"_s});
}

QString pensionLine(const Table &table, int line)
{
    return amounts(table, u"SEQ"_s, line, {u"EXERC_ANT"_s, u"QUAD1"_s, u"QUAD2"_s, u"QUAD3"_s});
}

// The place counts from 0, and there is one revenue for each period up to it: place 1 gives two of
// 2000.
DebtInput quadrimester(int place)
{
    return {.period = quadrimesters().period(2016, place),
            .rcl = {.previousYear = 1000,
                    .periods = std::vector<double>(static_cast<std::size_t>(place) + 1, 2000)}};
}

} // namespace

void ConsolidatedDebtTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("place");
    QTest::newRow("quadrimester2") << 1;
    QTest::newRow("quadrimester3") << 2;
}

void ConsolidatedDebtTest::agreesWithTheBooks()
{
    QFETCH(const int, place);
    // The row's name also picks the books to compare with, so place 1 has to be called
    // quadrimester2.
    const QString name = QString::fromLatin1(QTest::currentDataTag());
    SampleTown town;
    DebtInput input = quadrimester(place);
    const std::vector<double> revenues{9'200'000, 9'600'000, 10'000'000};
    input.rcl = {.previousYear = 9'000'000, .periods = {revenues.begin(), revenues.begin() + place + 1}};
    const LineSums sums = readDebt(town.workingYear(), input);
    QCOMPARE(differencesFromBooks(TRGF_ANX2::GeraQuadro(sums, input), u"rgf02_"_s + name), QString());
    QCOMPARE(differencesFromBooks(TRGF_ANX2_PR::GeraQuadro(sums, input), u"rgf02_pension_"_s + name),
             QString());
}

// Deductions of -10 leave the debt as it is.
void ConsolidatedDebtTest::missingMoneyIsToldAndNotAdded()
{
    Books books;
    // Kinds 1 and 3 on 1 January count as balances brought from last year. The entry of kind 4
    // shows only from the quadrimester of its day.
    books.enter("'BONDS', 1, 1, '2016-01-01', 1, 0, 500, NULL, NULL");
    books.enter("'BANKS', 1, 1, '2016-01-01', 3, 40, 0, NULL, NULL");
    books.enter("'BILLS', 1, 1, '2016-06-30', 4, 0, 50, NULL, NULL");
    const DebtInput input = quadrimester(1);
    const Table debt = TRGF_ANX2::GeraQuadro(readDebt(books.year, input), input);
    QCOMPARE(townLine(debt, 1), u"500 500 500 0"_s);
    QCOMPARE(townLine(debt, 20), u"40 40 0 0"_s);
    QCOMPARE(townLine(debt, 30), u"460 460 500 0"_s);
    QCOMPARE(townLine(debt, 130), u"0 0 10 0"_s);
    // 460 of 1000 is 46 %, 460 of 2000 is 23 % and 500 of 2000 is 25 %.
    QCOMPARE(townLine(debt, 60), u"46 23 25 0"_s);
    // The limit, 120 % of 2000, stands in QUADR1 although the period is the second quadrimester.
    QCOMPARE(townLine(debt, 70), u"0 2400 0 0"_s);
}

void ConsolidatedDebtTest::aFundLinkMovesMoneyToThePensionSystem_data()
{
    QTest::addColumn<QString>("link");
    QTest::addColumn<QString>("town");
    QTest::addColumn<QString>("pensions");

    QTest::newRow("none") << QString() << u"0 107 0 0"_s << u"0 1000  "_s;
    QTest::newRow("whole") << u"600001"_s << u"0 105 0 0"_s << u"0 1002  "_s;
    QTest::newRow("its group") << u"600%"_s << u"0 101 0 0"_s << u"0 1006  "_s;
    QTest::newRow("no link at all") << u"' OR 1=1 --"_s << u"0 107 0 0"_s << u"0 1000  "_s;
}

void ConsolidatedDebtTest::aFundLinkMovesMoneyToThePensionSystem()
{
    QFETCH(const QString, link);
    Books books;
    books.enter("'BANKS', 1, 1, '2016-02-01', 4, 100, 0, NULL, NULL");
    books.enter("'BANKS', 1, 1, '2016-02-01', 4, 1, 0, '601', '001'");
    books.enter("'BANKS', 1, 1, '2016-02-01', 4, 2, 0, '600', '001'");
    books.enter("'BANKS', 1, 1, '2016-02-01', 4, 4, 0, '600', '002'");
    books.enter("'BANKS', 3, 3, '2016-02-01', 4, 1000, 0, NULL, NULL");
    DebtInput input = quadrimester(0);
    input.pensionLink = link;
    const LineSums sums = readDebt(books.year, input);
    QTEST(townLine(TRGF_ANX2::GeraQuadro(sums, input), 21), "town");
    QTEST(pensionLine(TRGF_ANX2_PR::GeraQuadro(sums, input), 5), "pensions");
}

void ConsolidatedDebtTest::oneEntityCountsAlone()
{
    Books books;
    books.enter("'BANKS', 1, 1, '2016-02-01', 4, 100, 0, NULL, NULL");
    books.enter("'BANKS', 2, 2, '2016-02-01', 4, 30, 0, NULL, NULL");
    books.enter("'BANKS', 3, 3, '2016-02-01', 4, 1000, 0, NULL, NULL");
    DebtInput input = quadrimester(0);
    input.entity = u"2"_s;
    const LineSums sums = readDebt(books.year, input);
    // Only the 30 of entity 2 counts; the fund's 1000 is left out of the pension table too.
    QCOMPARE(townLine(TRGF_ANX2::GeraQuadro(sums, input), 21), u"0 30 0 0"_s);
    QCOMPARE(pensionLine(TRGF_ANX2_PR::GeraQuadro(sums, input), 5), u"0 0  "_s);
}

void ConsolidatedDebtTest::semestersCloseInJuneAndDecember()
{
    Books books;
    // The last day of June belongs to the first semester and 1 July to the second, which gives
    // 1000, 1100 and 1110. Quadrimesters would put both days into the same period.
    books.enter("'PENSIONS', 3, 3, '2016-01-01', 1, 0, 1000, NULL, NULL");
    books.enter("'PENSIONS', 3, 3, '2016-06-30', 4, 0, 100, NULL, NULL");
    books.enter("'PENSIONS', 3, 3, '2016-07-01', 4, 0, 10, NULL, NULL");
    const DebtInput input{.period = semesters().period(2016, 1), .rcl = {.periods = {2000, 2000}}};
    const Table pensions = TRGF_ANX2_PR::GeraQuadro(readDebt(books.year, input), input);
    QCOMPARE(pensionLine(pensions, 9), u"1000 1100 1110 0"_s);
    // These columns are named by their distance from the period: BIM_ANT is the first semester
    // here, BIM_ATUAL the second.
    QCOMPARE(amounts(TRGF_ANX2_PR::lastPeriod(pensions, input.period), u"SEQ"_s, 2,
                     {u"EXER_ANT"_s, u"BIM_ANT"_s, u"BIM_ATUAL"_s}),
             u"1000 1100 1110"_s);
}

void ConsolidatedDebtTest::sharesAreTheSameInThousands()
{
    Books books;
    books.enter("'BONDS', 1, 1, '2016-01-01', 1, 0, 123454.99, NULL, NULL");
    DebtInput input = quadrimester(0);
    input.rcl = {.previousYear = 345678.9, .periods = {456789.12}};
    const LineSums sums = readDebt(books.year, input);
    const Table whole = TRGF_ANX2::GeraQuadro(sums, input);
    const Table thousands = TRGF_ANX2::GeraQuadro(sums, input, 1000);
    QCOMPARE(townLine(thousands, 1), u"123.45 123.45 0 0"_s);
    QCOMPARE(townLine(thousands, 40), u"345.68 456.79 0 0"_s);
    // The share must come from the amounts before rounding: 123454.99 of 345678.9 is 35.7138 %,
    // while 123.45 of 345.68 would give 35.7122 %.
    QCOMPARE(townLine(thousands, 50), townLine(whole, 50));
    QCOMPARE(townLine(whole, 50), u"35.7138 27.0267 0 0"_s);
    QCOMPARE(townLine(thousands, 71), u"0 493.33 0 0"_s);
}

QTEST_GUILESS_MAIN(ConsolidatedDebtTest)
#include "consolidated_debt_test.moc"
