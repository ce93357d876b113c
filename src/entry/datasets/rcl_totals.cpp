/*
 * Keeps one row of revenue totals for each exercise and merges freshly computed amounts into it.
 * Both entry points find or add the row through addExercise; SALVA_RCL_TOT then decides, column by
 * column, whether the computed amount may take the place of the stored one.
 */
#include "entry/datasets/rcl_totals.h"

#include "platform/data/layout.h"

using namespace Qt::StringLiterals;

namespace {

// The first row with the exercise in ANO counts. A new one starts with 0 in its amounts.
int rowOf(Table &totals, int exercise)
{
    const int year = totals.column(u"ANO");
    for (const int row : totals.rows()) {
        if (totals.value(row, year).toInt() == exercise)
            return row;
    }
    const int row = totals.append({{u"ANO", exercise}, {u"NOME", u"TOTAL RECEITA CORRENTE LIQUIDA"_s}});
    for (const QString &column : columnNames(u"BIM"_s, 6) + columnNames(u"MES"_s, 12))
        totals.set(row, column, 0);
    totals.set(row, u"SALD_ANT", 0);
    return row;
}

// The first exercise comes with the one before it.
int addExercise(Table &totals, int exercise)
{
    // For 2024 an empty table gets 2023 and then 2024. Otherwise no row is added for the year
    // before.
    if (totals.isEmpty())
        rowOf(totals, exercise - 1);
    return rowOf(totals, exercise);
}

} // namespace

std::vector<Field> rclTotalsFields()
{
    std::vector<Field> fields{{u"ANO"_s, FieldType::Integer}, {u"NOME"_s, FieldType::Text, 40}};
    std::ranges::copy(amountFields(u"BIM"_s, 6), std::back_inserter(fields));
    fields.push_back({u"SALD_ANT"_s, FieldType::Currency});
    std::ranges::copy(amountFields(u"MES"_s, 12), std::back_inserter(fields));
    return fields;
}

Table prepareRclTotals(StoredDatasets &store, int exercise)
{
    return changeLines(store, rclTotals, rclTotalsFields(),
                       [exercise](Table &totals) { addExercise(totals, exercise); });
}

Table SALVA_RCL_TOT(const std::optional<Table> &stored, int exercise,
                    const std::optional<ComputedRcl> &computed)
{
    Table totals = stored ? withLayout(*stored, rclTotalsFields()) : Table(rclTotalsFields(), rclTotals);
    const int row = addExercise(totals, exercise);
    if (!computed)
        return totals;
    // Without last year's books there is nothing to put in place of what somebody typed, nor of twelve months
    // that had them.
    const bool knowsLastYear = computed->RCL_EXERCICIO_ANTERIOR != 0;
    // When this is false, a computed amount replaces only a smaller one: a stored MES4 of 900
    // survives a computed 400 but gives way to 1000.
    const bool isComplete = knowsLastYear || computed->month == 12 || totals.amount(row, u"SALD_ANT") == 0;
    const auto store = [&](const QString &column) {
        if (isComplete || totals.amount(row, column) < computed->RCL_PERIODO)
            totals.set(row, column, computed->RCL_PERIODO);
    };
    store(u"MES%1"_s.arg(computed->month));
    // Month 4 also fills BIM2, while month 3 ends no bimester and fills MES3 alone.
    if (computed->month % 2 == 0)
        store(u"BIM%1"_s.arg(computed->month / 2));
    if (knowsLastYear)
        totals.set(row, u"SALD_ANT", computed->RCL_EXERCICIO_ANTERIOR);
    return totals;
}
