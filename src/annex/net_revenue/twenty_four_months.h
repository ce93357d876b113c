#pragma once

#include "annex/net_revenue/net_revenue.h"

// The lines of both exercises side by side, with what was typed for months that no database has. `previous`
// is empty where there is no database of the year before.
Table twentyFourMonths(const NetRevenueInput &input, const Table &previous, const Table &year,
                       int DIVISOR_RCL);

// The amounts of a row in the twelve months that end with a month of the exercise, the oldest first. Month 0
// stands for December of the year before.
std::array<double, 12> lastTwelveMonths(const Table &months, int row, int lastMonth);
