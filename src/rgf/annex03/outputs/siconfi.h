#pragma once

#include "platform/workbook/cell_changes.h"

namespace rgf03 {

// Sheet "RGF-Anexo 03" of the Treasury's workbook.
CellChanges siconfiCells(const Table &guarantees);

} // namespace rgf03
