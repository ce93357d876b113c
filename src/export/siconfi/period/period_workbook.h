#pragma once

#include "annex/run/run_period.h"

#include <vector>

class Workbook;

// What a workbook of the Treasury says of itself.
struct WorkbookHeading
{
    QString report; // A3
    QString power;  // A8
    QString period; // A12
};

WorkbookHeading readHeading(Workbook &workbook);

// The workbook of one period that the Treasury hands out, which its entity fills and sends back.
struct PeriodWorkbook
{
    RunPeriod::Kind kind; // bimester: RREO; quadrimester or semester: RGF
    int index;            // of the period in its year, from 0
    bool simplified;
    bool legislative;

    bool isBudgetExecution() const { return kind == RunPeriod::Kind::Bimester; }
    std::vector<int> annexes() const; // those that it has sheets for
};

// Nothing for another kind of workbook, or for a period that is not known.
std::optional<PeriodWorkbook> periodWorkbook(const WorkbookHeading &heading);
