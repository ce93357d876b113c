#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex10 {

// What the projection changes on its sheet of the Treasury's workbook, which has the years 2014 to 2088.
CellChanges siconfiCells(const Table &years);

// The same on the twelfth sheet of the audit court of Maranhão, whose last line names the source.
CellChanges tceMaCells(const Table &years, const QString &source);

} // namespace annex10
