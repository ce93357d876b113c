#pragma once

#include "platform/workbook/cell_changes.h"

namespace annex06 {

// What the lines and the typed goal change on the sheet "RREO-Anexo 06" of the Treasury's workbook.
CellChanges siconfiCells(const Table &lines, const Table &goal, bool sixthBimester);

// Opens the workbook, fills it in front of the user and leaves it open.
void fillSiconfi(const QString &path, const Table &lines, const Table &goal,
                 const std::function<void(int row)> &atRow = {});

} // namespace annex06
