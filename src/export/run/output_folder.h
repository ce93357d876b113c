#pragma once

#include <QStringList>

#include <functional>

// Whether a file for a court can go to the folder that the user has typed; if not, he is told. What stands in
// the settings may be of another system, or of another program's folder.
bool isOutputFolder(const QString &typed);

// Whose file it is, by what it holds: "entidade 7"; empty: nobody's.
using FileOwner = std::function<QString(const QByteArray &contents)>;

// Whether files of these names may be written for `own`. Asks the user where one in the folder is of another
// entity: courts want the same names of all, and what that entity has computed may be gone, so that its files
// can't simply be made again.
bool mayReplace(const QString &folder, const QStringList &files, const FileOwner &ownerOf,
                const QString &own);
