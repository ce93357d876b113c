#include "rreo/annex07/outputs/tce_ma.h"

#include "rreo/annex07/carried_over.h"
#include "rreo/annex07/outputs/cells.h"

CellChanges annex07::tceMaCells(const Table &lines, int yearBefore, const QString &source)
{
    CellChanges changes;
    changes.write('C', 14, QString::number(yearBefore));
    for (const int line : lines.rows()) {
        // Organs share the row of their power, which tells what all of them together have.
        const int row = lines.integer(line, u"LINHAMA");
        if (row != 0 && lines.integer(line, u"GRUPO") != carried_over::Organ)
            changes.add(row, lines, line, amountCells);
    }
    changes.write('A', 29, source);
    return changes;
}
