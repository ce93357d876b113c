/*
 * Looks up what each installation sets for itself. The getters name a key and go through
 * setting(), which prefers an environment variable and otherwise reads velt-settings.ini by way of
 * settingsFile(); launcherModule() reads that file directly. No value is kept here between calls:
 * the only state is the flag that limits the warning about readable secrets to one.
 */
#include "frame/config/settings.h"

#include "frame/config/installation.h"
#include "platform/files/ini_file.h"
#include "platform/files/paths.h"

#include <QFile>

#include <atomic>

using namespace Qt::StringLiterals;

namespace {

void warnWhenOthersCanRead(const QString &path)
{
    // Shared by all calls and atomic, so that the warning comes once even when several threads
    // read settings.
    static std::atomic_flag warned;
    const auto others = QFile::ReadGroup | QFile::ReadOther;
    // The permissions are tested first, so the flag is used up only by a warning that is really
    // given.
    if ((QFile::permissions(path) & others) && !warned.test_and_set())
        qWarning("Others can read the secrets in %s: run chmod 600 on it.", qUtf8Printable(path));
}

IniFile settingsFile()
{
    const QString name = u"velt-settings.ini"_s;
    QString path = nativePath(RetornaDiretorioIni() + name);
    if (!QFile::exists(path)) // a user of a terminal server has a copy of VELT.INI alone
        path = nativePath(executableFolder() + name);
    warnWhenOthersCanRead(path);
    return IniFile(path);
}

QString setting(const QString &key)
{
    const QString variable = u"VELT_"_s + key.toUpper();
    // A variable that is set but empty still wins over the file, which makes it possible to turn a
    // feature off from the environment.
    if (qEnvironmentVariableIsSet(variable.toLatin1()))
        return LeVariavelAmbiente(variable);
    return settingsFile().read(u"VELT"_s, key);
}

} // namespace

QString settings::databaseUser()
{
    return setting(u"database_user"_s);
}

QString settings::databasePassword()
{
    return setting(u"database_password"_s);
}

QString settings::developerWord()
{
    return setting(u"developer_word"_s);
}

QString settings::administratorName()
{
    return setting(u"administrator_name"_s);
}

QString settings::cipherKey()
{
    return setting(u"cipher_key"_s);
}

QString settings::launcherKey()
{
    return setting(u"launcher_key"_s);
}

QString settings::launcherWord()
{
    return setting(u"launcher_word"_s);
}

QString settings::launcherModule(const QString &program)
{
    // The key is a program's file name in a section of its own, so setting() with its fixed
    // section does not fit, and the environment has no say here.
    return settingsFile().read(u"MODULOS"_s, program);
}

QString settings::withoutDeductedEarnings()
{
    return setting(u"without_deducted_earnings"_s);
}

QString settings::onlyReferencedDeductions()
{
    return setting(u"only_referenced_deductions"_s);
}

QString settings::fundSourceByGroup()
{
    return setting(u"fund_source_by_group"_s);
}

QString settings::pdfAuthor()
{
    return setting(u"pdf_author"_s);
}

QString settings::productTitle()
{
    return setting(u"product_title"_s);
}

QString settings::updateAddress()
{
    return setting(u"update_address"_s);
}

QString settings::helpAddress()
{
    return setting(u"help_address"_s);
}

QString settings::analyticsAddress()
{
    return setting(u"analytics_address"_s);
}

QString settings::analyticsIdentifier()
{
    return setting(u"analytics_identifier"_s);
}

QString settings::analyticsApplication()
{
    return setting(u"analytics_application"_s);
}
