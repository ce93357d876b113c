#pragma once

#include "annex/lines/report_line.h"

constexpr int pensionReserve = 30; // "RESERVA DO RPPS"

// The prescribed lines of the expense table. Conditions test CATEC, the economic category, ELEMENTO and TIPO.
std::vector<ReportLine> expenseLines(Layout layout);
