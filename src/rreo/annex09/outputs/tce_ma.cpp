/*
 * Writes the amounts of revenue and expense to the rows that the lines themselves name in LINHAMA,
 * then the source note to A25. The result table is not written.
 */
#include "rreo/annex09/outputs/tce_ma.h"

CellChanges annex09::tceMaCells(const GoldenRule &rule, const QString &source)
{
    CellChanges changes;
    const auto write = [&changes](const Table &lines, const std::vector<ColumnField> &fields) {
        for (const int line : lines.rows()) {
            // A row of 0 means that the line has no place on the sheet, so it is skipped.
            if (const int row = lines.integer(line, u"LINHAMA"))
                changes.write(row, lines, line, fields);
        }
    };
    write(rule.revenue, {{'B', u"PREV_ATUAL"}, {'F', u"ACUMULADA"}});
    write(rule.expense, {{'B', u"PREV_ATUAL"}, {'D', u"EMPENHADO"}, {'F', u"PERIODO"}, {'H', u"ACUMULADA"}});
    changes.write('A', 25, source);
    return changes;
}
