#pragma once

#include "platform/workbook/cell_changes.h"

namespace rgf01 {

// What the annex changes on the sheet "RGF-Anexo 01" of the Treasury's workbook.
CellChanges siconfiCells(const Table &statement);

} // namespace rgf01
