/*
 * Times one reading of a large town's debt accounts together with the two tables, the town's and
 * the pension system's, built from it.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "rgf/annex02/uRGF_ANX2.h"
#include "rgf/annex02/uRGF_ANX2_PR.h"

namespace {

const Measurement last("RGF annex 2, quadrimester 3", "CONDIA_TCE", [](LargeTown &town) {
    const DebtInput input{.period = quadrimesters().period(2016, 2), .rcl = {.periods = {1, 1, 1}}};
    const LineSums sums = readDebt(town.year, input);
    TRGF_ANX2::GeraQuadro(sums, input);
    TRGF_ANX2_PR::GeraQuadro(sums, input);
});

} // namespace
