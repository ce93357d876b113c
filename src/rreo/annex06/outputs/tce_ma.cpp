/*
 * Rearranges the lines into the court's rows and columns, and from that table derives the cells to
 * write. The table keeps all lines that have a court row, while the workbook gets fewer of them,
 * because tceMaCells passes over shared rows and rows outside its ranges.
 */
#include "rreo/annex06/outputs/tce_ma.h"

#include "rreo/annex06/primary_lines.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int goalRow = 72;

// The table's fields are named after the sheet's columns, so each letter maps to itself.
const std::vector<ColumnField> revenue = {{'B', u"B"}, {'D', u"D"}, {'F', u"F"}};
const std::vector<ColumnField> expense = {{'B', u"B"}, {'C', u"C"}, {'D', u"D"}, {'E', u"E"},
                                          {'F', u"F"}, {'G', u"G"}, {'H', u"H"}};

} // namespace

Table annex06::tceMaTable(const Table &lines, const Table &goal)
{
    std::vector<Field> fields{{u"LINHA"_s, FieldType::Integer}};
    for (const QString &column : {u"B"_s, u"C"_s, u"D"_s, u"E"_s, u"F"_s, u"G"_s, u"H"_s})
        fields.push_back({column, FieldType::Currency});
    Table table(std::move(fields));
    for (const int line : goal.rows())
        table.append({{u"LINHA", goalRow}, {u"E", goal.amount(line, u"EMP_BIM_1")}});
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"LINHAMA");
        const int group = lines.integer(line, u"GRUPO");
        if (row == 0 || group == primary::Goal)
            continue;
        const auto amount = [&](QStringView column) { return lines.amount(line, column); };
        // The same field lands in different columns: ACUMULADA goes to D for revenue but to E for
        // expense, where C and D hold the commitments.
        if (group == primary::Revenue)
            table.append({{u"LINHA", row},
                          {u"B", amount(u"PREV_ATUAL")},
                          {u"D", amount(u"ACUMULADA")},
                          {u"F", amount(u"ACUM_ANTER")}});
        else
            table.append({{u"LINHA", row},
                          {u"B", amount(u"PREV_ATUAL")},
                          {u"C", amount(u"EMPENHO")},
                          {u"D", amount(u"EMPENHO_ANTER")},
                          {u"E", amount(u"ACUMULADA")},
                          {u"F", amount(u"ACUM_ANTER")},
                          {u"G", amount(u"RP_NAO_PROCESSADO")},
                          {u"H", amount(u"RP_NAO_PROCESSADO_ANTER")}});
    }
    table.acceptChanges();
    return table;
}

CellChanges annex06::tceMaCells(const Table &table, const QString &source)
{
    constexpr int sharedRows[] = {19, 31}; // several lines each, which the court wants to see itself
    constexpr int lastRevenueRow = 42;
    constexpr int firstExpenseRow = 50;
    constexpr int lastExpenseRow = 60;
    CellChanges changes;
    for (const int line : table.rows()) {
        const int row = table.integer(line, u"LINHA");
        if (std::ranges::find(sharedRows, row) != std::end(sharedRows))
            continue;
        // Rows 62, 63 and 68, of the two reserves and the earlier balances, match no branch: they
        // are in the table but not written to the sheet.
        if (row <= lastRevenueRow)
            changes.write(row, table, line, revenue);
        else if (row >= firstExpenseRow && row <= lastExpenseRow)
            changes.write(row, table, line, expense);
        else if (row == goalRow)
            changes.write(row, table, line, {{'E', u"E"}});
    }
    changes.write('A', 73, source);
    return changes;
}
