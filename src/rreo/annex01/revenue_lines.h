#pragma once

#include "annex/lines/report_line.h"

// The prescribed lines of the revenue table. Conditions test CODRE, the code of the revenue account.
std::vector<ReportLine> revenueLines(const QString &UF, Layout layout);

// Revenue that one unit of the budget receives from another: five lines in the summary layout.
std::span<const ReportLine> intraBudgetRevenue(Layout layout);
