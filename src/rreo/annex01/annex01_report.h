#pragma once

#include "annex/run/annex_page.h"
#include "rreo/annex01/annex01.h"

// The printed budget balance. `committedAsLiquidated` adds the note that the last bimester then needs.
Report budgetBalanceReport(const BudgetBalance &balance, const AnnexPage &page, bool committedAsLiquidated);
