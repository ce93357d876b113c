#pragma once

#include "annex/lines/report_line.h"

// The lines of the simplified summary; the code of a line is its part's letter, NATU.
std::span<const ReportLine> summaryLines();
