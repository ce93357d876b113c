/*
 * Fills RREO annex IV, whose blocks show different columns. A layout line becomes a SEQ, the row
 * found has a QUADRO, and that chooses the columns. A line without a row or without columns is
 * reported as a layout error and gets an empty list, not zeros.
 */
#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines = u"1-24>1-24; 25-26>26-27; 27-44>30-47; 45>50; 46-54>60-68; 55>70; 56-59>75-78; "
                              "60-79>80-99; 80>101; 81-84>110-113";

// Listed by QUADRO; a second list of columns is for the file that closes the year. Block 6 has
// ACUMULADO_ANT first, unlike the others with both.
constexpr BlockColumns columns[] = {
    {u"1,7", u"PREV_INICIAL PREV_ATUAL ACUMULADO ACUMULADO_ANT"},
    {u"4", u"ACUMULADO_ANT"},
    {u"2,3,8", u"PREV_INICIAL PREV_ATUAL EMPENHADO EMPENHADO_ANT ACUMULADO ACUMULADO_ANT",
     u"PREV_INICIAL PREV_ATUAL EMPENHADO EMPENHADO_ANT ACUMULADO ACUMULADO_ANT RP_NAO_PROCESSADO "
     "RP_NAO_PROCESSADO_ANT"},
    {u"5", u"ACUMULADO"},
    {u"6", u"ACUMULADO_ANT ACUMULADO"},
};

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO4(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &pension = run.source.require(u"RREO_ANEXO04"_s);
    return filledPlain(run, u"ID_ANX4_RREO_2015"_s, [&](const QString & /*group*/, const QString &line) {
        const QString key = keys.key(line);
        if (const std::optional<int> row = findRow(pension, u"SEQ", key)) {
            if (const auto shown = columnsOf(columns, pension.integer(*row, u"QUADRO"), run.closesYear()))
                return lrfValues(pension, *row, *shown);
        }
        run.layoutError(4, line, key);
        return QStringList();
    });
}
