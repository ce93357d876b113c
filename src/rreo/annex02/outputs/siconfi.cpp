/*
 * Fits the annex 2 lines to the Treasury's forms in two ways. siconfiLayout() copies them into a
 * table of two pages and works out the shares of the intra-budget page anew. siconfiCells() turns
 * them into changes to the workbook, with sheetRow() giving each line its row. For 2015 the shares
 * are written as values; for other years they are formulas.
 */
#include "rreo/annex02/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int expenseRow = 20;       // (I)
constexpr int intraExpenseRow = 214; // (II), told again at the head of its own block
constexpr int totalRow = 215;        // (III)
constexpr int intraBlockRow = 224;
constexpr int reserveRows[] = {212, 213};

// The sheet of 2015 has two more rows before these.
constexpr int firstMovedRow2015 = 155;
// The total's row after the move: 215 + 2.
constexpr int totalRow2015 = 217;

// RP_NAO_PROCESSADO must stay last, since writtenAmounts() takes the last entry for it and may
// drop it.
const std::vector<ColumnField> amounts = {
    {'B', u"DOT_INICIAL"}, {'C', u"DOT_ATUAL"}, {'D', u"DEMP_PER"},
    {'E', u"DEMP_ACUM"},   {'G', u"SALDOEMP"},  {'H', u"DLIQ_PER"},
    {'I', u"DLIQ_ACUM"},   {'K', u"SALDO"},     {'L', u"RP_NAO_PROCESSADO"}};
// Apart from the amounts because only the sheet of 2015 gets them as values; writeShares() makes
// formulas of them for other years.
const std::vector<ColumnField> shares = {{'F', u"DEMP_TPERC"}, {'J', u"DLIQ_TPERC"}};

// Both callers take 0 to mean that the line has no row in the sheet, and skip it.
int sheetRow(const Table &lines, int line)
{
    return RetornaLinhaSiconfiGrupo({.annex = u"RREO02"_s,
                                     .part = u"DES"_s,
                                     .group = lines.text(line, u"GRUPO"),
                                     .name = lines.text(line, u"FUNCAO"),
                                     .key = lines.text(line, u"CODIGO")});
}

CellChanges cells2015(const Table &lines)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        int row = sheetRow(lines, line);
        if (row == 0)
            continue;
        // Row 154 stays where it is, 155 becomes 157 and 214 becomes 216.
        if (row >= firstMovedRow2015)
            row += 2;
        if (row > totalRow2015)
            break; // that sheet has no intra-budget block
        if (row == expenseRow || row == totalRow2015) {
            changes.write('F', row, 100);
            continue;
        }
        changes.add(row, lines, line, amounts);
        changes.add(row, lines, line, shares);
    }
    return changes;
}

// Shares of the block's total, which the workbook keeps true. A town may have no intra-budget expense,
// which must not leave an error in the sheet.
void writeShares(CellChanges &changes, int row)
{
    // Rows down to 215 are shares of the grand total, those below it of the intra-budget block.
    // Row 30 gets F30 as =IF($E$215=0,0,ROUND(E30/$E$215*100,2)), and J30 the same with column I.
    const int total = row <= totalRow ? totalRow : intraBlockRow;
    for (const auto &[share, amount] : {std::pair{'F', 'E'}, {'J', 'I'}}) {
        changes.writeFormula(
            share, row,
            u"=IF($%1$%3=0,0,ROUND(%1%2/$%1$%3*100,2))"_s.arg(QLatin1Char(amount)).arg(row).arg(total));
    }
}

void writeIntraExpense(CellChanges &changes, const std::vector<ColumnField> &written)
{
    // Row 214 repeats the head of the block, so B214 becomes =B224. A column missing from the list
    // is left alone here too.
    for (const ColumnField &amount : written) {
        changes.writeFormula(amount.column, intraExpenseRow,
                             u"=%1%2"_s.arg(QLatin1Char(amount.column)).arg(intraBlockRow));
    }
    // The head of the block is its own total: its share is 100, or 0 when nothing was spent.
    writeShares(changes, intraBlockRow);
}

// A reserve is budgeted, never spent.
void leaveOnlyBudget(CellChanges &changes, int row, const std::vector<ColumnField> &written)
{
    for (const ColumnField &amount : written) {
        if (QLatin1StringView("DEHIL").contains(QLatin1Char(amount.column)))
            changes.clear(amount.column, row);
    }
    // With E cleared, the balance equals the updated budget in C.
    changes.writeFormula('G', row, u"=C%1-E%1"_s.arg(row));
}

// Until the year ends nothing is unprocessed, and an official sheet may lock the column for it.
std::vector<ColumnField> writtenAmounts(const Table &lines)
{
    std::vector<ColumnField> written = amounts;
    const QStringView unprocessed = amounts.back().field;
    // One line with an unprocessed amount keeps column L for all lines. An empty table satisfies
    // the test as well, so the column is dropped.
    if (std::ranges::all_of(lines.rows(), [&](int line) { return lines.amount(line, unprocessed) == 0; }))
        written.pop_back();
    return written;
}

} // namespace

Table annex02::siconfiLayout(const Table &lines)
{
    Table layout(lines.fields());
    const auto copyPage = [&](int page, const QString &filter) {
        Cursor cursor(lines);
        cursor.setFilter(filter);
        cursor.setOrder(u"ORDEM"_s);
        for (const int line : cursor.rows()) {
            const int row = layout.appendRow(lines.values(line));
            layout.set(row, u"GRUPO", page);
        }
    };
    // Takes in the total of group 2, which the next call copies once more. These rows keep their
    // shares of the grand total.
    copyPage(5, u"GRUPO <> 3"_s);
    copyPage(6, u"GRUPO = 2 or GRUPO = 3"_s); // the intra-budget total also heads its own page

    Cursor intraPage(layout);
    intraPage.setFilter(u"GRUPO = 6"_s);
    const std::vector<int> rows = intraPage.rows();
    for (const auto &[amount, share] :
         {std::pair{u"DEMP_ACUM", u"DEMP_TPERC"}, {u"DLIQ_ACUM", u"DLIQ_TPERC"}}) {
        // The first row has to be the intra-budget total; ORDEM places it ahead of its functions.
        // With a total of 200, a row of 50 gets 25, and the total itself 100. A total of 0 gives
        // shares of 0.
        const double total = rows.empty() ? 0 : layout.amount(rows.front(), amount);
        for (const int row : rows)
            layout.set(row, share, total == 0 ? 0 : layout.amount(row, amount) / total * 100);
    }
    return layout;
}

CellChanges annex02::siconfiCells(const Table &lines, const QString &exercise)
{
    if (exercise == "2015"_L1)
        return cells2015(lines);

    const std::vector<ColumnField> written = writtenAmounts(lines);
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = sheetRow(lines, line);
        if (row == 0)
            continue;
        writeShares(changes, row);
        if (row == intraExpenseRow)
            writeIntraExpense(changes, written);
        // These three totals get no amounts from the lines; row 214 has just received its formulas
        // and must not be added to.
        if (row == expenseRow || row == intraExpenseRow || row == totalRow)
            continue;
        changes.add(row, lines, line, written);
        if (std::ranges::find(reserveRows, row) != std::ranges::end(reserveRows))
            leaveOnlyBudget(changes, row, written);
    }
    return changes;
}
