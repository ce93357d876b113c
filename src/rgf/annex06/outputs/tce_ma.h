#pragma once

#include "annex/run/annex_run.h"
#include "platform/workbook/cell_changes.h"

namespace rgf06 {

// In the workbook of the court of Maranhão, which wants the amounts of larger towns alone.
CellChanges tceMaCells(const Table &statement, const AnnexRun &run, bool above50Thousand);

} // namespace rgf06
