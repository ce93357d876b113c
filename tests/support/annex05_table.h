#pragma once

#include "platform/data/table.h"

// Lines of the nominal result, and the fiscal target.
struct Annex05Table
{
    explicit Annex05Table(double fiscalTarget);

    void add(int block, int number, double opening, double before, double now, int tceMaRow = 0,
             const QString &publisherCode = {});

    Table lines;
    Table target;
};
