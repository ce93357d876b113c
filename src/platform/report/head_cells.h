#pragma once

#include "platform/report/report.h"

// Where a head of the column tree stands in the grid of heads.
struct HeadCell
{
    const Column *column;
    int firstColumn;
    int columns; // that it goes over
    int level;   // 0 is the top
    int levels;  // that it fills; a column without parts reaches down to the rows
};

std::vector<HeadCell> headCells(const std::vector<Column> &columns);

// The columns proper, from left to right.
std::vector<const Column *> leafColumns(const std::vector<Column> &columns);
