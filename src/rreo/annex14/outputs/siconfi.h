#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex14 {

// What the summary changes on the sheet "RREO-Anexo 14" of the Treasury's workbook.
CellChanges siconfiCells(const Table &lines);

} // namespace annex14
