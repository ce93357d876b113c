/*
 * Builds the town's debt table in two passes. buildLines first turns the sums into lines, while
 * the callbacks describe them and move negative deductions to the insufficiency line. Then the
 * revenue, the shares and the limits are written into rows that already exist, found by their
 * ORDEM. For another unit GeraQuadro calls itself for the whole amounts, from which the shares are
 * taken.
 */
#include "rgf/annex02/uRGF_ANX2.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

enum Line {
    debt = 1,
    deductions = 20,
    netDebt = 30,
    RCL = 40,
    debtShare = 50,
    netDebtShare = 60,
    limit = 70,
    alertLimit = 71,
    insufficiency = 130
};

Table emptyTable()
{
    std::vector<Field> fields{{u"PAGINA"_s, FieldType::Integer}, {u"GRUPO"_s, FieldType::Integer},
                              {u"ORDEM"_s, FieldType::Integer},  {u"LINHAMA"_s, FieldType::Integer},
                              {u"NOME"_s, FieldType::Text, 80},  {u"EXPORTAR"_s, FieldType::Text, 10}};
    for (const QString &balance : townBalances)
        fields.push_back({balance, FieldType::Float});
    for (const Field &field : std::initializer_list<Field>{{u"TIPOGERACAO"_s, FieldType::Text, 1},
                                                           {u"SEMESTRE"_s, FieldType::Integer},
                                                           {u"UNIDADE"_s, FieldType::Integer},
                                                           {u"SIGAPLRF_RO"_s, FieldType::Text, 40},
                                                           {u"FILTRO"_s, FieldType::Text, 1024}})
        fields.push_back(field);
    return Table(std::move(fields));
}

int rowOf(const Table &table, Line line)
{
    return placeOfLine(table, u"ORDEM"_s, line);
}

// The page on which the annex has the line.
int pageOf(int line)
{
    constexpr int contractualDebt = 80;
    constexpr int otherObligations = 120;
    // otherInstalments is tested by itself because GeraQuadro gives it ORDEM 95: it belongs with
    // the lines from 80 to 119 on page 2, even if its own number is 120 or more.
    if (line == otherInstalments || line < otherObligations)
        return line < contractualDebt ? 1 : 2;
    return 3;
}

// Shares are the same in both units: those of the whole amounts.
void writeRevenue(Table &table, const Table &whole, const PeriodRcl &rcl, int divisor)
{
    // The year before stands first, then the periods in order, to run beside townBalances; that
    // list must therefore have at least one entry more than rcl.periods.
    std::vector<double> revenues{rcl.previousYear};
    std::ranges::copy(rcl.periods, std::back_inserter(revenues));
    qsizetype column = 0;
    for (const double revenue : revenues) {
        const QString &balance = townBalances[column++];
        const auto share = [&](Line line) {
            const double amount = whole.amount(rowOf(whole, line), balance);
            // Without revenue there is nothing to divide by, and the share is 0. A debt of 600 on
            // a revenue of 1000 gives 60.
            return revenue > 0 ? ArredondaValor(amount / revenue * 100, 4) : 0;
        };
        table.set(rowOf(table, RCL), balance, ArredondaQuociente(revenue, divisor));
        table.set(rowOf(table, debtShare), balance, share(debt));
        table.set(rowOf(table, netDebtShare), balance, share(netDebt));
    }
}

// Those of the run's own period, which stand in the first column whatever the period is.
void writeLimits(Table &table, const PeriodRcl &rcl, int divisor)
{
    // The 100 of the percentage joins the divisor, so that one quotient does both. A revenue of
    // 50,000,000 in thousands gives 50,000,000 * 120 / 100,000 = 60,000, and 54,000 for the alert.
    for (const auto &[line, percentage] : {std::pair{limit, 120}, {alertLimit, 108}})
        table.set(rowOf(table, line), u"QUADR1",
                  ArredondaQuociente(rcl.chosen() * percentage, 100 * divisor));
}

} // namespace

Table TRGF_ANX2::GeraQuadro(const LineSums &sums, const DebtInput &input, int divisor)
{
    const bool semester = input.period.kind == RunPeriod::Kind::Semester;
    const auto describe = [&](BuiltLine &line) {
        line.set(u"PAGINA", pageOf(line.line().number));
        line.set(u"TIPOGERACAO", semester ? u"S"_s : u"Q"_s);
        line.set(u"SEMESTRE", static_cast<int>(input.period.closingMonths().size()));
        line.set(u"UNIDADE", divisor);
        line.set(u"FILTRO", townAccounts(line.line()));
    };

    // Where the deductions are negative, money is missing: that doesn't enlarge the debt, but it is told.
    QHash<QString, double> missing;
    const auto keepMissing = [&missing](BuiltLine &total) {
        if (total.line().number != deductions)
            return;
        for (const QString &balance : townBalances) {
            // Deductions of -50 leave 50 as missing and 0 in the total; deductions of 30 leave 0
            // and 30.
            missing[balance] = std::max(0.0, -total.amount(balance));
            total.set(balance, std::max(0.0, total.amount(balance)));
        }
    };
    const auto finish = [&missing](BuiltLine &line) {
        if (line.line().number == otherInstalments)
            line.set(u"ORDEM", 95);
        if (line.line().number != insufficiency)
            return;
        // Relies on keepMissing having run for the deductions; a balance that it hasn't reached
        // reads as 0 here.
        for (const QString &balance : townBalances)
            line.set(balance, missing[balance]);
    };

    Table table = buildLines(emptyTable(), townDebtLines(), sums,
                             {.key = u"ORDEM"_s,
                              .amounts = townBalances,
                              .derive = describe,
                              .finish = finish,
                              .finishTotal = keepMissing},
                             divisor);
    // Has to follow buildLines, since the shares need the debt and the net debt already summed.
    // The inner call has divisor 1, so the recursion ends after one step.
    writeRevenue(table, divisor == 1 ? table : GeraQuadro(sums, input), input.rcl, divisor);
    writeLimits(table, input.rcl, divisor);
    table.acceptChanges();
    return table;
}
