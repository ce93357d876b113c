/*
 * Checks how INI files are read and changed, how paths are found whatever their case, and that a
 * write which fails leaves the files as they were. The tests work in temporary folders and compare
 * plain bytes, since encoding, line ends and untouched lines all count. Several of them also list
 * the folder afterwards, to see that no partial or helper file stays behind.
 */
#include "platform/base/errors.h"
#include "platform/files/ini_file.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"
#include "support/full_disk.h"

#include <QDir>
#include <QTemporaryDir>
#include <QTest>
#include <QThread>

#include <unistd.h>

using namespace Qt::StringLiterals;

class FilesTest : public QObject
{
    Q_OBJECT

private slots:
    void readsWhatOtherProgramsWrote();
    void changesOneKeyAndNothingElse_data();
    void changesOneKeyAndNothingElse();
    void whatCannotBeReadIsNotReplaced();
    void twoProgramsWriteAtOnce();
    void findsPathsInAnotherCase();
    void aTextFileIsWrittenWholeOrNotAtAll();
    void aFullDiskLeavesTheOldFile();
    void filesChangeTogether();
};

namespace {

// Gives "no file" when the file cannot be opened, so a missing file is told apart from an empty
// one.
QByteArray contentsOf(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray("no file");
}

} // namespace

void FilesTest::readsWhatOtherProgramsWrote()
{
    QTemporaryDir folder;
    const QString path = folder.filePath(u"velt.ini"_s);
    // Ano also stands before any section, in a comment and under another section; only the one
    // under [Velt] counts. The accents are single bytes here, not UTF-8.
    writeFile(path, "Ano=1999\r\n;Ano=1998\r\n[OUTRA]\r\nAno=1997\r\n[Velt]\r\n ANO = 2016 \r\n"
                    "Caminho=\"D:\\S\xE3o Jos\xE9\\\"\r\nVazio=\r\n\r\n[velt]\r\nDepois=1\r\n");
    const IniFile ini(folder.filePath(u"VELT.INI"_s));
    QCOMPARE(ini.read(u"VELT"_s, u"Ano"_s), u"2016"_s);
    QCOMPARE(ini.read(u"VELT"_s, u"caminho"_s), u"D:\\São José\\"_s);
    // A key that is there without a value gives an empty text; the default is for missing keys
    // only.
    QCOMPARE(ini.read(u"VELT"_s, u"Vazio"_s, u"x"_s), u""_s);
    QCOMPARE(ini.read(u"VELT"_s, u"Falta"_s, u"x"_s), u"x"_s);
    // The section appears twice and only its first appearance is read, so Depois in the second
    // counts as missing.
    QCOMPARE(ini.read(u"VELT"_s, u"Depois"_s, u"x"_s), u"x"_s);
}

void FilesTest::changesOneKeyAndNothingElse_data()
{
    QTest::addColumn<QByteArray>("before");
    QTest::addColumn<QByteArray>("after");
    // An empty "before" means that the test creates no file at all.
    QTest::newRow("no file yet") << QByteArray() << QByteArray("[STN]\r\nCAMARA=\xE9\r\n");
    // The line is replaced as a whole: the key takes the caller's spelling and loses the spaces,
    // while the heading [stn] stays as it was.
    QTest::newRow("key there") << QByteArray("; n\xE3o mexer\r\n[stn]\r\ncamara = 1\r\nX=2\r\n")
                               << QByteArray("; n\xE3o mexer\r\n[stn]\r\nCAMARA=\xE9\r\nX=2\r\n");
    // The new key goes after the last filled line of its section, before the blank one, and
    // follows the file's own \n. CAMARA=3 belongs to [Z] and is left alone.
    QTest::newRow("section there") << QByteArray("[STN]\nX=2\n\n[Z]\nCAMARA=3")
                                   << QByteArray("[STN]\nX=2\nCAMARA=\xE9\n\n[Z]\nCAMARA=3\n");
    // The ã already there is UTF-8, so the new é becomes C3 A9 instead of the single byte E9.
    QTest::newRow("UTF-8 stays so") << QByteArray("[Z]\r\nX=\xC3\xA3")
                                    << QByteArray("[Z]\r\nX=\xC3\xA3\r\n[STN]\r\nCAMARA=\xC3\xA9\r\n");
}

void FilesTest::changesOneKeyAndNothingElse()
{
    QFETCH(QByteArray, before);
    QFETCH(QByteArray, after);
    QTemporaryDir folder;
    const QString path = folder.filePath(u"parSTN.ini"_s);
    if (!before.isEmpty())
        writeFile(path, before);
    const IniFile ini(path);
    ini.write(u"STN"_s, u"CAMARA"_s, u"é"_s);
    QCOMPARE(contentsOf(path), after);
    QCOMPARE(ini.read(u"STN"_s, u"CAMARA"_s), u"é"_s);
}

void FilesTest::whatCannotBeReadIsNotReplaced()
{
    QTemporaryDir folder;
    const QByteArray before("[VELT]\r\nAno=2016\r\n");
    const QString path = folder.filePath(u"VELT.INI"_s);
    writeFile(path, before);
    // The file may be written but not read, and the folder is open to everybody. A write that took
    // the unreadable file for an empty one could therefore replace it.
    QFile::setPermissions(path, QFile::WriteOwner);
    QFile::setPermissions(folder.path(), QFile::Permissions(0x7777));
    const uid_t user = geteuid();
    const uid_t nobody = 65534; // the administrator may read everything
    QVERIFY(user != 0 || seteuid(nobody) == 0);
    // The outcome is kept for later, because a failing check leaves the function at once and the
    // user has to be restored first.
    bool refused = false;
    try {
        IniFile(path).write(u"VELT"_s, u"Servidor"_s, u"x"_s);
    } catch (const Error &) {
        refused = true;
    }
    QCOMPARE(seteuid(user), 0);
    QFile::setPermissions(path, QFile::ReadOwner);
    QVERIFY(refused);
    QCOMPARE(contentsOf(path), before);
}

void FilesTest::twoProgramsWriteAtOnce()
{
    QTemporaryDir folder;
    const IniFile ini(folder.filePath(u"VELT.INI"_s));
    constexpr int keys = 50;
    const auto write = [&ini](const QString &section) {
        // Each write has to read the file, change it and put it back. If two of them overlapped,
        // one would drop the other's keys.
        for (int key = 0; key < keys; ++key)
            ini.write(section, QString::number(key), u"x"_s);
    };
    const std::unique_ptr<QThread> other(QThread::create(write, u"B"_s));
    other->start();
    write(u"A"_s);
    QVERIFY(other->wait());
    // "xx" needs the key from both sections, so a single lost write shows.
    for (int key = 0; key < keys; ++key)
        QCOMPARE(ini.read(u"A"_s, QString::number(key)) + ini.read(u"B"_s, QString::number(key)), u"xx"_s);
    QCOMPARE(QDir(folder.path()).entryList(QDir::Files), QStringList{u"VELT.INI"_s});
}

void FilesTest::findsPathsInAnotherCase()
{
    QTemporaryDir folder;
    QDir(folder.path()).mkpath(u"Dados/Arq2016"_s);
    writeFile(folder.filePath(u"Dados/Arq2016/Velt.fdb"_s), {});
    const QString root = folder.path() + u'/';
    QCOMPARE(nativePath(root + u"DADOS\\ARQ2016\\VELT.FDB"_s), root + u"Dados/Arq2016/Velt.fdb"_s);
    QCOMPARE(nativePath(root + u"dados\\"_s), root + u"Dados/"_s);
    // Novo does not exist, so from there on the path stays as given: arq2016 is not turned into
    // Arq2016.
    QCOMPARE(nativePath(root + u"DADOS\\Novo\\arq2016\\"_s), root + u"Dados/Novo/arq2016/"_s);
    QCOMPARE(nativePath(u"\\\\none\\x.txt"_s), u"//none/x.txt"_s);
}

void FilesTest::aTextFileIsWrittenWholeOrNotAtAll()
{
    QTemporaryDir folder;
    const QString path = folder.filePath(u"AN01-560.TXT"_s);
    writeTextFile(path, {u"Ação – 5 €"_s, u""_s, u"fim"_s});
    // Windows-1252 has the dash at 96 and the euro sign at 80. Each line ends in CR LF, the empty
    // one and the last one too.
    QCOMPARE(contentsOf(path), QByteArray("A\xE7\xE3o \x96 5 \x80\r\n\r\nfim\r\n"));
    QVERIFY_THROWS_EXCEPTION(Error, writeTextFile(path + u"/inside a file"_s, {}));
    QCOMPARE(QDir(folder.path()).entryList(QDir::Files).size(), 1);
}

void FilesTest::filesChangeTogether()
{
    QTemporaryDir folder;
    const auto path = [&folder](const QString &name) { return folder.filePath(name); };
    for (const QString &name : {u"a"_s, u"b"_s, u"c"_s})
        writeFile(path(name), "old");
    // The second file cannot be written because its folder is missing. So the first must keep its
    // old contents and c must not be removed.
    QVERIFY_THROWS_EXCEPTION(
        Error, replaceFiles({{path(u"a"_s), "new"}, {path(u"none/b"_s), "new"}}, {path(u"c"_s)}));
    QCOMPARE(contentsOf(path(u"a"_s)) + contentsOf(path(u"c"_s)), "oldold");
    // d was never there; removing it is no error.
    replaceFiles({{path(u"a"_s), "new"}}, {path(u"c"_s), path(u"d"_s)});
    QCOMPARE(contentsOf(path(u"a"_s)) + contentsOf(path(u"b"_s)), "newold");
    QCOMPARE(QDir(folder.path()).entryList(QDir::Files | QDir::Hidden), (QStringList{u"a"_s, u"b"_s}));
}

void FilesTest::aFullDiskLeavesTheOldFile()
{
    QTemporaryDir folder;
    const IniFile ini(folder.filePath(u"VELT.INI"_s));
    ini.write(u"VELT"_s, u"Ano"_s, u"2016"_s);

    for (const int room : {10, 0}) { // a part of the file, or nothing
        QString refusal;
        try {
            const FullDisk full(room);
            // Needs 100 bytes, more than either room allows, so the write must fail both times and
            // the INI file must still give 2016.
            writeFile(folder.filePath(u"VELT.INI"_s), QByteArray(100, 'x'));
        } catch (const Error &error) {
            refusal = error.message();
        }
        QVERIFY2(refusal.endsWith("File too large"_L1), qPrintable(refusal));
        QCOMPARE(ini.read(u"VELT"_s, u"Ano"_s), u"2016"_s);
    }
}

QTEST_MAIN(FilesTest)
#include "files_test.moc"
