#include "support/paper_workbook.h"

using namespace Qt::StringLiterals;

namespace {

// Sheets of the annexes end before column Z.
QString neighbour(const QString &cell, int distance)
{
    return QChar(cell[0].unicode() + distance) + cell.sliced(1);
}

} // namespace

std::vector<double> PaperWorkbook::numbers(const QString &cell, int count)
{
    std::vector<double> numbers(count);
    for (int i = 0; i < count; ++i)
        numbers[i] = cells.value(neighbour(cell, i)).toDouble();
    return numbers;
}

void PaperWorkbook::write(const QString &cell, const std::vector<double> &numbers)
{
    for (int i = 0; i < static_cast<int>(numbers.size()); ++i)
        cells[neighbour(cell, i)] = numbers[i];
}

void PaperWorkbook::write(const QString &cell, const QString &text)
{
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
