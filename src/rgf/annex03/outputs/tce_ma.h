#pragma once

#include "annex/run/annex_run.h"
#include "platform/workbook/cell_changes.h"

namespace rgf03 {

// The fifth sheet of the workbook of the court of Maranhão.
CellChanges tceMaCells(const Table &guarantees, const AnnexRun &run);

} // namespace rgf03
