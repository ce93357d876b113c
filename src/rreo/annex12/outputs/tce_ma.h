#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex12 {

// What the annex changes on the fourteenth sheet of the workbook of the audit court of Maranhão.
CellChanges tceMaCells(const Table &lines, const QString &source);

} // namespace annex12
