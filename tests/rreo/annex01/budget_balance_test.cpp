/*
 * Checks the amounts of the computed budget balance, line by line and column by column. Each test
 * fills a database of its own, with a sample town or a few handmade entries, and runs
 * computeBudgetBalance for a period. Lines are then read back by their number in ORDEM. The sample
 * town is compared with results looked up by name; the handmade entries are few enough for the
 * expected amounts to be worked out by hand. No entries pass from one test to the next.
 */
#include "support/budget_balance.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class BudgetBalanceTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void thousandsLeaveTheSharesAlone();
    void blanksWhatATotalCannotSay();
    void hasASurplusOrADeficit_data();
    void hasASurplusOrADeficit();
    void countsWhatIsRarelyBooked();
    void countsReservationsWhenAsked();
    void takesCommittedExpenseAsLiquidated();
    void detailsTaxesInTheOrderOfTheirExport();
    void countsEveryEntryOnce_data();
    void countsEveryEntryOnce();
};

namespace {

// With the day below, the first bimester: from its first day to 29 February, as 2016 is a leap
// year.
const QDate january(2016, 1, 1);
const QDate february(2016, 2, 29);

int rowOf(const Table &table, int line)
{
    for (const int row : table.rows()) {
        if (table.integer(row, u"ORDEM") == line)
            return row;
    }
    return -1;
}

// "2.68 1.34 50": the amounts of a line as they are, a dash for a blank one.
QString amounts(const Table &table, int line, const std::vector<QStringView> &columns)
{
    QStringList texts;
    for (const QStringView column : columns) {
        const QVariant &value = table.value(rowOf(table, line), column);
        // A null and a true zero must stay apart here, as some tests turn on that difference.
        // QString::number writes six significant digits by default: enough for 36624.5 or 9899.95,
        // but a seventh digit would be rounded away.
        texts << (value.isNull() ? u"-"_s : QString::number(value.toDouble()));
    }
    return texts.join(u' ');
}

// Property tax: 2,675.00 expected, 1,337.50 received.
void addPropertyTax(Connection &books)
{
    books.execute(u"INSERT INTO RECORC (FICHA, CODRE, TOTOR) VALUES (1, '1112.02.00.00', 2675)"_s);
    books.execute(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR) VALUES (1, '1112.02.00.00', 2675)"_s);
    books.execute(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (1, 1, 1337.5, '2016-02-10')"_s);
}

// Materials: 1,000 budgeted, 700 committed and 200 more reserved, 300 liquidated.
void addMaterials(Connection &books)
{
    books.execute(u"INSERT INTO DESDIS (FICHA, CATEC, DOTAC) VALUES (1, '3.3.90.30', 1000)"_s);
    // The second commitment is a reservation of 250, and the third, an ordinary one by its TPEM,
    // takes 50 back from it through PKEMPA. Leaving out only the type RD would give 700 - 50 =
    // 650, so the 700 expected elsewhere also proves that the third is left out with its
    // reservation.
    for (const char *commitment : {"1, NULL, 'OR', 700", "2, NULL, 'RD', 250", "3, 2, 'OR', -50"}) {
        books.execute(u"INSERT INTO DESPES (PKEMP, PKEMPA, TPEM, VADEM, FICHA, CATEC, DATAE)"
                      " VALUES (%1, 1, '3.3.90.30', '2016-01-20')"_s.arg(QLatin1StringView(commitment)));
    }
    books.execute(u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (1, 1, 300, '2016-02-20')"_s);
}

} // namespace

void BudgetBalanceTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("bimester");
    QTest::addColumn<bool>("detailed");
    QTest::newRow("bimester1") << 1 << false;
    QTest::newRow("bimester6") << 6 << false;
    QTest::newRow("detailed_bimester1") << 1 << true;
    QTest::newRow("detailed_bimester6") << 6 << true;
}

void BudgetBalanceTest::agreesWithTheBooks()
{
    QFETCH(int, bimester);
    QFETCH(bool, detailed);
    SampleTown town;
    // The first day of the bimester's second month, from which both ends follow. For bimester 6 it
    // is 1 December: one month back gives 1 November, and one month on less a day gives 31
    // December.
    const QDate lastMonth(2016, 2 * bimester, 1);
    const BudgetBalance balance =
        computeBudgetBalance(town.workingYear(), {.DATA_INICIAL = lastMonth.addMonths(-1),
                                                  .DATA_FINAL = lastMonth.addMonths(1).addDays(-1),
                                                  .UF = u"GO"_s,
                                                  .detailsRevenue = detailed,
                                                  .detailsExpense = detailed});
    // The row's tag is part of the name under which the expected results are looked up, as in
    // annex01_revenue_detailed_bimester6, so a row cannot be renamed on its own.
    const QString name = QString::fromLatin1(QTest::currentDataTag());
    QCOMPARE(differencesFromBooks(balance.revenue, u"annex01_revenue_"_s + name), QString());
    QCOMPARE(differencesFromBooks(balance.expense, u"annex01_expense_"_s + name), QString());
}

void BudgetBalanceTest::thousandsLeaveTheSharesAlone()
{
    ScratchDatabase books;
    addPropertyTax(books.connection());
    // This expense has neither a category nor a budgeted amount. Its 5,000 liquidated must still
    // count towards the deficit.
    books.connection().execute(u"INSERT INTO DESDIS (FICHA) VALUES (1)"_s);
    books.connection().execute(u"INSERT INTO DESPES (PKEMP, FICHA) VALUES (1, 1)"_s);
    books.connection().execute(
        u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (1, 1, 5000, '2016-02-20')"_s);
    const Table table =
        computeBudgetBalance(books.connection(),
                             {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"GO"_s}, 1000)
            .revenue;
    const std::vector<QStringView> columns{u"PREV_ATUAL", u"ACUMULADA", u"PERC2", u"AREALIZAR"};
    // 2,675 becomes 2.675 and shows as 2.68, and 1,337.50 shows as 1.34. The share remains 50, as
    // it is not divided by 1000.
    QCOMPARE(amounts(table, 4, columns), u"2.68 1.34 50 1.34"_s);
    // The deficit is 5 liquidated less 1.34 received, which is 3.66.
    QCOMPARE(amounts(table, 180, columns), u"- 3.66 - -"_s);
    // The deficit tops the receipts up to 5. The share is taken from the rounded forecast: 5 /
    // 2.68 is 186.57 percent, where 5,000 / 2,675 would give 186.92.
    QCOMPARE(amounts(table, 190, columns), u"2.68 5 186.57 1.34"_s);
}

void BudgetBalanceTest::blanksWhatATotalCannotSay()
{
    ScratchDatabase books;
    addMaterials(books.connection());
    const BudgetBalance balance = computeBudgetBalance(
        books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"GO"_s});
    // The dashes are columns in which this total has nothing to say; the zeros are real sums of no
    // revenue.
    QCOMPARE(
        amounts(balance.revenue, 200, {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA", u"PERC1"}),
        u"- 0 - 0 -"_s);
    // Nothing was received: 300 were liquidated on credit, and there is no surplus.
    QCOMPARE(amounts(balance.revenue, 180, {u"ACUMULADA"}), u"300"_s);
    QCOMPARE(amounts(balance.expense, 90, {u"DLIQ_ACUM"}), u"-"_s);
    // With no surplus to add, the last total is the 300 liquidated. Its shares and balances stay
    // blank.
    QCOMPARE(amounts(balance.expense, 100, {u"DLIQ_ACUM", u"DEMP_PERC", u"DLIQ_PERC", u"SALDO", u"SALDOEMP"}),
             u"300 - - - -"_s);
}

void BudgetBalanceTest::hasASurplusOrADeficit_data()
{
    QTest::addColumn<double>("received");
    QTest::addColumn<bool>("asLiquidated");
    QTest::addColumn<QString>("deficit");
    QTest::addColumn<QString>("surplus");
    // 300 were liquidated, 400 more committed.
    QTest::newRow("deficit") << 500.25 << false << u"199.75"_s << u"-"_s;
    // Receipts equal to the 700 committed leave both lines blank: neither may show a zero.
    QTest::newRow("balance") << 700.0 << false << u"-"_s << u"-"_s;
    QTest::newRow("surplus") << 800.25 << false << u"-"_s << u"100.25"_s;
    // The commitments already count as liquidated here. Adding the 400 not yet liquidated once
    // more would make 1,100 and turn the surplus into a deficit.
    QTest::newRow("surplus over what is committed") << 800.25 << true << u"-"_s << u"100.25"_s;
}

void BudgetBalanceTest::hasASurplusOrADeficit()
{
    QFETCH(double, received);
    QFETCH(bool, asLiquidated);
    ScratchDatabase books;
    addMaterials(books.connection());
    addPropertyTax(books.connection());
    books.connection().execute(u"INSERT INTO CADCLI (MEXER) VALUES ('2016')"_s);
    // No condition is needed, as addPropertyTax has entered the only receipt.
    books.connection().execute(u"UPDATE RECEIT SET VAREC = %1"_s.arg(received));
    // In the last bimester the result is measured against what is committed, not only what is
    // liquidated: 700 - 500.25 = 199.75 of deficit. The 200 reserved do not count.
    const BudgetBalance balance =
        computeBudgetBalance(books.connection(), {.DATA_INICIAL = QDate(2016, 11, 1),
                                                  .DATA_FINAL = QDate(2016, 12, 31),
                                                  .UF = u"GO"_s,
                                                  .EMPENHADO_LIQUIDADO = asLiquidated});
    QTEST(amounts(balance.revenue, 180, {u"ACUMULADA"}), "deficit");
    QTEST(amounts(balance.expense, 90, {u"DLIQ_ACUM"}), "surplus");
}

// Accounts that few towns have, and a reserve whose kind was never said.
void BudgetBalanceTest::countsWhatIsRarelyBooked()
{
    ScratchDatabase books;
    const auto add = [&](const QString &statement) { books.connection().execute(statement); };
    for (const char *account : {"1, '1350.00.00.00', 10.1", "2, '2480.00.00.00', 20.2"}) {
        // Each account stands in both tables with the same amount, since the forecast must be
        // found for it as well as the receipts.
        for (const char *table : {"RECORC", "RECDIS"})
            add(u"INSERT INTO %1 (FICHA, CODRE, TOTOR) VALUES (%2)"_s.arg(QLatin1StringView(table),
                                                                          QLatin1StringView(account)));
    }
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (1, 1, 5.05, '2016-02-10')"_s);
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (2, 2, 7.07, '2016-02-10')"_s);
    // TIPO is left null. The amount must still reach the line of the reserve and the total.
    add(u"INSERT INTO DESDIS (FICHA, CATEC, DOTAC) VALUES (1, '9.9.99.99', 30.3)"_s);
    const BudgetBalance balance = computeBudgetBalance(
        books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"GO"_s});
    const std::vector<QStringView> columns{u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"};
    QCOMPARE(amounts(balance.revenue, 25, columns), u"10.1 5.05 5.05"_s);
    QCOMPARE(amounts(balance.revenue, 117, columns), u"20.2 7.07 7.07"_s);
    // The total takes in both accounts: 10.1 + 20.2 = 30.3 expected and 5.05 + 7.07 = 12.12
    // received.
    QCOMPARE(amounts(balance.revenue, 190, columns), u"30.3 12.12 12.12"_s);
    QCOMPARE(amounts(balance.expense, 20, {u"DOT_INICIAL"}), u"30.3"_s);
    // Nothing was spent, so the whole 12.12 received is surplus and makes up the liquidated column
    // of the last total.
    QCOMPARE(amounts(balance.expense, 100, {u"DOT_INICIAL", u"DLIQ_ACUM"}), u"30.3 12.12"_s);
}

void BudgetBalanceTest::countsReservationsWhenAsked()
{
    ScratchDatabase books;
    addMaterials(books.connection());
    // Computes the balance anew at each call, so the second call sees the setting added in
    // between.
    const auto committed = [&] {
        const Table table =
            computeBudgetBalance(books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february})
                .expense;
        return amounts(table, 5, {u"DEMP_ACUM", u"DLIQ_ACUM"});
    };
    QCOMPARE(committed(), u"700 300"_s);
    books.connection().execute(u"INSERT INTO PARAMEDU (RD) VALUES ('T')"_s);
    // The reservation of 250 less the 50 taken back adds 200 to the 700. What is liquidated does
    // not change.
    QCOMPARE(committed(), u"900 300"_s);
}

void BudgetBalanceTest::takesCommittedExpenseAsLiquidated()
{
    ScratchDatabase books;
    addMaterials(books.connection());
    const BudgetBalance balance = computeBudgetBalance(
        books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february, .EMPENHADO_LIQUIDADO = true});
    for (const int line : {5, 80}) {
        // The 700 committed replace the 300 liquidated, on the line and on its total alike. The
        // share and the balance follow: 700 of 1,000 is 70 percent and leaves 300.
        QCOMPARE(amounts(balance.expense, line, {u"DLIQ_PER", u"DLIQ_ACUM", u"DLIQ_PERC", u"SALDO"}),
                 u"700 700 70 300"_s);
    }
    QCOMPARE(amounts(balance.revenue, 180, {u"ACUMULADA"}), u"300"_s); // the deficit stays that of the books
}

void BudgetBalanceTest::detailsTaxesInTheOrderOfTheirExport()
{
    ScratchDatabase books;
    addPropertyTax(books.connection());
    const Table table =
        computeBudgetBalance(
            books.connection(),
            {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"PR"_s, .detailsRevenue = true})
            .revenue;
    QStringList lines;
    for (const int row : table.rows())
        lines << table.text(row, u"ORDEM");
    // Lines that are not exported come first; Paraná has its deductions among them.
    QCOMPARE(lines.first(14).join(u' '), u"7 14 28 34 45 76 1 2 3 4 4001 4002 4003 4004"_s);
    QCOMPARE(amounts(table, 4001, {u"PERC2"}), u"50"_s);
    // The tax is shown on a detail line as well, but the total must take it in once: 1,337.50, not
    // twice that.
    QCOMPARE(amounts(table, 1, {u"ACUMULADA"}), u"1337.5"_s);
}

void BudgetBalanceTest::countsEveryEntryOnce_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<bool>("detailed");
    // Ten rows share one set of expected amounts: neither the state nor the layout may change what
    // the lines below add up to.
    for (const char *state : {"GO", "BA", "PR", "MS", "RO"}) {
        QTest::addRow("%s", state) << QString::fromLatin1(state) << false;
        QTest::addRow("%s, detailed", state) << QString::fromLatin1(state) << true;
    }
}

// What is given back or let off lowers the revenue that it is linked to, else the one that its code names. In
// the first bimester, the period is the year so far.
void BudgetBalanceTest::countsEveryEntryOnce()
{
    QFETCH(QString, state);
    QFETCH(bool, detailed);
    struct Account
    {
        const char *code;
        double forecast;
        double received;
        // 0 means that the entry is linked to no account, and the code alone has to tell which
        // revenue is lowered.
        int deductsFrom = 0; // its place in this list, from 1
    };
    // The order matters: an account's place becomes its FICHA, and both deductsFrom and the
    // entries added after the loop refer to it. New accounts belong at the end.
    constexpr Account accounts[] = {
        {"1112.02.00.00", 10000.10, 900.10},   {"1121.25.00.00", 60.10, 300.20},
        {"1325.01.00.00", 0, 200.30},          {"1600.13.00.00", 0, 150.40},
        {"1721.01.02.00", 20000.50, 2000.50},  {"1761.02.00.00", 4000.60, 400.60},
        {"1911.38.00.00", 0, 80.70},           {"2421.37.00.00", 7000.80, 700.80},
        {"7210.29.01.00", 0, 600.90},          {"9112.02.00.00", -100.15, -37.45, 1},
        {"9121.25.00.00", -5.05, -1.10, 2},    {"9210.99.00.00", 0, -0.40, 2},
        {"9325.01.00.00", 0, -2.25, 3},        {"9721.01.02.00", -4000.10, -400.10, 5},
        {"9761.02.00.00", -100.05, -10.05, 6}, {"9191.38.00.00", 0, -0.35, 7},
        {"9242.01.00.00", 0, -20.15, 8},       {"9210.72.10.29", 0, -5.55, 9},
        {"9112.08.00.00", 0, -3.05},           {"9210.11.21.25", 0, -0.60},
        {"9325.02.00.00", 0, -0.85},           {"9210.16.00.13", 0, -2.35},
        {"9210.17.24.01", -70.05, -7.15},      {"9510.00.00.00", -80.20, -8.25},
        {"9761.03.00.00", 0, -4.05},           {"9210.17.61.02", -14.50, -1.45},
        {"9222.01.00.00", -67.50, -6.75},
    };
    ScratchDatabase books;
    const auto add = [&](const QString &statement) { books.connection().execute(statement); };
    int number = 0;
    for (const Account &account : accounts) {
        ++number;
        for (const char *table : {"RECORC", "RECDIS"})
            add(u"INSERT INTO %1 (FICHA, CODRE, TOTOR) VALUES (%2, '%3', %4)"_s.arg(QLatin1StringView(table))
                    .arg(number)
                    .arg(QLatin1StringView(account.code))
                    .arg(account.forecast, 0, 'f', 2));
        // Both places of %1 take the account's number, once as the entry's key and once as its
        // FICHA. NULLIF turns the 0 of an unlinked account into a null.
        add(u"INSERT INTO RECEIT (NLANC, FICHA, FICHADEDUZ, VAREC, DTLAN)"
            " VALUES (%1, %1, NULLIF(%2, 0), %3, '2016-02-10')"_s.arg(number)
                .arg(account.deductsFrom)
                .arg(account.received, 0, 'f', 2));
    }
    add(u"INSERT INTO RECALP (NLANC, FICHA, FICHA_DEDUZ, VALOR, DTLAN) VALUES (1, 10, 1, -0.9, '2016-01-20')"_s);
    // Dated one day after the period, so these 50.05 may not show in either column.
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (101, 1, 50.05, '2016-03-01')"_s);
    // An account marked EXTRA. The 60.06 received on it next must stay out, although its code is
    // that of the property tax.
    add(u"INSERT INTO RECDIS (FICHA, CODRE, EXTRA) VALUES (99, '1112.02.00.00', 'S')"_s);
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (102, 99, 60.06, '2016-02-10')"_s);

    const Table table =
        computeBudgetBalance(
            books.connection(),
            {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = state, .detailsRevenue = detailed})
            .revenue;
    const std::vector<QStringView> columns{u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"};
    const std::pair<int, const char *> lines[] = {
        {4, "9899.95 9899.05 859.6 859.6"},
        {5, "55.05 55.05 298.1 298.1"},
        {22, "0 0 197.2 197.2"},
        {50, "0 0 148.05 148.05"},
        {61, "15750.1 15750.1 1580.95 1580.95"}, // FUNDEB's part of an agreement is budgeted here
        {65, "3986.1 3986.1 389.1 389.1"},
        {71, "0 0 80.35 80.35"},
        {111, "6933.3 6933.3 673.9 673.9"},
        {1, "36624.5 36623.6 4227.25 4227.25"},
        {detailed ? 1011 : 131, "0 0 595.35 595.35"},
        {170, "36624.5 36623.6 4822.6 4822.6"},
    };
    for (const auto &[line, expected] : lines)
        QCOMPARE(amounts(table, line, columns), QLatin1StringView(expected));
    if (detailed) {
        QCOMPARE(amounts(table, 4001, columns), u"9899.95 9899.05 862.65 862.65"_s);
        QCOMPARE(amounts(table, 4002, columns), u"0 0 -3.05 -3.05"_s);
    }
}

QTEST_GUILESS_MAIN(BudgetBalanceTest)
#include "budget_balance_test.moc"
