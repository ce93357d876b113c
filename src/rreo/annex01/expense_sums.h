#pragma once

#include "annex/lines/report_line.h"
#include "rreo/annex01/annex01.h"

constexpr int expenseSteps = 6;

void readExpense(Connection &connection, const BudgetBalanceInput &input, LineSums &sums, Progress &progress);

// The query behind a line's commitments, for people who check the report: in December that of the
// unprocessed ones.
QString commitmentQuery(const ReportLine &line, const BudgetBalanceInput &input);
