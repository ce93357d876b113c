#pragma once

#include "platform/base/progress.h"
#include "platform/database/connection.h"

#include <QDate>

// Expense by government function and subfunction, intra-budget expense apart from the rest.
class TRREO_ANX2_DESPESA
{
public:
    struct Input
    {
        QDate DATA_INICIAL;
        QDate DATA_FINAL;
        int DIVISOR = 1;                  // 1000 for a report in thousands
        bool EMPENHADO_LIQUIDADO = false; // report committed expense as liquidated
    };

    static Table GeraQuadro(Connection &connection, const Input &input, Progress &progress);
};
