#pragma once

#include "annex/run/annex_run.h"

// The printed consolidated debt, that of the pension system below it.
Report consolidatedDebtReport(const Table &debt, const Table &pensionDebt, const AnnexRun &run);
