#pragma once

#include "annex/lines/report_line.h"

namespace primary {

enum Group { Revenue = 1, Expense = 3, TotalExpense, Result, EarlierBalances, Goal };

// Lines that are told apart by more than their condition.
inline constexpr int FPM = 34;
inline constexpr int ICMS = 35;
inline constexpr int otherTransfers = 38;
inline constexpr int totalRevenue = 90;
inline constexpr int contingencyReserve = 163;
inline constexpr int pensionReserve = 165;
inline constexpr int totalExpense = 170;
inline constexpr int result = 180;
inline constexpr int earlierBalances = 190;
inline constexpr int goal = 200;

// Whether the report has nothing to say there: a reserve has a budget and is never spent, and the surplus of
// earlier years is spent without one.
bool lacks(int line, QStringView column);

} // namespace primary

// How the books take FUNDEB's part away from the transfers: under revenue codes of their own, which begin
// with 97, or by linking the receipts to the revenue that they lower.
enum class Deductions { OwnCodes, Linked };

// The prescribed lines. Conditions test CODRE, the revenue code, or CATEC, the nature of expense.
std::vector<ReportLine> primaryLines(const QString &UF, Deductions deductions);
