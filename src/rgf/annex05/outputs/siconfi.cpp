/*
 * Adds up the lines of the annex by kind of link and writes the sums into one row for kind A and
 * one for kind B, with formulas for the total below. Lines of another kind enter no sum.
 */
#include "rgf/annex05/outputs/siconfi.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int linkedRow = 42;
constexpr int freeRow = 43;
constexpr int totalRow = 44;
constexpr char cancelled = 'I'; // commitments, for lack of cash

const std::vector<ColumnField> columns{
    {'B', u"CAIXA"},     {'C', u"SALDO_ANT_FINAL_PR"}, {'D', u"INSC_PR"}, {'E', u"SALDO_ANT_FINAL_NP"},
    {'F', u"DEPOSITOS"}, {'G', u"DISPONIBILIDADE"},    {'H', u"INSC_NP"}};

} // namespace

CellChanges rgf05::siconfiCells(const Table &lines)
{
    CellChanges changes;
    for (const auto &[row, VINCULADO] : {std::pair(linkedRow, "A"_L1), {freeRow, "B"_L1}}) {
        for (const auto &[column, field] : columns) {
            // With no matching line the sum stays 0 and is still written.
            double sum = 0;
            for (const int line : lines.rows()) {
                if (lines.text(line, u"VINCULADO") == VINCULADO)
                    sum += lines.amount(line, field);
            }
            changes.write(column, row, sum);
        }
        changes.write(cancelled, row, 0);
    }
    // For column B this gives "=B43+B42". A formula follows whatever the two cells hold in the
    // end, amounts from other entities included.
    for (const auto &[column, field] : columns)
        changes.writeFormula(column, totalRow,
                             u"=%1%2+%1%3"_s.arg(QLatin1Char(column)).arg(freeRow).arg(linkedRow));
    changes.write(cancelled, totalRow, 0);
    return changes;
}
