/*
 * Fills the summary annex from the stored summary table and, for some lines, from other sources. A
 * layout line is translated to a key by one of two maps, and valuesOf tries the keys with a rule
 * of their own before it looks the key up as an ORDEM. An exercise before 2016 that closes the
 * year goes to summaryUntil2015 instead. That function shares educationMinimum with this code.
 */
#include "export/tce_ms/rreo/annex14.h"

#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView untilFifth =
    u"1-6>1-6; 7-14>10-17; 15-16>20-21; 17>30; 18-21>40-43; 22-25>45-48; 26-27>50-51; 28-30>60-62; "
    "31-33>65-67; 34>70; 35>80; 37>81; 39-40>90-91; 45-48>104-107; 49-50>120-121; 51>130; 52>140";
constexpr QStringView last = u"1-6>1-6; 7-14>10-17; 15-16>20-21; 17>30; 18-21>40-43; 22-25>45-48; "
                             u"26-27>50-51; 28-38>60-70; 39>80; 41>81; "
                             "43-44>90-91; 49-52>104-107; 53-54>120-121; 55>130; 56>140";

constexpr BlockColumns columns[] = {
    {u"1,2,3,4", u"ACUMULADA"},
    {u"5", u"PREV_INICIAL ACUMULADA PERC"},
    {u"6,7,10", u"PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA"},
    {u"9,11", u"ACUMULADA SALDO"},
    {u"12", u"ACUMULADA PERC SALDO"},
};

// Rows of this group pass through withCancelled, which relies on their having at least two
// columns.
constexpr int carriedOverGroup = 6;

// Lines that are the total of others.
struct TotalLine
{
    QStringView key;
    QStringView filter;
    QStringView columns;
};
// These keys are summed with a filter. The number of columns also tells valuesOf whether the
// second value needs its minus removed.
constexpr TotalLine totals[] = {
    {u"1", u"NATU = 'A' AND GRUPO = 1", u"ACUMULADA"},
    {u"10", u"NATU = 'B' AND GRUPO = 1", u"ACUMULADA"},
    {u"60", u"GRUPO = 6 AND (ORDEM = 61 OR ORDEM = 62)", u"PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA"},
    {u"65", u"GRUPO = 6 AND (ORDEM = 66 OR ORDEM = 67)", u"PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA"},
    {u"70", u"GRUPO = 6 AND ORDEM = 70", u"PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA"},
};

bool isOneOf(const QString &text, QStringView list)
{
    // Whole entries are compared, so "6" is not found in "61,62".
    return list.split(u',').contains(text);
}

// Towns have no other powers than these two.
constexpr QStringView powersOfATown = u"61,62,66,67";
constexpr QStringView otherPowers = u"63,64,68";

// The summary takes what was cancelled off; the court wants it as an amount.
QStringList withCancelled(QStringList carriedOver)
{
    // Index 1 is PREV_ATUAL in the four-column lists of group 6: "-12.50" becomes "12.50". The
    // list must hold at least two values.
    carriedOver[1].remove(u'-');
    return carriedOver;
}

// Credit operations stand in the summary for this court alone.
QStringList creditOperations(LrfRun &run, const QString &key)
{
    // A table that is not there and a table without the row both end in two zeros, so this line
    // cannot stop the file.
    const Table *summary = run.source.find(u"RREO_ANEXO14_MS"_s);
    const std::optional<int> row = summary ? findRow(*summary, u"ORDEM", key) : std::nullopt;
    return row ? lrfValues(*summary, *row, u"ACUMULADA SALDO") : lrfZeros(2);
}

QStringList ofGroup(const Table &summary, int group, const QString &key)
{
    const std::optional<int> row = findRow(summary, u"ORDEM", key);
    // Finding the ORDEM is not enough: a row of another group counts as missing and gives one
    // zero.
    return row && summary.integer(*row, u"GRUPO") == group ? lrfValues(summary, *row, u"ACUMULADA")
                                                           : lrfZeros(1);
}

QStringList valuesOf(LrfRun &run, const Table &summary, const QString &line, const QString &key)
{
    if (key == "80"_L1)
        return educationMinimum(run, u"1"_s);
    if (key == "81"_L1)
        return educationMinimum(run, u"2"_s);
    if (key == "140"_L1) // partnerships, which towns report in annex 13
        return lrfZeros(1);
    if (key == "90"_L1)
        return creditOperations(run, key);
    for (const TotalLine &total : totals) {
        if (key != total.key)
            continue;
        const QStringList sums = lrfTotals(summary, total.filter.toString(), total.columns);
        // The one-column totals keep their sign. Those of four columns belong to group 6 and are
        // treated like its single rows.
        return sums.size() == 1 ? sums : withCancelled(sums);
    }
    if (key == "17"_L1)
        return ofGroup(summary, 1, key);
    if (key == "20"_L1)
        return ofGroup(summary, 2, key);
    if (key.isEmpty() || isOneOf(key, otherPowers))
        return lrfZeros(4);

    const std::optional<int> row = findRow(summary, u"ORDEM", key);
    // A missing row is expected for the keys of powersOfATown alone; for other keys that come this
    // far it is a layout error.
    if (!row && isOneOf(key, powersOfATown))
        return lrfZeros(4);
    if (!row) {
        run.layoutError(14, line, key);
        return {};
    }
    const std::optional<QStringView> shown = columnsOf(columns, summary.integer(*row, u"GRUPO"));
    // A group without a column list, such as 8, is reported together with its number.
    if (!shown) {
        run.layoutError(14, line, key, summary.text(*row, u"GRUPO"));
        return {};
    }
    const QStringList values = lrfValues(summary, *row, *shown);
    return summary.integer(*row, u"GRUPO") == carriedOverGroup ? withCancelled(values) : values;
}

} // namespace

QStringList educationMinimum(LrfRun &run, const QString &SEQ)
{
    const Table &minimums = run.source.require(u"RREO_ANEXO08_MDE"_s);
    const std::optional<int> row = findRow(minimums, u"SEQ", SEQ);
    if (!row)
        return lrfZeros(3);
    QStringList values = lrfValues(minimums, *row, u"ACUMULADO MINIMO APLICADO");
    // The minimum of SEQ 1 is 25.00 whatever the row holds. For SEQ 2 the stored one is used
    // without its percent sign.
    values[1] = SEQ == "1"_L1 ? u"25.00"_s : values[1].remove(u'%');
    return values;
}

std::vector<LrfAnnex> GeraAnexoRREO14(LrfRun &run)
{
    // Past this point a run that closes the year is of 2016 or later, which is why the names and
    // the map below need no further check of the exercise.
    if (run.closesYear() && run.MEXER < "2016"_L1)
        return summaryUntil2015(run);
    const LineMap keys(run.closesYear() ? last : untilFifth);
    // Three zeros, as many values as educationMinimum gives for the lines beside them.
    const QStringView withoutMinimum = run.closesYear() ? u"40,42" : u"36,38"; // education that has no row
    const Table &summary = run.source.require(u"RREO_ANEXO14_RESUMO"_s);
    return filledPlain(run, run.closesYear() ? u"ID_ANX14_RREO_6B_2016"_s : u"ID_ANX14_RREO_3B_2016"_s,
                       [&](const QString & /*group*/, const QString &line) {
                           return isOneOf(line, withoutMinimum)
                                      ? lrfZeros(3)
                                      : valuesOf(run, summary, line, keys.key(line));
                       });
}
