/*
 * Checks how stored results of the RREO are corrected, summed up and stored again before the
 * court's file is made of them. The balance and education tests work on tables in memory, while
 * the one for annex 7 goes from rows in a scratch database through carriedOverSummary and
 * GeraAnexoRREO7 to the finished columns. The last test lets two connections store annex 1 and
 * expects prepareResults to store its correction only over the same results that the file has
 * read.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/carried_over_summary.h"
#include "export/tce_ms/rreo/prepared_results.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "lrf_lines.h"
#include "support/scratch_database.h"

#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

// What the court wants otherwise than the annexes of the RREO have it, and gets before they are written.
class LrfPreparedTest : public QObject
{
    Q_OBJECT

private slots:
    void correctsTheBalance_data();
    void correctsTheBalance();
    void annex07SumsUpWhatEarlierYearsLeft();
    void correctsEducation();
    void storesOverWhatWasReadAlone_data();
    void storesOverWhatWasReadAlone();
};

// Each row sets another revenue against the same expense, 1200 in DEMP_ACUM and 900 in DLIQ_ACUM.
// The expected strings give DEMP_ACUM before DLIQ_ACUM, and the deficit before the revenue total.
void LrfPreparedTest::correctsTheBalance_data()
{
    QTest::addColumn<double>("received");
    QTest::addColumn<bool>("closesYear");
    QTest::addColumn<QString>("surplus");
    QTest::addColumn<QString>("total");
    QTest::addColumn<QString>("deficit");
    // 1000.1 is 100.1 above 900 but below 1200. Before the year closes the deficit is measured
    // against the 900, so there is none.
    QTest::newRow("liquidated alone is covered")
        << 1000.1 << false << u"0.00|100.1"_s << u"1200|1000.1|7|8|30.5"_s << u"0.00|1000.1"_s;
    // Closing the year measures against 1200 instead: 1200 - 1000.1 = 199.9, which lifts the
    // revenue total to 1200.
    QTest::newRow("at the end of the year")
        << 1000.1 << true << u"0.00|100.1"_s << u"1200|1000.1|7|8|30.5"_s << u"199.9|1200"_s;
    // 1300 exceeds 1200 by 100 and 900 by 400, so both expense totals rise to 1300.
    QTest::newRow("all is covered") << 1300.0 << true << u"100|400"_s << u"1300|1300|7|8|30.5"_s
                                    << u"0.00|1300"_s;
    // A shortfall never gives a negative surplus: the missing 900 - 800 = 100 goes to the revenue
    // side as a deficit.
    QTest::newRow("nothing is covered")
        << 800.0 << false << u"0.00|0.00"_s << u"1200|900|7|8|30.5"_s << u"100|900"_s;
}

void LrfPreparedTest::correctsTheBalance()
{
    QFETCH(double, received);
    QFETCH(bool, closesYear);
    const QString columns = u"ORDEM DEMP_ACUM DLIQ_ACUM SALDOEMP SALDO RP_NAO_PROCESSADO"_s;
    // The fives in rows 180, 190, 90 and 100 have to be replaced. RP_NAO_PROCESSADO of the total
    // comes from rows 50 and 60, 10 + 20.5 = 30.5, and not from the 1 in row 80.
    const BudgetBalance stored{storedTable(u"ORDEM ACUMULADA"_s, {{170, received}, {180, 5}, {190, 5}}),
                               storedTable(columns, {{50, 1, 1, 1, 1, 10},
                                                     {60, 1, 1, 1, 1, 20.5},
                                                     {80, 1200, 900, 7, 8, 1},
                                                     {90, 5, 5, 5, 5, 5},
                                                     {100, 5, 5, 5, 5, 5}})};
    const BudgetBalance balance = correctedBalance(stored, closesYear);
    // Rows are taken by index: 3 and 4 are ORDEM 90 and 100.
    QTEST(lrfValues(balance.expense, 3, u"DEMP_ACUM DLIQ_ACUM").join(u'|'), "surplus");
    QTEST(lrfValues(balance.expense, 4, u"DEMP_ACUM DLIQ_ACUM SALDOEMP SALDO RP_NAO_PROCESSADO").join(u'|'),
          "total");
    QTEST((lrfValues(balance.revenue, 1, u"ACUMULADA") + lrfValues(balance.revenue, 2, u"ACUMULADA"))
              .join(u'|'),
          "deficit");
    QCOMPARE(stored.revenue.amount(1, u"ACUMULADA"), 5); // a copy was corrected
}

// A commitment of each kind of owner, one that was partly cancelled, and a reservation.
void LrfPreparedTest::annex07SumsUpWhatEarlierYearsLeft()
{
    ScratchDatabase database;
    Connection &year = database.connection();
    const auto insert = [&year](const QString &into, const QStringList &rows) {
        for (const QString &values : rows)
            year.execute(u"INSERT INTO %1 VALUES (%2)"_s.arg(into, values));
    };
    insert(u"TABEMPRESA (EMPRESA, TIPO, ADM, NOME)"_s,
           {u"1, 1, 'D', 'TOWN'"_s, u"2, 2, 'D', 'CHAMBER'"_s, u"3, 8, 'I', 'FUND'"_s});
    insert(u"DESDIS (FICHA, EMPRESA, RPROC, BALCO)"_s,
           {u"8001, 1, 'S', '321110100'"_s, u"8002, 1, 'N', '321120100'"_s, u"8003, 2, 'S', '321110100'"_s,
            u"8004, 3, NULL, '321120100'"_s});
    // Cancellations are negative rows that name their commitment in PKEMPA. Commitment 7 is an RD,
    // which counts only once PARAMEDU says so.
    insert(u"DESPES (PKEMP, PKEMPA, FICHA, TPEM, DATAE, VADEM, CATEC_ANT)"_s,
           {u"1, NULL, 8001, 'OR', '2014-05-01', 100.25, '3.1.90.11'"_s,
            u"2, NULL, 8002, 'OR', '2015-12-01', 50, '4.4.90.52'"_s,
            u"3, 2, 8002, 'AN', '2016-04-30', -20.5, NULL"_s,
            u"4, NULL, 8003, 'OR', '2015-12-01', 3, '3.1.90.11'"_s,
            u"5, NULL, 8004, 'OR', '2015-12-01', 7, '3.3.90.30'"_s,
            u"6, NULL, 8002, 'OR', '2015-12-01', 1, '3.1.91.13'"_s,
            u"7, NULL, 8002, 'RD', '2015-12-01', 1000, '4.4.90.52'"_s,
            u"8, 7, 8002, 'AN', '2016-02-01', -300, NULL"_s});
    // The second payment falls one day after the period and must not be added to the 40.25.
    insert(u"RATEIO_PAGAMENTO (PKEMP, DTLAN, VALOR)"_s,
           {u"1, '2016-04-30', 40.25"_s, u"1, '2016-05-01', 9"_s});
    insert(u"LIQUIDACAO (PKEMP, DATAE, VADEM)"_s, {u"2, '2016-03-01', 15"_s});
    // Computes the summary anew at each call, so that the second call sees the change to PARAMEDU.
    const auto lines = [&year] {
        LrfDesk desk;
        desk.stored[u"ANX7_MS"_s] = carriedOverSummary(year, {2016, 4, 30});
        return desk.lines(GeraAnexoRREO7);
    };

    auto found = lines();
    QCOMPARE(found.at(4), u"100.25|0.00|40.25|0.00|60|0.00|0.00|0.00|0.00|0.00|0.00|60"_s);
    // 50 - 20.5 = 29.5; the 15 liquidated are shown but not subtracted, as none of them was paid.
    QCOMPARE(found.at(7), u"0.00|0.00|0.00|0.00|0.00|0.00|50|15|0.00|20.5|29.5|29.5"_s);
    const auto toPay = [&found](int line) { return found.at(line).section(u'|', -1); };
    QCOMPARE(toPay(3), u"89.5"_s);
    QCOMPARE(toPay(13), u"7"_s);
    QCOMPARE(toPay(19), u"3"_s);
    QCOMPARE(toPay(25), u"1"_s);
    QCOMPARE(toPay(1), u"99.5"_s);
    QCOMPARE(toPay(26), u"100.5"_s);

    year.execute(u"INSERT INTO PARAMEDU (RD) VALUES ('T')"_s); // as the page of the annex goes by it
    found = lines();
    // Commitment 7 now joins in with its cancellation: 50 + 1000, 20.5 + 300, and 1050 - 320.5 =
    // 729.5.
    QCOMPARE(found.at(7), u"0.00|0.00|0.00|0.00|0.00|0.00|1050|15|0.00|320.5|729.5|729.5"_s);
}

void LrfPreparedTest::correctsEducation()
{
    // Each row has three values for four columns, which leaves PERCENTUAL to be worked out by the
    // correction.
    std::vector<QVariantList> rows;
    for (const auto &[SEQ, ACUMULADO] : std::vector<std::pair<int, double>>{{40, 100},
                                                                            {45, 10},
                                                                            {51, 5017.5},
                                                                            {54, 5000},
                                                                            {80, 1},
                                                                            {81, 1000},
                                                                            {82, 995},
                                                                            {85, 17},
                                                                            {88, 2500.25},
                                                                            {91, 1},
                                                                            {98, 70},
                                                                            {108, 20},
                                                                            {110, 1},
                                                                            {120, 300},
                                                                            {127, 4000},
                                                                            {135, 1},
                                                                            {142, 5},
                                                                            {143, 1},
                                                                            {144, 1}})
        rows.push_back({SEQ, 1100, ACUMULADO});
    const Table lines = correctedEducation(storedTable(u"SEQ PREV_ATUAL ACUMULADO PERCENTUAL"_s, rows));
    const auto realised = [&lines](int SEQ) {
        return lrfValues(lines, findRow(lines, u"SEQ", QString::number(SEQ)).value(), u"ACUMULADO").first();
    };
    // A fifth of the 5017.5 in row 51; the stored 1000 is close enough to be replaced.
    QCOMPARE(realised(81), u"1003.5"_s);
    // A fifth of the 5000 in row 54 would be 1000, yet the stored amount stays.
    QCOMPARE(realised(82), u"995"_s); // 5.00 off is no rounding
    // Rows 40 and 45 give (100 - 10) / 5.
    QCOMPARE(realised(85), u"18"_s);  // a fifth of what the town collects itself
    // 1003.5 + 995 + 18: the sum needs its parts corrected first.
    QCOMPARE(realised(80), u"2016.5"_s);
    // 2500.25 in row 88 less the new 2016.5; adding the 5 of row 142 then gives row 143.
    QCOMPARE(realised(91), u"483.75"_s);
    QCOMPARE(realised(143), u"488.75"_s);
    // Row 98 less row 108, 70 - 20.
    QCOMPARE(realised(110), u"50"_s);
    // 300 + 4000 - 488.75, so it depends on row 143 being done.
    QCOMPARE(realised(144), u"3811.25"_s);
    QCOMPARE(lines.amount(5, u"PREV_ATUAL"), 1100); // forecasts stay as published
    // Index 5 is SEQ 81: 1003.5 of 1100, rounded to two places.
    QCOMPARE(lines.amount(5, u"PERCENTUAL"), 91.23);
}

void LrfPreparedTest::storesOverWhatWasReadAlone_data()
{
    QTest::addColumn<double>("received"); // in the colleague's run
    QTest::addColumn<QDate>("lastDay");
    QTest::addColumn<bool>("isStillStoring");
    QTest::addColumn<bool>("isRefused");
    const QDate february(2016, 2, 29), april(2016, 4, 30);
    QTest::newRow("the same") << 1000.1 << april << false << false;
    QTest::newRow("the same, when we begin to store") << 1000.1 << april << true << false;
    QTest::newRow("other amounts") << 1000.2 << april << false << true;
    QTest::newRow("other amounts, when we begin to store") << 1000.2 << april << true << true;
    // Equal amounts do not suffice, as the last day in the note has to agree as well.
    QTest::newRow("the same amounts of another period") << 1000.1 << february << false << true;
}

// A colleague runs annex 1 after our file has read it.
void LrfPreparedTest::storesOverWhatWasReadAlone()
{
    QFETCH(double, received);
    QFETCH(QDate, lastDay);
    QFETCH(bool, isStillStoring);
    QFETCH(bool, isRefused);
    // Stores both tables of annex 1 under one note. Row 90 holds no surplus, so an amount found
    // there later comes from the correction.
    const auto run = [](StoredDatasets &store, double amount, QDate until) {
        const Table revenue =
            storedTable(u"ORDEM ACUMULADA"_s, {{170, amount}, {180, 0}, {190, amount}, {1001, 0}});
        const Table expense = storedTable(u"ORDEM DEMP_ACUM DLIQ_ACUM SALDOEMP SALDO RP_NAO_PROCESSADO"_s,
                                          {{80, 1200.5, 900, 7, 8, 0}, {90, 0, 0, 0, 0, 0}, {1001}});
        store.saveTogether({{u"RREO_ANEXO01_REC.XML"_s, &revenue}, {u"RREO_ANEXO01_DES.XML"_s, &expense}},
                           {noteOf({u"RREO_ANEXO01_REC"_s, u"RREO_ANEXO01_DES"_s}, {.lastDay = until})});
    };
    ScratchDatabase database;
    StoredDatasets store([&database]() -> Connection & { return database.connection(); });
    const ResultOf wanted{.lastDay = {2016, 4, 30}};
    run(store, 1000.1, wanted.lastDay);
    ExportSource source(store, wanted);
    // Both are read before the colleague stores, so the source holds the 1000.1.
    source.require(u"RREO_ANEXO01_REC"_s);
    source.require(u"RREO_ANEXO01_DES"_s);

    Connection colleague(database.connection().address());
    StoredDatasets theirs([&colleague]() -> Connection & { return colleague; });
    // Keeps the colleague's rows uncommitted until the commit below, now or by the timer.
    Transaction work(colleague);
    run(theirs, received, lastDay);
    // The timer fires only when this thread's event loop turns, so this commit has to come while
    // prepareResults is at work.
    if (isStillStoring)
        QTimer::singleShot(200, this, [&work] { work.commit(); });
    else
        work.commit();

    LrfRun file{.source = source,
                .layouts = {},
                .MEXER = u"2016"_s,
                .TipoENT = u"PRE"_s,
                .TipoPER = u"BIM"_s,
                .TipoREF = u"2"_s};
    const auto surplusOfLiquidated = [&store] {
        return store.LOAD_XML_DB(u"RREO_ANEXO01_DES.XML"_s)->amount(1, u"DLIQ_ACUM");
    };
    if (isRefused) {
        // A refusal must leave the colleague's results untouched: no surplus, and the revenue as
        // received.
        QVERIFY_THROWS_EXCEPTION(Error, prepareResults(file, {.FazAnexoI = true}, store, wanted));
        QCOMPARE(surplusOfLiquidated(), 0);
        QCOMPARE(store.LOAD_XML_DB(u"RREO_ANEXO01_REC.XML"_s)->amount(0, u"ACUMULADA"), received);
    } else {
        prepareResults(file, {.FazAnexoI = true}, store, wanted);
        // 1000.1 - 900, the same as in the balance test.
        QCOMPARE(surplusOfLiquidated(), 100.1);
    }
}

QTEST_GUILESS_MAIN(LrfPreparedTest)
#include "lrf_prepared_test.moc"
