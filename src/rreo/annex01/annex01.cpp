#include "rreo/annex01/annex01.h"

BudgetBalance computeBudgetBalance(Connection &connection, const BudgetBalanceInput &input,
                                   Progress &progress)
{
    const TRREO_ANX1_DESPESA::Result expense =
        TRREO_ANX1_DESPESA::GeraQuadro(connection,
                                       {.DATA_INICIAL = input.DATA_INICIAL,
                                        .DATA_FINAL = input.DATA_FINAL,
                                        .DIVISOR = input.DIVISOR,
                                        .EMPENHADO_LIQUIDADO = input.EMPENHADO_LIQUIDADO,
                                        .DETALHA_INTRA = input.detailsExpense},
                                       progress);
    return {TRREO_ANX1_RECEITA::GeraQuadro(connection,
                                           {.DATA_INICIAL = input.DATA_INICIAL,
                                            .DATA_FINAL = input.DATA_FINAL,
                                            .DIVISOR = input.DIVISOR,
                                            .DETALHA_INTRA = input.detailsRevenue,
                                            .UF = input.UF,
                                            .yearExpense = expense.yearExpense},
                                           progress),
            expense.table};
}
