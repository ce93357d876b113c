/*
 * Checks TCadCli against a ScratchDatabase that each test builds for itself. Where a case needs
 * special columns or rows, SQL on the connection puts them there before the entity is constructed
 * from that connection and a number. The results are then read through the entity's getters or by
 * a query on the same connection.
 */
#include "frame/data/classe.cadcli.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class EntityTest : public QObject
{
    Q_OBJECT

private slots:
    void aClosedConnectionGivesNothing();
    void limitsQueriesToTheEntity();
    void addsColumnsThatOlderDatabasesLack();
    void changesOnlyRealColumns();
};

void EntityTest::aClosedConnectionGivesNothing()
{
    ScratchDatabase database;
    TCadCli entity(database.connection(), -1);
    // The three results are joined, so one comparison with an empty text proves that none of them
    // returned anything.
    QCOMPARE(entity.Empresa() + entity.GetCampo(u"X"_s) + entity.FiltraDB(u"A"_s, u"AND"_s), u""_s);
    QVERIFY(!database.connection().isOpen());
}

void EntityTest::limitsQueriesToTheEntity()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    connection.execute(u"ALTER TABLE CADCLI ADD DB INTEGER"_s);
    connection.execute(u"ALTER TABLE CONFIG_VELT ADD DB INTEGER"_s);
    connection.execute(
        u"INSERT INTO CADCLI (DB, EMPRESA, MEXER, EST, PCASP) VALUES (6, 1, '2016', 'MS', 'N')"_s);
    connection.execute(
        u"INSERT INTO CADCLI (DB, EMPRESA, MEXER, EST, PCASP) VALUES (7, 2, '2016', 'RO', 'S')"_s);
    connection.execute(u"INSERT INTO CONFIG_VELT VALUES ('CONTAS', 'P', ' x ', 7)"_s);
    connection.execute(u"INSERT INTO VERSAO VALUES (15343)"_s);
    // At script 15343 the filter stays empty although the DB columns exist; at 15344 the same
    // entity number 7 gives a condition.
    QCOMPARE(TCadCli(connection, 7).FiltraDB({}, u"AND"_s), u""_s);

    connection.execute(u"UPDATE VERSAO SET NROSCRIPT = 15344"_s);
    TCadCli entity(connection, 7);
    // The alias loses its blanks and becomes the prefix A.; without an alias, as in the next
    // check, DB stands alone.
    QCOMPARE(entity.FiltraDB(u" A "_s, u"WHERE"_s), u"  WHERE A.DB = 7 "_s);
    QCOMPARE(entity.FiltraDB({}, u"AND"_s), u"  AND DB = 7 "_s);
    // The rows of 6 and 7 differ in EST, PCASP and EMPRESA, so reading the wrong one shows.
    QCOMPARE(entity.Estado(), u"RO"_s);
    QVERIFY(entity.PCASP());
    QCOMPARE(entity.Empresa(), u"2"_s);
    QCOMPARE(entity.RETORNA_PARAMETRO(u"CONTAS"_s, u"P"_s), u"x"_s);
    // The number is also left in the Firebird session context, where other SQL on this connection
    // can read it.
    QCOMPARE(
        connection.value(u"SELECT RDB$GET_CONTEXT('USER_SESSION', '_DB') FROM RDB$DATABASE"_s).toString(),
        u"7"_s);
}

void EntityTest::addsColumnsThatOlderDatabasesLack()
{
    ScratchDatabase database;
    database.connection().execute(u"ALTER TABLE CADCLI DROP SEMXML, DROP CIDADE_IBGE"_s);
    database.connection().execute(u"INSERT INTO CADCLI (MEXER, CICLO_PPA) VALUES ('2016', 3)"_s);
    const TCadCli entity(database.connection(), 0);
    QCOMPARE(entity.CICLO_PPA(), 3);
    QCOMPARE(entity.Cidade_IBGE(), u""_s);
}

void EntityTest::changesOnlyRealColumns()
{
    ScratchDatabase database;
    database.connection().execute(u"INSERT INTO CADCLI (MEXER) VALUES ('2016')"_s);
    TCadCli entity(database.connection(), -1);
    entity.setTRAVA(u"D'Ávila"_s);
    QCOMPARE(entity.GetCampo(u"trava"_s), u"D'Ávila"_s);
    entity.setTRAVA({});
    QVERIFY(database.connection().value(u"SELECT TRAVA FROM CADCLI"_s).isNull());
    // If this name were pasted into an UPDATE it would change MEXER as well, hence the check that
    // it is still 2016.
    QVERIFY_THROWS_EXCEPTION(Error, entity.SetCampo(u"MEXER = '2017', TRAVA"_s, u"x"_s));
    QCOMPARE(entity.GetCampo(u"MEXER"_s), u"2016"_s);
}

QTEST_MAIN(EntityTest)
#include "entity_test.moc"
