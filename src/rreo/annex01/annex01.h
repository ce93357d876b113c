#pragma once

#include "rreo/annex01/uRREO_ANX1_DESPESA.h"
#include "rreo/annex01/uRREO_ANX1_RECEITA.h"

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
    int DIVISOR = 1;
    QString UF;
    bool EMPENHADO_LIQUIDADO = false;
    bool detailsRevenue = false; // DETALHA_INTRA of each table
    bool detailsExpense = false;
};

BudgetBalance computeBudgetBalance(Connection &connection, const BudgetBalanceInput &input,
                                   Progress &progress);
