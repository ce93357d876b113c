/*
 * Writes twelve monthly amounts, their sum and PREV_ATUAL for each line of RREO annex III. The
 * months end with the file's period, so the table and the names of its columns depend on whether
 * the file closes the year.
 */
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines = u"1-22>1-22; 23>30; 24>34; 25-26>37-38; 27>45";

// The year's own table has its twelve months, the other one those of both years.
QStringList lastTwelveMonths(const LrfRun &run)
{
    QStringList columns;
    // A period has two months: TipoREF 2 skips 4 and takes VALOR05 to VALOR16. The year's own
    // table has no leading zeros: VALOR1 to VALOR12.
    const int before = run.closesYear() ? 0 : 2 * run.TipoREF.toInt();
    for (int month = before + 1; month <= before + 12; ++month)
        columns << (run.closesYear() ? u"VALOR%1"_s.arg(month) : u"VALOR%1"_s.arg(month, 2, 10, '0'_L1));
    return columns;
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO3(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &revenue =
        run.source.require(run.closesYear() ? u"RREO_ANEXO03_RCL"_s : u"RREO_ANEXO03_PRINT"_s);
    const QStringList months = lastTwelveMonths(run);
    return filledPlain(run, u"ID_ANX3_RREO_2013"_s, [&](const QString & /*group*/, const QString &line) {
        const std::optional<int> row = findRow(revenue, u"SEQ", keys.key(line));
        // Twelve months, the total and PREV_ATUAL.
        if (!row)
            return lrfZeros(14);
        double total = 0;
        for (const QString &month : months)
            total += revenue.amount(*row, month);
        return lrfValues(revenue, *row, months.join(u' '))
               << lrfText(total) << lrfText(revenue.value(*row, u"PREV_ATUAL"));
    });
}
