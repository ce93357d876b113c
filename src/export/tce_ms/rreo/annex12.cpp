/*
 * Fills annex 12 from one stored table. The line map gives the ORDEM of a layout line, and the
 * GRUPO of the row found there selects the columns, with one more for some groups when the run
 * closes the year. A line without a row gets zeros where that is expected and is otherwise a
 * layout error.
 */
#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines =
    u"1-9>1-9; 10-15>20-25; 16-18>30-32; 19>40; 20-24>50-54; 25>60; 26>70; 27>80; 28>90; 29-32>100-103; "
    "33-36>110-113; 37>124; 38-43>130-135; 44>140; 45>145; 46>150; 47>155; 48>160; 49>170; 50>180; 51>190; "
    "52-57>201-206; 58>250; 59-63>260-264; 64-69>300-305; 70>350; 71-76>401-406; 78>450";

constexpr QStringView expense = u"PREV_INICIAL PREV_ATUAL PERIODO PERC_EMP ACUMULADA PERC";
constexpr QStringView expenseOfTheYear =
    u"PREV_INICIAL PREV_ATUAL PERIODO PERC_EMP ACUMULADA PERC NPROCESSADO";

constexpr BlockColumns columns[] = {
    {u"1,2,3,4", u"PREV_INICIAL PREV_ATUAL ACUMULADA PERC"},
    {u"5,6,7,8,9,10,11,12,20,80,81", expense, expenseOfTheYear},
    {u"30,40", u"ACUMULADA"},
    {u"50,51", u"PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA NPROCESSADO"},
    {u"60,61,70,71", u"PREV_INICIAL PREV_ATUAL ACUMULADA"},
};

// The subfunctions that have no line of their own.
const QString otherSubfunctions = u"77"_s;

// Years without carried-over or owed expense have no row for it, and neither does line 140 of a town without
// expense that is left out. Nothing: the line should have a row.
std::optional<int> valuesWithoutRow(const QString &key, bool closesYear)
{
    // A key that is not a number becomes 0, which lies in none of the ranges. The counts returned
    // are the widths of the column lists above: five, three, and six or seven for expense.
    const int ORDEM = key.toInt();
    if (ORDEM >= 201 && ORDEM <= 206)
        return 5;
    if ((ORDEM >= 261 && ORDEM <= 264) || (ORDEM >= 302 && ORDEM <= 305))
        return 3;
    if (ORDEM == 140)
        return closesYear ? 7 : 6;
    return std::nullopt;
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO12(LrfRun &run)
{
    const bool closesYear = run.closesYear();
    const LineMap keys(lines);
    const Table &health = run.source.require(u"RREO_ANEXO12_AUX"_s);
    const auto values = [&](const QString & /*group*/, const QString &line) {
        if (line == otherSubfunctions)
            return lrfTotals(health, u"ORDEM >= 407 AND ORDEM <= 449"_s,
                             closesYear ? expenseOfTheYear : expense);
        const QString key = keys.key(line);
        if (const std::optional<int> row = findRow(health, u"ORDEM", key)) {
            // A row whose group is in no column list falls through to the layout error; the zeros
            // are for missing rows alone.
            if (const auto shown = columnsOf(columns, health.integer(*row, u"GRUPO"), closesYear))
                return lrfValues(health, *row, *shown);
        } else if (const std::optional<int> count = valuesWithoutRow(key, closesYear)) {
            return lrfZeros(*count);
        }
        run.layoutError(12, line, key);
        return QStringList();
    };
    return filledPlain(run, closesYear ? u"ID_ANX12_RREO_2015_6B"_s : u"ID_ANX12_RREO_2013"_s, values);
}
