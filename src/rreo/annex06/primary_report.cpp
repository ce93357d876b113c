/*
 * Turns the lines of the primary result into a report of three sections: revenue, expense and the
 * fiscal goal. primaryReport chooses the heads, sectionOf fills the first two sections from one
 * table, parted by nature, and goalSection fills the third from a table of its own. The columns of
 * a section and its list of amounts are written apart but must agree in number and order, since
 * cells follow the columns by position. Heading and footer go on the first section, the note and
 * the signatures on the last.
 */
#include "rreo/annex06/primary_report.h"

#include "rreo/annex06/primary_lines.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString legalBasis = u"RREO – ANEXO 6 (LRF, art 53, inciso III)"_s;
    const QString report = u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    const QString title = u"DEMONSTRATIVO DO RESULTADO PRIMÁRIO"_s;
    const QString budget = u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s;
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXX"_s, report, title, budget, page.piauiPeriod, page.entity},
                            page.address);
    return page.heading({page.entity, report, title, budget, page.period}, legalBasis);
}

// "Jan a Abr 2016", or the days of a free period. The year before counts to the end of the same month.
QString toDateHead(const RunPeriod &period, int year)
{
    if (period.kind != RunPeriod::Kind::Free)
        return u"Jan a %1 %2"_s.arg(period.lastMonth().left(3)).arg(year);
    // Counting back from the first of the next month gives a day that exists in leap years, too: a
    // period to 29 February 2016 gives 28 February 2015 for the year before, and one to 10 May
    // 2016 gives 31 May 2015.
    const QDate month(year, period.last.month(), 1);
    return datesSinceJanuary(year == period.last.year() ? period.last : month.addMonths(1).addDays(-1));
}

// Takes up two amounts of each row, this year's first, so the list of amounts needs two
// neighbouring entries wherever this is used.
Column bothYears(const QString &head, const QString &thisYear, const QString &yearBefore, double width)
{
    return {.head = head,
            .parts = {{.head = thisYear, .width = width}, {.head = yearBefore, .width = width}}};
}

Column titleColumn(const QString &head, double width)
{
    return {.head = head, .width = width, .align = Align::Left};
}

Section sectionOf(const Table &lines, const QString &nature, std::vector<Column> columns,
                  const std::vector<QStringView> &amounts, const AnnexPage &page)
{
    Section section{.columns = std::move(columns), .newPage = false};
    for (const int line : lines.rows()) {
        const int group = lines.integer(line, u"GRUPO");
        // The goal has to be dropped by its group: GeraQuadro gives the nature "D" to whatever is
        // not revenue, so it would otherwise be printed among the expenses.
        if (lines.text(line, u"NATU") != nature || group == primary::Goal)
            continue;
        const QString title = lines.text(line, u"TITULO");
        // Leading spaces tell the level: a title with none is bold, one with exactly two is shaded
        // if it is revenue, and one with three or more is neither.
        const bool secondLevel = title.startsWith("  "_L1) && !title.startsWith("   "_L1);
        Row row{.cells = {{title}},
                .bold = !title.startsWith(u' '),
                .group = group,
                .shaded = nature == "C"_L1 && secondLevel};
        for (const QStringView amount : amounts)
            row.cells.push_back(primary::lacks(lines.integer(line, u"ORDEM"), amount)
                                    ? Cell{u"-"_s}
                                    : page.amount(lines.value(line, amount)));
        section.rows.push_back(std::move(row));
    }
    return section;
}

Section goalSection(const Table &goal, const AnnexPage &page)
{
    Section section{
        .columns = {titleColumn(u"DISCRIMINAÇÃO DA META FISCAL"_s, 80), {.head = u"VALOR"_s, .width = 20}},
        .newPage = false};
    const std::vector<ReportLine> lines = primaryLines({}, Deductions::OwnCodes);
    for (const int line : goal.rows()) {
        // The goal is one figure for the year and stands in the column of the first bimester, so
        // no other bimester is added.
        const QString title = wholeTitle(primary::goal, goal.text(line, u"NOCAT"), lines);
        section.rows.push_back({.cells = {{title}, page.amount(goal.amount(line, u"EMP_BIM_1"))}});
    }
    return section;
}

} // namespace

Report primaryReport(const Table &lines, const Table &goal, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    const int year = run.period.last.year();
    const QString thisYear = toDateHead(run.period, year);
    const QString yearBefore = toDateHead(run.period, year - 1);
    const QString kind = year < 2006 ? u"FISCAIS"_s : u"PRIMÁRIAS"_s; // as the law then called them
    const auto until = [](int end) { return u"Em "_s + QString::number(end); };

    Section revenue = sectionOf(lines, u"C"_s,
                                {titleColumn(u"RECEITAS "_s + kind, 46),
                                 {.head = u"PREVISÃO\nATUALIZADA"_s, .width = 18},
                                 bothYears(u"RECEITAS REALIZADAS"_s, thisYear, yearBefore, 18)},
                                {u"PREV_ATUAL", u"ACUMULADA", u"ACUM_ANTER"}, page);
    // Seven amounts follow the title: one of the budget and three pairs of years. The widths, 34 +
    // 10 + 20 + 20 + 16, make 100, as they do in the other two sections.
    const Section expense = sectionOf(
        lines, u"D"_s,
        {titleColumn(u"DESPESAS "_s + kind, 34),
         {.head = u"DOTAÇÃO\nATUALIZADA"_s, .width = 10},
         bothYears(u"DESPESAS EMPENHADAS"_s, thisYear, yearBefore, 10),
         bothYears(u"DESPESAS LIQUIDADAS"_s, thisYear, yearBefore, 10),
         bothYears(u"INSCRITAS EM RESTOS A\nPAGAR NÃO PROCESSADOS"_s, until(year), until(year - 1), 8)},
        {u"PREV_ATUAL", u"EMPENHO", u"EMPENHO_ANTER", u"ACUMULADA", u"ACUM_ANTER", u"RP_NAO_PROCESSADO",
         u"RP_NAO_PROCESSADO_ANTER"},
        page);
    Section target = goalSection(goal, page);

    revenue.newPage = true;
    revenue.heading = headingOf(page);
    revenue.footer = page.footer();
    if (run.committedAsLiquidated)
        target.closing = noteOnLiquidation();
    target.signatures = page.signatures;
    return {.title = u"RREO - Anexo VI"_s,
            .paper = Paper::A4Landscape,
            .sections = {std::move(revenue), expense, std::move(target)}};
}
