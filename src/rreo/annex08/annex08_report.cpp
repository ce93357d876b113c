/*
 * Lays out the education statement as a report of several tables, one section each. A list of
 * parts says which blocks of lines belong to a table and what it shows; from that, columnsOf makes
 * the headings and fieldsOf names the matching fields. reportOf joins the sections for both
 * editions, which differ in their titles, the order of the parts and the layout. educationPeriod
 * words the period for the forms.
 */
#include "rreo/annex08/annex08_report.h"

#include "rreo/annex08/education_layout.h"

using namespace Qt::StringLiterals;

namespace {

// Decides both headings and fields of a part, so a new kind needs a case in columnsOf and in
// fieldsOf.
enum class Shows { revenue, expense, value, balance, valueOfBimester };

// A table of the page.
struct Part
{
    QString title;
    QVariantList blocks; // of the lines that stand in it
    Shows shows;
};

// The order is that of the page, not of the block numbers: block 2, the indicators, comes last.
// partsOfPiauiPage relies on that and on there being a single part of the kind valueOfBimester.
std::vector<Part> partsOfPage()
{
    return {
        {u"RECEITAS DO ENSINO\nRECEITA RESULTANTE DE IMPOSTOS (caput do art. 212 da Constituição)"_s,
         {1},
         Shows::revenue},
        {u"RECEITAS ADICIONAIS PARA FINANCIAMENTO DO ENSINO"_s, {3}, Shows::revenue},
        {u"RECEITAS DO FUNDEB"_s, {4, 5}, Shows::revenue},
        {u"DESPESAS DO FUNDEB"_s, {6}, Shows::expense},
        {u"DEDUÇÕES PARA FINS DE LIMITE DO FUNDEB"_s, {7}, Shows::value},
        {u"CONTROLE DA UTILIZAÇÃO DE RECURSOS NO EXERCÍCIO SUBSEQÜENTE"_s, {8}, Shows::valueOfBimester},
        {u"MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - DESPESAS CUSTEADAS COM A RECEITA RESULTANTE DE IMPOSTOS"
         " E RECURSOS DO FUNDEB"_s,
         {9},
         Shows::revenue},
        {u"DESPESAS COM AÇÕES TÍPICAS DE MDE"_s, {10}, Shows::expense},
        {u"DEDUÇÕES CONSIDERADAS PARA FINS DE LIMITE CONSTITUCIONAL"_s, {11}, Shows::value},
        {u"OUTRAS INFORMAÇÕES PARA CONTROLE\n"
         "OUTRAS DESPESAS CUSTEADAS COM RECEITAS ADICIONAIS PARA FINANCIAMENTO DO ENSINO"_s,
         {12},
         Shows::expense},
        {u"RESTOS A PAGAR INSCRITOS COM DISPONIBILIDADE FINANCEIRA\n"
         "DE REUCURSOS DE IMPOSTOS VINCULADOS AO ENSINO"_s,
         {13},
         Shows::balance},
        {u"FLUXO FINANCEIRO DOS RECURSOS DO FUNDEB"_s, {14}, Shows::value},
        {u"AJUSTES NO CÁLCULO DO ÍNDICE"_s, {15}, Shows::value},
        {u"INDICADORES DO FUNDEB"_s, {2}, Shows::value}};
}

// The court of Piauí shows the indicators before the money of the next year, which is told for no bimester.
std::vector<Part> partsOfPiauiPage()
{
    std::vector<Part> parts = partsOfPage();
    const auto control = std::ranges::find(parts, Shows::valueOfBimester, &Part::shows);
    // Has to come before the rotation, after which the iterator points at the indicators instead.
    control->shows = Shows::value;
    // Brings the last part to the place of control and moves the rest back by one. Of 14 parts,
    // counted from 0, the indicators go from 13 to 5 and control from 5 to 6.
    std::rotate(control, std::prev(parts.end()), parts.end());
    return parts;
}

// The columns without parts and the parts of the others must add up to one title plus the fields
// of fieldsOf. For revenue that is 1 + 2 + 2 = 5, the title and four fields.
std::vector<Column> columnsOf(const Part &part, const RunPeriod &period)
{
    const QString toDate = period.untilThen();
    const Column title{.head = part.title, .width = 44, .align = Align::Left};
    switch (part.shows) {
    case Shows::revenue:
        return {title,
                {.head = u"PREVISÃO\nINICIAL"_s, .width = 11},
                {.head = u"PREVISÃO\nATUALIZADA\n(a)"_s, .width = 11},
                {.head = u"RECEITAS REALIZADAS"_s,
                 .parts = {{.head = toDate + u"\n(b)"_s, .width = 11},
                           {.head = u"%\n(c) = (b/a)x100"_s, .width = 11}}}};
    case Shows::expense:
        return {title,
                {.head = u"DOTAÇÃO\nINICIAL"_s, .width = 11},
                {.head = u"DOTAÇÃO\nATUALIZADA\n(d)"_s, .width = 11},
                {.head = u"DESPESAS EMPENHADAS"_s,
                 .parts = {{.head = toDate + u"\n(e)"_s, .width = 11},
                           {.head = u"%\n(f) = (e/d)x100"_s, .width = 9}}},
                {.head = u"DESPESAS LIQUIDADAS"_s,
                 .parts = {{.head = toDate + u"\n(g)"_s, .width = 11},
                           {.head = u"%\n(h) = (g/d)x100"_s, .width = 9}}},
                {.head = u"INSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS\n(i)"_s, .width = 11}};
    case Shows::balance:
        return {title,
                {.head = u"SALDO ATÉ O BIMESTRE"_s, .width = 15},
                {.head = u"CANCELADO EM %1\n(g)"_s.arg(period.last.year()), .width = 15}};
    case Shows::valueOfBimester:
        // The first character of the text is taken for the number: a text that begins with 3 gives
        // "3º BIMESTRE".
        if (period.kind == RunPeriod::Kind::Bimester)
            return {title, {.head = u"VALOR\n%1º BIMESTRE"_s.arg(period.text.left(1)), .width = 15}};
        break; // months and days have no such number
    case Shows::value:
        break;
    }
    return {title, {.head = u"VALOR"_s, .width = 15}};
}

QStringList fieldsOf(Shows shows)
{
    switch (shows) {
    case Shows::revenue:
        return {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"ACUMULADO"_s, u"PERCENTUAL"_s};
    case Shows::expense:
        return {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"EMPENHADO_ACUM"_s, u"PERCENTUAL_EMP"_s,
                u"ACUMULADO"_s,    u"PERCENTUAL"_s, u"RESTOS"_s};
    case Shows::balance:
        return {u"PERIODO"_s, u"ACUMULADO"_s};
    // Serves value and valueOfBimester, which differ only in their heading.
    default:
        return {u"ACUMULADO"_s};
    }
}

// Picks the lines whose QUADRO is among the blocks of the part, in the order of the table. If
// there are none, the section has no rows and reportOf drops it.
Section sectionOf(const Part &part, const Table &lines, const std::set<int> &shares, const AnnexRun &run)
{
    Section section{.columns = columnsOf(part, run.period), .newPage = false};
    for (const int line : lines.rows()) {
        if (!part.blocks.contains(lines.integer(line, u"QUADRO")))
            continue;
        const QString title = lines.text(line, u"NOME");
        // A leading blank marks a line as a detail; names without one are printed in bold.
        Row row{.cells = {{title}}, .bold = !title.startsWith(u' ')};
        const bool isShare = shares.contains(lines.integer(line, u"SEQ"));
        for (const QString &field : fieldsOf(part.shows)) {
            // Shares and percentages are no money, so they don't go through the page's way of
            // writing amounts, which may depend on the unit chosen for the page. A share line has
            // two decimals in each of its columns.
            const QVariant &value = lines.value(line, field);
            row.cells.push_back(isShare || field.startsWith("PERC"_L1) ? twoDecimals(value)
                                                                       : run.page.amount(value));
        }
        section.rows.push_back(std::move(row));
    }
    return section;
}

Report reportOf(const QString &title, const std::vector<Part> &parts, const Table &lines,
                const EducationLayout &layout, const AnnexRun &run, const std::vector<Paragraph> &heading)
{
    Report report{.title = title, .paper = Paper::A4Landscape};
    for (const Part &part : parts) {
        Section section = sectionOf(part, lines, shareLines(layout), run);
        // A part without lines would leave a heading over nothing.
        if (!section.rows.empty())
            report.sections.push_back(std::move(section));
    }
    // Needs at least one section, so the lines must fill at least one part.
    Section &first = report.sections.front();
    // The sections are made without a page break; only the first begins a page, and the others
    // follow on from it.
    first.newPage = true;
    // Put in front of whatever heading the section already has.
    first.heading.insert(first.heading.begin(), heading.begin(), heading.end());
    first.footer = run.page.footer();
    // Signed once, below the last table. With a single section, that is the one that also has the
    // heading.
    report.sections.back().signatures = run.page.signatures;
    return report;
}

} // namespace

// The year is that of the last day, also for a period that began in the year before.
QString educationPeriod(const RunPeriod &period)
{
    const int year = period.last.year();
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return u"PERIODO: %1 %2"_s.arg(period.lastMonth()).arg(year);
    case RunPeriod::Kind::Free:
        // What stands between single quotes is taken literally by QDate, so only the day, month
        // and year are replaced, as in "PERIODO: 01/03/2020 a 15/04/2020".
        return period.first.toString(u"'PERIODO: 'dd/MM/yyyy"_s) + period.last.toString(u"' a 'dd/MM/yyyy"_s);
    default:
        return u"PERIODO: Janeiro a %1 %2 / BIMESTRE %3"_s.arg(period.lastMonth())
            .arg(year)
            .arg(period.months());
    }
}

Report educationReport(const Table &lines, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    // A period worded for Piauí is the sign that its court's edition is wanted. It changes the
    // annex number, the period line and the text beside the titles, where the address replaces the
    // reference to the law.
    const bool forPiaui = !page.piauiPeriod.isEmpty();
    const QStringList titles{
        forPiaui ? u"ANEXO XVIII"_s : u"ANEXO VIII"_s,
        u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
        u"DEMONSTRATIVO DAS RECEITAS E DESPESAS COM MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO"
        " - MDE - MUNICÍPIOS"_s,
        u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s,
        forPiaui ? page.piauiPeriod : page.period,
        page.entity};
    return reportOf(u"RREO - Anexo VIII"_s, partsOfPage(), lines, treasuryLayout(run.UF), run,
                    page.heading(titles, forPiaui ? page.address : u"RREO – Anexo 8 (LDB, Art. 72)"_s));
}

Report piauiEducationReport(const Table &lines, const AnnexRun &run)
{
    const QStringList titles{u"RELATÓRIO RESUMIDO DO ENSINO"_s,
                             u"DEMONSTRATIVO DAS RECEITAS E DESPESAS DO ENSINO POR FONTE DE RECURSO"_s,
                             run.page.period, run.page.entity};
    // reportOf uses the layout only to learn which lines are shares, so group and code can stay
    // empty here.
    return reportOf(u"Ensino - TCE/PI"_s, partsOfPiauiPage(), lines, piauiLayout({}, {}), run,
                    run.page.heading(titles, {}));
}
