/*
 * Writes the annex to the sheet of Maranhão's court, at the row that each line carries in LINHAMA;
 * 0 means that it has none. Investments go to B22 to G22, movable goods to B13 and C13, the
 * balance to B31 alone.
 */
#include "rreo/annex11/outputs/tce_ma.h"

#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

CellChanges annex11::tceMaCells(const Table &lines, const QString &source)
{
    constexpr int sourceRow = 32;
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"LINHAMA");
        if (row == 0)
            continue;
        changes.write(row, lines, line, {{'B', u"PREV_ATUAL"}});
        const int block = lines.integer(line, u"GRUPO");
        if (block == disposal::Balance)
            continue;
        // The court wants the liquidated amount in every column of the expense.
        for (char column = 'C'; column <= (block == disposal::Revenue ? 'C' : 'G'); ++column)
            changes.write(row, lines, line, {{column, u"ACUMULADA"}});
    }
    changes.write('A', sourceRow, source);
    return changes;
}
