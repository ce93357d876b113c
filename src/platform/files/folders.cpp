#include "platform/files/folders.h"

#include "platform/files/paths.h"

#include <QDir>
#include <QFileInfo>

bool DiretorioExiste(const QString &path)
{
    return !path.isEmpty() && QFileInfo(nativePath(path)).isDir();
}

bool CriaDiretorio(const QString &path)
{
    return !path.isEmpty() && QDir().mkpath(nativePath(path));
}
