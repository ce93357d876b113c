#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"

#include <QDate>

// The expense half of the budget balance: appropriations, commitments, liquidations and payments by economic
// category, down to the surplus.
class TRREO_ANX1_DESPESA
{
public:
    struct Input
    {
        QDate DATA_INICIAL;
        QDate DATA_FINAL;
        int DIVISOR = 1;                  // 1000 for a report in thousands
        bool EMPENHADO_LIQUIDADO = false; // report committed expense as liquidated
        bool DETALHA_INTRA = false;
    };

    struct Result
    {
        Table table;
        // Liquidated to the end date outside the extra-budget lines, in R$ 1; in December with the
        // unprocessed commitments. The revenue table measures its deficit by it.
        double yearExpense;
    };

    static Result GeraQuadro(Connection &connection, const Input &input, Progress &progress);
};
