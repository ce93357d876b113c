/*
 * Fills the closing summary of the exercises before 2016. Each layout line gets a key from the
 * map, and the form of the key decides the way: a fixed zero line, an education minimum, a total
 * by filter, row 11 of a given group, or a plain lookup by ORDEM. The special forms are tested
 * before the plain lookup.
 */
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/annex14.h"

using namespace Qt::StringLiterals;

namespace {

// T are totals, G4 the minimums of education, and 11.1 is row 11 of group 1.
constexpr QStringView lines =
    u"1>T1; 2-4>1-3; 5>5; 6>4; 7>T2; 8-12>6-10; 13>10; 15>11.1; 16>11.2; 17>12; 18>12; 20-22>18-20; "
    "23>20; 25>21; 26>G4.1; 27>G4.2; 28>G4.0; 29>G4.0; 31>36; 32>36";

QStringList ofGroup(const Table &summary, const QString &ORDEM, int group)
{
    // ORDEM 11 occurs in more than one group, so both columns are compared here; a lookup by ORDEM
    // alone could stop at the wrong row.
    for (const int row : summary.rows()) {
        if (summary.text(row, u"ORDEM") == ORDEM && summary.integer(row, u"GRUPO") == group)
            return lrfValues(summary, row, u"PERIODO ACUMULADA");
    }
    return lrfZeros(2);
}

// What a line without a row gets goes by the layout's group.
QStringList missing(int group)
{
    if (group >= 1 && group <= 3)
        return lrfZeros(2);
    return group == 4 || group == 5 ? lrfZeros(3) : QStringList();
}

QStringList valuesOf(const Table &summary, int row)
{
    // This is the GRUPO of the stored row, whereas missing goes by the group of the layout.
    switch (summary.integer(row, u"GRUPO")) {
    case 1:
    case 2:
    case 4:
        return lrfValues(summary, row, u"PERIODO ACUMULADA");
    case 15:
        return lrfValues(summary, row, u"ACUMULADA PERC SALDO");
    default:
        return lrfZeros(3);
    }
}

} // namespace

std::vector<LrfAnnex> summaryUntil2015(LrfRun &run)
{
    const LineMap keys(lines);
    const Table &summary = run.source.require(u"RREO_ANEXO14_RESUMO"_s);
    return filledPlain(run, u"ID_ANX14_RREO_6B_2015"_s, [&](const QString &group, const QString &line) {
        const QString key = keys.key(line);
        // Must come before the test for "G4.", or educationMinimum would be asked for SEQ 0.
        if (key == "G4.0"_L1)
            return lrfZeros(3);
        if (key.startsWith("G4."_L1))
            return educationMinimum(run, key.sliced(3));
        if (key == "T1"_L1)
            return lrfTotals(summary, u"NATU = 'A' AND GRUPO = 1"_s, u"ACUMULADA");
        if (key == "T2"_L1)
            return lrfTotals(summary, u"NATU = 'B' AND GRUPO = 1"_s, u"ACUMULADA");
        // The part behind the point is the group: "11.2" reads row 11 of group 2.
        if (key.startsWith("11."_L1))
            return ofGroup(summary, u"11"_s, key.sliced(3).toInt());
        const std::optional<int> row = findRow(summary, u"ORDEM", key);
        return row ? valuesOf(summary, *row) : missing(group.toInt());
    });
}
