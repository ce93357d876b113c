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
        bool EMPENHADO_LIQUIDADO = false; // report committed expense as liquidated
    };

    // From the subfunctions' sums, with a divisor of 1000 for a page in thousands.
    static Table GeraQuadro(const Table &subfunctions, const Input &input, int DIVISOR = 1);
};

// What DESPESA_NIVEL has for each subfunction, intra-budget expense apart, in R$ 1.
Table readSubfunctions(Connection &connection, const TRREO_ANX2_DESPESA::Input &input, Progress &progress);
