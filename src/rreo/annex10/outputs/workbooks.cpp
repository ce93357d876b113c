/*
 * Maps the projection's years to cells of two workbooks: the Treasury's sheet is addressed by
 * looking up the year, the court's by counting rows.
 */
#include "rreo/annex10/outputs/workbooks.h"

#include "annex/outputs/RetornaLinhaSiconfi.h"

CellChanges annex10::siconfiCells(const Table &years)
{
    CellChanges changes;
    for (const int year : years.rows()) {
        const int row = RetornaLinhaSiconfi(u"RREO10", u"REC", years.text(year, u"ANO"));
        if (row != 0)
            changes.write(row, years, year,
                          {{'B', u"RECEITA"}, {'C', u"DESPESA"}, {'D', u"SALDO"}, {'E', u"RECALCULADO"}});
    }
    return changes;
}

CellChanges annex10::tceMaCells(const Table &years, const QString &source)
{
    constexpr int sourceRow = 88;
    constexpr int openingYear = 2012; // whose balance the sheet takes as given
    CellChanges changes;
    int row = 13;
    // Position alone decides the row, so the years must come in order: 75 of them fill rows 13 to
    // 87, right above the source.
    for (const int year : years.rows()) {
        changes.write(row, years, year, {{'B', u"RECEITA"}, {'C', u"DESPESA"}});
        if (years.integer(year, u"ANO") == openingYear)
            changes.write(row, years, year, {{'E', u"SALDO"}});
        ++row;
    }
    changes.write('A', sourceRow, source);
    return changes;
}
