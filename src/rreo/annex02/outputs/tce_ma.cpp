#include "rreo/annex02/outputs/tce_ma.h"

#include "platform/data/cursor.h"
#include "rreo/annex02/tce_ma_rows.h"

using namespace Qt::StringLiterals;

CellChanges annex02::tceMaCells(const Table &lines, const QString &source)
{
    const std::vector<ColumnField> fields = {
        {'B', u"DOT_INICIAL"}, {'C', u"DOT_ATUAL"}, {'D', u"DEMP_PER"},         {'E', u"DEMP_ACUM"},
        {'H', u"DLIQ_PER"},    {'I', u"DLIQ_ACUM"}, {'L', u"RP_NAO_PROCESSADO"}};
    CellChanges changes;
    constexpr int lastRow = 178; // the reserve, below it, is the court's own
    Cursor cursor(lines);
    cursor.setFilter(u"LINHAMA >= 1 and LINHAMA <= %1"_s.arg(lastRow));
    cursor.setOrder(u"ORDEM"_s);
    for (const int line : cursor.rows()) {
        // The court has one row for a subfunction that several functions may have.
        changes.add(lines.integer(line, u"LINHAMA"), lines, line, fields);
    }
    for (const int row : tceMaRows()) {
        if (row <= lastRow)
            changes.clearOthers(row, row, fields);
    }
    changes.write('A', 183, source);
    return changes;
}
