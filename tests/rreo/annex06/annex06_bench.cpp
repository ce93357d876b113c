/*
 * Measures the primary result of November and December 2016 with the books of both years at hand
 * and an empty table of typed amounts.
 */
#include "bench/bench.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "rreo/annex06/primary_result.h"

using namespace Qt::StringLiterals;

namespace {

const Measurement last("annex 6, bimester 6",
                       "RECEIT DESPES VIEWLIQ VIEWVAPAG RECEIT DESPES VIEWLIQ VIEWVAPAG",
                       [](LargeTown &town) {
                           Progress progress;
                           // The year before goes in as a pointer because a run can do without it;
                           // here it is given, so that its books are part of the work.
                           PrimaryResult({town.year, &town.previousYear},
                                         {.year = {.DATA_INICIAL = {2016, 11, 1},
                                                   .DATA_FINAL = {2016, 12, 31},
                                                   .UF = u"GO"_s,
                                                   .BIMESTRE = 6},
                                          .typed = Table(anx6BimDigFields())},
                                         progress)
                               .lines(1);
                       });

} // namespace
