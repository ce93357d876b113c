/*
 * Places amounts on two sheets by the row that each line carries as its LINHAMA; 0 keeps a line
 * off the sheet. Both functions only collect changes, and both send the carried-over column
 * through one helper, which writes the amount or clears the cell. Only the sheet of the statement
 * has a shorter form.
 */
#include "rgf/annex01/outputs/tce_ma.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int revenueRow = 31; // as LINHAMA numbers it

// The court's workbook may have been filled for December already.
void writeCarriedOver(CellChanges &changes, int row, const Table &lines, int line, const ColumnField &field,
                      bool isTold)
{
    if (isTold)
        changes.write(row, lines, line, {field});
    else
        changes.clear(field.column, row);
}

} // namespace

CellChanges rgf01::tceMaCells(const Table &statement, const TceMaSheet &sheet)
{
    // LINHAMA counts by the longer sheet, so rows are compared with revenueRow first and moved
    // afterwards: 31 becomes 28 on the shorter one.
    const int shorter = sheet.above50Thousand ? 0 : 3;
    CellChanges changes;
    for (const int line : statement.rows()) {
        const int row = statement.integer(line, u"LINHAMA");
        if (row == 0 || row > revenueRow)
            continue;
        changes.write('F', row - shorter, statement.amount(line, u"TOTAL"));
        if (row < revenueRow)
            writeCarriedOver(changes, row - shorter, statement, line, {'G', u"RESTOS"},
                             sheet.above50Thousand || sheet.endsTheYear);
    }
    changes.write('A', 36 - shorter, sheet.source);
    return changes;
}

CellChanges rgf01::tceMaMonthCells(const Table &months, bool endsTheYear)
{
    constexpr int lastExpenseRow = 27;
    constexpr int monthlyRevenueRow = 30;
    CellChanges changes;
    for (const int line : months.rows()) {
        const int row = months.integer(line, u"linhama");
        // Row 30 lies beyond lastExpenseRow, so the next test ends this line's turn.
        if (row == monthlyRevenueRow)
            changes.write('F', row, months.amount(line, u"Total"));
        if (row == 0 || row > lastExpenseRow)
            continue;
        // Place 0 puts "valor02" in column B, place 11 puts "valor13" in column M.
        for (int place = 0; place < 12; ++place) {
            changes.write(static_cast<char>('B' + place), row,
                          months.amount(line, u"valor%1"_s.arg(place + 2, 2, 10, '0'_L1)));
        }
        writeCarriedOver(changes, row, months, line, {'O', u"valorRP"}, endsTheYear);
    }
    return changes;
}
