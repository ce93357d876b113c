/*
 * Checks the credit operations without a form, in the two steps a caller takes: TRGF_ANX4::read
 * collects the amounts from the year's books, and GeraQuadro turns them into numbered lines with
 * the limits. Both steps get the same CreditInput, which holds the period, the revenue, the typed
 * operations and the entity. Tests that need books open their own SampleTown and may change it
 * freely; the test of the limits passes nothing read, so that the typed amounts stand alone.
 */
#include "annex/run/period_kinds.h"
#include "platform/data/cursor.h"
#include "rgf/annex04/uRGF_ANX4.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class CreditOperationsTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void theSemestersAddUpToTheYear();
    void typedOperationsCountWithinTheLimits();
    void eachPeriodHasItsTypedColumn();
    void oneEntityCountsAlone();
    void operationsOfAnyOtherKindAreInTheTotal();
};

namespace {

// Gives the two figures of the line with this ORDEM as "period accumulated", to be compared in one
// go. The number must be one the table has.
QString line(const Table &table, int number)
{
    Cursor cursor(table);
    cursor.locate(u"ORDEM"_s, {number});
    return cursor.text(u"PERIODO") + u' ' + cursor.text(u"ACUMULADO");
}

} // namespace

void CreditOperationsTest::agreesWithTheBooks_data()
{
    // The tag of a row is also the end of the name of the expected figures: "semester2" is
    // compared with rgf04_semester2.
    QTest::addColumn<bool>("bySemester");
    QTest::addColumn<double>("RCL");
    QTest::newRow("quadrimester2") << false << 9'600'000.0;
    QTest::newRow("semester2") << true << 10'000'000.0;
}

void CreditOperationsTest::agreesWithTheBooks()
{
    QFETCH(const bool, bySemester);
    QFETCH(const double, RCL);
    SampleTown town;
    // Periods count from 0, so 1 is the second quadrimester or the second semester, depending on
    // the kind chosen.
    const CreditInput input{.period = creditPeriods().kinds.at(bySemester ? 1 : 0).period(2016, 1),
                            .RCL = RCL};
    const Table table = TRGF_ANX4::GeraQuadro(TRGF_ANX4::read(town.workingYear(), input), input);
    QCOMPARE(differencesFromBooks(table, u"rgf04_"_s + QLatin1StringView(QTest::currentDataTag())),
             QString());
}

void CreditOperationsTest::theSemestersAddUpToTheYear()
{
    SampleTown town;
    Connection &year = town.workingYear();
    // Clears the sample's entries, so that the three contracts below are all that counts.
    year.execute(u"DELETE FROM CONDIA_TCE"_s);
    // The first two dates lie on either side of the end of the first semester. Cents are used so
    // that an inexact sum would show in the text.
    for (const QString &contract :
         {u"'2016-06-30', 1000.10"_s, u"'2016-07-01', 2000.25"_s, u"'2016-12-31', 300.40"_s})
        year.execute(
            u"INSERT INTO CONDIA_TCE (BALCO, UG, DATAE, CREDI) VALUES ('812320100', 1, %1)"_s.arg(contract));
    const auto opened = [&year](int semester) {
        const CreditInput input{.period = creditPeriods().kinds.back().period(2016, semester),
                                .RCL = 1'000'000};
        return line(TRGF_ANX4::GeraQuadro(TRGF_ANX4::read(year, input), input), 7);
    };
    QCOMPARE(opened(0), u"1000.1 1000.1"_s);
    // 2000.25 + 300.40 = 2300.65 in the semester, and with the 1000.10 of the first one 3300.75 in
    // the year.
    QCOMPARE(opened(1), u"2300.65 3300.75"_s);
}

// The limits by hand, from a revenue of 1,000,000.
void CreditOperationsTest::typedOperationsCountWithinTheLimits()
{
    const CreditInput input{
        .period = quadrimesters().period(2016, 0), .RCL = 1'000'000, .typed = {30'000, 20'000, 5'000}};
    const Table whole = TRGF_ANX4::GeraQuadro({}, input);
    QCOMPARE(line(whole, 40), u"50000 5"_s);
    QCOMPARE(line(whole, 50), u"30000 3"_s);
    QCOMPARE(line(whole, 60), u"160000 16"_s);
    QCOMPARE(line(whole, 70), u"144000 14.4"_s);
    QCOMPARE(line(whole, 80), u"5000 0.5"_s);
    QCOMPARE(line(whole, 90), u"70000 7"_s);
    QCOMPARE(line(whole, 100), u"30000 3"_s);
    // The divisor applies to the amounts alone: 144,000 becomes 144, while 14.4% stays as it is.
    const Table thousands = TRGF_ANX4::GeraQuadro({}, input, 1000);
    QCOMPARE(line(thousands, 40), u"50 5"_s);
    QCOMPARE(line(thousands, 70), u"144 14.4"_s);
}

void CreditOperationsTest::eachPeriodHasItsTypedColumn()
{
    Table grid({{u"SEQ"_s, FieldType::Integer},
                {u"QUAD1"_s, FieldType::Float},
                {u"QUAD2"_s, FieldType::Float},
                {u"QUAD3"_s, FieldType::Float}});
    // The factors 1, 10 and 100 tell the columns apart and SEQ the rows, so a value taken from the
    // wrong cell can't pass.
    for (const int SEQ : {1, 2, 3})
        grid.append({{u"SEQ", SEQ}, {u"QUAD1", SEQ}, {u"QUAD2", 10 * SEQ}, {u"QUAD3", 100 * SEQ}});
    using Typed = std::array<double, 3>;
    QCOMPARE(typedOperations(grid, quadrimesters().period(2016, 0)), (Typed{1, 2, 3}));
    QCOMPARE(typedOperations(grid, quadrimesters().period(2016, 2)), (Typed{100, 200, 300}));
    // The grid has no columns for semesters: the first takes QUAD2 and the second QUAD3.
    QCOMPARE(typedOperations(grid, semesters().period(2016, 0)), (Typed{10, 20, 30}));
    QCOMPARE(typedOperations(grid, semesters().period(2016, 1)), (Typed{100, 200, 300}));
}

void CreditOperationsTest::oneEntityCountsAlone()
{
    SampleTown town;
    const CreditInput input{.period = quadrimesters().period(2016, 2), .RCL = 1'000'000, .entity = u"3"_s};
    const Table table = TRGF_ANX4::GeraQuadro(TRGF_ANX4::read(town.workingYear(), input), input);
    QCOMPARE(line(table, 1), u"0 0"_s); // the fund borrows nothing
}

// As in the Treasury's sheet. The instalments of taxes are 9,000 of the 24,000.
void CreditOperationsTest::operationsOfAnyOtherKindAreInTheTotal()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE STN_SQL SET ITEM = 29 WHERE ANEXO = 'RGF04' AND ITEM = 22"_s);
    const CreditInput input{.period = quadrimesters().period(2016, 1), .RCL = 9'600'000};
    const Table table = TRGF_ANX4::GeraQuadro(TRGF_ANX4::read(town.workingYear(), input), input);
    QCOMPARE(line(table, 29), u"9000 9000"_s);
    QCOMPARE(line(table, 20), u"24000 24000"_s);
}

QTEST_GUILESS_MAIN(CreditOperationsTest)
#include "credit_operations_test.moc"
