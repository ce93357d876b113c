/*
 * Distributes blocks over pages from top to bottom. `add` first loosens ties that are too costly,
 * then places block by block and turns the page where the rest of a run no longer fits. The page
 * under construction, the heads in force and whether its table still lacks a closing rule carry
 * over between calls, so sections can follow each other on a page. `finish` hands over the pages
 * and comes last.
 */
#include "platform/print/page_flow.h"

namespace {

constexpr double rounding = 1e-6;

size_t endOfRun(const std::vector<Block> &blocks, size_t first, Keep weakest)
{
    size_t end = first + 1;
    while (end < blocks.size() && blocks[end - 1].keep >= weakest && !blocks[end].newPage)
        ++end;
    return end;
}

} // namespace

double PageFlow::heightOfRun(const std::vector<Block> &blocks, size_t first, Keep weakest,
                             const Drawing *heads) const
{
    double height = 0;
    const size_t end = endOfRun(blocks, first, weakest);
    for (size_t i = first; i < end; ++i) {
        const Block &block = blocks[i];
        height += block.space + block.drawing.height;
        // Heads count where they change; `heads` starts as those already on the page.
        if (block.heads && block.heads.get() != heads)
            height += block.heads->height;
        heads = block.heads.get();
    }
    return height;
}

// Takes back what cannot be held, a run higher than a page, and what costs more than it helps: a large group
// that began on a new page would leave the one before half empty.
void PageFlow::loosen(std::vector<Block> &blocks, Keep weakest) const
{
    constexpr size_t keptAtEnd = 2;
    // On a body 690 high, a run tied by Group or Title may take 230 before it is loosened, one
    // tied by Always the full 690.
    const double highest = weakest == Keep::Always ? m_body.height() : m_body.height() / 3;
    for (size_t first = 0; first < blocks.size();) {
        const size_t end = endOfRun(blocks, first, weakest);
        if (heightOfRun(blocks, first, weakest, nullptr) > highest + rounding) {
            for (size_t i = first; i + 1 < end; ++i) {
                // In a run of blocks 0 to 9, blocks 7 and 8 stay tied, so the last three remain
                // together, such as rows with their signatures.
                const bool atEnd = i + 1 + keptAtEnd >= end;
                if (blocks[i].keep == weakest && !(weakest == Keep::Always && atEnd))
                    blocks[i].keep = Keep::Free;
            }
        }
        first = end;
    }
}

void PageFlow::add(std::vector<Block> blocks)
{
    // From weak to strong: a run includes stronger ties, so freeing the weak ones first may make
    // the later runs short enough to keep.
    loosen(blocks, Keep::Group);
    loosen(blocks, Keep::Title);
    loosen(blocks, Keep::Always);
    for (size_t i = 0; i < blocks.size(); ++i) {
        const double needed = heightOfRun(blocks, i, Keep::Group, m_heads.get());
        const bool fits = m_page.height + needed <= m_body.height() + rounding;
        // An empty page is never turned, so a block higher than the body still gets placed.
        if (m_page.height > 0 && (blocks[i].newPage || !fits))
            turnPage();
        place(blocks[i]);
    }
}

void PageFlow::place(const Block &block)
{
    if (m_page.height > 0)
        m_page.height += block.space;
    if (block.heads && block.heads != m_heads) {
        m_page.add(*block.heads, {0, m_page.height});
        m_page.height += block.heads->height;
    }
    m_page.add(block.drawing, {0, m_page.height});
    m_page.height += block.drawing.height;
    m_heads = block.heads;
    m_tableOpen = block.heads && !block.ruleBelow;
    if (block.ruleBelow)
        m_page.addLine({0, m_page.height, m_body.width(), m_page.height});
}

void PageFlow::turnPage()
{
    if (m_tableOpen)
        m_page.addLine({0, m_page.height, m_body.width(), m_page.height});
    m_pages.push_back(std::move(m_page));
    m_page = {};
    // Forgotten here, so that the next row of the same table draws its heads again.
    m_heads.reset();
    m_tableOpen = false;
}

std::vector<Drawing> PageFlow::finish()
{
    // Even without blocks there is one page, to carry heading and footer.
    if (m_page.height > 0 || m_pages.empty())
        turnPage();
    return std::move(m_pages);
}
