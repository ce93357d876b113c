/*
 * Checks LineSums, which adds up movements from the books into report lines. A Movements value
 * says which amounts are read; a share gives the line and column they go to, the condition, the
 * days and, if wanted, a factor or another amount. The results are held against three measures:
 * sums done by hand, a small database with one refund account, and the suite's own procedure as
 * queried through plainQuery.
 */
#include "annex/movements/line_sums.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class LineSumsTest : public QObject
{
    Q_OBJECT

private slots:
    void sumsWhatMeetsTheCondition();
    void putsSeveralSharesIntoOneLine();
    void knowsWhatARefundLowers_data();
    void knowsWhatARefundLowers();
    void findsTheSameStillOpenAsTheSuite();
};

// By hand from the town's books.
void LineSumsTest::sumsWhatMeetsTheCondition()
{
    const Days february = monthDays(2016, 2);
    const QDate yearEnd(2016, 12, 31);
    const QString propertyTax = u"RECDIS.CODRE LIKE '1112.02%'"_s;
    const QString pensions = u"DESPES.CATEC LIKE '3.1.90.01%' AND DESDIS.SUBFUNCAO = '272'"_s;
    const QString carriedOver = u"DESDIS.BALCO LIKE '3211%'"_s;
    const QString debt = isChosenAccount(u"RGF02"_s, u"97"_s);
    // A condition on RECDIS tests the account an entry was booked on, one on T the account a
    // refund lowers. For the property tax that gives 560000 collected in the first case and the
    // -20000 of discounts in the second.
    const struct
    {
        const char *what;
        Movements movements;
        QString condition;
        // Empty days set no limit, and .last alone sets only the end.
        Days days;
        double amount;
    } cases[] = {
        {"forecast", forecast(), propertyTax, {}, 600000},
        {"collected", receipts(), propertyTax, {}, 560000},
        {"collected in February", receipts(), propertyTax, february, 20000},
        {"discounts", receipts(), u"T.CODRE LIKE '1112.02%'"_s, {}, -20000},
        {"by bank account", receipts(), propertyTax + u" AND RECEIT.CONTA = '2000-2'"_s, {}, 0},
        {"forecast changed", forecastChanges(), u"R.CODRE LIKE '1721.01.02%'"_s, {}, 60000},
        {"not yet changed", forecastChanges(), u"R.CODRE LIKE '17%'"_s, {.last = {2016, 1, 19}}, 0},
        {"appropriated", appropriations(), pensions, {}, 500000},
        {"by the budget law", appropriations(u"DESORC"_s), u"DESPES.CATEC LIKE '3.1.90.01%'"_s, {}, 500000},
        {"credits", credits(), u"DESPES.CATEC LIKE '9%' AND DESALD.IE = 1"_s, {}, -104000},
        {"committed", commitments(), pensions, {.last = {2016, 1, 31}}, 500000},
        {"liquidated", liquidations(), pensions, february, 40000},
        {"paid", payments(), pensions, {}, 500000},
        {"still to pay", stillToPay(yearEnd), carriedOver, {}, 14000},
        {"not delivered", stillToPay(yearEnd, u"NPROCESSADO"_s), carriedOver, {}, 6000},
        {"debt", journal(), debt, {.last = {2016, 6, 30}}, 1656000},
        {"opening", journal(), debt + u" AND CONDIA_TCE.IE <= 3"_s, {}, 1600000},
        {"debt of the pension fund", journal(), debt + u" AND TABEMPRESA.TIPO = 8"_s, {}, 0},
    };
    SampleTown town;
    for (const auto &[what, movements, condition, days, amount] : cases) {
        LineSums sums;
        sums.read(town.workingYear(), movements, {{1, u"VALOR"_s, condition, days}});
        QVERIFY2(
            sums.amount(1, u"VALOR"_s) == amount,
            qPrintable(u"%1: %2"_s.arg(QLatin1StringView(what)).arg(sums.amount(1, u"VALOR"_s), 0, 'f', 2)));
    }
}

void LineSumsTest::putsSeveralSharesIntoOneLine()
{
    SampleTown town;
    // Gives the expression a name that the conditions below can test as 1 or 0: here, whether the
    // type is neither RD nor OR.
    const Movements counted =
        commitments().with(u"COUNTED"_s, u"DESPES.TPEM <> 'RD' AND DESPES.TPEM <> 'OR'"_s);
    LineSums sums;
    sums.read(town.workingYear(), counted,
              {{1, u"VALOR"_s, u"COUNTED = 1 AND DESDIS.FICHA = 1"_s},
               {1, u"VALOR"_s, u"DESDIS.FICHA = 1"_s, monthDays(2016, 12), -1},
               {2, u"VALOR"_s, u"COUNTED = 0 AND DESDIS.FICHA = 1"_s}});
    QCOMPARE(sums.amount(1, u"VALOR"_s), 352000.0); // 360000 for the year less 8000 of December
    QCOMPARE(sums.amount(2, u"VALOR"_s), 8000.0);
    // A line no share was read for gives zero, not an error.
    QCOMPARE(sums.amount(3, u"VALOR"_s), 0.0);
}

void LineSumsTest::knowsWhatARefundLowers_data()
{
    QTest::addColumn<QString>("account");
    QTest::addColumn<QString>("lowered"); // without a link
    const auto add = [](const char *account, const QString &lowered) {
        QTest::newRow(account) << QString::fromLatin1(account) << lowered;
    };
    // When the code behind the 9 already reads as an account, the 9 simply becomes a 1.
    add("9112.02.00.00", u"1112.02.00.00"_s);
    // Otherwise the 9 is dropped and the digits move up: 1112020 is grouped anew as 1112.02.0.
    add("9111.20.20", u"1112.02.0"_s);
    add("9111.20.43.10", u"1112.04.31.0"_s);
    add("9113.05.01", u"1113.05.01"_s);
    add("9172.10.10.2", u"1721.01.02"_s);
    add("9191.13.80", u"1911.38.0"_s);
    add("9122.01.02", u"1220.10.2"_s);
    // After 9210 the lowered account follows in full: 11.12.02 becomes 1112.02.
    add("9210.11.12.02", u"1112.02"_s);
    add("9210.17.24", u"1724"_s);
    // A case of its own: neither replacing nor dropping the 9 leads to 2420.
    add("9222.01.00", u"2420"_s);
    add("9325.01", u"1325.01"_s);
    add("9721.01.02", {}); // FUNDEB's part
    // An account that doesn't begin with 9 lowers nothing.
    add("1112.02", {});
}

// Receipts, forecasts and their changes agree: first by the link, then by the code.
void LineSumsTest::knowsWhatARefundLowers()
{
    QFETCH(QString, account);
    QFETCH(QString, lowered);
    ScratchDatabase books;
    Connection &year = books.connection();
    for (const auto &[FICHA, code, extra] :
         {std::tuple{1, account, u"N"_s}, {2, account, u"S"_s}, {3, u"1600"_s, u"N"_s}})
        year.execute(
            u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR, EXTRA) VALUES (%1, '%2', %3, '%4')"_s.arg(FICHA)
                .arg(code)
                .arg(FICHA == 1 ? -0.45 : 0)
                .arg(extra));
    int entry = 0;
    for (const char *entered : {"1, NULL, -0.45", "1, 3, -30.15", "2, NULL, -200"}) {
        const QString values =
            u"VALUES (%1, '2016-01-10', %2)"_s.arg(++entry).arg(QLatin1StringView(entered));
        // The same entries go into both tables, which differ in their column names, so receipts
        // and forecast changes must give equal sums.
        year.execute(u"INSERT INTO RECEIT (NLANC, DTLAN, FICHA, FICHADEDUZ, VAREC) "_s + values);
        year.execute(u"INSERT INTO RECALP (NLANC, DTLAN, FICHA, FICHA_DEDUZ, VALOR) "_s + values);
    }
    const auto sumOf = [&](const Movements &movements, const QString &code) {
        LineSums sums;
        sums.read(year, movements, {{1, u"VALOR"_s, u"T.CODRE = '%1'"_s.arg(code)}});
        return sums.amount(1, u"VALOR"_s);
    };
    QCOMPARE(sumOf(forecast(u"RECDIS"_s), lowered), lowered.isEmpty() ? 0 : -0.45);
    for (const Movements &entries : {receipts(), forecastChanges()}) {
        QCOMPARE(sumOf(entries, lowered), lowered.isEmpty() ? 0 : -0.45);
        // The linked entry reaches 1600 even when the account's own code lowers nothing.
        QCOMPARE(sumOf(entries, u"1600"_s), -30.15);
    }
}

// The suite's procedure is the measure; its own sums are too slow for a report.
void LineSumsTest::findsTheSameStillOpenAsTheSuite()
{
    SampleTown town;
    Connection &year = town.workingYear();
    // Left uncommitted, so the entries below are seen only on this connection, which also runs
    // both queries.
    const Transaction undone(year);
    // PKEMPA names the commitment that this one annuls; "0" and NULL both mean none. Only 90006
    // gets type RD, all others OR.
    const auto commit = [&](int PKEMP, const QString &PKEMPA, int FICHA, const QString &day, double amount) {
        year.execute(u"INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, TPEM, DATAE, VADEM)"
                     " VALUES (%1, %2, %3, '%4', '%5', %6)"_s.arg(PKEMP)
                         .arg(PKEMPA)
                         .arg(FICHA)
                         .arg(PKEMP == 90006 ? u"RD"_s : u"OR"_s, day)
                         .arg(amount, 0, 'f', 2));
    };
    // Takes the next free PKLIQ; a negative amount takes a delivery back.
    const auto deliver = [&](int PKEMP, const QString &day, double amount) {
        year.execute(u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, DATAE, VADEM)"
                     " SELECT MAX(PKLIQ) + 1, %1, '%2', %3 FROM LIQUIDACAO"_s.arg(PKEMP)
                         .arg(day)
                         .arg(amount, 0, 'f', 2));
    };
    constexpr int undelivered = 8001; // carried over
    constexpr int delivered = 8002;
    commit(90001, u"0"_s, 1, u"2016-02-01"_s, 100.10);
    deliver(90001, u"2016-03-01"_s, 60.05);
    deliver(90001, u"2016-04-01"_s, -10.01); // taken back
    commit(90002, u"90001"_s, 1, u"2016-08-01"_s, -20.02);
    deliver(90002, u"2016-09-01"_s, -5.03);           // booked on the annulment
    commit(90003, u"NULL"_s, 1, u"2016-07-15"_s, 30); // delivered in full, and before its own day
    deliver(90003, u"2016-06-01"_s, 30);
    commit(90004, u"NULL"_s, delivered, u"2015-05-01"_s, 70);
    deliver(90004, u"2016-02-01"_s, 15);
    commit(90005, u"90004"_s, undelivered, u"2016-05-01"_s, -7); // annulled on another line
    commit(90006, u"NULL"_s, 2, u"2016-05-01"_s, 500);           // a reservation
    commit(90007, u"90006"_s, 2, u"2016-05-02"_s, -500);
    commit(90008, u"99999"_s, 1, u"2016-05-02"_s, -3); // annuls what isn't there
    year.execute(u"INSERT INTO RATEIO_PAGAMENTO (ID, PKEMP, DTLAN, VALOR)"
                 " SELECT MAX(ID) + 1, 90002, '2016-10-01', -1.01 FROM RATEIO_PAGAMENTO"_s);
    // For 90001, June is 100.10 - 60.05 + 10.01 = 50.06. December also has the annulment, -20.02,
    // and the delivery taken back on it, +5.03, which makes 35.07. 90003 is -30 in June because
    // its delivery precedes its own day. An annulment counts on the commitment it names, so 90002
    // and 90005 show 0 themselves and 90004 shows the -7. The reservation 90006 and 90008, which
    // names a commitment that doesn't exist, stay at 0.
    const struct
    {
        int commitment;
        double june;
        double december;
    } cases[] = {{90001, 50.06, 35.07}, {90002, 0, 0}, {90003, -30, 0}, {90004, -7, -7},
                 {90005, 0, 0},         {90006, 0, 0}, {90008, 0, 0}};
    // The two days lie on either side of the entries from July to October, so a sum that ignored
    // the day would fail for June.
    for (const QDate day : {QDate(2016, 6, 30), QDate(2016, 12, 31)}) {
        const Movements open = stillToPay(day, u"NPROCESSADO"_s);
        LineSums sums;
        // Without a condition the share takes in everything still open in the town, the entries
        // above included.
        const LineSums::Share all{1, u"VALOR"_s};
        sums.read(year, open, {all});
        QCOMPARE(sums.amount(1, u"VALOR"_s), year.value(plainQuery(open, all)).toDouble());
        for (const auto &[commitment, june, december] : cases) {
            // The commitment number serves as the line, so the results don't meet in the one
            // LineSums.
            const LineSums::Share one{commitment, u"VALOR"_s, u"DESPES.PKEMP = %1"_s.arg(commitment)};
            sums.read(year, open, {one});
            QCOMPARE(sums.amount(commitment, u"VALOR"_s), day.month() == 6 ? june : december);
            QCOMPARE(year.value(plainQuery(open, one)).toDouble(), day.month() == 6 ? june : december);
        }

        // The line on which 90004 was annulled isn't among these, and the annulment counts all the same.
        const Movements ofFew = stillToPayOn(u"DESDIS.FICHA IN (1, %1)"_s.arg(delivered), day, day);
        // stillToPayOn offers both amounts, and the share picks one through .amount.
        for (const QString &amount : {u"APAGAR"_s, u"NPROCESSADO"_s}) {
            for (const int FICHA : {1, delivered}) {
                const LineSums::Share ofLine{.line = FICHA,
                                             .column = amount,
                                             .condition = u"DESDIS.FICHA = %1"_s.arg(FICHA),
                                             .amount = amount};
                sums.read(year, ofFew, {ofLine});
                // Two empty results would agree as well, so there has to be something to compare.
                QVERIFY(sums.amount(FICHA, amount) != 0);
                QCOMPARE(sums.amount(FICHA, amount), year.value(plainQuery(ofFew, ofLine)).toDouble());
            }
        }
    }
}

QTEST_GUILESS_MAIN(LineSumsTest)
#include "line_sums_test.moc"
