/*
 * Lays out the finished tables of the personnel annex as printable reports, without querying a
 * database or adding up amounts. personnelReport takes the statement of a quadrimester or semester
 * and monthlyPersonnelReport the table of twelve months, and both share the helpers for heading,
 * limits and notes. Each goes through its table once and lets the page number of a line choose the
 * section for it. Notes and signatures are attached last, to whichever section ends the report.
 */
#include "rgf/annex01/annex01_report.h"

#include "frame/routines/calendar.h"
#include "platform/data/cursor.h"
#include "rgf/annex01/monthly_expense.h"
#include "rgf/annex01/personnel_statement.h"

using namespace Qt::StringLiterals;

namespace {

// A filled piauiPeriod picks another heading altogether, with entity and address first and no
// mention of city or power. Otherwise the power is joined to the city, so a chamber prints its
// city followed by " - PODER LEGISLATIVO".
std::vector<Paragraph> headingOf(const AnnexPage &page, const PersonnelPage &what)
{
    const QString title = what.scope.power == Power::Municipality
                              ? u"DEMONSTRATIVO CONSOLIDADO DA DESPESAS COM PESSOAL"_s
                              : u"DEMONSTRATIVO DA DESPESAS COM PESSOAL"_s;
    if (!page.piauiPeriod.isEmpty()) {
        return page.heading({page.entity, page.address, u"ANEXO XXXVII"_s, u"RELATÓRIO DE GESTÃO FISCAL"_s,
                             title, u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s},
                            page.period);
    }
    const QString power = what.scope.power == Power::Municipality ? QString() // both powers
                          : what.scope.power == Power::Chamber    ? u" - PODER LEGISLATIVO"_s
                                                                  : u" - PODER EXECUTIVO"_s;
    return page.heading({what.city + power, page.entity, u"RELATÓRIO DE GESTÃO FISCAL"_s, title,
                         u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, page.period},
                        u"RGF – ANEXO 1 (LRF, art. 55, inciso I, alínea \"a\")"_s);
}

// The notes of a PASEP scope come after the common ones, which are printed for every scope.
std::vector<Paragraph> closingNotes(const PersonnelScope &scope)
{
    std::vector<Paragraph> notes;
    for (const QString &text :
         {u"Nota: Durante o exercício, somente as despesas liquidadas são consideradas executadas. No "
          "encerramento do exercício, as despesas não liquidadas inscritas em restos a pagar "
          "não-processados são também consideradas executadas. Dessa forma, para maior transparência, as "
          "despesas executadas estão segregadas em:"_s,
          u"     a) Despesas liquidadas, consideradas aquelas em que houve a entrega do material ou "
          "serviço, nos termos do art. 63 da Lei 4.320/64;"_s,
          u"     b) Despesas empenhadas mas não liquidadas, inscritas em Restos a Pagar não-processados, "
          "consideradas liquidadas no encerramento do exercício, por força inciso II do art.35 da Lei "
          "4.320/64"_s})
        notes.push_back({.text = text, .points = 7});
    if (scope.PASEP) {
        notes.push_back({.text = u"Observação para AUDESP."_s, .bold = true, .points = 7, .above = 4});
        notes.push_back(
            {.text = u"Apuração da Dedução da Despesa com Inativo: Considerar o Valor da Despesa até o "
                     "Limite da Receita Vinculada ao RPPS"_s,
             .points = 7});
    }
    return notes;
}

// It begins no new page, so that the limits follow the expense on the same sheet. The head of the
// share column is a parameter because the two reports word it differently.
Section limitsSection(const QString &share)
{
    return {
        .columns = {{.head = u"APURAÇÃO DO CUMPRIMENTO DO LIMITE LEGAL"_s, .width = 60, .align = Align::Left},
                    {.head = u"VALOR"_s, .width = 20},
                    {.head = share, .width = 20}},
        .newPage = false};
}

// The cells have to keep the order of the columns in limitsSection: text, amount, share.
Row limitRow(const QString &text, const Cell &amount, const Cell &share, bool isTotal)
{
    return {.cells = {{text}, amount, share}, .bold = isTotal, .shaded = isTotal};
}

// Needs at least three periods, one above each group of three parts.
Section trajectorySection(const PrintedTrajectory &trajectory)
{
    const auto part = [](const QString &head) { return Column{.head = head, .width = 11}; };
    const auto head = [&trajectory](std::size_t place) {
        const LimitPeriod &period = trajectory.periods[place];
        return u"%1\n%2"_s.arg(period.year).arg(period.name());
    };
    Section section{.heading = {{.text = trajectory.title, .align = Align::Center, .bold = true, .above = 6}},
                    .columns = {{.head = head(0),
                                 .parts = {part(u"Limite Máximo\n( a )"_s), part(u"%  TPD\n( b )"_s),
                                           part(u"% Excedente\n( c ) = (b - a)"_s)}},
                                {.head = head(1),
                                 .parts = {part(u"Redutor Mínimo de\n1/3 do Excedente\n( d )  = (1/3*c)"_s),
                                           part(u"Limite\n(c) = (b - d)"_s), part(u"%  TPD\n( f )"_s)}},
                                {.head = head(2),
                                 .parts = {part(u"Redutor Residual\n( g ) = ( f - a )"_s),
                                           part(u"Limite\n( h ) = ( a )"_s), part(u"%  TPD\n( i )"_s)}}},
                    .newPage = false};
    Row row;
    // A single row holds the whole trajectory, so the percentages must come in the order of the
    // parts, from left to right. The fourth one, for instance, lands under the first part of the
    // second period.
    for (const double percentage : trajectory.percentages)
        row.cells.push_back(amountCell(percentage));
    section.rows.push_back(row);
    return section;
}

// The column for unpaid commitments exists only if the window ends the year, and personnelReport
// adds its cell under the same condition. The two must change together, or cells and columns no
// longer match. The widths add up to 82 without that column and to 100 with it.
std::vector<Column> expenseColumns(const PersonnelPage &page)
{
    // Only the word in the head changes here; the statement must already hold the matching
    // amounts.
    const QString counted = page.committed ? u"EMPENHADAS"_s : u"LIQUIDADAS"_s;
    Column executed{.head = u"DESPESA EXECUTADAS\n"_s + page.months(),
                    .parts = {{.head = counted + u"\n( a )"_s, .width = 18}}};
    if (page.window.endsTheYear()) {
        executed.parts.push_back(
            {.head = u"INSCRITOS EM\nRESTOS A PAGAR\nNÃO PROCESSADOS\n( b )"_s, .width = 18});
    }
    return {{.head = u"DESPESA COM PESSOAL"_s, .width = 64, .align = Align::Left}, executed};
}

// The heads count from the first month of the window, as the amounts in monthRow do, which keeps
// each head above its own month. A window that begins in May 2015 has May at place 0 and April
// 2016 at place 11.
std::vector<Column> monthColumns(const PersonnelPage &page)
{
    std::vector<Column> columns;
    columns.reserve(12);
    for (int place = 0; place < 12; ++place)
        columns.push_back({.head = shortMonth(page.window.first().addMonths(place)).toUpper(), .width = 6});
    return columns;
}

Row monthRow(const Table &months, int line, const AnnexPage &page)
{
    Row row{.cells = {{months.text(line, u"Descricao")}}, .group = months.integer(line, u"grupo")};
    const bool isShare = months.integer(line, u"Tipo") == monthly::shareOfRevenue;
    for (int place = 0; place < 12; ++place) {
        // The month columns of the table run from valor02 to valor13, so place 0 reads valor02.
        const QVariant &value = months.value(line, u"valor%1"_s.arg(place + 2, 2, 10, '0'_L1));
        // The share line holds percentages, which must not be formatted as amounts of money.
        row.cells.push_back(isShare ? twoDecimals(value) : page.amount(value));
    }
    return row;
}

} // namespace

QString PersonnelPage::months() const
{
    return shortMonth(window.first()) + u" a "_s + shortMonth(window.last);
}

// Rows are added as they come, so the statement has to arrive in printing order.
Report personnelReport(const Table &statement, const AnnexRun &run, const PersonnelPage &page)
{
    Section expense{
        .heading = headingOf(run.page, page), .columns = expenseColumns(page), .footer = run.page.footer()};
    Section limits = limitsSection(u"% SOBRE A RCL"_s);
    // Lines of page 2 go to the limits. Of the others, those that isCounted refuses for this scope
    // are left out of the print.
    for (const int line : statement.rows()) {
        const int SEQ = statement.integer(line, u"SEQ");
        const QString text = statement.text(line, u"NOCAT");
        const Cell total = run.page.amount(statement.value(line, u"TOTAL"));
        if (statement.integer(line, u"PAGINA") == 2) {
            // Revenue is the base of the percentages, so it gets a dash and not a share of itself.
            const Cell share =
                SEQ == statement::revenue ? Cell{u"-"_s} : twoDecimals(statement.value(line, u"PREV_ATUAL"));
            limits.rows.push_back(limitRow(text, total, share, SEQ == statement::totalExpense));
        } else if (statement::isCounted(page.scope, SEQ)) {
            Row row{.cells = {{text}, total},
                    .bold = statement.text(line, u"TPEM") == "TI"_L1,
                    .group = statement.text(line, u"CATEC").toInt()};
            if (page.window.endsTheYear())
                row.cells.push_back(run.page.amount(statement.value(line, u"RESTOS")));
            expense.rows.push_back(row);
        }
    }
    std::vector<Section> sections{expense, limits};
    if (page.trajectory)
        sections.push_back(trajectorySection(*page.trajectory));
    // This waits until the trajectory has been added or skipped. Attached to the limits any
    // earlier, notes and signatures would stand above the trajectory and not at the end.
    sections.back().closing = closingNotes(page.scope);
    sections.back().signatures = run.page.signatures;
    return {.title = u"RGF - Anexo I"_s, .sections = std::move(sections)};
}

// The table should have been through Calcula_Totais_DP_MES, which sets the totals and percentages
// printed here.
Report monthlyPersonnelReport(const Table &months, const AnnexRun &run, const PersonnelPage &page)
{
    const AnnexPage &paper = run.page;
    // Heads are nested but cells are flat: a row brings its text, twelve months and the total, 14
    // cells in all, and a fifteenth for what is unpaid when the window ends the year.
    Column executed{.head = u"DESPESAS EXECUTADAS (últimos 12 meses)"_s,
                    .parts = {{.head = u"LIQUIDADAS"_s, .parts = monthColumns(page)},
                              {.head = u"TOTAL\n(últimos 12\nmeses)\n(a)"_s, .width = 7}}};
    if (page.window.endsTheYear()) {
        executed.parts.push_back(
            {.head = u"INSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS\n(b)"_s, .width = 7});
    }
    const Column text{.head = u"DESPESA COM PESSOAL"_s, .width = 18, .align = Align::Left};
    Section expense{.heading = headingOf(paper, page), .columns = {text, executed}, .footer = paper.footer()};
    // It has no heads of its own. Its widths repeat those of the expense, 18 for the text and 6
    // for each month, so that its months stand below the same months there.
    Section revenue{.columns = {{.width = 18, .align = Align::Left}}, .newPage = false};
    std::ranges::copy(monthColumns(page), std::back_inserter(revenue.columns));
    Section limits = limitsSection(u"% SOBRE RCL"_s);

    // Page 2 goes to the limits, page 3 to the revenue by month, and the rest to the expense.
    for (const int line : months.rows()) {
        const int Tipo = months.integer(line, u"Tipo");
        const Cell total = paper.amount(months.value(line, u"Total"));
        if (months.integer(line, u"pagina") == 2) {
            const Cell share = Tipo == monthly::revenueOfTwelveMonths
                                   ? Cell{u"-"_s}
                                   : twoDecimals(months.value(line, u"perc"));
            limits.rows.push_back(
                limitRow(months.text(line, u"Descricao"), total, share, Tipo == monthly::totalExpense));
        } else if (months.integer(line, u"pagina") == 3) {
            revenue.rows.push_back(monthRow(months, line, paper));
        } else {
            Row row = monthRow(months, line, paper);
            row.bold =
                Tipo == monthly::grossExpense || Tipo == monthly::notComputed || Tipo == monthly::netExpense;
            // The total has to follow the months and precede the unpaid amount, as in the columns
            // above.
            row.cells.push_back(total);
            if (page.window.endsTheYear())
                row.cells.push_back(paper.amount(months.value(line, u"valorRP")));
            expense.rows.push_back(row);
        }
    }
    std::vector<Section> sections{expense};
    // The revenue rows are gathered in any case, and dropped here when the option is off.
    if (page.withRevenueByMonth)
        sections.push_back(revenue);
    sections.push_back(limits);
    sections.back().closing = closingNotes(page.scope);
    sections.back().signatures = paper.signatures;
    return {.title = u"RGF - Anexo I"_s, .paper = Paper::A4Landscape, .sections = std::move(sections)};
}
