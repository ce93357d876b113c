/*
 * Fills annex 11 from one stored table: the layout's line is translated to an ORDEM, the row is
 * looked up, and the row's GRUPO decides which columns are shown.
 */
#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines = u"1>1; 2-3>3-4; 4-11>6-13; 12>15";

constexpr BlockColumns columns[] = {
    {u"1,5", u"PREV_ATUAL ACUMULADA SALDO"},
    {u"*", u"PREV_ATUAL EMPENHADAS ACUMULADA PAGAS RP_NAO_PROCESSADOS RP_PAGOS SALDO"},
};

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO11(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &sold = run.source.require(u"RREO_ANEXO11"_s);
    return filledPlain(run, u"ID_ANX11_RREO_2013"_s, [&](const QString & /*group*/, const QString &line) {
        const std::optional<int> row = findRow(sold, u"ORDEM", keys.key(line));
        if (!row)
            return QStringList(7, u"0.0"_s); // with one decimal, in this annex alone
        return lrfValues(sold, *row, *columnsOf(columns, sold.integer(*row, u"GRUPO")));
    });
}
