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
constexpr StatementLine lines[] = {{0, 1}, {1, 1}, {1, 2}, {1, 3},  {2, 4},  {2, 5}, {3, 6},
                                   {3, 7}, {4, 8}, {4, 9}, {4, 10}, {4, 11}, {5, 12}};
constexpr int unpaidCommitments = 13;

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
    const Table &summary = run.source.require(u"RGF_ANEXO07"_s);
    return filled(run, u"ID_ANX7_RGF_2015"_s, [&](const QString &group, const QString &line) {
        const int number = line.toInt();
        if (number < 1 || number > static_cast<int>(std::size(lines)))
            return lrfZeros(2);
        // The statement's own last row holds what was committed at any time; the summary has what annex 5
        // found unpaid at the end of the year.
        if (number == unpaidCommitments && !run.closesYear())
            return lrfZeros(2);
        const Table &source = number == unpaidCommitments ? summary : statement;
        const std::optional<int> row = rowOf(source, lines[number - 1]);
        if (!row)
            return lrfZeros(2);
        return lrfValues(source, *row, group == "1"_L1 ? u"VALOR02" : u"VALOR01 VALOR02");
    });
}
