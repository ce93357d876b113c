/*
 * Builds the annex of a quadrimester or semester from typed months, the books of one or two years
 * and the revenue. VALOR01 to VALOR12 belong to the year before, VALOR13 to VALOR24 to the
 * exercise. The steps of personnelStatement depend on their order: lines that don't belong go
 * first, then the months are filled in, then computeLines works out the lines made of others, and
 * only after it come the twelve-month totals and, from these, the comparison with the limits.
 */
#include "rgf/annex01/personnel_statement.h"

#include "annex/lines/typed_months.h"
#include "entry/datasets/default_lines.h"
#include "entry/datasets/typed_formulas.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// Lines of older versions, and those that the courts of other states ask for.
void removeForeignLines(Table &lines, const PersonnelScope &scope, int exercise)
{
    QStringList foreign{u"00082"_s, u"00086"_s, u"00101"_s};
    if (scope.UF != "RO"_L1 && scope.UF != "PI"_L1 && scope.UF != "MA"_L1)
        foreign << u"00083"_s << u"00084"_s;
    if (exercise > 2005)
        foreign << u"00090"_s;
    // A code that the table doesn't have is passed over.
    for (const QString &code : foreign) {
        Cursor cursor(lines);
        if (cursor.locate(u"RECUR"_s, {code}))
            lines.remove(cursor.row());
    }
}

// What was typed for the courts counts when the run follows them, so that totals are those of their lines.
void leaveOutUncounted(Table &lines, const PersonnelScope &scope)
{
    for (const int row : lines.rows()) {
        if (statement::isCounted(scope, lines.integer(row, u"SEQ")))
            continue;
        // Runs before the books are added, so it clears what was typed and nothing else.
        for (const QString &column : columnNames(u"VALOR"_s, 24, 2))
            lines.set(row, column, 0);
    }
}

// What the exercise leaves unpaid; earlier years' has been paid or cancelled since.
void takeUnpaid(Table &lines, const Table &year)
{
    Cursor source(year);
    for (const int row : lines.rows()) {
        const int line = lines.integer(row, u"SEQ");
        // Lines from the net expense on are left alone here; compareWithLimits works out the net
        // one. A line that the books don't have gets 0, whatever its RESTOS held before.
        if (line < statement::netExpense)
            lines.set(row, u"RESTOS", source.locate(u"ORDEM"_s, {line}) ? source.amount(u"RESTOS") : 0);
    }
}

// The last month gives the last column: a period to April 2024 ends at 12 + 4 = 16 and adds
// VALOR05 to VALOR16, May 2023 to April 2024. December adds VALOR13 to VALOR24. The sum starts
// from what TOTAL already holds, so the revenue set there before is kept.
void addTwelveMonths(Table &lines, const PersonnelWindow &window)
{
    const int last = 12 + window.last.month();
    for (const int row : lines.rows()) {
        double total = lines.amount(row, u"TOTAL");
        for (int month = last - 11; month <= last; ++month)
            total += lines.amount(row, u"VALOR%1"_s.arg(month, 2, 10, '0'_L1));
        lines.set(row, u"TOTAL", total);
    }
}

// Needs the twelve-month totals. What is unpaid counts as expense only when the window ends the
// year. For an executive with a revenue of 1,000,000 and an expense of 520,000 the share is 52,
// and the limits are 540,000, 513,000 and 486,000. Without revenue the share is 0, which avoids
// dividing by zero.
void compareWithLimits(Table &lines, const PersonnelScope &scope, const PersonnelWindow &window)
{
    using statement::row;
    const int net = row(lines, statement::netExpense);
    const double unpaid = lines.amount(row(lines, statement::grossExpense), u"RESTOS") -
                          lines.amount(row(lines, statement::notComputed), u"RESTOS");
    lines.set(net, u"RESTOS", unpaid);

    const double revenue = lines.amount(row(lines, statement::revenue), u"TOTAL");
    const double expense = lines.amount(net, u"TOTAL") + (window.endsTheYear() ? unpaid : 0);
    const int total = row(lines, statement::totalExpense);
    lines.set(total, u"TOTAL", expense);
    lines.set(total, u"PREV_ATUAL", revenue > 0 ? expense / revenue * 100 : 0);

    const PersonnelLimits limits = limitsOf(scope.power);
    for (const auto &[line, limit] : {std::pair{statement::maximumLimit, limits.maximum},
                                      {statement::prudentialLimit, limits.prudential},
                                      {statement::alertLimit, limits.alert}}) {
        lines.set(row(lines, line), u"TOTAL", revenue * limit / 100);
        lines.set(row(lines, line), u"PREV_ATUAL", limit);
    }
}

} // namespace

int statement::row(const Table &lines, Line line)
{
    Cursor cursor(lines);
    if (!cursor.locate(u"SEQ"_s, {line}))
        throw DatasetError(u"A linha %1 do anexo não existe."_s.arg(line));
    return cursor.row();
}

bool statement::isCounted(const PersonnelScope &scope, int SEQ)
{
    if (SEQ < 11 || SEQ > 19)
        return true;
    return scope.asTheCourtAsks && (scope.UF != "PR"_L1 || SEQ != 19);
}

Table personnelStatement(const PersonnelAmounts &amounts, const PersonnelScope &scope,
                         const PersonnelWindow &window)
{
    Table lines = inOrder(amounts.typed, u"SEQ"_s);
    removeForeignLines(lines, scope, window.last.year());
    leaveOutUncounted(lines, scope);
    if (amounts.previous)
        addMonths(lines, *amounts.previous, u"ORDEM"_s, 1);
    addMonths(lines, amounts.year, u"ORDEM"_s, 13);
    takeUnpaid(lines, amounts.year);
    lines.set(statement::row(lines, statement::revenue), u"TOTAL", amounts.revenue);

    QStringList columns = columnNames(u"VALOR"_s, 24, 2);
    // Unpaid amounts enter the total expense only at the end of the year, so only then are they
    // worked out through the lines.
    if (window.endsTheYear())
        columns << u"RESTOS"_s;
    computeLines(lines, columns);
    addTwelveMonths(lines, window);
    compareWithLimits(lines, scope, window);

    // Where the books have the line of outsourced expense, their name for it replaces the text in
    // NOCAT, indented by three spaces; otherwise that text stays.
    Cursor outsourced(amounts.year);
    if (outsourced.locate(u"ORDEM"_s, {statement::outsourcedExpense})) {
        lines.set(statement::row(lines, statement::outsourcedExpense), u"NOCAT",
                  u"   "_s + outsourced.text(u"NOME").trimmed());
    }
    lines.acceptChanges();
    return lines;
}

Table inThousands(const Table &statement)
{
    Table lines = statement.clone();
    for (const int row : lines.rows())
        bringIntoThousands(lines, row, {u"TOTAL"_s, u"RESTOS"_s});
    return lines;
}

// An empty cell stays empty instead of becoming a figure. Each cell is rounded by itself, so
// rounded lines needn't add up to the rounded total.
void bringIntoThousands(Table &table, int row, const QStringList &columns)
{
    for (const QString &column : columns) {
        if (!table.value(row, column).isNull())
            table.set(row, column, ArredondaQuociente(table.amount(row, column), 1000));
    }
}
