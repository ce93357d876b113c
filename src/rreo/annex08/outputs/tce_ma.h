#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex08 {

// What the annex changes on the ninth sheet of the workbook of the audit court of Maranhão.
CellChanges tceMaCells(const Table &lines);

} // namespace annex08
