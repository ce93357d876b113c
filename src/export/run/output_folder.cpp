/*
 * Checks where an export may write: isOutputFolder judges the typed path by its form alone,
 * without looking at the disk, and mayReplace reads the files already there to find their owner.
 */
#include "export/run/output_folder.h"

#include "platform/base/messages.h"
#include "platform/files/paths.h"

#include <QDir>
#include <QFile>

using namespace Qt::StringLiterals;

bool isOutputFolder(const QString &typed)
{
    const QString folder = typed.trimmed();
    if (folder.isEmpty()) {
        messages().ask({.text = u"Informe o caminho onde o arquivo XML será gerado!!!"_s});
        return false;
    }
    if (QDir::isAbsolutePath(folder))
        return true;
    messages().ask(
        {.text = u"Esta pasta não é deste computador:\r%1\r\rInforme o caminho completo, que começa com"
                 " \"/\", ou escolha a pasta no botão \"...\"."_s.arg(folder),
         .icon = Icon::Warning});
    return false;
}

bool mayReplace(const QString &folder, const QStringList &files, const FileOwner &ownerOf, const QString &own)
{
    // The first file of another owner settles it: the user is asked once, and the answer holds for
    // the rest.
    for (const QString &name : files) {
        // Nothing is put between the two, so the folder must end with its separator.
        QFile file(nativePath(folder + name));
        // A file that is missing or can't be opened counts as nobody's.
        const QString other = file.open(QIODevice::ReadOnly) ? ownerOf(file.readAll()) : QString();
        if (other.isEmpty() || other == own)
            continue;
        return messages().ask({.text = u"A pasta já tem arquivos da %1:\r%2\r\rDeseja substituí-los "
                                       "pelos da %3?"_s.arg(other, folder, own),
                               .icon = Icon::Question,
                               .buttons = {Answer::Yes, Answer::No},
                               .preset = Answer::No}) == Answer::Yes;
    }
    return true;
}
