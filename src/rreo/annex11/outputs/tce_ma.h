#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex11 {

// What the annex changes on the thirteenth sheet of the workbook of the audit court of Maranhão, whose last
// line names the source.
CellChanges tceMaCells(const Table &lines, const QString &source);

} // namespace annex11
