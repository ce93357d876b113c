#pragma once

#include "annex/run/annex_run.h"

// The printed summary, from its lines in the unit of the page.
Report summaryReport(const Table &lines, const AnnexRun &run);
