#pragma once

#include <QString>

// The file is whole afterwards or, when this throws Error, as it was before.
void writeWholeFile(const QString &fileName, const QByteArray &content);
