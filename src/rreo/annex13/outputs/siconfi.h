#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex13 {

// What the partnerships change on their sheet of the Treasury's workbook.
CellChanges siconfiCells(const Table &balances, const Table &expense);

} // namespace annex13
