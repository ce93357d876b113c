/*
 * Lays out the printed statement as a chain of sections: debt, result, fiscal target and, for
 * later years, the debt of the pension system. nominalReport() takes the column heads from Heads,
 * lets sectionOf() build the empty columns and addLines() fill in the rows of one block. The heads
 * given to sectionOf() and the fields given to addLines() must agree in number and order, as
 * nothing else ties an amount to its head.
 */
#include "rreo/annex05/nominal_report.h"

#include "frame/routines/calendar.h"
#include "rreo/annex05/nominal_lines.h"

using namespace Qt::StringLiterals;

namespace {

// Widths are shares of 100, and the title gets what the amounts leave: 52 beside three of them, 68
// beside two.
constexpr double amountWidth = 16;

std::vector<Paragraph> headingOf(const AnnexPage &page)
{
    const QStringList titles{u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                             u"DEMONSTRATIVO DO RESULTADO NOMINAL"_s,
                             u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s};
    // A filled piauiPeriod selects the other heading, which has a title of its own on top, and the
    // entity below the period instead of first.
    if (!page.piauiPeriod.isEmpty())
        return page.heading(
            QStringList{u"ANEXO XXIX"_s} + titles + QStringList{page.piauiPeriod, page.entity}, page.address);
    return page.heading(QStringList{page.entity} + titles + QStringList{page.period},
                        u"RREO – Anexo 5 (LRF, art 53, inciso III)"_s);
}

// Takes any day of the month and names its last one, so a date in February 2024 gives day 29.
// NOME_MESES is indexed by the month number itself, with January at 1.
QString endOf(QDate month)
{
    const QDate last(month.year(), month.month(), month.daysInMonth());
    const QString name = NOME_MESES.at(static_cast<std::size_t>(last.month())).left(3).toString();
    return u"Em %1 %2 %3"_s.arg(last.day()).arg(name).arg(last.year());
}

// Balances are those of whole months.
struct Heads
{
    // For March and April 2024 the balances are headed with 31 December 2023, 29 February and 30
    // April. The body then replaces the heads that read differently for months and free periods.
    explicit Heads(const RunPeriod &period)
        : opening(u"Em 31 Dez %1"_s.arg(period.last.year() - 1))
        , before(endOf(period.first.addMonths(-1)))
        , now(endOf(period.last))
        , toDate(period.toDateHead())
        , ofPensions(toDate)
    {
        if (period.kind == RunPeriod::Kind::Month) {
            within = u"No Mês"_s;
            previous = u"Mês Anterior"_s;
        } else if (period.kind == RunPeriod::Kind::Free) {
            // A free period is widened to whole months to match the balances: 10 March to 20 April
            // is headed as 1 March to 30 April.
            const QDate end(period.last.year(), period.last.month(), period.last.daysInMonth());
            within = datesBetween(period.first.addDays(1 - period.first.day()), end);
            previous = before;
            toDate = datesSinceJanuary(end);
            ofPensions = now;
        }
        // In January the month before is December, so this head would otherwise name the same day
        // as opening.
        if (period.first.month() == 1 && period.kind != RunPeriod::Kind::Free)
            before = u"Bim Anterior"_s;
    }

    // The order of these members matters: ofPensions is initialised from toDate and must stay
    // declared after it.
    QString opening;
    QString before;
    QString now;
    QString toDate;
    QString ofPensions; // over the balances of the pension fund
    QString within = u"No Bimestre"_s;
    QString previous = u"Bimestre Anterior"_s;
};

// Returns the section without rows. The amounts become parts of one column, under the common head.
Section sectionOf(const QString &title, const QString &over, const QStringList &heads)
{
    Section section{.newPage = false};
    Column amounts{.head = over};
    for (const QString &head : heads)
        amounts.parts.push_back({.head = head, .width = amountWidth});
    section.columns = {
        {.head = title, .width = 100 - amountWidth * static_cast<double>(heads.size()), .align = Align::Left},
        amounts};
    return section;
}

void addLines(Section &section, const Table &lines, nominal::Block block,
              const std::vector<QStringView> &amounts, const AnnexPage &page)
{
    for (const int line : lines.rows()) {
        if (lines.integer(line, u"GRUPO") != block)
            continue;
        const QString title = lines.text(line, u"NOME");
        // The indent in the title decides the type: titles starting with a blank are details, the
        // others are printed bold.
        Row row{.cells = {{title}}, .bold = !title.startsWith(u' '), .group = block};
        for (const QStringView column : amounts) {
            const bool isNone =
                lines.integer(line, u"SEQ") == nominal::deductions && lines.amount(line, column) <= 0;
            row.cells.push_back(isNone ? Cell{u"-"_s} : page.amount(lines.value(line, column)));
        }
        section.rows.push_back(std::move(row));
    }
}

Section targetPart(const Table &target, const AnnexPage &page)
{
    Section section{.newPage = false};
    section.columns = {
        {.head = u"DISCRIMINAÇÃO DA META FISCAL"_s, .width = 100 - amountWidth, .align = Align::Left},
        {.head = u"VALOR CORRENTE"_s, .width = amountWidth}};
    for (const int row : target.rows())
        section.rows.push_back(
            {.cells = {{target.text(row, u"NOME")}, page.amount(target.value(row, u"VALOR"))}});
    return section;
}

} // namespace

Report nominalReport(const Table &lines, const Table &target, const AnnexRun &run)
{
    const AnnexPage &page = run.page;
    const Heads heads(run.period);
    const std::vector<QStringView> balances{u"EXER_ANT", u"BIM_ANT", u"BIM_ATUAL"};

    Section debt = sectionOf(u"DÍVIDA FISCAL LÍQUIDA"_s, u"SALDO"_s,
                             {heads.opening + "\n(a)"_L1, heads.before + "\n(b)"_L1, heads.now + "\n(c)"_L1});
    // Only this section starts a page and carries the heading and footer; the others follow below
    // it.
    debt.newPage = true;
    debt.heading = headingOf(page);
    debt.footer = page.footer();
    addLines(debt, lines, nominal::Debt, balances, page);

    Section result = sectionOf(u"RESULTADO NOMINAL"_s, u"PERIODO DE REFERÊNCIA"_s,
                               {heads.within + "\n(c-b)"_L1, heads.toDate + "\n(c-a)"_L1});
    // In this block the fields hold results, not balances: BIM_ANT that of the period and
    // BIM_ATUAL that since the year began. With balances of 100, 130 and 150 the heads stand for
    // 150 - 130 = 20 and 150 - 100 = 50.
    addLines(result, lines, nominal::Result, {u"BIM_ANT", u"BIM_ATUAL"}, page);

    Report report{.title = u"RREO - Anexo V"_s, .sections = {debt, result, targetPart(target, page)}};
    // A period ending in December 2005 has no pension part, one ending in January 2006 has.
    if (run.period.last.year() > 2005) {
        Section pensions = sectionOf(u"DÍVIDA FISCAL LÍQUIDA PREVIDENCIAÁRIA"_s, u"SALDO"_s,
                                     {heads.opening, heads.previous, heads.ofPensions});
        pensions.heading = {
            {.text = u"REGIME PREVIDENCIÁRIO"_s, .align = Align::Center, .bold = true, .above = 6}};
        addLines(pensions, lines, nominal::PensionDebt, balances, page);
        report.sections.push_back(pensions);
    }
    // Has to come after the pension part is added, so that the signatures close the statement
    // whichever section is last. It goes through the report because the sections in it are copies.
    report.sections.back().signatures = page.signatures;
    return report;
}
