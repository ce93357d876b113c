#pragma once

#include "export/siconfi/dca/working_tables.h"
#include "platform/report/report.h"

// What the pages say of the town.
struct YearlyHeading
{
    QString entity;
    QString state;
    QString city;
    int exercise;
};

// The printed annexes of the yearly accounts, each on pages of its own.
Report yearlyReport(const WorkingTables &tables, const YearlyHeading &heading);
