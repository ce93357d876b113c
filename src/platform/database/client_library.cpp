#include "platform/database/client_library.h"

#include "platform/base/errors.h"
#include "platform/base/win1252.h"

#include <QDir>
#include <QFile>
#include <QHash>
#include <QStandardPaths>

#include <array>
#include <clocale>
#include <dlfcn.h>
#include <langinfo.h>
#include <mutex>

using namespace Qt::StringLiterals;

namespace {

using GetMaster = Firebird::IMaster *(*)();

GetMaster load(const QString &name)
{
    void *library = name.isEmpty() ? nullptr : dlopen(QFile::encodeName(name).constData(), RTLD_NOW);
    return library ? reinterpret_cast<GetMaster>(dlsym(library, "fb_get_master_interface")) : nullptr;
}

// The engine keeps its lock files in one folder for all users of the machine, where only the first of them
// may write. A folder of the user's own lets everybody open local databases.
QString privateLockFolder()
{
    return QStandardPaths::writableLocation(QStandardPaths::GenericCacheLocation) +
           "/velt-fiscal/firebird"_L1;
}

void givePrivateLockFolder()
{
    const QString folder = privateLockFolder();
    if (!qEnvironmentVariableIsSet("FIREBIRD_LOCK") && QDir().mkpath(folder))
        qputenv("FIREBIRD_LOCK", QFile::encodeName(folder));
}

// The library reads paths as the locale writes them, and asks for it once. Ours are UTF-8 in any case, also
// where a service or cron starts the program in a locale without accents.
void readPathsAsUtf8()
{
    if (QByteArrayView(nl_langinfo(CODESET)) != "UTF-8")
        std::setlocale(LC_CTYPE, "C.UTF-8");
}

} // namespace

Firebird::IMaster *clientLibrary(const QString &name)
{
    static std::mutex guard;
    static QHash<QString, Firebird::IMaster *> loaded;
    const std::lock_guard lock(guard);
    if (Firebird::IMaster *master = loaded.value(name))
        return master;
    givePrivateLockFolder();
    readPathsAsUtf8();
    GetMaster entry = load(name);
    if (!entry)
        entry = load(u"libfbclient.so.2"_s);
    if (!entry)
        throw DatabaseError(u"unable to load the Firebird client library"_s);
    return loaded[name] = entry();
}

void requireCommonLocks(Firebird::IMaster *master)
{
    const Reference<Firebird::IFirebirdConf> settings(master->getConfigManager()->getFirebirdConf());
    const QByteArray mode = settings->asString(settings->getKey("ServerMode"));
    const bool shared = mode.toLower().contains("classic");
    if (shared && qEnvironmentVariable("FIREBIRD_LOCK") == privateLockFolder())
        throw DatabaseError(
            u"ServerMode is %1: FIREBIRD_LOCK must name the lock folder of all programs"_s.arg(
                QString::fromLatin1(mode)));
}

QString errorText(Firebird::IMaster *master, const Firebird::FbException &error)
{
    std::array<char, 4096> buffer{};
    const unsigned length =
        master->getUtilInterface()->formatStatus(buffer.data(), buffer.size(), error.getStatus());
    QStringList lines = win1252::decode({buffer.data(), static_cast<qsizetype>(length)}).split(u'\n');
    for (QString &line : lines) {
        if (line.startsWith(u'-'))
            line.remove(0, 1);
    }
    return lines.join(u'\n');
}
