#pragma once

#include "platform/workbook/cell_changes.h"

namespace rgf01 {

// What a quadrimester or semester changes on the second sheet of the workbook of the audit court of Maranhão.
struct TceMaSheet
{
    bool above50Thousand; // inhabitants; smaller towns have a shorter sheet
    bool endsTheYear;
    QString source;
};
CellChanges tceMaCells(const Table &statement, const TceMaSheet &sheet);

// What a month changes on the third one.
CellChanges tceMaMonthCells(const Table &months, bool endsTheYear);

} // namespace rgf01
