/*
 * Measures the nominal result of November and December 2016, computed in whole reais.
 */
#include "bench/bench.h"
#include "rreo/annex05/uRREO_ANX5.h"

namespace {

const Measurement last("annex 5, bimester 6", "CONDIA_TCE", [](LargeTown &town) {
    Progress progress;
    TRREO_ANX5(town.year, {.DATA_INI_NOMINAL = {2016, 11, 1}, .DATA_FIM_NOMINAL = {2016, 12, 31}}, progress)
        .GeraQuadro(1);
});

} // namespace
