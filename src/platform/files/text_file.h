#pragma once

#include <QStringList>

// Throws Error when it cannot be read.
QByteArray readFile(const QString &path);

// Both write the file whole or leave what was there as it was, and throw Error when they cannot.
void writeFile(const QString &path, const QByteArray &contents);

// Lines of 8-bit text, each ended by carriage return and line feed.
void writeTextFile(const QString &path, const QStringList &lines);
