#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex06 {

// The lines and the goal as the audit court of Maranhão lists them, stored as "RREO_ANEXO06_MA.XML".
Table tceMaTable(const Table &lines, const Table &goal);

// What that table changes on the seventh sheet of the court's workbook.
CellChanges tceMaCells(const Table &table, const QString &source);

} // namespace annex06
