/*
 * Registers a timing of one carriedOver calculation over a large town, up to 31 December 2016.
 */
#include "bench/bench.h"
#include "rreo/annex07/carried_over.h"

using namespace Qt::StringLiterals;

namespace {

const Measurement last("annex 7, bimester 6", "DESPES VIEWLIQ VIEWVAPAG", [](LargeTown &town) {
    Progress progress;
    carriedOver(town.year, {2016, 12, 31}, u"6"_s, progress);
});

} // namespace
