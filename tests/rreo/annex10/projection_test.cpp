/*
 * Checks the projection's table of years: how it grows from one exercise to the next, and how
 * balances are carried along it. The first test saves its table in the fixture's store, where the
 * next prepare finds it. The second computes on a table in memory and needs no store.
 */
#include "rreo/annex10/projection.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ProjectionTest : public QObject
{
    Q_OBJECT

private slots:
    void eachExerciseAddsItsYears();
    void balancesGoOnFromYearToYear();

private:
    ScratchDatabase m_database;
    StoredDatasets m_store{[this]() -> Connection & { return m_database.connection(); }};
};

void ProjectionTest::eachExerciseAddsItsYears()
{
    Table years = projection::prepare(m_store, 2024);
    QCOMPARE(years.count(), 75);
    QCOMPARE(years.integer(0, u"ANO"), 2023);
    QCOMPARE(years.integer(74, u"ANO"), 2097);
    years.set(0, u"RECEITA", 5);
    m_store.SAVE_XML_DB(years, projection::name);

    // The 75 years from 2023 to 2097 stay, with the revenue typed for the first of them, and 2025
    // adds 2098 alone.
    years = projection::prepare(m_store, 2025);
    QCOMPARE(years.count(), 76);
    QCOMPARE(years.amount(0, u"RECEITA"), 5.0);
    QCOMPARE(years.integer(75, u"ANO"), 2098);
    QCOMPARE(projection::prepare(m_store, 2023).integer(0, u"ANO"), 2022); // in order, whatever came first
}

void ProjectionTest::balancesGoOnFromYearToYear()
{
    Table years(projection::fields());
    years.append({{u"ANO", 2025}, {u"RECEITA", 50}, {u"DESPESA", 80}});
    years.append({{u"ANO", 2023}, {u"RECEITA", 9}, {u"SALDO", 7}}); // of an earlier exercise
    years.append({{u"ANO", 2024}, {u"RECEITA", 300}, {u"DESPESA", 100}});
    years.append({{u"ANO", 2026}, {u"RECEITA", 0.3}, {u"DESPESA", 0.1}});
    // 2024, the year before the exercise, closes with the given 1000. From there 1000 + 50 - 80 =
    // 970 and 970 + 0.3 - 0.1 = 970.2, though the rows aren't in order.
    projection::compute(years, 2025, 1000);
    QString amounts;
    for (const int row : years.rows())
        amounts += u"%1: %2 %3; "_s.arg(years.integer(row, u"ANO"))
                       .arg(years.amount(row, u"RECALCULADO"))
                       .arg(years.amount(row, u"SALDO"));
    QCOMPARE(amounts, u"2025: -30 970; 2023: 9 7; 2024: 200 1000; 2026: 0.2 970.2; "_s);
}

QTEST_GUILESS_MAIN(ProjectionTest)
#include "projection_test.moc"
