#pragma once

#include "platform/workbook/cell_changes.h"
#include "rreo/annex09/golden_rule.h"

namespace annex09 {

// What the annex changes on the sheet "RREO-Anexo 09" of the Treasury's workbook.
CellChanges siconfiCells(const GoldenRule &rule);

} // namespace annex09
