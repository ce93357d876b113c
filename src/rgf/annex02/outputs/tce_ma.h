#pragma once

#include "annex/run/annex_run.h"
#include "platform/workbook/cell_changes.h"

namespace rgf02 {

// The fourth sheet of the workbook of the court of Maranhão.
CellChanges tceMaCells(const Table &debt, const Table &pensionDebt, const RunPeriod &period);

} // namespace rgf02
