#pragma once

#include "annex/movements/line_sums.h"
#include "platform/base/progress.h"

// The budget balance: the two tables close with each other's totals.
struct BudgetBalance
{
    Table revenue;
    Table expense;
};

struct BudgetBalanceInput
{
    QDate DATA_INICIAL;
    QDate DATA_FINAL;
    QString UF;
    bool EMPENHADO_LIQUIDADO = false; // report committed expense as liquidated
    bool detailsRevenue = false;      // DETALHA_INTRA of each table
    bool detailsExpense = false;
};

// Sums that belong to no line stand under this number: the year's receipts (VAREC), and of all expense
// DLIQ_ACUM and RP_NAO_PROCESSADO, in each case outside the extra-budget accounts.
constexpr int outsideLines = 0;

// What the books have for the lines of both tables, under the names of their columns.
LineSums readBudgetBalance(Connection &connection, const BudgetBalanceInput &input, Progress &progress);

// With a divisor of 1000 for a page in thousands.
BudgetBalance budgetBalance(const LineSums &sums, const BudgetBalanceInput &input, int DIVISOR = 1);
