/*
 * Traces the way back from an exceeded limit to the periods in which it is checked. writeShare
 * stores shares by period, returnToLimit searches them for the excess, and printedTrajectory makes
 * three periods and nine percentages of it. A trajectory typed by hand takes another way:
 * addTrajectory makes its row and Apurar completes it before it is printed. described turns both
 * into the same kind of text, so they can be compared alike.
 */
#include "rgf/annex01/trajectory.h"

#include <QTest>

using namespace Qt::StringLiterals;

// How a town comes back under the limit, from what earlier periods stored and from what somebody typed.
class ReturnToLimitTest : public QObject
{
    Q_OBJECT

private slots:
    void beginsWithTheOldestExcess_data();
    void beginsWithTheOldestExcess();
    void aPeriodIsStoredOnce();
    void olderSharesAreOfQuadrimesters();
    void lastYearKnowsItsSharesBest();
    void typedTermsHaveTheirCheckpoints_data();
    void typedTermsHaveTheirCheckpoints();
    void theCourtOfRondoniaNumbersPeriodsFromSeven();
};

namespace {

const PersonnelLimits limits = limitsOf(Power::Executive);

LimitPeriod quadrimester(int year, int number)
{
    return {LimitPeriod::Quadrimester, year, number};
}

// The percentages come in a fixed order: limit, share, excess, a third of the excess, share
// allowed next, share reached, excess left, limit again and last share. QString::number keeps six
// significant digits, so 1.55 / 3 prints as 0.516667.
QString described(const PrintedTrajectory &trajectory)
{
    QStringList texts;
    for (const LimitPeriod &period : trajectory.periods)
        texts << u"%1 %2"_s.arg(period.year).arg(period.name());
    for (const double percentage : trajectory.percentages)
        texts << QString::number(percentage);
    return texts.join(u", "_s);
}

} // namespace

void ReturnToLimitTest::beginsWithTheOldestExcess_data()
{
    QTest::addColumn<QList<double>>("shares"); // of the last three quadrimesters
    QTest::addColumn<QString>("way");
    QTest::addColumn<bool>("isWorthChecking");
    // 54 equals the limit and isn't over it, so no way back begins.
    QTest::newRow("never") << QList<double>{50, 54, 53} << u""_s << false;
    // 57 is 3 over the limit, and a third of that has to go first, which allows 56. The 55 reached
    // leaves 1 over. That 55 is an excess, too, but begins no way of its own, because the older
    // one comes first.
    QTest::newRow("two periods back")
        << QList<double>{57, 55, 53.5}
        << u"2024 3º Quadrimestre, 2025 1º Quadrimestre, 2025 2º Quadrimestre, 54, 57, 3, 1, 56, 55, 1, 54, 53.5"_s
        << true;
    // 53 lies below the limit, so the excess left is 0 and not -1. The last 0 belongs to a period
    // after the current one.
    QTest::newRow("the last one")
        << QList<double>{50, 57, 53}
        << u"2025 1º Quadrimestre, 2025 2º Quadrimestre, 2025 3º Quadrimestre, 54, 57, 3, 1, 56, 53, 0, 54, 0"_s
        << true;
    // 60 - 54 = 6 and a third of it is 2, so 58 is allowed next. Both checkpoints still lie ahead
    // and show 0.
    QTest::newRow("now")
        << QList<double>{50, 50, 60}
        << u"2025 2º Quadrimestre, 2025 3º Quadrimestre, 2026 1º Quadrimestre, 54, 60, 6, 2, 58, 0, 0, "
           "54, 0"_s
        << true;
    QTest::newRow("without the years before")
        << QList<double>{0, 0, 57}
        << u"2025 2º Quadrimestre, 2025 3º Quadrimestre, 2026 1º Quadrimestre, 54, 57, 3, 1, 56, 0, 0, 54, 0"_s
        << true;
}

void ReturnToLimitTest::beginsWithTheOldestExcess()
{
    QFETCH(QList<double>, shares);
    QFETCH(QString, way);
    QFETCH(bool, isWorthChecking);
    const LimitPeriod current = quadrimester(2025, 2);
    Table stored(personnelSharesFields());
    for (int place = 0; place < 3; ++place) {
        // A 0 in the data means that no row is stored for the period. Place 2 is the current
        // period and place 0 the one two before it.
        if (shares[place] != 0)
            writeShare(stored, current.plus(place - 2), 100, shares[place], shares[place], limits);
    }
    // What was reported for a later period once doesn't belong into this one.
    writeShare(stored, current.plus(1), 100, 70, 70, limits);
    const ReturnToLimit found = returnToLimit(stored, current, limits);
    // The 70 of the later period would show as the last percentage of "the last one" if it were
    // read.
    QCOMPARE(found.exceeded ? described(printedTrajectory(found, limits)) : QString(), way);
    QCOMPARE(found.isWorthChecking(), isWorthChecking);
}

void ReturnToLimitTest::aPeriodIsStoredOnce()
{
    Table stored(personnelSharesFields());
    writeShare(stored, quadrimester(2025, 1), 100, 55, 55, limits);
    // The same period again, so 54 replaces 55 in its row. The semester below has the same year
    // and number but is of another kind and gets a row of its own.
    writeShare(stored, quadrimester(2025, 1), 100, 54, 54, limits);
    writeShare(stored, {LimitPeriod::Semester, 2025, 1}, 100, 55, 55, limits);
    QCOMPARE(stored.count(), 2);
    QVERIFY(!stored.value(0, u"SIT").toBool()); // at the limit isn't over it
    QVERIFY(stored.value(1, u"SIT").toBool());
}

void ReturnToLimitTest::olderSharesAreOfQuadrimesters()
{
    Table old({{u"ANO"_s, FieldType::Integer},
               {u"QUADRIMESTRE"_s, FieldType::Integer},
               {u"PERC"_s, FieldType::Float}});
    old.append({{u"ANO", 2012}, {u"QUADRIMESTRE", 2}, {u"PERC", 51.5}});
    // The second call meets a table that is already converted and has to leave it unchanged.
    const Table converted = withPeriodKinds(withPeriodKinds(old));
    QCOMPARE(converted.count(), 1);
    QCOMPARE(converted.amount(*shareRow(converted, quadrimester(2012, 2)), u"PERC"), 51.5);
}

// They were wrong, or missing, when the new year began.
void ReturnToLimitTest::lastYearKnowsItsSharesBest()
{
    Table stored(personnelSharesFields());
    Table lastYears(personnelSharesFields());
    const auto write = [](Table &shares, const LimitPeriod &period, double share) {
        writeShare(shares, period, 100, share, share, limits);
    };
    // 2016 is earlier than the 2017 passed below, so 55.55 takes the place of this 53.99 and the
    // 52.02 is added. 2017 isn't: its 53.01 stays and the 99 is ignored, which makes three rows.
    write(stored, quadrimester(2016, 3), 53.99);
    write(stored, quadrimester(2017, 1), 53.01);
    write(lastYears, quadrimester(2016, 2), 52.02);
    write(lastYears, quadrimester(2016, 3), 55.55);
    write(lastYears, quadrimester(2017, 1), 99);
    const Table known = withEarlierYears(stored, lastYears, 2017);
    QCOMPARE(known.count(), 3);
    // The excess exists only through last year's 55.55: 1.55 over the limit, a third is 0.516667,
    // and 55.0333 is allowed next.
    QCOMPARE(described(printedTrajectory(returnToLimit(known, quadrimester(2017, 1), limits), limits)),
             u"2016 3º Quadrimestre, 2017 1º Quadrimestre, 2017 2º Quadrimestre, 54, 55.55, 1.55, 0.516667, "
             "55.0333, 53.01, 0, 54, 0"_s);
    QCOMPARE(withEarlierYears(stored, std::nullopt, 2017).count(), 2);
}

void ReturnToLimitTest::typedTermsHaveTheirCheckpoints_data()
{
    QTest::addColumn<QString>("exceeded");
    QTest::addColumn<QString>("normal");
    QTest::addColumn<QString>("doubled");
    // The normal term checks one and two periods after the excess, the doubled one two and four.
    // After the first quadrimester of 2016 these are the third and then the second of 2017.
    QTest::newRow("Q1") << u"1º Quadrimestre"_s << u"2016 2º Quadrimestre, 2016 3º Quadrimestre"_s
                        << u"2016 3º Quadrimestre, 2017 2º Quadrimestre"_s;
    QTest::newRow("Q2") << u"2º Quadrimestre"_s << u"2016 3º Quadrimestre, 2017 1º Quadrimestre"_s
                        << u"2017 1º Quadrimestre, 2017 3º Quadrimestre"_s;
    QTest::newRow("Q3") << u"3º Quadrimestre"_s << u"2017 1º Quadrimestre, 2017 2º Quadrimestre"_s
                        << u"2017 2º Quadrimestre, 2018 1º Quadrimestre"_s;
    // With two periods a year, four periods after the first semester of 2016 is the first of 2018.
    QTest::newRow("S1") << u"1º Semestre"_s << u"2016 2º Semestre, 2017 1º Semestre"_s
                        << u"2017 1º Semestre, 2018 1º Semestre"_s;
    QTest::newRow("S2") << u"2º Semestre"_s << u"2017 1º Semestre, 2017 2º Semestre"_s
                        << u"2017 2º Semestre, 2018 2º Semestre"_s;
}

void ReturnToLimitTest::typedTermsHaveTheirCheckpoints()
{
    QFETCH(QString, exceeded);
    for (const Term term : {Term::Normal, Term::Doubled}) {
        QFETCH(QString, normal);
        QFETCH(QString, doubled);
        Table typed(trajectoryFields());
        const int row = addTrajectory(typed, term, LimitPeriod::named(exceeded, 2016), limits);
        // The typed shares have to be set before Apurar, which derives the rest from them: 57.3 -
        // 54 = 3.3, a third is 1.1, so 56.2 is allowed, and 55 is still 1 over.
        typed.set(row, u"Q1B", 57.3);
        typed.set(row, u"Q2F", 55);
        Apurar(typed, row);
        // The term moves the checkpoints but not the percentages, so one expected text serves
        // both.
        QCOMPARE(described(printedTrajectory(typed, row, term)),
                 u"2016 %1, %2, 54, 57.3, 3.3, 1.1, 56.2, 55, 1, 54, 0"_s.arg(
                     exceeded, term == Term::Normal ? normal : doubled));
    }
}

void ReturnToLimitTest::theCourtOfRondoniaNumbersPeriodsFromSeven()
{
    Table stored(personnelSharesFields());
    writeShare(stored, quadrimester(2016, 2), 100, 57, 57, limits);
    const Table row = returnToLimitForSigap(
        printedTrajectory(returnToLimit(stored, quadrimester(2016, 2), limits), limits));
    // Quadrimesters 1 to 3 become 7 to 9. The excess of the second is 8, the next period is 9, and
    // the last one, the first of 2017, is 7 with its year in ExercicioC.
    QCOMPARE(row.text(0, u"ExercicioC") + row.text(0, u"QuadA") + row.text(0, u"QuadB") +
                 row.text(0, u"QuadC"),
             u"2017897"_s);
    // A third of the excess of 3 is gone by then: 57 - 1 = 56.
    QCOMPARE(row.amount(0, u"Quad1Lim"), 56.0);
}

QTEST_GUILESS_MAIN(ReturnToLimitTest)
#include "return_to_limit_test.moc"
