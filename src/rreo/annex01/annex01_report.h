#pragma once

#include "annex/run/annex_run.h"
#include "rreo/annex01/annex01.h"

// The printed budget balance.
Report budgetBalanceReport(const BudgetBalance &balance, const AnnexRun &run);
