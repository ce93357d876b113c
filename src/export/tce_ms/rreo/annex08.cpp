/*
 * Corrects and writes RREO annex VIII, in two separate steps. correctedEducation() recomputes the
 * contributions to the FUNDEB and then the results that depend on them, in a copy that Education
 * holds. GeraAnexoRREO8() writes the rows of the run's stored table with the columns of their
 * QUADRO, and corrects nothing itself.
 */
#include "export/tce_ms/lrf/block_columns.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/prepared_results.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "frame/routines/rounding.h"

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView lines =
    u"1-7>1-7; 8-13>10-15; 14-19>20-25; 20-25>30-35; 26-31>40-45; 32-35>49-52; 36-50>54-68; "
    "51-56>70-75; 57-68>80-91; 71-77>92-98; 78-80>100-102; 81-84>105-108; 85-88>110-113; "
    "89-90>115-116; 91>118; 92-112>120-140; 113>142; 114-116>143-145; 117-122>150-155; "
    "123-125>160-162; 126-132>165-171";

// At the end of the year blocks 2 and 7 change from ACUMULADO to the committed amount, and 8, 11
// and 14 add RESTOS to theirs.
constexpr BlockColumns columns[] = {
    {u"1,3,4,5,9", u"PREV_INICIAL PREV_ATUAL ACUMULADO PERCENTUAL"},
    {u"6,10,12", u"PREV_INICIAL PREV_ATUAL EMPENHADO_ACUM PERCENTUAL_EMP ACUMULADO PERCENTUAL",
     u"PREV_INICIAL PREV_ATUAL EMPENHADO_ACUM PERCENTUAL_EMP ACUMULADO PERCENTUAL RESTOS"},
    {u"2,7", u"ACUMULADO", u"EMPENHADO_ACUM"},
    {u"13", u"PERIODO ACUMULADO"},
    {u"8,11,14", u"ACUMULADO", u"ACUMULADO+RESTOS"},
};

// The annex's stored lines while their realised amounts are corrected; a missing one counts as 0.
class Education
{
public:
    // Cloned, so the caller's table keeps its amounts.
    explicit Education(const Table &lines)
        : m_lines(lines.clone())
    {
    }

    const Table &lines() const { return m_lines; }
    bool has(int SEQ) const { return rowOf(SEQ).has_value(); }
    double realised(int SEQ) const { return amount(SEQ, u"ACUMULADO"); }

    void correct(int SEQ, double realised)
    {
        if (const std::optional<int> row = rowOf(SEQ))
            m_lines.set(*row, u"ACUMULADO", realised);
    }

    // Sets the share along with the amount, so the two agree. A PREV_ATUAL of 0 or less gives a
    // share of 0 and avoids a division by zero.
    void correctWithShare(int SEQ, double realised)
    {
        correct(SEQ, realised);
        const double expected = amount(SEQ, u"PREV_ATUAL");
        if (const std::optional<int> row = rowOf(SEQ))
            m_lines.set(*row, u"PERCENTUAL", expected > 0 ? ArredondaQuociente(realised, expected, 100) : 0);
    }

private:
    std::optional<int> rowOf(int SEQ) const { return findRow(m_lines, u"SEQ", QString::number(SEQ)); }

    double amount(int SEQ, QStringView column) const
    {
        const std::optional<int> row = rowOf(SEQ);
        return row ? m_lines.amount(*row, column) : 0;
    }

    Table m_lines;
};

// A fifth of a transfer belongs to the FUNDEB.
struct Contribution
{
    int transfer;
    int line;
};
// The SEQ of each transfer with that of the line for its contribution.
constexpr Contribution contributions[] = {{51, 81}, {54, 82}, {55, 83}, {56, 84}, {57, 85}, {58, 86}};

double owed(const Education &education, const Contribution &contribution)
{
    constexpr int ruralLand = 57;
    const bool isCollectedByTheTown = contribution.transfer == ruralLand && !education.has(ruralLand);
    const double transfer = isCollectedByTheTown ? education.realised(40) - education.realised(45)
                                                 : education.realised(contribution.transfer);
    return ArredondaValor(transfer * 0.2, 2);
}

} // namespace

Table correctedEducation(const Table &lines)
{
    constexpr double rounding = 5; // a larger difference is a booked amount, and stays
    Education education(lines);
    double contributed = 0;
    for (const Contribution &contribution : contributions) {
        const double due = owed(education, contribution);
        // With 180 due, a stored 178 becomes 180, while 150 stays.
        if (std::abs(education.realised(contribution.line) - due) < rounding)
            education.correctWithShare(contribution.line, due);
        contributed += education.realised(contribution.line);
    }
    education.correctWithShare(80, contributed);
    const double result = education.realised(88) - contributed;
    education.correctWithShare(91, result);
    education.correct(135, result);
    double deductions = result;
    for (const int line : {136, 137, 138, 139, 140, 142})
        deductions += education.realised(line);
    education.correct(143, deductions);
    education.correct(110, education.realised(98) - education.realised(108));
    education.correct(144, education.realised(120) + education.realised(127) - education.realised(143));
    return education.lines();
}

std::vector<LrfAnnex> GeraAnexoRREO8(LrfRun &run)
{
    const bool closesYear = run.closesYear();
    const LineMap keys(lines);
    const Table &education = run.source.require(u"RREO_ANEXO08"_s);
    const auto values = [&](const QString & /*group*/, const QString &line) {
        const QString key = keys.key(line);
        const std::optional<int> row = findRow(education, u"SEQ", key);
        // A missing row is written as a single zero; a row whose QUADRO has no columns is a layout
        // error.
        if (!row)
            return lrfZeros(1);
        auto shown = columnsOf(columns, education.integer(*row, u"QUADRO"), closesYear);
        if (!shown) {
            run.layoutError(8, line, key);
            return QStringList();
        }
        if (*shown == u"EMPENHADO_ACUM" &&
            education.amount(*row, *shown) == 0) // shares have no committed amount
            shown = u"ACUMULADO";
        return lrfValues(education, *row, *shown);
    };
    // The last period has a layout of its own, in step with the columns chosen by closesYear.
    return filledPlain(run, closesYear ? u"ID_ANX8_RREO_2015_6B"_s : u"ID_ANX8_RREO_2015"_s, values);
}
