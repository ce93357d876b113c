#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex01 {

// Both tables as the audit court of Maranhão lists them, stored as "RREO_ANEXO01_MA.XML".
Table tceMaTable(const Table &revenue, const Table &expense);

// What that table changes on the second sheet of the court's workbook.
CellChanges tceMaCells(const Table &lines);

} // namespace annex01
