#pragma once

#include <QString>

bool DiretorioExiste(const QString &path);

// With the missing folders above it; false when it cannot be made.
bool CriaDiretorio(const QString &path);
// The same where nothing goes on without it: throws Error when it cannot be made.
void requireFolder(const QString &path);
