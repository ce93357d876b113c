/*
 * Writes the lines of the simplified statement into the cells of the Treasury's sheet. The row is
 * looked up by GRUPO and ORDEM, and a line for which the lookup gives 0 is passed over.
 */
#include "rgf/annex06/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rgf/limits/personnel_limits.h"
#include "rgf/summary/rgf_summary.h"

using namespace Qt::StringLiterals;

CellChanges rgf06::siconfiCells(const Table &statement)
{
    CellChanges changes;
    for (const int line : statement.rows()) {
        const int row = RetornaLinhaSiconfiGrupo({.annex = u"RGFO06"_s,
                                                  .part = u"DOC"_s,
                                                  .group = statement.text(line, u"GRUPO"),
                                                  .key = statement.text(line, u"ORDEM")});
        if (row == 0)
            continue;
        // The revenue keeps its amount in VALOR02, yet the sheet wants it in column B, where the
        // other lines have VALOR01.
        if (statement.integer(line, u"GRUPO") == summaryRcl.GRUPO)
            changes.write('B', row, statement.amount(line, u"VALOR02"));
        else
            changes.write(row, statement, line, {{'B', u"VALOR01"}, {'C', u"VALOR02"}});
    }
    constexpr int prudentialLimitRow = 33;
    // The prudential limit is derived in the sheet from the limit in B32. Without that line in the
    // statement, as when personnel is not told, no formula is written.
    if (summaryRow(statement, summaryPersonnelLimit))
        changes.writeFormula('B', prudentialLimitRow, prudentialLimitFormula(u"B32"_s));
    return changes;
}
