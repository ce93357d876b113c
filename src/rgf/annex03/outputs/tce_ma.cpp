/*
 * Writes each line whose LINHAMA isn't 0 into that row, and the page's source into A34. A year of
 * semesters ends at QUADR2, so column E is then left untouched.
 */
#include "rgf/annex03/outputs/tce_ma.h"

CellChanges rgf03::tceMaCells(const Table &guarantees, const AnnexRun &run)
{
    std::vector<ColumnField> columns{{'B', u"EXER_ANT"}, {'C', u"QUADR1"}, {'D', u"QUADR2"}};
    if (run.period.kind == RunPeriod::Kind::Quadrimester)
        columns.push_back({'E', u"QUADR3"});
    CellChanges changes;
    for (const int line : guarantees.rows()) {
        if (const int row = guarantees.integer(line, u"LINHAMA"))
            changes.write(row, guarantees, line, columns);
    }
    constexpr int sourceRow = 34;
    changes.write('A', sourceRow, run.page.source);
    return changes;
}
