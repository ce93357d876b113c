#pragma once

#include <QStringView>

#include <vector>

// The lines `first` to `last` of an annex stand in consecutive rows of its sheet, from `row` on.
struct RowRun
{
    int first;
    int last;
    int row;
};

struct RowMap
{
    QStringView annex;
    QStringView part;
    QStringView group = {};
    int digits = 0; // keys filled with zeros to that length; 0: keys without leading zeros
    std::vector<RowRun> runs;
};

struct TitledRow
{
    QStringView annex;
    QStringView part;
    QStringView title;
    int row;
};

// A function of the expense, and in which rows its subfunctions stand.
struct FunctionRows
{
    int function;
    int row;
    int otherSubfunctions;
    std::vector<RowRun> subfunctions;
};

const std::vector<RowMap> &lineRows();
const std::vector<RowMap> &groupedRows();
const std::vector<TitledRow> &titledRows();
const std::vector<FunctionRows> &functionRows();
