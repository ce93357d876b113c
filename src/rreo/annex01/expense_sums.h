#pragma once

#include "annex/lines/report_line.h"
#include "rreo/annex01/balance_sums.h"
#include "rreo/annex01/uRREO_ANX1_DESPESA.h"

// Sums that belong to no line stand under this number: DLIQ_ACUM and RP_NAO_PROCESSADO of all expense, and
// the year's receipts (VAREC), in each case outside the extra-budget lines.
constexpr int wholeYear = 0;

// What the lines show of the database, in R$ 1, under the names of their columns.
BalanceSums readExpense(Connection &connection, const TRREO_ANX1_DESPESA::Input &input,
                        const std::vector<ReportLine> &lines, bool showsReservations, Progress &progress);

// The query behind a line's commitments, for people who check the report: in December that of the
// unprocessed ones.
QString commitmentQuery(const ReportLine &line, const TRREO_ANX1_DESPESA::Input &input,
                        bool showsReservations);
