/*
 * Places the lines of the summary on the sheet by LINHAMA, the row that each line carries, with
 * the columns chosen by the block of rows into which it falls.
 */
#include "rreo/annex14/outputs/tce_ma.h"

namespace {

// The amounts that the rows of the sheet have, from one row to another.
struct Block
{
    int first;
    int last;
    std::vector<ColumnField> columns;
};

const std::vector<Block> &blocks()
{
    static const std::vector<ColumnField> fourAmounts{
        {'B', u"PREV_INICIAL"}, {'C', u"PREV_ATUAL"}, {'D', u"PERIODO"}, {'E', u"ACUMULADA"}};
    static const std::vector<Block> all{
        {1, 38, {{'B', u"ACUMULADA"}}},
        {44, 45, {{'B', u"PREV_INICIAL"}, {'C', u"ACUMULADA"}}},
        {50, 58, fourAmounts},
        {63, 66, {{'B', u"ACUMULADA"}, {'E', u"SALDO"}}},
        {71, 78, fourAmounts},
        {79, 81, {{'C', u"ACUMULADA"}, {'E', u"SALDO"}}},
        {86, 86, {{'B', u"ACUMULADA"}, {'C', u"PERC"}, {'E', u"SALDO"}}},
        {89, 89, {{'B', u"ACUMULADA"}}},
    };
    return all;
}

} // namespace

CellChanges annex14::tceMaCells(const Table &lines, const QString &source)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"LINHAMA");
        const auto block = std::ranges::find_if(
            blocks(), [row](const Block &rows) { return rows.first <= row && row <= rows.last; });
        if (block != blocks().end())
            changes.write(row, lines, line, block->columns);
    }
    changes.write('A', 90, source);
    return changes;
}
