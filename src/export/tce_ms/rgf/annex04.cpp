/*
 * Fills RGF annex IV from the stored operations, whose ORDEM numbers differ from the layout's.
 */
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rgf/rgf_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines =
    u"1-2>1-2; 3>4; 4>3; 5-16>5-16; 17>16; 18-28>20-30; 29-31>40-42; 32>50; 33>60; 34>70; 35>80; "
    "36>90; 38>100";

} // namespace

std::vector<LrfAnnex> GeraAnexoRGF4(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &operations = run.source.require(u"RGF_ANEXO04"_s);
    return filled(run, u"ID_ANX4_RGF_2013"_s, [&](const QString & /*group*/, const QString &line) {
        const std::optional<int> row = findRow(operations, u"ORDEM", keys.key(line));
        return row ? lrfValues(operations, *row, u"PERIODO ACUMULADO") : lrfZeros(2);
    });
}
