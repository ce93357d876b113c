#pragma once

#include "platform/base/errors.h"

#include <QStringList>

#include <memory>
#include <vector>

// The file or the sheet takes no changes; the message names the sheet.
class NotWritable : public Error
{
    using Error::Error;
};

// A workbook in a live spreadsheet program, which recalculates it while it is written. Cells are named as in
// "B21" and belong to the selected sheet; at first that is the sheet on which the file opens.
//
// Nothing is ever saved. Once shown, the workbook stays open for the user when this object goes; one that was
// never shown is closed with it. Every operation throws Error with a text for the user.
class Workbook
{
public:
    virtual ~Workbook() = default;
    Workbook(const Workbook &) = delete;
    Workbook &operator=(const Workbook &) = delete;

    virtual void show() = 0;
    virtual void select(const QString &sheet) = 0;
    virtual void select(int position) = 0; // 1 is the first sheet

    virtual QString text(const QString &cell) = 0; // as the sheet shows it
    // Of the cell and its neighbours to the right; a text or an empty cell counts as 0.
    virtual std::vector<double> numbers(const QString &cell, int count) = 0;
    double number(const QString &cell) { return numbers(cell, 1).front(); }

    // Of a whole sheet in one call each, where cell by cell takes seconds.
    virtual int usedRows() = 0; // up to the last one that holds something
    // What was typed into each cell of a block, row by row: a formula as it stands, even one that shows
    // nothing; empty for a blank cell.
    virtual std::vector<QStringList> contents(const QString &cell, int rows, int columns) = 0;
    using Block = std::vector<std::vector<double>>; // rows of the same length
    virtual void write(const QString &cell, const Block &numbers) = 0;

    void write(const QString &cell, const std::vector<double> &numbers) { write(cell, Block{numbers}); }
    void write(const QString &cell, double number) { write(cell, std::vector{number}); }
    virtual void write(const QString &cell, const QString &text) = 0; // an empty one clears the cell
    // In English, whatever the user's language is: "=ROUND('RREO-Anexo 01'!E20/3,2)".
    virtual void writeFormula(const QString &cell, const QString &formula) = 0;

protected:
    Workbook() = default;
};

// Starts the spreadsheet program when it is needed. A file that the user sees there already gives the same
// workbook, with all that was written and typed into it.
std::unique_ptr<Workbook> openWorkbook(const QString &path);

// Lets the work that another thread does with a workbook end with an exception, even while the program is
// starting. One that doesn't answer is given up when this is called again some seconds later.
void cancelWorkbook();
