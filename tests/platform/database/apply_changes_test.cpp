/*
 * Checks how applyChanges carries the edits held in a Table back to the database, and what it does
 * with the Table when a row is refused. Each test fills TABEMPRESA with the same three rows, edits
 * the queried Table in memory and then saves it. Where the result matters, stored reads the rows
 * back as one string, so values and order are compared together.
 */
#include "platform/database/apply_changes.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ApplyChangesTest : public QObject
{
    Q_OBJECT

private slots:
    void savesWhatChanged();
    void aFailedSaveStoresNothingAndKeepsTheValues();
    void aCancelledDeletionDoesNotStopTheOthers();
    void tellsWhenTheRowIsGone();

private:
    // SOMA is computed by the query, so it is not among the columns to save. A row appended with
    // SOMA 9 is stored with no TIPO at all.
    const SaveTarget entities{
        .table = u"TABEMPRESA"_s, .keys = {u"EMPRESA"_s}, .columns = {u"EMPRESA"_s, u"NOME"_s}};

    static Table threeEntities(Connection &connection)
    {
        for (const int code : {1, 2, 3}) {
            connection.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (:E, 'X', 2)"_s,
                               {{u"E"_s, code}});
        }
        // The order makes row numbers predictable: row 0 holds EMPRESA 1, row 2 holds EMPRESA 3.
        return connection.query(u"SELECT EMPRESA, NOME, TIPO + 1 AS SOMA FROM TABEMPRESA ORDER BY 1"_s);
    }

    static QString stored(Connection &connection)
    {
        // Joining NULL to a text gives NULL, and LIST leaves NULLs out, so a row without TIPO
        // would vanish if COALESCE did not put '-' there.
        return connection
            .value(u"SELECT LIST(EMPRESA || NOME || COALESCE(TIPO, '-')) FROM"
                   " (SELECT * FROM TABEMPRESA ORDER BY EMPRESA)"_s)
            .toString();
    }
};

void ApplyChangesTest::savesWhatChanged()
{
    ScratchDatabase database;
    Table table = threeEntities(database.connection());
    table.set(0, u"NOME", u"São Bento"_s);
    table.remove(1);
    // Takes the key of the row just removed, so the deletion has to reach the database before this
    // insertion.
    table.append({{u"EMPRESA", 2}, {u"NOME", u"N"_s}, {u"SOMA", 9}});
    QVERIFY(applyChanges(database.connection(), table, entities));
    QCOMPARE(stored(database.connection()), u"1São Bento2,2N-,3X2"_s);
    QVERIFY(table.changedRows().empty());

    Table note = database.connection().query(u"SELECT * FROM PPA_LDO_NOTA"_s);
    note.append({{u"CODIGO", 0}, {u"TIPO", u"RRE"_s}, {u"ANEXO", u"ANEXO I - A"_s}});
    QVERIFY(applyChanges(database.connection(), note, {.table = u"PPA_LDO_NOTA"_s, .keys = {u"CODIGO"_s}}));
    // The row went in with CODIGO 0. The number it was stored under must come back into the Table,
    // as the next save finds the row by it.
    QVERIFY(note.integer(0, u"CODIGO") > 0);
    note.set(0, u"NOTAEXPLICATIVA", u"Errata"_s);
    QVERIFY(applyChanges(database.connection(), note, {.table = u"PPA_LDO_NOTA"_s, .keys = {u"CODIGO"_s}}));
    QCOMPARE(database.connection().value(u"SELECT NOTAEXPLICATIVA FROM PPA_LDO_NOTA"_s).toString(),
             u"Errata"_s);
}

void ApplyChangesTest::aFailedSaveStoresNothingAndKeepsTheValues()
{
    ScratchDatabase database;
    Table table = threeEntities(database.connection());
    table.set(0, u"NOME", u"novo"_s);
    table.append({{u"EMPRESA", 3}, {u"NOME", u"de novo"_s}});

    QVERIFY_THROWS_EXCEPTION(DatabaseError, applyChanges(database.connection(), table, entities));
    QStringList told;
    // Without a callback the failure is thrown; with one it is told and the result is false.
    QVERIFY(!applyChanges(database.connection(), table, entities,
                          [&](const Table &, int, const QString &message) {
                              told << message;
                              return OnFailure::Skip;
                          }));
    QCOMPARE(told.size(), 1);
    QVERIFY(told.front().contains("PK_TABEMPRESA"_L1));
    QCOMPARE(stored(database.connection()), u"1X2,2X2,3X2"_s);
    // Both edits still wait to be saved, so correcting the key from 3 to 4 is enough for the next
    // attempt.
    QCOMPARE(table.changedRows(), (std::vector{0, 3}));

    table.set(3, u"EMPRESA", 4);
    QVERIFY(applyChanges(database.connection(), table, entities));
    QCOMPARE(stored(database.connection()), u"1novo2,2X2,3X2,4de novo-"_s);
}

void ApplyChangesTest::aCancelledDeletionDoesNotStopTheOthers()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    Table table = threeEntities(connection);
    connection.execute(u"CREATE TABLE USO (E INTEGER REFERENCES TABEMPRESA)"_s);
    // The reference keeps EMPRESA 2 from being deleted, while EMPRESA 3 stays free to go.
    connection.execute(u"INSERT INTO USO VALUES (2)"_s);
    table.remove(1);
    table.remove(2);
    const auto cancel = [](const Table &, int, const QString &) { return OnFailure::Cancel; };
    QVERIFY(applyChanges(connection, table, entities, cancel));
    QCOMPARE(stored(connection), u"1X2,2X2"_s);
    // Cancel brings row 1 back into the Table, and only row 2 is gone.
    QCOMPARE(table.rows(), (std::vector{0, 1}));
}

void ApplyChangesTest::tellsWhenTheRowIsGone()
{
    ScratchDatabase database;
    Table table = threeEntities(database.connection());
    database.connection().execute(u"DELETE FROM TABEMPRESA WHERE EMPRESA = 1"_s);
    table.set(0, u"NOME", u"novo"_s);
    // An UPDATE that finds no row is no error to the database, hence a DatasetError here and not a
    // DatabaseError.
    QVERIFY_THROWS_EXCEPTION(DatasetError, applyChanges(database.connection(), table, entities));
}

QTEST_MAIN(ApplyChangesTest)
#include "apply_changes_test.moc"
