#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex07 {

// What the annex changes on the sheet "RREO-Anexo 07" of the Treasury's workbook.
CellChanges siconfiCells(const Table &lines);

} // namespace annex07
