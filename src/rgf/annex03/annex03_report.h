#pragma once

#include "annex/run/annex_run.h"
#include "rgf/annex03/guarantees.h"

// The printed guarantees: those given with their limits, then those received.
Report guaranteesReport(const Table &guarantees, const GuaranteeLimits &limits, const AnnexRun &run);
