#pragma once

#include <QIcon>

// The program's sign, in its title strip and on its windows.
QIcon emblem();
