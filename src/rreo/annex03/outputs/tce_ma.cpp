/*
 * Fills the Maranhão workbook in two steps that must keep their order: setTceMaRows stores the row
 * of each line in TIPO, and tceMaCells reads it from there.
 */
#include "rreo/annex03/outputs/tce_ma.h"

#include "annex/net_revenue/twenty_four_months.h"
#include "frame/routines/calendar.h"

namespace {

constexpr int headRow = 12;

// 0: the sheet has its own total there.
int rowOf(int line)
{
    if ((line >= 3 && line <= 12) || (line >= 14 && line <= 22))
        return line + 12;
    return line == 34 ? 36 : line == 37 || line == 38 ? line : 0;
}

} // namespace

void annex03::setTceMaRows(Table lines)
{
    for (const int line : lines.rows())
        lines.set(line, u"TIPO", rowOf(lines.integer(line, u"SEQ")));
}

CellChanges annex03::tceMaCells(const Table &lines, QDate periodEnd)
{
    CellChanges changes;
    char column = 'B';
    for (int ago = 11; ago >= 0; --ago)
        changes.write(column++, headRow, shortMonth(periodEnd.addMonths(-ago)).toUpper());
    changes.write('O', headRow, QString::number(periodEnd.year()));
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"TIPO");
        if (row == 0)
            continue;
        // Starts again at B for each line; the months end at M and nothing is written to N.
        column = 'B';
        for (const double amount : lastTwelveMonths(lines, line, periodEnd.month()))
            changes.write(column++, row, amount);
        changes.write('O', row, lines.amount(line, u"PREV_ATUAL"));
    }
    return changes;
}
