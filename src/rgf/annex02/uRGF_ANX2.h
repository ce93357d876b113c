#pragma once

#include "platform/data/table.h"
#include "rgf/annex02/debt_sums.h"

// The town's consolidated debt, what it owns against it, and the Senate's limit.
class TRGF_ANX2
{
public:
    static Table GeraQuadro(const LineSums &sums, const DebtInput &input, int divisor = 1);
};
