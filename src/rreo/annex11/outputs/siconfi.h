#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex11 {

// What the annex changes on its sheet of the Treasury's workbook.
CellChanges siconfiCells(const Table &lines);

} // namespace annex11
