/*
 * Checks the net revenue that computeNetRevenue works out from a town's books, what users typed
 * and the rules of each state. Most tests build a SampleTown, change its tables where needed and
 * go through compute(), then compare the twelve-month sum, the monthly lines or the yearly totals.
 * The town gives fixed sums that the expected values start from: 8,968,060 for the twelve months
 * to February 2016 and 9,793,200 for those to December. Forecasts are tested separately, on a
 * ScratchDatabase with a handful of accounts. Each test makes its own books, so a change to them
 * doesn't reach the next test.
 */
#include "annex/lines/build_lines.h"
#include "annex/net_revenue/exercise_revenue.h"
#include "annex/net_revenue/net_revenue.h"
#include "annex/net_revenue/revenue_lines.h"
#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/rcl_totals.h"
#include "platform/data/cursor.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Qt Test runs each private slot as a test. A slot whose name ends in _data runs before its
// namesake and supplies the rows for it.
class NetRevenueTest : public QObject
{
    Q_OBJECT

private slots:
    void addsUpTheTownsBooks();
    void courtsDeductWhatTheyWant_data();
    void courtsDeductWhatTheyWant();
    void everyTypedDeductionCounts_data();
    void everyTypedDeductionCounts();
    void discountsLowerTheForecast_data();
    void discountsLowerTheForecast();
    void anEmptyListExcludesNothing();
    void saoPauloDeductsTheSmallerFundeb();
    void typedMonthsStandInForMissingBooks();
    void onlyWhoFollowsACourtDeductsWhatWasTypedForIt();
    void aChamberKeepsWhatItTyped();
    void twelveMonthsOutliveLastYearsBooks();
    void typedFormulasCount();
};

namespace {

// A period that ends in February takes ten months from the previous year's books; one that ends in
// December lies wholly within the working year. So the end date decides whether a missing previous
// year matters.
const QDate february(2016, 2, 29);
const QDate december(2016, 12, 31);

// Without hasPreviousYear, the computation gets a null pointer in place of last year's books,
// although the sample town has them.
NetRevenue compute(SampleTown &town, const NetRevenueInput &input, bool hasPreviousYear = true)
{
    Progress progress;
    return computeNetRevenue({town.workingYear(), hasPreviousYear ? &town.previousYear() : nullptr}, input,
                             progress);
}

} // namespace

void NetRevenueTest::addsUpTheTownsBooks()
{
    SampleTown town;
    const NetRevenue revenue = compute(town, {.DATA_FINAL_RCL = february, .UF_RCL = u"GO"_s});
    // An empty text means that no month differs from the stored books.
    QCOMPARE(differencesFromBooks(revenue.months, u"annex03"_s), QString());
    QCOMPARE(revenue.RCL_PERIODO, 8968060.0);
    // The stored totals are empty here, so the row of 2016 that is checked below has to come from
    // change() itself.
    const std::optional<Table> totals = revenue.totals.change({});
    const int row = totals->rows().back();
    QCOMPARE(totals->integer(row, u"ANO"), 2016);
    // February is both the second month and the end of the first bimester, so the same sum belongs
    // in both columns.
    for (const QStringView column : {u"BIM1", u"MES2"})
        QCOMPARE(totals->amount(row, column), 8968060.0);
    QCOMPARE(totals->amount(row, u"SALD_ANT"), revenue.RCL_EXERCICIO_ANTERIOR);
}

// Without these accounts the town's revenue is 11,412,200 and its deductions are 1,619,000.
void NetRevenueTest::courtsDeductWhatTheyWant_data()
{
    // The six accounts of the test bring in 6,834. Bahia counts them whole, 11,412,200 + 6,834 =
    // 11,419,034, whereas most rows leave out the 4 of the account 9210.16.00.00. The two accounts
    // of type CF add 200 + 30 to the deductions, which gives 1,619,230; São Paulo also takes the
    // 1,000 of the account 801 and gets to 1,620,230.
    QTest::addColumn<QString>("UF");
    QTest::addColumn<bool>("asTheCourtAsks");
    QTest::addColumn<QString>("basis");
    QTest::addColumn<double>("revenue");
    QTest::addColumn<double>("deductions");
    QTest::newRow("others") << u"GO"_s << false << u""_s << 11419030.0 << 1619230.0;
    QTest::newRow("Bahia") << u"BA"_s << false << u""_s << 11419034.0 << 1619230.0;
    QTest::newRow("São Paulo") << u"SP"_s << false << u""_s << 11419030.0 << 1620230.0;
    QTest::newRow("Mato Grosso do Sul") << u"MS"_s << false << u""_s << 11419030.0 << 1619260.0;
    QTest::newRow("Paraná, as the others") << u"PR"_s << false << u""_s << 11419030.0 << 1619230.0;
    // All refunds are off their tax or property revenue already, and those of capital revenue are none of it;
    // 4 came back.
    QTest::newRow("Paraná") << u"PR"_s << true << u""_s << 11419034.0 << 1620260.0;
    QTest::newRow("Rondônia, as the Treasury") << u"RO"_s << false << u""_s << 11419030.0 << 1619260.0;
    // The link 310000 has 600 of revenue and 500,000 of expense. By expense the deductions are
    // therefore 499,400 higher than by revenue, and the smaller of the two gives the same as by
    // revenue.
    QTest::newRow("Rondônia, the smaller") << u"RO"_s << true << u"0"_s << 11419030.0 << 1624860.0;
    QTest::newRow("Rondônia, by expense") << u"RO"_s << true << u"1"_s << 11419030.0 << 2124260.0;
    QTest::newRow("Rondônia, by revenue") << u"RO"_s << true << u"2"_s << 11419030.0 << 1624860.0;
    QTest::newRow("Piauí") << u"PI"_s << true << u""_s << 11419030.0 << 1619860.0;
}

void NetRevenueTest::courtsDeductWhatTheyWant()
{
    QFETCH(QString, UF);
    QFETCH(bool, asTheCourtAsks);
    QFETCH(QString, basis);
    QFETCH(double, revenue);
    QFETCH(double, deductions);
    SampleTown town;
    const struct
    {
        int FICHA;
        QString CODRE;
        QString TIPO;
        QString VINGRUPO;
        int amount;
    } accounts[] = {{801, u"1210.29.01.00"_s, {}, u"100"_s, 1000},
                    {802, u"1230.00.00.00"_s, u"CF"_s, u"100"_s, 200},
                    {803, u"1210.29.09.00"_s, u"CF"_s, u"100"_s, 30},
                    {804, u"9210.16.00.00"_s, {}, u"100"_s, 4},
                    {805, u"1112.04.31.01"_s, {}, u"100"_s, 5000},
                    {806, u"1990.99.00.00"_s, {}, u"310"_s, 600}}; // of the health programmes
    for (const auto &[FICHA, CODRE, TIPO, VINGRUPO, amount] : accounts) {
        // VINGRUPO and VINCODIGO together make the link, so only the account 806, with 310 and
        // 000, falls under the excluded 310000.
        town.workingYear().execute(
            u"INSERT INTO RECDIS (FICHA, CODRE, TIPO, VINGRUPO, VINCODIGO)"
            " VALUES (:FICHA, :CODRE, :TIPO, :VINGRUPO, '000')"_s,
            {{u"FICHA"_s, FICHA}, {u"CODRE"_s, CODRE}, {u"TIPO"_s, TIPO}, {u"VINGRUPO"_s, VINGRUPO}});
        town.workingYear().execute(
            u"INSERT INTO RECEIT (FICHA, VAREC, DTLAN) VALUES (:FICHA, :VAREC, '2016-05-31')"_s,
            {{u"FICHA"_s, FICHA}, {u"VAREC"_s, amount}});
    }
    // It was reserved first, and counts all the same.
    town.workingYear().execute(
        u"UPDATE DESPES SET VINGRUPO = '310', VINCODIGO = '000', PKEMPA = 129 WHERE PKEMP = 61"_s);
    // This setting chooses what Rondônia deducts for the excluded links: 0 the smaller amount, 1
    // the expense, 2 the revenue.
    town.workingYear().execute(u"UPDATE CADCLI SET RREO_RGF_PACS_PSF = :BASIS"_s, {{u"BASIS"_s, basis}});

    // The entries are of May, so the period has to reach beyond February to include them.
    const NetRevenue result = compute(town, {.DATA_FINAL_RCL = december,
                                             .UF_RCL = UF,
                                             .asTheCourtAsks = asTheCourtAsks,
                                             .excludedLinks = u"310000"_s});
    QCOMPARE(result.RCL_PERIODO, revenue - deductions);
    // Adds up a line of the working year. The months are VALOR1 to VALOR12 here, without the
    // leading zero that the typed table has in VALOR02.
    const auto ofYear = [&result](int line) {
        const int row = placeOfLine(result.year, u"SEQ"_s, line);
        double total = 0;
        for (int month = 1; month <= 12; ++month)
            total += result.year.amount(row, u"VALOR%1"_s.arg(month));
        return total;
    };
    // The net sum alone could hide an error that raises revenue and deductions alike, so both are
    // checked on their own lines too.
    QCOMPARE(ofYear(1), revenue);
    QCOMPARE(ofYear(rcl::deductions), deductions);
    QCOMPARE(ofYear(rcl::netRevenue), revenue - deductions);
}

void NetRevenueTest::everyTypedDeductionCounts_data()
{
    // Holds the lines on which a typed deduction must lower the net revenue. The name of each row
    // is also the state that the test computes for.
    QTest::addColumn<QList<int>>("deductions");
    for (const char *state : {"GO", "SP", "MS"})
        QTest::newRow(state) << QList{34, 37, 38};
    for (const char *state : {"PR", "RO"})
        QTest::newRow(state) << QList{34, 37, 38, 39, 40};
    QTest::newRow("PI") << QList{34, 37, 38, 40};
}

void NetRevenueTest::everyTypedDeductionCounts()
{
    QFETCH(QList<int>, deductions);
    SampleTown town;
    NetRevenueInput input{.DATA_FINAL_RCL = february,
                          .UF_RCL = QString::fromLatin1(QTest::currentDataTag()),
                          .asTheCourtAsks = true,
                          .typed = Table(rclDadosFields())};
    // With the typed table still empty, this is the state's own result, from which the typed
    // amounts are then taken off.
    double expected = compute(town, input).RCL_PERIODO;
    // Each line gets ten times the amount of the one before, so the sum shows which line was
    // missed or counted twice. For Goiás these are 1.01 + 10.10 + 101.00 = 112.11.
    double amount = 1.01;
    for (const int line : deductions) {
        input.typed.append({{u"SEQ", line}, {u"VALOR12", amount}});
        expected -= amount;
        amount *= 10;
    }
    QCOMPARE(compute(town, input).RCL_PERIODO, expected);
}

void NetRevenueTest::discountsLowerTheForecast_data()
{
    QTest::addColumn<bool>("asTheCourtAsks");
    // An example for IPTU: 600.25 - 24.10 - 1.05 - 0.75 = 574.35. In the first row the RCL is
    // 574.35 + 78.05 + 50.55 - 72.35 = 630.60. Bahia takes the 0.20 off services, and Paraná
    // deducts 4.15 + 0.20 = 4.35 on a line of its own. The 3.45 of the account 9242.01.00.00
    // enters none of the sums.
    QTest::addColumn<QString>("expected"); // IPTU, property, services, Paraná's refunds, FUNDEB, the RCL
    QTest::newRow("GO") << false << u"574.35 78.05 50.55 - 72.35 630.60"_s;
    QTest::newRow("BA") << false << u"574.35 78.05 50.35 - 72.35 630.40"_s; // has a code for services
    QTest::newRow("PR") << true << u"574.35 78.05 50.55 4.35 72.35 626.25"_s;
}

void NetRevenueTest::discountsLowerTheForecast()
{
    QFETCH(bool, asTheCourtAsks);
    QFETCH(QString, expected);
    ScratchDatabase books;
    for (const char *account :
         {"1, '1112.02.00.00', 600.25", "2, '9112.02.00.00', -24.10", "3, '9210.11.12.02', -1.05",
          "4, '1325.01.00.00', 80.40", "5, '9325.01.00.00', -2.30", "6, '1600.13.00.00', 50.55",
          "7, '9600.13.00.00', -4.15", "8, '9210.16.00.00', -0.20", "9, '9721.01.02.00', -72.35",
          "10, '9242.01.00.00', -3.45", "11, '9990.99.00.00', 0"})
        books.connection().execute(
            u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (%1)"_s.arg(QLatin1StringView(account)));
    // The first change lowers the account 2 itself. The second is booked on the account 11 but
    // names the account 4 in FICHA_DEDUZ, so its 0.05 comes off property revenue: 80.40 - 2.30 -
    // 0.05 = 78.05.
    for (const char *change : {"2, NULL, -0.75", "11, 4, -0.05"})
        books.connection().execute(
            u"INSERT INTO RECALP (FICHA, FICHA_DEDUZ, VALOR, DTLAN) VALUES (%1, '2016-03-10')"_s.arg(
                QLatin1StringView(change)));

    const NetRevenueInput input{.DATA_FINAL_RCL = december,
                                .UF_RCL = QString::fromLatin1(QTest::currentDataTag()),
                                .asTheCourtAsks = asTheCourtAsks,
                                .withoutDeductedEarnings = true};
    Cursor lines(ExerciseRevenue(books.connection(), 2016, input).GeraQuadro({}));
    QStringList forecasts;
    for (const int line : {3, 9, 12, 23, 38, 45})
        forecasts << (lines.locate(u"SEQ"_s, {line}) ? QString::number(lines.amount(u"PREV_ATUAL"), 'f', 2)
                                                     : u"-"_s);
    QCOMPARE(forecasts.join(u' '), expected);
    for (const auto &[line, budgeted] : {std::pair{9, 78.1}, {23, -4.35}}) { // queries with just enough room
        if (lines.locate(u"SEQ"_s, {line}))
            QCOMPARE(books.connection().value(lines.text(u"FILTRO")).toDouble(), budgeted);
    }
}

void NetRevenueTest::anEmptyListExcludesNothing()
{
    SampleTown town;
    // Rondônia's court deducts by excluded links, so an empty list has to leave the plain
    // 11,412,200 - 1,619,000.
    const NetRevenue revenue = compute(
        town, {.DATA_FINAL_RCL = december, .UF_RCL = u"RO"_s, .asTheCourtAsks = true, .excludedLinks = {}});
    QCOMPARE(revenue.RCL_PERIODO, 9793200.0);
}

void NetRevenueTest::saoPauloDeductsTheSmallerFundeb()
{
    SampleTown town;
    const NetRevenueInput input{.DATA_FINAL_RCL = december, .UF_RCL = u"SP"_s, .fundebAsAudesp = true};
    QCOMPARE(compute(town, input).RCL_PERIODO, 9793200.0); // 1,540,000 came in, 1,284,000 was paid
    // Halves what came in to 770,000, which is now less than the 1,284,000 paid, so the smaller
    // amount changes sides.
    town.workingYear().execute(u"UPDATE RECEIT SET VAREC = VAREC / 2 WHERE FICHA = 37"_s);
    // The town collects 770,000 less and deducts just these.
    QCOMPARE(compute(town, input).RCL_PERIODO, 9793200.0 - 770000 + 1284000 - 770000);
}

// The town's own January and February are 1,567,900.
void NetRevenueTest::typedMonthsStandInForMissingBooks()
{
    SampleTown town;
    Table typed(rclDadosFields());
    // VALOR02 is last year's February, outside the twelve months to February 2016. It counts for
    // last year's sum, 5,000 + 1,500.75 - 500 = 6,000.75, but not for the period, 1,567,900 +
    // 1,500.75 - 500 = 1,568,900.75.
    typed.append({{u"SEQ", 3}, {u"VALOR02", 5000}, {u"VALOR12", 1500.75}});
    typed.append({{u"SEQ", 38}, {u"VALOR12", 500}});
    const NetRevenue revenue =
        compute(town, {.DATA_FINAL_RCL = february, .UF_RCL = u"GO"_s, .typed = typed}, false);
    QCOMPARE(revenue.RCL_PERIODO, 1568900.75);
    QCOMPARE(revenue.RCL_EXERCICIO_ANTERIOR, 6000.75);
    QCOMPARE(revenue.monthsInThousands.amount(2, u"VALOR12"), 1.5);
}

void NetRevenueTest::onlyWhoFollowsACourtDeductsWhatWasTypedForIt()
{
    SampleTown town;
    Table typed(rclDadosFields());
    typed.append({{u"SEQ", 39}, {u"VALOR13", 700}});
    // Takes `typed` by reference, so a later change to the table shows in the next call.
    const auto revenue = [&](bool asTheCourtAsks) {
        return compute(town, {.DATA_FINAL_RCL = december,
                              .UF_RCL = u"PR"_s,
                              .asTheCourtAsks = asTheCourtAsks,
                              .typed = typed})
            .RCL_PERIODO;
    };
    QCOMPARE(revenue(false), 9793200.0);
    // Following the court may change other lines as well. Comparing with the same computation
    // after the 700 is set to 0 leaves just the typed deduction as the difference.
    const double followed = revenue(true);
    typed.set(0, u"VALOR13", 0);
    QCOMPARE(followed, revenue(true) - 700);
}

void NetRevenueTest::aChamberKeepsWhatItTyped()
{
    SampleTown town;
    // With EMPRESA at 2, the typed 500 has to outlast the sum computed from the books, which a
    // town would get in its place.
    town.workingYear().execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    Table typed(rclTotalsFields());
    typed.append({{u"ANO", 2016}, {u"BIM1", 500}});
    const NetRevenue revenue = compute(town, {.DATA_FINAL_RCL = february, .UF_RCL = u"GO"_s});
    const std::optional<Table> totals = revenue.totals.change(typed);
    QCOMPARE(totals->amount(0, u"BIM1"), 500.0);
}

// The town's own January and February are 1,567,900.
void NetRevenueTest::twelveMonthsOutliveLastYearsBooks()
{
    SampleTown town;
    // Stores a row of totals, computes without last year's books and returns what the column holds
    // afterwards. A SALD_ANT other than 0 tells that last year's revenue was known when the row
    // was stored, and then the stored twelve months are kept.
    const auto stored = [&](double lastYear, double months, const QDate &end, const QString &column) {
        Table totals(rclTotalsFields());
        totals.append({{u"ANO", 2016}, {u"SALD_ANT", lastYear}, {column, months}});
        const NetRevenue revenue = compute(town, {.DATA_FINAL_RCL = end, .UF_RCL = u"GO"_s}, false);
        return revenue.totals.change(totals).amount(0, column);
    };
    QCOMPARE(stored(8900000.1, 8968060.35, february, u"BIM1"_s), 8968060.35);
    QCOMPARE(stored(8900000.1, 8968060.35, february, u"MES2"_s), 8968060.35);
    QCOMPARE(stored(0, 1600000.35, february, u"BIM1"_s), 1567900.0);         // never had last year's
    QCOMPARE(stored(8900000.1, 9900000.35, december, u"BIM6"_s), 9793200.0); // needs none
}

// In the place of services, 50,000, stand agriculture and industry: 7,200 and 10,200.
void NetRevenueTest::typedFormulasCount()
{
    SampleTown town;
    Table typed = CriaConfPadraoRCL(u"GO"_s);
    typed.set(placeOfLine(typed, u"SEQ"_s, 12), u"CALCULO", u"10+11+"_s);
    const NetRevenue revenue = compute(town, {.DATA_FINAL_RCL = december, .UF_RCL = u"GO"_s, .typed = typed});
    QCOMPARE(revenue.RCL_PERIODO, 9793200.0 - 50000 + 7200 + 10200);
}

// The class is declared in a .cpp file, so the code that moc makes for it has to be included at
// the end of the same file.
QTEST_GUILESS_MAIN(NetRevenueTest)
#include "net_revenue_test.moc"
