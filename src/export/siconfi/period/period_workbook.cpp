/*
 * Works out from three cells of a workbook which period's report it is and which annexes can be
 * filled in it. readHeading() takes the cells from the sheet that carries the report's title, and
 * periodWorkbook() turns them into a PeriodWorkbook or nothing.
 */
#include "export/siconfi/period/period_workbook.h"

#include "platform/workbook/workbook.h"

using namespace Qt::StringLiterals;

namespace {

struct PeriodText
{
    QStringView name;
    RunPeriod::Kind kind;
    int count;
};

constexpr PeriodText periodTexts[] = {{u"bimestre", RunPeriod::Kind::Bimester, 6},
                                      {u"quadrimestre", RunPeriod::Kind::Quadrimester, 3},
                                      {u"semestre", RunPeriod::Kind::Semester, 2}};

WorkbookHeading headingOfSheet(Workbook &workbook)
{
    return {workbook.text(u"A3"_s), workbook.text(u"A8"_s), workbook.text(u"A12"_s)};
}

bool isReport(const WorkbookHeading &heading)
{
    return heading.report.contains(u"RELATÓRIO"_s);
}

} // namespace

// Other sheets have titles of their own, and the last annex is called simplified in every workbook.
WorkbookHeading readHeading(Workbook &workbook)
{
    // Read before select() changes the sheet; the first sheet stays selected afterwards.
    const WorkbookHeading opened = headingOfSheet(workbook);
    workbook.select(1);
    const WorkbookHeading first = headingOfSheet(workbook);
    return isReport(first) ? first : opened;
}

std::optional<PeriodWorkbook> periodWorkbook(const WorkbookHeading &heading)
{
    if (!isReport(heading))
        return std::nullopt;
    for (const PeriodText &text : periodTexts) {
        for (int index = 0; index < text.count; ++index) {
            // The whole text must agree: "Período: 2º semestre" gives the semester with index 1.
            if (heading.period == u"Período: %1º %2"_s.arg(index + 1).arg(text.name))
                return PeriodWorkbook{.kind = text.kind,
                                      .index = index,
                                      .simplified = heading.report.contains(u"SIMPLIFICADO"_s),
                                      .legislative = heading.power.contains(u"Legislativo"_s)};
        }
    }
    return std::nullopt;
}

std::vector<int> PeriodWorkbook::annexes() const
{
    if (isBudgetExecution()) {
        const bool closesYear = index == 5;
        // In a simplified workbook the indexes 0, 1, 3 and 4 give two annexes, while 2 and 5, the
        // third and last bimesters, give nine.
        if (simplified && index != 2 && !closesYear)
            return {1, 2};
        if (simplified || !closesYear)
            return {1, 2, 3, 4, 5, 6, 7, 13, 14};
        return {1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 13, 14};
    }
    // The last index is 2 for quadrimesters and 1 for semesters. Annex 5 comes only then, and for
    // the legislative power annex 6 too.
    const bool closesYear = index == (kind == RunPeriod::Kind::Quadrimester ? 2 : 1);
    if (legislative)
        return closesYear ? std::vector{1, 5, 6} : std::vector{1};
    return closesYear ? std::vector{1, 2, 3, 4, 5, 6} : std::vector{1, 2, 3, 4, 6};
}
