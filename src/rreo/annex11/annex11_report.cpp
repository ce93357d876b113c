/*
 * Prints the table of annex 11 as three sections on one landscape page: revenue, its application
 * and the balance. Each section picks its lines from the same table by block and shows its own
 * choice of columns. Because the blocks share column names, the heads given here tell what a
 * column means in each of them. Nothing is computed here, so the formulas in the heads have to
 * agree with those that fill the table.
 */
#include "rreo/annex11/annex11_report.h"

#include "rreo/annex11/uRREO_ANX11_REC_DES.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString report = u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    // A filled piauiPeriod selects the layout with another annex number, with the entity at the
    // end and the address in place of the legal reference.
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXXIV"_s, report,
                             u"DEMONSTRATIVO DA RECEITA DE ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"_s,
                             u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s, page.piauiPeriod, page.entity},
                            page.address);
    return page.heading({page.entity, report, u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s,
                         u"DEMONSTRATIVO DA  RECEITA DE ALIENAÇÃO DE ATIVOS E APLICAÇÕES DE RECURSOS"_s,
                         page.period},
                        u"RREO – ANEXO 11(LRF, art. 53, § 1º, inciso III )"_s);
}

struct Amount
{
    QString head;
    // Only a view, which must not outlive its text. The names passed below are literals and last
    // as long as the program.
    QStringView column;
};

// The amounts stand at the right end of the page, whatever room they leave for the titles.
Section sectionOf(disposal::Block block, const QString &title, const std::vector<Amount> &amounts,
                  const Table &lines, const AnnexPage &page)
{
    constexpr double amountWidth = 9.5;
    // The title takes what is left of 100: three amounts leave 71.5, the seven of the expense
    // leave 33.5. An eleventh amount would make the width negative.
    Section section{.columns = {{.head = title,
                                 .width = 100 - amountWidth * static_cast<double>(amounts.size()),
                                 .align = Align::Left}},
                    .newPage = false};
    for (const Amount &amount : amounts)
        section.columns.push_back({.head = amount.head, .width = amountWidth});
    for (const int line : lines.rows()) {
        if (lines.integer(line, u"GRUPO") != block)
            continue;
        const QString name = lines.text(line, u"NOME");
        // Indentation in the title decides the weight: "RECEITAS DE ALIENAÇÃO" is bold, "
        // ATIVOS(I)" with its leading blanks is not.
        Row row{.cells = {{name}}, .bold = !name.startsWith(u' '), .group = block};
        for (const Amount &amount : amounts)
            row.cells.push_back(page.amount(lines.value(line, amount.column)));
        section.rows.push_back(std::move(row));
    }
    return section;
}

} // namespace

Report assetDisposalReport(const Table &lines, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    const int year = run.period.last.year();
    Section revenue = sectionOf(disposal::Revenue, u"RECEITAS"_s,
                                {{u"PREVISÃO\nATUALIZADA\n(a)"_s, u"PREV_ATUAL"},
                                 {u"RECEITAS\nREALIZADAS\n(b)"_s, u"ACUMULADA"},
                                 {u"SALDO\nA REALIZAR\n(a-b)"_s, u"SALDO"}},
                                lines, page);
    // Sections are made to follow on the same page, so only this first one opens a page and
    // carries heading and footer.
    revenue.newPage = true;
    revenue.heading = headingOf(page);
    revenue.footer = page.footer();

    const Section application =
        sectionOf(disposal::Application, u"DESPESAS"_s,
                  {{u"DOTAÇÃO\nATUALIZADA\n(d)"_s, u"PREV_ATUAL"},
                   {u"DESPESAS\nEMPENHADAS"_s, u"EMPENHADAS"},
                   {u"DESPESAS\nLIQUIDADAS"_s, u"ACUMULADA"},
                   {u"DESPESAS\nPAGAS\n(e)"_s, u"PAGAS"},
                   {u"INSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS"_s, u"RP_NAO_PROCESSADOS"},
                   {u"PAGAMENTOS\nDE RESTOS\nA PAGAR\n(f)"_s, u"RP_PAGOS"},
                   {u"SALDO\nA PAGAR\n(g)=(d-e)"_s, u"SALDO"}},
                  lines, page);

    // In this block PREV_ATUAL holds the opening balance, ACUMULADA what the year added or took,
    // and SALDO their sum, hence the two years as heads.
    Section balance = sectionOf(disposal::Balance, u"SALDO FINANCEIRO A APLICAR"_s,
                                {{QString::number(year - 1) + u"\n(h)"_s, u"PREV_ATUAL"},
                                 {QString::number(year) + u"\n(i)=(Ib-(IIe+IIf))"_s, u"ACUMULADA"},
                                 {u"SALDO ATUAL\n(j)=(IIIh+IIIi)"_s, u"SALDO"}},
                                lines, page);
    // Note and signatures hang on the last section so that they come after all three blocks.
    balance.closing = noteOnLiquidation();
    balance.signatures = page.signatures;
    return {.title = u"RREO - Anexo XI"_s,
            .paper = Paper::A4Landscape,
            .sections = {std::move(revenue), application, std::move(balance)}};
}
