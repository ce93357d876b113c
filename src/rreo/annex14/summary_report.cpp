/*
 * Lays the summary out as a report with one section for each part. parts() gives the titles, the
 * column heads and the amounts to show; sectionOf picks the lines whose NATU is the part's letter
 * and turns them into rows. summaryReport joins the sections in the order of the parts, then gives
 * the heading and footer to the first and the signatures to the last.
 */
#include "rreo/annex14/summary_report.h"

#include "rreo/annex14/summary.h"

using namespace Qt::StringLiterals;

namespace {

// Lines with the same letter, NATU, under a title of their own.
struct Part
{
    QString letter;
    QString title;
    std::vector<Column> columns;
    // Heads and amounts must match from left to right: part E has two entries in columns, but the
    // second splits into two, which makes three amounts.
    std::vector<QStringView> amounts;
};

std::vector<Part> parts()
{
    const auto column = [](const QString &head) { return Column{.head = head, .width = 15}; };
    const std::vector<Column> soFar{column(u"Até o Bimestre"_s)};
    // The minimum is read from PERC and the share applied from SALDO, so both have to print as
    // percentages.
    const std::vector<Column> againstMinimum{
        column(u"Valor Apurado\naté o Bimestre"_s),
        {.head = u"Limites Constitucionais Anuais"_s,
         .parts = {column(u"% Mínimo a Aplicar\nno Exercício"_s), column(u"% Aplicado\naté o Bimestre"_s)}}};
    const std::vector<Column> andBalance{column(u"Valor Apurado\naté o Bimestre"_s),
                                         column(u"Saldo Não\nRealizado"_s)};
    // The order here is that of the page, whatever the order of the lines. The first and the last
    // entry also receive the heading and the signatures.
    return {
        {u"A"_s, u"BALANÇO ORÇAMENTÁRIO - RECEITAS"_s, soFar, {u"ACUMULADA"}},
        {u"B"_s, u"BALANÇO ORÇAMENTÁRIO - DESPESAS"_s, soFar, {u"ACUMULADA"}},
        {u"C"_s, u"DESPESAS POR FUNÇÃO / SUBFUNÇÃO"_s, soFar, {u"ACUMULADA"}},
        {u"R"_s, u"RECEITA CORRENTE LÍQUIDA - RCL"_s, soFar, {u"ACUMULADA"}},
        {u"P"_s, u"RECEITAS/DESPESAS DOS REGIMES DE PREVIDÊNCIA"_s, soFar, {u"ACUMULADA"}},
        {u"N"_s,
         u"RESULTADO NOMINAL E PRIMÁRIO"_s,
         {column(u"Meta Fixada no\nAnexo de Metas\nFiscais da LDO\n(a)"_s),
          column(u"Resultado\nApurado até\no Bimestre\n( b )"_s), column(u"% em Relação\nà Meta\n(b/a)"_s)},
         {u"PREV_INICIAL", u"ACUMULADA", u"PERC"}},
        {u"M"_s,
         u"MOVIMENTAÇÃO DOS RESTOS A PAGAR"_s,
         {column(u"Inscrição"_s), column(u"Cancelamento\nAté o Bimestre"_s),
          column(u"Pagamento\nAté o Bimestre"_s), column(u"Saldo\na Pagar"_s)},
         {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"}},
        {u"E"_s,
         u"DESPESAS COM MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - MDE"_s,
         againstMinimum,
         {u"ACUMULADA", u"PERC", u"SALDO"}},
        {u"O"_s,
         u"RECEITAS DE OPERAÇÕES DE CRÉDITO E DESPESAS DE CAPITAL"_s,
         andBalance,
         {u"ACUMULADA", u"SALDO"}},
        {u"J"_s,
         u"PROJEÇÃO ATUARIAL DOS REGIMES DE PREVIDÊNCIA"_s,
         {column(u"Exercício em\nReferência"_s), column(u"10º Exercício"_s), column(u"20º Exercício"_s),
          column(u"35º Exercício"_s)},
         {u"PREV_INICIAL", u"PREV_ATUAL", u"PERIODO", u"ACUMULADA"}},
        {u"L"_s,
         u"RECEITA DA ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"_s,
         andBalance,
         {u"ACUMULADA", u"SALDO"}},
        {u"S"_s,
         u"DESPESAS COM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE"_s,
         againstMinimum,
         {u"ACUMULADA", u"PERC", u"SALDO"}},
        {u"D"_s,
         u"DESPESAS DE CARÁTER CONTINUADO DERIVADAS DE PPP"_s,
         {column(u"Valor Apurado no\nExercício Corrente"_s)},
         {u"ACUMULADA"}}};
}

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QString report = u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    const QString subject = u"DEMONSTRATIVO SIMPLIFICADO DO RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    // A period for Piauí brings a heading with the annex number first and the entity last.
    // Otherwise the entity leads, and the legal basis takes the place of the address.
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XXXVI"_s, report, subject, page.piauiPeriod,
                             u"ORÇAMENTO FISCAL E DA SEGURIDADE - SOCIAL"_s, page.entity},
                            page.address);
    return page.heading(
        {page.entity, report, subject, page.period, u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s},
        u"LRF, Art. 48 – Anexo 14"_s);
}

// Lines that only name those below them.
bool isTitle(int number)
{
    // Titles hold 0 in their amounts like a line without figures, so they can be told by their
    // number in summaryLines alone.
    return number == 1 || number == 10 || number == 40 || number == 45 || number == 104;
}

// Lines that add up those below or above them.
bool isTotal(int number)
{
    return number == 60 || number == 65 || number == 70;
}

Section sectionOf(const Part &part, const Table &lines, const AnnexPage &page)
{
    constexpr double pageWidth = 100;
    // Each amount takes 15, the width set in parts(), and the title gets the rest: four amounts
    // leave it 40, one leaves it 85.
    const double amountsWidth = 15 * double(part.amounts.size());
    Section section{
        .columns = {{.head = part.title, .width = pageWidth - amountsWidth, .align = Align::Left}},
        .newPage = false};
    section.columns.insert(section.columns.end(), part.columns.begin(), part.columns.end());
    for (const int line : lines.rows()) {
        if (lines.text(line, u"NATU") != part.letter)
            continue;
        const int number = lines.integer(line, u"ORDEM");
        Row row{.cells = {{lines.text(line, u"DISCRICAO")}}, .bold = isTitle(number) || isTotal(number)};
        for (const QStringView column : part.amounts) {
            const QVariant &value = lines.value(line, column);
            // A title shows blanks instead of its stored zeros. The share is tested before the
            // amount, so that a minimum of 25 gets two decimals and not the format of money.
            row.cells.push_back(isTitle(number)                ? Cell{}
                                : isShare(lines, line, column) ? twoDecimals(value)
                                                               : page.amount(value));
        }
        section.rows.push_back(std::move(row));
    }
    return section;
}

} // namespace

Report summaryReport(const Table &lines, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    Report report{.title = u"RREO - Anexo XIV"_s};
    for (const Part &part : parts())
        report.sections.push_back(sectionOf(part, lines, page));

    // The reference is taken after the last push_back, since a growing vector would leave it
    // dangling.
    Section &first = report.sections.front();
    // Sections are made with newPage false and run on below one another; this one alone starts a
    // page.
    first.newPage = true;
    first.heading = headingOf(page);
    first.footer = page.footer();
    report.sections.back().signatures = page.signatures;
    return report;
}
