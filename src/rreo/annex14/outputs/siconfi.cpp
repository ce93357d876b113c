/*
 * Turns the lines of the summary into cell changes for the Treasury's sheet. GRUPO and ORDEM are
 * looked up together to find the row of a line, and GRUPO alone then decides which amounts go into
 * which columns. Two sums are written as formulas, so that the workbook itself adds up the rows
 * below them.
 */
#include "rreo/annex14/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<ColumnField> columnsOf(int group)
{
    switch (group) {
    case 5:
        return {{'B', u"PREV_INICIAL"}, {'C', u"ACUMULADA"}, {'D', u"PERC"}};
    case 6:
    case 10:
        return {{'B', u"PREV_INICIAL"}, {'C', u"PREV_ATUAL"}, {'D', u"PERIODO"}, {'E', u"ACUMULADA"}};
    case 7:
    case 12:
        return {{'B', u"ACUMULADA"}, {'C', u"PERC"}, {'D', u"SALDO"}};
    case 9:
    case 11:
        return {{'B', u"ACUMULADA"}, {'C', u"SALDO"}};
    default:
        return {{'B', u"ACUMULADA"}};
    }
}

} // namespace

CellChanges annex14::siconfiCells(const Table &lines)
{
    CellChanges changes;
    changes.writeFormula('B', 20, u"=B21+B22+B23+B24+B25"_s);
    changes.writeFormula('B', 26, u"=B27+B28+B29+B30+B31+B32+B33"_s);
    for (const int line : lines.rows()) {
        const int group = lines.integer(line, u"GRUPO");
        const int row = RetornaLinhaSiconfiGrupo({.annex = u"RREO14"_s,
                                                  .part = u"AMBOS"_s,
                                                  .group = QString::number(group),
                                                  .key = lines.text(line, u"ORDEM")});
        // Row 0 means that the line has no place on this sheet, and it is skipped.
        if (row != 0)
            changes.write(row, lines, line, columnsOf(group));
    }
    return changes;
}
