#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex07 {

// What the annex changes on the eighth sheet of the workbook of the audit court of Maranhão.
CellChanges tceMaCells(const Table &lines, int yearBefore, const QString &source);

} // namespace annex07
