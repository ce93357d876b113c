/*
 * Fills RREO annex VII from a summary, looking up each layout line directly by ORDEM.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

// From the summary that preparedResults() makes, whose lines have the layout's numbers.
std::vector<LrfAnnex> GeraAnexoRREO7(LrfRun &run)
{
    const Table &summary = run.source.require(u"ANX7_MS"_s);
    return filledPlain(run, u"ID_ANX7_RREO_2015"_s, [&](const QString & /*group*/, const QString &line) {
        const std::optional<int> row = findRow(summary, u"ORDEM", line);
        // The twelfth value is a sum of two columns, PR_APAGAR and NP_APAGAR, so a missing row
        // needs twelve zeros, not eleven.
        return row ? lrfValues(
                         summary, *row,
                         u"PR_INSCANTERIOR PR_INSCDEZ PR_PAGO PR_CANC PR_APAGAR NP_INSCANTERIOR NP_INSCDEZ "
                         "NP_LIQUIDADO NP_PAGO NP_CANC NP_APAGAR PR_APAGAR+NP_APAGAR")
                   : lrfZeros(12);
    });
}
