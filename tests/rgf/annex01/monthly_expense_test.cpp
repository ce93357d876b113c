/*
 * Works out twelve months of personnel expense from test books and compares them as strings such
 * as "2=11230", a line's number and its amount. Calcula_Despesa fills the table; takeTypedMonths
 * and Calcula_Totais_DP_MES then change that same table, the one filling months without books, the
 * other adding totals and percentages.
 */
#include "personnel_books.h"
#include "rgf/annex01/monthly_expense.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Personnel expense of any twelve months, in every state.
class MonthlyExpenseTest : public QObject
{
    Q_OBJECT

private slots:
    void eachLineHasItsMovements_data();
    void eachLineHasItsMovements();
    void aWindowMayReachIntoTheYearBefore();
    void decemberCountsWhatIsUnpaid();
    void typedMonthsStandInForMissingBooks();
};

namespace {

TwelveMonths equalMonths()
{
    TwelveMonths revenue;
    revenue.fill(100000);
    return revenue;
}

Table compute(const RunDatabases &databases, const PersonnelScope &scope, const PersonnelWindow &window)
{
    Progress progress;
    return Calcula_Despesa(databases, scope, window, equalMonths(), progress);
}

QString lines(const Table &months, const QString &column, int lastLine = 17)
{
    return PersonnelBooks::amounts(months, u"Tipo"_s, column, lastLine);
}

const QString excluded = u"010101"_s;
const PersonnelScope executive{.UF = u"GO"_s};

} // namespace

void MonthlyExpenseTest::eachLineHasItsMovements_data()
{
    QTest::addColumn<PersonnelScope>("scope");
    QTest::addColumn<QString>("april");
    const auto add = [](const char *name, const PersonnelScope &scope, const char *april) {
        QTest::newRow(name) << scope << QString::fromLatin1(april);
    };
    // The lines add up within a row: 1 is the sum of 2 to 4 (11230 + 207 + 110000 = 121437), and 5
    // that of the deductions below it (900 + 600 + 1700 + 207 = 3407).
    add("executive", executive, "1=121437 2=11230 3=207 4=110000 5=3407 6=900 7=600 8=1700 9=207");
    add("chamber", {.power = Power::Chamber, .chamber = 2, .UF = u"GO"_s}, "1=2000 2=2000 5=2000 10=2000");
    add("SP", {.UF = u"SP"_s}, "1=61437 2=11230 3=207 4=50000 5=3007 6=500 7=600 8=1700 9=207");
    add("SP with PASEP", {.UF = u"SP"_s, .PASEP = true},
        "1=61437 2=8230 3=207 4=53000 5=2955 6=500 7=600 8=1700 9=155");
    add("PR", {.UF = u"PR"_s, .asTheCourtAsks = true, .inhabitants = 8500},
        "1=121437 2=11230 3=207 4=110000 5=3447 6=900 7=600 8=1700 9=207 15=40 17=40");
    add("RO by expense", {.UF = u"RO"_s, .asTheCourtAsks = true, .excludedLinks = excluded},
        "1=121437 2=11230 3=207 4=110000 5=7767 6=900 7=600 8=900 9=207 11=160 12=1000 13=4000");
    add("PI by revenue",
        {.UF = u"PI"_s, .asTheCourtAsks = true, .excludedLinks = excluded, .excludesByExpense = false},
        "1=121437 2=11230 3=207 4=110000 5=3567 6=900 7=600 8=1700 9=207 12=160");
    add("MA", {.UF = u"MA"_s, .asTheCourtAsks = true},
        "1=121437 2=11230 3=207 4=110000 5=3567 6=900 7=600 8=1700 9=207 11=160");
}

void MonthlyExpenseTest::eachLineHasItsMovements()
{
    QFETCH(PersonnelScope, scope);
    QFETCH(QString, april);
    PersonnelBooks books;
    // Month n of the window stands in column n + 1, so April, the twelfth here, is valor13.
    QCOMPARE(lines(compute({books.year}, scope, {{2016, 4, 30}}), u"valor13"_s), april);

    // Indemnities that the health programmes pay are left out with these.
    if (april.endsWith(" 12=1000 13=4000"_L1)) {
        books.year.execute(u"UPDATE DESPES SET VINGRUPO = '010', VINCODIGO = '101' WHERE FICHA = 14"_s);
        QVERIFY(lines(compute({books.year}, scope, {{2016, 4, 30}}), u"valor13"_s).endsWith(" 12=5000"_L1));
    }
}

// March 2016 to February 2017: April is the second month, and December has what the year left unpaid.
void MonthlyExpenseTest::aWindowMayReachIntoTheYearBefore()
{
    ScratchDatabase year;
    PersonnelBooks before;
    const PersonnelWindow window{{2017, 2, 28}};
    Table months = compute({year.connection(), &before.year}, executive, window);
    QCOMPARE(lines(months, u"valor03"_s),
             u"1=121437 2=11230 3=207 4=110000 5=3407 6=900 7=600 8=1700 9=207"_s);
    QCOMPARE(lines(months, u"valor11"_s),
             u"1=121437 2=11230 3=207 4=110000 5=3407 6=900 7=600 8=1700 9=207"_s);

    QCOMPARE(lines(months, u"valorRP"_s), u""_s); // it stands in that month
    Calcula_Totais_DP_MES(months, executive, window, 400000);
    QCOMPARE(lines(months, u"valor03"_s, 90).section(u" 18="_s, 1), u"118030 80=100000 90=118"_s);
    QCOMPARE(lines(months, u"Total"_s, 90).section(u" 18="_s, 1),
             u"236060 20=400000 30=236060 40=216000 50=205200 60=194400 80=1200000"_s);
    QCOMPARE(lines(months, u"perc"_s, 90), u"30=59 40=54 50=51 60=49"_s);
}

void MonthlyExpenseTest::decemberCountsWhatIsUnpaid()
{
    PersonnelBooks books;
    const PersonnelWindow window{{2016, 12, 31}};
    Table months = compute({books.year}, executive, window);
    // When the window ends in December, what is unpaid goes to valorRP and the month's own column,
    // valor13, stays empty.
    QCOMPARE(lines(months, u"valorRP"_s),
             u"1=121437 2=11230 3=207 4=110000 5=3407 6=900 7=600 8=1700 9=207"_s);
    QCOMPARE(lines(months, u"valor13"_s), u""_s);
    Calcula_Totais_DP_MES(months, executive, window, 0);
    QCOMPARE(lines(months, u"Total"_s, 90).section(u" 18="_s, 1), u"118030 30=236060 80=1200000"_s);

    // Half of everything was liquidated, so that each line leaves unpaid what it counts.
    const PersonnelScope paulista{.UF = u"SP"_s, .PASEP = true};
    books.year.execute(u"UPDATE DESPES SET CATEC = '3.1.90.34.01' WHERE CATEC = '3.1.90.08.01'"_s);
    QCOMPARE(lines(compute({books.year}, paulista, window), u"valorRP"_s),
             u"1=61437 2=8237 3=200 4=53000 5=3000 6=500 7=600 8=1700 9=200"_s);
}

void MonthlyExpenseTest::typedMonthsStandInForMissingBooks()
{
    PersonnelBooks books;
    const PersonnelWindow window{{2016, 4, 30}};
    Table months = compute({books.year}, executive, window);
    Table typed({{u"SEQ"_s, FieldType::Integer}});
    for (int month = 1; month <= 12; ++month)
        typed.addField({u"VALOR%1"_s.arg(month, 2, 10, '0'_L1), FieldType::Currency});
    typed.append({{u"SEQ", 2}, {u"VALOR04", 9}, {u"VALOR05", 700}, {u"VALOR12", 800}});
    typed.append({{u"SEQ", 9}, {u"VALOR12", 60}});
    takeTypedMonths(months, typed, executive, window);
    QCOMPARE(lines(months, u"valor02"_s), u"1=700 2=700"_s);
    QCOMPARE(lines(months, u"valor09"_s), u"1=800 2=800 5=60 9=60"_s);
    QCOMPARE(lines(months, u"valor10"_s), u""_s);
    QVERIFY(lines(months, u"valor13"_s).startsWith("1=121437"_L1));
}

QTEST_GUILESS_MAIN(MonthlyExpenseTest)
#include "monthly_expense_test.moc"
