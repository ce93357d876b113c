/*
 * Fills RGF annex III by looking up each layout line in the SEQ column of the stored guarantees.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rgf/rgf_builders.h"

using namespace Qt::StringLiterals;

std::vector<LrfAnnex> GeraAnexoRGF3(LrfRun &run)
{
    const Table &guarantees = run.source.require(u"RGF_ANEXO03_MA"_s);
    const bool quadrimesters = run.TipoPER == "QUA"_L1;
    // EXER_ANT and one column for each period: four or three names, as many as the zeros written
    // for a missing row.
    const QStringView columns = quadrimesters ? u"EXER_ANT QUADR1 QUADR2 QUADR3" : u"EXER_ANT QUADR1 QUADR2";
    return filled(run, u"ID_ANX3_RGF_2015"_s, [&](const QString & /*group*/, const QString &line) {
        if (line == "19"_L1) // corrective measures, which have no amount
            return lrfZeros(1);
        const std::optional<int> row = findRow(guarantees, u"SEQ", line);
        return row ? lrfValues(guarantees, *row, columns) : lrfZeros(quadrimesters ? 4 : 3);
    });
}
