#pragma once

#include "platform/workbook/cell_changes.h"

#include <QDate>

namespace annex03 {

// What the annex changes on the sheet "RREO-Anexo 03" of the Treasury's workbook: of the 24 months of the
// lines, the twelve that end with the period.
CellChanges siconfiCells(const Table &lines, QDate periodEnd);

} // namespace annex03
