#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex02 {

// The annex as the Treasury lays it out: the intra-budget expense on a page of its own (`GRUPO` 6, the rest
// 5), with shares of its own total. Stored as "RREO_ANEXO02_SICONFI.XML".
Table siconfiLayout(const Table &lines);

// What the annex changes on the sheet "RREO-Anexo 02" of the Treasury's workbook. Several lines may share a
// row, so amounts are added to what the cells hold.
CellChanges siconfiCells(const Table &lines, const QString &exercise);

} // namespace annex02
