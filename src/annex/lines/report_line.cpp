/*
 * Selects the entries of a line table that hold for a state and layout, and finds full titles in
 * it. The selection keeps the table's order, which totals depend on.
 */
#include "annex/lines/report_line.h"

#include <algorithm>

bool Validity::holds(const QString &UF, Layout chosen) const
{
    return (state.isEmpty() || state == UF) && (exceptState.isEmpty() || exceptState != UF) &&
           (layout == Layout::Any || layout == chosen);
}

std::vector<ReportLine> validLines(std::span<const ReportLine> lines, const QString &UF, Layout layout)
{
    std::vector<ReportLine> valid;
    for (const ReportLine &line : lines) {
        if (line.valid.holds(UF, layout))
            valid.push_back(line);
    }
    return valid;
}

QString wholeTitle(int number, const QString &stored, std::span<const ReportLine> lines)
{
    const auto line = std::ranges::find_if(lines, [&](const ReportLine &each) {
        // The entry of a total has the same number but no title, so the stored beginning tells
        // them apart.
        return each.number == number && each.title.startsWith(stored);
    });
    return line == lines.end() ? stored : line->title.toString();
}
