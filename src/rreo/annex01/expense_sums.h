#pragma once

#include "annex/lines/report_line.h"
#include "rreo/annex01/annex01.h"

constexpr int expenseSteps = 6;

void readExpense(Connection &connection, const BudgetBalanceInput &input, LineSums &sums, Progress &progress);

// For people who check the report: the query behind a line's commitments, and behind what was spent in the
// year. In December both give what isn't processed yet.
QString commitmentQuery(const ReportLine &line, const BudgetBalanceInput &input);
QString yearExpenseQuery(const BudgetBalanceInput &input);
