#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rgf/rgf_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines = u"1-9>1-9; 10>30; 11>50; 12>60; 13>70; 14>80; 15>90";

// Up to this line the annex counts expense, and after it compares the total with the limits.
constexpr int lastExpense = 10;
const QString netRevenue = u"11"_s;

QStringView columnsOf(const QString &line, bool lastOfYear)
{
    if (line.toInt() <= lastExpense) // what is carried over is known at the end of the year
        return lastOfYear ? u"TOTAL RESTOS" : u"TOTAL =0.00";
    return line == netRevenue ? u"TOTAL =100.00" : u"TOTAL PREV_ATUAL";
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRGF1(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &personnel = run.source.require(u"RGF_ANEXO01_MS"_s);
    return filled(run, u"ID_ANX1_RGF_2015"_s, [&](const QString & /*group*/, const QString &line) {
        const std::optional<int> row = findRow(personnel, u"SEQ", keys.key(line));
        return row ? lrfValues(personnel, *row, columnsOf(line, run.closesYear())) : lrfZeros(2);
    });
}
