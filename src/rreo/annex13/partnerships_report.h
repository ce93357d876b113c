#pragma once

#include "annex/run/annex_run.h"

// The printed partnerships: the balances, and below them the expense of eleven years.
Report partnershipsReport(const Table &balances, const Table &expense, const AnnexRun &run);
