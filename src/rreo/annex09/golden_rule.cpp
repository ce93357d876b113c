/*
 * Reads credit revenue and capital expense from the books, spreads them over six fixed lines and
 * splits these into three tables. until() first gathers the sums by line number and column, then
 * buildLines() applies them to the lines with the rules given here for balances, totals and last
 * touches. The group of a line decides the table it ends in. The column names are shared with the
 * report and the exports, and ACUMULADA changes its meaning with the group: receipts for revenue,
 * unprocessed remnants for expense, the difference for the result.
 */
#include "rreo/annex09/golden_rule.h"

#include "annex/lines/build_lines.h"
#include "annex/lines/in_thousands.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

// These values are compared with the GRUPO of the rows, and the numbers below with the first entry
// of the lines, so a renumbered line needs its number changed here as well.
enum Group { Revenue = 1, Expense, Result };
enum Number { CreditOperations = 1, CapitalExpense = 2, RuleResult = 6 };

// The conditions name the table they filter, so one fits only queries that include that table.
// That is why capital expense has two: DESPES for appropriations, commitments and liquidations,
// DESDIS for credits and remnants.
const QString isCredit = u"RECDIS.CODRE LIKE '21%'"_s;
const QString isCapital = u"DESPES.CATEC LIKE '4%'"_s;
const QString isCapitalLine = u"DESDIS.CATEC LIKE '4%'"_s;
const QString isOrdinaryCapital = u"DESDIS.EXTRA = 'N' AND "_s + isCapitalLine;

// number, part, title, code, condition, row in Maranhão, code in Rondônia, the publisher's code
constexpr ReportLine lines[] = {
    {1, Revenue, u"RECEITAS DE OPERAÇÃO DE CRÉDITO (I)", u"2100.00.00", u"", 12, u"0111010100000000",
     u"OperCredit"},
    {2, Expense, u"DESPESAS DE CAPITAL", u"4.00.00.00", u"", 17, u"0111020200000000", u"Desp Capit"},
    {3, Expense, u" ( - ) Incentivos Fiscais a Contribuinte", u"4.00.00.01", u"", 18, u"0111020201000000",
     u"Ince Contr"},
    {4, Expense, u" ( - ) Incentivos Fiscais a Contribuinte por Instituições Financeiras", u"4.00.00.02", u"",
     19, u"0111020202000000", u"Ince InFin"},
    {5, Expense, u"DESPESAS DE CAPITAL LÍQUIDA (II)", u"4.00.00.00", u"", 20, u"0111020300000000"},
    total(5, u"2+"),
    {6, Result, u"RESULTADO PARA APURAÇÃO DA REGRA DE OURO (III) = (I - II)", u"DIFERENCA", u"", 0,
     u"0111020400000000"},
    total(6, u"1+2-"),
};

// These are the columns that take part in totals and in the conversion to thousands. An amount
// column that is missing here gets neither.
const QStringList &amountColumns()
{
    static const QStringList columns{u"PREV_ATUAL"_s, u"EMPENHADO"_s, u"PERIODO"_s, u"ACUMULADA"_s,
                                     u"SALDO"_s};
    return columns;
}

Table emptyTable()
{
    std::vector<Field> fields{{u"NATUR"_s, FieldType::Text, 1},     {u"GRUPO"_s, FieldType::Integer},
                              {u"ORDEM"_s, FieldType::Integer},     {u"CODIGO"_s, FieldType::Text, 20},
                              {u"NOME"_s, FieldType::Text, 80},     {u"EXPORTAR"_s, FieldType::Text, 10},
                              {u"PREV_INICIAL"_s, FieldType::Float}};
    for (const QString &column : amountColumns())
        fields.push_back({column, FieldType::Float});
    fields.push_back({u"LINHAMA"_s, FieldType::Integer});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return Table(std::move(fields));
}

LineSums readBooks(Connection &connection, QDate last, Progress &progress)
{
    // Only an end is set; the reads without it, the forecast and the appropriations, take no
    // account of the day.
    const Days toDate{.last = last};
    LineSums sums;
    progress.start(3);
    // The updated forecast has two sources: the forecast itself and its changes up to the day.
    // Expense does likewise with appropriations and credits.
    sums.read(connection, forecast(u"RECDIS"_s), {{CreditOperations, u"PREV_ATUAL"_s, isCredit}});
    sums.read(connection, forecastChanges(), {{CreditOperations, u"PREV_ATUAL"_s, isCredit, toDate}});
    sums.read(connection, receipts(), {{CreditOperations, u"ACUMULADA"_s, isCredit, toDate}});
    progress.step();
    sums.read(connection, appropriations(u"DESORC"_s), {{CapitalExpense, u"PREV_ATUAL"_s, isCapital}});
    sums.read(connection, credits(), {{CapitalExpense, u"PREV_ATUAL"_s, isCapitalLine, toDate}});
    sums.read(connection, commitments(), {{CapitalExpense, u"EMPENHADO"_s, isCapital, toDate}});
    sums.read(connection, liquidations(), {{CapitalExpense, u"PERIODO"_s, isCapital, toDate}});
    progress.step();
    // Remnants are read only for a run that ends on 31 December. A run to 31 October leaves
    // ACUMULADA of the expense without a source.
    if (last.month() == 12 && last.day() == 31) {
        sums.read(connection, stillToPay(last, u"NPROCESSADO"_s),
                  {{CapitalExpense, u"ACUMULADA"_s, isOrdinaryCapital}});
    }
    // This step stands outside the condition, so the progress reaches its three steps on other
    // days too.
    progress.step();
    return sums;
}

// For people who want to know where the amount of a line comes from.
QString queryOf(int line, QDate last)
{
    // Only the two lines that are read from the books have a query; the others get an empty text.
    if (line == CreditOperations)
        return plainQuery(receipts(), {.condition = isCredit, .days = {.last = last}});
    if (line == CapitalExpense)
        return plainQuery(stillToPay(last, u"NPROCESSADO"_s), {.condition = isOrdinaryCapital});
    return {};
}

void addBalance(BuiltLine &line)
{
    // Revenue is measured by what was received, expense by what was committed: 1000 forecast less
    // 400 received leaves 600, and 800 appropriated less 500 committed leaves 300.
    const bool revenue = line.line().group == Revenue;
    line.set(u"SALDO", line.amount(u"PREV_ATUAL") - line.amount(revenue ? u"ACUMULADA" : u"EMPENHADO"));
}

// What was received less what was committed.
void finishResult(BuiltLine &total)
{
    // Net expense is a total as well and passes through here; it keeps its sums as they are.
    if (total.line().number != RuleResult)
        return;
    const double received = total.amountOf(CreditOperations, u"ACUMULADA");
    total.set(u"ACUMULADA", ArredondaValor(received + total.amount(u"EMPENHADO"), 2));
    total.set(u"PERIODO", 0);
    total.set(u"EMPENHADO", {});
}

Table partOf(const Table &all, Group group)
{
    Table part(all.fields());
    // Whole rows are copied with the same fields, so the parts differ only in which lines they
    // hold.
    for (const int row : all.rows()) {
        if (all.integer(row, u"GRUPO") == group)
            part.appendRow(all.values(row));
    }
    part.acceptChanges();
    return part;
}

} // namespace

GoldenRule GoldenRule::until(QDate last, Connection &connection, Progress &progress)
{
    const LineSums sums = readBooks(connection, last, progress);
    LineRules rules{
        .key = u"ORDEM"_s, .amounts = amountColumns(), .derive = addBalance, .finishTotal = finishResult};
    // The day is captured by value because the query text of a line depends on it.
    rules.finish = [last](BuiltLine &line) {
        const bool revenue = line.line().group == Revenue;
        // Only revenue is marked C; the lines of the other groups get D.
        line.set(u"NATUR", revenue ? u"C"_s : u"D"_s);
        line.set(u"FILTRO", queryOf(line.line().number, last));
        // Revenue has no commitments, so the column is emptied instead of showing a zero.
        if (revenue)
            line.set(u"EMPENHADO", {});
    };
    const Table all = buildLines(emptyTable(), lines, sums, rules);
    return {partOf(all, Revenue), partOf(all, Expense), partOf(all, Result)};
}

GoldenRule GoldenRule::thousands() const
{
    // Balances and the result are converted like the other amounts, not worked out again from the
    // converted ones.
    return {inThousands(revenue, amountColumns()), inThousands(expense, amountColumns()),
            inThousands(result, amountColumns())};
}
