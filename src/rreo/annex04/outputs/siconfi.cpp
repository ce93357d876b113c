/*
 * Turns the pension lines into cell changes for the Treasury's workbook. The row is looked up from
 * SEQ, and the block in QUADRO decides which columns of the table go to which letters. Some rows
 * are exceptions by their number on the sheet, not by their line, so the row constants have to
 * follow the workbook's layout.
 */
#include "rreo/annex04/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rreo/annex04/pension_lines.h"

using namespace Qt::StringLiterals;

namespace {

const std::vector<ColumnField> revenue = {
    {'B', u"PREV_INICIAL"}, {'C', u"PREV_ATUAL"}, {'D', u"ACUMULADO"}, {'E', u"ACUMULADO_ANT"}};
const std::vector<ColumnField> expense = {{'B', u"PREV_INICIAL"}, {'C', u"PREV_ATUAL"},
                                          {'D', u"EMPENHADO"},    {'E', u"EMPENHADO_ANT"},
                                          {'F', u"ACUMULADO"},    {'G', u"ACUMULADO_ANT"}};
// Kept apart from the other expense columns so that rows without these two cells can still take B
// to G.
const std::vector<ColumnField> notProcessed = {{'H', u"RP_NAO_PROCESSADO"}, {'I', u"RP_NAO_PROCESSADO_ANT"}};

// Rows without a cell for what is not liquidated at the end of the year.
constexpr int intraBudgetExpenseRow = 72;
constexpr int resultRow = 74;

// The contributions to the second plan are the workbook's own.
constexpr int firstOwnRow = 88;
constexpr int lastOwnRow = 91;

} // namespace

// The name with RPPS is for 2015 alone; any other exercise, earlier ones included, gets the second
// name.
QString annex04::siconfiSheet(int exercise)
{
    return exercise == 2015 ? u"RREO-Anexo 04 - RPPS"_s : u"RREO-Anexo 04.1"_s;
}

CellChanges annex04::siconfiCells(const Table &lines)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO04", u"REC", lines.text(line, u"SEQ"));
        // Row 0 means that the line has no place on the sheet.
        if (row == 0)
            continue;
        switch (lines.integer(line, u"QUADRO")) {
        case pension::Revenue:
        case pension::IntraBudgetRevenue:
            changes.write(row, lines, line, revenue);
            break;
        // The result shares the columns of the expense, although it is a block of its own.
        case pension::Expense:
        case pension::Result:
        case pension::IntraBudgetExpense:
            changes.write(row, lines, line, expense);
            if (row != intraBudgetExpenseRow && row != resultRow)
                changes.write(row, lines, line, notProcessed);
            break;
        case pension::Contributions:
            // Both ends belong to the workbook: a contribution in row 87 or 92 is written, one in
            // rows 88 to 91 is left alone.
            if (row < firstOwnRow || row > lastOwnRow)
                changes.write(row, lines, line, {{'B', u"ACUMULADO"}});
            break;
        case pension::Reserve:
            changes.write(row, lines, line, {{'B', u"ACUMULADO"}});
            break;
        case pension::Assets:
            changes.write(row, lines, line, {{'B', u"ACUMULADO"}, {'C', u"ACUMULADO_ANT"}});
            break;
        default:
            break;
        }
    }
    return changes;
}
