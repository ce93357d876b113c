#pragma once

#include <QString>

#include <vector>

// A column of the summary and that of another annex from which it comes.
struct Copied
{
    QStringView to;
    QStringView from;
};

// Where the figures of a line stand in the result of another annex. Without a key it is the first row.
struct SummarySource
{
    int line;
    QStringView result;
    QStringView key;
    int number;
    std::vector<Copied> columns;
    int legalMinimum = 0; // percent
};

const std::vector<SummarySource> &summarySources();
