#pragma once

#include "annex/run/annex_run.h"

// The printed expense by function and subfunction.
Report expenseByFunctionReport(const Table &lines, const AnnexRun &run);

// The same as the Treasury lays it out, with the intra-budget expense on pages of its own.
Report siconfiLayoutReport(const Table &layout, const AnnexRun &run);
