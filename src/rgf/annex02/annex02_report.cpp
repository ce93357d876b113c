/*
 * Lays out the printed report from two finished tables. The town's rows are divided by PAGINA into
 * three sections, and the pension system's make a fourth with a heading of its own. Both kinds go
 * through columnsOf() and cellsOf(), which put the year before first and the periods after it.
 * Amounts come as the tables hold them; the code here formats them, moves the limits to their
 * column and marks what has no revenue to compare with.
 */
#include "rgf/annex02/annex02_report.h"

#include "annex/lines/build_lines.h"
#include "rgf/annex02/debt_lines.h"
#include "rgf/page/rgf_page.h"

using namespace Qt::StringLiterals;

namespace {

const RgfTitles titles{.statement = u"DEMONSTRATIVO DA DÍVIDA CONSOLIDADA"_s,
                       .legalBasis = u"RGF – ANEXO 2 (LRF, art. 55, inciso I, alínea \"b\")"_s,
                       .piauiAnnex = u"ANEXO XXXVIII"_s,
                       .piauiStatement = u"DEMONSTRATIVO DA DÍVIDA CONSOLIDADA LÍQUIDA"_s};

// The parts of the town's debt, PAGINA.
enum Page { consolidated = 1, contractual, otherObligations };

constexpr int RCL = 40;

// The lines that compare the debt with the revenue.
bool isShare(int line)
{
    return line == 50 || line == 60;
}

std::vector<Column> columnsOf(const QString &title, const RunPeriod &period)
{
    Column balances{.head = u"SALDO DO EXERCÍCIO %1"_s.arg(period.last.year())};
    for (const QString &head : periodHeads(period))
        balances.parts.push_back({.head = head, .width = 16});
    return {{.head = title, .width = 52, .align = Align::Left},
            {.head = u"SALDO EXERCÍCIO\nANTERIOR"_s, .width = 16},
            balances};
}

// The balances up to the run's period.
std::vector<Cell> cellsOf(const Table &lines, int line, const QStringList &balances, const AnnexRun &run)
{
    std::vector<Cell> cells;
    // One more than the closing months, for the balance of the year before: a second quadrimester
    // has two, so the cells are EXER_ANT, QUADR1 and QUADR2.
    for (const QString &balance :
         balances.first(static_cast<qsizetype>(run.period.closingMonths().size()) + 1))
        cells.push_back(run.page.amount(lines.value(line, balance)));
    return cells;
}

// Makes the section of one PAGINA value. It sets no heading and starts no new page, so it can
// follow on the page of the section before.
Section debtPart(const Table &debt, Page page, const QString &title, const AnnexRun &run)
{
    Section section{.columns = columnsOf(title, run.period), .newPage = false};
    for (const int line : debt.rows()) {
        if (debt.integer(line, u"PAGINA") != page)
            continue;
        const int number = debt.integer(line, u"ORDEM");
        const QString name = debt.text(line, u"NOME");
        std::vector<Cell> cells = cellsOf(debt, line, townBalances, run);
        if (number == RCL || isShare(number)) {
            for (std::size_t i = 0; i < cells.size(); ++i) {
                const QString &balance = townBalances[static_cast<qsizetype>(i)];
                // Each column is tested against its own revenue. Where that is zero, the revenue
                // and both percentages are marked as not computed in that column alone, and the
                // other columns keep their figures.
                if (debt.amount(placeOfLine(debt, u"ORDEM"_s, RCL), balance) == 0)
                    cells[i] = notComputed();
                else if (isShare(number))
                    cells[i] = twoDecimals(debt.value(line, balance));
            }
        } else if (isDebtLimit(number)) {
            // Cell 0 is the year before and cell 1 is QUADR1, where the limit stands. It is copied
            // before the row is blanked, then put in the last column: in a third quadrimester the
            // row becomes blank, blank, blank, limit.
            const Cell limit = cells[1];
            std::ranges::fill(cells, Cell{});
            cells.back() = limit;
        }
        // The name goes in last, because the steps above rely on cell i belonging to balance i.
        cells.insert(cells.begin(), {name});
        // A leading space in the name marks a subordinate line, which is not bold; changing the
        // indentation of a title changes its print.
        section.rows.push_back({.cells = cells,
                                .bold = page != otherObligations && !name.startsWith(u' '),
                                .group = debt.integer(line, u"GRUPO")});
    }
    return section;
}

// Starts from the full RGF section, so it has its own heading and keeps the signatures that the
// first section gives up. Its table names the lines in DESCRICAO and has no percentages or limits,
// so its cells need no special cases.
Section pensionPart(const Table &pensionDebt, const AnnexRun &run)
{
    Section section = rgfSection(run, titles);
    section.heading.push_back({.text = u"REGIME PREVIDENCIÁRIO"_s, .align = Align::Center, .bold = true});
    section.columns = columnsOf(u"DÍVIDA CONSOLIDADA PREVIDENCIÁRIA"_s, run.period);
    for (const int line : pensionDebt.rows()) {
        const QString name = pensionDebt.text(line, u"DESCRICAO");
        std::vector<Cell> cells = cellsOf(pensionDebt, line, pensionBalances, run);
        cells.insert(cells.begin(), {name});
        section.rows.push_back(
            {.cells = cells, .bold = !name.startsWith(u' '), .group = pensionDebt.integer(line, u"GRUPO")});
    }
    section.closing = {
        {.text =
             u"Nota: Se o saldo apurado for negativo, ou seja, se o total da Disponibilidade de Caixa Bruta "
             "somada aos Demais Haveres Financeiros for menor que Restos a Pagar Processados, não deverá ser "
             "informado nessa linha, mas sim na linha da \"Insuficiência Financeira\", das Obrigações não "
             "integrantes da Dívida Consolidada - DC."_s,
         .points = 7}};
    return section;
}

} // namespace

Report consolidatedDebtReport(const Table &debt, const Table &pensionDebt, const AnnexRun &run)
{
    // Heading and page come from the RGF section, columns and rows from debtPart().
    Section first = rgfSection(run, titles);
    const Section lines = debtPart(debt, consolidated, u"DÍVIDA CONSOLIDADA"_s, run);
    first.columns = lines.columns;
    first.rows = lines.rows;
    first.signatures.clear(); // they stand at the end
    return {.title = u"RGF - Anexo II"_s,
            .sections = {first, debtPart(debt, contractual, u"DETALHAMENTO DA DÍVIDA CONTRATUAL"_s, run),
                         debtPart(debt, otherObligations, u"OUTROS VALORES NÃO INTEGRANTES DA DC"_s, run),
                         pensionPart(pensionDebt, run)}};
}
