#pragma once

#include "platform/data/table.h"
#include "rgf/annex01/personnel_scope.h"

// The lines of the annex that other lines and reports refer to, as SEQ numbers them.
namespace statement {
enum Line {
    grossExpense = 1,
    outsourcedExpense = 4,
    notComputed = 5,
    netExpense = 30,
    revenue = 50,
    totalExpense = 60,
    maximumLimit = 70,
    prudentialLimit = 80,
    alertLimit = 90
};

int row(const Table &lines, Line line); // throws DatasetError when there is none

// Lines 11 to 19 are the state's own deductions, which a run has when it follows the court.
bool isCounted(const PersonnelScope &scope, int SEQ);
} // namespace statement

// What the lines of a quadrimester or semester are made of.
struct PersonnelAmounts
{
    Table typed;                   // the months of both years as somebody typed them
    Table year;                    // the months of the exercise as the books have them
    std::optional<Table> previous; // the same of the year before
    double revenue = 0;            // the net current revenue (RCL) of the twelve months
};

// The annex as it is stored: VALOR01 to VALOR24 are the months of both years, TOTAL the twelve months that
// end with the period, PREV_ATUAL shares of the revenue, and RESTOS what the year leaves unpaid.
Table personnelStatement(const PersonnelAmounts &amounts, const PersonnelScope &scope,
                         const PersonnelWindow &window);

// The same for a page in thousands; shares stay as they are.
Table inThousands(const Table &statement);
void bringIntoThousands(Table &table, int row, const QStringList &columns);
