/*
 * Turns the lines and the fiscal target into cell changes for the Treasury's sheet, looking up the
 * row of each line by its SEQ.
 */
#include "rreo/annex05/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rreo/annex05/nominal_lines.h"

namespace {

constexpr int pensionDeductionsRow = 61;
constexpr int targetRow = 48;

const std::vector<ColumnField> balances = {{'B', u"EXER_ANT"}, {'C', u"BIM_ANT"}, {'D', u"BIM_ATUAL"}};
// The result has two amounts, so its fields stand one column further left than in balances.
const std::vector<ColumnField> results = {{'B', u"BIM_ANT"}, {'C', u"BIM_ATUAL"}};

} // namespace

CellChanges annex05::siconfiCells(const Table &lines, const Table &target)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO05", u"REC", lines.text(line, u"SEQ"));
        // 0 means that the sheet has no row for the line.
        if (row == 0)
            continue;
        // Other rows keep their sign; in this one -15 becomes 0 and 80 stays 80.
        if (row != pensionDeductionsRow) {
            const bool isResult = lines.integer(line, u"GRUPO") == nominal::Result;
            changes.write(row, lines, line, isResult ? results : balances);
            continue;
        }
        // The Treasury takes no negative deductions.
        for (const ColumnField &balance : balances)
            changes.write(balance.column, row, std::max(0.0, lines.amount(line, balance.field)));
    }
    for (const int row : target.rows())
        changes.write('B', targetRow, target.amount(row, u"VALOR"));
    return changes;
}
