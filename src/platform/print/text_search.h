#pragma once

#include "platform/print/layout.h"

struct Match
{
    int page;
    QRectF area; // in points
};

// Finds words on the pages, whatever their case and accents: "orcamento" finds "ORÇAMENTO".
class TextSearch
{
public:
    explicit TextSearch(const Pages &pages)
        : m_pages(pages)
    {
    }

    std::vector<Match> find(const QString &words);

private:
    const Pages &m_pages;
    std::vector<std::vector<QString>> m_plain; // the texts of each page without case and accents
};
