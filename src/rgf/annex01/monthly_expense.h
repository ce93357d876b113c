#pragma once

#include "annex/run/annex_run.h"
#include "rgf/annex01/personnel_scope.h"

#include <array>

// Personnel expense of the twelve months that end with any month: a column for each, "valor02" for the oldest
// to "valor13".

// The lines of this statement, as Tipo numbers them.
namespace monthly {
enum Line {
    grossExpense = 1,
    notComputed = 5,
    netExpense = 18,
    revenueOfTwelveMonths = 20,
    totalExpense = 30,
    maximumLimit = 40,
    prudentialLimit = 50,
    alertLimit = 60,
    revenue = 80,
    shareOfRevenue = 90
};
} // namespace monthly

using TwelveMonths = std::array<double, 12>; // the oldest first

// The amounts of the books. `revenue` is the net current revenue (RCL) of the single months.
Table Calcula_Despesa(const RunDatabases &databases, const PersonnelScope &scope,
                      const PersonnelWindow &window, const TwelveMonths &revenue, Progress &progress);

// Months of the year before that somebody has typed stand in place of those of the books.
void takeTypedMonths(Table &months, const Table &typed, const PersonnelScope &scope,
                     const PersonnelWindow &window);

// Adds up, and adds the lines that follow from the others. `revenue` is that of the twelve months.
void Calcula_Totais_DP_MES(Table &months, const PersonnelScope &scope, const PersonnelWindow &window,
                           double revenue);

// The same for a page in thousands; shares stay as they are.
Table monthsInThousands(const Table &months);
