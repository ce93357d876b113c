/*
 * Turns a section's table into separate Drawing pieces, one for the block of heads and one for
 * each row given. The constructor flattens the column tree and has fitTable settle type sizes and
 * column widths; head and row only read these, so they can be called in either order and
 * repeatedly. Each piece has its own origin at the top left, with y growing downwards. Texts are
 * wrapped before they are placed, because the height of the piece and the vertical place of each
 * text depend on the number of lines.
 */
#include "platform/print/table_drawing.h"

#include "platform/print/text_blocks.h"
#include "platform/print/typeface.h"

namespace {

constexpr double lineHeight = typeface::lineHeight;
// In sizes of the type:
constexpr double spaceOverRow = 0.25;
constexpr double spaceUnderRow = 0.1;
constexpr double spaceInHead = 0.35; // over and under the text

const QColor headGrey(232, 232, 232);
const QColor rowGrey(242, 242, 242);

double baseLine(double top, qsizetype line, double points)
{
    return top + (double(line) * lineHeight + typeface::ascent) * points;
}

} // namespace

// The heads and leaf columns are kept as pointers into section.columns, so the section must
// outlive this object and its columns must stay where they are.
TableDrawing::TableDrawing(const Section &section, double width)
    : m_heads(headCells(section.columns))
    , m_columns(leafColumns(section.columns))
    , m_fit(fitTable(section, width))
    , m_width(width)
{
}

QStringList TableDrawing::headLines(const HeadCell &cell) const
{
    return typeface::wrap(cell.column->head, m_fit.span(cell) - 2 * m_fit.padding(), m_fit.headPoints, true);
}

std::vector<double> TableDrawing::headLevels() const
{
    int levels = 0;
    for (const HeadCell &cell : m_heads)
        levels = std::max(levels, cell.level + cell.levels);
    std::vector<double> ends(levels + 1, 0);
    // Heads come with the upper levels first for each column, so what stands above a level is settled once
    // the level's turn comes.
    for (int end = 1; end <= levels; ++end) {
        ends[end] = ends[end - 1];
        for (const HeadCell &cell : m_heads) {
            if (cell.level + cell.levels != end)
                continue;
            const double text = double(headLines(cell).size()) * lineHeight + 2 * spaceInHead;
            // A head over several levels only pushes down the last boundary it reaches. At 10
            // points two levels with one line each end at 18.5 and 37; a neighbour filling both
            // with three lines needs 41.5, so the second level grows to that.
            ends[end] = std::max(ends[end], ends[cell.level] + text * m_fit.headPoints);
        }
    }
    return ends;
}

Drawing TableDrawing::head() const
{
    Drawing drawing;
    const std::vector<double> levels = headLevels();
    drawing.height = levels.back();
    drawing.addFill({0, 0, m_width, drawing.height}, headGrey);
    for (const HeadCell &cell : m_heads) {
        const double left = m_fit.left(cell.firstColumn);
        const double width = m_fit.span(cell);
        const double top = levels[cell.level];
        const double bottom = levels[cell.level + cell.levels];
        const QStringList lines = headLines(cell);
        // Centres the block of lines between the boundaries of the cell, which may be higher than
        // its own text needs.
        const double textTop = (top + bottom - double(lines.size()) * lineHeight * m_fit.headPoints) / 2;
        for (qsizetype i = 0; i < lines.size(); ++i) {
            const double textWidth = typeface::width(lines[i], m_fit.headPoints, true);
            drawing.addText({left + alignedStart(Align::Center, width, textWidth),
                             baseLine(textTop, i, m_fit.headPoints)},
                            lines[i], m_fit.headPoints, true);
        }
        // Each head draws its top and left edge only, so that neighbours share a line; the outer
        // right and bottom edges follow after the loop.
        drawing.addLine({left, top, left + width, top});
        drawing.addLine({left, top, left, bottom});
    }
    drawing.addLine({m_width, 0, m_width, drawing.height});
    drawing.addLine({0, drawing.height, m_width, drawing.height});
    return drawing;
}

TableDrawing::CellText TableDrawing::cellText(const Cell &cell, double width, bool bold) const
{
    // Numbers are neither wrapped nor stripped of blanks, so each stays on one line.
    if (cell.number)
        return {{cell.text}, 0};
    const qsizetype blanks = leadingBlanks(cell.text);
    const double indent = typeface::width(QStringView(cell.text).first(blanks), m_fit.points, bold);
    const QString text = cell.text.sliced(blanks);
    const double room = width - 2 * m_fit.padding() - indent;
    QStringList lines = typeface::wrap(text, room, m_fit.points, bold);
    const double hanging = m_fit.points * hangingIndent;
    // The first wrapping shows whether the text needs more than one line. Only then is it wrapped
    // again with less room, since further lines are moved right by the hanging indent and would
    // otherwise run past the padding.
    if (lines.size() > 1)
        lines = typeface::wrap(text, room - hanging, m_fit.points, bold);
    return {lines, indent};
}

void TableDrawing::drawText(Drawing &drawing, const CellText &text, Align align, QRectF area, bool bold) const
{
    const double points = m_fit.points;
    area.adjust(m_fit.padding() + text.indent, spaceOverRow * points, -m_fit.padding(),
                -spaceUnderRow * points);
    // What is read from left to right starts on the row's first line; all else stands on its last one, as the
    // amounts do.
    const double used = double(text.lines.size()) * lineHeight * points;
    // In a row of three lines at 10 points the area is 34.5 high, so an amount of one line starts
    // 23 down, level with the third line.
    const double top = align == Align::Left ? area.top() : area.bottom() - used;
    for (qsizetype i = 0; i < text.lines.size(); ++i) {
        const double width = typeface::width(text.lines[i], points, bold);
        const double hanging = align == Align::Left && i > 0 ? hangingIndent * points : 0;
        drawing.addText(
            {area.left() + hanging + alignedStart(align, area.width(), width), baseLine(top, i, points)},
            text.lines[i], points, bold);
    }
}

Drawing TableDrawing::row(const Row &row) const
{
    // A lone cell goes over the whole width. Otherwise cells beyond the last column are dropped,
    // and missing ones leave their columns empty.
    const bool overAll = row.cells.size() == 1;
    const size_t cells = std::min(row.cells.size(), m_columns.size());
    std::vector<CellText> texts;
    // Starting at one gives a row without cells or text the height of a line.
    qsizetype lines = 1;
    for (size_t i = 0; i < cells; ++i) {
        texts.push_back(cellText(row.cells[i], overAll ? m_width : m_fit.widths[i], row.bold));
        lines = std::max(lines, texts.back().lines.size());
    }

    Drawing drawing;
    drawing.height = (double(lines) * lineHeight + spaceOverRow + spaceUnderRow) * m_fit.points;
    if (row.shaded)
        drawing.addFill({0, 0, m_width, drawing.height}, rowGrey);
    double left = 0;
    for (size_t i = 0; i < cells; ++i) {
        const double width = overAll ? m_width : m_fit.widths[i];
        QRectF area(left, 0, width, drawing.height);
        if (row.cells[i].number && row.cells[i].commaInLine && m_columns[i]->align == Align::Right) {
            // Numbers with fewer decimals than others keep their comma under theirs.
            const QStringView fraction = behindComma(row.cells[i]);
            // The right end moves left by what this fraction lacks to the column's widest. If that
            // takes 15 points and this one 10, the number ends 5 points earlier and the commas
            // meet.
            area.setRight(area.right() - m_fit.fractions[i] +
                          typeface::width(fraction, m_fit.points, row.bold));
        }
        drawText(drawing, texts[i], m_columns[i]->align, area, row.bold);
        left += width;
    }
    drawRules(drawing, overAll);
    return drawing;
}

void TableDrawing::drawRules(Drawing &drawing, bool overAll) const
{
    const int columns = int(m_columns.size());
    for (int i = 0; i <= columns; i += overAll ? columns : 1) {
        // The last edge takes m_width itself, so that it meets the right edge of the head whatever
        // rounding the sum of the widths carries.
        const double x = i == columns ? m_width : m_fit.left(i);
        drawing.addLine({x, 0, x, drawing.height});
    }
}
