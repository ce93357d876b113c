#pragma once

#include "platform/print/drawing.h"
#include "platform/print/table_fit.h"

// Draws the heads and the rows of a section's table, piece by piece.
class TableDrawing
{
public:
    TableDrawing(const Section &section, double width);

    Drawing head() const;
    Drawing row(const Row &row) const;

private:
    struct CellText
    {
        QStringList lines;
        double indent;
    };

    std::vector<double> headLevels() const; // where each level of heads begins, and where the last one ends
    QStringList headLines(const HeadCell &cell) const;
    CellText cellText(const Cell &cell, double width, bool bold) const;
    void drawText(Drawing &drawing, const CellText &text, Align align, QRectF area, bool bold) const;
    void drawRules(Drawing &drawing, bool overAll) const;

    std::vector<HeadCell> m_heads;
    std::vector<const Column *> m_columns;
    TableFit m_fit;
    double m_width;
};
