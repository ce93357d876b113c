#pragma once

#include "annex/lines/report_line.h"
#include "rreo/annex01/balance_sums.h"
#include "rreo/annex01/uRREO_ANX1_RECEITA.h"

// PREV_INICIAL, ALTERACAO (of the forecast), PERIODO and ACUMULADA of the lines, in R$ 1.
BalanceSums readRevenue(Connection &connection, const TRREO_ANX1_RECEITA::Input &input,
                        const std::vector<ReportLine> &lines, Progress &progress);

// The queries behind a line's receipts of the period and behind the deficit, for people who check the report.
QString periodQuery(const ReportLine &line, const TRREO_ANX1_RECEITA::Input &input);
QString yearExpenseQuery(const TRREO_ANX1_RECEITA::Input &input);
