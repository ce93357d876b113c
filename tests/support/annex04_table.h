#pragma once

#include "platform/data/table.h"

// Lines of the pension system's statement. The eight amounts of a line are a number and the seven that follow
// it, in the order of the page.
struct Annex04Table
{
    Annex04Table();

    void add(int block, int number, double base, int tceMaRow = 0);

    Table lines;
};
