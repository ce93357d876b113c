/*
 * Builds the personnel annex for one year as a table with a row for each booked line and a column
 * for each month. conditionsOf states what each line counts, depending on state and power; Year
 * sums the expense under those conditions and writes the rows. GeraQuadro then fills the total
 * lines by formula and sorts by ORDEM. The line numbers tie these steps together: conditions,
 * booked lines and formulas have to use the same ones.
 */
#include "rgf/annex01/uRGF_ANX1.h"

#include "annex/lines/line_formula.h"
#include "frame/data/parameters.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rgf/annex01/booked_lines.h"
#include "rgf/annex01/personnel_conditions.h"
#include "rgf/annex01/personnel_sums.h"

using namespace Qt::StringLiterals;

namespace {

// The lines that get special treatment further down; the other numbers are written out where they
// are used.
enum { outsourced = 4, earlierYears = 8, pensions = 9, incomeTaxInParana = 18 };

Table emptyTable()
{
    std::vector<Field> fields{{u"PAGINA"_s, FieldType::Integer},
                              {u"ORDEM"_s, FieldType::Integer},
                              {u"GRUPO"_s, FieldType::Integer},
                              {u"NOME"_s, FieldType::Text, 100},
                              {u"EXPORTAR"_s, FieldType::Text, 10}};
    for (int month = 1; month <= 12; ++month)
        fields.push_back({u"VALOR%1"_s.arg(month), FieldType::Float});
    fields.push_back({u"RESTOS"_s, FieldType::Float});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return Table(std::move(fields));
}

// Single months have conditions of their own (monthly_expense.cpp), on purpose: both are prescribed. Among
// other things, only here the option for committed expense holds, most deductions include reservations, and
// earlier years' expense leaves nothing unpaid.
std::vector<PersonnelLine> conditionsOf(const TRGF_ANX1::Input &input, const ReportParameters &parameters)
{
    const PersonnelScope &scope = input.scope;
    const QString contracts = outsourcing(scope, input.year, parameters.ANX_DP_ELEMENTO_34);
    // These may count what is committed, and what stays unpaid under the same condition.
    const auto standard = [&parameters](int number, const QString &condition) {
        // The same condition serves for what was spent and what stays unpaid. Year clears the
        // second where it must not count.
        return PersonnelLine{
            .number = number, .spent = condition, .unpaid = condition, .committed = parameters.EMPENHADOSPR};
    };
    const bool isInRondonia = scope.UF == "RO"_L1;
    std::vector<PersonnelLine> all{
        standard(2, both({u"DESPES.CATEC LIKE '3.1%' AND NOT "_s + inactivePersonnel(),
                          contracts.isEmpty() ? QString() : u"NOT "_s + contracts})),
        standard(3, inactivePersonnel()),
        standard(outsourced, contracts),
        standard(6, dismissals(scope)),
        standard(7, elements({u"91"_s})),
        {.number = earlierYears,
         .spent = both({u"REAL = 1"_s, isInRondonia ? elements({u"92"_s}) : likeAny({u"3.1.90.92"_s})}),
         .overdue = isInRondonia},
    };
    const QString scheme = both({elements({u"01"_s, u"03"_s, u"05"_s, u"08"_s, u"09"_s}), pensionFund()});
    if (scope.UF == "SP"_L1)
        all.push_back({pensions, both({pensionsInSaoPaulo(), pensionFund(), counted()})});
    else
        all.push_back({pensions, both({scheme, u"DESDIS.TIPO <> 'NV'"_s, counted()}), scheme});
    if (scope.power == Power::Chamber)
        all.push_back(standard(10, both({elements({u"11"_s, u"13"_s, u"94"_s}), u"DESDIS.TIPO = 'CE'"_s})));
    if (scope.follows(u"PR"))
        all.push_back(incomeTaxLine(incomeTaxInParana, scope, input.year));
    if (scope.follows(u"MA"))
        all.push_back(incomeTaxLine(14, scope, input.year));
    if (scope.follows(u"RO")) {
        all.push_back(incomeTaxLine(13, scope, input.year));
        all.push_back({19, indemnitiesLine(19).spent});
    }
    if (scope.follows(u"RO") || scope.follows(u"PI"))
        all.push_back(excludedLinksLine(14, scope));
    // This comes last because it works on the list as it stands; a line appended afterwards would
    // be left out.
    deductOnce(all, scope.UF == "SP"_L1 ? int(pensions) : 14);
    return all;
}

// Holds the conditions and sums of one exercise for as long as its rows are written. It keeps a
// reference to the input, which therefore has to outlive it.
class Year
{
public:
    Year(Connection &connection, const TRGF_ANX1::Input &input, Progress &progress)
        : m_input(input)
        , m_isPrevious(input.year < input.window.last.year())
    {
        m_conditions = conditionsOf(input, reportParameters(connection));
        // The unpaid conditions are cleared before PersonnelSums is built, for it takes its sums
        // from this list.
        for (PersonnelLine &line : m_conditions) {
            if (!countsUnpaid(line))
                line.unpaid.clear();
        }
        m_sums = PersonnelSums(connection, input.scope, input.window, input.year, m_conditions, progress);
        if (input.scope.UF == "SP"_L1)
            m_sums.subtractPensionRevenue(connection, input.scope, input.year, pensions);
    }

    void write(Table &table, const BookedLine &line) const
    {
        // Totals and other lines without a condition find none here and get an empty FILTRO.
        const auto condition = std::ranges::find(m_conditions, line.ORDEM, &PersonnelLine::number);
        const int row = table.append(
            {{u"PAGINA", line.PAGINA},
             {u"ORDEM", line.ORDEM},
             {u"GRUPO", line.GRUPO},
             {u"NOME", line.NOME.toString() +
                           (line.ORDEM == outsourced && m_input.scope.PASEP ? u" (PASEP)"_s : QString())},
             {u"EXPORTAR", line.EXPORTAR.toString()},
             {u"FILTRO", condition == m_conditions.end()
                             ? QString()
                             : januaryQuery(*condition, m_input.scope, m_input.window, m_input.year)},
             {u"SIGAPLRF_RO", line.SIGAPLRF_RO.toString()}});
        // Each part is rounded to cents before it is added, and the sum once more. A December of
        // 100.004 with 50.006 unpaid gives 100.00 + 50.01 = 150.01, where rounding only the raw
        // sum would also give 150.01, but 0.004 + 0.004 gives 0.00 instead of 0.01.
        double unpaid = ArredondaValor(m_sums.unpaid(line.ORDEM), 2);
        for (int month = 1; month <= 12; ++month) {
            const QString column = u"VALOR%1"_s.arg(month);
            double amount = ArredondaValor(m_sums.month(line.ORDEM, month), 2);
            // December takes in what stays unpaid once the year is over. Pensions do so in the
            // current year, too, and show 0 in RESTOS below, so that the amount doesn't appear
            // twice.
            if (month == 12 && (m_isPrevious || line.ORDEM == pensions))
                amount = ArredondaValor(amount + unpaid, 2);
            // For this line the months outside the window stay unset instead of showing an amount.
            if (line.ORDEM != incomeTaxInParana || isInWindow(month))
                table.set(row, column, amount);
        }
        table.set(row, u"RESTOS", line.ORDEM == pensions ? 0 : unpaid);
    }

private:
    // When a year ends, what it leaves unpaid is expense, too, unless all that is committed counts already.
    bool countsUnpaid(const PersonnelLine &line) const
    {
        // A line that counts commitments already includes what was not paid, and adding it would
        // count it twice. For the others it matters in an earlier year, or when the window reaches
        // the year's end.
        return !line.committed && (m_isPrevious || m_input.window.endsTheYear());
    }

    bool isInWindow(int month) const
    {
        // A month is judged by its first day: with a window ending on 30 April, 1 April is inside
        // and 1 May is not.
        const QDate day(m_input.year, month, 1);
        return day >= m_input.window.first() && day <= m_input.window.last;
    }

    const TRGF_ANX1::Input &m_input;
    bool m_isPrevious;
    std::vector<PersonnelLine> m_conditions;
    PersonnelSums m_sums;
};

// What the state's court lets a town leave out beside the deductions of the law.
QString notComputed(const PersonnelScope &scope)
{
    // Each number ends with a plus sign so that a state's own lines can simply be appended.
    const QString law = u"6+7+8+9+10+"_s;
    if (scope.follows(u"PR"))
        return law + u"11+12+15+"_s;
    return scope.follows(u"RO") ? law + u"13+14+19+"_s : law;
}

} // namespace

Table TRGF_ANX1::GeraQuadro(Connection &connection, const Input &input, Progress &progress)
{
    const Year year(connection, input, progress);
    Table table = emptyTable();
    for (const BookedLine &line : bookedLines(input.scope))
        year.write(table, line);
    FormulaRule rule{.key = u"ORDEM"_s};
    for (int month = 1; month <= 12; ++month)
        rule.values << u"VALOR%1"_s.arg(month);
    evaluateFormula(table, rule, 1, u"2+3+4+"_s);
    evaluateFormula(table, rule, 15, u"16+17+18+"_s);
    evaluateFormula(table, rule, 5, notComputed(input.scope));
    table = inOrder(table, u"ORDEM"_s);
    return table;
}
