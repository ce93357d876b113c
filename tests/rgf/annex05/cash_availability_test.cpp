/*
 * Checks the statement of available cash, which TRGFDispCaixaQ5T1::GeraQuadro puts together from
 * bank accounts, deposits owed to others and commitments of this and earlier years. It has a line
 * for each link or, with byFundSource, for each source of funds, and keeps the powers of the town
 * apart. The first test compares the sample town with its expected figures. The others write a few
 * entries into the empty database of a Books, call statement() and read the result, mostly through
 * linesOf. Entries may be added between two statements, as each call reads the books again.
 */
#include "rgf/annex05/TRGFDispCaixaQ5T1.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class CashAvailabilityTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks();
    void bringsSixSourcesTogether();
    void oldBooksLeaveOutWhatIsUsual();
    void withoutCashOnlyCommitmentsAreKnown();
    void eachInstallationShowsItsOwnMoney();
    void namesFundSourcesAsTheStateDoes_data();
    void namesFundSourcesAsTheStateDoes();
    void oldCommitmentsTakeTheSourceOfTheirBudgetLine();
};

namespace {

// A minimal set of books in a database of its own. The constructor enters the lists that the
// entries refer to, and the helpers add accounts, deposits and commitments for 2016.
struct Books
{
    Books()
    {
        insert(u"CADCLI (EMPRESA, MEXER)"_s, u"1, '2016'"_s);
        for (const QString &entity : {u"1, 1, 'TOWN'"_s, u"2, 2, 'CHAMBER'"_s, u"3, 8, 'PENSIONS'"_s})
            insert(u"TABEMPRESA (EMPRESA, TIPO, NOME)"_s, entity);
        // The type decides the letter of a line: link 101, of type O, comes out under A, and link
        // 100, of type R, under B. Links 102 to 106 aren't listed here and come out under B as
        // well.
        insert(u"VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGONOME, TIPO)"_s, u"'100', '000', 'TAXES', 'R'"_s);
        insert(u"VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGONOME, TIPO)"_s, u"'101', '000', 'SCHOOLS', 'O'"_s);
        insert(u"FONCODIGO (FONCODIGO, FONCODIGODESC, VINCULADO)"_s, u"'0112', 'SCHOOLS', 'S'"_s);
        insert(u"FONCODIGO (FONCODIGO, FONCODIGODESC, VINCULADO)"_s, u"'0100', 'TAXES', 'N'"_s);
        insert(u"FONRO (FONRO, DESCRICAO)"_s, u"5, 'MEALS'"_s);
        insert(u"DESFOR (CODIF, NOME)"_s, u"1, 'CREDITOR'"_s);
        // The chart's indicator for deposits: F is financial and counts, P doesn't. It holds for
        // entries that have none of their own.
        insert(u"CONPLA_TCE (BALCO, IDENTIFICADOR_SUP_FINAN)"_s, u"'218810100', 'F'"_s);
        insert(u"CONPLA_TCE (BALCO, IDENTIFICADOR_SUP_FINAN)"_s, u"'218810200', 'P'"_s);
    }

    // Both arguments go into the statement as SQL, so that texts need their quotes from the
    // caller, and NULL can be given as it is.
    void insert(const QString &into, const QString &values)
    {
        year.execute(u"INSERT INTO %1 VALUES (%2)"_s.arg(into, values));
    }

    // An account whose balance is what was received less what was spent: 700 and 50 give 650. The
    // link is the caller's, while the source of funds in the detail is the same for all accounts:
    // 3.012.0112.5.
    void account(const QString &name, int entity, const QString &link, int received, int spent = 0)
    {
        insert(u"DESCON (CONTA, EMPRESA, VINGRUPO, VINCODIGO)"_s,
               u"'%1', %2, '%3', '000'"_s.arg(name).arg(entity).arg(link));
        insert(
            u"DESCON_DETALHE (CONTA, CONTAD, VINGRUPO, VINCODIGO, FONINDUSO, FONGRUPO, FONCODIGO, FONRO)"_s,
            u"'%1', 1, '%2', '000', 3, '012', '0112', 5"_s.arg(name, link));
        insert(u"ORDCAI (CONTA, CONTAD, CREDI, DEBIT)"_s, u"'%1', 1, %2, 0"_s.arg(name).arg(received));
        insert(u"ORDCAI (CONTA, CONTAD, CREDI, DEBIT)"_s, u"'%1', 1, 0, %2"_s.arg(name).arg(spent));
    }

    // The amount goes to DEBIT and comes out positive in the statement's deposits. An empty link
    // is entered as NULL, and ISF is SQL text, whose default leaves the choice to the chart.
    void deposit(const QString &account, const QString &link, double amount, int entity = 1,
                 const QString &ISF = u"NULL"_s)
    {
        insert(u"CONDIA_TCE (BALCO, UG, VINGRUPO, VINCODIGO, CREDI, DEBIT, ISF)"_s,
               u"'%1', %2, %3, %4, 0, %5"_s.arg(account)
                   .arg(entity)
                   .arg(link.isEmpty() ? u"NULL, NULL"_s : u"'%1', '000'"_s.arg(link))
                   .arg(amount)
                   .arg(ISF));
    }

    // The amounts are running totals of one commitment, not parts of it: committed 90, liquidated
    // 60 and paid 20 leave 40 to pay and 30 not liquidated. A year before 2016 makes it one
    // carried over. The creditor is SQL text, so that it can be NULL.
    struct Commitment
    {
        int entity = 1;
        QString link = u"100"_s;
        double committed = 0;
        double liquidated = 0;
        double paid = 0;
        int since = 2016;
        QString creditor = u"1"_s;
    };

    // On a line of the budget of its own, which is one of earlier budgets for earlier years.
    void commit(const Commitment &commitment)
    {
        // One number serves as the key of both the budget line and the commitment, so that each
        // commitment has a line to itself.
        const int key = ++m_commitments;
        const bool carriedOver = commitment.since < 2016;
        insert(u"DESDIS (FICHA, EMPRESA, EXTRA, BALCO, FONGRUPO, FONCODIGO)"_s,
               u"%1, %2, %3, '009', '0100'"_s.arg(key)
                   .arg(commitment.entity)
                   .arg(carriedOver ? u"'S', '321110100'"_s : u"'N', NULL"_s));
        insert(u"DESPES (PKEMP, FICHA, CODIF, DATAE, VADEM, VINGRUPO, VINCODIGO)"_s,
               u"%1, %1, %2, '%3-02-01', %4, '%5', '000'"_s.arg(key)
                   .arg(commitment.creditor)
                   .arg(commitment.since)
                   .arg(commitment.committed)
                   .arg(commitment.link));
        // Liquidation and payment are dated 2016 even for an older commitment, so what was open
        // from earlier years is settled in the year of the statement.
        insert(u"LIQUIDACAO (PKEMP, DATAE, VADEM)"_s,
               u"%1, '2016-03-01', %2"_s.arg(key).arg(commitment.liquidated));
        insert(u"RATEIO_PAGAMENTO (PKEMP, DTLAN, VALOR)"_s,
               u"%1, '2016-04-01', %2"_s.arg(key).arg(commitment.paid));
    }

    Table statement(const CashInput &changed = {})
    {
        // The exercise is set after copying, so that the caller's other choices hold but the year
        // is 2016 in any case.
        CashInput input = changed;
        input.exercise = 2016;
        Progress progress;
        return TRGFDispCaixaQ5T1::GeraQuadro(year, input, progress);
    }

    // Must stay ahead of year, which is initialised from it: members are built in the order of
    // their declaration.
    ScratchDatabase database;
    Connection &year = database.connection();

private:
    int m_commitments = 0;
};

// "B100 E: (a) - (b) - (c) - (d) - (e) = (f), not liquidated; obligations": each line, in order.
QStringList linesOf(const Table &table)
{
    QStringList lines;
    for (const int row : table.rows()) {
        QStringList amounts;
        for (const QString &column : cashAmounts())
            amounts << table.text(row, column);
        lines << u"%1%2 %3: %4; %5"_s.arg(table.text(row, u"VINCULADO"), table.text(row, u"VINGRUPO"),
                                          table.text(row, u"PODER"), amounts.join(u' '),
                                          table.text(row, u"OBRIGACOES"));
    }
    // Sorted, so that the comparison doesn't depend on the order of the table's rows.
    lines.sort();
    return lines;
}

} // namespace

void CashAvailabilityTest::agreesWithTheBooks()
{
    SampleTown town;
    Connection &year = town.workingYear();
    CashInput input{.exercise = 2016, .UF = u"GO"_s, .scope = cashScope(year, {})};
    Progress progress;
    QCOMPARE(differencesFromBooks(TRGFDispCaixaQ5T1::GeraQuadro(year, input, progress), u"rgf05_links"_s),
             QString());
    // The rest of the input stays the same, so that both statements come from the same scope and
    // differ in their grouping alone.
    input.byFundSource = true;
    QCOMPARE(differencesFromBooks(TRGFDispCaixaQ5T1::GeraQuadro(year, input, progress), u"rgf05_sources"_s),
             QString());
}

void CashAvailabilityTest::bringsSixSourcesTogether()
{
    Books books;
    books.account(u"A"_s, 1, u"101"_s, 700, 50); // cash alone
    // Fully paid, yet its link still gets a line, with zeros throughout.
    books.commit(
        {.link = u"102"_s, .committed = 10, .liquidated = 10, .paid = 10}); // no account, nothing open
    books.deposit(u"218810100"_s, u"103"_s, 30);
    books.deposit(u"218810200"_s, u"103"_s, 99); // not financial
    books.commit({.link = u"104"_s, .committed = 20, .since = 2014});
    books.commit({.link = u"105"_s, .committed = 90, .liquidated = 60, .paid = 20});
    // Of 80 committed in 2015, 50 - 10 = 40 is liquidated and unpaid, and 80 - 50 = 30 isn't
    // liquidated. Both weigh on the cash, unlike the 30 that link 105 hasn't liquidated this year.
    books.commit({.link = u"106"_s, .committed = 80, .liquidated = 50, .paid = 10, .since = 2015});

    // All of them share this one, some with two equal amounts.
    books.account(u"B"_s, 1, u"100"_s, 1000);
    books.account(u"C"_s, 1, u"100"_s, 500);
    // Two equal deposits must add up to 80. If the sources were joined in a way that drops
    // duplicate rows, 40 would be lost.
    books.deposit(u"218810100"_s, u"100"_s, 40);
    books.deposit(u"218810100"_s, u"100"_s, 40);
    for (int i = 0; i < 2; ++i)
        books.commit({.committed = 100, .liquidated = 70, .paid = 20});
    books.commit({.committed = 30, .liquidated = 10, .since = 2015});

    // The pension fund's money for the same is told apart.
    books.account(u"P"_s, 3, u"100"_s, 9000);
    books.commit({.entity = 3, .committed = 5, .liquidated = 5});

    // Link 100 in full: 1000 + 500 = 1500 in cash; 10 from 2015; 2 x (70 - 20) = 100 from this
    // year; 30 - 10 = 20 not liquidated from 2015; 2 x 40 = 80 in deposits. That leaves 1500 - 210
    // = 1290, with 2 x (100 - 70) = 60 not liquidated this year. The 210 are its obligations.
    QCOMPARE(linesOf(books.statement()),
             (QStringList{u"A101 E: 650 0 0 0 0 650 0; 0"_s, u"B100 E: 1500 10 100 20 80 1290 60; 210"_s,
                          u"B102 E: 0 0 0 0 0 0 0; 0"_s, u"B103 E: 0 0 0 0 30 -30 0; 0"_s,
                          u"B104 E: 0 0 0 20 0 -20 0; 20"_s, u"B105 E: 0 0 40 0 0 -40 30; 40"_s,
                          u"B106 E: 0 40 0 30 0 -70 0; 70"_s, u"D100 P: 9000 0 5 0 0 8995 0; 5"_s}));
}

// A blank indicator is none, so that the chart's holds. A creditor can be missing, or be gone from the list.
void CashAvailabilityTest::oldBooksLeaveOutWhatIsUsual()
{
    Books books;
    books.account(u"A"_s, 1, u"100"_s, 1000);
    books.deposit(u"218810100"_s, u"100"_s, 30.25, 1, u"''"_s);
    books.deposit(u"218810100"_s, u"100"_s, 0.50, 1, u"' '"_s);
    // The entry's own P prevails over the chart's F, so that the 99.99 stay out.
    books.deposit(u"218810100"_s, u"100"_s, 99.99, 1, u"'P'"_s);
    // Liquidated 12.10 and unpaid, with 20.15 - 12.10 = 8.05 not liquidated. The next one adds
    // 7.20, which makes 19.30. Creditor 9 isn't in DESFOR, and neither he nor the NULL may cost a
    // commitment its place in the sums.
    books.commit({.committed = 20.15, .liquidated = 12.10, .since = 2015, .creditor = u"NULL"_s});
    books.commit({.committed = 7.20, .liquidated = 7.20, .since = 2014, .creditor = u"9"_s});
    // 1000 - 19.30 - 8.05 - 30.75; what weighs on the cash: 30.75 + 27.35.
    QCOMPARE(linesOf(books.statement()), QStringList{u"B100 E: 1000 19.3 0 8.05 30.75 941.9 0; 58.1"_s});
}

void CashAvailabilityTest::withoutCashOnlyCommitmentsAreKnown()
{
    Books books;
    books.deposit(u"218810100"_s, u"100"_s, 40);
    // Neither an account nor a commitment exists yet, and the deposit alone makes no line.
    QCOMPARE(linesOf(books.statement()), QStringList());
    // The only account is another link's, so that the commitment's own makes a line.
    books.commit({.link = u"101"_s, .committed = 7});
    // With one commitment entered, the deposit appears too. The 7 are this year's and not
    // liquidated, so they are shown without reducing what is available.
    QCOMPARE(linesOf(books.statement()),
             (QStringList{u"A101 E: 0 0 0 0 0 0 7; 0"_s, u"B100 E: 0 0 0 0 40 -40 0; 0"_s}));
}

void CashAvailabilityTest::eachInstallationShowsItsOwnMoney()
{
    Books books;
    books.account(u"A"_s, 1, u"100"_s, 1000);
    books.account(u"B"_s, 2, u"100"_s, 200);
    books.deposit(u"218810100"_s, u"100"_s, 10, 2);
    books.commit({.entity = 2, .committed = 5});
    // Joins power and cash of the rows in the table's order. The scope is worked out anew at each
    // call, so that the change of CADCLI below takes effect.
    const auto powers = [&](const QString &entity) {
        QString cash;
        const Table table = books.statement({.scope = cashScope(books.year, entity)});
        for (const int row : table.rows())
            cash += table.text(row, u"PODER") + table.text(row, u"CAIXA");
        return cash;
    };
    // The consolidated town shows both powers, and an empty entity the executive's money alone.
    QCOMPARE(powers(consolidatedTown), u"E1000L200"_s);
    QCOMPARE(powers({}), u"E1000"_s);
    QCOMPARE(powers(u"2"_s), u"L200"_s);
    // With the chamber's number in CADCLI, even the consolidated statement holds nothing but the
    // chamber's money.
    books.year.execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    QCOMPARE(powers(consolidatedTown), u"L200"_s);
}

void CashAvailabilityTest::namesFundSourcesAsTheStateDoes_data()
{
    QTest::addColumn<QString>("deposit");
    QTest::addColumn<QString>("account");
    // The tag is the state. RO keeps all four parts of the source and takes the name from FONRO;
    // for SP and GO the first and last parts are 0, and the name is that of FONCODIGO.
    QTest::newRow("RO") << u"00.00|"_s << u"3.012.0112.5 (03.12.12.05) MEALS"_s;
    QTest::newRow("SP") << u"0.00|"_s << u"0.012.0112.0 (12.12)SCHOOLS"_s;
    QTest::newRow("GO") << u"0.00|"_s << u"0.012.0112.0 (2.12)SCHOOLS"_s;
}

void CashAvailabilityTest::namesFundSourcesAsTheStateDoes()
{
    QFETCH(const QString, deposit);
    QFETCH(const QString, account);
    const QString UF = QString::fromLatin1(QTest::currentDataTag());
    Books books;
    books.account(u"A"_s, 1, u"100"_s, 1000);
    // Without a link or source, so that it makes a second row after the account's.
    books.deposit(u"218810100"_s, {}, 10);
    const Table table = books.statement({.UF = UF, .byFundSource = true});
    QCOMPARE(table.count(), 2);
    QCOMPARE(u"%1.%2.%3.%4 %5"_s.arg(table.text(0, u"FONINDUSO"), table.text(0, u"FONGRUPO"),
                                     table.text(0, u"FONCODIGO"), table.text(0, u"FONRO"),
                                     table.text(0, u"VINCODIGONOME")),
             account);
    // Nothing tells what it is for, so that it has no name.
    QCOMPARE(u"%1.%2|%3"_s.arg(table.text(1, u"FONGRUPO"), table.text(1, u"FONCODIGO"),
                               table.text(1, u"VINCODIGONOME")),
             deposit);

    const Table links = books.statement({.UF = UF});
    QCOMPARE(links.text(0, u"VINCODIGONOME"), u"(100.000) TAXES"_s);
    // By links, money without one still gets a group, and which one depends on the state.
    QCOMPARE(links.text(1, u"VINGRUPO"), UF == "SP"_L1 ? u"110"_s : u"001"_s);
}

void CashAvailabilityTest::oldCommitmentsTakeTheSourceOfTheirBudgetLine()
{
    Books books;
    // There is no account here, so that the source can't come from one. The budget line that
    // commit() enters has 009 and 0100.
    books.commit({.committed = 30, .since = 2015});
    const auto source = [&](const QString &UF) {
        const Table table = books.statement({.UF = UF, .byFundSource = true});
        return u"%1%2.%3 %4"_s.arg(table.text(0, u"VINCULADO"), table.text(0, u"FONGRUPO"),
                                   table.text(0, u"FONCODIGO"), table.text(0, u"SALDO_ANT_FINAL_PR"));
    };
    // The B comes from FONCODIGO, where source 0100 is marked N.
    QCOMPARE(source(u"RO"_s), u"B009.0100 0"_s);
    QCOMPARE(source(u"GO"_s), u"B0.0 0"_s); // only what it is called, and whether it is free
}

QTEST_GUILESS_MAIN(CashAvailabilityTest)
#include "cash_availability_test.moc"
