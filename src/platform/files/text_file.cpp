#include "platform/files/text_file.h"

#include "platform/base/errors.h"
#include "platform/base/win1252.h"
#include "platform/files/paths.h"

#include <QSaveFile>

using namespace Qt::StringLiterals;

QByteArray readFile(const QString &path)
{
    QFile file(nativePath(path));
    if (!file.open(QIODevice::ReadOnly))
        throw Error(u"%1: %2"_s.arg(path, file.errorString()));
    return file.readAll();
}

void writeFile(const QString &path, const QByteArray &contents)
{
    QSaveFile file(nativePath(path));
    // commit() does not notice that the disk was too full for the last of the buffer: flush() does.
    const bool written = file.open(QIODevice::WriteOnly) && file.write(contents) == contents.size() &&
                         file.flush() && file.commit();
    if (!written)
        throw Error(u"Não é possível gravar o arquivo: %1\r%2"_s.arg(path, file.errorString()));
}

void writeTextFile(const QString &path, const QStringList &lines)
{
    QByteArray contents;
    for (const QString &line : lines)
        contents += win1252::encode(line) + "\r\n";
    writeFile(path, contents);
}
