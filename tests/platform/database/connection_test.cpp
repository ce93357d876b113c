/*
 * Checks Connection on scratch Firebird databases: values and texts going in and out, nested
 * transactions, error messages, rows locked by somebody else and connections that were cut off.
 * Tests that need a second user open another Connection to the same address, and its Transaction
 * holds a row while the first connection tries to change it. Timers on this same thread end those
 * locks, so these tests pass only if a waiting statement lets events run.
 */
#include "platform/base/messages.h"
#include "platform/database/apply_changes.h"
#include "support/scratch_database.h"

#include <QFileInfo>
#include <QPointer>
#include <QProcess>
#include <QTest>
#include <QTimer>

#include <clocale>

using namespace Qt::StringLiterals;

class ConnectionTest : public QObject
{
    Q_OBJECT

private slots:
    // The application object takes the locale from the environment when it is created. Qt Test
    // calls this slot after that and before the tests, so the accents below meet a locale that
    // knows only ASCII.
    void initTestCase() { std::setlocale(LC_CTYPE, "C"); } // as services start a program
    void opensPathsWithAccents();
    void valuesComeBackAsTheyWent();
    void refusesATextThatIsTooLong();
    void undoesWhatIsNotCommitted();
    void namesRepeatedColumns();
    void tellsTheServersWords();
    void waitsForOthersWithoutStoppingTheWindow();
    void showsWhyItWaits();
    void comesBackAfterItWasLost();
    void otherProgramsDoNotHoldTheFile();
};

void ConnectionTest::opensPathsWithAccents()
{
    const ScratchDatabase empty;
    // QTemporaryDir appends its random part to this name, so the accents stay in the folder's
    // path.
    const QTemporaryDir town(QDir::tempPath() + u"/São José"_s);
    const QString path = town.filePath(u"É.FDB"_s);
    QVERIFY(QFile::copy(empty.path(), path));
    Connection connection({.database = path});
    QCOMPARE(connection.value(u"SELECT COUNT(*) FROM VERSAO"_s).toInt(), 0);
}

void ConnectionTest::valuesComeBackAsTheyWent()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    // The length is given because a zero byte stands before the last one, and a plain C string
    // would end there.
    const QByteArray packet("\x96\x19\xE0\xBD\0x", 6);
    // The parameter is given as "nome" and written :NOME in the statement, so its case must not
    // matter.
    connection.execute(u"INSERT INTO XMLFORFILES VALUES (:NOME, :ARQUIVO)"_s,
                       {{u"nome"_s, u"AÇÃO – 5 €"_s}, {u"ARQUIVO"_s, packet}});
    connection.execute(u"INSERT INTO DESDIS (FICHA, DOTAC) VALUES (:F, :V)"_s,
                       {{u"F"_s, 7}, {u"V"_s, 1234.56}});
    connection.execute(u"INSERT INTO DESALD (NLANC, FICHA, VALOR, DTLAN) VALUES (0, 7, :V, :D)"_s,
                       {{u"V"_s, QVariant()}, {u"D"_s, QDate(2016, 2, 29)}});

    // The :x inside the quotes is text and not a parameter, and only :N gets a value. The row is
    // found through :N, since its name holds no ":x".
    const Table stored = connection.query(u"SELECT * FROM XMLFORFILES WHERE NOMEARQUIVO LIKE 'A%:x%'"
                                          " OR NOMEARQUIVO = :N"_s,
                                          {{u"N"_s, u"AÇÃO – 5 €"_s}});
    QCOMPARE(stored.count(), 1);
    QCOMPARE(stored.text(0, u"nomearquivo"), u"AÇÃO – 5 €"_s);
    QCOMPARE(stored.value(0, u"ARQUIVO").toByteArray(), packet);

    const Table change =
        connection.query(u"SELECT DOTAC, VALOR, DTLAN FROM DESALD JOIN DESDIS USING (FICHA)"_s);
    QCOMPARE(change.amount(0, u"DOTAC"), 1234.56);
    QVERIFY(change.value(0, u"VALOR").isNull());
    QCOMPARE(change.value(0, u"DTLAN").toDate(), QDate(2016, 2, 29));

    // A whole number given to a column that also holds fractions must keep its size and come back
    // as 1200.0.
    connection.execute(u"UPDATE DESDIS SET DOTAC = :V"_s, {{u"V"_s, 1200}});
    QCOMPARE(connection.value(u"SELECT DOTAC FROM DESDIS"_s).toDouble(), 1200.0);
}

void ConnectionTest::refusesATextThatIsTooLong()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    connection.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME) VALUES (1, 'X')"_s);
    // 0x10002 is 65538, which is 2 when cut to 16 bits. A length shortened that way would pass as
    // a text of two letters, so this one must be refused just like the 100 letters.
    for (const int length : {100, 0x10002}) {
        QVERIFY_THROWS_EXCEPTION(DatabaseError, connection.execute(u"UPDATE TABEMPRESA SET NOME = :N"_s,
                                                                   {{u"N"_s, QString(length, u'a')}}));
    }
    QCOMPARE(connection.value(u"SELECT NOME FROM TABEMPRESA"_s).toString(), u"X"_s);
}

void ConnectionTest::undoesWhatIsNotCommitted()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    {
        Transaction outer(connection);
        connection.execute(u"INSERT INTO VERSAO VALUES (1)"_s);
        {
            Transaction inner(connection);
            inner.commit(); // the outer one decides
        }
    }
    // The outer transaction ended without a commit, so the row is undone although the inner one
    // was committed.
    QCOMPARE(connection.value(u"SELECT COUNT(*) FROM VERSAO"_s).toInt(), 0);
    QVERIFY(!connection.inTransaction());
}

void ConnectionTest::namesRepeatedColumns()
{
    ScratchDatabase database;
    // The first column keeps its name and the later ones get _1 and _2, so that each can still be
    // read by name.
    const Table table = database.connection().query(u"SELECT 1 AS N, 2 AS N, 3 AS N FROM RDB$DATABASE"_s);
    QCOMPARE(table.integer(0, u"N"), 1);
    QCOMPARE(table.integer(0, u"N_1"), 2);
    QCOMPARE(table.integer(0, u"N_2"), 3);
}

void ConnectionTest::tellsTheServersWords()
{
    ScratchDatabase database;
    try {
        database.connection().query(u"SELECT * FROM CONTAS_X"_s);
        // Leaves the test at once if the query succeeds, as there would be no message to look at.
        QFAIL("a missing table was read");
    } catch (const DatabaseError &error) {
        QVERIFY2(error.message().contains("Table unknown\nCONTAS_X\n"_L1), error.what());
    }
}

// A colleague has the row until this thread's events go on: a statement that waited inside the database would
// wait for ever.
void ConnectionTest::waitsForOthersWithoutStoppingTheWindow()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    connection.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (1, 'X', 1)"_s);
    Table table = connection.query(u"SELECT EMPRESA, NOME FROM TABEMPRESA"_s);
    table.set(0, u"NOME", u"novo"_s);

    const QString next = u"UPDATE TABEMPRESA SET TIPO = TIPO + 1"_s;
    Connection colleague(connection.address());
    const auto occupyForAMoment = [&] {
        // The timer's function shares ownership of the transaction. Were it a plain local, it
        // would end with this lambda, and the row would be free before anybody had to wait.
        auto work = std::make_shared<Transaction>(colleague);
        colleague.execute(next);
        QTimer::singleShot(100, [work] { work->commit(); });
    };
    occupyForAMoment();
    QCOMPARE(connection.execute(next), 1);
    occupyForAMoment();
    // Skip would make applyChanges return false, so the check below also shows that a row locked
    // for a moment is not reported as a failure.
    const auto tell = [](const Table &, int, const QString &) { return OnFailure::Skip; };
    QVERIFY(applyChanges(connection, table, {.table = u"TABEMPRESA"_s, .keys = {u"EMPRESA"_s}}, tell));
    // TIPO starts at 1 and grows by one with the colleague's first change, our own, and the
    // colleague's second: 4. The save touches only NOME and must not put an older TIPO back.
    QCOMPARE(connection.value(u"SELECT NOME || TIPO FROM TABEMPRESA"_s).toString(), u"novo4"_s);
}

void ConnectionTest::showsWhyItWaits()
{
    // Takes the place of the real messages: it counts the notices asked for and watches the last
    // one. The caller owns the notice, and the QPointer turns null once that is deleted.
    struct Notices final : Messages
    {
        Answer ask(const Message & /*message*/) override { return Answer::None; }
        std::unique_ptr<QObject> showWait(const QString & /*why*/) override
        {
            auto notice = std::make_unique<QObject>();
            ++count;
            standing = notice.get();
            return notice;
        }
        int count = 0;
        QPointer<QObject> standing;
    } notices;
    // Declared after notices, so it ends before the object it was given.
    const MessagesInForce inForce(notices);

    ScratchDatabase database;
    Connection &connection = database.connection();
    connection.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (1, 'X', 1)"_s);
    const QString next = u"UPDATE TABEMPRESA SET TIPO = TIPO + 1"_s;
    Connection colleague(connection.address());
    Transaction work(colleague);
    colleague.execute(next);
    bool told = false;
    QTimer::singleShot(1300, [&] {
        // Looks just before the commit lets the statement go on, so the notice has to appear
        // within 1300 ms and still stand.
        told = notices.standing;
        work.commit();
    });
    connection.execute(next);
    QVERIFY(told);
    // One notice serves the whole wait, however often the statement is tried, and it is gone once
    // the statement is through.
    QCOMPARE(notices.count, 1);
    QVERIFY(!notices.standing);
}

void ConnectionTest::comesBackAfterItWasLost()
{
    ScratchDatabase database;
    Connection &connection = database.connection();
    const QString ownNumber = u"SELECT CURRENT_CONNECTION FROM RDB$DATABASE"_s;
    // Deleting a row of MON$ATTACHMENTS makes Firebird close that attachment. It is done from
    // another connection, so the one under test learns of it only at its next statement.
    const auto end = [&](const QVariant &number) {
        Connection other(connection.address());
        other.execute(u"DELETE FROM MON$ATTACHMENTS WHERE MON$ATTACHMENT_ID = :N"_s, {{u"N"_s, number}});
    };

    end(connection.value(ownNumber));
    // Outside a transaction nothing is lost with the connection, so the statement is simply
    // expected to work again.
    QVERIFY(connection.value(ownNumber).toInt() > 0);

    // A transaction is lost as a whole: its later statements must not be stored without its first ones.
    {
        Transaction transaction(connection);
        connection.execute(u"INSERT INTO VERSAO VALUES (1)"_s);
        end(connection.value(ownNumber));
        QVERIFY_THROWS_EXCEPTION(ConnectionLost, connection.execute(u"INSERT INTO VERSAO VALUES (2)"_s));
        QVERIFY_THROWS_EXCEPTION(ConnectionLost, connection.execute(u"INSERT INTO VERSAO VALUES (3)"_s));
    }
    // Neither the first row nor the later ones may be there, and the connection must be usable
    // again after the transaction has ended.
    QCOMPARE(connection.value(u"SELECT COUNT(*) FROM VERSAO"_s).toInt(), 0);
}

// A spreadsheet program that outlives this one would keep everybody out.
void ConnectionTest::otherProgramsDoNotHoldTheFile()
{
    ScratchDatabase database;
    // Makes sure that the database is open when the program starts.
    QCOMPARE(database.connection().value(u"SELECT COUNT(*) FROM CADCLI"_s).toInt(), 0);
    QProcess program;
    // ls lists its own open files here, which include whatever it inherited from this process. An
    // inherited database would show up with its file name.
    program.start(u"ls"_s, {u"-l"_s, u"/proc/self/fd"_s});
    QVERIFY(program.waitForFinished());
    const QString open = QString::fromUtf8(program.readAllStandardOutput());
    // Proves that the listing worked; an empty one would hold no database name either.
    QVERIFY(open.contains("/proc/"_L1));
    QVERIFY2(!open.contains(QFileInfo(database.path()).fileName()), qPrintable(open));
}

QTEST_MAIN(ConnectionTest)
#include "connection_test.moc"
