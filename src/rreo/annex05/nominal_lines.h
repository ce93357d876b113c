#pragma once

#include "annex/lines/report_line.h"

namespace nominal {

// GRUPO: each block of the page is one.
enum Block { Debt = 1, Result, PensionDebt };

// Lines that are told apart by more than their accounts.
inline constexpr int deductions = 2;
inline constexpr int recognisedLiabilities = 8;
inline constexpr int result = 10;

} // namespace nominal

// The condition of a line whose accounts the user chooses.
inline constexpr QStringView chosenAccounts = u"CHOSEN";

std::span<const ReportLine> nominalLines();

// Whether the line shows what is owned, debits less credits.
bool isOwned(const ReportLine &line);
