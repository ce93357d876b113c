#pragma once

#include "rreo/annex01/annex01.h"

// Both tables of annex 1, read and built as a run does.
inline BudgetBalance computeBudgetBalance(Connection &books, const BudgetBalanceInput &input, int DIVISOR = 1)
{
    Progress progress;
    return budgetBalance(readBudgetBalance(books, input, progress), input, DIVISOR);
}
