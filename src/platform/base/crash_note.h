#pragma once

#include <QString>

// From now on, a program that dies of a fault (a wrong memory access, an exception that nobody may catch)
// first adds to the file when it happened and which calls led there.
void installCrashNote(const QString &path);
