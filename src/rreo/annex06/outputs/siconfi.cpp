/*
 * Turns the lines and the typed goal into cell changes for the Treasury's sheet and applies them
 * to the opened workbook. A line's number gives its row and its group the set of columns. Whether
 * the unprocessed columns are filled depends on the period that the workbook itself states, not on
 * that of the run.
 */
#include "rreo/annex06/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "platform/workbook/workbook.h"
#include "rreo/annex06/primary_lines.h"

using namespace Qt::StringLiterals;

namespace {

const std::vector<ColumnField> revenue = {{'B', u"PREV_ATUAL"}, {'C', u"ACUMULADA"}, {'D', u"ACUM_ANTER"}};
const std::vector<ColumnField> expense = {{'B', u"PREV_ATUAL"},
                                          {'C', u"EMPENHO"},
                                          {'D', u"EMPENHO_ANTER"},
                                          {'E', u"ACUMULADA"},
                                          {'F', u"ACUM_ANTER"}};
const std::vector<ColumnField> unprocessed = {{'G', u"RP_NAO_PROCESSADO"}, {'H', u"RP_NAO_PROCESSADO_ANTER"}};

void addExpense(CellChanges &changes, int row, const Table &lines, int line, bool sixthBimester)
{
    const int number = lines.integer(line, u"ORDEM");
    std::vector<ColumnField> columns = expense;
    // The extra columns go in before the erasing below, so that lacks() judges them too. A reserve
    // ends up with B alone, the earlier balances with C to F.
    if (sixthBimester && number != primary::result)
        columns.insert(columns.end(), unprocessed.begin(), unprocessed.end());
    std::erase_if(columns,
                  [number](const ColumnField &column) { return primary::lacks(number, column.field); });
    changes.add(row, lines, line, columns);
}

int sheetRow(int line)
{
    return RetornaLinhaSiconfi(u"RREO06", u"AMBOS", QString::number(line));
}

} // namespace

CellChanges annex06::siconfiCells(const Table &lines, const Table &goal, bool sixthBimester)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = sheetRow(lines.integer(line, u"ORDEM"));
        const int group = lines.integer(line, u"GRUPO");
        // Row 0 stands for a line that has no place on the sheet.
        if (row == 0)
            continue;
        if (group == primary::Revenue)
            changes.add(row, lines, line, revenue);
        else if (group != primary::Goal)
            addExpense(changes, row, lines, line, sixthBimester);
    }
    // The goal comes from the typed table, which is why its group is passed over in the loop
    // above.
    for (const int line : goal.rows())
        changes.add(sheetRow(primary::goal), goal, line, {{'B', u"EMP_BIM_1"}});
    return changes;
}

void annex06::fillSiconfi(const QString &path, const Table &lines, const Table &goal,
                          const std::function<void(int row)> &atRow)
{
    const std::unique_ptr<Workbook> workbook = openWorkbook(path);
    workbook->show();
    // Reading and writing both go to the selected sheet, so A12 must be read before the sheet of
    // this annex is selected.
    workbook->select(u"RREO-Anexo 01"_s); // which tells the period
    const bool sixthBimester = workbook->text(u"A12"_s).contains(u'6');
    workbook->select(u"RREO-Anexo 06"_s);
    siconfiCells(lines, goal, sixthBimester).applyTo(*workbook, atRow);
}
