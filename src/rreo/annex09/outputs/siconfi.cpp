/*
 * Maps the annex to fixed cells of the Treasury's sheet: revenue in row 20, expense from row 29
 * on, the result in row 41. The differences are worked out here from the amounts of the lines, so
 * neither SALDO nor the result table is read.
 */
#include "rreo/annex09/outputs/siconfi.h"

#include "frame/routines/rounding.h"

namespace {

constexpr int revenueRow = 20;
constexpr int firstExpenseRow = 29;
constexpr int expenseRows = 3; // the net expense is the workbook's own
constexpr int resultRow = 41;

} // namespace

CellChanges annex09::siconfiCells(const GoldenRule &rule)
{
    CellChanges changes;
    // Revenue must have at least one row, as front() on an empty list is undefined; the fixed
    // lines provide exactly one.
    const int credits = rule.revenue.rows().front();
    const double forecast = rule.revenue.amount(credits, u"PREV_ATUAL");
    const double received = rule.revenue.amount(credits, u"ACUMULADA");
    changes.write('B', revenueRow, forecast);
    changes.write('C', revenueRow, received);
    changes.write('D', revenueRow, ArredondaValor(forecast - received, 2));

    double appropriated = 0;
    double committed = 0;
    int row = firstExpenseRow;
    for (const int line : rule.expense.rows()) {
        // Rows 29 to 31 are filled, then the loop ends before net expense. Its amounts stay out of
        // the sums too, where they would count capital expense twice.
        if (row == firstExpenseRow + expenseRows)
            break;
        changes.write(row, rule.expense, line,
                      {{'B', u"PREV_ATUAL"}, {'C', u"EMPENHADO"}, {'D', u"PERIODO"}, {'E', u"ACUMULADA"}});
        const double ofLine = rule.expense.amount(line, u"PREV_ATUAL");
        const double spent = rule.expense.amount(line, u"EMPENHADO");
        changes.write('F', row++, ArredondaValor(ofLine - spent, 2));
        appropriated += ofLine;
        committed += spent;
    }
    // With 1000 forecast, 400 received, 800 appropriated and 500 committed, the three cells get
    // 200, -100 and 600 - 300 = 300.
    changes.write('B', resultRow, ArredondaValor(forecast - appropriated, 2));
    changes.write('C', resultRow, ArredondaValor(received - committed, 2));
    changes.write('D', resultRow, ArredondaValor(forecast - received - (appropriated - committed), 2));
    return changes;
}
