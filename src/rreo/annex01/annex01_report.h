#pragma once

#include "rreo/annex01/annex01.h"
#include "rreo/lines/annex_page.h"

// The printed budget balance. `committedAsLiquidated` adds the note that the last bimester then needs.
Report budgetBalanceReport(const BudgetBalance &balance, const AnnexPage &page, bool committedAsLiquidated);
