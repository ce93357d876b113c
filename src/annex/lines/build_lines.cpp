/*
 * Turns the sums of an annex's lines into its table, entry by entry in the order of the line
 * table. An entry without a formula appends a row, which is filled, derived, divided and finished
 * in turn. An entry with a formula appends nothing: it writes a total into the row that already
 * bears its number. Both kinds see just the rows built so far, so the order of the entries decides
 * what a formula or amountOf can find.
 */
#include "annex/lines/build_lines.h"

#include "annex/lines/line_formula.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// What the annexes call the same thing.
void describe(Table &table, int row, const ReportLine &line, const QString &key)
{
    const std::pair<QStringView, QVariant> columns[] = {{key, line.number},
                                                        {u"GRUPO", line.group},
                                                        {u"QUADRO", line.group},
                                                        {u"NOME", line.title.toString()},
                                                        {u"TITULO", line.title.toString()},
                                                        {u"CODIGO", line.code.toString()},
                                                        {u"CODRE", line.code.toString()},
                                                        {u"EXPORTAR", line.exportCode.toString()},
                                                        {u"LINHAMA", line.tceMa},
                                                        {u"LINHAMS", line.tceMs},
                                                        {u"LINHARN", line.tceRn},
                                                        {u"LINHARR", line.tceRr},
                                                        {u"LINHA_RN", line.tceRn},
                                                        {u"SIGAPLRF_RO", line.sigap.toString()}};
    // An annex has some of these columns; those that its table lacks are skipped.
    for (const auto &[column, value] : columns) {
        if (table.has(column))
            table.set(row, column, value);
    }
}

void buildLine(Table &table, const ReportLine &line, const LineSums &sums, const LineRules &rules,
               int DIVISOR)
{
    const int row = table.append();
    describe(table, row, line, rules.key);
    for (const QString &column : rules.amounts)
        table.set(row, column, ArredondaValor(sums.amount(line.number, column), 2));
    BuiltLine built(table, row, line, rules);
    if (rules.derive)
        rules.derive(built);
    // Reads the table again and not the sums, so that amounts that derive has written or changed
    // are divided too. Columns outside the amounts, such as a percentage, keep their value.
    for (const QString &column : rules.amounts)
        table.set(row, column, ArredondaQuociente(table.amount(row, column), DIVISOR));
    if (rules.finish)
        rules.finish(built);
}

} // namespace

BuiltLine::BuiltLine(Table &table, int row, const ReportLine &line, const LineRules &rules)
    : m_table(table)
    , m_row(row)
    , m_line(line)
    , m_rules(rules)
{
}

void BuiltLine::blankAmounts()
{
    // The cells become null. A formula that adds such a line counts them as 0.
    for (const QString &column : m_rules.amounts)
        set(column, {});
}

double BuiltLine::amountOf(int number, QStringView column) const
{
    // A line that is built later isn't here yet and gives 0, just like an unknown number.
    for (const int row : m_table.rows()) {
        if (m_table.integer(row, m_rules.key) == number)
            return m_table.amount(row, column);
    }
    return 0;
}

Table buildLines(Table table, std::span<const ReportLine> lines, const LineSums &sums, const LineRules &rules,
                 int DIVISOR)
{
    for (const ReportLine &line : lines) {
        if (line.formula.isEmpty()) {
            buildLine(table, line, sums, rules, DIVISOR);
            continue;
        }
        const auto finish = [&](Table &built, int row) {
            BuiltLine total(built, row, line, rules);
            if (rules.finishTotal)
                rules.finishTotal(total);
        };
        // The rows that are added are in the report's unit already, so the total isn't divided:
        // with a divisor of 1000, lines that show 2 and 3 give 5.
        evaluateFormula(table, {.key = rules.key, .values = rules.amounts, .finish = finish}, line.number,
                        line.formula.toString());
    }
    table.acceptChanges();
    return table;
}

int placeOfLine(const Table &table, const QString &key, int number)
{
    Cursor line(table);
    line.locate(key, {number});
    return line.row();
}
