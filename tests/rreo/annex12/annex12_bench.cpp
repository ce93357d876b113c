/*
 * Times the statement on health for the last bimester of 2016, index 5 counted from 0, with link
 * group 114 as SUS money.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "rreo/annex12/health.h"

namespace {

const Measurement last(
    "annex 12, bimester 6", "RECEIT DESPES VIEWLIQ VIEWVAPAG",
    [](LargeTown &town) {
        Progress progress;
        computeHealth({.period = bimesters().period(2016, 5), .UF = QStringLiteral("GO")},
                      {.funding = {.sus = {QStringLiteral("114"), {}}}}, {town.year}, progress);
    },
    6000);

} // namespace
