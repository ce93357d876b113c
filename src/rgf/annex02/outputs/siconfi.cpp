/*
 * Translates the two debt tables into cell changes for the Treasury's sheet, without touching the
 * workbook itself. Each line's row is looked up by its title, for the town also by its number, and
 * a line without a row is left out. The columns run from B, the year before, to the periods after
 * it.
 */
#include "rgf/annex02/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rgf/annex02/debt_lines.h"

using namespace Qt::StringLiterals;

namespace {

// The third quadrimester has a column of its own; in the other periods the sheet keeps what it has there.
std::vector<ColumnField> columnsOf(const RunPeriod &period, const std::vector<ColumnField> &all)
{
    const bool lastQuadrimester = period.closingMonths().size() == 3;
    return {all.begin(), all.end() - (lastQuadrimester ? 0 : 1)};
}

} // namespace

CellChanges rgf02::siconfiCells(const Table &debt, const Table &pensionDebt, const RunPeriod &period,
                                bool quadrimestral)
{
    CellChanges changes;
    const auto debtColumns =
        columnsOf(period, {{'B', u"EXER_ANT"}, {'C', u"QUADR1"}, {'D', u"QUADR2"}, {'E', u"QUADR3"}});
    // Counts letters from B: two closing months give D, the column of the second period.
    const char ofPeriod = static_cast<char>('B' + period.closingMonths().size());
    for (const int line : debt.rows()) {
        const int row = RetornaLinhaSiconfiGrupo({.annex = u"RGFO02"_s,
                                                  .part = u"B"_s,
                                                  .name = debt.text(line, u"NOME"),
                                                  .key = debt.text(line, u"ORDEM")});
        if (row == 0)
            continue;
        // A limit has its one amount in QUADR1 but belongs to the end of the run's period, so it
        // goes to that column instead of C.
        if (isDebtLimit(debt.integer(line, u"ORDEM")))
            changes.write(ofPeriod, row, debt.amount(line, u"QUADR1"));
        else
            changes.write(row, debt, line, debtColumns);
    }

    const auto pensionColumns =
        columnsOf(period, {{'B', u"EXERC_ANT"}, {'C', u"QUAD1"}, {'D', u"QUAD2"}, {'E', u"QUAD3"}});
    for (const int line : pensionDebt.rows()) {
        const QString title = pensionDebt.text(line, u"DESCRICAO");
        const int row = RetornaLinhaSiconfi(u"RGFO02", u"A", title);
        if (row == 0)
            continue;
        for (const auto &[column, field] : pensionColumns) {
            // On a quadrimestral sheet the row found is moved down by one. Deductions of -50 are
            // written as 0, while other lines keep their sign.
            const double amount = pensionDebt.amount(line, field);
            // The sheet takes no negative deductions.
            changes.write(column, row + (quadrimestral ? 1 : 0),
                          title == "DEDUÇÕES (X)"_L1 ? std::max(0.0, amount) : amount);
        }
    }
    return changes;
}
