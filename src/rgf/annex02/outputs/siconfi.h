#pragma once

#include "annex/run/annex_run.h"
#include "platform/workbook/cell_changes.h"

namespace rgf02 {

// Sheet "RGF-Anexo 02" of the Treasury's workbook. That for quadrimesters has one more row over the pension
// system's debt.
CellChanges siconfiCells(const Table &debt, const Table &pensionDebt, const RunPeriod &period,
                         bool quadrimestral);

} // namespace rgf02
