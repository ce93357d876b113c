/*
 * Fills the pension sheet of the Maranhão workbook. The lines carry their row in LINHAMA, and the
 * range in which that row falls decides the columns, whatever block the line belongs to.
 */
#include "rreo/annex04/outputs/tce_ma.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// A stretch of the sheet whose rows share their columns, both ends included.
struct Rows
{
    int first;
    int last;
    std::vector<ColumnField> fields;
};

const std::vector<Rows> &rowsOfSheet()
{
    static const std::vector<ColumnField> revenue = {
        {'B', u"PREV_INICIAL"}, {'F', u"PREV_ATUAL"}, {'H', u"ACUMULADO"}, {'J', u"ACUMULADO_ANT"}};
    static const std::vector<ColumnField> expense = {
        {'B', u"PREV_INICIAL"},      {'D', u"PREV_ATUAL"},
        {'F', u"EMPENHADO"},         {'G', u"EMPENHADO_ANT"},
        {'H', u"ACUMULADO"},         {'I', u"ACUMULADO_ANT"},
        {'J', u"RP_NAO_PROCESSADO"}, {'K', u"RP_NAO_PROCESSADO_ANT"}};
    // The ranges don't overlap, so a line is written once at most. Rows between them, such as 40
    // to 44, get nothing.
    static const std::vector<Rows> rows = {{1, 39, revenue},
                                           {45, 59, expense},
                                           {69, 77, {{'B', u"ACUMULADO"}}},
                                           {83, 86, {{'B', u"ACUMULADO"}, {'H', u"ACUMULADO_ANT"}}},
                                           {94, 109, revenue},
                                           {116, 117, expense}};
    return rows;
}

} // namespace

CellChanges annex04::tceMaCells(const Table &lines)
{
    CellChanges changes;
    Cursor cursor(lines);
    // Makes the changes come in the order of the sheet's rows.
    cursor.setOrder(u"LINHAMA"_s);
    for (const int line : cursor.rows()) {
        const int row = lines.integer(line, u"LINHAMA");
        for (const Rows &rows : rowsOfSheet()) {
            // A line with 0 in LINHAMA is dropped here, as the first range starts at 1.
            if (row >= rows.first && row <= rows.last)
                changes.write(row, lines, line, rows.fields);
        }
    }
    return changes;
}
