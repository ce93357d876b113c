#pragma once

#include "platform/print/blocks.h"

// Puts blocks on as many pages as they need, one body of a page under the other.
class PageFlow
{
public:
    explicit PageFlow(QSizeF body)
        : m_body(body)
    {
    }

    void add(std::vector<Block> blocks);
    std::vector<Drawing> finish();

private:
    void loosen(std::vector<Block> &blocks, Keep weakest) const;
    double heightOfRun(const std::vector<Block> &blocks, size_t first, Keep weakest,
                       const Drawing *heads) const;
    void place(const Block &block);
    void turnPage();

    QSizeF m_body;
    std::vector<Drawing> m_pages;
    Drawing m_page;
    std::shared_ptr<const Drawing> m_heads; // that the rows on the page stand under
    bool m_tableOpen = false;               // no rule under its last row yet
};
