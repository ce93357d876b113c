/*
 * Maps the credit table to cells of the sheet, and works out one more row from cells already in
 * the workbook.
 */
#include "rgf/annex04/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "platform/workbook/workbook.h"

using namespace Qt::StringLiterals;

CellChanges rgf04::siconfiCells(const Table &credit)
{
    constexpr int revenueRow = 58; // has no share of itself
    CellChanges changes;
    for (const int line : credit.rows()) {
        // Zero means that the line has no row in the sheet.
        const int row = RetornaLinhaSiconfi(u"RGFO04", u"DOC", credit.text(line, u"ORDEM"));
        if (row == 0)
            continue;
        changes.write('B', row, credit.amount(line, u"PERIODO"));
        if (row != revenueRow)
            changes.write('C', row, credit.amount(line, u"ACUMULADO"));
    }
    return changes;
}

void rgf04::completeSiconfiSheet(Workbook &workbook)
{
    // Rows 36 to 38 must be filled by now. With 100, 30 and 20 in their first cells, B39 gets 50;
    // the second numbers go the same way.
    std::vector<double> rest = workbook.numbers(u"B36"_s, 2);
    for (const QString &named : {u"B37"_s, u"B38"_s}) {
        const std::vector<double> amounts = workbook.numbers(named, 2);
        std::ranges::transform(rest, amounts, rest.begin(), std::minus());
    }
    workbook.write(u"B39"_s, rest);
}
