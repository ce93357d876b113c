/*
 * Flattens the column tree into a list of heads with their places in a grid, a parent before its
 * parts and left to right. The depth is found first, since columns without parts must reach down
 * to the last level. The cells point into the vector passed in, which must outlive them.
 */
#include "platform/report/head_cells.h"

namespace {

int depth(const std::vector<Column> &columns)
{
    int deepest = 0;
    for (const Column &column : columns)
        deepest = std::max(deepest, 1 + depth(column.parts));
    return deepest;
}

// Returns the number of columns proper among them.
int place(const std::vector<Column> &columns, int firstColumn, int level, int allLevels,
          std::vector<HeadCell> &cells)
{
    int next = firstColumn;
    for (const Column &column : columns) {
        // An index rather than a reference, because the recursion appends to the same vector and
        // may move its elements.
        const size_t self = cells.size();
        // Entered as a column without parts: one wide, and filling all levels left. A column with
        // parts is corrected below, so with two parts it becomes two wide and one level high.
        cells.push_back({&column, next, 1, level, allLevels - level});
        if (!column.parts.empty()) {
            cells[self].levels = 1;
            cells[self].columns = place(column.parts, next, level + 1, allLevels, cells);
        }
        next += cells[self].columns;
    }
    return next - firstColumn;
}

} // namespace

std::vector<HeadCell> headCells(const std::vector<Column> &columns)
{
    std::vector<HeadCell> cells;
    place(columns, 0, 0, depth(columns), cells);
    return cells;
}

std::vector<const Column *> leafColumns(const std::vector<Column> &columns)
{
    std::vector<const Column *> leaves;
    for (const HeadCell &cell : headCells(columns)) {
        if (cell.column->parts.empty())
            leaves.push_back(cell.column);
    }
    return leaves;
}
