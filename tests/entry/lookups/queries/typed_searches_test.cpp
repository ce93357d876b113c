/*
 * Runs the searches behind the lookup dialogs against a real scratch database: by name, by code,
 * by period balance, by use and by a user's rights, and checks how a condition is fitted into a
 * given SELECT. All tests share one database, filled once by initTestCase(), so a test that needs
 * a table to itself empties it first. Typed text travels as parameters next to the SQL, and the
 * tests pass both on together. Slots ending in _data supply the rows for the test of the same
 * name.
 */
#include "entry/lookups/queries/budget_units.h"
#include "entry/lookups/queries/chart_of_accounts.h"
#include "entry/lookups/queries/expense_classifications.h"
#include "entry/lookups/queries/fund_links.h"
#include "entry/lookups/queries/search_conditions.h"
#include "entry/lookups/queries/select_command.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

// What people type finds what they mean, and never becomes part of a statement.
class TypedSearchesTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase();
    void findsNames_data();
    void findsNames();
    void findsCodesByTheirPlaces_data();
    void findsCodesByTheirPlaces();
    void everyClassificationCanBeSearched();
    void accountsHaveTheBalanceOfThePeriod();
    void unitsHaveTheCodeOrAllWordsOfTheName();
    void linksInUseAreThoseOfAnyBudgetLineOrAccount();
    void aUserWithRightsToSomeUnitsSeesThose();
    void conditionsGoWhereTheCommandTakesThem_data();
    void conditionsGoWhereTheCommandTakesThem();

private:
    void execute(const QString &sql) { m_year.connection().execute(sql); }

    // Lives as long as the test object, so rows put in by one test are still there for the next.
    // That is why the tests that use TABUNIDADE begin by deleting its rows.
    ScratchDatabase m_year;
};

void TypedSearchesTest::initTestCase()
{
    // Each name serves a case in findsNames_data(): an accent, an apostrophe and a percent sign.
    // Binding them as parameters spares quoting the apostrophe. Only the first element spells out
    // std::pair; the braced ones take their type from it.
    for (const auto &[code, name] :
         {std::pair(u"01"_s, u"ÁGUA E ESGOTO"_s), {u"02"_s, u"CAIXA D'ÁGUA"_s}, {u"03"_s, u"LUZ 50%"_s}})
        m_year.connection().execute(u"INSERT INTO TABPODER (PODER, NOME) VALUES (:CODE, :NAME)"_s,
                                    {{u"CODE"_s, code}, {u"NAME"_s, name}});
}

void TypedSearchesTest::findsNames_data()
{
    QTest::addColumn<QString>("typed");
    QTest::addColumn<bool>("fromTheBeginning");
    QTest::addColumn<QString>("found");

    // Blanks alone count as nothing typed and set no condition, so all three codes come back.
    QTest::newRow("nothing typed") << u"  "_s << false << u"01 02 03"_s;
    QTest::newRow("no accents, no capitals") << u"agua"_s << false << u"01 02"_s;
    QTest::newRow("an apostrophe") << u"d'agua"_s << false << u"02"_s;
    // The text is looked for as a name and matches none; had it become part of the statement,
    // every row would be found.
    QTest::newRow("an attempt at the statement") << u"' OR '1'='1"_s << false << QString();
    // In LIKE a bare percent sign matches anything and would find all three; taken as a character
    // it finds only the name with 50%.
    QTest::newRow("a percent sign is a character") << u"%"_s << false << u"03"_s;
    // Text longer than any name must simply find nothing instead of making the query fail.
    QTest::newRow("longer than any name") << QString(400, u'X') << false << QString();
    // "CAIXA D'ÁGUA" contains the word but does not begin with it, so 02 is left out.
    QTest::newRow("the beginning") << u"água"_s << true << u"01"_s;
    // The part before the first semicolon must begin the name; the parts after it may stand
    // anywhere.
    QTest::newRow("the beginning and another word") << u"água;esgoto"_s << true << u"01"_s;
    // A leading semicolon leaves the beginning empty, so both words are looked for anywhere, and
    // only 02 has both.
    QTest::newRow("words anywhere") << u";caixa;água"_s << true << u"02"_s;
}

void TypedSearchesTest::findsNames()
{
    QFETCH(const QString, typed);
    QFETCH(const bool, fromTheBeginning);
    SearchConditions search;
    if (fromTheBeginning)
        search.nameBegins(u"NOME"_s, typed);
    else
        search.nameContains(u"NOME"_s, typed);
    // LIST joins the codes found into one text, and the inner ORDER BY settles their order. With
    // no rows LIST is null, which becomes an empty string and equals the QString() of the data
    // rows.
    QTEST(m_year.connection()
              .value(u"SELECT LIST(PODER, ' ') FROM (SELECT PODER FROM TABPODER %1 ORDER BY PODER)"_s.arg(
                         search.where()),
                     search.parameters())
              .toString(),
          "found");
}

void TypedSearchesTest::findsCodesByTheirPlaces_data()
{
    QTest::addColumn<QString>("typed");
    QTest::addColumn<int>("found");

    // Underscores and blanks both stand for places left open. "02____" fits 020101 and 020201,
    // while "  01  " fits 010101 and 020101, whose middle pair is 01.
    QTest::newRow("a power") << u"02____"_s << 2;
    QTest::newRow("a body of any power") << u"  01  "_s << 2;
    QTest::newRow("the whole code") << u"020101"_s << 1;
}

void TypedSearchesTest::findsCodesByTheirPlaces()
{
    QFETCH(const QString, typed);
    execute(u"DELETE FROM TABUNIDADE"_s);
    // Each code is also stored in its three pairs: 020101 becomes PODER 02, ORGAO 01 and UNIDADE
    // 01.
    for (const QString &code : {u"010101"_s, u"020101"_s, u"020201"_s})
        execute(
            u"INSERT INTO TABUNIDADE (CODLO, PODER, ORGAO, UNIDADE) VALUES ('%1', '%2', '%3', '%4')"_s.arg(
                code, code.left(2), code.mid(2, 2), code.mid(4)));
    // Number 3 is the classification that reads the units stored above. The result is dereferenced
    // because a number without a classification gives none.
    const auto search = classificationsByCode(3, typed);
    QTEST(m_year.connection().query(search->sql, search->parameters).count(), "found");
}

void TypedSearchesTest::everyClassificationCanBeSearched()
{
    // No result is compared. Running the 26 statements, by code and by name for each of 13
    // numbers, shows that the database accepts them.
    for (int number = 1; number <= 13; ++number) {
        for (const auto &search : {classificationsByCode(number, u"3.1.90.11.01"_s),
                                   classificationsByName(number, u"pessoal;civil"_s)})
            m_year.connection().query(search->sql, search->parameters);
    }
    // Beyond the last number there is no statement at all, and callers have to test for that
    // before using the result.
    QVERIFY(!classificationsByCode(14, u"1"_s));
}

void TypedSearchesTest::accountsHaveTheBalanceOfThePeriod()
{
    execute(u"INSERT INTO CONPLA_TCE (BALCO, TITCO) VALUES ('111', 'CAIXA')"_s);
    execute(u"INSERT INTO CONPLA_TCE (BALCO, TITCO) VALUES ('112', 'BANCOS')"_s);
    for (const auto &[day, debit, credit] :
         {std::tuple(u"2016-01-01"_s, 100, 0), {u"2016-02-29"_s, 0, 30}, {u"2016-03-01"_s, 5000, 0}})
        execute(u"INSERT INTO CONDIA_TCE (BALCO, UG, DATAE, DEBIT, CREDI) VALUES ('111', 1, '%1', %2, %3)"_s
                    .arg(day)
                    .arg(debit)
                    .arg(credit));

    // The period takes in both its first and its last day: 100 debited on 1 January less 30
    // credited on 29 February gives 70, and the 5000 of 1 March stays out.
    const auto balances = accountBalances(m_year.connection(), {{2016, 1, 1}, {2016, 2, 29}});
    // "11" is only the beginning of a code and finds both 111 and 112.
    const Table accounts = findAccounts(m_year.connection(), u"11"_s, {}, balances);
    QCOMPARE(accounts.count(), 2);
    QCOMPARE(accounts.amount(0, u"SALDO"), 70.0);
    // An account without entries has a null balance, which differs from a balance of 0.
    QVERIFY(accounts.value(1, u"SALDO").isNull());
    // Code and name must both fit here: 112 is BANCOS, and CAIXA belongs to 111.
    QCOMPARE(findAccounts(m_year.connection(), u"112"_s, u"caixa"_s, balances).count(), 0);
}

void TypedSearchesTest::unitsHaveTheCodeOrAllWordsOfTheName()
{
    execute(u"DELETE FROM TABUNIDADE"_s);
    for (const auto &[code, name] : {std::pair(u"010101"_s, u"FUNDO DE SAÚDE"_s),
                                     {u"020101"_s, u"POSTO DE SAÚDE"_s},
                                     {u"030101"_s, u"FUNDO DE EDUCAÇÃO"_s}})
        execute(u"INSERT INTO TABUNIDADE (CODLO, NOME) VALUES ('%1', '%2')"_s.arg(code, name));
    // Gives back an empty string whatever it is asked, so that code and name alone decide which
    // units are found.
    const EntityFilter onlyOne = [](const QString &, const QString &) { return QString(); };
    // Here either one is enough: 030101 fits by its code, and 010101 has both words in its name.
    // 020101 has only SAÚDE and is left out. The words may come in another order and without
    // accents.
    const Table units = budgetUnits(m_year.connection(), u"03"_s, u"saude;fundo"_s, onlyOne);
    QCOMPARE(units.count(), 2);
    QCOMPARE(units.text(0, u"CODLO") + units.text(1, u"CODLO"), u"010101030101"_s);
}

void TypedSearchesTest::linksInUseAreThoseOfAnyBudgetLineOrAccount()
{
    execute(u"INSERT INTO VINGRUPO (VINGRUPO, VINGRUPONOME) VALUES ('100', 'GERAL')"_s);
    for (const QString &code : {u"001"_s, u"002"_s})
        execute(
            u"INSERT INTO VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGONOME) VALUES ('100', '%1', 'SAÚDE')"_s.arg(
                code));
    execute(u"INSERT INTO VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGONOME) VALUES ('999', '001', 'SAÚDE')"_s);
    // Of the three links stored, 100/002 and 999/001 are in use and 100/001 is not.
    execute(u"INSERT INTO DESCON (CONTA, VINGRUPO, VINCODIGO) VALUES ('1', '100', '002')"_s);
    execute(u"INSERT INTO DESCON (CONTA, VINGRUPO, VINCODIGO) VALUES ('2', '999', '001')"_s);

    Connection &year = m_year.connection();
    const Table used = fundLinks(year, {}, true);
    QCOMPARE(used.count(), 1); // group 999 has no name
    QCOMPARE(used.text(0, u"VINCODIGO"), u"002"_s);
    QCOMPARE(used.text(0, u"VINGRUPONOME"), u"GERAL"_s);
    // Without the limit to links in use, the link of the unnamed group 999 is listed too.
    QCOMPARE(fundLinks(year, {}, false).count(), 3);
    // Once a name is typed, the limit to links in use no longer applies: the unused 100/001 and
    // the link of group 999 are found as well.
    QCOMPARE(fundLinks(year, u"saude"_s, true).count(), 3);
}

void TypedSearchesTest::aUserWithRightsToSomeUnitsSeesThose()
{
    execute(u"DELETE FROM TABUNIDADE"_s);
    for (const QString &code : {u"0101"_s, u"0202"_s, u"0303"_s}) {
        execute(u"INSERT INTO TABUNIDADE (CODLO, NOME) VALUES ('%1', 'UNIDADE')"_s.arg(code));
        // Both places take the same code: unquoted it is a number, quoted it is text, so "0202"
        // gives FICHA 202 and CODLO '0202'.
        execute(u"INSERT INTO DESORC (FICHA, CODLO) VALUES (%1, '%1')"_s.arg(code));
    }
    // ANA has a row for the module and one for unit 0202; RUI has only a row for a unit.
    execute(u"INSERT INTO PERMISSAO (MODULO, CODIGO) VALUES ('ORCAMENTO', 'ANA')"_s);
    execute(u"INSERT INTO PERMISSAO (MODULO, CODIGO, OPCAO) VALUES ('ORCAME_UNI', 'ANA', '0202')"_s);
    execute(u"INSERT INTO PERMISSAO (MODULO, CODIGO, OPCAO) VALUES ('ORCAME_UNI', 'RUI', '0303')"_s);

    const EntityFilter onlyOne = [](const QString &, const QString &) { return QString(); };
    // The result may hold no value, which is not the same as a list without units, so the two are
    // checked apart. ANA gets a list with one unit, while RUI, without a row for the module, gets
    // no list.
    const auto units = permittedUnits(m_year.connection(), u"ANA"_s, onlyOne);
    QCOMPARE(units->count(), 1);
    QCOMPARE(units->text(0, u"CODLO"), u"0202"_s);
    QVERIFY(!permittedUnits(m_year.connection(), u"RUI"_s, onlyOne));

    // A lambda, because the same question is asked twice: while PERMISSAO has rows it gives a list
    // without units, and once the table is empty it gives no list.
    const auto ofNobody = [&] { return permittedUnits(m_year.connection(), u""_s, onlyOne); };
    QCOMPARE(ofNobody()->count(), 0);
    execute(u"DELETE FROM PERMISSAO"_s);
    QVERIFY(!ofNobody());
}

void TypedSearchesTest::conditionsGoWhereTheCommandTakesThem_data()
{
    QTest::addColumn<QString>("command");
    QTest::addColumn<QString>("result");

    // The condition names the table as fonro although the command writes FONRO, since the name is
    // kept in lower case.
    QTest::newRow("a table alone") << u"select * from FONRO"_s << u"select * from FONRO WHERE fonro.X = 1"_s;
    QTest::newRow("an order") << u"select * from FONRO order by 2"_s
                              << u"select * from FONRO WHERE fonro.X = 1 ORDER BY 2"_s;
    // Once a table has an alias, its own name is no longer valid in the statement, so the
    // condition must say f.X.
    QTest::newRow("an alias") << u"select f.* from fonro f"_s << u"select f.* from fonro f WHERE f.X = 1"_s;
    // Both conditions need their parentheses. AND binds tighter than OR, so without them every row
    // with A = 1 would pass whatever its X. The line break before "where" must not hide the word.
    QTest::newRow("a condition and groups") << u"select A from fonro\nwhere A = 1 or B = 2 group by A"_s
                                            << u"select A from fonro WHERE (A = 1 or B = 2) AND (fonro.X = 1)"
                                               " GROUP BY A"_s;
    // Only a WHERE of the outer statement counts; the one in the quoted text and the one in the
    // inner SELECT have to be passed over.
    QTest::newRow("words in quotes and parentheses")
        << u"select ' Where ', (select 1 from T where 1=1) from fonro"_s
        << u"select ' Where ', (select 1 from T where 1=1) from fonro WHERE fonro.X = 1"_s;
}

void TypedSearchesTest::conditionsGoWhereTheCommandTakesThem()
{
    QFETCH(const QString, command);
    SelectCommand select(command);
    QCOMPARE(select.table(), u"fonro"_s);
    // adapted() first swaps the table name, found in any mix of capitals, for the name or alias
    // the command uses; only then can the condition be added.
    select.addCondition(select.adapted(u"FonRo.X = 1"_s));
    QTEST(select.text(), "result");
}

QTEST_GUILESS_MAIN(TypedSearchesTest)
#include "typed_searches_test.moc"
