#include "platform/print/table_fit.h"

#include "platform/print/column_widths.h"
#include "platform/print/typeface.h"

#include <numeric>

namespace {

// Widths at one point.
struct Measured
{
    double whole = 0;    // the widest number up to the decimal comma
    double fraction = 0; // and from there on
    double word = 0;     // the widest word of the texts, which wrap
    double head = 0;     // the widest word of the column's own head
};

// With what stands before it: the text's own indent, and that of its further lines.
double indentedWord(const QString &text, bool bold)
{
    const qsizetype start = leadingBlanks(text);
    const qsizetype end = std::max(start, text.indexOf(u' ', start));
    const QStringView all(text);
    const double first = typeface::widestWord(all.sliced(start, end - start), 1, bold);
    const double others = typeface::widestWord(all.sliced(end), 1, bold);
    return typeface::width(all.first(start), 1, bold) +
           std::max(first, others + (end > start ? hangingIndent : 0));
}

std::vector<Measured> measure(const Section &section, const std::vector<HeadCell> &heads)
{
    std::vector<Measured> columns(leafColumns(section.columns).size());
    for (const HeadCell &head : heads) {
        if (head.column->parts.empty())
            columns[head.firstColumn].head = typeface::widestWord(head.column->head, 1, true);
    }
    for (const Row &row : section.rows) {
        const size_t cells = row.cells.size() == 1 ? 0 : std::min(row.cells.size(), columns.size());
        for (size_t i = 0; i < cells; ++i) {
            const Cell &cell = row.cells[i];
            Measured &column = columns[i];
            if (cell.number) {
                const QStringView fraction = behindComma(cell);
                const QStringView whole = QStringView(cell.text).chopped(fraction.size());
                column.whole = std::max(column.whole, typeface::width(whole, 1, row.bold));
                column.fraction = std::max(column.fraction, typeface::width(fraction, 1, row.bold));
            } else {
                column.word = std::max(column.word, indentedWord(cell.text, row.bold));
            }
        }
    }
    return columns;
}

// Heads may be a little smaller than the rows before the rows have to shrink for them.
constexpr double smallestHead = 0.85;

std::vector<ColumnDemand> demands(const std::vector<const Column *> &columns,
                                  const std::vector<Measured> &measured, const TableFit &fit, double total)
{
    // Names give way to amounts, but only so far: past that the type shrinks, down to what is still easily
    // read. From there on they give way altogether.
    constexpr double leastOfName = 0.75;
    constexpr double smallestForNames = 6.3;
    constexpr double longestWord = 0.3;

    const double shares =
        std::accumulate(columns.begin(), columns.end(), 0.0,
                        [](double sum, const Column *column) { return sum + column->width; });
    std::vector<ColumnDemand> demands;
    for (size_t i = 0; i < columns.size(); ++i) {
        const Measured &column = measured[i];
        const double word = std::min(column.word * fit.points, longestWord * total);
        const double number = (column.whole + column.fraction) * fit.points;
        const double head = column.head * fit.points * smallestHead;
        double least = std::max({word, number, head}) + 2 * fit.padding();
        if (columns[i]->align == Align::Left && fit.points > smallestForNames)
            least = std::max(least, leastOfName * total * columns[i]->width / shares);
        demands.push_back({columns[i]->width, least});
    }
    return demands;
}

// The largest size at which no word of a head is split.
double headPoints(const std::vector<HeadCell> &heads, const TableFit &fit)
{
    double points = fit.points;
    for (const HeadCell &head : heads) {
        const double word = typeface::widestWord(head.column->head, 1, true);
        if (word > 0)
            points = std::min(points, (fit.span(head) - 2 * fit.padding()) / word);
    }
    return std::max(points, fit.points / 2);
}

} // namespace

double TableFit::left(int column) const
{
    return std::accumulate(widths.begin(), widths.begin() + column, 0.0);
}

double TableFit::span(const HeadCell &cell) const
{
    return left(cell.firstColumn + cell.columns) - left(cell.firstColumn);
}

qsizetype leadingBlanks(const QString &text)
{
    return std::ranges::find_if(text, [](QChar c) { return c != u' '; }) - text.begin();
}

QStringView fractionOf(QStringView text)
{
    const qsizetype comma = text.lastIndexOf(u',');
    return comma < 0 ? QStringView() : text.sliced(comma);
}

QStringView behindComma(const Cell &cell)
{
    return cell.commaInLine ? fractionOf(cell.text) : QStringView();
}

TableFit fitTable(const Section &section, double width)
{
    constexpr double step = 0.1;
    const std::vector<HeadCell> heads = headCells(section.columns);
    const std::vector<const Column *> columns = leafColumns(section.columns);
    const std::vector<Measured> measured = measure(section, heads);

    TableFit fit;
    for (const Measured &column : measured)
        fit.fractions.push_back(column.fraction);
    fit.points = section.points;
    std::optional<std::vector<double>> widths = columnWidths(demands(columns, measured, fit, width), width);
    while (!widths && fit.points > 2 * step) {
        fit.points -= step;
        widths = columnWidths(demands(columns, measured, fit, width), width);
    }
    fit.widths = widths.value_or(std::vector<double>(columns.size(), width / double(columns.size())));
    for (double &fraction : fit.fractions)
        fraction *= fit.points;
    fit.headPoints = headPoints(heads, fit);
    return fit;
}
