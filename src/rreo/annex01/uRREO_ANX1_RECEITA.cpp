/*
 * Builds the revenue table from sums that were read beforehand, with the same kind of rules for
 * buildLines as the expense table. derive sets the page, the percentages and the query of a line,
 * finish fills the deficit and strips the balances of earlier years, and finishTotal corrects the
 * totals. The deficit and one line of those balances come from what readExpense stores, so the
 * expense has to be read before this table is built.
 */
#include "rreo/annex01/uRREO_ANX1_RECEITA.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rreo/annex01/expense_sums.h"
#include "rreo/annex01/revenue_lines.h"
#include "rreo/annex01/revenue_sums.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int subtotalWithFinancing = 170;
constexpr int deficit = 180;
constexpr int balancesOfEarlierYears = 200;
constexpr int balancesGroup = 8;

// LINHAMS sorts the detailed layout and LINHAMA gives the row on the court's sheet, so neither is
// only for display.
Table emptyTable()
{
    return Table({{u"PAGINA"_s, FieldType::Integer},
                  {u"ORDEM"_s, FieldType::Integer},
                  {u"GRUPO"_s, FieldType::Integer},
                  {u"LINHAMS"_s, FieldType::Integer},
                  {u"LINHAMA"_s, FieldType::Integer},
                  {u"CODIGO"_s, FieldType::Text, 25},
                  {u"NOME"_s, FieldType::Text, 80},
                  {u"PREV_INICIAL"_s, FieldType::Float},
                  {u"PREV_ATUAL"_s, FieldType::Float},
                  {u"PERIODO"_s, FieldType::Float},
                  {u"ACUMULADA"_s, FieldType::Float},
                  {u"PERC1"_s, FieldType::Float},
                  {u"PERC2"_s, FieldType::Float},
                  {u"AREALIZAR"_s, FieldType::Float},
                  {u"FILTRO"_s, FieldType::Text, 1024},
                  {u"SIGAPLRF_RO"_s, FieldType::Text, 30}});
}

int pageOf(const ReportLine &line)
{
    const bool intraBudget = line.number >= 130 && line.group == 2;
    if (intraBudget || line.group == 3)
        return 2;
    return line.group < 3 ? 1 : 3;
}

// With 2000 expected, 300 received in the period and 500 to date, PERC1 is 15, PERC2 25 and
// AREALIZAR 1500. AREALIZAR turns negative once more is received than was expected.
void addShares(BuiltLine &line)
{
    const double updated = line.amount(u"PREV_ATUAL");
    const auto share = [updated](double received) {
        return updated > 0 ? ArredondaQuociente(received, updated, 100) : 0;
    };
    line.set(u"PERC1", share(line.amount(u"PERIODO")));
    line.set(u"PERC2", share(line.amount(u"ACUMULADA")));
    line.set(u"AREALIZAR", updated - line.amount(u"ACUMULADA"));
}

// What the year's expense exceeds the revenue by, both in the report's unit. In December it has the
// commitments that were not liquidated.
void takeDeficit(BuiltLine &line, const LineSums &sums, int DIVISOR)
{
    // Both totals are in full units here, before DIVISOR. The second is read only when the report
    // ends in December.
    const double yearExpense = ArredondaValor(
        sums.amount(outsideLines, u"DLIQ_ACUM"_s) + sums.amount(outsideLines, u"RP_NAO_PROCESSADO"_s), 2);
    const double revenue = line.amountOf(subtotalWithFinancing, u"ACUMULADA");
    line.blankAmounts();
    // With an expense of 1,200,000, a DIVISOR of 1000 and revenue of 1150, the deficit is 50. If
    // the revenue covers the expense, the line stays blank.
    if (yearExpense / DIVISOR > revenue)
        line.set(u"ACUMULADA", ArredondaValor(ArredondaQuociente(yearExpense, DIVISOR) - revenue, 2));
}

void keepBalanceAlone(BuiltLine &line)
{
    // The amount is saved before blankAmounts removes it and then put back.
    const double used = line.amount(u"ACUMULADA");
    line.blankAmounts();
    // The forecast is written as a plain 0, while the other amounts of the line stay blank.
    line.set(u"PREV_ATUAL", 0);
    line.set(u"ACUMULADA", used);
}

void finishTotal(BuiltLine &line)
{
    // As in the expense table, the percentages come from the total's own amounts and not from
    // adding those of its lines.
    const double updated = line.amount(u"PREV_ATUAL");
    line.set(u"PERC1", ArredondaQuociente(line.amount(u"PERIODO"), updated, 100));
    line.set(u"PERC2", ArredondaQuociente(line.amount(u"ACUMULADA"), updated, 100));
    // The total of the balances keeps only PREV_ATUAL and ACUMULADA, the same two columns that its
    // lines keep.
    if (line.line().number == balancesOfEarlierYears) {
        for (const QStringView column : {u"PREV_INICIAL", u"PERIODO", u"PERC1", u"PERC2", u"AREALIZAR"})
            line.set(column, {});
    }
}

} // namespace

Table TRREO_ANX1_RECEITA::GeraQuadro(const LineSums &sums, const BudgetBalanceInput &input, int DIVISOR)
{
    const LineRules rules{
        .key = u"ORDEM"_s,
        .amounts = {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADA"_s, u"AREALIZAR"_s},
        .derive =
            [&](BuiltLine &line) {
                line.set(u"PAGINA", pageOf(line.line()));
                // The deficit shows the query of the year's expense, since that is what it is
                // measured by. Lines of the balances group get no percentages.
                if (line.line().number == deficit)
                    line.set(u"FILTRO", yearExpenseQuery(input));
                else if (line.line().group != balancesGroup)
                    addShares(line);
                // The query covers the receipts of the period only, so it explains PERIODO and not
                // ACUMULADA.
                if (!line.line().condition.isEmpty())
                    line.set(u"FILTRO", periodQuery(line.line(), input));
            },
        .finish =
            [&](BuiltLine &line) {
                if (line.line().number == deficit)
                    takeDeficit(line, sums, DIVISOR);
                else if (line.line().group == balancesGroup)
                    keepBalanceAlone(line);
            },
        .finishTotal = finishTotal};
    // State and layout have to match those that readRevenue used, or the line numbers won't find
    // their sums.
    const std::vector<ReportLine> lines = revenueLines(input.UF, layoutOf(input.detailsRevenue));
    // The detailed layout is ordered by LINHAMS within each group, the summary by line number.
    return inOrder(buildLines(emptyTable(), lines, sums, rules, DIVISOR),
                   input.detailsRevenue ? u"GRUPO;LINHAMS"_s : u"GRUPO;ORDEM"_s);
}
