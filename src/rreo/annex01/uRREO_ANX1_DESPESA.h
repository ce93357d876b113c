#pragma once

#include "rreo/annex01/annex01.h"

// The expense half of the budget balance: appropriations, commitments, liquidations and payments by economic
// category, down to the surplus.
class TRREO_ANX1_DESPESA
{
public:
    static Table GeraQuadro(const LineSums &sums, const BudgetBalanceInput &input, int DIVISOR);
};
