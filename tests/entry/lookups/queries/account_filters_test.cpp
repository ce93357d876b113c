/*
 * Checks how the accounts behind one line of a fiscal report are listed, added, removed, restored
 * and subtracted, and how their balances are summed. Before each test init() builds a scratch
 * database holding one standard account for the line and three entities. The tests change it
 * through AccountFilters or book(), then read it back, mostly through listed(), which turns each
 * row into one short string.
 */
#include "entry/lookups/queries/account_filters.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

namespace {

// 2016 is a leap year, so the period ends on 29 February, and an entry of 1 March is the first one
// too late.
const AccountPeriod firstBimester = {{2016, 1, 1}, {2016, 2, 29}};
// The three values are the ANEXO, EXERCICIO and ITEM of the row that init() puts in STN_SQL; if
// they differed, listed() would not find account 2221.
const ConfigurableLine debt = {u"RGF02"_s, u"2016"_s, 95.1};

} // namespace

class AccountFiltersTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void aStandardAccountComesBackAndAnAddedOneDoesNot();
    void balancesAreOfOneKindOfEntity();
    void anAccountCanBeSubtracted();
    void addsAllAccountsOrNone();

private:
    void execute(const QString &sql) { m_year->connection().execute(sql); }
    void book(const QString &account, int entity, const QString &day, int kind, double credit);
    QStringList listed();

    std::unique_ptr<ScratchDatabase> m_year;
    std::unique_ptr<AccountFilters> m_filters;
};

// The line's standard account is 2221, a loan.
void AccountFiltersTest::init()
{
    m_year = std::make_unique<ScratchDatabase>();
    m_filters = std::make_unique<AccountFilters>(m_year->connection());
    for (const QString &account : {u"2221"_s, u"2222"_s, u"2223"_s})
        execute(u"INSERT INTO CONPLA_TCE (BALCO, TITCO, TIPO) VALUES ('%1', 'CONTA', 'A')"_s.arg(account));
    // The ID is fixed at 7 so that anAccountCanBeSubtracted() can name the row. SUBTRAIR is left
    // out and reads as empty text.
    execute(u"INSERT INTO STN_SQL (ID, ANEXO, EXERCICIO, ITEM, BALCO, TIPO)"
            " VALUES (7, 'RGF02', '2016', 95.1, '2221', 'S')"_s);
    execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (1, 'PREFEITURA', 1)"_s);
    // An entity with no TIPO must count with the others, not with social security, which is TIPO
    // 8.
    execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (2, 'FUNDO', NULL)"_s);
    execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (3, 'PREVIDÊNCIA', 8)"_s);
}

// Books a credit with a debit of zero. Account 2221 grows by credits, so each amount raises its
// balance. The kind goes to IE, where 1 marks an opening entry.
void AccountFiltersTest::book(const QString &account, int entity, const QString &day, int kind, double credit)
{
    m_year->connection().execute(u"INSERT INTO CONDIA_TCE (BALCO, UG, DATAE, IE, CREDI, DEBIT)"
                                 " VALUES (:BALCO, :UG, :DATAE, :IE, :CREDI, 0)"_s,
                                 {{u"BALCO"_s, account},
                                  {u"UG"_s, entity},
                                  {u"DATAE"_s, QDate::fromString(day, Qt::ISODate)},
                                  {u"IE"_s, kind},
                                  {u"CREDI"_s, credit}});
}

// Joins account, TIPO and SUBTRAIR without separators: "2221S" is a standard account, "2222U" an
// added one, and "2221SSIM" a standard one that is subtracted.
QStringList AccountFiltersTest::listed()
{
    const Table accounts = m_filters->accounts(debt, firstBimester, false);
    QStringList result;
    for (const int row : accounts.rows())
        result << accounts.text(row, u"BALCO") + accounts.text(row, u"TIPO") +
                      accounts.text(row, u"SUBTRAIR");
    return result;
}

void AccountFiltersTest::aStandardAccountComesBackAndAnAddedOneDoesNot()
{
    m_filters->add(debt, {u"2222"_s});
    QCOMPARE(listed(), QStringList({u"2221S"_s, u"2222U"_s}));

    // The list is read again for its IDs, because remove() takes a row's ID and that of the added
    // account is not known here.
    const Table accounts = m_filters->accounts(debt, firstBimester, false);
    for (const int row : accounts.rows())
        m_filters->remove(accounts.integer(row, u"ID"));
    QCOMPARE(listed(), QStringList());

    // With both rows gone, only the standard account returns; 2222 was added by hand and stays
    // away.
    m_filters->restoreStandard(debt);
    QCOMPARE(listed(), QStringList({u"2221S"_s}));
}

void AccountFiltersTest::balancesAreOfOneKindOfEntity()
{
    book(u"2221"_s, 1, u"2016-01-01"_s, 1, 100); // opening: counts before and in the period
    book(u"2221"_s, 2, u"2016-02-10"_s, 4, 20);
    book(u"2221"_s, 1, u"2016-03-01"_s, 4, 5000); // too late
    book(u"2221"_s, 3, u"2016-02-10"_s, 4, 7);    // social security

    // Entities 1 and 2 count here. The opening of 100 is dated on the first day yet is already in
    // SALDO_ANTERIOR; SALDO is 100 + 20 = 120, without the 5000 of March and the 7 of entity 3.
    const Table others = m_filters->accounts(debt, firstBimester, false);
    QCOMPARE(others.amount(0, u"SALDO_ANTERIOR"), 100.0);
    QCOMPARE(others.amount(0, u"SALDO"), 120.0);
    QCOMPARE(others.integer(0, u"TIPO_ENTIDADE"), 1);

    // Only entity 3 is left. It has no opening entry, so the balance before is 0 and the 7 booked
    // in February is all of SALDO.
    const Table socialSecurity = m_filters->accounts(debt, firstBimester, true);
    QCOMPARE(socialSecurity.amount(0, u"SALDO_ANTERIOR"), 0.0);
    QCOMPARE(socialSecurity.amount(0, u"SALDO"), 7.0);
    QCOMPARE(socialSecurity.integer(0, u"TIPO_ENTIDADE"), 8);
}

void AccountFiltersTest::anAccountCanBeSubtracted()
{
    m_filters->setSubtracted(7, true);
    QCOMPARE(listed(), QStringList({u"2221SSIM"_s}));
    m_filters->setSubtracted(7, false);
    QCOMPARE(listed(), QStringList({u"2221S"_s}));
}

void AccountFiltersTest::addsAllAccountsOrNone()
{
    // Older databases give no keys of their own.
    execute(u"DROP TRIGGER TBI_STN_SQL"_s);
    // Without the trigger add() has to supply the IDs itself. An account given twice gives two
    // rows, so three rows join the standard one.
    m_filters->add(debt, {u"2222"_s, u"2223"_s, u"2222"_s});
    QCOMPARE(listed(), QStringList({u"2221S"_s, u"2222U"_s, u"2222U"_s, u"2223U"_s}));

    // The forty digits are refused after 2223, which is valid. The count must still be 4, so the
    // 2223 that came first has to be undone as well.
    QVERIFY_THROWS_EXCEPTION(DatabaseError, m_filters->add(debt, {u"2223"_s, QString(40, u'9')}));
    QCOMPARE(listed().size(), 4);
}

// No window is opened, so an application without a GUI is enough. The .moc include must follow
// because the Q_OBJECT class is defined in this source file.
QTEST_GUILESS_MAIN(AccountFiltersTest)
#include "account_filters_test.moc"
