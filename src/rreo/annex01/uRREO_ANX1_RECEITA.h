#pragma once

#include "rreo/annex01/annex01.h"

// The revenue half of the budget balance: forecast and receipts by nature, down to the deficit and the
// balances of earlier years.
class TRREO_ANX1_RECEITA
{
public:
    static Table GeraQuadro(const LineSums &sums, const BudgetBalanceInput &input, int DIVISOR);
};
