/*
 * Fills annex 9 from three stored tables through the callback that filledPlain calls with a group
 * and a line. Groups 1 and 3 show the first row of their own table, while group 2 finds its row by
 * the line's number in ORDEM. A group other than these is reported as a layout error.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"

using namespace Qt::StringLiterals;

namespace {

// A table that has one line.
QStringList onlyLine(const Table &table)
{
    const std::optional<int> row = table.firstRow();
    return row ? lrfValues(table, *row, u"PREV_ATUAL ACUMULADA SALDO") : lrfZeros(3);
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRREO9(LrfRun &run)
{
    const Table &revenue = run.source.require(u"RREO_ANEXO09_R"_s);
    const Table &expense = run.source.require(u"RREO_ANEXO09_D"_s);
    const Table &result = run.source.require(u"RREO_ANEXO09_A"_s);
    return filledPlain(run, u"ID_ANX9_RREO_2013"_s, [&](const QString &group, const QString &line) {
        if (group == "1"_L1)
            return onlyLine(revenue);
        if (group == "2"_L1) {
            const std::optional<int> row = findRow(expense, u"ORDEM", line);
            // A line without a row gives an empty list here, not the zeros that groups 1 and 3
            // give.
            return row ? lrfValues(expense, *row, u"PREV_ATUAL EMPENHADO PERIODO ACUMULADA SALDO")
                       : QStringList();
        }
        if (group == "3"_L1)
            return onlyLine(result);
        run.layoutError(9, line, {});
        return QStringList();
    });
}
