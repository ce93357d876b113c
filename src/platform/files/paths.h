#pragma once

#include <QString>

// The installation's folders are written as its INI file gives them, often with "\" between their parts and
// in whatever case the first server had. This finds the file or folder that is meant; a path of which nothing
// exists yet only gets the native separator.
QString nativePath(const QString &path);
