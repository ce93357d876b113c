#pragma once

#include <QStringList>

// Writes a text file for the publisher in place of an older one, and tells the user where it is.
void writePublicationFile(const QString &path, const QStringList &lines);
