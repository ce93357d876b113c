/*
 * Lays the revenue lines of two exercises out in one table of 24 month columns and a forecast. The
 * typed lines come first, with their formulas settled and their amounts divided; then `previous`
 * goes in from column 1 and `year` from column 13. Formulas are computed only after that, so that
 * they take in typed and stored amounts alike.
 */
#include "annex/net_revenue/twenty_four_months.h"

#include "annex/lines/typed_months.h"
#include "annex/net_revenue/revenue_lines.h"
#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/typed_formulas.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "platform/data/layout.h"

using namespace Qt::StringLiterals;

namespace {

QStringList monthColumns()
{
    return columnNames(u"VALOR"_s, 24, 2);
}

QStringList amountColumns()
{
    return monthColumns() << u"PREV_ATUAL"_s;
}

// Formulas that a line had in another state or in earlier years: nobody typed them.
bool isOutdated(int line, const QString &formula)
{
    // The longer formula equals rcl::allDeductions: not counted as typed, it is put back by
    // typedLines(), except in MS.
    if (line == rcl::deductions)
        return formula == "34+37+38+"_L1 || formula == "34+37+38+39+40+"_L1;
    return line == rcl::ofServants && formula == "35+36+"_L1;
}

// The formulas as they were typed, an empty one too; none when the data are older than formulas.
std::map<int, QString> typedFormulas(const Table &lines)
{
    std::map<int, QString> formulas;
    for (const int row : lines.rows()) {
        const QString formula = lines.text(row, u"CALCULO");
        if (!isOutdated(lines.integer(row, u"SEQ"), formula))
            formulas[row] = formula;
    }
    // When only empty formulas are left they say nothing, and the map is dropped; beside a filled
    // one, an empty formula was typed so and is kept.
    const bool known = std::ranges::any_of(formulas, [](const auto &each) { return !each.second.isEmpty(); });
    return known ? formulas : std::map<int, QString>();
}

// The typed lines, with the texts that the state has today.
Table typedLines(const NetRevenueInput &input, int DIVISOR_RCL)
{
    Table lines = withLayout(input.typed, rclDadosFields());
    // Read before SincronizaDadosRCL(), which may replace CALCULO; the loop after it puts the
    // typed ones back by row number.
    const std::map<int, QString> formulas = typedFormulas(lines);
    SincronizaDadosRCL(lines, CriaConfPadraoRCL(input.UF_RCL));
    for (const auto &[row, formula] : formulas)
        lines.set(row, u"CALCULO", formula);
    for (const int row : lines.rows()) {
        const int line = lines.integer(row, u"SEQ");
        if (line == 35 || line == 36) { // the report had them once
            lines.remove(row);
            continue;
        }
        if (line == rcl::deductions && !formulas.contains(row) && input.UF_RCL != "MS"_L1)
            lines.set(row, u"CALCULO", rcl::allDeductions.toString());
        // In other runs a court's own line stays in the table, but its typed amounts become zero.
        const bool counts = input.asTheCourtAsks || !isAskedByCourts(input.UF_RCL, line);
        for (const QString &column : amountColumns()) {
            const double typed = counts ? lines.amount(row, column) : 0;
            lines.set(row, column, ArredondaQuociente(typed, DIVISOR_RCL));
        }
    }
    return lines;
}

void addExercise(Table &lines, const Table &exercise, int firstColumn)
{
    addMonths(lines, exercise, u"SEQ"_s, firstColumn);
    Cursor line(lines);
    // The forecast is set, not added: `year` comes second and replaces that of `previous` and the
    // typed one.
    for (const int row : exercise.rows()) {
        if (line.locate(u"SEQ"_s, {exercise.value(row, u"SEQ")}))
            lines.set(line.row(), u"PREV_ATUAL", exercise.value(row, u"PREV_ATUAL"));
    }
}

} // namespace

Table twentyFourMonths(const NetRevenueInput &input, const Table &previous, const Table &year,
                       int DIVISOR_RCL)
{
    Table lines = typedLines(input, DIVISOR_RCL);
    addExercise(lines, previous, 1);
    addExercise(lines, year, 13);
    computeLines(lines, amountColumns());
    return inOrder(lines, u"SEQ"_s);
}

std::array<double, 12> lastTwelveMonths(const Table &months, int row, int lastMonth)
{
    // Month 4 reads indexes 4 to 15, May of the year before to April. `lastMonth` must be 0 to 12,
    // since 12 already ends at index 23, the last.
    std::array<double, 12> amounts;
    for (std::size_t i = 0; i < amounts.size(); ++i)
        amounts[i] = months.amount(row, monthColumns()[lastMonth + static_cast<int>(i)]);
    return amounts;
}
