#pragma once

#include "platform/workbook/cell_changes.h"
#include "rreo/annex09/golden_rule.h"

namespace annex09 {

// What the annex changes on the eleventh sheet of the workbook of the audit court of Maranhão.
CellChanges tceMaCells(const GoldenRule &rule, const QString &source);

} // namespace annex09
