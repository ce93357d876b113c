#pragma once

#include <QByteArray>
#include <QString>

// A text inside an element of a file that declares ISO-8859-1. Other characters stand there by their number,
// and the text on one line.
QByteArray latin1Xml(const QString &text);
