/*
 * Measures the net revenue calculation on a large town, for the period ending in October 2016,
 * with both years' books.
 */
#include "annex/net_revenue/net_revenue.h"
#include "bench/bench.h"

using namespace Qt::StringLiterals;

namespace {

const Measurement last(
    "annex 3, bimester 5", "RECEIT RECEIT" /* of both years */,
    [](LargeTown &town) {
        Progress progress;
        computeNetRevenue({town.year, &town.previousYear},
                          {.DATA_FINAL_RCL = {2016, 10, 31}, .UF_RCL = u"GO"_s}, progress);
    },
    5000);

} // namespace
