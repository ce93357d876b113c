#pragma once

#include "annex/run/annex_run.h"

// The printed page of sold assets: revenue, what it was spent on, and what is left.
Report assetDisposalReport(const Table &lines, const AnnexRun &run);
