#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex05 {

// What the annex changes on the sheet "RREO-Anexo 05" of the Treasury's workbook.
CellChanges siconfiCells(const Table &lines, const Table &target);

} // namespace annex05
