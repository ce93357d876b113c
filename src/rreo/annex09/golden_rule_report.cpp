/*
 * Lays the three tables out as sections that read as one continuous page. sectionOf() turns a
 * table into rows, with one list for the column heads and another for the fields beneath them.
 * Revenue comes first and carries the page's heading and footer, expense follows, and the result
 * ends with the notes and signatures. The letters in the heads, (a) to (f), tie the columns of the
 * sections together.
 */
#include "rreo/annex09/golden_rule_report.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString legalBasis = u"RREO – ANEXO 9 (LRF, art.53, § 1º, inciso I)"_s;
    // A filled Piauí period selects the other heading: it has its own annex number and titles,
    // puts the entity last and passes the address where the usual heading passes the legal basis.
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXXII"_s,
                             u"DEMONSTRATIVO DAS RECEITAS DE OPERAÇÃO DE CRÉDITO E DESPESAS DE CAPITAL"_s,
                             u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s, page.piauiPeriod, page.entity},
                            page.address);
    return page.heading({page.entity, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                         u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s,
                         u"DEMONSTRATIVO DAS RECEITAS OP. CRÉDITO E DESPESA DE CAPITAL"_s, page.period},
                        legalBasis);
}

// The widths of each section add up to 100: 40 + 3 × 20 for revenue and 40 + 5 × 12 for expense
// and result. Changing one width alone would put the sections out of line.
constexpr double titleWidth = 40;
constexpr QStringView dash; // a column that the result doesn't have

// The amounts of the lines stand in the columns after the title.
Section sectionOf(const Table &lines, std::vector<Column> columns, const std::vector<QStringView> &amounts,
                  const AnnexPage &page)
{
    // Sections continue on the page by default; the caller sets the break for the first.
    Section section{.columns = std::move(columns), .newPage = false};
    for (const int line : lines.rows()) {
        const QString title = lines.text(line, u"NOME");
        // A leading space in the title marks a deduction, so " ( - ) Incentivos Fiscais a
        // Contribuinte" is printed plain and "DESPESAS DE CAPITAL" bold. Trimming the titles would
        // make them all bold.
        Row row{.cells = {{title}}, .bold = !title.startsWith(u' ')};
        // The empty name stands for no field, so it must be caught before the table is asked for a
        // value.
        for (const QStringView amount : amounts)
            row.cells.push_back(amount == dash ? Cell{u"-"_s} : page.amount(lines.value(line, amount)));
        section.rows.push_back(std::move(row));
    }
    return section;
}

Column titleColumn(const QString &head)
{
    return {.head = head, .width = titleWidth, .align = Align::Left};
}

} // namespace

Report goldenRuleReport(const GoldenRule &rule, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Section revenue =
        sectionOf(rule.revenue,
                  {titleColumn(u"RECEITAS"_s),
                   {.head = u"PREVISÃO\nATUALIZADA\n(a)"_s, .width = 20},
                   {.head = u"RECEITAS REALIZADAS\n%1\n(b)"_s.arg(run.period.untilThen()), .width = 20},
                   {.head = u"SALDO NÃO\nREALIZADO\n(c) = (a-b)"_s, .width = 20}},
                  {u"PREV_ATUAL", u"ACUMULADA", u"SALDO"}, page);
    // The fields must follow the order of the heads, less the title. PERIODO holds the liquidated
    // expense here, and ACUMULADA the remnants.
    const Section expense =
        sectionOf(rule.expense,
                  {titleColumn(u"DESPESAS"_s),
                   {.head = u"DOTAÇÃO\nATUALIZADA\n(d)"_s, .width = 12},
                   {.head = u"DESPESAS\nEMPENHADAS\n(e)"_s, .width = 12},
                   {.head = u"DESPESAS\nLIQUIDADAS"_s, .width = 12},
                   {.head = u"INSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS"_s, .width = 12},
                   {.head = u"SALDO NÃO\nEXECUTADO\n(f) = (d-e)"_s, .width = 12}},
                  {u"PREV_ATUAL", u"EMPENHADO", u"PERIODO", u"ACUMULADA", u"SALDO"}, page);
    // The difference (b-e) is read from ACUMULADA, where the computation puts what was received
    // less what was committed. The two dashes stand under the liquidated expense and the remnants,
    // which have no counterpart in revenue.
    Section result = sectionOf(rule.result,
                               {titleColumn({}),
                                {.head = u"<(a-d)>"_s, .width = 12},
                                {.head = u"<(b-e)>"_s, .width = 12},
                                {.width = 12},
                                {.width = 12},
                                {.head = u"<(c-f)>"_s, .width = 12}},
                               {u"PREV_ATUAL", u"ACUMULADA", dash, dash, u"SALDO"}, page);

    // The section that opens the page must be the one with the heading.
    revenue.newPage = true;
    revenue.heading = headingOf(page);
    revenue.footer = page.footer();
    result.closing = noteOnLiquidation();
    // Inserted at the beginning, so that this note comes before the one on liquidation.
    result.closing.insert(
        result.closing.begin(),
        {.text = u"Operações de Crédito descritas na CF, art. 167, inciso III."_s, .points = 7});
    result.signatures = page.signatures;
    return {.title = u"RREO - Anexo IX"_s,
            .paper = Paper::A4Landscape,
            .sections = {std::move(revenue), expense, std::move(result)}};
}
