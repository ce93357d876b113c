/*
 * Puts the lines of annex 3 into the cells of the Treasury's workbook. The row comes from SEQ
 * through RetornaLinhaSiconfi, and a line that gets row 0 is left out.
 */
#include "rreo/annex03/outputs/siconfi.h"

#include "annex/net_revenue/twenty_four_months.h"
#include "annex/outputs/RetornaLinhaSiconfi.h"

CellChanges annex03::siconfiCells(const Table &lines, QDate periodEnd)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO03", u"LINHA", lines.text(line, u"SEQ"));
        if (row == 0)
            continue;
        // The twelve months take B to M, which leaves N for the total.
        char column = 'B';
        double total = 0;
        for (const double amount : lastTwelveMonths(lines, line, periodEnd.month())) {
            changes.write(column++, row, amount);
            total += amount;
        }
        changes.write('N', row, total);
        changes.write('O', row, lines.amount(line, u"PREV_ATUAL"));
    }
    return changes;
}
