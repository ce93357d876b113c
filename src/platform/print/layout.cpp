/*
 * Lays a report out on pages of one paper size. Sections are taken in parts; a part repeats the
 * heading and footer of its first section on its pages, and PageFlow fills the space between them
 * with the blocks of its sections. Page numbers come last, since their text holds the total over
 * the parts. Lengths are in points, apart from the margins, which arrive in millimetres.
 */
#include "platform/print/layout.h"

#include "platform/print/page_flow.h"
#include "platform/print/text_blocks.h"
#include "platform/print/typeface.h"

using namespace Qt::StringLiterals;

namespace {

constexpr double pointsPerMillimetre = 72 / 25.4;
constexpr double blankEdge = 5; // millimetres that office printers leave blank
constexpr double pageNumberPoints = 7;
constexpr double spaceUnderHeading = 4;
constexpr double spaceOverFooter = 5;

QPageLayout paperOf(Paper paper)
{
    const QPageSize size(paper == Paper::Letter ? QPageSize::Letter : QPageSize::A4);
    const auto orientation = paper == Paper::A4Landscape ? QPageLayout::Landscape : QPageLayout::Portrait;
    return {size, orientation, QMarginsF()};
}

QString pageNumber(size_t page, size_t pages)
{
    return u"Página %1 de %2"_s.arg(page).arg(pages);
}

QRectF printedArea(const QSizeF &page, const QMarginsF &margins)
{
    // A margin of 0 is raised to 5 mm, about 14.2 points; one of 20 mm stays as it is.
    const QMarginsF kept(std::max(margins.left(), blankEdge), std::max(margins.top(), blankEdge),
                         std::max(margins.right(), blankEdge), std::max(margins.bottom(), blankEdge));
    return QRectF({}, page).marginsRemoved(kept * pointsPerMillimetre);
}

// The page number stands at the right end of the last footer line where that leaves room for it.
Drawing footerOf(const Section &section, double width)
{
    // The footer's height is needed before the pages can be counted, so the room is measured with
    // three-digit numbers.
    const double numberWidth = typeface::width(pageNumber(888, 888), pageNumberPoints, false);
    Drawing footer = paragraphs(section.footer, width);
    if (!section.footer.empty() && section.footer.back().align == Align::Left) {
        const Paragraph &last = section.footer.back();
        const std::vector<Drawing> beside = paragraphLines(last, width, numberWidth);
        // More than one line means that the text doesn't fit beside the number; the footer then
        // keeps its full width and grows by a line for the number.
        if (beside.size() == 1) {
            footer = paragraphs({section.footer.begin(), section.footer.end() - 1}, width);
            footer.add(beside.front(), {0, footer.height});
            footer.height += beside.front().height;
            return footer;
        }
    }
    footer.height += typeface::lineHeight * pageNumberPoints;
    return footer;
}

Drawing headingOf(const Section &section, double width)
{
    constexpr double logoSize = 50; // room beside the entity's name and address
    Drawing heading = paragraphs(section.heading, width);
    // Data that is no readable image gives a null picture, which addPicture leaves out.
    heading.addPicture(QImage::fromData(section.logo), {0, 0, logoSize, logoSize});
    return heading;
}

// The sections from `first` on that share its heading and footer.
size_t endOfPart(const std::vector<Section> &sections, size_t first)
{
    // Starting behind `first` gives a part at least one section, even where that one has `newPage`
    // set, and so the loop in layOut moves on.
    size_t end = first + 1;
    while (end < sections.size() && !sections[end].newPage)
        ++end;
    return end;
}

void addPart(Pages &pages, const std::vector<Section> &sections, size_t first, size_t end, const QRectF &area)
{
    const Drawing heading = headingOf(sections[first], area.width());
    const Drawing footer = footerOf(sections[first], area.width());
    const double bodyTop = area.top() + heading.height + (heading.height > 0 ? spaceUnderHeading : 0);
    const double footerTop = area.bottom() - footer.height;

    PageFlow flow({area.width(), footerTop - spaceOverFooter - bodyTop});
    // The first section's heading already stands at the top of the pages, so only the later ones
    // get theirs in the body.
    for (size_t i = first; i < end; ++i)
        flow.add(sectionBlocks(sections[i], area.width(), i > first));
    for (const Drawing &body : flow.finish()) {
        Drawing page;
        page.add(heading, area.topLeft());
        page.add(body, {area.left(), bodyTop});
        page.add(footer, {area.left(), footerTop});
        // The whole sheet, not the sum of the pieces added.
        page.height = pages.size().height();
        pages.pages.push_back(std::move(page));
    }
}

void addPageNumbers(std::vector<Drawing> &pages, const QRectF &area)
{
    // Raised by the part of the line below the base line, so that the number's line ends at the
    // bottom of the printed area, in the room footerOf kept.
    const double base = area.bottom() - (typeface::lineHeight - typeface::ascent) * pageNumberPoints;
    for (size_t i = 0; i < pages.size(); ++i) {
        const QString text = pageNumber(i + 1, pages.size());
        const double width = typeface::width(text, pageNumberPoints, false);
        pages[i].addText({area.right() - width, base}, text, pageNumberPoints, false);
    }
}

} // namespace

Pages layOut(const Report &report)
{
    Pages pages{report.title, paperOf(report.paper), {}};
    const QRectF area = printedArea(pages.size(), report.margins);
    for (size_t first = 0; first < report.sections.size();) {
        const size_t end = endOfPart(report.sections, first);
        addPart(pages, report.sections, first, end, area);
        first = end;
    }
    addPageNumbers(pages.pages, area);
    return pages;
}
