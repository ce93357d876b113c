/*
 * Picks the lines whose rule yields a percentage; a quarter of another line is still money and
 * stays out.
 */
#include "rreo/annex08/education_layout.h"

std::set<int> shareLines(const EducationLayout &layout)
{
    std::set<int> lines;
    for (const LineRule &rule : layout.rules) {
        if (rule.rule == Rule::share || rule.rule == Rule::wholeShare || rule.rule == Rule::rest ||
            rule.rule == Rule::minimum)
            lines.insert(rule.line);
    }
    return lines;
}
