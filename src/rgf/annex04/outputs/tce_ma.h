#pragma once

#include "annex/run/annex_run.h"
#include "platform/workbook/cell_changes.h"

namespace rgf04 {

// The sixth sheet of the workbook of the court of Maranhão.
CellChanges tceMaCells(const Table &credit, const AnnexRun &run);

} // namespace rgf04
