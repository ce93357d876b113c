/*
 * Writes the annex to the Treasury's sheet, finding each row by the line's number in ORDEM. Lines
 * for which the lookup gives 0 are left out. The block decides the columns: D takes the liquidated
 * amount for expense, but SALDO for revenue and balance.
 */
#include "rreo/annex11/outputs/siconfi.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

using namespace Qt::StringLiterals;

CellChanges annex11::siconfiCells(const Table &lines)
{
    const std::vector<ColumnField> balances = {{'B', u"PREV_ATUAL"}, {'C', u"ACUMULADA"}, {'D', u"SALDO"}};
    const std::vector<ColumnField> expense = {
        {'B', u"PREV_ATUAL"},         {'C', u"EMPENHADAS"}, {'D', u"ACUMULADA"}, {'E', u"PAGAS"},
        {'F', u"RP_NAO_PROCESSADOS"}, {'G', u"RP_PAGOS"},   {'H', u"SALDO"}};
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO11", u"REC", lines.text(line, u"ORDEM"));
        if (row != 0)
            changes.write(row, lines, line,
                          lines.integer(line, u"GRUPO") == disposal::Application ? expense : balances);
    }
    return changes;
}
