/*
 * Times annex 8 for the sixth bimester of 2016 under Goiás, reading the working year without the
 * year before.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "rreo/annex08/annex08.h"

namespace {

const Measurement last("annex 8, bimester 6", "RECEIT DESPES VIEWLIQ VIEWVAPAG", [](LargeTown &town) {
    Progress progress;
    computeEducation({.period = bimesters().period(2016, 5), .UF = QStringLiteral("GO")}, false, {town.year},
                     progress);
});

} // namespace
