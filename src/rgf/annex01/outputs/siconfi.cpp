/*
 * Walks the statement in its own order, finds the sheet row of each line through RECUR and
 * collects the cell changes; lines without a row are passed over. Column C takes RESTOS above row
 * 39 and PREV_ATUAL below it, while row 39 itself gets only column B. Zeros for row 63 and the
 * formulas of two limits follow the loop.
 */
#include "rgf/annex01/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "frame/routines/rounding.h"
#include "rgf/limits/personnel_limits.h"

#include <utility>

using namespace Qt::StringLiterals;

namespace {

constexpr int firstLimitsRow = 39; // the net current revenue, which has no share
constexpr int maximumRow = 41;
constexpr int prudentialRow = 42;
constexpr int alertRow = 43;
constexpr int trajectoryRow = 63;

} // namespace

CellChanges rgf01::siconfiCells(const Table &statement)
{
    CellChanges changes;
    int lastRow = 0;
    for (const int line : statement.rows()) {
        const int row = RetornaLinhaSiconfi(u"RGFO01", u"SEM", statement.text(line, u"RECUR"));
        if (row == 0)
            continue;
        // Only a line that follows another of the same row is added to it, so such lines have to
        // be neighbours in the statement.
        if (row == std::exchange(lastRow, row)) { // extraordinary sessions of a chamber share the one above
            changes.add(row, statement, line, {{'B', u"TOTAL"}, {'C', u"RESTOS"}});
            continue;
        }
        const double total = statement.amount(line, u"TOTAL");
        changes.write('B', row, row == maximumRow ? roundedAsPrinted(total, 2) : total);
        if (row < firstLimitsRow)
            changes.write('C', row, statement.amount(line, u"RESTOS"));
        else if (row > firstLimitsRow)
            changes.write('C', row, statement.amount(line, u"PREV_ATUAL"));
    }
    for (char column = 'B'; column <= 'J'; ++column)
        changes.write(column, trajectoryRow, 0);
    // The sheet keeps these two true when somebody corrects the maximum.
    changes.writeFormula('B', prudentialRow, prudentialLimitFormula(u"B41"_s));
    changes.writeFormula('B', alertRow, alertLimitFormula(u"B41"_s));
    return changes;
}
