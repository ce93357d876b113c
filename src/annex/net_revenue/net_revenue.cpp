/*
 * Computes the net current revenue of twelve months that may reach back into the year before. Both
 * exercises are read first; sums over the window decide the basis of the deductions, and only then
 * are the tables made, for both years on the same basis. The single sums are taken from the line
 * of net revenue in the joined table. What is to be stored is returned as changes for the caller.
 */
#include "annex/net_revenue/net_revenue.h"

#include "annex/lines/build_lines.h"
#include "annex/net_revenue/exercise_revenue.h"
#include "annex/net_revenue/revenue_lines.h"
#include "annex/net_revenue/twenty_four_months.h"
#include "entry/datasets/rcl_totals.h"
#include "frame/data/entity_kind.h"

using namespace Qt::StringLiterals;

namespace {

using Basis = ExerciseRevenue::Basis;

// The window's part of each exercise, summed.
class Window
{
public:
    // Neither exercise is copied, so both must outlive the window; the previous one may be null.
    Window(const ExerciseRevenue *previous, const ExerciseRevenue &year, int lastMonth)
        : m_previous(previous)
        , m_year(year)
        , m_lastMonth(lastMonth)
    {
    }

    double sum(double (ExerciseRevenue::*amount)(int first, int last) const) const
    {
        // With April as the last month this adds January to April of this year and May to December
        // of the one before; with December the second range, 13 to 12, is empty.
        return (m_year.*amount)(1, m_lastMonth) +
               (m_previous ? (m_previous->*amount)(m_lastMonth + 1, 12) : 0);
    }

private:
    const ExerciseRevenue *m_previous;
    const ExerciseRevenue &m_year;
    int m_lastMonth;
};

// By what the entity chose, or else by the smaller of both amounts.
bool excludesByExpense(Connection &connection, const Window &window)
{
    // An empty value or 0 leaves the choice to the amounts, where a tie goes to the expense; 1
    // means expense, anything else revenue.
    const QString chosen = connection.value(u"SELECT RREO_RGF_PACS_PSF FROM CADCLI"_s).toString().trimmed();
    if (chosen.isEmpty() || chosen == "0"_L1)
        return window.sum(&ExerciseRevenue::programmesExpense) <=
               window.sum(&ExerciseRevenue::programmesRevenue);
    return chosen == "1"_L1;
}

double sum(const std::array<double, 12> &months)
{
    // The start is 0.0 because an integer 0 would cut the fraction off at each step.
    return std::accumulate(months.begin(), months.end(), 0.0);
}

StoredChange change(Connection &connection, int exercise, const ComputedRcl &computed)
{
    // Whose books aren't the town's, as a chamber, types what the town has worked out.
    const bool typed = computed.RCL_PERIODO == 0 || !isMunicipality(connection);
    // Copies are captured because the returned change outlives the arguments of this call.
    return {u"RREO_ANEXO03_TOT"_s, [=](const std::optional<Table> &stored) {
                return SALVA_RCL_TOT(stored, exercise, typed ? std::nullopt : std::optional(computed));
            }};
}

StoredChange basisChange(bool asTheCourtAsks)
{
    return {storedRevenueBasis, [asTheCourtAsks](const std::optional<Table> &) {
                Table basis({{u"CONFORME_TCE"_s, FieldType::Boolean}});
                basis.append({{u"CONFORME_TCE", asTheCourtAsks}});
                basis.acceptChanges();
                return basis;
            }};
}

} // namespace

NetRevenue computeNetRevenue(const RunDatabases &databases, const NetRevenueInput &input, Progress &progress)
{
    const int exercise = input.DATA_FINAL_RCL.year();
    const int month = input.DATA_FINAL_RCL.month();
    progress.start(2);
    std::optional<ExerciseRevenue> previous;
    // Without a database for the year before, its part of the window is 0 and its table empty.
    if (databases.previous)
        previous.emplace(*databases.previous, exercise - 1, input);
    progress.step();
    const ExerciseRevenue year(databases.year, exercise, input);
    progress.step();

    const Window window(previous ? &*previous : nullptr, year, month);
    // What FUNDEB paid replaces the costs only when it is the smaller amount. CADCLI is asked only
    // when the court's way is wanted.
    const Basis basis{.deductsFundebReceived = input.fundebAsAudesp && input.UF_RCL == "SP"_L1 &&
                                               window.sum(&ExerciseRevenue::fundebReceived) <
                                                   window.sum(&ExerciseRevenue::fundebCosts),
                      .excludesByExpense = input.asTheCourtAsks && excludesByExpense(databases.year, window)};
    const auto months = [&](int DIVISOR_RCL) {
        return twentyFourMonths(input, previous ? previous->GeraQuadro(basis, DIVISOR_RCL) : Table(),
                                year.GeraQuadro(basis, DIVISOR_RCL), DIVISOR_RCL);
    };
    NetRevenue result{.year = year.GeraQuadro(basis),
                      .months = months(1),
                      .monthsInThousands = months(1000),
                      .excludesByExpense = basis.excludesByExpense};
    const int line = placeOfLine(result.months, u"SEQ"_s, rcl::netRevenue);
    result.RCL_MESES = lastTwelveMonths(result.months, line, month);
    result.RCL_PERIODO = sum(result.RCL_MESES);
    // Month 0 lets the twelve months end with December of the year before.
    result.RCL_EXERCICIO_ANTERIOR = sum(lastTwelveMonths(result.months, line, 0));
    result.totals =
        change(databases.year, exercise, {month, result.RCL_PERIODO, result.RCL_EXERCICIO_ANTERIOR});
    result.basis = basisChange(input.asTheCourtAsks);
    return result;
}
