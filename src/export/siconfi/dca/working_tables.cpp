/*
 * Builds the three working tables of an exercise and tells which of them holds a given row group.
 * The tables start empty with one shared field list; routines for revenue, expense and
 * carried-over amounts then add their rows, and the balances come whole from one of two sources.
 * Progress moves by one step per routine. Readers find a group through the lookup, so a routine
 * must put its rows into the table that the lookup names for them.
 */
#include "export/siconfi/dca/working_rows.h"

using namespace Qt::StringLiterals;

const Table &WorkingTables::of(dca::Group group) const
{
    // Has to come before the comparison below: 302 is also less than Assets (310) and would end up
    // in the budget table.
    if (group == dca::ExpenseByFunction)
        return functions;
    // Relies on the numeric order of the enum: 300, 301, 303 and 304 give the budget, while 310,
    // 311, 410 and 411 give the balances.
    return group < dca::Assets ? budget : balances;
}

std::vector<Field> workingTableFields()
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer},       {u"NORDE"_s, FieldType::Text, 3},
                              {u"RECUR"_s, FieldType::Text, 25},    {u"CODIGO"_s, FieldType::Text, 30},
                              {u"CODIGO1"_s, FieldType::Text, 20},  {u"CODIGO2"_s, FieldType::Text, 20},
                              {u"CODIGO3"_s, FieldType::Text, 20},  {u"CODIGO4"_s, FieldType::Text, 20},
                              {u"SICONFI"_s, FieldType::Text, 25},  {u"CATEGORIA"_s, FieldType::Text, 80},
                              {u"GRUPO"_s, FieldType::Text, 80},    {u"MODALIDADE"_s, FieldType::Text, 80},
                              {u"ELEMENTO"_s, FieldType::Text, 80}, {u"NOCAT"_s, FieldType::Text, 95},
                              {u"FILTRO"_s, FieldType::Text, 1024}, {u"CALCULO"_s, FieldType::Text, 90}};
    for (const QString &amount :
         {u"VALOR"_s, u"VALOR1"_s, u"VALOR2"_s, u"VALOR3"_s, u"VALOR4"_s, u"VALOR5"_s})
        fields.push_back({amount, FieldType::Float});
    return fields;
}

WorkingTables computeWorkingTables(Connection &connection, const YearlyInput &input, Progress &progress)
{
    WorkingTables tables{Table(workingTableFields()), Table(workingTableFields()), {}};
    const std::function<void()> parts[] = {
        [&] { addRevenue(tables.budget, connection, input.exercise); },
        [&] { addExpense(tables, connection, input.exercise); },
        [&] { addCarriedOver(tables.budget, connection, input.exercise); },
        [&] {
            // An exercise of 2014 reads the town's own chart unless it was audited digitally; 2015
            // and later read the ledger either way.
            const bool fromLedger = input.auditedDigitally || input.exercise >= 2015;
            tables.balances = fromLedger ? ledgerBalances(connection) : balanceSheetLines(connection);
        }};
    // The number of steps is taken from the array, so a further part needs no change here.
    progress.start(static_cast<int>(std::size(parts)));
    for (const auto &part : parts) {
        part();
        progress.step();
    }
    return tables;
}
