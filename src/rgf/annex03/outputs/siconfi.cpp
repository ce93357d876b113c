/*
 * Finds each line's row in the Treasury's sheet by its SEQ and writes its four balances there; a
 * line whose row is 0 is left out.
 */
#include "rgf/annex03/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"

CellChanges rgf03::siconfiCells(const Table &guarantees)
{
    CellChanges changes;
    for (const int line : guarantees.rows()) {
        if (const int row = RetornaLinhaSiconfi(u"RGFO03", u"GAR", guarantees.text(line, u"SEQ")))
            changes.write(row, guarantees, line,
                          {{'B', u"EXER_ANT"}, {'C', u"QUADR1"}, {'D', u"QUADR2"}, {'E', u"QUADR3"}});
    }
    return changes;
}
