#include "rreo/annex02/outputs/tce_ma.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

CellChanges annex02::tceMaCells(const Table &lines, const QString &source)
{
    const std::vector<ColumnField> fields = {
        {'B', u"DOT_INICIAL"}, {'C', u"DOT_ATUAL"}, {'D', u"DEMP_PER"},         {'E', u"DEMP_ACUM"},
        {'H', u"DLIQ_PER"},    {'I', u"DLIQ_ACUM"}, {'L', u"RP_NAO_PROCESSADO"}};
    CellChanges changes;
    Cursor cursor(lines);
    // The reserve, below these rows, is the court's own.
    cursor.setFilter(u"LINHAMA >= 1 and LINHAMA <= 178"_s);
    cursor.setOrder(u"ORDEM"_s);
    for (const int line : cursor.rows()) {
        // The court has one row for a subfunction that several functions may have.
        changes.add(lines.integer(line, u"LINHAMA"), lines, line, fields);
    }
    changes.write('A', 183, source);
    return changes;
}
