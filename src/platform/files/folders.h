#pragma once

#include <QString>

bool DiretorioExiste(const QString &path);

// With the missing folders above it; false when it cannot be made.
bool CriaDiretorio(const QString &path);
