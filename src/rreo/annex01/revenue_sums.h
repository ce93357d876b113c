#pragma once

#include "annex/lines/report_line.h"
#include "rreo/annex01/annex01.h"

constexpr int revenueSteps = 3;

void readRevenue(Connection &connection, const BudgetBalanceInput &input, LineSums &sums, Progress &progress);

// The query behind a line's receipts of the period, for people who check the report.
QString periodQuery(const ReportLine &line, const BudgetBalanceInput &input);
