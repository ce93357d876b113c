#include "platform/workbook/cell_changes.h"

#include "platform/workbook/workbook.h"

namespace {

void fill(const QString &path, const auto &sheet, const CellChanges &changes,
          const std::function<void(int row)> &atRow)
{
    const std::unique_ptr<Workbook> workbook = openWorkbook(path);
    workbook->show();
    workbook->select(sheet);
    changes.applyTo(*workbook, atRow);
}

} // namespace

void CellChanges::write(char column, int row, double number)
{
    m_changes.push_back({.kind = Kind::Number, .column = column, .row = row, .number = number});
}

void CellChanges::write(char column, int row, const QString &text)
{
    m_changes.push_back({.kind = Kind::Text, .column = column, .row = row, .text = text});
}

void CellChanges::writeFormula(char column, int row, const QString &formula)
{
    m_changes.push_back({.kind = Kind::Formula, .column = column, .row = row, .text = formula});
}

void CellChanges::add(char column, int row, double number)
{
    m_changes.push_back(
        {.kind = Kind::Number, .column = column, .row = row, .number = number, .baseRow = row});
}

void CellChanges::copy(char column, int row, int fromRow)
{
    m_changes.push_back({.kind = Kind::Number, .column = column, .row = row, .baseRow = fromRow});
}

void CellChanges::write(int row, const Table &table, int line, const std::vector<ColumnField> &fields)
{
    for (const ColumnField &field : fields)
        write(field.column, row, table.amount(line, field.field));
}

void CellChanges::add(int row, const Table &table, int line, const std::vector<ColumnField> &fields)
{
    for (const ColumnField &field : fields)
        add(field.column, row, table.amount(line, field.field));
}

bool CellChanges::Change::continues(const Change &left) const
{
    return kind == Kind::Number && left.kind == Kind::Number && row == left.row && baseRow == left.baseRow &&
           column == left.column + 1;
}

// Each call to the spreadsheet program costs a recalculation, so neighbouring cells go in one.
void CellChanges::writeNumbers(Workbook &workbook, Place first, Place end)
{
    std::vector<double> numbers(end - first);
    if (first->baseRow != 0) {
        const QString base = QLatin1Char(first->column) + QString::number(first->baseRow);
        numbers = workbook.numbers(base, static_cast<int>(end - first));
    }
    std::transform(first, end, numbers.begin(), numbers.begin(),
                   [](const Change &change, double base) { return base + change.number; });
    workbook.write(first->cell(), numbers);
}

void CellChanges::applyTo(Workbook &workbook, const std::function<void(int row)> &atRow) const
{
    int row = 0;
    for (auto change = m_changes.begin(); change != m_changes.end();) {
        if (atRow && change->row != row)
            atRow(change->row);
        row = change->row;

        auto next = change + 1;
        while (next != m_changes.end() && next->continues(*(next - 1)))
            ++next;
        if (change->kind == Kind::Number)
            writeNumbers(workbook, change, next);
        else if (change->kind == Kind::Text)
            workbook.write(change->cell(), change->text);
        else
            workbook.writeFormula(change->cell(), change->text);
        change = next;
    }
}

void fillSheet(const QString &path, const QString &sheet, const CellChanges &changes,
               const std::function<void(int row)> &atRow)
{
    fill(path, sheet, changes, atRow);
}

void fillSheet(const QString &path, int sheet, const CellChanges &changes,
               const std::function<void(int row)> &atRow)
{
    fill(path, sheet, changes, atRow);
}
