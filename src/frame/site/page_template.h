#pragma once

#include "platform/data/table.h"

// Pages that the suite delivers as one table: each column after the first is a page, named after it, and each
// row is a line of all of them.
class PageTemplate
{
public:
    explicit PageTemplate(const QString &path); // throws Error when the file cannot be read

    struct Line
    {
        int number; // as the template counts them
        QString text;
    };

    // File name; the first page is 1. Throws Error for a name that would leave the site's folder.
    QString page(int position) const;
    std::vector<Line> lines(int position) const;

private:
    const Field &field(int position) const;

    QString m_path;
    Table m_table;
};
