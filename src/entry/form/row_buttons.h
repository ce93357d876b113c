#pragma once

#include "platform/data/table.h"

#include <functional>

class Grid;
class QHBoxLayout;

// "Incluir" and "Remover" under a grid. `rows` gives the table that the grid shows at that moment.
// `mayRemove` can let the user think again.
QHBoxLayout *rowButtons(Grid &grid, const QString &add, const std::function<void()> &addRow,
                        const std::function<Table()> &rows, const std::function<bool()> &mayRemove = {});
