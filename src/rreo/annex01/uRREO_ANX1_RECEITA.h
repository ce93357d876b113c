#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"

#include <QDate>

// The revenue half of the budget balance: forecast and receipts by nature, down to the deficit and the
// balances of earlier years.
class TRREO_ANX1_RECEITA
{
public:
    struct Input
    {
        QDate DATA_INICIAL;
        QDate DATA_FINAL;
        int DIVISOR = 1; // 1000 for a report in thousands
        bool DETALHA_INTRA = false;
        QString UF;
        // What the deficit is measured by: the year's expense in R$ 1, as the expense table found it.
        double yearExpense = 0;
    };

    static Table GeraQuadro(Connection &connection, const Input &input, Progress &progress);
};
