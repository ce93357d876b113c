/*
 * Lays finished annex 2 tables out as landscape A4 pages and computes no amounts itself. Both
 * reports share the columns and rowOf(), whose cells must follow the order of the columns. The
 * plain report is one section; the Siconfi layout deals its rows out by GRUPO to two sections,
 * each with its own title.
 */
#include "rreo/annex02/annex02_report.h"

using namespace Qt::StringLiterals;

namespace {

// siconfiLayout() writes this number for the intra-budget page, so the two must change together,
// or those rows would land in the first section.
constexpr int intraBudgetPage = 6; // GRUPO in the Treasury's layout

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    return page.heading({page.entity, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                         u"DEMONSTRATIVO DA EXECUÇÃO DAS DESPESAS POR FUNÇÃO E SUBFUNÇÃO"_s,
                         u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, page.period},
                        u"RREO – Anexo 2 (LRF, Art. 52, inciso II, alínea “c”)"_s);
}

// Here the entity closes the heading instead of opening it, and the address takes the place of the
// legal reference.
std::vector<Paragraph> piauiHeadingOf(const AnnexPage &page)
{
    return page.heading({u"ANEXO XXVI"_s, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                         u"DEMONSTRATIVO DA EXECUÇÃO DAS DESPESAS POR FUNÇÃO/SUBFUNÇÃO"_s,
                         u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s, page.piauiPeriod, page.entity},
                        page.address);
}

// The defaults serve the bimester; headsOf() replaces them for a month or a free period.
struct PeriodHeads
{
    QString period = u"BIMESTRE"_s;
    QString toDate = u"ATÉ BIMESTRE"_s;
};

// A free period that ends on 30 April 2020 gives "PERÍODO" and "ATÉ 30/04/2020", to which
// columnsOf() adds the line "(b)" or "(d)".
PeriodHeads headsOf(const RunPeriod &period)
{
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return {u"MÊS"_s, u"ATÉ "_s + period.lastMonth()};
    case RunPeriod::Kind::Free:
        return {u"PERÍODO"_s, u"ATÉ "_s + period.last.toString(u"dd/MM/yyyy"_s)};
    default:
        return {};
    }
}

// Counting the parts there are twelve columns: the name and eleven figures. rowOf() must supply as
// many cells in the same order.
std::vector<Column> columnsOf(const PeriodHeads &heads)
{
    return {{.head = u"FUNÇÃO/SUBFUNÇÃO"_s, .width = 35, .align = Align::Left},
            {.head = u"DOTAÇÃO\nINICIAL"_s, .width = 10},
            {.head = u"DOTAÇÃO\nATUALIZADA\n(a)"_s, .width = 10},
            {.head = u"DESPESAS EMPENHADAS"_s,
             .parts = {{.head = heads.period, .width = 10},
                       {.head = heads.toDate + u"\n(b)"_s, .width = 10},
                       {.head = u"%\n(b/total b)"_s, .width = 8},
                       {.head = u"SALDO\n(c) = (a-b)"_s, .width = 10}}},
            {.head = u"DESPESAS LIQUIDADAS"_s,
             .parts = {{.head = heads.period, .width = 10},
                       {.head = heads.toDate + u"\n(d)"_s, .width = 10},
                       {.head = u"%\n(d/total d)"_s, .width = 8},
                       {.head = u"SALDO\n(e) = (a-d)"_s, .width = 10}}},
            {.head = u"INSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS\n(f)"_s, .width = 10}};
}

Row rowOf(const Table &lines, int line, const AnnexPage &page)
{
    const QString title = lines.text(line, u"NOME");
    // The blanks that linesOf() puts before a subfunction's name are the only mark of one here; if
    // NOME were trimmed, every row would be shaded.
    const bool subfunction = title.startsWith(u' ');
    // The totals have no code of their own and carry the default 0, while other rows show the
    // number of their function or subfunction.
    const bool total = lines.text(line, u"CODIGO") == "0"_L1;
    Row row{
        .cells = {{title}}, .bold = total, .group = lines.integer(line, u"GRUPO"), .shaded = !subfunction};
    for (const QStringView column :
         {u"DOT_INICIAL", u"DOT_ATUAL", u"DEMP_PER", u"DEMP_ACUM", u"DEMP_TPERC", u"SALDOEMP", u"DLIQ_PER",
          u"DLIQ_ACUM", u"DLIQ_TPERC", u"SALDO", u"RP_NAO_PROCESSADO"}) {
        const QVariant &value = lines.value(line, column);
        // Fields ending in TPERC are percentages, so they bypass page.amount(), which is for money
        // and depends on the page.
        row.cells.push_back(column.endsWith(u"TPERC") ? twoDecimals(value) : page.amount(value));
    }
    return row;
}

Report landscape(std::vector<Section> sections)
{
    return {.title = u"RREO - Anexo II"_s, .paper = Paper::A4Landscape, .sections = std::move(sections)};
}

} // namespace

Report expenseByFunctionReport(const Table &lines, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Section section{.heading = page.piauiPeriod.isEmpty() ? headingOf(page) : piauiHeadingOf(page),
                    .columns = columnsOf(headsOf(run.period)),
                    .signatures = page.signatures,
                    .footer = page.footer()};
    // front() needs at least one line in the footer that the page returns.
    section.footer.front().right = page.ordinance; // in Piauí, too
    for (const int line : lines.rows())
        section.rows.push_back(rowOf(lines, line, page));
    if (run.committedAsLiquidated)
        section.closing = noteOnLiquidation();
    return landscape({section});
}

Report siconfiLayoutReport(const Table &layout, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Section expense{.heading = headingOf(page),
                    .columns = columnsOf(headsOf(run.period)),
                    .footer = {{.text = page.source, .points = 7, .right = page.ordinance}}};
    // Copied before either title is added; a later copy would carry the first section's title as
    // well.
    Section intraBudget = expense;
    expense.heading.push_back({.text = u"EXECUÇÃO DA DESPESA"_s, .align = Align::Center, .bold = true});
    intraBudget.heading.push_back(
        {.text = u"*** EXECUÇÃO DA DESPESA - INTRA ***"_s, .align = Align::Center, .bold = true});
    // Rows keep the table's order within their section. Without intra-budget rows the second
    // section still has its heading and columns.
    for (const int line : layout.rows()) {
        Section &part = layout.integer(line, u"GRUPO") == intraBudgetPage ? intraBudget : expense;
        part.rows.push_back(rowOf(layout, line, page));
    }
    intraBudget.closing = noteOnLiquidation();
    // Set on the second section alone, so the signatures come once, at the end of the document.
    intraBudget.signatures = page.signatures;
    return landscape({expense, intraBudget});
}
