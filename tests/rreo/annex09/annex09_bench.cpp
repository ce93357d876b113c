/*
 * Times GoldenRule::until on a LargeTown, up to the last day of 2016.
 */
#include "bench/bench.h"
#include "rreo/annex09/golden_rule.h"

namespace {

const Measurement last("annex 9, bimester 6", "RECEIT DESPES VIEWLIQ VIEWVAPAG", [](LargeTown &town) {
    Progress progress;
    GoldenRule::until({2016, 12, 31}, town.year, progress);
});

} // namespace
