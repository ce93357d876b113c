#pragma once

#include "platform/workbook/cell_changes.h"

#include <QDate>

namespace annex03 {

// Gives the lines their rows in the workbook of the audit court of Maranhão, in TIPO.
void setTceMaRows(Table lines);

// What the annex changes on the fourth sheet of that workbook.
CellChanges tceMaCells(const Table &lines, QDate periodEnd);

} // namespace annex03
