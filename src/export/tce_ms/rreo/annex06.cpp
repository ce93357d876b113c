/*
 * Fills RREO annex VI from the table of the file's own period, choosing the columns by the GRUPO
 * of the row that a line leads to. The target may come from a second table. Lines without a row or
 * columns are reported as layout errors.
 */
#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines =
    u"1-12>1-12; 13-15>20-22; 16-24>30-38; 25-27>40-42; 28-31>50-53; 32-34>60-62; 35>70; "
    "36>80; 37>90; 38-51>150-163; 52>165; 53>170; 54>180; 55>190; 56>200";

constexpr BlockColumns columns[] = {
    {u"1", u"PREV_ATUAL ACUMULADA ACUM_ANTER"},
    {u"3,4,5,6", u"PREV_ATUAL EMPENHO EMPENHO_ANTER ACUMULADA ACUM_ANTER",
     u"PREV_ATUAL EMPENHO EMPENHO_ANTER ACUMULADA ACUM_ANTER RP_NAO_PROCESSADO RP_NAO_PROCESSADO_ANTER"},
    {u"7", u"PREV_ATUAL"},
};
constexpr int target = 7;

// The table of typed amounts may be missing, hence find() and the test for null; without it or its
// row 200 the target is 0.
QStringList typedTarget(LrfRun &run)
{
    const Table *typed = run.source.find(u"RREO_ANEXO06_BIM_DIG"_s);
    const std::optional<int> row = typed ? findRow(*typed, u"SEQ", u"200"_s) : std::nullopt;
    return row ? lrfValues(*typed, *row, u"EMP_BIM_1") : lrfZeros(1);
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO6(LrfRun &run)
{
    const LineMap keys(lines);
    // The period is part of the name: TipoREF 3 reads BIM3_RREO_ANEXO06_SICONFI.
    const Table &result = run.source.require(u"BIM%1_RREO_ANEXO06_SICONFI"_s.arg(run.TipoREF));
    return filledPlain(run, u"ID_ANX6_RREO_2015"_s, [&](const QString & /*group*/, const QString &line) {
        const QString key = keys.key(line);
        if (const std::optional<int> row = findRow(result, u"ORDEM", key)) {
            const int block = result.integer(*row, u"GRUPO");
            // A stored target of 0 counts as not given, and the typed one replaces it.
            if (block == target && result.amount(*row, u"PREV_ATUAL") == 0)
                return typedTarget(run);
            if (const auto shown = columnsOf(columns, block, run.closesYear()))
                return lrfValues(result, *row, *shown);
        }
        run.layoutError(6, line, key);
        return QStringList();
    });
}
