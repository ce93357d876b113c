#pragma once

#include "annex/run/run_period.h"
#include "frame/data/BaseDados.h"

// The net current revenue (RCL), in R$ 1, that the limits of a period are shares of. RREO annex 3 computes
// and stores it.
struct PeriodRcl
{
    double previousYear = 0;     // of the exercise before; 0: not known
    std::vector<double> periods; // at the end of each quadrimester or semester, up to the chosen one

    double chosen() const { return periods.back(); } // 0: not computed yet
};

// Nothing where it was never computed nor typed.
std::optional<PeriodRcl> periodRcl(Tdm &dm, const RunPeriod &period);

// In Rondônia the RCL of the exercise before is typed where it differs from the computed one; 0: it doesn't.
double typedPreviousRcl(Tdm &dm, int exercise);
void storeTypedPreviousRcl(Tdm &dm, int exercise, double RCL);
