#pragma once

#include <optional>
#include <vector>

struct ColumnDemand
{
    double share; // of the whole width, in any unit
    double least; // below this width something would be cut
};

// Widths that add up to `total`: the shares, but no column below its least, at the cost of those with room to
// spare. Nothing when even the least widths are too much.
std::optional<std::vector<double>> columnWidths(const std::vector<ColumnDemand> &columns, double total);
