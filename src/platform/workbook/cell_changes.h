#pragma once

#include "platform/data/table.h"

#include <functional>

class Workbook;

// A column of a sheet and the field of a report's table that it receives.
struct ColumnField
{
    char column;
    QStringView field;
};

// What a report does to the cells of a sheet, worked out without a spreadsheet program.
class CellChanges
{
public:
    void write(char column, int row, double number);
    void write(char column, int row, const QString &text);
    void writeFormula(char column, int row, const QString &formula);
    void clear(char column, int row) { write(column, row, QString()); }
    // What several lines have in one cell is added up here. Nothing is added to what the cell holds, so that
    // filling a sheet again gives the same amounts.
    void add(char column, int row, double number);
    // Takes the number that the other row has in that column by then.
    void copy(char column, int row, int fromRow);

    // The amounts of one line of a table; null counts as 0.
    void write(int row, const Table &table, int line, const std::vector<ColumnField> &fields);
    void add(int row, const Table &table, int line, const std::vector<ColumnField> &fields);

    // Changes the selected sheet, in order. `atRow` hears of each row before it is written.
    void applyTo(Workbook &workbook, const std::function<void(int row)> &atRow = {}) const;

private:
    enum class Kind { Number, Text, Formula };

    struct Change
    {
        Kind kind;
        char column;
        int row;
        QString text = {};
        double number = 0;
        int fromRow = 0; // the number is that of this row; 0: its own

        QString cell() const { return QLatin1Char(column) + QString::number(row); }
        bool continues(const Change &left) const;
    };
    using Place = std::vector<Change>::const_iterator;

    Place endOfRow(Place first) const;
    Place writeNumbers(Workbook &workbook, Place first, const std::function<void(int row)> &atRow) const;

    std::vector<Change> m_changes;
};

// Opens a workbook, changes one of its sheets (by name, or by position from 1) in front of the user and
// leaves it open.
void fillSheet(const QString &path, const QString &sheet, const CellChanges &changes,
               const std::function<void(int row)> &atRow = {});
void fillSheet(const QString &path, int sheet, const CellChanges &changes,
               const std::function<void(int row)> &atRow = {});
