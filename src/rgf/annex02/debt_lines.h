#pragma once

#include "annex/lines/report_line.h"

#include <QStringList>

// The lines of the consolidated debt, and apart from them those of the pension system's. A line sums accounts
// that the town chooses for it, under the line's own number; its `condition` says which side of them counts.
// What sums none is a total, or gets its amounts where the table is completed.
inline constexpr QStringView nothing = {};
inline constexpr QStringView owed = u"CREDI - DEBIT";
inline constexpr QStringView owned = u"DEBIT - CREDI";

std::span<const ReportLine> townDebtLines();
std::span<const ReportLine> pensionDebtLines();

// Shares the number 95 with the line above it; its accounts are those of item 95.1.
inline constexpr int otherInstalments = 951;

// The Senate's limits, with one amount that stands in QUADR1 and is for the end of the run's period.
constexpr bool isDebtLimit(int line)
{
    return line == 70 || line == 71;
}

// The columns of balances: at the end of the exercise before, and of each quadrimester or semester.
inline const QStringList townBalances{QStringLiteral("EXER_ANT"), QStringLiteral("QUADR1"),
                                      QStringLiteral("QUADR2"), QStringLiteral("QUADR3")};
inline const QStringList pensionBalances{QStringLiteral("EXERC_ANT"), QStringLiteral("QUAD1"),
                                         QStringLiteral("QUAD2"), QStringLiteral("QUAD3")};
