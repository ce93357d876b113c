/*
 * Carries both tables to the court's sheet in two steps. tceMaTable first joins them in one table
 * whose amount columns are named B to K, and tceMaCells then turns each of its lines into cell
 * changes. The letters of that table are not always those of the sheet: sheetFields maps one to
 * the other by row and type.
 */
#include "rreo/annex01/outputs/tce_ma.h"

using namespace Qt::StringLiterals;

namespace {

// The letters here are columns of the joined table. ACUMULADA is kept under H and reaches the
// sheet in column I.
const std::vector<ColumnField> revenueFields = {
    {'B', u"PREV_INICIAL"}, {'C', u"PREV_ATUAL"}, {'E', u"PERIODO"},  {'F', u"PERC1"},
    {'H', u"ACUMULADA"},    {'I', u"PERC2"},      {'J', u"AREALIZAR"}};

const std::vector<ColumnField> expenseFields = {
    {'B', u"DOT_INICIAL"}, {'C', u"DOT_ATUAL"}, {'D', u"DEMP_PER"},  {'E', u"DEMP_ACUM"},
    {'G', u"DLIQ_PER"},    {'H', u"DLIQ_ACUM"}, {'J', u"DPAG_ACUM"}, {'K', u"RP_NAO_PROCESSADO"}};

// LINHA takes the line's LINHAMA, which later serves as the sheet row, and TIPO tells revenue (R)
// from expense (D).
void appendLines(Table &lines, const QString &type, const Table &source,
                 const std::vector<ColumnField> &fields)
{
    for (const int row : source.rows()) {
        const int line = lines.append({{u"LINHA", source.value(row, u"LINHAMA")}, {u"TIPO", type}});
        for (const ColumnField &field : fields)
            lines.set(line, QString(QLatin1Char(field.column)), source.value(row, field.field));
    }
}

// The columns of the sheet that a line fills.
std::vector<ColumnField> sheetFields(int row, const QString &type)
{
    constexpr int deficit = 84;
    constexpr int firstEarlierBalance = 86;
    constexpr int lastEarlierBalance = 88;
    constexpr int surplus = 117;

    // An empty list means that the line changes no cell.
    if (row == 0 || row == deficit)
        return {};
    if (row >= firstEarlierBalance && row <= lastEarlierBalance)
        return {{'D', u"C"}, {'I', u"H"}};
    // The surplus has to be tested before the type, or it would get all the columns of an expense
    // line.
    if (row == surplus)
        return {{'E', u"E"}, {'H', u"H"}, {'J', u"J"}};
    // The first of each pair is the sheet's column and the second the table's, so {'D', "C"} puts
    // PREV_ATUAL in column D.
    if (type == "R"_L1)
        return {{'B', u"B"}, {'D', u"C"}, {'F', u"E"}, {'I', u"H"}};
    return {{'B', u"B"}, {'C', u"C"}, {'D', u"D"}, {'E', u"E"},
            {'G', u"G"}, {'H', u"H"}, {'J', u"J"}, {'K', u"K"}};
}

} // namespace

Table annex01::tceMaTable(const Table &revenue, const Table &expense)
{
    std::vector<Field> fields = {{u"LINHA"_s, FieldType::Integer}, {u"TIPO"_s, FieldType::Text, 1}};
    for (char column = 'B'; column <= 'K'; ++column)
        fields.push_back({QString(QLatin1Char(column)), FieldType::Currency});
    Table lines(fields);
    appendLines(lines, u"R"_s, revenue, revenueFields);
    appendLines(lines, u"D"_s, expense, expenseFields);
    return lines;
}

CellChanges annex01::tceMaCells(const Table &lines)
{
    CellChanges changes;
    for (const int line : lines.rows()) {
        const int row = lines.integer(line, u"LINHA");
        changes.write(row, lines, line, sheetFields(row, lines.text(line, u"TIPO")));
    }
    return changes;
}
