#pragma once

#include "annex/movements/line_sums.h"
#include "annex/run/period_kinds.h"

#include <array>

// The second semester has its own six months: what was contracted in them stands beside all of the year.
PeriodChoice creditPeriods();

struct CreditInput
{
    RunPeriod period;
    double RCL;                    // of the period, in R$ 1
    std::array<double, 3> typed{}; // forbidden operations of the period and of those before; revenue advances
    QString entity = {};           // its code; empty: all
};

// From the grid of the operations that no account tells, those of the period.
std::array<double, 3> typedOperations(const Table &grid, const RunPeriod &period);

// The town's credit operations and their limits.
class TRGF_ANX4
{
public:
    static LineSums read(Connection &connection, const CreditInput &input);
    static Table GeraQuadro(const LineSums &sums, const CreditInput &input, int divisor = 1);
};
