/*
 * Computes the education statement in its two editions and names the tables under which the
 * results are stored. Both go through compute, which reads the sums, derives the FUNDEB limit from
 * them and builds the lines from both. The Treasury's edition then appends the table of minimums,
 * taken from the finished lines, and an empty work table.
 */
#include "rreo/annex08/annex08.h"

#include "annex/lines/reserved_expense.h"
#include "platform/data/cursor.h"
#include "rreo/annex08/education_table.h"
#include "rreo/annex08/fundeb_limit.h"

using namespace Qt::StringLiterals;

namespace {

AnnexResult compute(const EducationLayout &layout, const AnnexRun &run, const QStringList &names,
                    const QString &limitName, const RunDatabases &databases, Progress &progress)
{
    // Needs a name: a temporary would be gone before readEducation runs.
    const ReservedExpense option(databases.year);
    const EducationSums sums = readEducation(databases.year, layout, run.period, progress);
    const Table limit =
        fundebLimit(layout, sums.amounts, readFundebBalances(databases, layout, run.period), run.period);
    const Table lines = educationTable(layout, sums, limit, run.period);
    // The lines must stay first, for the reports and exports take tables.front().
    AnnexResult result{{{lines, names}, {limit, {limitName}}}};
    // Only the printed copy is in thousands; the stored lines keep their full amounts.
    if (run.page.thousands)
        result.printed = {inThousands(layout, lines)};
    return result;
}

// How far the town is from what the constitution demands, for the summary of the whole report.
Table minimumsOf(const Table &lines)
{
    const auto amount = [&lines](int number, QStringView column) {
        Cursor line(lines);
        // A number that isn't among the lines counts as 0 and raises no error, so the numbers
        // below have to follow any renumbering of the lines.
        return line.locate(u"SEQ"_s, {number}) ? line.amount(column) : 0;
    };
    Table minimums({{u"SEQ"_s, FieldType::Integer},
                    {u"NOME"_s, FieldType::Text, 90},
                    {u"ACUMULADO"_s, FieldType::Currency},
                    {u"MINIMO"_s, FieldType::Text, 20},
                    {u"APLICADO"_s, FieldType::Currency}});
    minimums.append({{u"SEQ", 1},
                     {u"NOME", u"Mínimo Anual de <18% / 25%> das Receitas de Impostos em MDE"_s},
                     {u"ACUMULADO", amount(144, u"ACUMULADO")},
                     {u"MINIMO", u"<25%/18%>"_s},
                     {u"APLICADO", amount(145, u"PERCENTUAL")}});
    minimums.append(
        {{u"SEQ", 2},
         {u"NOME", u"Mínimo Anual de 60% do FUNDEB na Remun. Magistério Ensino  Infantil e Fundamental"_s},
         {u"ACUMULADO", amount(92, u"ACUMULADO")},
         {u"MINIMO", u"60%"_s},
         {u"APLICADO", amount(111, u"ACUMULADO")}});
    return minimums;
}

// Other programs look for this table, which has never held a row.
Table workTableOfMaranhao()
{
    Table table({{u"LINHA"_s, FieldType::Integer}});
    for (const QString &column : {u"B"_s, u"C"_s, u"D"_s, u"E"_s, u"F"_s, u"G"_s, u"I"_s})
        table.addField({column, FieldType::Currency});
    return table;
}

} // namespace

AnnexResult computeEducation(const AnnexRun &run, bool asCourtOfBahia, const RunDatabases &databases,
                             Progress &progress)
{
    // A town in Bahia with the box unticked gets the layout for no particular state. Elsewhere the
    // box changes nothing.
    const bool leavesCourt = run.UF == "BA"_L1 && !asCourtOfBahia;
    QStringList names{run.period.storedName(u"RREO_ANEXO08"_s)};
    // In Rondônia a run with a stamp stores the same lines under a second name as well.
    if (run.UF == "RO"_L1 && !run.period.stamp.isEmpty())
        names << run.period.stamp + "_RREO_ANEXO08_SIGAP"_L1;
    AnnexResult result = compute(treasuryLayout(leavesCourt ? QString() : run.UF), run, names,
                                 u"RREO_ANEXO08_DEDUZ_LIMITE"_s, databases, progress);
    // Refers into result.tables, and push_back may move its elements. minimumsOf has read the
    // lines before the first one is added; don't use the reference after that.
    const Table &lines = result.tables.front().table;
    result.tables.push_back({minimumsOf(lines), {run.period.storedName(u"RREO_ANEXO08_MDE"_s)}});
    result.tables.push_back({workTableOfMaranhao(), {u"RREO_ANEXO08_MA"_s}});
    return result;
}

AnnexResult computePiauiEducation(const AnnexRun &run, const QString &linkGroup, const QString &linkCode,
                                  const RunDatabases &databases, Progress &progress)
{
    return compute(piauiLayout(linkGroup, linkCode), run, {run.period.storedName(u"RREO_ANEXO08_PI"_s)},
                   u"RREO_ANEXO08_PI_DEDUZ_LIMITE"_s, databases, progress);
}
