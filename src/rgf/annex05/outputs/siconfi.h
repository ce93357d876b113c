#pragma once

#include "platform/workbook/cell_changes.h"

namespace rgf05 {

// The sheet's own amounts stay and get those of the town in addition: several entities can fill one workbook.
CellChanges siconfiCells(const Table &lines);

} // namespace rgf05
