#pragma once

#include "annex/net_revenue/net_revenue.h"
#include "rgf/annex01/monthly_expense.h"

// What is known before the books are read.
struct PersonnelRun
{
    PersonnelScope scope;
    PersonnelWindow window;
    Table typed; // months that somebody typed
    NetRevenueInput revenueInput;
    // The net current revenue (RCL) of the twelve months, or of each of them, where it isn't worked out: a
    // chamber types it, or has that of the town.
    std::optional<double> revenue = {};
    std::optional<TwelveMonths> revenueByMonth = {};
};

// The places of the tables.
enum PersonnelTable { personnelLines, personnelYear };

AnnexResult computePeriod(const RunDatabases &databases, const PersonnelRun &personnel, const AnnexRun &run,
                          Progress &progress);
AnnexResult computeMonth(const RunDatabases &databases, const PersonnelRun &personnel, const AnnexRun &run,
                         Progress &progress);
