/*
 * Keeps the typed projection and its opening balance in two stored datasets and derives results
 * and balances from them. Missing years are added before anything is computed, and the running
 * balance then starts from the stored opening balance. Computing changes only the table it is
 * given and stores nothing.
 */
#include "rreo/annex10/projection.h"

#include "entry/datasets/default_lines.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int yearCount = 75;

const QString evaluationName = u"RREO_ANEXO10_SALDO.XML"_s;
const std::vector<Field> evaluationFields{
    {u"SEQ"_s, FieldType::Integer}, {u"SALDO"_s, FieldType::Float}, {u"AVALIACAO"_s, FieldType::Date}};

} // namespace

std::vector<Field> projection::fields()
{
    return {{u"ANO"_s, FieldType::Integer},
            {u"RECEITA"_s, FieldType::Currency},
            {u"DESPESA"_s, FieldType::Currency},
            {u"SALDO"_s, FieldType::Currency},
            {u"RECALCULADO"_s, FieldType::Currency}};
}

Table projection::prepare(StoredDatasets &store, int exercise)
{
    return changeLines(store, name, fields(), [exercise](Table &years) {
        Cursor known(years);
        // The span begins a year early, to hold the opening balance: exercise 2024 gives 2023 to
        // 2097. Years already there are skipped, so typed amounts survive.
        for (int year = exercise - 1; year < exercise - 1 + yearCount; ++year) {
            if (!known.locate(u"ANO"_s, {year}))
                years.append({{u"ANO", year}, {u"RECEITA", 0}, {u"DESPESA", 0}, {u"SALDO", 0}});
        }
        years = inOrder(years, u"ANO"_s);
    });
}

double projection::result(const Table &years, int row)
{
    return years.amount(row, u"RECEITA") - years.amount(row, u"DESPESA");
}

// With exercise 2024 and an opening balance of 500, 2023 shows 500 whatever its own result. If
// 2024 receives 300 and spends 200, it ends with 600. Earlier years get a new RECALCULADO too;
// only their SALDO is left alone.
void projection::compute(Table &years, int exercise, double openingBalance)
{
    Cursor inTime(years);
    // Each balance builds on the one before, so rows are visited by year, not as they lie in the
    // table.
    inTime.setOrder(u"ANO"_s);
    double balance = openingBalance;
    for (const int row : inTime.rows()) {
        years.set(row, u"RECALCULADO", result(years, row));
        const int year = years.integer(row, u"ANO");
        if (year < exercise - 1)
            continue;
        if (year >= exercise)
            balance += years.amount(row, u"RECALCULADO");
        years.set(row, u"SALDO", balance);
    }
}

bool projection::isTyped(const Table &years, int exercise)
{
    return std::ranges::any_of(years.rows(), [&](int row) {
        return years.integer(row, u"ANO") >= exercise - 1 &&
               (years.amount(row, u"RECEITA") != 0 || years.amount(row, u"DESPESA") != 0);
    });
}

projection::Evaluation projection::evaluation(StoredDatasets &store)
{
    const std::optional<Table> stored = store.LOAD_XML_DB(evaluationName, evaluationFields);
    // Nothing stored gives a balance of 0 and a null date.
    if (!stored || stored->isEmpty())
        return {};
    const int row = *stored->firstRow();
    return {stored->amount(row, u"SALDO"), stored->value(row, u"AVALIACAO").toDate()};
}

void projection::storeEvaluation(StoredDatasets &store, const Evaluation &typed)
{
    changeLines(store, evaluationName, evaluationFields, [&typed](Table &rows) {
        const int row = lineRow(rows, 1);
        rows.set(row, u"SALDO", typed.openingBalance);
        rows.set(row, u"AVALIACAO", typed.day);
    });
}
