/*
 * Computes the budget balance in two stages: the books are read into sums by line, then both
 * tables are made from them. The second stage needs no connection and can be repeated with another
 * divisor.
 */
#include "rreo/annex01/annex01.h"

#include "rreo/annex01/expense_sums.h"
#include "rreo/annex01/revenue_sums.h"
#include "rreo/annex01/uRREO_ANX1_DESPESA.h"
#include "rreo/annex01/uRREO_ANX1_RECEITA.h"

LineSums readBudgetBalance(Connection &connection, const BudgetBalanceInput &input, Progress &progress)
{
    // Started once with the steps of both readings, so that the progress runs through.
    progress.start(revenueSteps + expenseSteps);
    LineSums sums;
    readRevenue(connection, input, sums, progress);
    readExpense(connection, input, sums, progress);
    return sums;
}

BudgetBalance budgetBalance(const LineSums &sums, const BudgetBalanceInput &input, int DIVISOR)
{
    return {TRREO_ANX1_RECEITA::GeraQuadro(sums, input, DIVISOR),
            TRREO_ANX1_DESPESA::GeraQuadro(sums, input, DIVISOR)};
}
