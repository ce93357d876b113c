/*
 * Lays out paragraphs and signatures as Drawing pieces. Texts are wrapped by typeface, placed
 * across by alignedStart and stacked downwards, with a drawing's height serving as the top of
 * whatever comes next. Paragraphs come either as one piece for each line or joined into a single
 * drawing; signatures are set in rows of up to four, each built by signatureLine in a place of its
 * own.
 */
#include "platform/print/text_blocks.h"

#include "platform/print/typeface.h"

namespace {

constexpr double signaturePoints = 8;
constexpr int signaturesInRow = 4;

void addCentred(Drawing &drawing, const QString &text, bool bold, double left, double width)
{
    // An empty part takes no line, so the parts after it move up.
    if (text.trimmed().isEmpty())
        return;
    for (const QString &line : typeface::wrap(text.trimmed(), width, signaturePoints, bold)) {
        const double start =
            left + alignedStart(Align::Center, width, typeface::width(line, signaturePoints, bold));
        drawing.addText({start, drawing.height + typeface::ascent * signaturePoints}, line, signaturePoints,
                        bold);
        drawing.height += typeface::lineHeight * signaturePoints;
    }
}

Drawing signatureLine(const Signature &signature, double width)
{
    constexpr double roomToSign = 34;
    // The margin is 8 percent of the place but 20 at most: a place 125 wide gets 10, and from 250
    // on it stays at 20.
    const double margin = std::min(width * 0.08, 20.0);
    Drawing drawing;
    drawing.addLine({margin, roomToSign, width - margin, roomToSign});
    drawing.height = roomToSign + 2;
    addCentred(drawing, signature.name, true, margin, width - 2 * margin);
    addCentred(drawing, signature.role, false, margin, width - 2 * margin);
    addCentred(drawing, signature.document, false, margin, width - 2 * margin);
    return drawing;
}

} // namespace

// A text 40 wide in a place of 100 starts at 0, 60 or 30 for left, right and centre. A text wider
// than its place gets a negative start unless it is aligned left.
double alignedStart(Align align, double width, double textWidth)
{
    if (align == Align::Left)
        return 0;
    return align == Align::Right ? width - textWidth : (width - textWidth) / 2;
}

std::vector<Drawing> paragraphLines(const Paragraph &paragraph, double width, double reserved)
{
    const double right = typeface::width(paragraph.right, paragraph.points, paragraph.bold);
    // Nothing but the first line has to leave room, yet a text beside another reads best as a column.
    const double beside = right + reserved;
    // One type size is kept as a gap between the two texts. With a width of 500, a right text of
    // 90 and 10 points, all lines wrap at 400.
    const double room = beside > 0 ? width - beside - paragraph.points : width;
    std::vector<Drawing> lines;
    for (const QString &line : typeface::wrap(paragraph.text, room, paragraph.points, paragraph.bold)) {
        const double textWidth = typeface::width(line, paragraph.points, paragraph.bold);
        // The space above belongs to the first line's piece alone; the further lines follow
        // without a gap.
        const double above = lines.empty() ? paragraph.above : 0;
        const double base = above + typeface::ascent * paragraph.points;
        Drawing drawing;
        drawing.height = above + typeface::lineHeight * paragraph.points;
        drawing.addText({alignedStart(paragraph.align, room, textWidth), base}, line, paragraph.points,
                        paragraph.bold);
        // The right text shares the base of the first line and is not wrapped. Wrapping gives at
        // least one line even for an empty text, so it is drawn in that case too.
        if (lines.empty())
            drawing.addText({width - reserved - right, base}, paragraph.right, paragraph.points,
                            paragraph.bold);
        lines.push_back(std::move(drawing));
    }
    return lines;
}

Drawing paragraphs(const std::vector<Paragraph> &texts, double width)
{
    Drawing all;
    for (const Paragraph &paragraph : texts) {
        for (const Drawing &line : paragraphLines(paragraph, width)) {
            all.add(line, {0, all.height});
            all.height += line.height;
        }
    }
    return all;
}

Drawing signatureLines(const std::vector<Signature> &signatures, double width)
{
    std::vector<Signature> signers;
    for (const Signature &signature : signatures) {
        // Blank signatures go before the rows are formed, so that they leave no gaps and do not
        // count towards the four.
        if (!(signature.name + signature.role + signature.document).trimmed().isEmpty())
            signers.push_back(signature);
    }
    Drawing all;
    for (size_t first = 0; first < signers.size(); first += signaturesInRow) {
        const size_t inRow = std::min(signers.size() - first, size_t(signaturesInRow));
        // A single signature should not have a line across the page.
        const double each = width / double(std::max<size_t>(inRow, 2));
        // Centres a row that does not fill the width. With five signers on 600, the first four get
        // 150 each, and the fifth gets 300 and starts at 150.
        const double left = (width - each * double(inRow)) / 2;
        double height = 0;
        for (size_t i = 0; i < inRow; ++i) {
            const Drawing one = signatureLine(signers[first + i], each);
            all.add(one, {left + each * double(i), all.height});
            // The tallest signature sets the height of the row, so the next row clears all of
            // them.
            height = std::max(height, one.height);
        }
        all.height += height;
    }
    return all;
}
