#pragma once

#include "annex/run/annex_run.h"

// The twelve months that end with the period, their total and the updated forecast, on one page. `lines` has
// 24 months. The lines that only the courts of some states ask for are left out where the run doesn't.
Report netRevenueReport(const Table &lines, const AnnexRun &run, bool withCourtLines);
