/*
 * Checks the table of guarantees that guaranteesTable builds from the sums of readGuarantees.
 * Whole tables are compared with the sample town's books; smaller cases then settle which account
 * counts on which line, which entity is read, which limit belongs to which column and how
 * thousands are rounded. The helper input fills in the revenue of last year and the usual limits,
 * and a test changes only what it is about.
 */
#include "annex/run/period_kinds.h"
#include "platform/data/cursor.h"
#include "rgf/annex03/guarantees.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class GuaranteesTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void eachAccountCountsOnItsLine();
    void oneEntityCountsAlone();
    void typedLimitsHoldForTheirColumn();
    void thousandsKeepTheShares();
};

namespace {

GuaranteesInput input(const PeriodKind &kind, int place, std::vector<double> revenues)
{
    // Each list of limits has four places, last year's and one for each of up to three periods, so
    // 22 and 19.8 hold in every column.
    return {.period = kind.period(2016, place),
            .rcl = {.previousYear = 9'000'000, .periods = std::move(revenues)},
            .limits = {.senate = {22, 22, 22, 22}, .alert = {19.8, 19.8, 19.8, 19.8}}};
}

double amount(const Table &table, int line, const QString &column)
{
    Cursor cursor(table);
    cursor.locate(u"SEQ"_s, {line});
    return cursor.amount(column);
}

} // namespace

void GuaranteesTest::agreesWithTheBooks_data()
{
    QTest::addColumn<bool>("bySemester");
    QTest::addColumn<std::vector<double>>("revenues");
    // The number of revenues also gives the period: two of them mean place 1, three mean place 2.
    // The row's name picks the books.
    QTest::newRow("quadrimester2") << false << std::vector{9'200'000.0, 9'600'000.0};
    QTest::newRow("quadrimester3") << false << std::vector{9'200'000.0, 9'600'000.0, 10'000'000.0};
    QTest::newRow("semester2") << true << std::vector{9'400'000.0, 10'000'000.0};
}

void GuaranteesTest::agreesWithTheBooks()
{
    QFETCH(const bool, bySemester);
    QFETCH(const std::vector<double>, revenues);
    SampleTown town;
    const GuaranteesInput period =
        input(bySemester ? semesters() : quadrimesters(), static_cast<int>(revenues.size()) - 1, revenues);
    const Table table = guaranteesTable(readGuarantees(town.workingYear(), period), period);
    QCOMPARE(differencesFromBooks(table, u"rgf03_"_s + QLatin1StringView(QTest::currentDataTag())),
             QString());
}

// Guarantees given grow by credits, those received by debits. The last account of each journal is no
// guarantee.
void GuaranteesTest::eachAccountCountsOnItsLine()
{
    SampleTown town;
    Connection &year = town.workingYear();
    // Empties the journal first, so that only the given entries count. An entry is an account, a
    // space and an amount, which goes into the column named by side.
    const auto enter = [&year](const QString &journal, const QString &side, const QStringList &entries) {
        year.execute(u"DELETE FROM "_s + journal);
        for (const QString &entry : entries)
            year.execute(
                u"INSERT INTO %1 (BALCO, EMPRESA, DATAE, %2) VALUES ('%3', 1, '2016-03-01', %4)"_s.arg(
                    journal, side, entry.section(u' ', 0, 0), entry.section(u' ', 1)));
    };
    enter(u"CONDIA"_s, u"CREDI"_s, {u"812990100 0.02"_s, u"811110100 9000"_s});
    enter(u"CONDIA_TCE"_s, u"DEBIT"_s,
          {u"712140100 1.10"_s, u"712140200 2.20"_s, u"712140300 4.40"_s, u"712149900 8.80"_s,
           u"712130100 16.16"_s, u"712130200 32.32"_s, u"712130300 64.64"_s, u"712139900 128.28"_s,
           u"712150100 9000"_s});
    // Has to come after enter, which would delete it with the rest of the journal. The account
    // counts here, though not in CONDIA.
    year.execute(
        u"INSERT INTO CONDIA_TCE (BALCO, EMPRESA, DATAE, CREDI) VALUES ('811110100', 1, '2016-03-01', 0.01)"_s);
    year.execute(
        u"INSERT INTO CONDIA_TCE (BALCO, EMPRESA, DATAE, CREDI) VALUES ('812130100', 1, '2016-03-01', 9000)"_s);

    const GuaranteesInput period = input(quadrimesters(), 0, {9'200'000});
    const Table table = guaranteesTable(readGuarantees(year, period), period);
    QStringList shown;
    for (const int line : {5, 6, 13, 14, 16, 17, 7, 18})
        shown << QString::number(amount(table, line, u"QUADR1"_s));
    QCOMPARE(shown.join(u' '), u"0.01 0.02 3.3 13.2 48.48 192.92 0.03 257.9"_s);
}

// The fund answers for 5000; the town's own journal has nothing of it.
void GuaranteesTest::oneEntityCountsAlone()
{
    SampleTown town;
    GuaranteesInput fund = input(quadrimesters(), 0, {9'200'000});
    fund.entity = u"3"_s;
    const Table table = guaranteesTable(readGuarantees(town.workingYear(), fund), fund);
    QCOMPARE(amount(table, 7, u"EXER_ANT"_s), 0.0);
    QCOMPARE(amount(table, 7, u"QUADR1"_s), 5000.0);
    QCOMPARE(amount(table, 18, u"QUADR1"_s), 0.0);
}

void GuaranteesTest::typedLimitsHoldForTheirColumn()
{
    GuaranteesInput typed = input(quadrimesters(), 1, {1000, 2000});
    // The first place is last year's, so 22 belongs to the first quadrimester and 32 to the
    // second: 22 % of 1000 is 220, 32 % of 2000 is 640, and the alert at 30 % is 600.
    typed.limits = {.senate = {0, 22, 32}, .alert = {0, 19.8, 30}};
    // The limits depend on the revenue alone, so no sums are needed.
    const Table table = guaranteesTable({}, typed);
    QCOMPARE(amount(table, 10, u"QUADR1"_s), 220.0);
    QCOMPARE(amount(table, 10, u"QUADR2"_s), 640.0);
    QCOMPARE(amount(table, 11, u"QUADR2"_s), 600.0);
}

void GuaranteesTest::thousandsKeepTheShares()
{
    SampleTown town;
    const GuaranteesInput period = input(quadrimesters(), 0, {9'234'567.89});
    const LineSums sums = readGuarantees(town.workingYear(), period);
    const Table whole = guaranteesTable(sums, period);
    const Table thousands = guaranteesTable(sums, period, 1000);
    QCOMPARE(amount(thousands, 7, u"QUADR1"_s), 235.0);
    // 22 % of 9234567.89 is 2031604.94, which is 2031.6 in thousands with two decimals.
    QCOMPARE(amount(thousands, 10, u"QUADR1"_s), 2031.6);
    // A share has no unit, so dividing the amounts by 1000 must not change it, not even through
    // rounding.
    QCOMPARE(amount(thousands, 9, u"QUADR1"_s), amount(whole, 9, u"QUADR1"_s));
}

QTEST_GUILESS_MAIN(GuaranteesTest)
#include "guarantees_test.moc"
