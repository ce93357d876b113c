/*
 * Builds the table of the statement from the sums read from the books. educationTable appends a
 * total for each rule to the layout's lines and gives buildLines two callbacks: completeLine adds
 * titles, percentages and FUNDEB results, and finishTotal turns the sums of a formula into what
 * its rule asks for. Some lines then take in unprocessed amounts at the close of the year.
 * inThousands works on a finished table and returns a changed copy.
 */
#include "rreo/annex08/education_table.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

// The columns that hold money. writeToDateAlone clears them and inThousands divides them, so
// PERCENTUAL and PERCENTUAL_EMP must stay off this list.
const QStringList amounts{u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"EMPENHADO_PER"_s, u"EMPENHADO_ACUM"_s,
                          u"PERIODO"_s,      u"ACUMULADO"_s,  u"RESTOS"_s};

Table emptyTable(const EducationLayout &layout)
{
    std::vector<Field> fields{{u"QUADRO"_s, FieldType::Integer},
                              {u"SEQ"_s, FieldType::Integer},
                              {u"NOME"_s, FieldType::Text, 255},
                              {u"EXPORTAR"_s, FieldType::Text, 10}};
    for (const QString &name :
         {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"EMPENHADO_PER"_s, u"EMPENHADO_ACUM"_s, u"PERCENTUAL_EMP"_s,
          u"PERIODO"_s, u"ACUMULADO"_s, u"RESTOS"_s, u"PERCENTUAL"_s})
        fields.push_back({name, FieldType::Float});
    for (const QString &name : {u"LINHAMA"_s, u"LINHARR"_s, u"LINHAMS"_s, u"BIM"_s, u"UNIDADE"_s})
        fields.push_back({name, FieldType::Integer});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 40});
    if (layout.numberedForRioGrandeDoNorte)
        fields.push_back({u"LINHA_RN"_s, FieldType::Integer});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    return Table(std::move(fields));
}

// A bimester that ends in April gives 4 / 2 = 2, a month gives its own number, and other periods
// give 0.
int placeInYear(const RunPeriod &period)
{
    switch (period.kind) {
    case RunPeriod::Kind::Bimester:
        return period.last.month() / 2;
    case RunPeriod::Kind::Month:
        return period.last.month();
    default:
        return 0;
    }
}

double shareOfBudget(double spent, double budget)
{
    return spent > 0 && budget > 0 ? ArredondaQuociente(spent, budget, 100) : 0;
}

void writeBudgetShares(BuiltLine &line)
{
    const double budget = line.amount(u"PREV_ATUAL");
    line.set(u"PERCENTUAL", shareOfBudget(line.amount(u"ACUMULADO"), budget));
    line.set(u"PERCENTUAL_EMP", shareOfBudget(line.amount(u"EMPENHADO_ACUM"), budget));
}

// Both amounts may be negative, as where more was given back than came in.
void writeForecastShare(BuiltLine &line)
{
    const double received = line.amount(u"ACUMULADO");
    const double forecast = line.amount(u"PREV_ATUAL");
    // Two negative amounts have a positive quotient, so the sign is put back: -30 received of -120
    // forecast shows -25.
    const double share = ArredondaQuociente(received, forecast, 100);
    line.set(u"PERCENTUAL", received < 0 && forecast < 0 ? -share : share);
}

void writeToDateAlone(BuiltLine &line, double amount)
{
    // This clears ACUMULADO as well, so callers must read what they need from the line before they
    // call.
    for (const QString &column : amounts)
        line.set(column, 0);
    line.set(u"ACUMULADO", amount);
}

void takeQuarter(BuiltLine &line)
{
    // The percentage comes first, from the whole amounts, so the rounding of the quarters can't
    // shift it. With 100 received of 400 forecast it is 25, and the amounts become 25 and 100.
    writeForecastShare(line);
    for (const QStringView column : {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADO"})
        line.set(column, ArredondaQuociente(line.amount(column), 4));
}

void writeMinimum(BuiltLine &line, double revenue)
{
    // Read before the line is cleared. Spending of 240 with 10 unprocessed, on revenue of 1000,
    // puts 25 into all five columns below.
    const double spent = line.amount(u"ACUMULADO") + line.amount(u"RESTOS");
    writeToDateAlone(line, 0);
    for (const QStringView column : {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADO", u"PERCENTUAL"})
        line.set(column, ArredondaQuociente(spent, revenue, 100));
}

void sayWhetherGained(BuiltLine &line)
{
    const bool gained = line.amount(u"ACUMULADO") > 0;
    const QString result = gained ? u"ACRÉSCIMO RESULTANTE"_s : u"DECRÉSCIMO RESULTANTE"_s;
    line.set(u"NOME", line.text(u"NOME").replace(u"RESULTADO LÍQUIDO"_s, result));
}

// What the rule makes of the sums that its formula wrote into the line.
void finishTotal(BuiltLine &line, const LineRule &rule)
{
    const double sum = line.amount(u"ACUMULADO");
    // Taken before the switch, since the cases overwrite the line. If the line in `of` comes from
    // a rule itself, that rule has to stand earlier in the layout.
    const double whole = line.amountOf(rule.of, u"ACUMULADO");
    switch (rule.rule) {
    case Rule::total:
        writeBudgetShares(line);
        break;
    case Rule::fundebResult:
        writeBudgetShares(line);
        sayWhetherGained(line);
        break;
    case Rule::toDate:
        writeToDateAlone(line, sum);
        break;
    case Rule::share:
        writeToDateAlone(line, ArredondaQuociente(sum, whole, 100));
        break;
    case Rule::wholeShare:
        writeToDateAlone(line, ArredondaQuociente(sum + line.amount(u"RESTOS"), whole, 100));
        break;
    case Rule::rest:
        // With nothing to divide by, the whole 100 % counts as left. Otherwise 150 used of 200
        // leaves 25.
        writeToDateAlone(line, whole == 0 ? 100 : ArredondaQuociente(whole - sum, whole, 100));
        break;
    case Rule::quarter:
        takeQuarter(line);
        break;
    case Rule::minimum:
        writeMinimum(line, whole);
        break;
    }
}

bool sumsFrom(const EducationLayout &layout, int line, Books books)
{
    return std::ranges::any_of(layout.conditions, [line, books](const LineCondition &condition) {
        return condition.line == line && condition.books == books;
    });
}

// What a line has besides its sums.
void completeLine(BuiltLine &line, const EducationLayout &layout, const EducationSums &sums,
                  const Table &limit, const RunPeriod &period)
{
    const int number = line.line().number;
    const int year = period.last.year();
    line.set(u"NOME", line.text(u"NOME")
                          .replace("%1"_L1, QString::number(year - 1))
                          .replace("%2"_L1, QString::number(year)));
    line.set(u"BIM", placeInYear(period));
    line.set(u"UNIDADE", 1);
    line.set(u"PERCENTUAL_EMP", 0);
    if (const auto query = sums.queries.find(number); query != sums.queries.end())
        line.set(u"FILTRO", query->second);

    // The position in uncovered is also the row in the limit table, so both must keep the same
    // order. This has to precede the percentages below, which are worked out from ACUMULADO.
    const auto portion = std::ranges::find(layout.uncovered, number);
    if (portion != layout.uncovered.end())
        line.set(u"ACUMULADO",
                 limit.amount(static_cast<int>(portion - layout.uncovered.begin()), u"RESULTADO"));

    if (sumsFrom(layout, number, Books::expense))
        writeBudgetShares(line);
    else if (sumsFrom(layout, number, Books::fundebShare))
        line.set(u"PERCENTUAL", ArredondaValor(sums.amounts.amount(number, u"PERCENTUAL"_s), 2));
    else
        writeForecastShare(line);
}

} // namespace

Table educationTable(const EducationLayout &layout, const EducationSums &sums, const Table &limit,
                     const RunPeriod &period)
{
    std::vector<ReportLine> lines = layout.lines;
    for (const LineRule &rule : layout.rules)
        lines.push_back(total(rule.line, rule.formula));
    const LineRules rules{
        .key = u"SEQ"_s,
        .amounts = amounts,
        .derive = [&](BuiltLine &line) { completeLine(line, layout, sums, limit, period); },
        .finishTotal =
            [&layout](BuiltLine &line) {
                // The result of find is used unchecked: a line finished here must have a rule, and
                // if it has two, the first one decides.
                finishTotal(line, *std::ranges::find(layout.rules, line.line().number, &LineRule::line));
            }};
    Table table = buildLines(emptyTable(layout), lines, sums.amounts, rules);

    // This waits until the totals are done, because wholeShare and minimum add RESTOS themselves
    // and could otherwise count it twice. The percentages already written stay without it.
    if (period.endsTheYear()) {
        for (const int row : table.rows()) {
            if (layout.spentForMinimum.contains(table.integer(row, u"SEQ")))
                table.set(row, u"ACUMULADO", table.amount(row, u"ACUMULADO") + table.amount(row, u"RESTOS"));
        }
    }
    table.acceptChanges();
    return table;
}

Table inThousands(const EducationLayout &layout, const Table &lines)
{
    const std::set<int> shares = shareLines(layout);
    Table table = lines.clone();
    for (const int row : table.rows()) {
        // These lines hold percentages in the columns meant for money, so dividing them would
        // spoil them.
        if (shares.contains(table.integer(row, u"SEQ")))
            continue;
        for (const QString &column : amounts)
            table.set(row, column, ArredondaQuociente(table.amount(row, column), 1000));
    }
    return table;
}
