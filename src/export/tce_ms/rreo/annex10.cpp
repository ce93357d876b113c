/*
 * Turns the yearly projection into one list of lines, ordered by ANO and cut off at a last year
 * that depends on the exercise. The same list is then copied into each group of the layout that
 * was chosen.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// The years are compared as text, which works while they have four digits: 2014 gives 2087, 2015
// gives 2088 and 2016 gives 2089.
int lastYear(const QString &MEXER)
{
    if (MEXER < "2015"_L1)
        return 2087;
    return MEXER == "2015"_L1 ? 2088 : 2089;
}

} // namespace

// The layout gives the groups alone: their lines are the years.
std::vector<LrfAnnex> GeraAnexoRREO10(LrfRun &run)
{
    const Table &projection = run.source.require(u"RREO_ANEXO10_MS"_s);
    Cursor years(projection);
    years.setOrder(u"ANO"_s);
    years.setFilter(u"ANO <= %1"_s.arg(lastYear(run.MEXER)));

    std::vector<LrfLine> lines;
    for (const int year : years.rows()) {
        lines.push_back({.exercicio = projection.text(year, u"ANO"),
                         .coluna = lrfValues(projection, year, u"RECEITA DESPESA SALDO RECEITA-DESPESA")});
    }
    std::vector<LrfAnnex> annexes =
        run.layout(run.closesYear() ? u"ID_ANX10_RREO_2013_6B"_s : u"ID_ANX10_RREO_2013"_s);
    for (LrfAnnex &annex : annexes) {
        for (LrfGroup &group : annex.grupos)
            group.linhas = lines;
    }
    return annexes;
}
