#pragma once

#include "annex/movements/line_sums.h"
#include "rgf/annex02/debt_lines.h"
#include "rgf/limits/period_rcl.h"

struct DebtInput
{
    RunPeriod period;
    PeriodRcl rcl;
    QString entity = {}; // its code; empty: all
    // Group and code, or their beginning, of the money that belongs to the pension system although other
    // entities keep it.
    QString pensionLink = {};
};

// The balances of all lines up to the run's period, as the journal tells.
LineSums readDebt(Connection &connection, const DebtInput &input);

// Which accounts the line sums; empty: none.
QString townAccounts(const ReportLine &line);
QString pensionAccounts(const ReportLine &line);
