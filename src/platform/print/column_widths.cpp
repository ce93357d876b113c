#include "platform/print/column_widths.h"

#include <cstddef>

std::optional<std::vector<double>> columnWidths(const std::vector<ColumnDemand> &columns, double total)
{
    std::vector<double> widths(columns.size(), 0);
    std::vector<bool> settled(columns.size(), false);
    double left = total;
    double shares = 0;
    for (const ColumnDemand &column : columns)
        shares += column.share;

    // Each column that is held at its least leaves less for the others, which may then fall short in turn.
    for (bool changed = true; changed;) {
        changed = false;
        for (size_t i = 0; i < columns.size(); ++i) {
            if (settled[i] || left * columns[i].share >= columns[i].least * shares)
                continue;
            settled[i] = changed = true;
            widths[i] = columns[i].least;
            left -= columns[i].least;
            shares -= columns[i].share;
        }
    }
    if (left < 0)
        return std::nullopt;
    for (size_t i = 0; i < columns.size(); ++i) {
        if (!settled[i])
            widths[i] = left * columns[i].share / shares;
    }
    return widths;
}
