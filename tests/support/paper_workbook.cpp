/*
 * Keeps a sheet as a map from cell names such as "B21" to values, so that tests can look at what
 * was written without a spreadsheet program. Blocks are read and written by stepping from their
 * top left cell with neighbour.
 */
#include "support/paper_workbook.h"

using namespace Qt::StringLiterals;

namespace {

// Sheets of the annexes end before column Z.
QString neighbour(const QString &cell, int right, int below = 0)
{
    // The column is a single letter: "B21" with 2 to the right and 1 below gives "D22".
    return QChar(cell[0].unicode() + right) + QString::number(cell.sliced(1).toInt() + below);
}

} // namespace

std::vector<double> PaperWorkbook::numbers(const QString &cell, int count)
{
    std::vector<double> numbers(count);
    // A cell that was never written, or whose text is no number, counts as 0.
    for (int i = 0; i < count; ++i)
        numbers[i] = cells.value(neighbour(cell, i)).toDouble();
    return numbers;
}

int PaperWorkbook::usedRows()
{
    // An empty sheet gives 0.
    int last = 0;
    for (const QString &cell : cells.keys())
        last = std::max(last, cell.sliced(1).toInt());
    return last;
}

std::vector<QStringList> PaperWorkbook::contents(const QString &cell, int rows, int columns)
{
    std::vector<QStringList> block(rows);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column)
            block[row] << cells.value(neighbour(cell, column, row)).toString();
    }
    return block;
}

void PaperWorkbook::write(const QString &cell, const Block &numbers)
{
    for (size_t row = 0; row < numbers.size(); ++row) {
        for (size_t column = 0; column < numbers[row].size(); ++column)
            cells[neighbour(cell, static_cast<int>(column), static_cast<int>(row))] = numbers[row][column];
    }
}

void PaperWorkbook::write(const QString &cell, const QString &text)
{
    // Removing the cell keeps emptied cells out of usedRows and row.
    if (text.isEmpty())
        cells.remove(cell);
    else
        cells[cell] = text;
}

QString PaperWorkbook::row(int number) const
{
    QStringList filled;
    for (char column = 'A'; column <= 'Z'; ++column) {
        const QString cell = QLatin1Char(column) + QString::number(number);
        if (cells.contains(cell))
            filled << cell + u'=' + cells[cell].toString();
    }
    return filled.join(u' ');
}
