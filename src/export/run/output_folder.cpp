#include "export/run/output_folder.h"

#include "platform/base/messages.h"

#include <QDir>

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
