#pragma once

#include "annex/movements/line_sums.h"
#include "annex/run/annex_run.h"

// The nominal result: how the town's debt, less what it has at hand, changed within the year. The balances
// come from the journal, over the accounts that the user chooses for each line.
class TRREO_ANX5
{
public:
    struct Input
    {
        QDate DATA_INI_NOMINAL;
        QDate DATA_FIM_NOMINAL;
        QString UF_NOMINAL;
        QString BIM; // first character of the period's text
    };

    // Reads the books. The table can then be had in either unit.
    TRREO_ANX5(Connection &connection, const Input &input, Progress &progress);

    Table GeraQuadro(int DIVISOR_NOMINAL) const;

private:
    Input m_input;
    LineSums m_sums;
    QHash<int, QString> m_queries; // FILTRO of the lines
};
