/*
 * Turns a location code into a folder or a database path, as VELT.INI lays the suite out.
 * RetornaDiretorio() builds a Places for each call, and find() takes the server or the local
 * branch by whether Servidor is filled. With a server there are two bases: m_databases, the path
 * as the database server sees it, and m_shared, the same suite reached through the file system.
 * Codes for working folders such as TEMP or BCK also pass through created(), so asking for them
 * has an effect on the disk.
 */
#include "frame/config/installation.h"
#include "platform/base/whole_number.h"
#include "platform/files/folders.h"

using namespace Qt::StringLiterals;

namespace {

// Folders reached through the file system are always written so; databases as their server wants it.
const QString backslash = u"\\"_s;

// Cuts the path after the first suite folder, in any case: "C:\velt_8\DADOS\" gives "C:\velt_8". A
// path without that folder comes back whole. The cut leaves no separator at the end, so callers
// add one with ended().
QString root(const QString &path)
{
    const QString suiteFolder = u"VELT_8"_s;
    const qsizetype found = path.indexOf(suiteFolder, 0, Qt::CaseInsensitive);
    return found < 0 ? path : path.first(found + suiteFolder.size());
}

QString ended(const QString &path, const QString &separator)
{
    return path.endsWith(separator) ? path : path + separator;
}

QString created(const QString &folder)
{
    requireFolder(folder);
    return folder;
}

// What VELT.INI says about the places of the suite.
class Places
{
public:
    Places()
        : m_ini(installationIni())
        , m_server(key(u"Servidor"_s))
        , m_separator(key(u"SO_Servidor"_s) == "LINUX"_L1 ? u"/"_s : backslash)
        , m_databases(folderIn(u"Caminho_Base_Dados"_s, m_separator))
        , m_shared(folderIn(u"Diretorio_Servidor"_s, backslash))
    {
    }

    QString find(const QString &code) const
    {
        return m_server.isEmpty() ? findLocal(code) : findOnServer(code);
    }

private:
    QString findOnServer(const QString &code) const;
    QString findLocal(const QString &code) const;

    QString key(const QString &name, const QString &fallback = {}) const
    {
        return m_ini.read(u"VELT"_s, name, fallback);
    }
    // People leave out the last separator.
    QString folderIn(const QString &name, const QString &separator) const
    {
        const QString folder = key(name);
        // An empty folder stays empty, since a separator alone would mean the root of a drive. One
        // that ends in "/" is complete already, whatever the separator.
        return folder.isEmpty() || folder.endsWith(u'/') ? folder : ended(folder, separator);
    }
    QString sharedFolder(const QString &name) const
    {
        const QString folder = key(name);
        return folder.isEmpty() ? m_shared : folder;
    }

    QString photoDatabase() const;
    QString year(const QString &separator, int yearsBack = 0) const;

    // Members are initialised in the order declared here, not in that of the constructor's list.
    // key() reads m_ini, and m_databases is completed with m_separator, so both must stay ahead of
    // what uses them.
    IniFile m_ini;
    QString m_server;
    // A slash only when SO_Servidor is exactly "LINUX"; with another value it is a backslash, in
    // the local branch too.
    QString m_separator;
    QString m_databases;
    QString m_shared;
};

QString Places::photoDatabase() const
{
    // The key may name the database itself or the folder above FOTOS: "D:\X\" becomes
    // "D:\X\FOTOS\VELTFOTOS.FDB" with a backslash as separator.
    const QString path = key(u"Caminho_Base_Fotos"_s);
    if (path.endsWith(".FDB"_L1, Qt::CaseInsensitive))
        return path;
    return path + u"FOTOS"_s + m_separator + u"VELTFOTOS.FDB"_s;
}

QString Places::year(const QString &separator, int yearsBack) const
{
    const QString current = workingYear();
    // The current year is used as written, without a conversion. For 2024, one year back gives
    // "ARQ2023" and -1 gives "ARQ2025".
    if (yearsBack == 0)
        return u"ARQ"_s + current + separator;
    return u"ARQ"_s + QString::number(wholeNumber(current) - yearsBack) + separator;
}

// The number written after the two letters of a code, as in "DA2".
int yearsBack(const QString &code, int fallback)
{
    bool isNumber = false;
    // Callers have matched two letters before, so sliced(2) stays in range. "DA2" gives 2; "DA"
    // leaves an empty text, which is no number, and gives the fallback.
    const int number = code.sliced(2).toInt(&isNumber);
    return isNumber ? number : fallback;
}

// The number inside "B2A" to "B5A"; 0 for another code.
int yearsBackInside(const QString &code)
{
    // The size is tested first, because the indexes behind it must exist. "B3A" gives 3.
    const bool matches =
        code.size() >= 3 && code[0] == u'B' && code[1] >= u'2' && code[1] <= u'5' && code[2] == u'A';
    return matches ? code[1].digitValue() : 0;
}

// The order of the tests counts: some codes begin like others.
QString Places::findOnServer(const QString &code) const
{
    // The "server:path" form that a database connection takes, as in "srv:/data/ARQ2024/".
    const QString onServer = m_server + u':' + m_databases;
    const QString sharedYear = m_shared + year(backslash);

    if (code == "D"_L1)
        return sharedYear;
    if (code == "DF"_L1)
        return sharedFolder(u"Diretorio_Servidor_FOTOS"_s) + u"FOTOS\\"_s;
    if (code == "B"_L1)
        return onServer + year(m_separator);
    if (code == "BF"_L1)
        return key(u"ServidorFOTOS"_s) + u':' + photoDatabase();
    if (code.startsWith("DA"_L1))
        return m_shared + year(backslash, yearsBack(code, 1));
    if (code.startsWith("DS"_L1))
        return m_shared + year(backslash, yearsBack(code, -1));
    if (code.startsWith("BA"_L1))
        return onServer + year(m_separator, yearsBack(code, 1));
    if (code.startsWith("BS"_L1))
        return onServer + year(m_separator, yearsBack(code, -1));
    if (const int back = yearsBackInside(code))
        return onServer + year(m_separator, back);
    if (code == "TD"_L1)
        return created(ended(root(sharedFolder(u"Diretorio_Servidor_TABDEF"_s)), backslash) + u"TABDEF\\"_s);
    if (code == "TB"_L1) {
        // Server and folder of the table definitions can each be set apart from the rest. Without
        // their keys, "/srv/VELT_8/DADOS/" on m_server leads to "/srv/VELT_8/TABDEF/" on the same
        // server.
        const QString above = key(u"Caminho_Base_Dados_TABDEF"_s, root(m_databases));
        return key(u"ServidorTABDEF"_s, m_server) + u':' + ended(above, m_separator) + u"TABDEF"_s +
               m_separator;
    }
    // BK, BKF, BKA and BKT leave out the server name: the path is the one that the database server
    // itself sees.
    if (code == "BK"_L1)
        return m_databases + year(m_separator);
    if (code == "BKF"_L1)
        return photoDatabase();
    if (code == "BKA"_L1)
        return m_databases + year(m_separator, 1);
    if (code == "BKT"_L1)
        return m_databases + year(m_separator) + u"TEMP"_s + m_separator;
    if (code == "BKAD"_L1)
        return created(sharedYear + u"BCK\\"_s);
    if (code == "BKAB"_L1) {
        // The folder is created through the shared path, while the path returned is built on that
        // of the databases.
        created(sharedYear + u"BCK\\"_s);
        return m_databases + year(backslash) + u"BCK\\"_s;
    }
    if (code == "AP"_L1)
        return m_shared;
    if (code == "TPD"_L1)
        return created(sharedYear + u"TEMP\\"_s);
    if (code == "TPB"_L1) {
        created(sharedYear + u"TEMP\\"_s);
        return m_databases + year(backslash) + u"TEMP\\"_s;
    }
    if (code == "DE"_L1)
        return created(sharedYear + u"EXPORTA\\"_s);
    if (code == "DI"_L1)
        return created(sharedYear + u"IMPORTA\\"_s);
    if (code == "RTM"_L1)
        return created(m_shared + u"RTM\\"_s);
    if (code == "EXE"_L1)
        return ended(root(m_shared), backslash);
    return {};
}

QString Places::findLocal(const QString &code) const
{
    const QString thisYear = m_databases + year(m_separator);

    // Without a server, data and databases lie in one folder, so codes that differ in
    // findOnServer() meet here.
    if (code == "B"_L1 || code == "D"_L1 || code == "BK"_L1)
        return thisYear;
    if (code.startsWith("BA"_L1) || code.startsWith("DA"_L1))
        return m_databases + year(m_separator, yearsBack(code, 1));
    if (const int back = yearsBackInside(code))
        return m_databases + year(m_separator, back);
    if (code == "AP"_L1)
        return m_databases;
    if (code == "BKAD"_L1 || code == "BKAB"_L1)
        return created(thisYear + u"BCK"_s + m_separator);
    if (code == "TPB"_L1 || code == "TPD"_L1)
        return created(thisYear + u"TEMP"_s + m_separator);
    if (code == "DE"_L1)
        return created(thisYear + u"EXPORTA"_s + m_separator);
    if (code == "DI"_L1)
        return created(thisYear + u"IMPORTA"_s + m_separator);
    if (code == "RTM"_L1)
        return created(m_databases + u"RTM"_s + m_separator);
    const QString above = ended(root(m_databases), m_separator);
    // TD and TB have no test of their own above: what is not EXE by now ends in TABDEF.
    return code == "EXE"_L1 ? above : above + u"TABDEF"_s + m_separator;
}

} // namespace

QString RetornaDiretorio(const QString &Code)
{
    // The tests compare capitals exactly, so "da2" has to become "DA2" first.
    return Places().find(Code.toUpper());
}
