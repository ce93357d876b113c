/*
 * Resolves a path part by part against what is on disk, ignoring case where the exact spelling
 * finds nothing. Once a part has no match, the rest is copied as written.
 */
#include "platform/files/paths.h"

#include <QDir>

namespace {

// The entry of the folder that is called so, if only in another case.
QString findEntry(const QString &folder, const QString &name)
{
    // The exact name wins, which also decides between two entries that differ only in case.
    if (QFileInfo::exists(folder + name))
        return name;
    const QStringList entries = QDir(folder.isEmpty() ? QStringLiteral(".") : folder)
                                    .entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
    const auto found = std::find_if(entries.begin(), entries.end(), [&name](const QString &entry) {
        return entry.compare(name, Qt::CaseInsensitive) == 0;
    });
    return found == entries.end() ? QString() : *found;
}

} // namespace

QString nativePath(const QString &path)
{
    QString native = path;
    native.replace(u'\\', u'/');
    if (native.isEmpty() || QFileInfo::exists(native))
        return native;
    QString result;
    bool exists = true;
    qsizetype start = 0;
    while (start < native.size()) {
        const qsizetype slash = native.indexOf(u'/', start);
        const qsizetype end = slash < 0 ? native.size() : slash;
        const QString name = native.sliced(start, end - start);
        const QString entry = exists && !name.isEmpty() ? findEntry(result, name) : name;
        // An empty part, from a leading or doubled slash, is no miss. With only "dados" on disk,
        // "Dados\NOVO\a.ini" becomes "dados/NOVO/a.ini".
        exists = exists && entry.isEmpty() == name.isEmpty();
        result += exists ? entry : name;
        if (slash >= 0)
            result += u'/';
        start = end + 1;
    }
    return result;
}
