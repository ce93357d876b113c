/*
 * Checks and makes folders through nativePath(), so one that exists in another case is found
 * instead of made twice; an empty path gives false.
 */
#include "platform/files/folders.h"

#include "platform/base/errors.h"
#include "platform/files/paths.h"

#include <QDir>
#include <QFileInfo>

using namespace Qt::StringLiterals;

bool DiretorioExiste(const QString &path)
{
    return !path.isEmpty() && QFileInfo(nativePath(path)).isDir();
}

bool CriaDiretorio(const QString &path)
{
    return !path.isEmpty() && QDir().mkpath(nativePath(path));
}

void requireFolder(const QString &path)
{
    if (!CriaDiretorio(path))
        throw Error(u"Não é possível criar o diretório: "_s + path);
}
