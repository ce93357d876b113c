#pragma once

#include "annex/lines/report_line.h"

// The credit operations (group 1), and below them how they keep to the limits. An operation has a condition
// when it sums accounts: those that the town chooses for it, under the line's own number. The amounts of the
// limits are written when the operations are known.
std::span<const ReportLine> creditLines();

inline constexpr int creditOperations = 1; // GRUPO
