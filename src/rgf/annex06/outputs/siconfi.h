#pragma once

#include "platform/workbook/cell_changes.h"

namespace rgf06 {

// Sheet "RGF-Anexo 06" of the Treasury's workbook.
CellChanges siconfiCells(const Table &statement);

} // namespace rgf06
