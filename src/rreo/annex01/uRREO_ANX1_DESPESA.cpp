/*
 * Builds the expense table from sums that were read beforehand. GeraQuadro hands buildLines a set
 * of rules: derive works out balances, percentages and the query of a line, finish fills the
 * surplus, and finishTotal corrects percentages of totals. The surplus compares the year's
 * receipts with the expense, so the sums must already hold the revenue as well. The result is
 * sorted by group and line number.
 */
#include "rreo/annex01/uRREO_ANX1_DESPESA.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rreo/annex01/expense_lines.h"
#include "rreo/annex01/expense_sums.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int subtotalWithFinancing = 80;
constexpr int surplus = 90;
constexpr int total = 100;

// The output files read these columns by name, so a name changed here has to change there too.
Table emptyTable()
{
    return Table({{u"ORDEM"_s, FieldType::Integer},           {u"GRUPO"_s, FieldType::Integer},
                  {u"LINHAMA"_s, FieldType::Integer},         {u"CODIGO"_s, FieldType::Text, 25},
                  {u"NOME"_s, FieldType::Text, 80},           {u"DOT_INICIAL"_s, FieldType::Float},
                  {u"CRED_ADD"_s, FieldType::Float},          {u"DOT_ATUAL"_s, FieldType::Float},
                  {u"DEMP_PER"_s, FieldType::Float},          {u"DEMP_ACUM"_s, FieldType::Float},
                  {u"DEMP_PERC"_s, FieldType::Float},         {u"SALDOEMP"_s, FieldType::Float},
                  {u"DLIQ_PER"_s, FieldType::Float},          {u"DLIQ_ACUM"_s, FieldType::Float},
                  {u"DLIQ_PERC"_s, FieldType::Float},         {u"SALDO"_s, FieldType::Float},
                  {u"RP_NAO_PROCESSADO"_s, FieldType::Float}, {u"DPAG_ACUM"_s, FieldType::Float},
                  {u"FILTRO"_s, FieldType::Text, 1024},       {u"SIGAPLRF_RO"_s, FieldType::Text, 30}});
}

// With 1000 budgeted, 200 of credits, 600 committed and 300 liquidated, DOT_ATUAL is 1200,
// SALDOEMP 600, SALDO 900, DEMP_PERC 50 and DLIQ_PERC 25.
void addBalances(BuiltLine &line, const BudgetBalanceInput &input)
{
    const double updated = line.amount(u"DOT_INICIAL") + line.amount(u"CRED_ADD");
    const double committed = line.amount(u"DEMP_ACUM");
    const double liquidated = line.amount(u"DLIQ_ACUM");
    const auto share = [updated](double spent) {
        // Without a positive budget there is nothing to take a share of, and the percentage is 0.
        return updated > 0 ? ArredondaQuociente(spent, updated, 100) : 0;
    };
    line.set(u"DOT_ATUAL", updated);
    line.set(u"SALDOEMP", updated - committed);
    // The pension reserve keeps its whole updated budget as its balance, whatever was liquidated.
    line.set(u"SALDO", line.line().number == pensionReserve ? updated : updated - liquidated);
    line.set(u"DEMP_PERC", share(committed));
    line.set(u"DLIQ_PERC", share(liquidated));
    // With this option the committed amounts stand in for the liquidated ones. It must come last,
    // as it copies DEMP_PERC and SALDOEMP, which are set above. DPAG_ACUM is left as it was.
    if (input.EMPENHADO_LIQUIDADO) {
        line.set(u"DLIQ_PER", line.amount(u"DEMP_PER"));
        line.set(u"DLIQ_ACUM", committed);
        line.set(u"DLIQ_PERC", line.amount(u"DEMP_PERC"));
        line.set(u"SALDO", line.amount(u"SALDOEMP"));
    }
}

// What the year's revenue exceeds the expense by, both in the report's unit. In December the expense has the
// commitments that were not liquidated, as that of the deficit has: a year has one or the other.
void takeSurplus(BuiltLine &line, double yearRevenue, const BudgetBalanceInput &input, int DIVISOR)
{
    line.blankAmounts();
    double expense = line.amountOf(subtotalWithFinancing, u"DLIQ_ACUM");
    // Under that option DLIQ_ACUM already holds all that was committed, and adding the unprocessed
    // part would count it twice.
    if (!input.EMPENHADO_LIQUIDADO)
        expense = ArredondaValor(expense + line.amountOf(subtotalWithFinancing, u"RP_NAO_PROCESSADO"), 2);
    // The receipts come straight from the sums and are still undivided, unlike the expense. With
    // receipts of 1,000,000, a DIVISOR of 1000 and an expense of 900, the surplus is 100.
    if (yearRevenue / DIVISOR > expense)
        line.set(u"DLIQ_ACUM", ArredondaValor(ArredondaQuociente(yearRevenue, DIVISOR) - expense, 2));
}

// Percentages can't be added up, so a total works them out again from its own amounts.
void finishTotal(BuiltLine &line)
{
    const double updated = line.amount(u"DOT_ATUAL");
    line.set(u"DLIQ_PERC", ArredondaQuociente(line.amount(u"DLIQ_ACUM"), updated, 100));
    line.set(u"DEMP_PERC", ArredondaQuociente(line.amount(u"DEMP_ACUM"), updated, 100));
    // The grand total alone loses its percentages and balances, after they were computed like
    // those of the other totals.
    if (line.line().number == total) {
        for (const QStringView column : {u"DEMP_PERC", u"DLIQ_PERC", u"SALDO", u"SALDOEMP"})
            line.set(column, {});
    }
}

} // namespace

Table TRREO_ANX1_DESPESA::GeraQuadro(const LineSums &sums, const BudgetBalanceInput &input, int DIVISOR)
{
    const LineRules rules{.key = u"ORDEM"_s,
                          .amounts = {u"DOT_INICIAL"_s, u"CRED_ADD"_s, u"DOT_ATUAL"_s, u"DEMP_PER"_s,
                                      u"DEMP_ACUM"_s, u"DLIQ_PER"_s, u"DLIQ_ACUM"_s, u"SALDO"_s,
                                      u"SALDOEMP"_s, u"RP_NAO_PROCESSADO"_s, u"DPAG_ACUM"_s},
                          .derive =
                              [&](BuiltLine &line) {
                                  // The surplus has no budget to balance. Its one amount is set in
                                  // finish.
                                  if (line.line().number != surplus)
                                      addBalances(line, input);
                                  // FILTRO holds the query behind the line's commitments, which
                                  // exists only for a line with a condition.
                                  if (!line.line().condition.isEmpty())
                                      line.set(u"FILTRO", commitmentQuery(line.line(), input));
                              },
                          .finish =
                              [&](BuiltLine &line) {
                                  if (line.line().number == surplus)
                                      takeSurplus(line, sums.amount(outsideLines, u"VAREC"_s), input,
                                                  DIVISOR);
                              },
                          .finishTotal = finishTotal};
    // The layout must be the one that readExpense used, as the sums are found by line number.
    const std::vector<ReportLine> lines = expenseLines(layoutOf(input.detailsExpense));
    return inOrder(buildLines(emptyTable(), lines, sums, rules, DIVISOR), u"GRUPO;ORDEM"_s);
}
