#pragma once

#include "platform/data/table.h"

// Lines of the expense by function. Half of what is committed or liquidated to date falls in the period, and
// the shares are those of a total of 1000.
struct Annex02Table
{
    Annex02Table();

    int add(int kind, int function, int code, double initial, double credits, double committed,
            double liquidated, const QVariant &tceMaRow = {});

    Table lines;
};
