#pragma once

#include "platform/data/table.h"

#include <functional>

// How an annex adds up its lines.
struct FormulaRule
{
    QString key;        // the column that numbers the lines
    QStringList values; // the columns that are added up
    // What the annex does with the row of the total once its sums are written: percentages, blank columns.
    std::function<void(Table &lines, int row)> finish = {};
};

// Writes the result of a formula into the line with the target number; without such a line nothing happens.
//
// The operator follows its operand: "4+5+6+7-" is 4 + 5 + 6 - 7, worked out from left to right. A formula
// that holds SOMA(3:5) is "3+4+5+", whatever else it says. Where the first value column of a divisor is 0,
// every total becomes 0. Throws ConversionError for an operand that is no line number.
void evaluateFormula(Table &lines, const FormulaRule &rule, int target, const QString &formula);
