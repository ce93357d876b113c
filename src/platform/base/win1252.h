#pragma once

#include <QByteArray>
#include <QString>

// The 8-bit character set of the suite's databases, INI files and text files.
namespace win1252 {

QString decode(QByteArrayView bytes);

// A character that the set lacks becomes a question mark.
QByteArray encode(QStringView text);

// The characters of the text that the set lacks, each once.
QString missing(QStringView text);

} // namespace win1252
