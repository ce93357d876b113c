/*
 * Fills RGF annex VII by turning the number of a layout line into a pair of GRUPO and ORDEM and
 * finding the stored row that has both. One line is taken from annex V instead.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rgf/rgf_builders.h"

using namespace Qt::StringLiterals;

namespace {

struct StatementLine
{
    int GRUPO;
    int ORDEM;
};

// Line 1 comes first.
constexpr StatementLine lines[] = {{0, 1}, {1, 1}, {1, 2}, {1, 3}, {2, 4},  {2, 5},
                                   {3, 6}, {3, 7}, {4, 8}, {4, 9}, {4, 10}, {4, 11}};
const QString unpaidCommitments = u"13"_s;

// ORDEM alone is not enough, the group has to match as well; the first such row is taken.
std::optional<int> rowOf(const Table &statement, const StatementLine &line)
{
    for (const int row : statement.rows()) {
        if (statement.integer(row, u"GRUPO") == line.GRUPO && statement.integer(row, u"ORDEM") == line.ORDEM)
            return row;
    }
    return std::nullopt;
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRGF7(LrfRun &run)
{
    const Table &statement = run.source.require(u"RGF_ANEXO07_MA"_s);
    return filled(run, u"ID_ANX7_RGF_2015"_s, [&](const QString &group, const QString &line) {
        if (line == unpaidCommitments) // the statement's own row has what was committed at any time
            return run.closesYear() ? unpaidAtYearsEnd(run) : lrfZeros(2);
        const int number = line.toInt();
        if (number < 1 || number > static_cast<int>(std::size(lines)))
            return lrfZeros(2);
        const std::optional<int> row = rowOf(statement, lines[number - 1]);
        if (!row)
            return lrfZeros(2);
        return lrfValues(statement, *row, group == "1"_L1 ? u"VALOR02" : u"VALOR01 VALOR02");
    });
}
