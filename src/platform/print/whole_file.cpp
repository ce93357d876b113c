/*
 * Writes through QSaveFile, which fills a temporary file and replaces the target only on commit; a
 * failed or short write throws before that.
 */
#include "platform/print/whole_file.h"

#include "platform/base/errors.h"

#include <QSaveFile>

using namespace Qt::StringLiterals;

void writeWholeFile(const QString &fileName, const QByteArray &content)
{
    QSaveFile file(fileName);
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size() || !file.commit())
        throw Error(u"Não foi possível gravar o arquivo \"%1\": %2"_s.arg(fileName, file.errorString()));
}
