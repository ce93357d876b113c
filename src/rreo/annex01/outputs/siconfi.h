#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex01 {

// What both tables of the budget balance change on the sheet "RREO-Anexo 01" of the Treasury's workbook.
CellChanges siconfiCells(const Table &revenue, const Table &expense, bool sixthBimester);

// Opens the workbook, fills it in front of the user and leaves it open.
void fillSiconfi(const QString &path, const Table &revenue, const Table &expense,
                 const std::function<void(int row)> &atRow = {});

} // namespace annex01
