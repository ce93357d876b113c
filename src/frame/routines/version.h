#pragma once

#include <QString>

// The program's version, four numbers joined by points.
QString VersaoExe();
