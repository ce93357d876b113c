/*
 * Measures how long it takes to read a large town's guarantees for semester 2 of 2016 and tabulate
 * them.
 */
#include "annex/run/period_kinds.h"
#include "bench/bench.h"
#include "rgf/annex03/guarantees.h"

namespace {

const Measurement last("RGF annex 3, semester 2", "CONDIA_TCE", [](LargeTown &town) {
    const GuaranteesInput input{
        .period = semesters().period(2016, 1), .rcl = {.periods = {1, 1}}, .limits = {}};
    guaranteesTable(readGuarantees(town.year, input), input);
});

} // namespace
