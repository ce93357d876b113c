#pragma once

#include "platform/data/table.h"
#include "rgf/annex02/debt_sums.h"

// The consolidated debt of the pension system.
class TRGF_ANX2_PR
{
public:
    // As it is printed, with a column for each quadrimester or semester; those after the run's are empty.
    static Table GeraQuadro(const LineSums &sums, const DebtInput &input, int divisor = 1);
    // The same as of before the run's period and of its end alone.
    static Table lastPeriod(const Table &lines, const RunPeriod &period);
};
