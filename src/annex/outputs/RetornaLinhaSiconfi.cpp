/*
 * Looks up sheet rows in the tables of row_tables.h and gives 0 where nothing matches.
 * RetornaLinhaSiconfi() tries exact titles before numbered keys. RetornaLinhaSiconfiGrupo()
 * settles three cases in code, the expense by function among them, and leaves the others to the
 * grouped maps.
 */
#include "annex/outputs/RetornaLinhaSiconfi.h"

#include "annex/outputs/row_tables.h"

using namespace Qt::StringLiterals;

namespace {

// The key as a number when it is written the way its map writes keys; no line has a negative one.
int keyNumber(QStringView key, int digits = 0)
{
    // Writing the number back refuses other spellings: with two digits "01" gives 1 but "1" gives
    // -1. Text that is no number converts to 0 and fails the comparison too.
    const int number = key.toInt();
    return key == QString::number(number).rightJustified(digits, u'0') ? number : -1;
}

int rowIn(const std::vector<RowRun> &runs, int key)
{
    // Both ends count: key 12 in a run from 10 to 14 at row 30 gives 32.
    for (const RowRun &run : runs) {
        if (key >= run.first && key <= run.last)
            return run.row + key - run.first;
    }
    return 0;
}

int numberedRow(const std::vector<RowMap> &maps, QStringView annex, QStringView part, QStringView group,
                QStringView key)
{
    for (const RowMap &map : maps) {
        if (map.annex == annex && map.part == part && map.group == group)
            return rowIn(map.runs, keyNumber(key, map.digits));
    }
    return 0;
}

int totalRow(QStringView group)
{
    if (group == "0"_L1)
        return 20;
    if (group == "2"_L1)
        return 214;
    return group == "4"_L1 ? 215 : 0;
}

int functionRow(const GroupedLine &line)
{
    // The sheet repeats its list of functions for the intra-budget expense, without the reserve.
    constexpr int intraBudgetDistance = 204;
    constexpr int reserve = 99;

    if (line.name == "0"_L1 && line.key == "0"_L1)
        return totalRow(line.group);
    const int function = keyNumber(line.name);
    const int subfunction = keyNumber(line.key);
    const bool intraBudget = line.group == "3"_L1;
    // Without this the reserve would get a row 204 further down, though the repeated list has none
    // for it.
    if (subfunction < 0 || (intraBudget && function == reserve))
        return 0;
    for (const FunctionRows &rows : functionRows()) {
        if (rows.function != function)
            continue;
        // A subfunction equal to its function means the function's own line; one in no run goes to
        // the row of the other subfunctions.
        int row = subfunction == function ? rows.row : rowIn(rows.subfunctions, subfunction);
        if (row == 0)
            row = rows.otherSubfunctions;
        return intraBudget ? row + intraBudgetDistance : row;
    }
    return 0;
}

} // namespace

int RetornaLinhaSiconfi(QStringView annex, QStringView part, QStringView key)
{
    for (const TitledRow &row : titledRows()) {
        if (row.annex == annex && row.part == part && row.title == key)
            return row.row;
    }
    return numberedRow(lineRows(), annex, part, {}, key);
}

int RetornaLinhaSiconfiGrupo(const GroupedLine &line)
{
    if (line.annex == "RREO02"_L1 && line.part == "DES"_L1)
        return functionRow(line);
    if (line.annex == "RREO07"_L1 && line.part == "PODER"_L1 && line.group == "2"_L1)
        return line.name == "01"_L1 ? 24 : 23;
    // The name counts with its leading spaces; under another name, key 95 goes on to the grouped
    // maps.
    if (line.annex == "RGFO02"_L1 && line.part == "B"_L1 && line.key == "95"_L1 &&
        line.name == "   Do FGTS"_L1)
        return 46;
    return numberedRow(groupedRows(), line.annex, line.part, line.group, line.key);
}
