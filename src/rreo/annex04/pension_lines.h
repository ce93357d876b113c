#pragma once

#include "annex/lines/report_line.h"

// The blocks of the annex, column QUADRO.
namespace pension {

enum Block {
    Revenue = 1,
    Expense,
    Result,
    Contributions,
    Reserve,
    Assets,
    IntraBudgetRevenue,
    IntraBudgetExpense
};

// Lines that are told apart by more than their condition.
inline constexpr int securities = 15;
inline constexpr int totalRevenue = 27;
inline constexpr int intraBudgetExpense = 46;
inline constexpr int totalExpense = 47;
inline constexpr int result = 50;
inline constexpr int cash = 75;
inline constexpr int banks = 76;

} // namespace pension

// The prescribed lines. Conditions test CODRE, the revenue code, CATEC, the nature of expense, and
// BALCO_VELT, the account of a bank or cash balance. Their codes name them in the publisher's text file.
std::span<const ReportLine> pensionLines();
