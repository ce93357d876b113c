/*
 * Lays out the projection as a single section: heading, one row per year, notes and signatures. It
 * only formats, so results and balances must have been computed in the table beforehand. Rows are
 * printed in the order in which the table holds them.
 */
#include "rreo/annex10/projection_report.h"

#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString report = u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    const QString subject =
        u"DEMONSTRATIVO DA PROJEÇÃO ATUARIAL DO REGIME PRÓPRIO DE PREVIDÊNCIA DOS SERVIDORES"_s;
    // A filled piauiPeriod selects the other layout, which has its own annex number, puts the
    // entity last and passes the address where the usual heading names the law.
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXXIII"_s, report, subject, u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s,
                             page.piauiPeriod, page.entity},
                            page.address);
    return page.heading(
        {page.entity, report, subject, u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, page.period},
        u"RREO – ANEXO 10 (LRF, art. 53, § 1º, inciso II)"_s);
}

} // namespace

Report projectionReport(const Table &years, const QString &evaluationDay, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Section section{
        .heading = headingOf(page),
        .columns = {{.head = u"EXERCÍCIO"_s, .width = 12, .align = Align::Center},
                    {.head = u"RECEITA\nPREVIDENCIÁRIA\n(a)"_s, .width = 22},
                    {.head = u"DESPESA\nPREVIDENCIÁRIA\n(b)"_s, .width = 22},
                    {.head = u"RESULTADO\nPREVIDENCIÁRIO\n(c) = (a-b)"_s, .width = 22},
                    {.head = u"SALDO FINANCEIRO\nDO EXERCÍCIO\n(d) = (\"d\" exercício\nanterior) + (c)"_s,
                     .width = 22}},
        .closing = {{.text = u"Notas:"_s, .points = 7},
                    {.text = u"1. Projeção atuarial elaborada em %1 e oficialmente enviada para o Ministério "
                             "da Previdência Social - MPS."_s.arg(evaluationDay),
                     .points = 7},
                    {.text = u"2. Este demonstrativo utiliza as seguintes hipóteses:"_s, .points = 7}},
        .signatures = page.signatures,
        .footer = page.footer()};
    for (const int year : years.rows()) {
        Row row{.cells = {{years.text(year, u"ANO")}}};
        // The order must match the heads (a) to (d), as cells are placed by position only. In
        // thousands each amount is divided here, so 1500 becomes 1.5 before it is formatted; the
        // table keeps full amounts.
        for (const QStringView column : {u"RECEITA", u"DESPESA", u"RECALCULADO", u"SALDO"})
            row.cells.push_back(
                twoDecimals(ArredondaQuociente(years.amount(year, column), page.thousands ? 1000 : 1)));
        section.rows.push_back(std::move(row));
    }
    return {.title = u"RREO - Anexo X"_s, .sections = {std::move(section)}};
}
