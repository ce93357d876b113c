#pragma once

#include "platform/workbook/cell_changes.h"

namespace rgf04 {

// Sheet "RGF-Anexo 04" of the Treasury's workbook.
CellChanges siconfiCells(const Table &credit);

// The sheet divides the loans from abroad once more: what its first two kinds don't name is of the third.
void completeSiconfiSheet(Workbook &workbook);

} // namespace rgf04
