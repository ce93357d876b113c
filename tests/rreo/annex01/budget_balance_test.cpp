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
    void takesADiscountOffItsTaxAlone_data();
    void takesADiscountOffItsTaxAlone();
};

namespace {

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
    const QDate lastMonth(2016, 2 * bimester, 1);
    const BudgetBalance balance =
        computeBudgetBalance(town.workingYear(), {.DATA_INICIAL = lastMonth.addMonths(-1),
                                                  .DATA_FINAL = lastMonth.addMonths(1).addDays(-1),
                                                  .UF = u"GO"_s,
                                                  .detailsRevenue = detailed,
                                                  .detailsExpense = detailed});
    const QString name = QString::fromLatin1(QTest::currentDataTag());
    QCOMPARE(differencesFromBooks(balance.revenue, u"annex01_revenue_"_s + name), QString());
    QCOMPARE(differencesFromBooks(balance.expense, u"annex01_expense_"_s + name), QString());
}

void BudgetBalanceTest::thousandsLeaveTheSharesAlone()
{
    ScratchDatabase books;
    addPropertyTax(books.connection());
    books.connection().execute(u"INSERT INTO DESDIS (FICHA) VALUES (1)"_s);
    books.connection().execute(u"INSERT INTO DESPES (PKEMP, FICHA) VALUES (1, 1)"_s);
    books.connection().execute(
        u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (1, 1, 5000, '2016-02-20')"_s);
    const Table table =
        computeBudgetBalance(books.connection(),
                             {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"GO"_s}, 1000)
            .revenue;
    const std::vector<QStringView> columns{u"PREV_ATUAL", u"ACUMULADA", u"PERC2", u"AREALIZAR"};
    QCOMPARE(amounts(table, 4, columns), u"2.68 1.34 50 1.34"_s);
    QCOMPARE(amounts(table, 180, columns), u"- 3.66 - -"_s);
    QCOMPARE(amounts(table, 190, columns), u"2.68 5 186.57 1.34"_s);
}

void BudgetBalanceTest::blanksWhatATotalCannotSay()
{
    ScratchDatabase books;
    addMaterials(books.connection());
    const BudgetBalance balance = computeBudgetBalance(
        books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"GO"_s});
    QCOMPARE(
        amounts(balance.revenue, 200, {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA", u"PERC1"}),
        u"- 0 - 0 -"_s);
    // Nothing was received: 300 were liquidated on credit, and there is no surplus.
    QCOMPARE(amounts(balance.revenue, 180, {u"ACUMULADA"}), u"300"_s);
    QCOMPARE(amounts(balance.expense, 90, {u"DLIQ_ACUM"}), u"-"_s);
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
    QTest::newRow("balance") << 700.0 << false << u"-"_s << u"-"_s;
    QTest::newRow("surplus") << 800.25 << false << u"-"_s << u"100.25"_s;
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
    books.connection().execute(u"UPDATE RECEIT SET VAREC = %1"_s.arg(received));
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
        for (const char *table : {"RECORC", "RECDIS"})
            add(u"INSERT INTO %1 (FICHA, CODRE, TOTOR) VALUES (%2)"_s.arg(QLatin1StringView(table),
                                                                          QLatin1StringView(account)));
    }
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (1, 1, 5.05, '2016-02-10')"_s);
    add(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (2, 2, 7.07, '2016-02-10')"_s);
    add(u"INSERT INTO DESDIS (FICHA, CATEC, DOTAC) VALUES (1, '9.9.99.99', 30.3)"_s);
    const BudgetBalance balance = computeBudgetBalance(
        books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = u"GO"_s});
    const std::vector<QStringView> columns{u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"};
    QCOMPARE(amounts(balance.revenue, 25, columns), u"10.1 5.05 5.05"_s);
    QCOMPARE(amounts(balance.revenue, 117, columns), u"20.2 7.07 7.07"_s);
    QCOMPARE(amounts(balance.revenue, 190, columns), u"30.3 12.12 12.12"_s);
    QCOMPARE(amounts(balance.expense, 20, {u"DOT_INICIAL"}), u"30.3"_s);
    QCOMPARE(amounts(balance.expense, 100, {u"DOT_INICIAL", u"DLIQ_ACUM"}), u"30.3 12.12"_s);
}

void BudgetBalanceTest::countsReservationsWhenAsked()
{
    ScratchDatabase books;
    addMaterials(books.connection());
    const auto committed = [&] {
        const Table table =
            computeBudgetBalance(books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february})
                .expense;
        return amounts(table, 5, {u"DEMP_ACUM", u"DLIQ_ACUM"});
    };
    QCOMPARE(committed(), u"700 300"_s);
    books.connection().execute(u"INSERT INTO PARAMEDU (RD) VALUES ('T')"_s);
    QCOMPARE(committed(), u"900 300"_s);
}

void BudgetBalanceTest::takesCommittedExpenseAsLiquidated()
{
    ScratchDatabase books;
    addMaterials(books.connection());
    const BudgetBalance balance = computeBudgetBalance(
        books.connection(), {.DATA_INICIAL = january, .DATA_FINAL = february, .EMPENHADO_LIQUIDADO = true});
    for (const int line : {5, 80}) {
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
    QCOMPARE(amounts(table, 1, {u"ACUMULADA"}), u"1337.5"_s);
}

void BudgetBalanceTest::takesADiscountOffItsTaxAlone_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<bool>("detailed");
    QTest::addColumn<QString>("fees");
    QTest::addColumn<QString>("securities");
    // The discount of fees is theirs from January on; in the period alone nothing else counts it.
    QTest::newRow("summary") << u"GO"_s << false << u"55.05 55.05 0 -1.1"_s << u"-7.7 -7.7 -1.45 -0.35"_s;
    QTest::newRow("detailed") << u"GO"_s << true << u"55.05 55.05 0 -1.1"_s << u"-7.7 -7.7 -1.45 -0.35"_s;
    // Bahia books the discounts of fees elsewhere.
    QTest::newRow("Bahia") << u"BA"_s << false << u"55.05 55.05 0 0"_s << u"-7.7 -7.7 -1.45 -1.45"_s;
}

void BudgetBalanceTest::takesADiscountOffItsTaxAlone()
{
    QFETCH(QString, state);
    QFETCH(bool, detailed);
    ScratchDatabase books;
    addPropertyTax(books.connection());
    const auto add = [&](const QString &statement) { books.connection().execute(statement); };
    // Account, code, forecast: the discounts of the property tax, fees and theirs, and those of fines.
    for (const char *account :
         {"2, '9112.02.00.00', -100.15", "3, '1121.25.00.00', 60.1", "4, '9121.25.00.00', -5.05",
          "5, '9191.38.00.00', -7.7", "6, '1911.38.00.00', 0"}) {
        for (const char *table : {"RECORC", "RECDIS"})
            add(u"INSERT INTO %1 (FICHA, CODRE, TOTOR) VALUES (%2)"_s.arg(QLatin1StringView(table),
                                                                          QLatin1StringView(account)));
    }
    add(u"INSERT INTO RECALP (NLANC, FICHA, VALOR, DTLAN) VALUES (1, 2, -0.85, '2016-01-20')"_s);
    for (const char *discount : {"2, 2, 1, -37.45", "3, 4, 3, -1.1", "4, 5, 6, -0.35"})
        add(u"INSERT INTO RECEIT (NLANC, FICHA, FICHADEDUZ, VAREC, DTLAN) VALUES (%1, '2016-02-10')"_s.arg(
            QLatin1StringView(discount)));

    const Table table =
        computeBudgetBalance(
            books.connection(),
            {.DATA_INICIAL = january, .DATA_FINAL = february, .UF = state, .detailsRevenue = detailed})
            .revenue;
    const std::vector<QStringView> columns{u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"};
    QCOMPARE(amounts(table, detailed ? 4001 : 4, columns), u"2574.85 2574 1300.05 1300.05"_s);
    QTEST(amounts(table, 5, columns), "fees");
    QTEST(amounts(table, 22, columns), "securities");
    // 2675 - 100.15 + 60.1 - 5.05 - 7.7, less 0.85; 1337.5 - 37.45 - 1.1 - 0.35
    QCOMPARE(amounts(table, 1, columns), u"2622.2 2621.35 1298.6 1298.6"_s);
}

QTEST_GUILESS_MAIN(BudgetBalanceTest)
#include "budget_balance_test.moc"
