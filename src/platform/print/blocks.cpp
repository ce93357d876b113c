/*
 * Turns a section of a report into a list of blocks in reading order: table rows or a lone
 * heading, then the closing lines, then the signatures. No block knows its page; `keep` says how
 * firmly it holds to the next one, and PageFlow decides from that. Later steps reach back and
 * raise the `keep` of blocks already in the list, so the order of the steps matters.
 */
#include "platform/print/blocks.h"

#include "platform/print/table_drawing.h"
#include "platform/print/text_blocks.h"

namespace {

constexpr double spaceBetweenTables = 10;
constexpr double spaceUnderTitle = 2;
constexpr double spaceUnderTable = 4;
// A page break inside a group leaves at least so many of its rows on either side, and the signatures never
// stand without as many.
constexpr size_t rowsBesideBreak = 3;

qsizetype indent(const Row &row)
{
    return row.cells.empty() ? 0 : leadingBlanks(row.cells.front().text);
}

// Of the rows that follow it.
bool isTitle(const Row &row, const Row &next)
{
    return indent(row) < indent(next) || (row.bold && !next.bold);
}

void addTable(std::vector<Block> &blocks, const Section &section, double width, bool headed)
{
    const TableDrawing table(section, width);
    // The rows of the table share this one Drawing, and PageFlow tells by the pointer whether it
    // already stands on the page.
    auto heads = std::make_shared<Drawing>();
    if (headed && !section.heading.empty()) {
        *heads = paragraphs(section.heading, width);
        heads->height += spaceUnderTitle;
    }
    const Drawing columnHeads = table.head();
    heads->add(columnHeads, {0, heads->height});
    heads->height += columnHeads.height;

    // With no row to stand over, the heads become a block themselves.
    if (section.rows.empty()) {
        blocks.push_back({.drawing = *heads, .space = spaceBetweenTables});
        return;
    }
    const size_t first = blocks.size();
    size_t groupStart = 0;
    for (size_t i = 0; i < section.rows.size(); ++i) {
        const Row &row = section.rows[i];
        const bool last = i + 1 == section.rows.size();
        const bool closesGroup = last || section.rows[i + 1].group != row.group;
        Block block{
            .drawing = table.row(row), .heads = heads, .newPage = row.newPage, .ruleBelow = closesGroup};
        // With three rows beside a break, the first and second row of a group hold to the next
        // one, unless they close the group.
        const bool opensGroup = !closesGroup && i - groupStart + 1 < rowsBesideBreak;
        if (opensGroup || (!last && isTitle(row, section.rows[i + 1])))
            block.keep = Keep::Always;
        else if (!closesGroup)
            block.keep = indent(row) > indent(section.rows[i + 1]) ? Keep::Group : Keep::Title;
        if (closesGroup) {
            // A group of rows 4 to 9 closes at i = 9: `from` is 7, so rows 7 and 8 are tied and
            // the last three stay together. The test before the subtraction keeps the unsigned
            // value from wrapping in the first rows.
            const size_t from = std::max(groupStart, i + 1 < rowsBesideBreak ? 0 : i + 1 - rowsBesideBreak);
            for (size_t near = from; near < i; ++near)
                blocks[first + near].keep = Keep::Always;
            groupStart = i + 1;
        }
        blocks.push_back(std::move(block));
    }
    blocks[first].space = spaceBetweenTables;
}

void addClosing(std::vector<Block> &blocks, const Section &section, double width)
{
    double space = spaceUnderTable;
    for (const Paragraph &paragraph : section.closing) {
        for (Drawing &line : paragraphLines(paragraph, width)) {
            blocks.push_back({.drawing = std::move(line), .space = space, .keep = Keep::Group});
            space = 0;
        }
        // The last line of a paragraph lets go, so a page may end between two paragraphs.
        blocks.back().keep = Keep::Free;
    }
}

void addSignatures(std::vector<Block> &blocks, const Section &section, double width)
{
    Drawing signatures = signatureLines(section.signatures, width);
    if (signatures.height == 0)
        return;
    size_t rows = 0;
    // Closing lines have no heads: they are tied on the way back, but don't count as rows.
    for (auto block = blocks.rbegin(); block != blocks.rend() && rows < rowsBesideBreak; ++block) {
        block->keep = Keep::Always;
        rows += block->heads ? 1 : 0;
    }
    blocks.push_back({.drawing = std::move(signatures)});
}

} // namespace

std::vector<Block> sectionBlocks(const Section &section, double width, bool headed)
{
    std::vector<Block> blocks;
    if (!section.columns.empty())
        addTable(blocks, section, width, headed);
    else if (headed)
        blocks.push_back({.drawing = paragraphs(section.heading, width),
                          .space = spaceBetweenTables,
                          .keep = Keep::Always});
    addClosing(blocks, section, width);
    addSignatures(blocks, section, width);
    return blocks;
}
