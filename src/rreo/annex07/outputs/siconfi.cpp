/*
 * Collects the cells to change on the Treasury's sheet. Lines of organs are skipped; the others
 * are looked up for their row and written there by add. The intra-budget line is repeated in its
 * detail rows, and a legislative line also settles the rows of chamber and court below it.
 */
#include "rreo/annex07/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rreo/annex07/carried_over.h"
#include "rreo/annex07/outputs/cells.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int legislativeRow = 24;
constexpr int chamberRow = 25; // all that a town's legislative has
constexpr int courtRow = 26;   // which no town has
constexpr int intraBudgetRow = 27;
constexpr int intraBudgetDetailRows[] = {39, 40}; // told again in a block of its own

void add(CellChanges &changes, int row, const Table &lines, int line)
{
    changes.add(row, lines, line, annex07::amountCells);
    changes.add(row, lines, line, {{'M', u"SALDO_TOTAL"}});
}

} // namespace

CellChanges annex07::siconfiCells(const Table &lines)
{
    CellChanges changes;
    bool hasLegislative = false;
    for (const int line : lines.rows()) {
        const int group = lines.integer(line, u"GRUPO");
        if (group == carried_over::Organ)
            continue;
        // A power has besides its organs those that this year doesn't know any more.
        const int told = group == carried_over::Power ? carried_over::Organ : group;
        const int row = RetornaLinhaSiconfiGrupo({.annex = u"RREO07"_s,
                                                  .part = u"PODER"_s,
                                                  .group = QString::number(told),
                                                  .name = lines.text(line, u"PODER"),
                                                  .key = lines.text(line, u"ORDEM")});
        // Row 0 means that the line has no place on the sheet.
        if (row == 0)
            continue;
        add(changes, row, lines, line);
        hasLegislative = hasLegislative || row == legislativeRow;
        if (row == intraBudgetRow) {
            for (const int detail : intraBudgetDetailRows)
                add(changes, detail, lines, line);
        }
    }
    // Without a legislative line, rows 25 and 26 stay as they are in the workbook.
    if (!hasLegislative)
        return changes;
    // B to M are the columns that add fills, L being the last of amountCells and M the total
    // balance. A column added there has to be added to this range.
    for (char column = 'B'; column <= 'M'; ++column) {
        changes.copy(column, chamberRow, legislativeRow);
        changes.write(column, courtRow, 0);
    }
    return changes;
}
