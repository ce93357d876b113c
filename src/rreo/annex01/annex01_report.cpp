/*
 * Lays out the budget balance as a report of two sections, revenue and then expense, each with its
 * own heading, signatures and footer. The tables come computed; here their rows are only ordered,
 * titled and formatted. Cells are matched to columns by position alone, so the order in which a
 * row is filled must follow the column heads, where each part of a divided head counts as a
 * column.
 */
#include "rreo/annex01/annex01_report.h"

#include "rreo/annex01/revenue_lines.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    // A Piauí period on the page selects that court's heading, with the address in place of the
    // legal basis.
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXV"_s, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                             u"BALANÇO ORÇAMENTÁRIO"_s, page.piauiPeriod,
                             u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s, page.entity},
                            page.address);
    return page.heading({page.entity, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                         u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, page.period,
                         u"BALANÇO ORÇAMENTÁRIO"_s},
                        u"RREO – ANEXO 1 (LRF, Art. 52, inciso I, alíneas “a” e “b” do inciso II e § 1º)"_s);
}

// This annex alone doesn't name the ordinance.
std::vector<Paragraph> footerOf(const AnnexPage &page)
{
    std::vector<Paragraph> footer = page.footer();
    // Only the right side of the first paragraph is emptied. front() needs a footer with at least
    // one paragraph.
    footer.front().right.clear();
    return footer;
}

Row rowOf(const Table &table, int row)
{
    const QString title = table.text(row, u"NOME");
    // The leading blanks of a title are more than indentation: "DESPESAS DE CAPITAL" is printed
    // bold, "     INVESTIMENTOS" is not. Trimming titles beforehand would make every row bold.
    return {.cells = {{title}}, .bold = !title.startsWith(u' '), .group = table.integer(row, u"GRUPO")};
}

// The table follows the lines of a court's file, which lacks some of them; on the page each stands where it
// belongs, the lines 4001 to 4004 under line 4.
std::vector<int> inPageOrder(const Table &revenue)
{
    std::vector<int> rows = revenue.rows();
    // Sorts by group first and by number within it. A number above 4000 is divided by 1000, so
    // 4001 counts as 4.001 and falls between 4 and 5, while 4000 and below count as they are. Rows
    // that tie keep the table's order.
    std::ranges::stable_sort(rows, {}, [&revenue](int row) {
        const int number = revenue.integer(row, u"ORDEM");
        return std::pair(revenue.integer(row, u"GRUPO"), number > 4000 ? number / 1000.0 : number);
    });
    return rows;
}

Section revenuePart(const Table &revenue, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Section section{.heading = headingOf(page), .signatures = page.signatures, .footer = footerOf(page)};
    // A title and seven figures: the divided head "RECEITAS REALIZADAS" takes four of them.
    section.columns = {
        {.head = u"RECEITAS"_s, .width = 36, .align = Align::Left},
        {.head = u"PREVISÃO\nINICIAL"_s, .width = 11},
        {.head = u"PREVISÃO\nATUALIZADA\n(a)"_s, .width = 11},
        {.head = u"RECEITAS REALIZADAS"_s,
         .parts = {{.head = run.period.columnHead() + u"\n(b)"_s, .width = 11},
                   {.head = u"%\n(b/a)"_s, .width = 5},
                   {.head = run.period.toDateHead() + u"\n(c)"_s, .width = 11},
                   {.head = u"%\n(c/a)"_s, .width = 5}}},
        {.head = u"SALDO\nA REALIZAR\n(a-c)"_s, .width = 11},
    };
    const std::vector<ReportLine> lines = revenueLines(run.UF, Layout::Summary);
    for (const int line : inPageOrder(revenue)) {
        // Bold is settled here from the stored title, before the whole title replaces it.
        Row row = rowOf(revenue, line);
        // A reference into row.cells, good only until the first push_back below, which may move
        // the cells elsewhere. The title has to be finished before the amounts are added.
        QString &title = row.cells.front().text;
        title = wholeTitle(revenue.integer(line, u"ORDEM"), title, lines);
        const auto amount = [&](QStringView column) {
            row.cells.push_back(page.amount(revenue.value(line, column)));
        };
        amount(u"PREV_INICIAL");
        amount(u"PREV_ATUAL");
        amount(u"PERIODO");
        // Percentages bypass page.amount(), which is for the money columns.
        row.cells.push_back(twoDecimals(revenue.value(line, u"PERC1")));
        amount(u"ACUMULADA");
        row.cells.push_back(twoDecimals(revenue.value(line, u"PERC2")));
        amount(u"AREALIZAR");
        section.rows.push_back(std::move(row));
    }
    return section;
}

Section expensePart(const Table &expense, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    const bool month = run.period.kind == RunPeriod::Kind::Month;
    Section section{.heading = headingOf(page), .signatures = page.signatures, .footer = footerOf(page)};
    // On a page in thousands the titles get a width of 38 instead of 27; the ten figures keep 9
    // each.
    section.columns = {
        {.head = u"DESPESAS"_s, .width = page.thousands ? 38.0 : 27.0, .align = Align::Left},
        {.head = u"DOTACAO\nINICIAL\n(d)"_s, .width = 9},
        {.head = u"DOTAÇÃO\nATUALIZADA\n(e)"_s, .width = 9},
        {.head = u"DESPESAS EMPENHADAS"_s,
         .parts = {{.head = run.period.columnHead(), .width = 9},
                   {.head = run.period.toDateHead() + u"\n(f)"_s, .width = 9}}},
        {.head = u"SALDO\n(g) = (e-f)"_s, .width = 9},
        {.head = u"DESPESAS LIQUIDADAS"_s,
         .parts = {{.head = run.period.columnHead(), .width = 9},
                   {.head = run.period.toDateHead() + u"\n(h)"_s, .width = 9}}},
        {.head = u"SALDO\n(i) = (e-h)"_s, .width = 9},
        {.head = u"PAGAS ATÉ\nO %1\n(j)"_s.arg(month ? u"MÊS"_s : u"BIMESTRE"_s), .width = 9},
        {.head = u"DESPESAS\nINSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS²\n(k)"_s, .width = 9},
    };
    // Expense needs no sorting and is printed in the order of the table.
    for (const int line : expense.rows()) {
        Row row = rowOf(expense, line);
        // The two balances differ in what they deduct: SALDOEMP stands under (g), after committed
        // expense, and SALDO under (i), after liquidated expense. Swapping them would go
        // unnoticed, as nothing checks names against heads.
        for (const QStringView column :
             {u"DOT_INICIAL", u"DOT_ATUAL", u"DEMP_PER", u"DEMP_ACUM", u"SALDOEMP", u"DLIQ_PER", u"DLIQ_ACUM",
              u"SALDO", u"DPAG_ACUM", u"RP_NAO_PROCESSADO"})
            row.cells.push_back(page.amount(expense.value(line, column)));
        section.rows.push_back(std::move(row));
    }
    // The note goes before the page's own paragraphs, and only now: footerOf() empties the first
    // one, which would otherwise be the note.
    if (run.committedAsLiquidated)
        section.footer.insert(
            section.footer.begin(),
            {.text = u"² Essa coluna poderá ser apresentada somente no último bimestre"_s, .points = 7});
    return section;
}

} // namespace

Report budgetBalanceReport(const BudgetBalance &balance, const AnnexRun &run)
{
    return {.title = u"RREO - Anexo I"_s,
            .paper = Paper::A4Portrait,
            .margins = {6.35, 1.35, 6.35, 1.35},
            .sections = {revenuePart(balance.revenue, run), expensePart(balance.expense, run)}};
}
