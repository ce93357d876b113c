/*
 * Puts the health lines on fixed rows of the court's sheet. Each line brings its row in LINHAMA,
 * the block around that row decides which amounts go to which columns, and the source is written
 * below them all.
 */
#include "rreo/annex12/outputs/tce_ma.h"

namespace {

// The same field lands in different columns from block to block: ACUMULADA goes to D in row 12,
// but to F in row 50. A row outside the blocks, such as 72, gets no fields.
const std::vector<ColumnField> &fieldsOfRow(int row)
{
    // The lists are static because the caller receives a reference that outlives the call.
    static const std::vector<ColumnField> revenue{
        {'B', u"PREV_INICIAL"}, {'C', u"PREV_ATUAL"}, {'D', u"ACUMULADA"}};
    static const std::vector<ColumnField> expense{{'B', u"PREV_INICIAL"},
                                                  {'C', u"PREV_ATUAL"},
                                                  {'D', u"PERIODO"},
                                                  {'F', u"ACUMULADA"},
                                                  {'H', u"NPROCESSADO"}};
    static const std::vector<ColumnField> carriedOver{{'C', u"PREV_INICIAL"},
                                                      {'D', u"PREV_ATUAL"},
                                                      {'E', u"PERIODO"},
                                                      {'F', u"ACUMULADA"},
                                                      {'G', u"NPROCESSADO"}};
    static const std::vector<ColumnField> control{
        {'C', u"PREV_INICIAL"}, {'D', u"PREV_ATUAL"}, {'F', u"ACUMULADA"}};
    static const std::vector<ColumnField> none;
    // Row 65 lies within 50 to 71, yet must get no amounts, or they would take the place of the
    // sheet's own sum.
    constexpr int addedUp = 65; // by the sheet itself
    const auto isWithin = [row](int first, int last) { return row >= first && row <= last; };
    if (isWithin(12, 44))
        return revenue;
    if ((isWithin(50, 71) && row != addedUp) || isWithin(113, 119))
        return expense;
    if (isWithin(82, 85))
        return carriedOver;
    return isWithin(93, 108) ? control : none;
}

} // namespace

CellChanges annex12::tceMaCells(const Table &lines, const QString &source)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"LINHAMA");
        // Subfunctions without a row of their own share the last one.
        changes.add(row, lines, line, fieldsOfRow(row));
    }
    changes.write('A', 121, source);
    return changes;
}
