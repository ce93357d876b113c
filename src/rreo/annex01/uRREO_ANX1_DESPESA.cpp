#include "rreo/annex01/uRREO_ANX1_DESPESA.h"

#include "annex/lines/line_formula.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rreo/annex01/expense_lines.h"
#include "rreo/annex01/expense_sums.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int subtotalWithFinancing = 80;
constexpr int surplus = 90;
constexpr int total = 100;

const QStringList &amountColumns()
{
    static const QStringList columns{u"DOT_INICIAL"_s, u"CRED_ADD"_s,          u"DOT_ATUAL"_s, u"DEMP_PER"_s,
                                     u"DEMP_ACUM"_s,   u"DLIQ_PER"_s,          u"DLIQ_ACUM"_s, u"SALDO"_s,
                                     u"SALDOEMP"_s,    u"RP_NAO_PROCESSADO"_s, u"DPAG_ACUM"_s};
    return columns;
}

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

int appendLine(Table &table, const ReportLine &line)
{
    return table.append({{u"ORDEM", line.number},
                         {u"GRUPO", line.group},
                         {u"LINHAMA", line.tceMa},
                         {u"CODIGO", line.code.toString()},
                         {u"NOME", line.title.toString()},
                         {u"SIGAPLRF_RO", line.sigap.toString()}});
}

int InsereLinhaDespesa(Table &table, const ReportLine &line, const BalanceSums &sums,
                       const TRREO_ANX1_DESPESA::Input &input)
{
    const int row = appendLine(table, line);
    for (const QString &column : amountColumns())
        table.set(row, column, ArredondaValor(sums.amount(line.number, column), 2));
    const auto amount = [&](QStringView column) { return table.amount(row, column); };
    const auto set = [&](QStringView column, double value) {
        table.set(row, column, ArredondaValor(value, 2));
    };

    const double updated = amount(u"DOT_INICIAL") + amount(u"CRED_ADD");
    const double committed = amount(u"DEMP_ACUM");
    const double liquidated = amount(u"DLIQ_ACUM");
    set(u"DOT_ATUAL", updated);
    set(u"SALDOEMP", updated - committed);
    set(u"SALDO", line.number == pensionReserve ? updated : updated - liquidated);
    table.set(row, u"DEMP_PERC", updated > 0 ? ArredondaQuociente(committed, updated, 100) : 0);
    table.set(row, u"DLIQ_PERC", updated > 0 ? ArredondaQuociente(liquidated, updated, 100) : 0);
    if (input.EMPENHADO_LIQUIDADO) {
        set(u"DLIQ_PER", amount(u"DEMP_PER"));
        set(u"DLIQ_ACUM", committed);
        set(u"DLIQ_PERC", amount(u"DEMP_PERC"));
        set(u"SALDO", amount(u"SALDOEMP"));
    }
    for (const QString &column : amountColumns())
        table.set(row, column, ArredondaQuociente(amount(column), input.DIVISOR));
    return row;
}

// The surplus is what the year's revenue exceeds the liquidated expense by; both are in the report's unit.
void insertSurplus(Table &table, const ReportLine &line, double yearRevenue, int DIVISOR)
{
    Cursor subtotal(table);
    subtotal.locate(u"ORDEM"_s, {subtotalWithFinancing});
    const double expense = subtotal.amount(u"DLIQ_ACUM");
    const int row = appendLine(table, line);
    if (yearRevenue / DIVISOR > expense)
        table.set(row, u"DLIQ_ACUM", ArredondaValor(ArredondaQuociente(yearRevenue, DIVISOR) - expense, 2));
}

void finishTotal(Table &table, int row)
{
    const double updated = table.amount(row, u"DOT_ATUAL");
    table.set(row, u"DLIQ_PERC", ArredondaQuociente(table.amount(row, u"DLIQ_ACUM"), updated, 100));
    table.set(row, u"DEMP_PERC", ArredondaQuociente(table.amount(row, u"DEMP_ACUM"), updated, 100));
    if (table.integer(row, u"ORDEM") == total) {
        for (const QStringView column : {u"DEMP_PERC", u"DLIQ_PERC", u"SALDO", u"SALDOEMP"})
            table.set(row, column, {});
    }
}

void CalculaFormulaDespesa(Table &table, int target, const QString &formula)
{
    static const FormulaRule rule{.key = u"ORDEM"_s, .values = amountColumns(), .finish = finishTotal};
    evaluateFormula(table, rule, target, formula);
}

} // namespace

TRREO_ANX1_DESPESA::Result TRREO_ANX1_DESPESA::GeraQuadro(Connection &connection, const Input &input,
                                                          Progress &progress)
{
    progress.start(7);
    const std::vector<ReportLine> lines =
        expenseLines(input.DETALHA_INTRA ? Layout::Detailed : Layout::Summary);
    const bool showsReservations =
        connection.value(u"SELECT FIRST 1 RD FROM PARAMEDU"_s).toString().startsWith(u'T');
    const BalanceSums sums = readExpense(connection, input, lines, showsReservations, progress);

    Table table = emptyTable();
    for (const ReportLine &line : lines) {
        if (!line.formula.isEmpty()) {
            CalculaFormulaDespesa(table, line.number, line.formula.toString());
        } else if (line.number == surplus) {
            insertSurplus(table, line, sums.amount(wholeYear, u"VAREC"_s), input.DIVISOR);
        } else {
            const int row = InsereLinhaDespesa(table, line, sums, input);
            if (!line.condition.isEmpty())
                table.set(row, u"FILTRO", commitmentQuery(line, input, showsReservations));
        }
    }
    const double yearExpense =
        sums.amount(wholeYear, u"DLIQ_ACUM"_s) + sums.amount(wholeYear, u"RP_NAO_PROCESSADO"_s);
    return {inOrder(table, u"GRUPO;ORDEM"_s), ArredondaValor(yearExpense, 2)};
}
