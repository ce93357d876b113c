/*
 * Puts together the RCL that a period's limits are shares of. periodRcl() loads the stored totals,
 * finds the row of the year in which the period ends and takes from it both last year's amount and
 * one amount for each closing month. In Rondônia a typed amount, kept in a table of its own with a
 * row a year, then replaces last year's.
 */
#include "rgf/limits/period_rcl.h"

#include "entry/datasets/rcl_totals.h"

using namespace Qt::StringLiterals;

namespace {

const QString typedRcl = u"RREO_ANEXO03_TOT_RO.XML"_s;

std::vector<Field> typedRclFields()
{
    return {{u"ANO"_s, FieldType::Integer}, {u"RCL"_s, FieldType::Float}};
}

std::optional<int> rowOf(const Table &years, int exercise)
{
    for (const int row : years.rows()) {
        if (years.integer(row, u"ANO") == exercise)
            return row;
    }
    return std::nullopt;
}

} // namespace

std::optional<PeriodRcl> periodRcl(Tdm &dm, const RunPeriod &period)
{
    const auto totals = dm.store.LOAD_XML_DB(rclTotals, rclTotalsFields());
    if (!totals)
        return std::nullopt;
    const int exercise = period.last.year();
    const std::optional<int> year = rowOf(*totals, exercise);
    const auto amount = [&](const QString &column) {
        // A year without a row gives 0, and so does a negative amount.
        return year ? std::max(0.0, totals->amount(*year, column)) : 0;
    };

    PeriodRcl rcl{.previousYear = amount(u"SALD_ANT"_s)};
    // For 2016 this reads the typed row of 2015.
    const double typed = dm.cdsCabRel().EST == "RO"_L1 ? typedPreviousRcl(dm, exercise) : 0;
    if (typed > 0)
        rcl.previousYear = typed;
    // A closing month of 8 reads BIM4, one of 12 BIM6.
    for (const int month : period.closingMonths())
        rcl.periods.push_back(amount(u"BIM%1"_s.arg(month / 2)));
    return rcl;
}

double typedPreviousRcl(Tdm &dm, int exercise)
{
    const auto typed = dm.store.LOAD_XML_DB(typedRcl, typedRclFields());
    const std::optional<int> row = typed ? rowOf(*typed, exercise - 1) : std::nullopt;
    return row ? typed->amount(*row, u"RCL") : 0;
}

void storeTypedPreviousRcl(Tdm &dm, int exercise, double RCL)
{
    changeLines(dm.store, typedRcl, typedRclFields(), [&](Table &typed) {
        const std::optional<int> row = rowOf(typed, exercise - 1);
        // Overwrites the year's row if there is one, so that typing again adds no second.
        typed.set(row ? *row : typed.append({{u"ANO", exercise - 1}}), u"RCL", RCL);
    });
}
