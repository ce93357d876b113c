#pragma once

#include "annex/run/annex_run.h"
#include "rreo/annex09/golden_rule.h"

// The printed comparison of credit operations and capital expense.
Report goldenRuleReport(const GoldenRule &rule, const AnnexRun &run);
