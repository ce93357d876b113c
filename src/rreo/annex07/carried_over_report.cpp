/*
 * Lays out an already computed table of balances as a report with a single section on landscape
 * A4. Each line of the table becomes one printed row, in the order in which it arrives, under a
 * heading and columns that depend on the page settings and the working year. Nothing is summed or
 * sorted here, so the cells of a row have to follow the order of the columns.
 */
#include "rreo/annex07/carried_over_report.h"

#include "rreo/annex07/carried_over.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString legalBasis = u"RREO – Anexo 7 (LRF, art. 53, inciso V)"_s;
    const QString budget = u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s;
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXXI"_s, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                             u"DEMONSTRATIVO DOS RESTOS A PAGAR POR PODER E ÓRGÃO"_s, budget,
                             page.piauiPeriod, page.entity},
                            page.address);
    return page.heading(
        {page.entity, u"DEMONSTRATIVO DOS RESTOS A PAGAR POR PODER E ORGÃO"_s, budget, page.period},
        legalBasis);
}

// Twelve amounts of 6.2 with 3.6 and 22 for the texts make a width of 100, so widening one column
// means narrowing another.
std::vector<Column> columnsOf(int yearBefore)
{
    constexpr double width = 6.2;
    const auto amount = [](const QString &head) { return Column{.head = head, .width = width}; };
    const Column registered{.head = u"Inscritos"_s,
                            .parts = {amount(u"Exercicios\nAnteriores"_s),
                                      amount(u"Em 31 de\nDezembro\n"_s + QString::number(yearBefore))}};
    return {{.head = u""_s, .width = 3.6, .align = Align::Left},
            {.head = u"PODER / ORGÃO"_s, .width = 22, .align = Align::Left},
            {.head = u"RESTOS A PAGAR PROCESSADOS E NÃO PROCESSADOS\nLIQUIDADOS EM EXERCÍCIOS ANTERIORES"_s,
             .parts = {registered, amount(u"Pagos"_s), amount(u"Cancelados"_s), amount(u"Saldo\n(a)"_s)}},
            {.head = u"RESTOS A PAGAR NÃO PROCESSADOS"_s,
             .parts = {registered, amount(u"Liquidados"_s), amount(u"Pagos"_s), amount(u"Cancelados"_s),
                       amount(u"Saldo\n(b)"_s)}},
            amount(u"Saldo\nTotal\n(a-b)"_s)};
}

} // namespace

Report carriedOverReport(const Table &lines, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Section section{.heading = headingOf(page),
                    .columns = columnsOf(run.period.last.year() - 1),
                    .signatures = page.signatures,
                    .footer = page.footer()};
    for (const int line : lines.rows()) {
        const int group = lines.integer(line, u"GRUPO");
        Row row{.cells = {{lines.text(line, u"ORGAO")}, {lines.text(line, u"NOME")}},
                .bold = group != carried_over::Organ,
                .group = group};
        // The same order as the innermost columns of columnsOf, five, six and one; a name moved
        // only here would print its amounts under another head.
        for (const QStringView column :
             {u"RP_ANT", u"RP_EXER", u"RP_PAGO", u"RP_CANC", u"RP_APAGAR", u"RPN_ANT", u"RPN_EXER",
              u"RPN_LIQUIDADO", u"RPN_PAGO", u"RPN_CANC", u"RPN_APAGAR", u"SALDO_TOTAL"})
            row.cells.push_back(page.amount(lines.value(line, column)));
        section.rows.push_back(std::move(row));
    }
    return {.title = u"RREO - Anexo VII"_s,
            .paper = Paper::A4Landscape,
            .margins = {4, 6.35, 4, 6.35},
            .sections = {std::move(section)}};
}
