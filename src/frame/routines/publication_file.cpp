/*
 * Writes the lines to the path and then confirms it to the user.
 */
#include "frame/routines/publication_file.h"

#include "platform/base/messages.h"
#include "platform/files/text_file.h"

using namespace Qt::StringLiterals;

void writePublicationFile(const QString &path, const QStringList &lines)
{
    // Written before the message, so an exception here skips the report of success.
    writeTextFile(path, lines);
    messages().ask(
        {.text = u"Arquivo Gerado Com Sucesso!\r\n"_s + path, .caption = u"Exportação de Arquivos"_s});
}
