/*
 * Times the calculation of annex 11 up to the end of 2016 on a large town's books.
 */
#include "bench/bench.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

namespace {

const Measurement year(
    "annex 11", "DESPES VIEWLIQ VIEWVAPAG",
    [](LargeTown &town) {
        Progress progress;
        TRREO_ANX11_REC_DES(town.year, {.DATA_FINAL = {2016, 12, 31}}, progress).GeraQuadro();
    },
    2000);

} // namespace
