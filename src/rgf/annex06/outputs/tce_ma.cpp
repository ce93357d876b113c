/*
 * Puts lines of the simplified statement into fixed rows of the court's sheet, VALOR01 in column B
 * and VALOR02 in column C, followed by the source note. The amounts depend on the size of the
 * town; the note does not.
 */
#include "rgf/annex06/outputs/tce_ma.h"

#include "rgf/summary/rgf_summary.h"

namespace {

// Pairs a line of the summary with its row in the sheet. The gaps between the numbers are rows
// that get nothing from here.
constexpr std::pair<SummaryLine, int> rows[] = {{summaryPersonnel, 15},
                                                {summaryPersonnelLimit, 16},
                                                {summaryPersonnelPrudentialLimit, 17},
                                                {summaryNetDebt, 20},
                                                {summaryNetDebtLimit, 21},
                                                {summaryGuarantees, 24},
                                                {summaryGuaranteesLimit, 25},
                                                {summaryCreditOperations, 28},
                                                {summaryRevenueAdvances, 29},
                                                {summaryCreditOperationsLimit, 30},
                                                {summaryRevenueAdvancesLimit, 31}};
constexpr int sourceRow = 36;

} // namespace

CellChanges rgf06::tceMaCells(const Table &statement, const AnnexRun &run, bool above50Thousand)
{
    CellChanges changes;
    if (above50Thousand) {
        for (const auto &[line, row] : rows) {
            // Lines of subjects that are not due or not known have been taken out by toldLines;
            // their cells are skipped.
            if (const std::optional<int> told = summaryRow(statement, line))
                changes.write(row, statement, *told, {{'B', u"VALOR01"}, {'C', u"VALOR02"}});
        }
    }
    changes.write('A', sourceRow, run.page.source);
    return changes;
}
