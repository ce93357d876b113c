/*
 * Writes the typed partnerships to the Treasury's sheet. The row is looked up by SEQ for balances
 * and by title for expense, and a line whose lookup gives 0 is skipped.
 */
#include "rreo/annex13/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rreo/annex13/partnerships.h"

using namespace Qt::StringLiterals;

CellChanges annex13::siconfiCells(const Table &balances, const Table &expense)
{
    CellChanges changes;
    for (const int line : balances.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO13", u"ESP", balances.text(line, u"SEQ"));
        if (row != 0)
            changes.write(
                row, balances, line,
                {{'B', u"SALDO_INICIAL"}, {'C', u"BIMESTRE"}, {'D', u"ACUMULADA"}, {'E', u"SALDO"}});
    }
    for (const int line : expense.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO13", u"DES", expense.text(line, u"TITULO"));
        if (row == 0)
            continue;
        // The letter moves on with the years, so COLUNA00 goes to B and COLUNA10 to L.
        for (char column = 'B'; const QString &year : partnerships::yearColumns())
            changes.write(row, expense, line, {{column++, year}});
    }
    return changes;
}
