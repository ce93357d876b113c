/*
 * Prints the pension statement as a chain of sections, one for each part of the page. partsOf
 * tells which blocks of lines a part shows, under which columns and with which amounts; sectionOf
 * then picks the matching lines and makes their rows. What belongs to the page as a whole is added
 * last: the heading and footer to the first section, the closing note and signatures to the last
 * one.
 */
#include "rreo/annex04/pension_report.h"

#include "rreo/annex04/pension_lines.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString report = u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    // A filled Piauí period selects the layout of that state's court, with its own annex number,
    // the entity at the end and the address in place of the reference to the law.
    if (!page.piauiPeriod.isEmpty())
        return page.heading(
            {u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s, u"ANEXO XXVIII"_s, report,
             u"DEMONSTRATIVO DAS RECEITAS E DESP. PREVIDENCIÁRIAS DO REGIME PRÓPRIO DOS SERV. "
             "PÚBLICOS"_s,
             page.piauiPeriod, page.entity},
            page.address);
    return page.heading({page.entity, report, u"DEMONSTRATIVOS DAS RECEITAS E DESPESAS PREVIDENCIÁRIAS"_s,
                         u"DO REGIME PRÓPRIO DOS SERVIDORES PÚBLICOS"_s, page.period},
                        u"RREO – ANEXO 4 (LRF, art. 53, inciso II)"_s);
}

// The year of the report beside the one before it.
Column bothYears(const QString &head, const QString &until, int year, double width)
{
    // The text before the year brings its own separator: "Em " and 2020 give "Em 2020" and "Em
    // 2019".
    return {.head = head,
            .parts = {{.head = until + QString::number(year), .width = width},
                      {.head = until + QString::number(year - 1), .width = width}}};
}

// A block of the page: the lines of the table that it shows, and their amounts.
struct Part
{
    QString title;
    std::vector<int> blocks;
    std::vector<Column> columns;
    std::vector<QStringView> amounts;
};

Part revenuePart(const QString &title, pension::Block block, const RunPeriod &period)
{
    // Ends in a blank where the expense has a slash, since bothYears puts the year right after it.
    const QString until = u"Jan a "_s + period.lastMonth().left(3) + u' ';
    return {title,
            {block},
            {{.head = u"PREVISÃO\nINICIAL"_s, .width = 13},
             {.head = u"PREVISÃO\nATUALIZADA"_s, .width = 13},
             bothYears(u"RECEITAS REALIZADAS"_s, until, period.last.year(), 13)},
            {u"PREV_INICIAL", u"PREV_ATUAL", u"ACUMULADO", u"ACUMULADO_ANT"}};
}

Part expensePart(const QString &title, const std::vector<int> &blocks, const RunPeriod &period)
{
    const QString until = u"Jan a "_s + period.lastMonth().left(3) + u'/';
    const int year = period.last.year();
    // The widths add up to 9 + 9 + 18 + 18 + 16 = 70, which leaves 30 for the names of the lines.
    // A wider column here makes that one narrower.
    return {title,
            blocks,
            {{.head = u"DOTAÇÃO\nINICIAL"_s, .width = 9},
             {.head = u"DOTAÇÃO\nATUALIZADA"_s, .width = 9},
             bothYears(u"DESPESAS EMPENHADAS"_s, until, year, 9),
             bothYears(u"DESPESAS LIQUIDADAS"_s, until, year, 9),
             bothYears(u"INSCRITAS EM RESTOS A\nPAGAR NÃO PROCESSADOS"_s, u"Em "_s, year, 8)},
            {u"PREV_INICIAL", u"PREV_ATUAL", u"EMPENHADO", u"EMPENHADO_ANT", u"ACUMULADO", u"ACUMULADO_ANT",
             u"RP_NAO_PROCESSADO", u"RP_NAO_PROCESSADO_ANT"}};
}

std::vector<Part> partsOf(const RunPeriod &period)
{
    using namespace pension;
    // The order here is the order on the page. Expense and result are two blocks in one part, so
    // the result stands under the columns of the expense without a title of its own.
    return {revenuePart(u"RECEITAS PREVIDENCIÁRIAS"_s, Revenue, period),
            expensePart(u"DESPESAS PREVIDENCIÁRIAS"_s, {Expense, Result}, period),
            {u"APORTES DE RECURSOS PARA O REGIME PRÓPRIO DE\nPREVIDÊNCIA DO SERVIDOR"_s,
             {Contributions},
             {{.head = u"APORTES REALIZADOS"_s, .width = 26}},
             {u"ACUMULADO"}},
            {u"RESERVA ORÇAMENTÁRIA DO RPPS"_s,
             {Reserve},
             {{.head = u"PREVISÃO ORÇAMENTÁRIA"_s, .width = 26}},
             {u"ACUMULADO"}},
            {u"BENS E DIREITOS DO RPPS"_s,
             {Assets},
             {bothYears(u"PERÍODO DE REFERÊNCIA"_s, u"Em "_s, period.last.year(), 13)},
             {u"ACUMULADO", u"ACUMULADO_ANT"}},
            revenuePart(u"RECEITAS INTRA-ORÇAMENTÁRIAS - RPPS"_s, IntraBudgetRevenue, period),
            expensePart(u"DESPESAS INTRA-ORÇAMENTÁRIAS - RPPS"_s, {IntraBudgetExpense}, period)};
}

// A split column is as wide as its parts together, and its own width is then ignored: two parts of
// 13 give 26.
double widthOf(const Column &column)
{
    double width = column.parts.empty() ? column.width : 0;
    for (const Column &part : column.parts)
        width += part.width;
    return width;
}

Section sectionOf(const Part &part, const Table &lines)
{
    Section section{.newPage = false};
    // The first column takes what the others leave of 100. For revenue that is 100 - 13 - 13 - 26
    // = 48, so parts with different columns still come out equally wide.
    double titleWidth = 100;
    for (const Column &column : part.columns)
        titleWidth -= widthOf(column);
    section.columns.push_back({.head = part.title, .width = titleWidth, .align = Align::Left});
    std::ranges::copy(part.columns, std::back_inserter(section.columns));

    for (const int line : lines.rows()) {
        const int block = lines.integer(line, u"QUADRO");
        // A line of another block is left to the part that lists it. A block that no part lists
        // would not be printed at all.
        if (std::ranges::find(part.blocks, block) == part.blocks.end())
            continue;
        const QString title = lines.text(line, u"NOME");
        // A leading blank in the name marks a detail line; names without one are set in bold.
        // Trimming the names earlier would therefore make the whole page bold.
        Row row{.cells = {{title}}, .bold = !title.startsWith(u' '), .group = block};
        for (const QStringView amount : part.amounts)
            row.cells.push_back(twoDecimals(lines.value(line, amount)));
        section.rows.push_back(std::move(row));
    }
    return section;
}

} // namespace

Report pensionReport(const Table &lines, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Report report{.title = u"RREO - Anexo IV"_s, .paper = Paper::A4Landscape};
    for (const Part &part : partsOf(run.period))
        report.sections.push_back(sectionOf(part, lines));

    // Taken after the loop, because push_back may move the sections and leave an earlier reference
    // dangling. partsOf returns a fixed list that isn't empty, so there is a first and a last one.
    Section &first = report.sections.front();
    // sectionOf lets sections follow on without a break, so the first has to ask for its page
    // here.
    first.newPage = true;
    first.heading = headingOf(page);
    first.footer = page.footer();
    Section &last = report.sections.back();
    if (run.committedAsLiquidated)
        last.closing = noteOnLiquidation();
    last.signatures = page.signatures;
    return report;
}
