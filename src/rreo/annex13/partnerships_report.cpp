/*
 * Builds the printed annex as one report of two sections. The first carries the page heading, the
 * balances and the footer; the second follows without a new page and shows the expense by year.
 * Both make their rows with rowOf, which puts amounts in the order of the field names it is given,
 * so that order has to match the column heads.
 */
#include "rreo/annex13/partnerships_report.h"

#include "rreo/annex13/partnerships.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QStringList titles{u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                             u"DEMONSTRATIVO DAS PARCERIAS PUBLICO-PRIVADAS"_s,
                             u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s};
    // A filled piauiPeriod chooses the other heading: the annex number comes first and the entity
    // last, with the address in place of the legal basis.
    if (!page.piauiPeriod.isEmpty())
        return page.heading(
            QStringList(u"ANEXO XVII"_s) + titles + QStringList{page.piauiPeriod, page.entity}, page.address);
    return page.heading(QStringList(page.entity) + titles + QStringList(page.period),
                        u"RREO – Anexo 13 (Lei nº 11.079, de 30.12.2004, arts. 22, 25 e 28)"_s);
}

Row rowOf(const Table &table, int line, const QStringList &amounts)
{
    // The title takes the first cell, so four amounts make five cells, one for each column of the
    // balances with (b) and (c) counted separately.
    Row row{.cells = {{table.text(line, u"TITULO")}}};
    for (const QString &amount : amounts)
        row.cells.push_back(twoDecimals(table.value(line, amount)));
    return row;
}

} // namespace

Report partnershipsReport(const Table &balances, const Table &expense, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    const RunPeriod &period = run.period;
    const int year = period.last.year();
    // Only a monthly run names the month in the heads of (b) and (c); any other kind of period
    // gets the wording for a bimester.
    const bool month = period.kind == RunPeriod::Kind::Month;
    Section first{
        .heading = headingOf(page),
        .columns = {{.head = u"ESPECIFICAÇÃO"_s, .width = 40, .align = Align::Left},
                    {.head = u"SALDO TOTAL EM 31\nDE DEZEMBRO DO \nEXERCÍCIO ANTERIOR (a)"_s, .width = 15},
                    {.head = u"REGISTROS EFEUADOS EM %1"_s.arg(year),
                     .parts = {{.head = (month ? u"NO MÊS"_s : u"NO BIMESTRE"_s) + u"\n(b)"_s, .width = 15},
                               {.head = (month ? u"Até "_s + period.lastMonth() : u"ATÉ O BIMESTRE"_s) +
                                        u"\n(c)"_s,
                                .width = 15}}},
                    {.head = u"SALDO TOTAL\n(d)"_s, .width = 15}},
        .footer = page.footer()};
    for (const int line : balances.rows()) {
        first.rows.push_back(
            rowOf(balances, line, {u"SALDO_INICIAL"_s, u"BIMESTRE"_s, u"ACUMULADA"_s, u"SALDO"_s}));
        first.rows.back().bold = partnerships::isHeading(balances, line);
    }

    // The title column of 19 and eleven years of 7.4 come to 100.4, close to the 100 of the
    // section above, so the two tables look equally wide.
    Section second{.columns = {{.head = u"ESPECIFICAÇÃO"_s, .width = 19, .align = Align::Left}},
                   .newPage = false};
    // The heads must run in step with yearColumns, which supplies the amounts: for 2016, column 0
    // is headed 2015 and column 10 is headed 2025.
    for (int i = 0; i < partnerships::yearCount; ++i)
        second.columns.push_back({.head = QString::number(year - 1 + i), .width = 7.4});
    for (const int line : expense.rows())
        second.rows.push_back(rowOf(expense, line, partnerships::yearColumns()));
    return {.title = u"RREO - Anexo XIII"_s,
            .paper = Paper::A4Landscape,
            .sections = {std::move(first), std::move(second)}};
}
