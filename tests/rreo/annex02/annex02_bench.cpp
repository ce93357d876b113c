/*
 * Measures the expense by function for November and December 2016 in a large town, from reading
 * subfunctions to building the table.
 */
#include "bench/bench.h"
#include "rreo/annex02/uRREO_ANX2_DESPESA.h"

namespace {

const Measurement last("annex 2, bimester 6", "DESPES VIEWLIQ VIEWVAPAG", [](LargeTown &town) {
    Progress progress;
    const TRREO_ANX2_DESPESA::Input input{.DATA_INICIAL = {2016, 11, 1}, .DATA_FINAL = {2016, 12, 31}};
    TRREO_ANX2_DESPESA::GeraQuadro(readSubfunctions(town.year, input, progress), input);
});

} // namespace
