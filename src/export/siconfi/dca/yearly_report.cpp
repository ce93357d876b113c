/*
 * Lays out the printed annexes of the yearly accounts from the working tables. A fixed list says
 * for each annex which row group it shows, which column codes its rows, by which levels they are
 * grouped and what amounts stand beside them. For each entry the report picks the table of that
 * group, reads its rows in sequence, puts level heads with sums between them and makes a section
 * of its own. The amount columns are matched by position alone, from the table's fields to the
 * printed headings.
 */
#include "export/siconfi/dca/yearly_report.h"

#include "platform/data/cursor.h"

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// A level of the classification: the columns with its code and its name.
struct Level
{
    QStringView code;
    QStringView name;
};

// The views point at string literals, which outlive every annex. With no levels the rows are
// printed flat, without heads.
struct Annex
{
    QStringView label;
    QStringView title;
    dca::Group group;
    QStringView code; // of a row
    std::vector<Level> levels;
    QString rowsHead;
    std::vector<Column> amounts;
    bool hasTotal = false;
};

// Ordered from the outermost level to the innermost. The index serves as the depth when heads are
// made, and depth 0 is the one that gets shaded.
const std::vector<Level> natures = {{u"CODIGO", u"CATEGORIA"},
                                    {u"CODIGO1", u"GRUPO"},
                                    {u"CODIGO2", u"MODALIDADE"},
                                    {u"CODIGO3", u"ELEMENTO"}};
const std::vector<Level> functions = {{u"CODIGO", u"CATEGORIA"}};

// The order must be that of VALOR to VALOR4, since the sums are added to a row by position.
std::vector<Column> spent()
{
    return {{.head = u"EMPENHADA"_s, .width = 12},
            {.head = u"LIQUIDADA"_s, .width = 12},
            {.head = u"PAGA"_s, .width = 12},
            {.head = u"INSC. RP NÃO\nPROCESSADOS"_s, .width = 12},
            {.head = u"INSC. RP \nPROCESSADOS"_s, .width = 12}};
}

// Two headings with two parts each make four printed amounts, in the order of VALOR to VALOR3. The
// cancelled ones stand at positions 1 and 3, on which the change of sign in addAmounts depends.
std::vector<Column> carriedOver()
{
    const std::vector<Column> parts{{.head = u"PAGO"_s, .width = 13}, {.head = u"CANCELADO"_s, .width = 13}};
    return {{.head = u"NÃO PROCESSADOS"_s, .parts = parts}, {.head = u"PROCESSADOS"_s, .parts = parts}};
}

std::vector<Annex> annexes()
{
    const QStringView byNature = u"BALANÇO ORÇAMENTÁRIO - RECEITAS E DESPESAS ORÇAMENTÁRIAS - CATEGORIA";
    const std::vector<Column> value{{.head = u"VALOR"_s, .width = 18}};
    return {
        {u"ANEXO I-A", u"BALANÇO PATRIMONIAL - ATIVO", dca::Assets, u"CODIGO", {}, u"DISCRIMINAÇÃO"_s, value},
        {u"ANEXO I-B",
         u"BALANÇO PATRIMONIAL - PASSIVO",
         dca::Liabilities,
         u"CODIGO",
         {},
         u"DISCRIMINAÇÃO"_s,
         value},
        {u"ANEXO I-C",
         u"BALANÇO ORÇAMENTÁRIO - RECEITAS E DESPESAS ORÇAMENTÁRIAS",
         dca::Revenue,
         u"CODIGO",
         {},
         u"RECEITAS"_s,
         {{.head = u"ARRECADADA"_s, .width = 18}}},
        {u"ANEXO I-D", byNature, dca::ExpenseByNature, u"CODIGO4", natures, u"DESPESAS"_s, spent()},
        {u"ANEXO I-E", u"DESPESAS POR FUNÇÃO", dca::ExpenseByFunction, u"CODIGO1", functions, u"FUNÇÕES"_s,
         spent(), true},
        {u"ANEXO I-D", byNature, dca::CarriedOverByNature, u"CODIGO4", natures,
         u"DESPESAS - RESTOS A PAGAR"_s, carriedOver(), true},
        {u"ANEXO I-E", u"DESPESAS POR FUNÇÃO", dca::CarriedOverByFunction, u"CODIGO1", functions,
         u"FUNÇÕES - RESTOS A PAGAR"_s, carriedOver(), true},
        {u"ANEXO I-H",
         u"BALANÇO PATRIMONIAL - VARIAÇÕES PATRIMONIAIS",
         dca::Decreases,
         u"CODIGO",
         {},
         u"DISCRIMINAÇÃO"_s,
         value},
        {u"ANEXO I-I",
         u"BALANÇO PATRIMONIAL - RESULTADO PATRIMONIAL",
         dca::Increases,
         u"CODIGO",
         {},
         u"DISCRIMINAÇÃO"_s,
         value},
    };
}

std::vector<Paragraph> headingOf(const Annex &annex, const YearlyHeading &town)
{
    const auto line = [](const QString &text, bool bold = false) {
        return Paragraph{.text = text, .align = Align::Center, .bold = bold, .points = 9};
    };
    return {line(town.entity, true),
            line(annex.label.toString(), true),
            line(u"Quadro dos Dados Contábeis Consolidados Municipais"_s),
            line(u"UF: "_s + town.state),
            line(u"Municipio: "_s + town.city),
            line(u"Exercício de %1"_s.arg(town.exercise)),
            line(annex.title.toString(), true)};
}

// The rows of an annex with the heads of their levels, each of which has the sums of what follows it.
class AnnexRows
{
public:
    AnnexRows(const Table &table, const Annex &annex)
        : m_table(table)
        , m_annex(annex)
    {
        // SEQ gives the printed order and also the grouping: heads are found by comparing
        // neighbouring rows, so rows of one level have to follow each other. If they were
        // scattered, the level would get a new head for each run of them.
        Cursor cursor(table);
        cursor.setFilter(u"NORDE = '%1'"_s.arg(int(annex.group)));
        cursor.setOrder(u"SEQ"_s);
        m_rows = cursor.rows();
    }

    std::vector<Row> make() const
    {
        // The heads are inserted just before the first row they cover, outermost first. When no
        // level has changed, firstNewLevel returns the number of levels and the inner loop adds
        // nothing.
        std::vector<Row> made;
        for (std::size_t i = 0; i < m_rows.size(); ++i) {
            for (std::size_t depth = firstNewLevel(i); depth < m_annex.levels.size(); ++depth)
                made.push_back(head(i, depth));
            Row row{.cells = {{m_table.text(m_rows[i], m_annex.code)}, {m_table.text(m_rows[i], u"NOCAT")}}};
            addAmounts(row, i, i + 1);
            made.push_back(std::move(row));
        }
        // The total is summed from the table rows and not from the printed ones, so the sums in
        // the heads are not counted again. Without rows it shows zeros.
        if (m_annex.hasTotal) {
            Row total{.cells = {{}, {u"TOTAL"_s}}, .bold = true, .shaded = true};
            addAmounts(total, 0, m_rows.size());
            made.push_back(std::move(total));
        }
        return made;
    }

private:
    bool sameLevel(std::size_t a, std::size_t b, std::size_t depth) const
    {
        const QStringView code = m_annex.levels[depth].code;
        return m_table.value(m_rows[a], code) == m_table.value(m_rows[b], code);
    }

    // Gives the outermost depth at which this row differs from the one before. All deeper levels
    // get a new head too, even if their own code is the same: when CODIGO stays and CODIGO1
    // changes, the result is 1 and heads for depths 1, 2 and 3 follow. The first row has nothing
    // before it and gets 0, so it opens every level.
    std::size_t firstNewLevel(std::size_t place) const
    {
        std::size_t depth = 0;
        while (place > 0 && depth < m_annex.levels.size() && sameLevel(place - 1, place, depth))
            ++depth;
        return depth;
    }

    // Looks ahead from the first row while the code at this depth stays the same, and sums that
    // whole run. With the same code in rows 4 to 6 and another one in row 7, it adds up rows 4, 5
    // and 6. Code and name are taken from the first row of the run.
    Row head(std::size_t first, std::size_t depth) const
    {
        std::size_t end = first + 1;
        while (end < m_rows.size() && sameLevel(first, end, depth))
            ++end;
        const Level &level = m_annex.levels[depth];
        Row row{
            .cells = {{m_table.text(m_rows[first], level.code)}, {m_table.text(m_rows[first], level.name)}},
            .bold = true,
            .shaded = depth == 0};
        addAmounts(row, first, end);
        return row;
    }

    // Adds one cell per amount column with the sum of the rows from first up to, but not
    // including, end. A single row passes i and i + 1, so rows, heads and totals share the same
    // handling of signs.
    void addAmounts(Row &row, std::size_t first, std::size_t end) const
    {
        const bool cancels = dca::isCarriedOver(m_annex.group);
        // For carried-over groups the list of amounts has just two entries, as each heading spans
        // two parts; its size would leave out the last two amounts. The other groups have one
        // entry per printed amount.
        const std::size_t count = cancels ? 4 : m_annex.amounts.size();
        for (std::size_t column = 0; column < count; ++column) {
            double sum = 0;
            for (std::size_t i = first; i < end; ++i)
                sum += m_table.amount(m_rows[i], dca::amountColumns[column]);
            // What was cancelled is booked as a negative amount, and its heading says so already.
            row.cells.push_back(amountCell(cancels && column % 2 == 1 ? std::fabs(sum) : sum));
        }
    }

    // Both are references, so the table and the annex must outlive this object. In yearlyReport it
    // lives for one expression within the loop, while the list of annexes and the caller's tables
    // still exist.
    const Table &m_table;
    const Annex &m_annex;
    std::vector<int> m_rows;
};

} // namespace

Report yearlyReport(const WorkingTables &tables, const YearlyHeading &heading)
{
    Report report{.title = u"Balanço Anual (DCA)"_s, .paper = Paper::A4Landscape};
    for (const Annex &annex : annexes()) {
        Section section{.heading = headingOf(annex, heading),
                        .columns = {{.head = u"CÓDIGO"_s, .width = 11, .align = Align::Left},
                                    {.head = annex.rowsHead, .width = 40, .align = Align::Left}},
                        .rows = AnnexRows(tables.of(annex.group), annex).make(),
                        .footer = {{.text = u"FONTE: VELT - Contabilidade"_s, .points = 7}}};
        // The amounts come after the code and name columns, in the order in which the rows have
        // their cells.
        section.columns.insert(section.columns.end(), annex.amounts.begin(), annex.amounts.end());
        report.sections.push_back(std::move(section));
    }
    return report;
}
