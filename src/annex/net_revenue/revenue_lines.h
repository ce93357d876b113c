#pragma once

#include "annex/lines/report_line.h"

// The lines of the net current revenue in one exercise. In their conditions R is the account of an entry and
// T the one that the entry deducts from.

namespace rcl {
enum Line {
    firstTax = 3,
    lastTax = 7,
    property = 9,
    fundeb = 20,
    refunds = 23, // in Paraná
    deductions = 30,
    ofServants = 34,
    fundebCosts = 38,
    incomeTaxOfStaff = 39,
    healthProgrammes = 40,
    netRevenue = 45
};

// What the line `deductions` adds. Those that a state or a run doesn't have add nothing.
inline constexpr QStringView allDeductions = u"34+37+38+39+40+";
} // namespace rcl

std::vector<ReportLine> netRevenueLines(const QString &UF, bool asTheCourtAsks);

// Whether the line is there for the state's audit court alone, and for runs that follow it.
bool isAskedByCourts(const QString &UF, int line);
