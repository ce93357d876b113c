#pragma once

#include "platform/data/table.h"

#include <QColor>
#include <QStringList>

#include <functional>

// How a grid shows one column of a table, and what may be typed into it. What is left out follows from the
// column's type.
struct GridColumn
{
    QString field;
    QString title = {}; // empty: the column's name
    int width = 0;      // in pixels of the usual small font, grows with the user's; 0 fits the title
    bool editable = false;
    bool passedOver = false; // Enter and Tab go on to the next column, though it can be edited
    QString format = {};     // of amounts, as "#,0.00;-#,0.00"
    QString mask = {};       // of codes, as "9.9.99.99": the marks between the digits need not be typed
    std::optional<Qt::Alignment> alignment = {};
    QString ticked = {}; // shown as a tick box that is ticked at this value, as "S"
    QString unticked = {};
    QStringList choices = {};                              // the only texts that may be entered
    bool ellipsis = false;                                 // its cells have a "..." button
    std::function<QString(const QVariant &)> refusal = {}; // why a value may not be entered; empty: it may
    // Cells of an editable column that cannot be edited; Enter passes them over.
    std::function<bool(const Table &, int row)> locked = {};
    std::function<bool(const Table &, int row)> bold = {}; // cells that stand out as headings do
    // What the column shows in place of the table's value, as the sum of other columns.
    std::function<QVariant(const Table &, int row)> computed = {};
};

// Colours of one cell; an invalid colour is the grid's own.
struct CellColours
{
    QColor background = {};
    QColor text = {};
    bool warns = false; // seen in the chosen cell, too
};

using ColourRule = std::function<CellColours(const Table &table, int row, const QString &field)>;
