/*
 * Lays out the printed statement of net current revenue as a single section in landscape. The
 * heading and the columns are made first, then the lines of the table become rows of name, twelve
 * months, total and forecast. A row has no link to its columns but the order in which its cells
 * are pushed, so columnsOf and the row loop must change together.
 */
#include "rreo/annex03/annex03_report.h"

#include "annex/net_revenue/revenue_lines.h"
#include "annex/net_revenue/twenty_four_months.h"
#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString subject = u"DEMONSTRATIVO DA RECEITA CORRENTE LÍQUIDA"_s;
    const QString budgets = u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s;
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXVII"_s, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s, subject,
                             budgets, page.piauiPeriod, page.entity},
                            page.address);
    return page.heading(
        {page.entity, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s, subject, budgets, page.period},
        u"RREO – ANEXO 3 (LRF, Art. 53, inciso I)"_s);
}

std::vector<Column> columnsOf(QDate periodEnd)
{
    Column months{.head = u"EVOLUÇÃO DA RECEITA REALIZADA NOS ÚLTIMOS 12 MESES"_s};
    // Counts down so that the oldest month comes first: a period that ends in April 2020 gives May
    // 2019 to April 2020. addMonths moves a day such as the 31st back to the end of a shorter
    // month, so no month is skipped.
    for (int ago = 11; ago >= 0; --ago)
        months.parts.push_back({.head = shortMonth(periodEnd.addMonths(-ago)).toUpper(), .width = 7});
    return {{.head = u"ESPECIFICAÇÃO"_s, .width = 28, .align = Align::Left},
            months,
            {.head = u"TOTAL\n(ÚLTIMOS\n12 MESES)"_s, .width = 8},
            {.head = u"PREVISÃO\nATUALIZADA"_s, .width = 8}};
}

} // namespace

Report netRevenueReport(const Table &lines, const AnnexRun &run, bool withCourtLines)
{
    const AnnexPage &page = run.page;
    Section section{.heading = headingOf(page),
                    .columns = columnsOf(run.period.last),
                    .signatures = page.signatures,
                    .footer = page.footer(),
                    .points = 7};
    for (const int line : lines.rows()) {
        if (!withCourtLines && isAskedByCourts(run.UF, lines.integer(line, u"SEQ")))
            continue;
        Row row{.cells = {{lines.text(line, u"NOCAT")}}, .bold = lines.text(line, u"TPEM") == "TI"_L1};
        // The total is added up here from the same amounts that fill the month cells, not read
        // from a column of the table.
        double total = 0;
        for (const double amount : lastTwelveMonths(lines, line, run.period.last.month())) {
            row.cells.push_back(page.amount(amount));
            total += amount;
        }
        row.cells.push_back(page.amount(total));
        row.cells.push_back(page.amount(lines.value(line, u"PREV_ATUAL")));
        section.rows.push_back(row);
    }
    return {.title = u"RREO - Anexo III"_s, .paper = Paper::A4Landscape, .sections = {section}};
}
