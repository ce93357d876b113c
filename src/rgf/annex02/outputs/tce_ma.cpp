/*
 * Places both debt tables on the court's sheet through one lambda: LINHAMA gives a line's row, 0
 * meaning none, and the field list pairs each column with a balance. The two tables name their
 * balances differently, so each call to write brings its own pairs.
 */
#include "rgf/annex02/outputs/tce_ma.h"

namespace {

constexpr int unpaidRow = 22;                // the sheet adds what the annex takes away
constexpr int computedRows[] = {14, 15, 16}; // of the contractual debt, by the sheet itself

} // namespace

CellChanges rgf02::tceMaCells(const Table &debt, const Table &pensionDebt, const RunPeriod &period)
{
    CellChanges changes;
    const auto write = [&](const Table &lines, const std::vector<ColumnField> &columns) {
        for (const int line : lines.rows()) {
            const int row = lines.integer(line, u"LINHAMA");
            if (row == 0 || std::ranges::find(computedRows, row) != std::ranges::end(computedRows))
                continue;
            for (const auto &[column, field] : columns) {
                if (column == 'E' && period.kind == RunPeriod::Kind::Semester)
                    continue;
                const double amount = lines.amount(line, field);
                // An amount of 500 in row 22 becomes -500. Subtracting from 0 instead of negating
                // keeps an amount of zero from turning into -0.
                changes.write(column, row, row == unpaidRow ? 0 - amount : amount);
            }
        }
    };
    write(debt, {{'B', u"EXER_ANT"}, {'C', u"QUADR1"}, {'D', u"QUADR2"}, {'E', u"QUADR3"}});
    write(pensionDebt, {{'B', u"EXERC_ANT"}, {'C', u"QUAD1"}, {'D', u"QUAD2"}, {'E', u"QUAD3"}});
    return changes;
}
