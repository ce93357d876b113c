#pragma once

#include <QStringList>

#include <map>

// Throws Error when it cannot be read.
QByteArray readFile(const QString &path);

// Both write the file whole or leave what was there as it was, and throw Error when they cannot.
void writeFile(const QString &path, const QByteArray &contents);

// Lines of 8-bit text, each ended by carriage return and line feed.
void writeTextFile(const QString &path, const QStringList &lines);

// Writes files that belong together and removes the others of the list. Where one can't be written, none
// changes.
void replaceFiles(const std::map<QString, QByteArray> &written, const QStringList &removed);
