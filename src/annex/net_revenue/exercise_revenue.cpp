/*
 * Reads the revenue of one year, month by month, from that year's database and lays it out as the
 * lines of a report. The constructor does the reading: for each line conditionOf chooses the
 * accounts, entriesOf adds what was given back of taxes, and m_sums keeps the results by line and
 * column. The sums over months and GeraQuadro then take their amounts from m_sums, so a table with
 * another basis or divisor needs no second reading of them.
 */
#include "annex/net_revenue/exercise_revenue.h"

#include "annex/lines/build_lines.h"
#include "annex/net_revenue/revenue_lines.h"
#include "entry/datasets/default_lines.h"
#include "frame/routines/sql_filters.h"

using namespace Qt::StringLiterals;

namespace {

// The negated number keeps the expense in m_sums beside the revenue of the same line.
constexpr int programmesExpenseLine = -rcl::healthProgrammes; // stands in for the line in some towns

QStringList monthColumns()
{
    return columnNames(u"VALOR"_s, 12);
}

// Accounts or commitments that the town's list of fund links names.
QString linkedTo(const QString &table, const QString &links)
{
    // Without links no row may count, so the condition is one that is never true.
    if (links.isEmpty())
        return u"1 = 0"_s;
    return u'(' + MontaFiltroOR(u"(%1.VINGRUPO||%1.VINCODIGO)"_s.arg(table), links) + u')';
}

QString isPersonnelOf(const QString &links)
{
    // REAL is known only to movements that went through tellingReal, as those in read() do.
    return u"DESPES.CATEC LIKE '3.1%' AND DESDIS.EXTRA = 'N' AND REAL = 1 AND "_s +
           linkedTo(u"DESPES"_s, links);
}

} // namespace

// The input is kept by reference and used again by GeraQuadro, so it must outlive this object.
ExerciseRevenue::ExerciseRevenue(Connection &connection, int year, const NetRevenueInput &input)
    : m_input(input)
    , m_year(year)
    , m_lines(netRevenueLines(input.UF_RCL, input.asTheCourtAsks))
{
    read(connection);
}

// For refunds the first two digits of the entry are put before the code that it lowers: 9112.02 on
// 1112.02 gives 911112.02, which fits 9[^9]11 and is left out, while a 99 on 1112.02 gives
// 991112.02 and stays. COALESCE keeps entries that lower no known account, since a null would fail
// the test.
QString ExerciseRevenue::conditionOf(const ReportLine &line) const
{
    const QString own = line.condition.toString();
    // Those of taxes and property revenue are off these already, and capital revenue was never in. What 99
    // takes back counts all the same where it lowers a tax.
    if (line.number == rcl::refunds)
        return u"%1 AND SUBSTRING(R.CODRE FROM 1 FOR 2) || COALESCE(T.CODRE, '')"
               " NOT SIMILAR TO '(__(13|2)|9[^9]11)%'"_s.arg(own);
    // The line also counts entries that lower an account under 13; of these, the ones against 1328
    // are left out here. The brackets hold the OR of its own condition together.
    if (line.number == rcl::property && m_input.withoutDeductedEarnings)
        return u"(%1) AND COALESCE(T.CODRE, '') NOT LIKE '1328%'"_s.arg(own);
    if (m_input.UF_RCL == "RO"_L1 && line.number == rcl::incomeTaxOfStaff) {
        if (m_year < 2013)
            return u"R.CODRE LIKE '1112.04.31%'"_s;
        // From 2013 on only the sub-accounts 01 to 05 count: 1112.04.31.06 is in for 2012 and out
        // for 2013.
        return u"R.CODRE LIKE '1112.04.31.01%' OR R.CODRE LIKE '1112.04.31.02%'"
               " OR R.CODRE LIKE '1112.04.31.03%' OR R.CODRE LIKE '1112.04.31.04%'"
               " OR R.CODRE LIKE '1112.04.31.05%'"_s;
    }
    if (m_input.UF_RCL != "PR"_L1 && line.number == rcl::healthProgrammes)
        return linkedTo(u"R"_s, m_input.excludedLinks);
    return own;
}

// Gives two conditions for a tax: the accounts of the line, and what was given back of them. For
// IPTU the second one asks for T.CODRE LIKE '1112.02%', so that a discount on 9112.02 lowers the
// line.
std::vector<QString> ExerciseRevenue::entriesOf(const ReportLine &line) const
{
    const QString own = conditionOf(line);
    if (own.isEmpty())
        return {};
    // Taxes are shown net of the discounts and refunds that are booked against them.
    if (line.number >= rcl::firstTax && line.number <= rcl::lastTax)
        return {own, isGivenBack + u" AND ("_s + QString(own).replace("R."_L1, "T."_L1) + u')'};
    return {own};
}

void ExerciseRevenue::read(Connection &connection)
{
    std::vector<LineSums::Share> expected;
    std::vector<LineSums::Share> received;
    std::vector<LineSums::Share> spent;
    const auto addMonths = [this](std::vector<LineSums::Share> &shares, int line, const QString &condition) {
        int month = 0;
        for (const QString &column : monthColumns())
            shares.push_back({line, column, condition, monthDays(m_year, ++month)});
    };
    for (const ReportLine &line : m_lines) {
        for (const QString &entries : entriesOf(line)) {
            expected.push_back({line.number, u"PREV_ATUAL"_s, entries});
            addMonths(received, line.number, entries);
        }
        // The expense gets months but no PREV_ATUAL, so the forecast of the line stays that of its
        // revenue.
        if (line.number == rcl::healthProgrammes && m_input.UF_RCL != "PR"_L1) // Paraná types it
            addMonths(spent, programmesExpenseLine, isPersonnelOf(m_input.excludedLinks));
    }
    m_sums.read(connection, receipts(), received);
    m_sums.read(connection, forecast(u"RECDIS"_s), expected);
    m_sums.read(connection, forecastChanges(), expected);
    m_sums.read(connection, tellingReal(liquidations()), spent);
}

double ExerciseRevenue::sum(int line, int first, int last) const
{
    // A first month after the last one gives 0, as when a window ends in December and asks the
    // year before for 13 to 12.
    double total = 0;
    for (int month = first; month <= last; ++month)
        total += m_sums.amount(line, u"VALOR%1"_s.arg(month));
    return total;
}

double ExerciseRevenue::fundebReceived(int first, int last) const
{
    return sum(rcl::fundeb, first, last);
}

double ExerciseRevenue::fundebCosts(int first, int last) const
{
    // The costs are booked as negative revenue; the sign is turned so that they can be compared
    // with fundebReceived.
    return -sum(rcl::fundebCosts, first, last);
}

double ExerciseRevenue::programmesRevenue(int first, int last) const
{
    return sum(rcl::healthProgrammes, first, last);
}

double ExerciseRevenue::programmesExpense(int first, int last) const
{
    return sum(programmesExpenseLine, first, last);
}

Table ExerciseRevenue::GeraQuadro(const Basis &basis, int DIVISOR_RCL) const
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer},
                              {u"EXPORTAR"_s, FieldType::Text, 10},
                              {u"CODRE"_s, FieldType::Text, 25},
                              {u"NOME"_s, FieldType::Text, 80},
                              {u"ANO"_s, FieldType::Text, 4}};
    const QStringList amounts = monthColumns() << u"PREV_ATUAL"_s;
    for (const QString &amount : amounts)
        fields.push_back({amount, FieldType::Float});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});

    const auto complete = [&](BuiltLine &built) {
        const int number = built.line().number;
        const bool otherFundeb = basis.deductsFundebReceived && number == rcl::fundebCosts;
        const bool byExpense = basis.excludesByExpense && number == rcl::healthProgrammes;
        const int source = otherFundeb ? int(rcl::fundeb) : number;
        // Deductions are booked as negative revenue and shown as positive amounts.
        const bool turns =
            number == rcl::fundebCosts || number == rcl::incomeTaxOfStaff || number == rcl::refunds;
        const bool keepsItsSum = m_input.UF_RCL == "PI"_L1 || number == rcl::refunds;
        for (const QString &column : amounts) {
            const bool spent = byExpense && column != "PREV_ATUAL"_L1;
            const double amount = m_sums.amount(spent ? programmesExpenseLine : source, column);
            // A sum of -120 shows as 120 either way. One of 30 stays 30 with std::abs, as FUNDEB's
            // receipts must in place of the costs, and becomes -30 where the line keeps its sum.
            const double turned = keepsItsSum ? -amount : std::abs(amount);
            built.set(column, turns ? turned : amount);
        }
        built.set(u"ANO", QString::number(m_year));
        built.set(u"CODRE", built.line().code.toString().leftJustified(10));
        if (otherFundeb)
            built.set(u"NOME", u"   *"_s + built.line().title.trimmed().toString());
        if (const QString condition = conditionOf(built.line()); !condition.isEmpty())
            built.set(u"FILTRO", plainQuery(forecast(u"RECDIS"_s), {.condition = condition}));
    };
    return buildLines(Table(fields), m_lines, m_sums,
                      {.key = u"SEQ"_s, .amounts = amounts, .derive = complete}, DIVISOR_RCL);
}
