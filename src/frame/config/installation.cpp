/*
 * Finds the INI files, the working year and the database addresses of this installation. The
 * functions that open an INI file for others go through RetornaDiretorioIni(), which answers with
 * the program's folder or, on a terminal server, with a folder of the user's own that it fills on
 * demand. databaseAddress() joins VELT.INI with RetornaDiretorio() and the settings. The one state
 * held here is the kept year, which workingYear() prefers to the INI.
 */
#include "frame/config/installation.h"

#include "frame/config/settings.h"
#include "platform/files/paths.h"

#include <QCoreApplication>
#include <QDir>
#include <QStandardPaths>

using namespace Qt::StringLiterals;

namespace {

std::optional<QString> keptYear;

QString perUserFolder()
{
    const QString data = LeVariavelAmbiente(u"APPDATA"_s);
    if (data.trimmed().isEmpty()) {
        return QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation) +
               u"/Quenmark/VELT_8/"_s;
    }
    return nativePath(data + u"/Quenmark/VELT_8/"_s);
}

bool copyInto(const QString &folder, const QString &fileName)
{
    const QString copy = folder + fileName;
    if (!QDir().mkpath(folder) || !QFile::copy(nativePath(executableFolder() + fileName), copy))
        return false;
    // The original may be read-only for this user, whose own copy it now is.
    return QFile::setPermissions(copy, QFile::permissions(copy) | QFile::WriteOwner);
}

} // namespace

QString executableFolder()
{
    const QString home = LeVariavelAmbiente(u"VELT_HOME"_s);
    const QString folder = home.isEmpty() ? QCoreApplication::applicationDirPath()
                                          : QFileInfo(nativePath(home)).absoluteFilePath();
    return folder.endsWith(u'/') ? folder : folder + u'/';
}

QString RetornaDiretorioIni(const QString &FileName, bool ForceCopy)
{
    const QString shared = executableFolder();
    // This switch is read from the shared file directly: installationIni() calls this function, so
    // going through it would recurse without end.
    if (IniFile(shared + u"VELT.INI"_s).read(u"VELT"_s, u"TERMINAL_SERVICES"_s) != "S"_L1)
        return shared;
    const QString own = perUserFolder();
    const bool copyNeeded = ForceCopy || !QFileInfo::exists(nativePath(own + FileName));
    // Groups as (!copyNeeded || copyInto()) ? own : shared, so a copy is tried only when needed,
    // and one that fails sends the caller to the shared folder.
    return !copyNeeded || copyInto(own, FileName) ? own : shared;
}

IniFile installationIni()
{
    return IniFile(RetornaDiretorioIni() + u"VELT.INI"_s);
}

QString workingYear()
{
    return keptYear ? *keptYear : installationIni().read(u"VELT"_s, u"Ano"_s);
}

void keepWorkingYear()
{
    // Without this, workingYear() would return the old kept year and keep it again.
    keptYear.reset(); // what an earlier session kept
    keptYear = workingYear();
}

IniFile courtWorkbookIni()
{
    return IniFile(RetornaDiretorioIni() + u"corfoco.ini"_s);
}

IniFile stnIni()
{
    return IniFile(RetornaDiretorioIni() + u"parSTN.ini"_s);
}

DatabaseAddress databaseAddress(const QString &fileName, const QString &code)
{
    const IniFile ini = installationIni();
    const QString path = RetornaDiretorio(code) + fileName;
    const bool local = ini.read(u"VELT"_s, u"Servidor"_s).isEmpty();
    // A path on a server, such as "srv:/data/ARQ2024/VELT2024.FDB", has to stay as the server
    // wants it; only a local one is a file name for this system.
    return {.database = local ? nativePath(path) : path,
            .user = settings::databaseUser(),
            .password = settings::databasePassword(),
            .library = ini.read(u"VELT"_s, u"DLL"_s)};
}

bool TestaConexaoBanco(const QString &FileName, const QString &Code)
{
    QString databaseCode = Code.toUpper();
    // Only the first D changes: "DA" becomes "BA" and "TD" becomes "TB".
    if (const qsizetype data = databaseCode.indexOf(u'D'); data >= 0)
        databaseCode[data] = u'B';
    try {
        Connection(databaseAddress(FileName, databaseCode)).open();
        return true;
    } catch (const Error &) {
        return false;
    }
}

QString LeVariavelAmbiente(const QString &Name)
{
    return qEnvironmentVariable(Name.toLocal8Bit().constData());
}
