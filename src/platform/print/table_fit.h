#pragma once

#include "platform/report/head_cells.h"

constexpr double hangingIndent = 0.8; // of the lines after a text's first, in its size

// The common size of a table's texts and the widths of its columns, chosen so that no amount is cut.
struct TableFit
{
    double points = 0;
    double headPoints = 0;
    std::vector<double> widths;
    std::vector<double> fractions; // the widest part of a column's numbers from the decimal comma on

    double padding() const { return points * 0.3; } // beside each text
    double left(int column) const;
    double span(const HeadCell &cell) const;
};

TableFit fitTable(const Section &section, double width);

// The blanks in front of a text, which indent it.
qsizetype leadingBlanks(const QString &text);

// The part of a number's text from the decimal comma on.
QStringView fractionOf(QStringView text);
// What of a number stands behind the column's line of commas.
QStringView behindComma(const Cell &cell);
