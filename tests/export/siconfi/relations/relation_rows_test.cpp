/*
 * Checks which codes relationRows offers for each part of the accounts, and what saveRelations
 * writes back, against the database of a sample town for 2016. A test first bends the tables with
 * SQL, then lists the rows, since the listing reads what the database holds at that moment. Every
 * listing passes the result of prepareRelations on to relationRows, and preparing may itself write
 * marks to the tables. The town is built anew for each test, so the changes of one never reach
 * another.
 */
#include "export/siconfi/relations/relation_rows.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class RelationRowsTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void cleanup() { m_town.reset(); }
    void marksCodesThatNobodyMarked();
    void listsWhateverHasAmounts();
    void followsTheFunctionsInUse();
    void listsWhatTheExerciseUses();
    void listsAccountsAboveTheClosedOnes();
    void savesTheRelationAlone();

private:
    Connection &year() { return m_town->workingYear(); }
    QStringList listed(AccountsPart part, QStringView column);

    // Qt Test runs init before and cleanup after each test function, so a reference from year()
    // must not outlive the test.
    std::unique_ptr<SampleTown> m_town;
};

void RelationRowsTest::init()
{
    m_town = std::make_unique<SampleTown>();
}

// Returns one column in the order of the rows, which the exact comparisons of account lists rely
// on. It prepares the relations on each call, so even a call whose result is dropped can change
// the tables.
QStringList RelationRowsTest::listed(AccountsPart part, QStringView column)
{
    const Table rows = relationRows(year(), part, prepareRelations(year(), 2016));
    QStringList codes;
    for (const int row : rows.rows())
        codes << rows.text(row, column);
    return codes;
}

void RelationRowsTest::marksCodesThatNobodyMarked()
{
    // With type, validity and one common level for all codes, nothing in the marks tells a heading
    // from a code that takes amounts.
    year().execute(u"UPDATE RECTAB SET TIPO = NULL, VALIDO = NULL, NIVEL = 6"_s);
    year().execute(u"UPDATE TABCATEC SET VALIDO = NULL"_s);
    QVERIFY(listed(AccountsPart::Revenue, u"CODRE").contains(u"1112.02.00.00"_s));
    QVERIFY(listed(AccountsPart::Expense, u"CATEC").contains(u"3.1.90.11.00"_s));
    // The heading 1112.00.00.00 gets no mark at all: it stays NULL instead of becoming 'N'.
    QVERIFY(year().value(u"SELECT VALIDO FROM RECTAB WHERE CODRE = '1112.00.00.00'"_s).isNull());

    // What somebody has marked stays as it is.
    year().execute(u"UPDATE TABCATEC SET VALIDO = 'N' WHERE CATEC = '3.1.90.11.00'"_s);
    // Called for its effect on TABCATEC alone; the 'N' must survive it.
    listed(AccountsPart::Expense, u"CATEC");
    QCOMPARE(year().value(u"SELECT VALIDO FROM TABCATEC WHERE CATEC = '3.1.90.11.00'"_s).toString(), u"N"_s);
}

// An amount without a relation stops the export, so each code with amounts can be given one.
void RelationRowsTest::listsWhateverHasAmounts()
{
    // Two codes are marked 'N' and one is turned into a heading with 'S'. Their amounts must still
    // bring them into the lists, while the heading 1112.00.00.00 stays out.
    year().execute(u"UPDATE TABCATEC SET VALIDO = 'N' WHERE CATEC = '3.1.90.11.00'"_s);
    year().execute(u"UPDATE RECTAB SET VALIDO = 'N' WHERE CODRE = '1112.02.00.00'"_s);
    year().execute(u"UPDATE RECTAB SET TIPO = 'S' WHERE CODRE = '1112.08.00.00'"_s);
    QVERIFY(listed(AccountsPart::Expense, u"CATEC").contains(u"3.1.90.11.00"_s));
    const QStringList revenue = listed(AccountsPart::Revenue, u"CODRE");
    QVERIFY(revenue.contains(u"1112.02.00.00"_s));
    QVERIFY(revenue.contains(u"1112.08.00.00"_s));
    QVERIFY(!revenue.contains(u"1112.00.00.00"_s));
}

void RelationRowsTest::followsTheFunctionsInUse()
{
    // With the table emptied but for one row, the other pairs must come from the classifications
    // in use, such as 25.752 from '25.752.0001'.
    year().execute(u"DELETE FROM TABFUNCAOSUBFUNCAO"_s);
    year().execute(u"INSERT INTO TABFUNCAOSUBFUNCAO (FUNCAO, SUBFUNCAO, NOMEFUNCAO, CONTA_SICONFI)"
                   " VALUES ('10', '301', 'ANTIGO', '10.301')"_s);
    // A commitment of an earlier year has its own classification.
    year().execute(u"UPDATE DESPES SET CFPRO_ANT = '25.752.0001' WHERE FICHA IN"
                   " (SELECT FICHA FROM DESDIS WHERE BALCO STARTING '3211')"_s);
    const Table rows = relationRows(year(), AccountsPart::Functions, prepareRelations(year(), 2016));
    QStringList pairs;
    for (const int row : rows.rows())
        pairs << rows.text(row, u"FUNCAO") + u'.' + rows.text(row, u"SUBFUNCAO");
    QVERIFY(pairs.contains(u"25.752"_s));
    QVERIFY(pairs.contains(u"01.031"_s));
    QVERIFY(!pairs.contains(u"99.999"_s));
    // pairs was filled in the order of rows.rows(), so a position in one is the position in the
    // other. The name ANTIGO must have given way to SAÚDE, while the relation 10.301 is kept.
    const int health = rows.rows()[static_cast<std::size_t>(pairs.indexOf(u"10.301"_s))];
    QCOMPARE(rows.text(health, u"NOMEFUNCAO"), u"SAÚDE"_s);
    QCOMPARE(rows.text(health, u"CONTA_SICONFI"), u"10.301"_s);
}

void RelationRowsTest::listsWhatTheExerciseUses()
{
    const QStringList revenue = listed(AccountsPart::Revenue, u"CODRE");
    QVERIFY(revenue.contains(u"1721.01.02.00"_s));
    QVERIFY(!revenue.contains(u"1721.01.00.00"_s)); // heads others
    QVERIFY(!revenue.contains(u"9721.01.02.00"_s)); // deductions stand with what they are deducted from
    QVERIFY(!revenue.contains(u"1911.40.00.00"_s)); // nobody collects it

    year().execute(u"UPDATE DESPES SET CATEC_ANT = '4.5.90.65.00' WHERE FICHA IN"
                   " (SELECT FICHA FROM DESDIS WHERE BALCO STARTING '3211')"_s);
    const QStringList expense = listed(AccountsPart::Expense, u"CATEC");
    QVERIFY(expense.contains(u"3.1.90.11.00"_s));
    QVERIFY(expense.contains(u"4.5.90.65.00"_s));
    QVERIFY(!expense.contains(u"9.9.99.99.00"_s));
}

void RelationRowsTest::listsAccountsAboveTheClosedOnes()
{
    // Both tables are emptied so that the lists below can be compared whole.
    year().execute(u"DELETE FROM CONPLA_TCE_MES"_s);
    year().execute(u"DELETE FROM CONPLA_TCE"_s);
    for (const QString &account :
         {u"111110100 A closed"_s, u"111110000 S closed"_s, u"111110200 A"_s, u"811110100 A closed"_s,
          u"821110000 A closed"_s, u"300000000 S"_s, u"331110000 S"_s, u"331110100 A closed"_s,
          u"331120100 A closed"_s, u"331130000 A"_s, u"331140000 A emptied"_s, u"421110000 S closed"_s,
          u"421110100 A closed"_s}) {
        // An entry is account, type and an optional state: "closed" puts a balance of 5.5 in month
        // 14, "emptied" puts it in month 13 only, and no state means no balance.
        const QStringList parts = account.split(u' ');
        year().execute(u"INSERT INTO CONPLA_TCE (BALCO, TIPO) VALUES (:BALCO, :TIPO)"_s,
                       {{u"BALCO"_s, parts[0]}, {u"TIPO"_s, parts[1]}});
        if (parts.size() > 2)
            year().execute(
                u"INSERT INTO CONPLA_TCE_MES (BALCO, MES, UG, SALDO_FINAL) VALUES (:BALCO, :MES, 1, 5.5)"_s,
                {{u"BALCO"_s, parts[0]}, {u"MES"_s, parts[2] == "emptied"_L1 ? 13 : 14}});
    }
    QCOMPARE(listed(AccountsPart::BalanceSheet, u"BALCO"), QStringList({u"111110100"_s, u"811110100"_s}));
    // 331110000 stands in for the closed 331110100 below it, and 331120100 has no such heading, so
    // it is listed itself. 331140000 counts with its balance of month 13, 331130000 has none and
    // is left out, and 300000000 is not offered.
    QCOMPARE(listed(AccountsPart::Variations, u"BALCO"),
             QStringList({u"331110000"_s, u"331120100"_s, u"331140000"_s, u"421110000"_s, u"421110100"_s}));
}

void RelationRowsTest::savesTheRelationAlone()
{
    Table rows = relationRows(year(), AccountsPart::Functions, prepareRelations(year(), 2016));
    const int row = rows.rows().front();
    // Changed after the rows were read, so they now hold outdated names. Saving must write the
    // relation without putting those back.
    year().execute(u"UPDATE TABFUNCAOSUBFUNCAO SET CONTA_MATRIZ = 'M', NOMEFUNCAO = 'OUTRO'"_s);
    rows.set(row, u"CONTA_SICONFI", u"01.031"_s);
    saveRelations(year(), AccountsPart::Functions, rows);
    const Table saved =
        year().query(u"SELECT FUNCAO, SUBFUNCAO FROM TABFUNCAOSUBFUNCAO WHERE CONTA_SICONFI = '01.031'"
                     " AND NOMEFUNCAO = 'OUTRO' AND CONTA_MATRIZ = 'M'"_s);
    // A count of 1 also shows that the relation reached no other row.
    QCOMPARE(saved.count(), 1);
    QCOMPARE(saved.text(0, u"SUBFUNCAO"), rows.text(row, u"SUBFUNCAO"));
}

QTEST_GUILESS_MAIN(RelationRowsTest)
#include "relation_rows_test.moc"
