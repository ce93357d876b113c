/*
 * Lays out the computed cash lines as one landscape A4 section. cashReport chooses the row order,
 * lets Rows build a block for each part that has lines, and falls back on zero totals when no part
 * has. Rows selects and sorts lines through linesOf and sums them through amountsRow, which fills
 * the cells in the order of cashAmounts, so that list and the headings in columns must stay in
 * step.
 */
#include "rgf/annex05/annex05_report.h"

#include "platform/data/cursor.h"
#include "rgf/annex05/TRGFDispCaixaQ5T1.h"
#include "rgf/page/rgf_page.h"

using namespace Qt::StringLiterals;

namespace {

RgfTitles titlesOf(const CashPage &page)
{
    return {.statement = page.consolidated
                             ? u"DEMONSTRATIVO CONSOLIDADO DA DISPONIBILIDADE DE CAIXA E DOS RESTOS A PAGAR"_s
                             : u"DEMONSTRATIVO DA DISPONIBILIDADE DE CAIXA E DOS RESTOS A PAGAR"_s,
            .legalBasis = u"RGF – ANEXO 5 (LRF, art. 55, Inciso III, alínea \"a\")"_s,
            .piauiAnnex = u"ANEXO XLII"_s};
}

// The innermost columns, read from left to right, are what a row's cells fill: the title, the
// amounts of cashAmounts, and last the cancelled commitments.
std::vector<Column> columns()
{
    const Column liquidated{.head = u"Restos a Pagar Liquidados e Não Pagos"_s,
                            .parts = {{.head = u"De Exercícios\nAnteriores\n(b)"_s, .width = 12},
                                      {.head = u"Do Exercício\n(c)"_s, .width = 12}}};
    return {
        {.head = u"DESTINAÇÃO DE RECURSOS"_s, .width = 38, .align = Align::Left},
        {.head = u"DISPONIBILIDADE\nDE CAIXA BRUTA\n(a)"_s, .width = 14},
        {.head = u"OBRIGAÇÕES FINANCEIRAS"_s,
         .parts = {liquidated,
                   {.head = u"Restos a Pagar\nEmpenhados e Não\nLiquidados de\nExercícios Anteriores\n(d)"_s,
                    .width = 15},
                   {.head = u"Demais\nObrigações\nFinanceiras\n(e)"_s, .width = 12}}},
        {.head = u"DISPONIBILIDADE\nDE CAIXA LÍQUIDA\n(Antes da Inscrição\nem Restos a Pagar\nNão "
                 "Processados)\n(f)=(a-(b+c+d+e))"_s,
         .width = 15},
        {.head = u"RESTOS A\nPAGAR\nEMPENHADOS E\nNÃO\nLIQUIDADOS\nDO EXERCÍCIO"_s, .width = 13},
        {.head = u"EMPENHOS NÃO\nLIQUIDADOS\nCANCELADOS\n(Não Inscritos\npor Insuficiência\nFinanceira)"_s,
         .width = 13}};
}

// The amounts of some lines, and what was cancelled for lack of cash, which no town has recorded.
Row amountsRow(const QString &title, const Table &table, const std::vector<int> &lines, const AnnexPage &page)
{
    Row row{.cells = {{title}}};
    for (const QString &column : cashAmounts()) {
        // Without lines the sum stays 0, which is how addNothing gets its zero totals.
        double sum = 0;
        for (const int line : lines)
            sum += table.amount(line, column);
        row.cells.push_back(page.amount(sum));
    }
    row.cells.push_back(page.amount(0));
    return row;
}

// Returns the row numbers, in the given order, of the lines where the column has this value and at
// least one amount is not zero. For TIPO and A the filter reads (TIPO = 'A') AND ((x <> 0) OR (y
// <> 0) ...). A line of zeros is therefore not printed, and cannot make a part appear either.
std::vector<int> linesOf(const Table &lines, const QString &column, const QString &value,
                         const QString &order)
{
    QStringList amounts;
    for (const QString &amount : cashAmounts())
        amounts << u"(%1 <> 0)"_s.arg(amount);
    Cursor printed(lines);
    printed.setFilter(u"(%1 = '%2') AND (%3)"_s.arg(column, value, amounts.join(" OR "_L1)));
    printed.setOrder(order);
    return printed.rows();
}

// What belongs to the pension fund stands apart from the rest, each part with its own totals.
struct Part
{
    QString TIPO;
    QString title;
    // Views own no text, so the constants behind them must live as long as the static list in
    // parts.
    QStringView linked;
    QStringView free;
};

// The order here is the order on the page. TIPO selects the lines of the whole part, the two marks
// select its groups.
const std::vector<Part> &parts()
{
    static const std::vector<Part> parts{
        {u"A"_s, u"DESTINAÇÃO DE RECURSOS"_s, linkedMoney, freeMoney},
        {u"B"_s, u"REGIME PRÓPRIO DE PREVIDÊNCIA DOS SERVIDORES"_s, linkedPensionMoney, freePensionMoney}};
    return parts;
}

const QString totalOfLinked = u"TOTAL DOS RECURSOS VINCULADOS (I)"_s;
const QString totalOfFree = u"TOTAL DOS RECURSOS NÃO VINCULADOS (II)"_s;
const QString totalOfAll = u"TOTAL (III) = (I+II)"_s;

// Adds rows whose amounts are in the table, with a line below each group of them.
class Rows
{
public:
    Rows(const Table &lines, const AnnexPage &page, QString order)
        : m_lines(lines)
        , m_page(page)
        , m_order(std::move(order))
    {
    }

    // The last total is summed from all lines of the part's TIPO, not from the two group totals.
    // They agree as long as each of these lines carries one of the part's two marks.
    void add(const Part &part)
    {
        const std::vector<int> all = linesOf(m_lines, u"TIPO"_s, part.TIPO, m_order);
        if (all.empty())
            return;
        // Separates this part from the one before. With both groups filled, the first part has its
        // title and linked rows in group 1, its free rows in group 2 and its last total in group
        // 3; the next part starts at 4.
        ++m_group;
        append({.cells = {{part.title}}, .bold = true});
        add(part.linked, u"RECURSOS VINCULADOS"_s, totalOfLinked);
        add(part.free, u"RECURSOS NÃO VINCULADOS"_s, totalOfFree);
        append(total(totalOfAll, all));
    }

    // A town without any amounts says so.
    void addNothing()
    {
        for (const QString &title : {totalOfLinked, totalOfFree, totalOfAll})
            append(total(title, {}));
    }

    const std::vector<Row> &rows() const { return m_rows; }

private:
    void add(QStringView VINCULADO, const QString &title, const QString &totalTitle)
    {
        // Filters by VINCULADO alone, without TIPO, so the marks of the two parts must differ from
        // each other.
        const std::vector<int> printed = linesOf(m_lines, u"VINCULADO"_s, VINCULADO.toString(), m_order);
        if (printed.empty())
            return;
        append({.cells = {{title}}, .bold = true});
        for (const int line : printed)
            append(amountsRow(u"  "_s + m_lines.text(line, u"VINCODIGONOME"), m_lines, {line}, m_page));
        append(total(totalTitle, printed));
        ++m_group;
    }

    Row total(const QString &title, const std::vector<int> &lines) const
    {
        Row row = amountsRow(title, m_lines, lines, m_page);
        row.bold = true;
        return row;
    }

    void append(Row row)
    {
        row.group = m_group;
        m_rows.push_back(std::move(row));
    }

    // Both references must outlive this object, which cashReport ensures by keeping it local.
    const Table &m_lines;
    const AnnexPage &m_page;
    const QString m_order;
    std::vector<Row> m_rows;
    int m_group = 0;
};

} // namespace

Report cashReport(const Table &lines, const AnnexRun &run, const CashPage &page)
{
    Rows rows(lines, run.page,
              page.byFundSource ? u"FONINDUSO;FONGRUPO;FONCODIGO;FONRO"_s : u"VINCODIGONOME"_s);
    for (const Part &part : parts())
        rows.add(part);
    // Rows appends nothing for a part without printable lines, so an empty list means that neither
    // part had any.
    if (rows.rows().empty())
        rows.addNothing();
    Section section = rgfSection(run, titlesOf(page));
    section.columns = columns();
    section.rows = rows.rows();
    section.closing = {{.text = page.byFundSource ? u"* Relatório agrupado por fonte de recurso"_s
                                                  : u"* Relatório agrupado por código de aplicação"_s,
                        .points = 7}};
    return {.title = u"RGF - Anexo V"_s, .paper = Paper::A4Landscape, .sections = {section}};
}
