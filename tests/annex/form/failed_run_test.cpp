/*
 * Breaks one thing around a run of annex 2: the publication folder, the disk, the server, an older
 * stored result or a row held by another connection. The witness is the result stored as
 * RREO_ANEXO02_DES.XML, which differencesFromBooks compares with the expected figures; an empty
 * string means they agree. Where the cause can be removed, the same form is then run again, so
 * neither it nor its connection may be left unusable.
 */
#include "rreo/annex02/URREO02.h"
#include "support/annex_desk.h"
#include "support/full_disk.h"
#include "support/town_server.h"

#include <QTimer>

using namespace Qt::StringLiterals;

// Whatever goes wrong in a run: the user is told once and in words, what was stored stays, and the same form
// works again when the cause is gone.
class FailedRunTest : public QObject
{
    Q_OBJECT

private slots:
    void publicationFolderCannotBeWritten_data();
    void publicationFolderCannotBeWritten();
    void diskIsFull();
    void serverGoesAway();
    void olderResultIsDamaged();
    void aColleagueFinishesMeanwhile();
    void theUserStopsWaitingForAColleague();
};

namespace {

// Fills what is free within the database file, so that the next thing stored needs the disk.
void useFreePages(Connection &connection)
{
    // An error is the expected way out of this loop: the first insert that finds no room ends it.
    // The 1000 rows of 7000 bytes, some 7 MB, only bound the attempt.
    try {
        for (int i = 0; i < 1000; ++i) {
            connection.execute(u"INSERT INTO XMLFORFILES (NOMEARQUIVO, ARQUIVO) VALUES (:NOME, :ARQUIVO)"_s,
                               {{u"NOME"_s, u"FILL%1"_s.arg(i)}, {u"ARQUIVO"_s, QByteArray(7000, 'x')}});
        }
    } catch (const DatabaseError &) {
        return;
    }
    QFAIL("the disk has no end");
}

} // namespace

void FailedRunTest::publicationFolderCannotBeWritten_data()
{
    QTest::addColumn<QString>("obstacle");
    QTest::addColumn<QString>("message");
    // Here the obstacle is a plain file called PAGINA, which stops a folder of that name from
    // being created.
    QTest::newRow("no folder") << u"PAGINA"_s << u"Não é possível criar o diretório: "_s;
    // Here the parent of x is a folder that bears the name of the PDF, so the PDF itself cannot be
    // opened for writing.
    QTest::newRow("no file") << u"PAGINA/2016/STN_RREO_ANX021.PDF/x"_s
                             << u"Não é possível gravar o arquivo: "_s;
}

void FailedRunTest::publicationFolderCannotBeWritten()
{
    QFETCH(QString, obstacle);
    QFETCH(QString, message);
    AnnexDesk desk;
    const QString pages = desk.town.folder() + "VELT_8/DADOS/"_L1;
    // Creates the parent of the obstacle, which in the second case is the folder in the place of
    // the PDF.
    QDir().mkpath(QFileInfo(pages + obstacle).path());
    QFile file(pages + obstacle);
    QVERIFY(file.open(QIODevice::WriteOnly));

    TFrmRREO02 form(desk.dm);
    form.Tag = 2;
    // The first bimester, matching the 1 at the end of STN_RREO_ANX021.PDF.
    form.varMes = 0;
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(desk.boxes.shown.size(), 1);
    QVERIFY2(desk.boxes.shown[0].text.contains(message), qPrintable(desk.boxes.shown[0].text));
    // The computed result is stored before the publication is attempted, so it outlives the
    // failure.
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO02_DES.XML"_s));
    QVERIFY(form.isVisible());

    QVERIFY(file.remove());
    // rmdir removes only an empty folder: the one named like the PDF goes, while DADOS, which
    // holds the databases, stays in the first case.
    QDir().rmdir(QFileInfo(file).path());
    desk.click(form, u"BtnImprimir"_s);
    // Once the obstacle is gone the run completes, and with Tag 2 the form closes itself.
    QVERIFY(!form.isVisible());
    QCOMPARE(form.Tag, 2);
}

void FailedRunTest::diskIsFull()
{
    AnnexDesk desk;
    TFrmRREO02 form(desk.dm);
    form.show();
    // Stores a good result for the first bimester, which the failing run must leave as it is.
    desk.print(form, u"1"_s);
    const QFileInfo database(desk.town.folder() + "VELT_8/DADOS/ARQ2016/VELT2016.FDB"_L1);
    {
        // The limit is the present size of the database file, so the file cannot grow. It holds
        // until the end of this block, and the run after it can store again.
        const FullDisk disk(static_cast<rlim_t>(database.size()));
        // Must come after the limit is set: only then do the inserts stop when the free pages are
        // used up, instead of enlarging the file.
        useFreePages(desk.dm.Conexao());
        desk.boxes.shown.clear();
        desk.print(form, u"6"_s);
    }
    QCOMPARE(desk.boxes.shown.size(), 1);
    QVERIFY2(desk.boxes.shown[0].text.startsWith(u"Ocorreram Problemas...\rI/O error"_s),
             qPrintable(desk.boxes.shown[0].text));
    // The failed run for bimester 6 must not have replaced or cut short what bimester 1 stored.
    const auto before = desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO02_DES.XML"_s);
    QVERIFY(before);
    QCOMPARE(differencesFromBooks(*before, u"annex02_bimester1"_s), QString());

    desk.print(form, u"6"_s);
    const auto after = desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO02_DES.XML"_s);
    QVERIFY(after);
    QCOMPARE(differencesFromBooks(*after, u"annex02_bimester6"_s), QString());
}

void FailedRunTest::serverGoesAway()
{
    if (!TownServer::isInstalled())
        QSKIP("firebird3.0-server is not installed");
    SampleTown town;
    // The server starts before Tdm is created and, being declared earlier, is destroyed after it.
    TownServer server(town);
    Tdm dm;
    RecordedMessages boxes;
    const PreviewReplaced preview;
    TFrmRREO02 form(dm);
    form.show();
    AnnexDesk::choosePeriod(form, u"1"_s);
    AnnexDesk::click(form, u"BtnImprimir"_s);

    // Somebody else works on the entity's options, for which the computation waits when the server breaks
    // down.
    dm.Conexao().execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    {
        Connection colleague(Tdm::workingYearAddress());
        // The transaction stays uncommitted, so the run waits for the changed row and is still
        // waiting when the timer fires.
        const Transaction work(colleague);
        colleague.execute(u"UPDATE CADCLI SET CID = 'OUTRA'"_s);
        QTimer::singleShot(500, &form, [&server] { server.breakDown(); });
        boxes.shown.clear();
        AnnexDesk::choosePeriod(form, u"6"_s);
        AnnexDesk::click(form, u"BtnImprimir"_s);
    }
    QCOMPARE(boxes.shown.size(), 1U);
    QVERIFY2(boxes.texts().front().startsWith("Ocorreram Problemas...\r"_L1),
             qPrintable(boxes.texts().front()));

    // The same Tdm is used after the restart, so its connection has to recover without a new
    // object.
    server.start();
    boxes.shown.clear();
    const auto before = dm.store.LOAD_XML_DB(u"RREO_ANEXO02_DES.XML"_s);
    QVERIFY(before);
    QCOMPARE(differencesFromBooks(*before, u"annex02_bimester1"_s), QString());
    dm.Conexao().execute(u"UPDATE PARAMEDU SET RD = 'F'"_s);
    // Bimester 6 is still chosen on the form, so the click alone repeats the interrupted run.
    AnnexDesk::click(form, u"BtnImprimir"_s);
    const auto after = dm.store.LOAD_XML_DB(u"RREO_ANEXO02_DES.XML"_s);
    QVERIFY(after);
    QCOMPARE(differencesFromBooks(*after, u"annex02_bimester6"_s), QString());
}

void FailedRunTest::olderResultIsDamaged()
{
    AnnexDesk desk;
    // A truncated document under the very name the run writes to; it must be replaced, not stop
    // the run.
    desk.dm.Conexao().execute(
        u"INSERT INTO XMLFORFILES (NOMEARQUIVO, ARQUIVO) VALUES ('RREO_ANEXO02_DES.XML', '<DATAPA')"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const auto lines = desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO02_DES.XML"_s);
    QVERIFY(lines);
    QCOMPARE(differencesFromBooks(*lines, u"annex02_bimester1"_s), QString());
}

void FailedRunTest::aColleagueFinishesMeanwhile()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    // A connection of its own is needed: a row changed on the form's connection would not hold up
    // the form.
    Connection colleague(Tdm::workingYearAddress());
    Transaction work(colleague);
    colleague.execute(u"UPDATE CADCLI SET CID = 'OUTRA'"_s);
    // The commit comes while the run is waiting, so the run has to keep handling events and then
    // carry on to a stored result.
    QTimer::singleShot(300, &form, [&work] { work.commit(); });
    desk.print(form, u"1"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO02_DES.XML"_s));
}

// Cancelling interrupts what the database is doing, which can take long.
void FailedRunTest::theUserStopsWaitingForAColleague()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    Connection colleague(Tdm::workingYearAddress());
    // This transaction is never committed, so cancelling is what ends the wait.
    const Transaction work(colleague);
    colleague.execute(u"UPDATE CADCLI SET CID = 'OUTRA'"_s);
    QTimer::singleShot(300, &form, [&form] { AnnexDesk::click(form, u"BtnCancelar"_s); });
    desk.print(form, u"1"_s);
    // Cancelling is not a failure: there is no box, no preview and nothing stored.
    QVERIFY(desk.boxes.shown.empty());
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO02_DES.XML"_s));
}

int main(int argc, char **argv)
{
    FailedRunTest test;
    return runAsPublisher(test, argc, argv);
}

#include "failed_run_test.moc"
