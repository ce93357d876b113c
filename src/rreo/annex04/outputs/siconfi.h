#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex04 {

// The annex's sheet in the Treasury's workbook of that exercise, and what changes there.
QString siconfiSheet(int exercise);
CellChanges siconfiCells(const Table &lines);

} // namespace annex04
