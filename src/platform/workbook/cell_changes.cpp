/*
 * Collects what is to go into a sheet as an ordered list of changes and later plays that list into
 * a live workbook. The writing methods only append to m_changes or raise an amount already in it;
 * nothing reaches the spreadsheet program until applyTo walks the list. It hands each run of
 * numbers to writeNumbers, which finds out through endOfRow and continues how much fits in one
 * call and returns the place where the walk goes on. Cells are joined only when they follow each
 * other in the list, so the order in which a report adds them decides how many calls are made.
 */
#include "platform/workbook/cell_changes.h"

#include "platform/workbook/workbook.h"

namespace {

void fill(const QString &path, const auto &sheet, const CellChanges &changes,
          const std::function<void(int row)> &atRow)
{
    const std::unique_ptr<Workbook> workbook = openWorkbook(path);
    workbook->show();
    // The type of the sheet picks the overload, by name or by position. The workbook is shown
    // before this, so it stays open for the user even when the tab is missing or a write is
    // refused.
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
    const auto sum = std::ranges::find_if(m_changes, [column, row](const Change &change) {
        return change.kind == Kind::Number && change.column == column && change.row == row;
    });
    if (sum == m_changes.end())
        write(column, row, number);
    else
        sum->number += number;
}

void CellChanges::copy(char column, int row, int fromRow)
{
    // The number isn't known yet, so only the row to read it from is kept.
    m_changes.push_back({.kind = Kind::Number, .column = column, .row = row, .fromRow = fromRow});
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
    // B5 and C5 join, B5 and D5 don't. Copies join only when they share the source row, because
    // one read has to serve the whole run.
    return kind == Kind::Number && left.kind == Kind::Number && row == left.row && fromRow == left.fromRow &&
           column == left.column + 1;
}

CellChanges::Place CellChanges::endOfRow(Place first) const
{
    Place end = first + 1;
    while (end != m_changes.end() && end->continues(*(end - 1)))
        ++end;
    return end;
}

// Each call to the spreadsheet program costs a recalculation, so neighbouring cells go in one, and so do rows
// of the same columns that follow each other. Returns what comes after them.
CellChanges::Place CellChanges::writeNumbers(Workbook &workbook, Place first,
                                             const std::function<void(int row)> &atRow) const
{
    const Place firstEnd = endOfRow(first);
    const auto columns = static_cast<int>(firstEnd - first);
    if (first->fromRow != 0) {
        // Read at this moment, so the copy sees what earlier changes in the list have done to that
        // row.
        const QString from = QLatin1Char(first->column) + QString::number(first->fromRow);
        workbook.write(first->cell(), workbook.numbers(from, columns));
        return firstEnd;
    }

    Workbook::Block rows;
    Place place = first;
    // The first pass always takes a row, so the walk moves on. From B5, C5, B6, C6, B7 the block
    // becomes B5:C6; B7 is narrower and is returned as the start of the next call.
    do {
        const Place end = endOfRow(place);
        if (end - place != columns)
            break;
        // applyTo has announced the first row already.
        if (atRow && place != first)
            atRow(place->row);
        std::vector<double> &row = rows.emplace_back(columns);
        std::transform(place, end, row.begin(), [](const Change &change) { return change.number; });
        place = end;
    } while (place != m_changes.end() && place->kind == Kind::Number && place->fromRow == 0 &&
             place->column == first->column && place->row == (place - 1)->row + 1);
    workbook.write(first->cell(), rows);
    return place;
}

void CellChanges::applyTo(Workbook &workbook, const std::function<void(int row)> &atRow) const
{
    // Rows count from 1, so the first change is always announced.
    int row = 0;
    for (auto change = m_changes.begin(); change != m_changes.end();) {
        if (atRow && change->row != row)
            atRow(change->row);
        if (change->kind == Kind::Number) {
            change = writeNumbers(workbook, change, atRow);
            // The last row of the block, so that a text following in that row doesn't announce it
            // again.
            row = (change - 1)->row;
            continue;
        }
        row = change->row;
        if (change->kind == Kind::Text)
            workbook.write(change->cell(), change->text);
        else
            workbook.writeFormula(change->cell(), change->text);
        ++change;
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
