#pragma once

#include "annex/run/annex_run.h"

// The printed statement; the fiscal target stands below the result that is held against it.
Report nominalReport(const Table &lines, const Table &target, const AnnexRun &run);
