/*
 * Measures two steps of the yearly accounts on a large town: computing the working tables, and
 * collecting the amounts from the books.
 */
#include "bench/bench.h"
#include "export/siconfi/dca/related_amounts.h"

namespace {

const Measurement tables("working tables of the yearly accounts", "RECEIT DESPES VIEWLIQ VIEWVAPAG",
                         [](LargeTown &town) {
                             Progress progress;
                             computeWorkingTables(town.year, {.exercise = 2016}, progress);
                         });

const Measurement amounts("amounts of the yearly workbook", "RECEIT CONDIA_TCE", [](LargeTown &town) {
    Progress progress;
    // Empty tables with the right fields keep the cost of computing them out of this measurement.
    WorkingTables none{Table(workingTableFields()), Table(workingTableFields()), Table(workingTableFields())};
    relate(none, town.year);
    relatedAmounts(none, town.year, 2016);
    financialPosition(town.year, 2016);
});

} // namespace
