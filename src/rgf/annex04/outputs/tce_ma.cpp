#include "rgf/annex04/outputs/tce_ma.h"

#include "rgf/annex04/credit_lines.h"

namespace {

constexpr int lastOperation = 41;
constexpr int advances = 51; // from here on for semesters alone
constexpr int sourceRow = 56;

} // namespace

// The sheet's rows have moved up since they were numbered, for quadrimesters by one more.
CellChanges rgf04::tceMaCells(const Table &credit, const AnnexRun &run)
{
    const bool semester = run.period.kind == RunPeriod::Kind::Semester;
    const int moved = semester ? 1 : 2;
    CellChanges changes;
    for (const int line : credit.rows()) {
        const int row = credit.integer(line, u"LINHAMA");
        if (credit.integer(line, u"GRUPO") == creditOperations) {
            if (row > 0 && row <= lastOperation)
                changes.write(row - moved, credit, line, {{'C', u"PERIODO"}, {'D', u"ACUMULADO"}});
        } else if (row > lastOperation && (semester || row < advances)) {
            changes.write(row - moved, credit, line, {{'C', u"PERIODO"}});
        }
    }
    changes.write('A', sourceRow, run.page.source);
    return changes;
}
