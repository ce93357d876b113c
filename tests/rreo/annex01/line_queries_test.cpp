/*
 * Checks the computed revenue and expense lines against sums worked out a second, slower way from
 * the conditions in revenueLines and expenseLines. initTestCase fills one database with thousands
 * of made-up entries, spread so that a wrong link, classification, date or reservation changes
 * some total. Both tests then compute a balance from these shared books and compare it, line by
 * line and column by column, with their own sums. Revenue is added up in memory by code, after
 * lowered has named the revenue that a deduction belongs to; expense is asked for in SQL.
 */
#include "annex/movements/movements.h"
#include "rreo/annex01/annex01.h"
#include "rreo/annex01/expense_lines.h"
#include "rreo/annex01/revenue_lines.h"
#include "support/budget_balance.h"
#include "support/scratch_database.h"

#include <QRegularExpression>
#include <QTest>

using namespace Qt::StringLiterals;

// The tables come from a few grouped readings. Here each revenue is added up entry by entry and each expense
// asked for by a query of its own, over every account that any line tests, with and without a deducted one.
class LineQueriesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void revenueIsWhatEachLineAsksFor_data();
    void revenueIsWhatEachLineAsksFor();
    void expenseIsWhatEachLineAsksFor_data();
    void expenseIsWhatEachLineAsksFor();

private:
    // The sum of no rows is null in SQL and reads as 0 here, so a line without entries is expected
    // to show zero.
    double sum(const QString &query) { return m_books.connection().value(u"SELECT "_s + query).toDouble(); }
    void addRevenue();
    void addExpense();

    ScratchDatabase m_books;
};

namespace {

// The code of the revenue that an account of refunds or discounts lowers.
QString lowered(const QString &CODRE)
{
    // The order of the tests matters from here on, as the prefixes overlap: 9210 has to be taken
    // out before the general rule for 92.
    if (!CODRE.startsWith(u'9'))
        return CODRE;
    if (CODRE.startsWith("95"_L1) || CODRE.startsWith("97"_L1))
        return u"1720"_s;
    // The code of the revenue follows the prefix, with one dot too many: 9210.11.12.02 leaves
    // 11.12.02, which becomes 1112.02.
    if (CODRE.startsWith("9210."_L1))
        return CODRE.sliced(5).remove(2, 1);
    // Codes that the last rule would misplace: it would turn 9111.20.20 into 1111.20.20 instead of
    // 1112.02.0.
    static const QHash<QString, QString> whole{
        {u"9111.20.20"_s, u"1112.02.0"_s}, {u"9172.10.10.2"_s, u"1721.01.02"_s}, {u"9191.38"_s, u"1913.8"_s}};
    if (whole.contains(CODRE))
        return whole.value(CODRE);
    // The other codes under 92 lower 2420; the rest trade their 9 for a 1, as 9325.01 becomes
    // 1325.01.
    return CODRE.startsWith("92"_L1) ? u"2420"_s : u'1' + CODRE.sliced(1);
}

} // namespace

void LineQueriesTest::initTestCase()
{
    m_books.connection().execute(u"INSERT INTO CADCLI (MEXER, EST) VALUES ('2016', 'GO')"_s);
    // This row has to exist, as the expense test switches reservations on and off with an update.
    m_books.connection().execute(u"INSERT INTO PARAMEDU (RD) VALUES ('F')"_s);
    // The filling is one transaction, committed after both parts are in.
    Transaction filling(m_books.connection());
    addRevenue();
    addExpense();
    filling.commit();
}

void LineQueriesTest::addRevenue()
{
    QStringList codes{u"1112.04"_s, u"1220.30"_s,       u"3000"_s,       u"9111.20.20"_s,   u"9112.02"_s,
                      u"9191.38"_s, u"9210.11.12.02"_s, u"9210.17.24"_s, u"9210.17.61"_s,   u"9210.16.00"_s,
                      u"9210.25"_s, u"9222.01"_s,       u"9242.01"_s,    u"9325.01"_s,      u"9510"_s,
                      u"9721.01"_s, u"9761.02"_s,       u"9930"_s,       u"9172.10.10.2"_s, u"7"_s,
                      u"8"_s};
    // Picks the quoted codes out of the conditions, without the percent sign of a pattern. A code
    // added to a line of these layouts is thus tested without being listed above.
    static const QRegularExpression tested(u"'([0-9.]+)%?'"_s);
    for (const Layout layout : {Layout::Summary, Layout::Detailed}) {
        for (const ReportLine &line : revenueLines(u"GO"_s, layout)) {
            for (const auto &match : tested.globalMatch(line.condition.toString()))
                codes << match.captured(1);
        }
    }
    // The lowered codes need accounts too: the test looks up its sums by the codes it finds in
    // RECDIS, and one missing there would never be compared. The loop runs over a copy because the
    // list grows meanwhile.
    for (const QString &code : QStringList(codes))
        codes << lowered(code);
    codes.removeDuplicates();

    Connection &books = m_books.connection();
    int account = 0;
    for (const QString &code : codes) {
        // Each code gets two accounts, the second marked EXTRA. Entries on that one must be left
        // out, while its initial forecast counts.
        for (const QString &extra : {u"N"_s, u"S"_s}) {
            books.execute(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR, EXTRA) VALUES (:F, :C, 0, :E)"_s,
                          {{u"F"_s, ++account}, {u"C"_s, code}, {u"E"_s, extra}});
        }
    }
    // One more account has no code at all, to see that it does not upset the lines.
    books.execute(u"INSERT INTO RECDIS (FICHA, EXTRA) VALUES (:F, 'N')"_s, {{u"F"_s, ++account}});
    books.execute(
        u"INSERT INTO RECORC (FICHA, CODRE, TOTOR) SELECT FICHA, CODRE, FICHA * 1.01 FROM RECDIS"_s);

    // An account under 9 is paired with every account, itself included. Others get about one in
    // nine, because their links must be ignored and that has to be seen as well.
    const QString everyPair =
        u"FROM RECDIS R LEFT JOIN RECDIS T ON R.CODRE LIKE '9%' OR MOD(R.FICHA + T.FICHA, 9) = 0"_s;
    // Amount and day follow from the two account numbers, so that a misplaced entry shows up and
    // each run has the same books. Accounts 1 and 8 give (7919 + 8 * 8111) / 100 = 728.07, dated
    // 31 + 8 * 17 = 167 days after 1 January, which is 16 June. The remainder of 366 keeps the
    // days within 2016.
    const QString amountAndDay = u"MOD(R.FICHA * 7919 + COALESCE(T.FICHA, 0) * 8111, 99991) / 100.00,"
                                 " DATEADD(MOD(R.FICHA * 31 + COALESCE(T.FICHA, 0) * 17, 366) DAY TO"
                                 " DATE '2016-01-01')"_s;
    books.execute(u"INSERT INTO RECEIT (NLANC, FICHA, FICHADEDUZ, VAREC, DTLAN)"
                  " SELECT ROW_NUMBER() OVER (ORDER BY R.FICHA, T.FICHA), R.FICHA, T.FICHA, "_s +
                  amountAndDay + u' ' + everyPair);
    // Repeats a third of the receipts without their link, so that the code alone must place them.
    // The added million keeps their keys apart.
    books.execute(
        u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) SELECT 1000000 + NLANC, FICHA, VAREC + 1, DTLAN"
        " FROM RECEIT WHERE MOD(NLANC, 3) = 0"_s);
    // Must come after both sets of receipts, whose links and dates it copies.
    books.execute(u"INSERT INTO RECALP (NLANC, FICHA, FICHA_DEDUZ, VALOR, DTLAN)"
                  " SELECT NLANC, FICHA, FICHADEDUZ, VAREC / 10, DTLAN FROM RECEIT"_s);
}

void LineQueriesTest::addExpense()
{
    Connection &books = m_books.connection();
    int line = 0;
    for (const char *category :
         {"3.1.90.11", "3.1.91.13", "3.2.90.21", "3.2.91.21", "3.3.90.30", "3.3.91.39", "4.4.90.52",
          "4.4.91.52", "4.5.90.61", "4.5.91.61", "4.6.90.71", "4.6.90.76", "4.6.90.77", "4.6.91.71",
          "7.7.99.99", "7.9.91.91", "9.9.99.99", "9.9.91.91"}) {
        const QString code = QString::fromLatin1(category);
        // The null kind is there because a condition that tests TIPO may treat it unlike any other
        // value.
        for (const QVariant &kind : {QVariant(u"OR"_s), QVariant(u"PR"_s), QVariant()}) {
            books.execute(u"INSERT INTO DESDIS (FICHA, CATEC, TIPO, ELEMENTO, DOTAC, EXTRA)"
                          " VALUES (:F, :C, :T, :E, :F * 100.01, :X)"_s,
                          {{u"F"_s, ++line},
                           {u"C"_s, code},
                           {u"T"_s, kind},
                           {u"E"_s, code.right(2)},
                           {u"X"_s, line % 5 == 0 ? u"S"_s : u"N"_s}});
        }
    }
    // A commitment has a classification of its own: here now and then that of another budget line.
    books.execute(uR"(INSERT INTO DESPES (PKEMP, FICHA, TPEM, DATAE, VADEM, CATEC, ELEMENTO, TIPO)
        SELECT A.FICHA * 100 + B.FICHA, A.FICHA, IIF(MOD(B.FICHA, 7) = 0, 'RD', 'OR'),
               DATEADD(MOD(A.FICHA * 31 + B.FICHA * 17, 366) DAY TO DATE '2016-01-01'), A.FICHA + B.FICHA * 10.01,
               IIF(MOD(B.FICHA, 3) = 0, B.CATEC, A.CATEC), IIF(MOD(B.FICHA, 3) = 0, B.ELEMENTO, A.ELEMENTO),
               IIF(MOD(B.FICHA, 4) = 0, B.TIPO, A.TIPO)
          FROM DESDIS A CROSS JOIN DESDIS B WHERE MOD(A.FICHA + B.FICHA, 4) = 0)"_s);
    // Every fifth commitment is lowered by 1.50 twenty days later. Where its key is odd, the
    // correction is an ordinary one even if the commitment is a reservation: 100135 lowers
    // reservation 135 and can be recognised through PKEMPA alone.
    books.execute(uR"(INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, TPEM, DATAE, VADEM, CATEC, ELEMENTO, TIPO)
        SELECT PKEMP + 100000, PKEMP, FICHA, IIF(MOD(PKEMP, 2) = 0, TPEM, 'OR'), DATEADD(20 DAY TO DATAE), -1.5,
               CATEC, ELEMENTO, TIPO FROM DESPES WHERE MOD(PKEMP, 5) = 0)"_s);
    // Runs after the corrections so that they are liquidated too. Commitments with a key divisible
    // by 3 get nothing, and the others half, so committed and liquidated amounts differ. The dates
    // shift as well, some of them into the next year.
    books.execute(uR"(INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE)
        SELECT PKEMP, PKEMP, VADEM / 2, DATEADD(10 DAY TO DATAE) FROM DESPES WHERE MOD(PKEMP, 3) > 0)"_s);
    books.execute(uR"(INSERT INTO RATEIO_PAGAMENTO (ID, PKEMP, VALOR, DTLAN)
        SELECT PKLIQ, PKEMP, VADEM / 3, DATEADD(15 DAY TO DATAE) FROM LIQUIDACAO)"_s);
    // One credit for each budget line, six days apart, from 7 January to 20 November. IE takes
    // four values, and the test expects credits of all of them to count.
    books.execute(uR"(INSERT INTO DESALD (NLANC, FICHA, VALOR, DTLAN, IE)
        SELECT FICHA, FICHA, 5.05 * FICHA, DATEADD(FICHA * 6 DAY TO DATE '2016-01-01'), MOD(FICHA, 4) FROM DESDIS)"_s);
}

void LineQueriesTest::revenueIsWhatEachLineAsksFor_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<bool>("detailed");
    QTest::addColumn<QDate>("start");
    QTest::addColumn<QDate>("end");
    QTest::newRow("Goiás") << u"GO"_s << false << QDate(2016, 3, 1) << QDate(2016, 4, 30);
    QTest::newRow("Goiás, detailed") << u"GO"_s << true << QDate(2016, 11, 1) << QDate(2016, 12, 31);
    QTest::newRow("Paraná") << u"PR"_s << false << QDate(2016, 1, 1) << QDate(2016, 2, 29);
    QTest::newRow("Bahia") << u"BA"_s << false << QDate(2016, 9, 1) << QDate(2016, 10, 31);
    QTest::newRow("Bahia, detailed") << u"BA"_s << true << QDate(2016, 5, 1) << QDate(2016, 6, 30);
}

void LineQueriesTest::revenueIsWhatEachLineAsksFor()
{
    QFETCH(QString, state);
    QFETCH(bool, detailed);
    QFETCH(QDate, start);
    QFETCH(QDate, end);
    Connection &books = m_books.connection();
    const Transaction reading(books);
    const Table table =
        computeBudgetBalance(
            books, {.DATA_INICIAL = start, .DATA_FINAL = end, .UF = state, .detailsRevenue = detailed})
            .revenue;

    // What the books have for each code, by column.
    std::map<QString, std::map<QString, double>> expected;
    // The initial forecast is read without regard to EXTRA, and has no links, so the code alone
    // places it.
    const Table budget = books.query(u"SELECT CODRE, TOTOR FROM RECORC"_s);
    for (const int row : budget.rows()) {
        std::map<QString, double> &amounts = expected[lowered(budget.text(row, u"CODRE"))];
        amounts[u"PREV_INICIAL"_s] += budget.amount(row, u"TOTOR");
        amounts[u"PREV_ATUAL"_s] += budget.amount(row, u"TOTOR");
    }
    // The argument packs three words: the amount, the table and its column for the link. The own
    // account must exist and not be EXTRA; the linked one may be missing, which leaves DEDUCTED
    // null.
    const auto entries = [&](const QString &columns) {
        return books.query(u"SELECT R.CODRE, %1 AMOUNT, M.DTLAN, T.CODRE DEDUCTED FROM %2 M"
                           " INNER JOIN RECDIS R ON R.FICHA = M.FICHA LEFT JOIN RECDIS T ON T.FICHA = M.%3"
                           " WHERE R.EXTRA = 'N' AND M.DTLAN <= %4"_s.arg(
                               columns.section(u' ', 0, 0), columns.section(u' ', 1, 1),
                               columns.section(u' ', 2, 2), sqlDate(end)));
    };
    const Table changes = entries(u"VALOR RECALP FICHA_DEDUZ"_s);
    for (const int row : changes.rows()) {
        const QString own = changes.text(row, u"CODRE");
        const QString deducted = changes.text(row, u"DEDUCTED");
        const bool isForFundeb = lowered(own) == "1720"_L1; // its forecast stands there, linked or not
        // A linked deduction goes to the revenue of the linked account, which may itself be a
        // deduction and is therefore lowered in turn. Links on accounts outside 9 are ignored.
        expected[lowered(own.startsWith(u'9') && !isForFundeb && !deducted.isEmpty() ? deducted : own)]
                [u"PREV_ATUAL"_s] += changes.amount(row, u"AMOUNT");
    }
    const Table received = entries(u"VAREC RECEIT FICHADEDUZ"_s);
    for (const int row : received.rows()) {
        const QString own = received.text(row, u"CODRE");
        const QString deducted = received.text(row, u"DEDUCTED");
        // Unlike the changes of the forecast, receipts follow their link for FUNDEB too: one on
        // 9721.01 linked to 1721.01 lowers the latter, whereas a change stays on 1720.
        std::map<QString, double> &amounts =
            expected[lowered(own.startsWith(u'9') && !deducted.isEmpty() ? deducted : own)];
        amounts[u"ACUMULADA"_s] += received.amount(row, u"AMOUNT");
        // The query has already cut off what comes after the end, so only the start is left to
        // test.
        if (received.value(row, u"DTLAN").toDate() >= start)
            amounts[u"PERIODO"_s] += received.amount(row, u"AMOUNT");
    }

    QHash<int, int> rows;
    for (const int row : table.rows())
        rows.insert(table.integer(row, u"ORDEM"), row);
    QStringList counted;
    for (const ReportLine &line : revenueLines(state, detailed ? Layout::Detailed : Layout::Summary)) {
        // A line without a condition picks no accounts of its own, so there is nothing to add up
        // for it.
        if (line.condition.isEmpty())
            continue;
        std::map<QString, double> amounts;
        // The condition is run against the accounts, and the sums of the codes it picks are put
        // together. Codes that had no entries add nothing.
        const Table codes =
            books.query(u"SELECT DISTINCT CODRE FROM RECDIS WHERE "_s + line.condition.toString());
        for (const int code : codes.rows()) {
            counted << codes.text(code, u"CODRE");
            for (const auto &[column, amount] : expected[counted.last()])
                amounts[column] += amount;
        }
        const int row = rows.value(line.number, -1);
        // Amounts are compared as text with two decimals, since sums of doubles made in a
        // different order may differ in their last digits.
        const auto digits = [](double amount) { return QString::number(amount, 'f', 2); };
        for (const QString &column : {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADA"_s}) {
            QVERIFY2(digits(table.amount(row, column)) == digits(amounts[column]),
                     qPrintable(u"line %1, %2"_s.arg(line.number).arg(column)));
        }
        // FILTRO holds a query of its own, which has to return the amount the line shows for the
        // period.
        QCOMPARE(digits(books.value(table.text(row, u"FILTRO")).toDouble()), digits(amounts[u"PERIODO"_s]));
    }
    // Each line asked for distinct codes, so a repeated one can only come from two lines and would
    // be counted twice in a total.
    QCOMPARE(counted.removeDuplicates(), 0); // no code stands on two lines
}

void LineQueriesTest::expenseIsWhatEachLineAsksFor_data()
{
    QTest::addColumn<bool>("reservations");
    QTest::addColumn<bool>("detailed");
    QTest::addColumn<QDate>("start");
    QTest::addColumn<QDate>("end");
    QTest::newRow("spring") << false << false << QDate(2016, 3, 1) << QDate(2016, 4, 30);
    // A period ending in December is needed to test RP_NAO_PROCESSADO, which is expected to be 0
    // before.
    QTest::newRow("December") << false << true << QDate(2016, 11, 1) << QDate(2016, 12, 31);
    QTest::newRow("December with reservations") << true << false << QDate(2016, 11, 1) << QDate(2016, 12, 31);
}

void LineQueriesTest::expenseIsWhatEachLineAsksFor()
{
    QFETCH(bool, reservations);
    QFETCH(bool, detailed);
    QFETCH(QDate, start);
    QFETCH(QDate, end);
    Connection &books = m_books.connection();
    const Transaction reading(books);
    // Set for each row of data, so that no row depends on the one before it.
    books.execute(u"UPDATE PARAMEDU SET RD = :RD"_s, {{u"RD"_s, reservations ? u"T"_s : u"F"_s}});
    const Table table =
        computeBudgetBalance(books, {.DATA_INICIAL = start, .DATA_FINAL = end, .detailsExpense = detailed})
            .expense;
    QHash<int, int> rows;
    for (const int row : table.rows())
        rows.insert(table.integer(row, u"ORDEM"), row);

    const QString until = u" <= "_s + sqlDate(end);
    const QString inPeriod = u" BETWEEN %1 AND %2"_s.arg(sqlDate(start), sqlDate(end));
    // Leaves out the reservations and whatever is booked against one through PKEMPA. COALESCE is
    // needed because NULL NOT IN (...) is not true in SQL, and ordinary commitments, which have no
    // PKEMPA, would vanish.
    const QString noReservation = reservations ? QString()
                                               : u" AND NOT D.TPEM = 'RD' AND COALESCE(D.PKEMPA, 0) NOT IN"
                                                 " (SELECT A.PKEMP FROM DESPES A WHERE A.TPEM = 'RD')"_s;
    for (const ReportLine &line : expenseLines(detailed ? Layout::Detailed : Layout::Summary)) {
        if (line.condition.isEmpty())
            continue;
        // The brackets keep an OR inside a condition from escaping the tests joined to it.
        const QString plain = u" AND ("_s + line.condition.toString() + u')';
        // Committed amounts go by the classification of the commitment itself, not by that of its
        // budget line.
        const QString ofCommitment = QString(plain)
                                         .replace(u"CATEC"_s, u"D.CATEC"_s)
                                         .replace(u"TIPO"_s, u"D.TIPO"_s)
                                         .replace(u"ELEMENTO"_s, u"D.ELEMENTO"_s) +
                                     noReservation;
        const QString spent = line.number == 30
                                  ? u" AND DESPES.CATEC LIKE '7%'"_s
                                  : QString(plain)
                                        .replace(u"CATEC"_s, u"DESPES.CATEC"_s)
                                        .replace(u"TIPO"_s, u"DESDIS.TIPO"_s)
                                        .replace(u"ELEMENTO"_s, line.number == 1030 ? u"DESPES.ELEMENTO"_s
                                                                                    : u"DESDIS.ELEMENTO"_s);
        const auto spending = [&](const QString &amount, const QString &view, const QString &dated) {
            return sum(u"SUM(%1) FROM %2 INNER JOIN DESPES ON DESPES.PKEMP = %2.PKEMP"
                       " INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA WHERE "_s.arg(amount, view) +
                       dated + spent);
        };
        // Budgeted amounts have no date and credits count up to the end of the period.
        // RP_NAO_PROCESSADO is asked for as of 31 December, so earlier periods expect 0 without a
        // query.
        const std::pair<const char16_t *, double> asked[] = {
            {u"DOT_INICIAL", sum(u"SUM(DOTAC) FROM DESDIS WHERE 1 = 1"_s + plain)},
            {u"CRED_ADD", sum(u"SUM(VALOR) FROM DESALD INNER JOIN DESDIS ON DESDIS.FICHA = DESALD.FICHA"
                              " WHERE DESALD.DTLAN"_s +
                              until + plain)},
            {u"DEMP_PER", sum(u"SUM(D.VADEM) FROM DESPES D WHERE D.DATAE"_s + inPeriod + ofCommitment)},
            {u"DEMP_ACUM", sum(u"SUM(D.VADEM) FROM DESPES D WHERE D.DATAE"_s + until + ofCommitment)},
            {u"RP_NAO_PROCESSADO", end.month() < 12
                                       ? 0
                                       : sum(u"SUM(A.NPROCESSADO) FROM CALCULA_APAGAR('31.12.2016') A"
                                             " INNER JOIN DESPES D ON D.PKEMP = A.PKEMP WHERE D.DATAE"_s +
                                             until + ofCommitment)},
            {u"DLIQ_PER", spending(u"VIEWLIQ.VADEM"_s, u"VIEWLIQ"_s, u"VIEWLIQ.DATAE"_s + inPeriod)},
            {u"DLIQ_ACUM", spending(u"VIEWLIQ.VADEM"_s, u"VIEWLIQ"_s, u"VIEWLIQ.DATAE"_s + until)},
            {u"DPAG_ACUM", spending(u"VIEWVAPAG.VAPAG"_s, u"VIEWVAPAG"_s, u"VIEWVAPAG.DTPAG"_s + until)}};
        for (const auto &[column, amount] : asked) {
            // Both sides are rounded to two decimals before they are compared, as the sums come
            // from different queries.
            const QString shown =
                QString::number(table.amount(rows.value(line.number, -1), QStringView(column)), 'f', 2);
            QVERIFY2(shown == QString::number(amount, 'f', 2),
                     qPrintable(u"line %1, %2"_s.arg(line.number).arg(QStringView(column))));
        }
    }
}

QTEST_GUILESS_MAIN(LineQueriesTest)
#include "line_queries_test.moc"
