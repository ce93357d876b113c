/*
 * Checks StoredDatasets, which keeps tables as packets in XMLFORFILES, one row per file name. Each
 * test has its own database, folder and store, and the store gets at the first two through
 * callbacks. A save writes the row, a load reads it back as a table, and a file still lying in the
 * folder is first taken into the database. The tests cover names, damaged packets, failed and
 * simultaneous saves, and tables saved before a column existed.
 */
#include "frame/data/stored_datasets.h"
#include "platform/data/packet.h"
#include "support/recorded_messages.h"
#include "support/scratch_database.h"

#include <QDir>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class StoredDatasetsTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void folderAndCaseDoNotMatter();
    void aDamagedPacketIsKeptUnderAMarkedName();
    void aLostTableIsNoDamagedPacket();
    void aFailedSaveKeepsTheOldRow();
    void twoWorkstationsStoreAtOnce();
    void aFileIsTakenInOnce();
    void aFileStaysUntilItIsStored();
    void aDamagedFileReplacesNothing();
    void anOlderTableGetsTheColumnsOfToday();

private:
    Connection &connection() { return m_database->connection(); }
    QString inFolder(const QString &name) const { return m_folder->filePath(name); }
    void placeFile(const QString &name, const QByteArray &bytes) const;
    // The inner query sorts, as LIST itself promises no order; the names come back separated by
    // commas.
    QString names()
    {
        return connection()
            .value(u"SELECT LIST(NOMEARQUIVO) FROM (SELECT NOMEARQUIVO FROM XMLFORFILES ORDER BY 1)"_s)
            .toString();
    }

    // Members are destroyed in reverse order, so the store goes first, while the database and
    // folder its callbacks refer to still exist.
    std::unique_ptr<ScratchDatabase> m_database;
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<StoredDatasets> m_store;
};

namespace {

// A table of one row whose NOME tells the tests which save it came from.
Table values(const QString &name)
{
    Table table({{u"NOME"_s, FieldType::Text, 80}});
    table.append({{u"NOME", name}});
    return table;
}

} // namespace

void StoredDatasetsTest::init()
{
    m_database = std::make_unique<ScratchDatabase>();
    m_folder = std::make_unique<QTemporaryDir>();
    // The folder ends in a backslash whatever the platform, and the store must still find the
    // files that the tests place there.
    m_store = std::make_unique<StoredDatasets>([this]() -> Connection & { return connection(); },
                                               [this] { return m_folder->path() + u'\\'; });
}

void StoredDatasetsTest::placeFile(const QString &name, const QByteArray &bytes) const
{
    QFile file(inFolder(name));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
}

void StoredDatasetsTest::folderAndCaseDoNotMatter()
{
    QVERIFY(!m_store->XML_DB_EXISTE(u"C:\\VELT_8\\ARQ2016\\Rgf_Anexo07.xml"_s));
    // Only the last part of the path counts, in capitals. This name and the next both become
    // RGF_ANEXO07.XML, so the second save replaces the first.
    m_store->SAVE_XML_DB(values(u"a"_s), u"C:\\VELT_8\\ARQ2016\\Rgf_Anexo07.xml"_s);
    m_store->SAVE_XML_DB(values(u"b"_s), u"/velt/RGF_ANEXO07.XML"_s);
    QCOMPARE(names(), u"RGF_ANEXO07.XML"_s);
    QCOMPARE(m_store->LOAD_XML_DB(u"RGF_ANEXO07.XML"_s)->text(0, u"NOME"), u"b"_s);
    QVERIFY(m_store->XML_DB_DELETE(u"x/rgf_anexo07.xml"_s));
    QVERIFY(!m_store->LOAD_XML_DB(u"RGF_ANEXO07.XML"_s));
}

void StoredDatasetsTest::aDamagedPacketIsKeptUnderAMarkedName()
{
    RecordedMessages boxes;
    // In each round the first load renames the damaged row and shows a box, and the second finds
    // nothing under A.XML. In the second round the marked name is taken, so .2 is added.
    for (int time = 0; time < 2; ++time) {
        connection().execute(u"INSERT INTO XMLFORFILES VALUES ('A.XML', '<DATAPACKET')"_s);
        QVERIFY(!m_store->LOAD_XML_DB(u"A.XML"_s));
        QVERIFY(!m_store->LOAD_XML_DB(u"A.XML"_s));
    }
    QCOMPARE(names(), u"_ILEGIVEL_A.XML,_ILEGIVEL_A.XML.2"_s);
    QCOMPARE(boxes.shown.size(), 2U);
}

void StoredDatasetsTest::aLostTableIsNoDamagedPacket()
{
    m_store->SAVE_XML_DB(values(u"a"_s), u"A.XML"_s);
    // Renaming the column makes the query fail while the packet stays whole. The error must come
    // out as it is: treating it as damage would move a good row to a marked name.
    connection().execute(u"ALTER TABLE XMLFORFILES ALTER ARQUIVO TO PACOTE"_s);
    QVERIFY_THROWS_EXCEPTION(DatabaseError, m_store->LOAD_XML_DB(u"A.XML"_s));
    connection().execute(u"ALTER TABLE XMLFORFILES ALTER PACOTE TO ARQUIVO"_s);
    QCOMPARE(m_store->LOAD_XML_DB(u"A.XML"_s)->text(0, u"NOME"), u"a"_s);
}

void StoredDatasetsTest::aFailedSaveKeepsTheOldRow()
{
    m_store->SAVE_XML_DB(values(u"a"_s), u"A.XML"_s);
    connection().execute(u"CREATE EXCEPTION RECUSA 'recusado'"_s);
    // The trigger refuses after the row has been changed, so the old content survives only if the
    // whole step is undone.
    connection().execute(
        u"CREATE TRIGGER NAO_GRAVA FOR XMLFORFILES AFTER UPDATE AS BEGIN EXCEPTION RECUSA; END"_s);
    QVERIFY_THROWS_EXCEPTION(DatabaseError, m_store->SAVE_XML_DB(values(u"b"_s), u"A.XML"_s));
    QCOMPARE(m_store->LOAD_XML_DB(u"A.XML"_s)->text(0, u"NOME"), u"a"_s);
}

// The colleague ends by this thread's clock, which stands still where a save holds the thread.
void StoredDatasetsTest::twoWorkstationsStoreAtOnce()
{
    // TOT.XML exists beforehand and NOVO.XML does not, so the two stations collide once on an
    // existing row and once on a new name.
    m_store->SAVE_XML_DB(values(u"antes"_s), u"TOT.XML"_s);
    Connection colleague(connection().address());
    StoredDatasets theirs([&colleague]() -> Connection & { return colleague; });
    // Both saves of the colleague stay uncommitted until the timer below ends this transaction.
    auto work = std::make_unique<Transaction>(colleague);
    theirs.SAVE_XML_DB(values(u"dela"_s), u"NOVO.XML"_s);
    theirs.SAVE_XML_DB(values(u"dela"_s), u"TOT.XML"_s);
    QTimer::singleShot(200, this, [&work] {
        work->commit();
        work.reset();
    });

    const Table mine = values(u"minha"_s);
    // The first list holds finished tables that replace what is stored. The second holds functions
    // that get the stored table and return the new one, so they must see it as it is after the
    // colleague's commit.
    m_store->saveTogether({{u"NOVO.XML"_s, &mine}},
                          {{u"TOT.XML"_s, [](const std::optional<Table> &stored) {
                                return values(stored->text(0, u"NOME") + u" e minha"_s);
                            }}});
    // An empty pointer proves that the timer fired during the save, so the two really overlapped.
    QVERIFY(!work);
    QCOMPARE(m_store->LOAD_XML_DB(u"NOVO.XML"_s)->text(0, u"NOME"), u"minha"_s);
    // Had the function been given the state from before the wait, this would read "antes e minha"
    // and the colleague's work would be lost.
    QCOMPARE(m_store->LOAD_XML_DB(u"TOT.XML"_s)->text(0, u"NOME"), u"dela e minha"_s);
}

void StoredDatasetsTest::aFileIsTakenInOnce()
{
    placeFile(u"A.XML"_s, toPacket(values(u"do disco"_s)));
    // A file left from an earlier import must not stop this one; it is replaced, as the single
    // name in the folder shows below.
    placeFile(u"_IMPORTADO_A.XML"_s, "de antes");
    QVERIFY(m_store->XML_DB_EXISTE(u"a.xml"_s));
    QCOMPARE(QDir(m_folder->path()).entryList(QDir::Files), QStringList{u"_IMPORTADO_A.XML"_s});
    QCOMPARE(m_store->LOAD_XML_DB(inFolder(u"A.XML"_s))->text(0, u"NOME"), u"do disco"_s);

    // Now the file and a save compete for one name: the saved table wins, and the next load must
    // not bring the file back.
    placeFile(u"A.XML"_s, toPacket(values(u"velho"_s)));
    m_store->SAVE_XML_DB(values(u"novo"_s), inFolder(u"A.XML"_s));
    QCOMPARE(m_store->LOAD_XML_DB(inFolder(u"A.XML"_s))->text(0, u"NOME"), u"novo"_s);
}

void StoredDatasetsTest::aFileStaysUntilItIsStored()
{
    placeFile(u"A.XML"_s, toPacket(values(u"do disco"_s)));
    connection().execute(u"ALTER TABLE XMLFORFILES ALTER ARQUIVO TO PACOTE"_s);
    QVERIFY_THROWS_EXCEPTION(DatabaseError, m_store->XML_DB_EXISTE(u"A.XML"_s));
    // The file may be renamed only after its row is stored. Here storing fails, so it keeps its
    // name and can be taken in later.
    QVERIFY(QFile::exists(inFolder(u"A.XML"_s)));
}

void StoredDatasetsTest::aDamagedFileReplacesNothing()
{
    RecordedMessages boxes;
    m_store->SAVE_XML_DB(values(u"a"_s), u"A.XML"_s);
    placeFile(u"A.XML"_s, "<DATAPACKET");
    QCOMPARE(m_store->LOAD_XML_DB(u"A.XML"_s)->text(0, u"NOME"), u"a"_s);
    // The damaged file ends up as a marked row beside the good one, which stays as it was.
    QCOMPARE(names(), u"A.XML,_ILEGIVEL_A.XML"_s);
    QCOMPARE(boxes.shown.size(), 1U);
}

void StoredDatasetsTest::anOlderTableGetsTheColumnsOfToday()
{
    Table table({{u"NOME"_s, FieldType::Text, 80}, {u"LINHA"_s, FieldType::Text, 3}});
    // LINHA is text here and is asked for as a number below.
    for (const QString &name : {u"A"_s, u"B"_s, u"C"_s})
        table.append({{u"NOME", name}, {u"LINHA", 7}});
    m_store->SAVE_XML_DB(table, u"A.XML"_s);
    // The columns given here are those the caller needs today: EXPORTAR is lacking and arrives as
    // null, LINHA is converted from the text 7 to the number 7.
    const Table today = *m_store->LOAD_XML_DB(
        u"A.XML"_s, {{u"EXPORTAR"_s, FieldType::Text, 1}, {u"LINHA"_s, FieldType::Integer}});
    QVERIFY(today.value(0, u"EXPORTAR").isNull());
    QCOMPARE(today.value(0, u"LINHA"), QVariant(7));

    m_store->Add_Campo_XML(table, {u"RECALCULADO"_s, FieldType::Currency}, u"A.XML"_s);
    const Table longer = *m_store->LOAD_XML_DB(u"A.XML"_s);
    // Saved as A, B, C, the rows come back with C first and A last, so this call turns their order
    // round.
    QCOMPARE(longer.text(0, u"NOME") + longer.text(2, u"NOME"), u"CA"_s);
    QVERIFY(longer.value(0, u"RECALCULADO").isNull());
}

QTEST_MAIN(StoredDatasetsTest)
#include "stored_datasets_test.moc"
