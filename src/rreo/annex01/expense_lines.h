#pragma once

#include "annex/lines/report_line.h"

// The prescribed lines of the expense table. Conditions test CATEC, the economic category, ELEMENTO and TIPO.
std::vector<ReportLine> expenseLines(Layout layout);
