#include "platform/files/text_file.h"

#include "platform/base/errors.h"
#include "platform/base/win1252.h"
#include "platform/files/paths.h"

#include <QSaveFile>

using namespace Qt::StringLiterals;

namespace {

// Without a buffer, in which a full disk would stay unnoticed. A disk that fills takes a part first, and says
// why only when it is asked to take the rest.
bool fill(QSaveFile &file, const QByteArray &contents)
{
    QByteArrayView rest = contents;
    bool written = file.open(QIODevice::WriteOnly | QIODevice::Unbuffered);
    while (written && !rest.isEmpty()) {
        const qint64 taken = file.write(rest.data(), rest.size());
        written = taken > 0;
        rest = rest.sliced(std::max<qint64>(0, taken));
    }
    return written;
}

} // namespace

QByteArray readFile(const QString &path)
{
    QFile file(nativePath(path));
    const QByteArray contents = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    if (file.error() != QFile::NoError) // while it was read, too: a part of it is not the file
        throw Error(u"Não é possível ler o arquivo: %1\r%2"_s.arg(path, file.errorString()));
    return contents;
}

void writeFile(const QString &path, const QByteArray &contents)
{
    replaceFiles({{path, contents}}, {});
}

void replaceFiles(const std::map<QString, QByteArray> &written, const QStringList &removed)
{
    std::vector<std::unique_ptr<QSaveFile>> files;
    const auto require = [](bool done, const QString &path, const QFileDevice &file) {
        if (!done)
            throw Error(u"Não é possível gravar o arquivo: %1\r%2"_s.arg(path, file.errorString()));
    };
    for (const auto &[path, contents] : written) {
        QSaveFile &file = *files.emplace_back(std::make_unique<QSaveFile>(nativePath(path)));
        require(fill(file, contents), path, file);
    }
    for (const auto &file : files)
        require(file->commit(), file->fileName(), *file);
    for (const QString &path : removed) {
        QFile file(nativePath(path));
        require(!file.exists() || file.remove(), path, file);
    }
}

void writeTextFile(const QString &path, const QStringList &lines)
{
    QByteArray contents;
    for (const QString &line : lines)
        contents += win1252::encode(line) + "\r\n";
    writeFile(path, contents);
}
