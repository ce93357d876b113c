#pragma once

#include "annex/movements/line_sums.h"
#include "rgf/limits/period_rcl.h"

#include <array>

// The columns: at the end of the exercise before, and of each quadrimester or semester.
inline const QStringList guaranteeColumns{QStringLiteral("EXER_ANT"), QStringLiteral("QUADR1"),
                                          QStringLiteral("QUADR2"), QStringLiteral("QUADR3")};

// Limits in % of the RCL, one a column.
struct GuaranteeLimits
{
    std::array<double, 4> senate;
    std::array<double, 4> alert;
};

GuaranteeLimits limitsOf(const Table &grid); // of guaranteeLimits()

struct GuaranteesInput
{
    RunPeriod period;
    PeriodRcl rcl;
    GuaranteeLimits limits;
    QString entity = {}; // its code; empty: all
};

// What the journals have of guarantees, when the year began and in the run's period.
LineSums readGuarantees(Connection &connection, const GuaranteesInput &input);

// The guarantees that the town has given and those that it has received against them.
Table guaranteesTable(const LineSums &sums, const GuaranteesInput &input, int divisor = 1);
