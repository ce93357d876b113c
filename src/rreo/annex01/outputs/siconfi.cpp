/*
 * Collects the cell changes that carry both tables to the workbook, then applies them.
 * RetornaLinhaSiconfi turns the ORDEM of a table line into a sheet row, and that row alone decides
 * which columns are written. Two summary rows are then copied from the detailed blocks.
 * siconfiCells never touches the workbook itself; fillSiconfi opens it, finds out the bimester
 * from it and applies the changes.
 */
#include "rreo/annex01/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "platform/workbook/workbook.h"

using namespace Qt::StringLiterals;

namespace {

// The workbook computes the amounts of these rows itself.
constexpr int computedRows[] = {21,  22,  23,  27,  31,  39,  43,  49,  56,  62,  63,
                                66,  70,  78,  83,  84,  85,  88,  91,  138, 139, 140,
                                144, 148, 156, 160, 166, 173, 179, 180, 183, 187, 195};
constexpr int deficitRow = 92;
constexpr int revenueTotalRow = 93;
constexpr int earlierBalanceRows[] = {94, 95, 96};
constexpr int reserveRows[] = {115, 116};
constexpr int surplusRow = 127;

// The summary of the intra-budget lines, and the head of their detailed block that it repeats.
constexpr int intraRevenueRow = 82;
constexpr int intraRevenueDetailRow = 138;
constexpr int intraExpenseRow = 117;
constexpr int intraExpenseDetailRow = 208;

// These percentages are written even on rows whose amounts the workbook computes.
const std::vector<ColumnField> revenueShares = {{'E', u"PERC1"}, {'G', u"PERC2"}};

bool contains(const auto &rows, int row)
{
    return std::ranges::find(rows, row) != std::ranges::end(rows);
}

void writeRevenueTotal(CellChanges &changes)
{
    for (const char column : {'B', 'C', 'D', 'F'}) {
        const QLatin1Char letter(column);
        // For column B this gives =+'RREO-Anexo 01'!B91+'RREO-Anexo 01'!B92, so the total follows
        // its subtotal and the deficit when either cell changes.
        changes.writeFormula(
            column, revenueTotalRow,
            u"=+'RREO-Anexo 01'!%1+'RREO-Anexo 01'!%2"_s.arg(letter + "91"_L1, letter + "92"_L1));
    }
    // Column H is what remains to be collected: the updated forecast in C less the receipts to
    // date in F.
    changes.writeFormula('H', revenueTotalRow, u"=+'RREO-Anexo 01'!C93-'RREO-Anexo 01'!F93"_s);
}

void writeRevenue(CellChanges &changes, int row, const Table &table, int line)
{
    // The special rows don't overlap, so the order of these tests doesn't matter. A row in none of
    // them gets all seven columns.
    if (contains(computedRows, row)) {
        changes.write(row, table, line, revenueShares);
    } else if (contains(earlierBalanceRows, row)) {
        changes.write(row, table, line, {{'C', u"PREV_ATUAL"}, {'F', u"ACUMULADA"}});
    } else if (row == deficitRow) {
        changes.write(row, table, line, {{'F', u"ACUMULADA"}});
    } else if (row == revenueTotalRow) {
        // The amounts of the total are formulas, but its percentages in E and G still come from
        // the table.
        writeRevenueTotal(changes);
        changes.write(row, table, line, revenueShares);
    } else {
        changes.write(row, table, line,
                      {{'B', u"PREV_INICIAL"},
                       {'C', u"PREV_ATUAL"},
                       {'D', u"PERIODO"},
                       {'E', u"PERC1"},
                       {'F', u"ACUMULADA"},
                       {'G', u"PERC2"},
                       {'H', u"AREALIZAR"}});
    }
}

void writeExpense(CellChanges &changes, int row, const Table &table, int line, bool sixthBimester)
{
    // Reserve rows get only the budget and the two balances. Nothing is written to their columns
    // of commitments, liquidations and payments.
    if (contains(reserveRows, row)) {
        changes.write(row, table, line,
                      {{'B', u"DOT_INICIAL"}, {'C', u"DOT_ATUAL"}, {'F', u"SALDOEMP"}, {'I', u"SALDO"}});
        return;
    }
    std::vector<ColumnField> fields = {{'B', u"DOT_INICIAL"}, {'C', u"DOT_ATUAL"}, {'D', u"DEMP_PER"},
                                       {'E', u"DEMP_ACUM"},   {'F', u"SALDOEMP"},  {'G', u"DLIQ_PER"},
                                       {'H', u"DLIQ_ACUM"},   {'I', u"SALDO"},     {'J', u"DPAG_ACUM"}};
    // Column K is filled only for the sixth bimester. The copy of the intra-budget row in
    // siconfiCells has to stop at the same column.
    if (sixthBimester)
        fields.push_back({'K', u"RP_NAO_PROCESSADO"});
    if (row != surplusRow) {
        changes.write(row, table, line, fields);
        return;
    }
    // On the surplus row a zero empties the cell instead of showing as 0. If only DLIQ_ACUM holds
    // an amount, say 500, H127 gets 500 and the other columns are cleared.
    for (const ColumnField &field : fields) {
        if (const double amount = table.amount(line, field.field); amount != 0)
            changes.write(field.column, row, amount);
        else
            changes.clear(field.column, row);
    }
}

} // namespace

CellChanges annex01::siconfiCells(const Table &revenue, const Table &expense, bool sixthBimester)
{
    CellChanges changes;
    for (const int line : revenue.rows()) {
        // Row 0 means that the line has no place on the sheet, and it is skipped.
        if (const int row = RetornaLinhaSiconfi(u"RREO01", u"REC", revenue.text(line, u"ORDEM")))
            writeRevenue(changes, row, revenue, line);
    }
    for (const int line : expense.rows()) {
        if (const int row = RetornaLinhaSiconfi(u"RREO01", u"DES", expense.text(line, u"ORDEM")))
            writeExpense(changes, row, expense, line, sixthBimester);
    }
    for (char column = 'B'; column <= (sixthBimester ? 'K' : 'J'); ++column)
        changes.copy(column, intraExpenseRow, intraExpenseDetailRow);
    // Row 138 is one of the computed rows, so of its columns only E and G can have been written
    // from the table above.
    for (char column = 'B'; column <= 'H'; ++column)
        changes.copy(column, intraRevenueRow, intraRevenueDetailRow);
    return changes;
}

void annex01::fillSiconfi(const QString &path, const Table &revenue, const Table &expense,
                          const std::function<void(int row)> &atRow)
{
    const std::unique_ptr<Workbook> workbook = openWorkbook(path);
    workbook->show();
    // The cell is read before the other sheet is selected, and it decides whether column K is
    // filled.
    const bool sixthBimester = workbook->text(u"A12"_s).contains(u'6'); // "Período: 6º bimestre"
    workbook->select(u"RREO-Anexo 01"_s);
    siconfiCells(revenue, expense, sixthBimester).applyTo(*workbook, atRow);
}
