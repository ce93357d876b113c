/*
 * Times the generation of annex 5 for 2016 in a large town, once by fund link and once by fund
 * source; both measurements run the same function and differ just in its flag.
 */
#include "bench/bench.h"
#include "rgf/annex05/TRGFDispCaixaQ5T1.h"

namespace {

void compute(LargeTown &town, bool byFundSource)
{
    Progress progress;
    TRGFDispCaixaQ5T1::GeraQuadro(
        town.year, {.exercise = 2016, .UF = QStringLiteral("GO"), .byFundSource = byFundSource}, progress);
}

const Measurement links(
    "RGF annex 5, by fund link", "DESPES VIEWLIQ VIEWVAPAG CONDIA_TCE",
    [](LargeTown &town) { compute(town, false); }, 3000);
const Measurement sources(
    "RGF annex 5, by fund source", "DESPES VIEWLIQ VIEWVAPAG CONDIA_TCE",
    [](LargeTown &town) { compute(town, true); }, 3000);

} // namespace
