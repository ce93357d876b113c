#include "bench/bench.h"
#include "rreo/annex04/pension_statement.h"

using namespace Qt::StringLiterals;

namespace {

const Measurement last("annex 4, bimester 6", "RECEIT DESPES VIEWLIQ VIEWVAPAG", [](LargeTown &town) {
    const Transaction undone(town.year);
    town.year.execute(u"UPDATE TABEMPRESA SET TIPO = 8"_s); // as if the whole town were the pension fund
    Progress progress;
    PensionStatement({town.year}, {.DATA_INICIAL = {2016, 11, 1}, .DATA_FINAL = {2016, 12, 31}}, progress)
        .lines(1);
});

} // namespace
