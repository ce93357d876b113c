#pragma once

#include "annex/run/annex_run.h"

// The printed statement, a table for each subject. `consolidated`: of all the town's entities.
Report simplifiedReport(const Table &statement, bool consolidated, const AnnexRun &run);
