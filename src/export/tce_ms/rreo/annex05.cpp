/*
 * Fills RREO annex V from the stored results, whose GRUPO decides whether a line has two or three
 * columns. The target is taken from a second table.
 */
#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines = u"1-10>1-10; 11>99; 12-14>19-21; 15-22>23-30";
const QString target = u"99"_s; // typed, in a table of its own

constexpr BlockColumns columns[] = {
    {u"1,3", u"EXER_ANT BIM_ANT BIM_ATUAL"},
    {u"2", u"BIM_ANT BIM_ATUAL"},
};

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO5(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &result = run.source.require(u"RREO_ANEXO05_AUX"_s);
    const Table &targets = run.source.require(u"RREO_ANEXO05_METAFISCAL"_s);
    return filledPlain(run, u"ID_ANX5_RREO_2013"_s, [&](const QString & /*group*/, const QString &line) {
        const QString key = keys.key(line);
        // Tested before the lookup by SEQ, as the target is not read from result. The first row is
        // used, and isEmpty() guards the access to it.
        if (key == target)
            return targets.isEmpty() ? lrfZeros(1) : lrfValues(targets, *targets.firstRow(), u"VALOR");
        const std::optional<int> row = findRow(result, u"SEQ", key);
        if (!row)
            return lrfZeros(3);
        if (const auto shown = columnsOf(columns, result.integer(*row, u"GRUPO")))
            return lrfValues(result, *row, *shown);
        // Reached by a row whose GRUPO is not in columns; a missing row has got zeros above.
        run.layoutError(5, line, key);
        return QStringList();
    });
}
