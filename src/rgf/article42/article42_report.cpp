/*
 * Lays the computed article 42 figures out as a printable report of one to three framed tables.
 * article42Report builds the block of the chosen period first and gives the letterhead and logo to
 * that section alone; the April and December blocks are added under it when the input's flags ask
 * for them. All three go through block(), which looks the amounts up in the Article42 object by
 * Figure, so nothing is calculated here.
 */
#include "rgf/article42/article42_report.h"

using namespace Qt::StringLiterals;

namespace {

// One printed row: a caption and the figure that stands beside it. The order of the lines handed
// to block() is their order on the page, and a line is bold only where the third value is given,
// as the results marked ( = ) do.
struct Line
{
    QString label;
    Article42::Figure figure;
    bool bold = false;
};

// A framed table of its own, under the one before it.
Section block(const QString &title, const Article42 &figures, const std::vector<Line> &lines)
{
    // With newPage off the table follows the one before it on the same page; article42Report turns
    // it on again for the first block.
    Section section{.columns = {{.head = title, .width = 80}, {.head = u"R$"_s, .width = 20}},
                    .newPage = false};
    section.columns.front().align = Align::Left;
    section.points = 9;
    // Every figure passes through amountCell, so changeSinceApril, which is a percentage, is
    // formatted like the amounts.
    for (const Line &line : lines)
        section.rows.push_back(
            {.cells = {{line.label}, amountCell(figures[line.figure])}, .bold = line.bold});
    return section;
}

std::vector<Paragraph> headingOf(const Cabecalho &entity, bool isExecutive)
{
    return {
        {.text = entity.CLNT1, .align = Align::Center, .bold = true, .points = 12},
        {.text = entity.END_CGC, .align = Align::Center, .points = 9},
        {.text = u"SETOR CONTÁBIL"_s, .align = Align::Center, .points = 9},
        {.text = u"Exercício: "_s + entity.MEXER, .align = Align::Center, .points = 9},
        {.text = u"DEMONSTRATIVO DA APURAÇÃO DO CUMPRIMENTO OU NÃO DO ART. 42 DA LRF"_s,
         .align = Align::Center,
         .bold = true,
         .points = 10,
         .above = 12},
        {.text = isExecutive ? u"Poder: EXECUTIVO"_s : u"Poder: LEGISLATIVO"_s, .points = 9, .above = 12}};
}

// Shows the chosen days themselves in its title, whereas the other two blocks are given a fixed
// day as text.
Section periodBlock(const Article42 &figures, const Days &period)
{
    const QString format = u"dd/MM/yyyy"_s;
    return block(
        u"Apuração por Órgao no período de %1 até %2"_s.arg(period.first.toString(format),
                                                            period.last.toString(format)),
        figures,
        {{u"Disponibilidade Financeira no Final do período"_s, Article42::cash},
         {u"( - ) Saldo de Restos a Pagar até o período"_s, Article42::unpaidOfEarlierYears},
         {u"( - ) Empenho Liquidados a Pagar até o período"_s, Article42::liquidatedToPay},
         {u"( - ) Saldo da Despesa Empenhada a Liquidar"_s, Article42::toLiquidate},
         {u"( = ) Liquidez do Período (superávit, déficit ou equilíbrio) "_s, Article42::liquidity, true},
         {u"( + ) Saldo da Receita Prevista a Realizar"_s, Article42::revenueToCollect},
         {u"( - ) Saldo da Despesa Autorizada a Empenhar"_s, Article42::appropriationsToCommit},
         {u"( - ) Saldo das Transferências Financeiras a Realizar"_s, Article42::transfersToMake},
         {u"( = ) Liquidez projetada (superávit, déficit ou equilíbrio) "_s, Article42::expectedLiquidity,
          true}});
}

Section aprilBlock(const Article42 &figures, const QString &day)
{
    return block(u"Apuração por Órgao dos Últimos 8 (Oito) Meses"_s, figures,
                 {{u"Disponibilidade Financeira em "_s + day, Article42::cashInApril},
                  {u"( - ) Saldo de Restos a Pagar até "_s + day, Article42::unpaidInApril},
                  {u"( - ) Empenho Liquidados a Pagar até "_s + day, Article42::liquidatedInApril},
                  {u"( = ) Disponibilidade Líquida em "_s + day, Article42::liquidityInApril, true}});
}

// The year of the comparison is cut from the end of the day: "31/12/2024" gives "2024" and so
// "30/04/2024".
Section decemberBlock(const Article42 &figures, const QString &day)
{
    Section section =
        block(u"Apuração por Órgao no 6º Bimestre"_s, figures,
              {{u"Disponibilidade Financeira em "_s + day, Article42::cashInDecember},
               {u"( - ) Saldo de Restos a Pagar até "_s + day, Article42::unpaidInDecember},
               {u"( = ) (In)Disponibilidade Líquida em "_s + day, Article42::liquidityInDecember, true},
               {u"Comparação entre a disponibilidade liquida de %1 e 30/04/%2"_s.arg(day, day.right(4)),
                Article42::changeSinceApril, true}});
    // Explains the unit of the percentage in the row above it, so it has to be appended after
    // block() has added that row last. Its amount cell stays empty.
    section.rows.push_back({.cells = {{u"(Aumento/Diminuição em %)"_s}, {}}, .bold = true});
    section.closing = {
        {.text = u"* Os Cálculos referentes a Apuração por Órgão dos últimos 8 meses até o mês 04 e Apuração "
                 "por Órgão no 6º Bimestre \naté o mês 11 serão apenas representativos não sendo demonstrado "
                 "pelo Audesp em períodos anteriores."_s,
         .points = 7,
         .above = 4}};
    return section;
}

} // namespace

Report article42Report(const Article42 &figures, const Article42Input &input, const Cabecalho &entity,
                       const QByteArray &logo)
{
    Section first = periodBlock(figures, input.period);
    first.newPage = true;
    first.heading = headingOf(entity, input.isExecutive);
    first.logo = logo;
    // The initializer copies the first section into the report, so its heading, logo and page
    // break must be set before this point.
    Report report{.title = u"Artigo 42 da LRF"_s, .paper = Paper::Letter, .sections = {first}};
    // A period that ends in April prints one table, one that ends in August two, and one that ends
    // in December three, because December fulfils both conditions.
    if (input.showsApril())
        report.sections.push_back(aprilBlock(figures, u"30/04/%1"_s.arg(input.exercise)));
    if (input.showsDecember())
        report.sections.push_back(decemberBlock(figures, u"31/12/%1"_s.arg(input.exercise)));
    return report;
}
