#include "rreo/annex01/uRREO_ANX1_RECEITA.h"

#include "annex/lines/line_formula.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rreo/annex01/revenue_lines.h"
#include "rreo/annex01/revenue_sums.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int subtotalWithFinancing = 170;
constexpr int deficit = 180;
constexpr int balancesOfEarlierYears = 200;
constexpr int balancesGroup = 8;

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

int appendLine(Table &table, const ReportLine &line)
{
    return table.append({{u"PAGINA", pageOf(line)},
                         {u"ORDEM", line.number},
                         {u"GRUPO", line.group},
                         {u"LINHAMS", line.tceMs},
                         {u"LINHAMA", line.tceMa},
                         {u"CODIGO", line.code.toString()},
                         {u"NOME", line.title.toString()},
                         {u"SIGAPLRF_RO", line.sigap.toString()}});
}

void InsereLinhaReceita(Table &table, const ReportLine &line, const BalanceSums &sums,
                        const TRREO_ANX1_RECEITA::Input &input)
{
    const auto sum = [&](const QString &column) { return sums.amount(line.number, column); };
    const double forecast = ArredondaValor(sum(u"PREV_INICIAL"_s), 2);
    const double updated = ArredondaValor(forecast + sum(u"ALTERACAO"_s), 2);
    const double period = ArredondaValor(sum(u"PERIODO"_s), 2);
    const double toDate = ArredondaValor(sum(u"ACUMULADA"_s), 2);
    const auto share = [&](double received) {
        return updated > 0 ? ArredondaQuociente(received, updated, 100) : 0;
    };
    const auto inUnit = [&](double amount) { return ArredondaQuociente(amount, input.DIVISOR); };

    const int row = appendLine(table, line);
    table.set(row, u"PREV_INICIAL", inUnit(forecast));
    table.set(row, u"PREV_ATUAL", inUnit(updated));
    table.set(row, u"PERIODO", inUnit(period));
    table.set(row, u"ACUMULADA", inUnit(toDate));
    table.set(row, u"PERC1", share(period));
    table.set(row, u"PERC2", share(toDate));
    table.set(row, u"AREALIZAR", inUnit(updated - toDate));
    if (!line.condition.isEmpty())
        table.set(row, u"FILTRO", periodQuery(line, input));
}

// The deficit is what the year's expense exceeds the revenue by; both are in the report's unit.
void insertDeficit(Table &table, const ReportLine &line, const TRREO_ANX1_RECEITA::Input &input)
{
    Cursor subtotal(table);
    subtotal.locate(u"ORDEM"_s, {subtotalWithFinancing});
    const double revenue = subtotal.amount(u"ACUMULADA");
    const int row = appendLine(table, line);
    table.set(row, u"FILTRO", yearExpenseQuery(input));
    if (input.yearExpense / input.DIVISOR > revenue) {
        const double expense = ArredondaQuociente(input.yearExpense, input.DIVISOR);
        table.set(row, u"ACUMULADA", ArredondaValor(expense - revenue, 2));
    }
}

void insertBalance(Table &table, const ReportLine &line, const BalanceSums &sums, int DIVISOR)
{
    const int row = appendLine(table, line);
    table.set(row, u"PREV_ATUAL", 0);
    table.set(row, u"ACUMULADA", ArredondaQuociente(sums.amount(line.number, u"ACUMULADA"_s), DIVISOR));
}

void finishTotal(Table &table, int row)
{
    const double updated = table.amount(row, u"PREV_ATUAL");
    table.set(row, u"PERC1", ArredondaQuociente(table.amount(row, u"PERIODO"), updated, 100));
    table.set(row, u"PERC2", ArredondaQuociente(table.amount(row, u"ACUMULADA"), updated, 100));
    if (table.integer(row, u"ORDEM") == balancesOfEarlierYears) {
        for (const QStringView column : {u"PREV_INICIAL", u"PERIODO", u"PERC1", u"PERC2", u"AREALIZAR"})
            table.set(row, column, {});
    }
}

void CalculaFormula(Table &table, int target, const QString &formula)
{
    static const FormulaRule rule{
        .key = u"ORDEM"_s,
        .values = {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADA"_s, u"AREALIZAR"_s},
        .finish = finishTotal};
    evaluateFormula(table, rule, target, formula);
}

} // namespace

Table TRREO_ANX1_RECEITA::GeraQuadro(Connection &connection, const Input &input, Progress &progress)
{
    progress.start(3);
    const std::vector<ReportLine> lines =
        revenueLines(input.UF, input.DETALHA_INTRA ? Layout::Detailed : Layout::Summary);
    const BalanceSums sums = readRevenue(connection, input, lines, progress);

    Table table = emptyTable();
    for (const ReportLine &line : lines) {
        if (!line.formula.isEmpty())
            CalculaFormula(table, line.number, line.formula.toString());
        else if (line.number == deficit)
            insertDeficit(table, line, input);
        else if (line.group == balancesGroup)
            insertBalance(table, line, sums, input.DIVISOR);
        else
            InsereLinhaReceita(table, line, sums, input);
    }
    return inOrder(table, input.DETALHA_INTRA ? u"GRUPO;LINHAMS"_s : u"GRUPO;ORDEM"_s);
}
