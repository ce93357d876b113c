/*
 * Measures how long it takes to read and tabulate a large town's credit operations for
 * quadrimester 3 of 2016.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "rgf/annex04/uRGF_ANX4.h"

namespace {

const Measurement last("RGF annex 4, quadrimester 3", "CONDIA_TCE", [](LargeTown &town) {
    const CreditInput input{.period = quadrimesters().period(2016, 2), .RCL = 1};
    TRGF_ANX4::GeraQuadro(TRGF_ANX4::read(town.year, input), input);
});

} // namespace
