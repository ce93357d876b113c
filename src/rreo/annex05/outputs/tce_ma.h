#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex05 {

// The lines that have a row in the workbook of the audit court of Maranhão. Stored as "RREO_ANEXO05_MA.XML".
Table tceMaTable(const Table &lines, const Table &target);

// What the annex changes on the sixth sheet of that workbook.
CellChanges tceMaCells(const Table &courtLines);

} // namespace annex05
