#pragma once

#include "annex/movements/line_sums.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/limits/period_rcl.h"

// The columns: at the end of the exercise before, and of each quadrimester or semester.
inline const QStringList guaranteeColumns{QStringLiteral("EXER_ANT"), QStringLiteral("QUADR1"),
                                          QStringLiteral("QUADR2"), QStringLiteral("QUADR3")};

struct GuaranteesInput
{
    RunPeriod period;
    PeriodRcl rcl;
    GuaranteeLimits limits;
    QString entity = {}; // its code; empty: all
};

// The balances that the journals have of guarantees: when the year began, and at the end of each quadrimester
// or semester up to the run's.
LineSums readGuarantees(Connection &connection, const GuaranteesInput &input);

// The guarantees that the town has given and those that it has received against them.
Table guaranteesTable(const LineSums &sums, const GuaranteesInput &input, int divisor = 1);
