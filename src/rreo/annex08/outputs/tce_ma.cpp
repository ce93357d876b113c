/*
 * Turns the annex's lines into changed cells of a sheet whose rows are not all laid out alike:
 * each line names its row in LINHAMA, and the block that row falls in decides which columns are
 * written and from which fields.
 */
#include "rreo/annex08/outputs/tce_ma.h"

namespace {

struct RowRange
{
    int first;
    int last;
    std::vector<ColumnField> fields;
};

// The tables are static, so the reference returned outlives the call.
const std::vector<ColumnField> &fieldsOfRow(int row)
{
    static const std::vector<ColumnField> revenue{
        {'B', u"PREV_INICIAL"}, {'D', u"PREV_ATUAL"}, {'F', u"ACUMULADO"}};
    static const std::vector<ColumnField> expense{{'B', u"PREV_INICIAL"},
                                                  {'C', u"PREV_ATUAL"},
                                                  {'D', u"EMPENHADO_ACUM"},
                                                  {'F', u"ACUMULADO"},
                                                  {'H', u"RESTOS"}};
    static const std::vector<ColumnField> value{{'G', u"ACUMULADO"}};
    static const std::vector<ColumnField> carriedOver{{'C', u"PERIODO"}, {'F', u"ACUMULADO"}};
    static const std::vector<ColumnField> none;
    // Both ends of a range count, and no two overlap. Row 100 is still expense, 101 lies in a gap
    // and gets no fields, 102 begins a block with one value.
    static const RowRange ranges[] = {{1, 90, revenue},    {95, 100, expense},      {102, 108, value},
                                      {116, 117, value},   {125, 139, expense},     {143, 152, value},
                                      {157, 162, expense}, {168, 169, carriedOver}, {171, 177, value}};
    for (const RowRange &range : ranges) {
        if (row >= range.first && row <= range.last)
            return range.fields;
    }
    return none;
}

} // namespace

CellChanges annex08::tceMaCells(const Table &lines)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"LINHAMA");
        changes.write(row, lines, line, fieldsOfRow(row));
    }
    return changes;
}
