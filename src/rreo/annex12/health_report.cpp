/*
 * Lays the computed lines of the health statement out as a printable report. partsOf describes the
 * tables of the page, each with its columns, the fields that fill them and the page numbers of its
 * lines. sectionOf then picks the matching lines for each table and formats their amounts.
 * healthReport joins the sections in that order and hangs the heading and footer on the first, the
 * notes and signatures on the last. No amounts are calculated here: shares and totals arrive ready
 * in the table of lines.
 */
#include "rreo/annex12/health_report.h"

#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

namespace {

const QString subject = u"DEMONSTRATIVO DA RECEITA DE IMPOSTOS E DAS DESPESAS PRÓPRIAS COM SAÚDE"_s;

// A table of the page: the lines that stand in it, and their amounts.
struct Part
{
    QVariantList pages; // as the lines number them
    std::vector<Column> columns;
    // One for each printed amount, from left to right: a column with parts counts as its parts,
    // and the title column has none. A change to the columns needs the same change here.
    QStringList fields;
};

QString firstMonth(const RunPeriod &period)
{
    return NomeMes(QString::number(period.first.month()));
}

// A last month of "Abril" in 2015 gives "Jan a Abr 2015".
QString toDateHead(const RunPeriod &period)
{
    if (period.kind == RunPeriod::Kind::Free)
        return datesSinceJanuary(period.last);
    return u"Jan a %1 %2"_s.arg(period.lastMonth().left(3)).arg(period.last.year());
}

Column titled(const QString &head, double width)
{
    return {.head = head, .width = width, .align = Align::Left};
}

// How the columns are called that other heads refer to.
Part revenuePart(int page, const QString &title, const QString &toDate, const QString &forecast,
                 const QString &received)
{
    // arg() replaces only a % with a digit behind it, so the lone % in the head of the share is
    // printed. With the letters a and b that head reads "( b/a ) x 100". The widths add up to 100,
    // here as in the other parts.
    return {{page},
            {titled(title, 49),
             {.head = u"PREVISÃO\nINICIAL"_s, .width = 14},
             {.head = u"PREVISÃO\nATUALIZADA\n( %1 )"_s.arg(forecast), .width = 14},
             {.head = u"RECEITAS REALIZADAS"_s,
              .parts = {{.head = u"%1\n( %2 )"_s.arg(toDate, received), .width = 14},
                        {.head = u"%\n( %1/%2 ) x 100"_s.arg(received, forecast), .width = 9}}}},
            {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"ACUMULADA"_s, u"PERC"_s}};
}

// Column letters, as other heads cite them: IVf is column f of line IV. Unlike the rest, updated
// brings its own brackets, so that a part without a letter there prints no empty pair.
struct ExpenseHeads
{
    QString updated = {}; // "( e )"
    QString committed;
    QString committedShare;
    QString liquidated;
    QString liquidatedShare;
};

Part expensePart(const QVariantList &pages, const QString &title, const QString &toDate,
                 const ExpenseHeads &heads)
{
    // PERIODO holds what was committed and ACUMULADA what was liquidated, each followed by its
    // share.
    return {pages,
            {titled(title, 29),
             {.head = u"DOTAÇÃO\nINICIAL"_s, .width = 11},
             {.head = u"DOTAÇÃO\nATUALIZADA\n"_s + heads.updated, .width = 11},
             {.head = u"DESPESAS EMPENHADAS"_s,
              .parts = {{.head = u"%1\n( %2 )"_s.arg(toDate, heads.committed), .width = 11},
                        {.head = u"%\n( %1 )\nx 100"_s.arg(heads.committedShare), .width = 8}}},
             {.head = u"DESPESAS LIQUIDADAS"_s,
              .parts = {{.head = u"%1\n( %2 )"_s.arg(toDate, heads.liquidated), .width = 11},
                        {.head = u"%\n( %1 )\nx 100"_s.arg(heads.liquidatedShare), .width = 8}}},
             {.head = u"INSCRITOS EM\nRESTOS A PAGAR\nNÃO\nPROCESSADOS"_s, .width = 11}},
            {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"PERC_EMP"_s, u"ACUMULADA"_s, u"PERC"_s,
             u"NPROCESSADO"_s}};
}

const QString byNature = u"DESPESAS COM SAÚDE\n(Por Grupo de Natureza da Despesa)"_s;

// At the end of the year what is not liquidated counts as executed too. Where the town takes the committed
// for liquidated, it is in that column already.
Part yearEndPart(const AnnexRun &run)
{
    const RunPeriod &period = run.period;
    // Only the head is chosen here; PERC must have been worked out to match. With 100 updated, 80
    // liquidated and 10 not processed, (f+g)/e is 90 %. Where f already includes the 10, f/e gives
    // the same 90 %, and adding g would count them twice.
    const QString share = run.committedAsLiquidated ? u"%\n(f/e)"_s : u"%\n((f+g)/e)"_s;
    const QString toDate =
        period.kind == RunPeriod::Kind::Bimester ? u"Até o Bimestre"_s : u"Até "_s + period.lastMonth();
    return {{3},
            {titled(byNature, 35),
             {.head = u"DOTAÇÃO\nINICIAL"_s, .width = 13},
             {.head = u"DOTAÇÃO\nATUALIZADA\n( e )"_s, .width = 13},
             {.head = u"DESPESAS EXECUTADAS\n"_s + toDate,
              .parts = {{.head = u"LIQUIDADAS\n( f )"_s, .width = 13},
                        {.head = u"INSCRITAS EM\nRESTOS A PAGAR NÃO\nPROCESSADOS (g)"_s, .width = 16},
                        {.head = share, .width = 10}}}},
            {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"ACUMULADA"_s, u"NPROCESSADO"_s, u"PERC"_s}};
}

Part controlPart(int page, const QString &title, const QString &money, const QString &spent)
{
    // The balances borrow the budget fields: PREV_INICIAL is the opening balance, PREV_ATUAL what
    // was spent and ACUMULADA what is left.
    return {{page},
            {titled(title, 52),
             {.head = money,
              .parts = {{.head = u"Saldo Inicial"_s, .width = 15},
                        {.head = u"Despesas custeadas\nno exercício de\nreferência\n("_s + spent + u')',
                         .width = 18},
                        {.head = u"Saldo Final\n(Não Aplicado)"_s, .width = 15}}}},
            {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"ACUMULADA"_s}};
}

// The parts come in the order of print, and healthReport relies on it for the heading and the
// signatures. Each page from 1 to 11 occurs once; 4 and 5 share a table, as do 6 and 7. Only page
// 3 changes its form at the end of the year.
std::vector<Part> partsOf(const AnnexRun &run)
{
    const QString toDate = toDateHead(run.period);
    return {revenuePart(1, u"RECEITAS PARA APURAÇÃO DA APLICAÇÃO EM SERVIÇOS\nPÚBLICOS DE SAÚDE"_s, toDate,
                        u"a"_s, u"b"_s),
            revenuePart(2, u"RECEITAS ADICIONAIS PARA FINANCIAMENTO DA SAÚDE"_s, toDate, u"c"_s, u"d"_s),
            run.period.endsTheYear()
                ? yearEndPart(run)
                : expensePart({3}, byNature, toDate, {u"( e )"_s, u"f"_s, u"f/e"_s, u"g"_s, u"g/e"_s}),
            expensePart({4, 5},
                        u"DESPESAS COM SAÚDE NÃO COMPUTADAS PARA FINS DE\nAPURAÇÃO DO PERCENTUAL MÍNIMO"_s,
                        toDate, {{}, u"h"_s, u"h/IVf"_s, u"i"_s, u"i/IVg"_s}),
            {{6, 7},
             {titled(u"APURAÇÃO DO PERCENTUAL MÍNIMO"_s, 84), {.head = u"VALOR"_s, .width = 16}},
             {u"ACUMULADA"_s}},
            {{8},
             {titled(u"EXECUÇÃO DOS RESTOS A PAGAR NÃO PROCESSADOS\nINSCRITOS COM DISPONIBILIDADE DE CAIXA"_s,
                     35),
              {.head = u"INSCRITOS"_s, .width = 13},
              {.head = u"CANCELADOS/\nPRESCRITOS"_s, .width = 13},
              {.head = u"PAGOS"_s, .width = 13},
              {.head = u"A PAGAR"_s, .width = 13},
              {.head = u"PARCELA\nCONSIDERADA\nNO LIMITE"_s, .width = 13}},
             {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADA"_s, u"NPROCESSADO"_s}},
            controlPart(
                9,
                u"CONTROLE DAS DESPESAS CUSTEADAS COM DISPONIBILIDADE DE CAIXA VINCULADA AOS RESTOS A "
                "PAGAR CANCELADOS OU PRESCRISTOS CONSIDERADOS PARA FINS DE CUMPRIMENTO DO LIMITE\n"
                "ARTIGO 24, § 1º e 2º"_s,
                u"DISPONIBILIDADE DE CAIXA VINCULADA AOS RESTOS\nA PAGAR CANCELADOS OU PRESCRITOS"_s, u"j"_s),
            controlPart(10,
                        u"CONTROLE DAS DESPESAS CUSTEADAS COM RECURSOS VINCULADOS À PARCELA DO PERCENTUAL "
                        "MÍNIMO NÃO APLICACA EM AÇÕES E SERVIÇOS DE SAÚDE EM EXERCÍCIOS\n"
                        "ANTERIORES - ARTIGOS 25 E 26"_s,
                        u"RECURSOS VINCULADOS À DIFERENÇA DE LIMITE NÃO\nCUMPRIDO"_s, u"k"_s),
            expensePart({11}, u"DESPESAS COM SAÚDE\n(Por Subfunção)"_s, toDate,
                        {{}, u"l"_s, u"l/total"_s, u"m"_s, u"m/total"_s})};
}

// Keeps the order of the table and skips lines of other pages. A section doesn't start a new page
// by itself; healthReport changes that for the first one.
Section sectionOf(const Part &part, const Table &lines, const AnnexPage &page)
{
    Section section{.columns = part.columns, .newPage = false};
    for (const int line : lines.rows()) {
        if (!part.pages.contains(lines.integer(line, u"PAGINA")))
            continue;
        const QString title = lines.text(line, u"NOME");
        const int number = lines.integer(line, u"ORDEM");
        const bool isOneOfSeveral =
            number >= health::firstCarriedOver && lines.integer(line, u"GRUPO") % 10 == 0; // totals end in 1
        Row row{.cells = {{title}}, .bold = !title.startsWith(u' ') && !isOneOfSeveral};
        for (const QString &field : part.fields) {
            const QVariant &value = lines.value(line, field);
            const bool isShare = number == health::appliedShare || field.startsWith("PERC"_L1);
            row.cells.push_back(isShare ? twoDecimals(value) : page.amount(value));
            row.cells.back().commaInLine = number != health::appliedShare;
        }
        section.rows.push_back(std::move(row));
    }
    return section;
}

// The edition is tested first, so its heading wins even when piauiPeriod is set. That period
// selects the second form, the only one that passes the address.
std::vector<Paragraph> headingOf(const AnnexPage &page, HealthEdition edition)
{
    const QString report = u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s;
    if (edition == HealthEdition::Piaui)
        return page.heading({page.entity, u"RELATÓRIO RESUMIDO DA SAÚDE"_s, subject, page.period}, {});
    if (!page.piauiPeriod.isEmpty())
        return page.heading({u"ANEXO XIX"_s, report, u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s, subject,
                             page.piauiPeriod, page.entity},
                            page.address);
    return page.heading(
        {page.entity, report, u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, subject, page.period},
        u"RREO – ANEXO 12 (LC 141/2012, art. 35)"_s);
}

// The notes cite columns by the letters that partsOf hands out, such as j, k and IIIb, so the two
// must change together.
std::vector<Paragraph> notesOfPiaui()
{
    std::vector<Paragraph> notes;
    for (
        const QString &note :
        {u"1) Essa linha apresentará valor somente no Relatório Resumido da Execução Orçamentária do último "
         "bimestre do exercício."_s,
         u"2) O valor apresentado na intercessão com a coluna \"i\" ou com a coluna \"h+i\"(último bimestre) "
         "deverá ser o mesmo apresentado no \"total j\"."_s,
         u"3) O valor apresentado na intercessão com a coluna \"i\" ou com a coluna \"h+i\"(último bimestre) "
         "deverá ser o mesmo apresentado no \"total k\"."_s,
         u"4) Limite anual mínimo a ser cumprido no encerramento do exercício. Deverá ser informado o limite "
         "estabelecido na Lei Orgânica do Município quando o percentual nela estabelecido for superior ao "
         "fixado na LC nº 141/2012"_s,
         u"5) Durante o exercício esse valor servirá para o monitoramento previsto no art. 23 da LC 141/2012"_s,
         u"6) No último bimestre, será utilizada a fórmula [VI(h+i) - (15 x IIIb)/100]."_s,
         u"7) Essa coluna poderá ser apresentada somente no último bimestre"_s})
        notes.push_back({.text = note, .points = 7});
    return notes;
}

} // namespace

QString healthPeriod(const RunPeriod &period)
{
    const int year = period.last.year();
    // The first arg() fills %1 and %2, the second both places of %3: March to May 2015 reads
    // "Março/2015 a Maio/2015". Both months take the year of the last day, so a free period has to
    // lie within one year.
    if (period.kind == RunPeriod::Kind::Free)
        return u"Referência: %1/%3 a %2/%3"_s.arg(firstMonth(period), period.lastMonth()).arg(year);
    return u"Referência: %1/%2"_s.arg(period.months().trimmed()).arg(year);
}

Report healthReport(const Table &lines, const AnnexRun &run, HealthEdition edition)
{
    const AnnexPage &page = run.page;
    Report report{.title = u"RREO - Anexo XII"_s, .paper = Paper::A4Portrait};
    for (const Part &part : partsOf(run))
        report.sections.push_back(sectionOf(part, lines, page));
    // References into the sections are taken only after the last push_back, which could move the
    // elements and leave them dangling.
    Section &first = report.sections.front();
    first.newPage = true;
    first.heading = headingOf(page, edition);
    first.footer = page.footer();
    Section &last = report.sections.back();
    if (edition == HealthEdition::Piaui)
        last.closing = notesOfPiaui();
    last.signatures = page.signatures;
    return report;
}
