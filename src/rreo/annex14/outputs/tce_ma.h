#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex14 {

// What the summary changes on the seventeenth sheet of the workbook of the audit court of Maranhão.
CellChanges tceMaCells(const Table &lines, const QString &source);

} // namespace annex14
