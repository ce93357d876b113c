/*
 * Checks how the keys of VELT.INI become the folders and database places that RetornaDiretorio
 * returns for a code. Each test, and each data row, starts in an empty temporary folder that
 * VELT_HOME names, writes its keys with configure and then asks for places. The same folder holds
 * the databases to open, the copy that a user gets on a terminal server and the separate settings
 * file. Paths are compared as text, and folders are looked up on disk where a code has to create
 * them.
 */
#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "platform/files/ini_file.h"
#include "platform/files/text_file.h"
#include "support/scratch_database.h"

#include <QDir>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QTest>

using namespace Qt::StringLiterals;

class InstallationTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void locationCodes_data();
    void locationCodes();
    void workingFoldersAreCreated();
    void lastSeparatorMayBeLeftOut();
    void yearMustBeANumberOnlyToCountWithIt();
    void opensTheDatabaseOfACode();
    void eachUserHasACopyOnATerminalServer();
    void settingsComeFromTheEnvironmentOrTheirFile();

private:
    void configure(const QStringList &keys);

    // Replacing it in init deletes the folder of the test before, so no file passes from one test
    // to the next.
    std::unique_ptr<QTemporaryDir> m_folder;
};

void InstallationTest::init()
{
    m_folder = std::make_unique<QTemporaryDir>();
    // The environment belongs to the whole process, so both variables must be set again whenever
    // the folder changes.
    qputenv("VELT_HOME", m_folder->path().toUtf8());
    qputenv("APPDATA", m_folder->filePath(u"user"_s).toUtf8());
}

// Writes the section anew with just these keys. A key of an earlier call that is not repeated is
// gone, which tests rely on to switch from a server to a local installation.
void InstallationTest::configure(const QStringList &keys)
{
    writeTextFile(m_folder->filePath(u"VELT.INI"_s), QStringList{u"[VELT]"_s} + keys);
}

void InstallationTest::locationCodes_data()
{
    QTest::addColumn<QStringList>("keys");
    QTest::addColumn<QString>("code");
    QTest::addColumn<QString>("place");
    // Makes one row per code, named for example "server BKT", so that a failure tells both the
    // keys and the code.
    const auto add = [](const char *installation, const QStringList &keys,
                        std::initializer_list<std::pair<const char *, const char *>> places) {
        for (const auto &[code, place] : places) {
            QTest::addRow("%s %s", installation, code)
                << keys << QString::fromLatin1(code) << QString::fromLatin1(place);
        }
    };
    // Without Servidor, D and B codes lead to the same folders. A counts back from Ano: DA is 2024
    // - 1 = 2023, DA3 is 2024 - 3 = 2021, and the number may also stand before the A, as B4A for
    // 2020. Lower case is accepted. EXE and TABDEF start from the parent of the base folder, so
    // DADOS drops out of their paths.
    add("local", {u"Ano=2024"_s, u"Caminho_Base_Dados=C:\\VELT_8\\DADOS\\"_s},
        {{"D", "C:\\VELT_8\\DADOS\\ARQ2024\\"},
         {"b", "C:\\VELT_8\\DADOS\\ARQ2024\\"},
         {"BK", "C:\\VELT_8\\DADOS\\ARQ2024\\"},
         {"DA", "C:\\VELT_8\\DADOS\\ARQ2023\\"},
         {"DA3", "C:\\VELT_8\\DADOS\\ARQ2021\\"},
         {"ba2", "C:\\VELT_8\\DADOS\\ARQ2022\\"},
         {"B4A", "C:\\VELT_8\\DADOS\\ARQ2020\\"},
         {"AP", "C:\\VELT_8\\DADOS\\"},
         {"EXE", "C:\\VELT_8\\"},
         {"TD", "C:\\VELT_8\\TABDEF\\"},
         {"TB", "C:\\VELT_8\\TABDEF\\"}});
    const QStringList server = {u"Ano=2024"_s, u"Servidor=SRV"_s, u"SO_Servidor=LINUX"_s,
                                u"Caminho_Base_Dados=/velt_8/dados/"_s, u"Diretorio_Servidor=S:\\Velt_8\\"_s};
    // With a server, D codes use Diretorio_Servidor and B codes the server's name and its own
    // path, while BK codes give that path without the name. S alone is the following year, 2025,
    // but DS2 counts back to 2022. No place for the photos is configured here, so BF is left with
    // a bare colon in front. An unknown code gives an empty text.
    add("server", server,
        {{"D", "S:\\Velt_8\\ARQ2024\\"},
         {"DF", "S:\\Velt_8\\FOTOS\\"},
         {"B", "SRV:/velt_8/dados/ARQ2024/"},
         {"BF", ":FOTOS/VELTFOTOS.FDB"},
         {"DA", "S:\\Velt_8\\ARQ2023\\"},
         {"DS", "S:\\Velt_8\\ARQ2025\\"},
         {"DS2", "S:\\Velt_8\\ARQ2022\\"},
         {"BA", "SRV:/velt_8/dados/ARQ2023/"},
         {"BS", "SRV:/velt_8/dados/ARQ2025/"},
         {"B5A", "SRV:/velt_8/dados/ARQ2019/"},
         {"TB", "SRV:/velt_8/TABDEF/"},
         {"BK", "/velt_8/dados/ARQ2024/"},
         {"BKF", "FOTOS/VELTFOTOS.FDB"},
         {"BKA", "/velt_8/dados/ARQ2023/"},
         {"BKT", "/velt_8/dados/ARQ2024/TEMP/"},
         {"AP", "S:\\Velt_8\\"},
         {"EXE", "S:\\Velt_8\\"},
         {"XYZ", ""}});
    // TABDEF is still appended to its own base path, whereas Caminho_Base_Fotos is already the
    // complete file and is taken as it stands.
    add("places of their own",
        server + QStringList{u"ServidorTABDEF=DEF"_s, u"Caminho_Base_Dados_TABDEF=/def/"_s,
                             u"ServidorFOTOS=FOT"_s, u"Caminho_Base_Fotos=/f/x.fdb"_s,
                             u"Diretorio_Servidor_FOTOS=F:\\"_s},
        {{"TB", "DEF:/def/TABDEF/"}, {"BF", "FOT:/f/x.fdb"}, {"BKF", "/f/x.fdb"}, {"DF", "F:\\FOTOS\\"}});
}

void InstallationTest::locationCodes()
{
    QFETCH(QStringList, keys);
    QFETCH(QString, code);
    QFETCH(QString, place);
    configure(keys);
    QCOMPARE(RetornaDiretorio(code), place);
}

void InstallationTest::workingFoldersAreCreated()
{
    // The same folder in two spellings: the one written to the keys and expected back, and the one
    // with which the test looks on disk.
    const QString shared = m_folder->path() + u"\\VELT_8\\"_s;
    const QString created = m_folder->path() + u"/VELT_8/"_s;
    const QStringList local = {u"Ano=2024"_s, u"Caminho_Base_Dados="_s + shared};
    const QStringList server = {u"Ano=2024"_s, u"Servidor=SRV"_s, u"Caminho_Base_Dados=D:\\"_s,
                                u"Diretorio_Servidor="_s + shared};
    struct Case
    {
        const char *code;
        QString place;
        const char *folder;
    };
    for (const Case &expected : {Case{"BKAD", shared + u"ARQ2024\\BCK\\"_s, "ARQ2024/BCK"},
                                 {"TPD", shared + u"ARQ2024\\TEMP\\"_s, "ARQ2024/TEMP"},
                                 {"DE", shared + u"ARQ2024\\EXPORTA\\"_s, "ARQ2024/EXPORTA"},
                                 {"DI", shared + u"ARQ2024\\IMPORTA\\"_s, "ARQ2024/IMPORTA"},
                                 {"RTM", shared + u"RTM\\"_s, "RTM"},
                                 {"TD", shared + u"TABDEF\\"_s, "TABDEF"},
                                 {"BKAB", u"D:\\ARQ2024\\BCK\\"_s, "ARQ2024/BCK"},
                                 {"TPB", u"D:\\ARQ2024\\TEMP\\"_s, "ARQ2024/TEMP"}}) {
        const QString code = QString::fromLatin1(expected.code);
        const QString folder = created + QString::fromLatin1(expected.folder);
        configure(server);
        QCOMPARE(RetornaDiretorio(code), expected.place);
        QVERIFY2(QDir(folder).exists(), expected.code);
        // Removed after each check, as a folder left from the previous case would hide that the
        // next one was not created.
        QDir(created).removeRecursively();
        // In the local installation TABDEF lies beside the base folder, not in it, so it would not
        // appear below VELT_8 where this loop looks.
        if (code != "TD"_L1) {
            configure(local);
            QCOMPARE(RetornaDiretorio(code),
                     shared + QString::fromLatin1(expected.folder).replace(u'/', u'\\') + u'\\');
            QVERIFY2(QDir(folder).exists(), expected.code);
            QDir(created).removeRecursively();
        }
    }
    // The loop has just removed the folder, so a plain file can take its name and make the
    // creation of RTM below it fail. The keys are still the local ones of the last case.
    writeFile(m_folder->filePath(u"VELT_8"_s), "in the way");
    try {
        RetornaDiretorio(u"RTM"_s);
        QFAIL("no word about the missing folder");
    } catch (const Error &error) {
        QCOMPARE(error.message(), u"Não é possível criar o diretório: "_s + shared + u"RTM\\"_s);
    }
}

void InstallationTest::lastSeparatorMayBeLeftOut()
{
    configure({u"Ano=2024"_s, u"Caminho_Base_Dados=C:\\VELT_8\\DADOS"_s});
    QCOMPARE(RetornaDiretorio(u"B"_s), u"C:\\VELT_8\\DADOS\\ARQ2024\\"_s);
    // The separator that is added has to suit each path: a slash for the Linux server, a backslash
    // for the shared folder.
    configure({u"Ano=2024"_s, u"Servidor=SRV"_s, u"SO_Servidor=LINUX"_s,
               u"Caminho_Base_Dados=/velt_8/dados"_s, u"Diretorio_Servidor=S:\\Velt_8"_s});
    QCOMPARE(RetornaDiretorio(u"B"_s), u"SRV:/velt_8/dados/ARQ2024/"_s);
    QCOMPARE(RetornaDiretorio(u"D"_s), u"S:\\Velt_8\\ARQ2024\\"_s);
}

void InstallationTest::yearMustBeANumberOnlyToCountWithIt()
{
    configure({u"Caminho_Base_Dados=C:\\"_s});
    // Without Ano the empty year is simply joined to ARQ. Only DA has to subtract from it, and
    // that throws.
    QCOMPARE(RetornaDiretorio(u"D"_s), u"C:\\ARQ\\"_s);
    QVERIFY_THROWS_EXCEPTION(ConversionError, RetornaDiretorio(u"DA"_s));
    // The connection test answers false where RetornaDiretorio itself throws for the same code.
    QVERIFY(!TestaConexaoBanco(u"VELT.FDB"_s, u"DA"_s));
}

void InstallationTest::opensTheDatabaseOfACode()
{
    ScratchDatabase database;
    // Folders and file are in lower case on disk but in upper case in the keys and in the call, so
    // the database must be found whatever the case.
    QDir(m_folder->path()).mkpath(u"dados/arq2024"_s);
    QVERIFY(QFile::copy(database.path(), m_folder->filePath(u"dados/arq2024/velt.fdb"_s)));
    configure(
        {u"Ano=2024"_s, u"DLL=gds32.DLL"_s, u"Caminho_Base_Dados="_s + m_folder->path() + u"\\DADOS\\"_s});
    QVERIFY(TestaConexaoBanco(u"VELT.FDB"_s, u"D"_s));
    // DA leads to ARQ2023, which does not exist; the next line has the right folder but no such
    // file.
    QVERIFY(!TestaConexaoBanco(u"VELT.FDB"_s, u"DA"_s));
    QVERIFY(!TestaConexaoBanco(u"OUTRO.FDB"_s, u"D"_s));
}

void InstallationTest::eachUserHasACopyOnATerminalServer()
{
    const QString shared = m_folder->path() + u'/';
    const QString own = shared + u"user/Quenmark/VELT_8/"_s;
    configure({u"Ano=2024"_s});
    QCOMPARE(RetornaDiretorioIni(), shared);

    configure({u"Ano=2024"_s, u"TERMINAL_SERVICES=S"_s});
    QCOMPARE(RetornaDiretorioIni(), own);
    // The user's copy was made by the call before and is not overwritten, so it still says 2024
    // after the shared file has moved to 2025.
    configure({u"Ano=2025"_s, u"TERMINAL_SERVICES=S"_s});
    QCOMPARE(IniFile(RetornaDiretorioIni() + u"VELT.INI"_s).read(u"VELT"_s, u"Ano"_s), u"2024"_s);
    // The shared file decides whether copies are used: the user's copy still has
    // TERMINAL_SERVICES=S, and yet the shared folder is returned.
    configure({u"Ano=2025"_s});
    QCOMPARE(RetornaDiretorioIni(), shared);

    configure({u"TERMINAL_SERVICES=S"_s});
    QDir(shared + u"user"_s).removeRecursively();
    // A file in place of the APPDATA folder prevents the copy, and the shared folder serves
    // instead of an error.
    writeFile(shared + u"user"_s, "in the way");
    QCOMPARE(RetornaDiretorioIni(), shared);
}

void InstallationTest::settingsComeFromTheEnvironmentOrTheirFile()
{
    // Asked before the file exists; the value found further down shows that this empty answer is
    // not kept.
    QCOMPARE(settings::cipherKey(), u""_s);
    const QString path = m_folder->filePath(u"velt-settings.ini"_s);
    writeTextFile(path, {u"[VELT]"_s, u"cipher_key=#;!*"_s, u"pdf_author=Arquivo"_s});
    // Permission for others is what brings out the warning. The expected message has to be
    // announced before the read, and the test fails if it does not come.
    QFile::setPermissions(path, QFile::ReadOwner | QFile::ReadOther);
    QTest::ignoreMessage(QtWarningMsg,
                         QRegularExpression(u"^Others can read the secrets in .*velt-settings"_s));
    QCOMPARE(settings::cipherKey(), u"#;!*"_s);
    // The environment goes before the file, and once the variable is removed the file's value
    // counts again.
    qputenv("VELT_PDF_AUTHOR", "Ambiente");
    QCOMPARE(settings::pdfAuthor(), u"Ambiente"_s);
    qunsetenv("VELT_PDF_AUTHOR");
    QCOMPARE(settings::pdfAuthor(), u"Arquivo"_s);
    // The settings file stays in VELT_HOME and is not looked for in the user's folder.
    configure({u"TERMINAL_SERVICES=S"_s});
    QCOMPARE(settings::pdfAuthor(), u"Arquivo"_s);
}

QTEST_MAIN(InstallationTest)
#include "installation_test.moc"
