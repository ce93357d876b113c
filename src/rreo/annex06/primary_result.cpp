/*
 * Puts the primary result of a year beside that of the year before. The constructor reads the
 * databases; booked and lines then only compute from what was read, so they can be asked again
 * with another DIVISOR. lines starts from booked, adds what was typed, takes the unprocessed
 * remainders from the books in December and last of all subtracts expense from revenue. The order
 * matters: the result has to see the typed amounts, and the booked remainders have to replace the
 * typed ones.
 */
#include "rreo/annex06/primary_result.h"

#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"

#include <future>

using namespace Qt::StringLiterals;

namespace {

TRREO_ANX6_REC_DES::Input yearBefore(TRREO_ANX6_REC_DES::Input input)
{
    // The whole month counts even if the period ends within it: an end on 10 May 2016 becomes 31
    // May 2015. The first day bears only on the period columns, which booked does not take over.
    const Days lastMonth = monthDays(input.DATA_FINAL.year() - 1, input.DATA_FINAL.month());
    input.DATA_INICIAL = lastMonth.first; // only what was reached by the end is shown
    input.DATA_FINAL = lastMonth.last;
    return input;
}

bool isRevenue(const Table &lines, int row)
{
    return lines.integer(row, u"GRUPO") == primary::Revenue;
}

double sumOfBimesters(const Cursor &typed, const QString &column, int last)
{
    double sum = 0;
    // With last = 0, a period other than bimesters, the loop does not run and nothing typed by
    // bimester is added.
    for (int bimester = 1; bimester <= last; ++bimester)
        sum += typed.amount(column + QString::number(bimester));
    return sum;
}

// What came in so far is held against each kind of expense.
void finishResult(Table &lines)
{
    Cursor revenue(lines);
    Cursor expense(lines);
    Cursor result(lines);
    if (!revenue.locate(u"ORDEM"_s, {primary::totalRevenue}) ||
        !expense.locate(u"ORDEM"_s, {primary::totalExpense}) || !result.locate(u"ORDEM"_s, {primary::result}))
        return;
    // With 100 received, 90 committed and 80 liquidated the result shows 10 under EMPENHO and 20
    // under ACUMULADA. Each pair names the column of expense and result first, then that of the
    // receipts.
    for (const auto &[column, received] : {std::pair{u"ACUMULADA", u"ACUMULADA"},
                                           {u"EMPENHO", u"ACUMULADA"},
                                           {u"ACUM_ANTER", u"ACUM_ANTER"},
                                           {u"EMPENHO_ANTER", u"ACUM_ANTER"}})
        lines.set(result.row(), column, ArredondaValor(revenue.amount(received) - expense.amount(column), 2));
}

} // namespace

PrimaryResult::PrimaryResult(const RunDatabases &databases, const Input &input, Progress &progress)
    : m_input(input)
{
    // The years are in databases of their own, so nobody has to wait for one after the other.
    std::future<TRREO_ANX6_REC_DES> before;
    if (databases.previous) {
        // The thread has a Progress of its own, so the caller's is used by one thread only. What
        // it refers to outlives it even if reading the year throws, because a future from
        // std::async waits in its destructor.
        before = std::async(std::launch::async, [&] {
            Progress unseen;
            return TRREO_ANX6_REC_DES(*databases.previous, yearBefore(input.year), unseen);
        });
    }
    // Has to equal the number of progress.step() calls in the constructor of TRREO_ANX6_REC_DES.
    constexpr int steps = 4;
    progress.start(steps);
    m_year.emplace(databases.year, input.year, progress);
    if (before.valid())
        m_previous.emplace(before.get());
}

Table PrimaryResult::booked(int DIVISOR) const
{
    Table lines = m_year->GeraQuadro(DIVISOR);
    if (!m_previous)
        return lines;
    Cursor previous(m_previous->GeraQuadro(DIVISOR));
    for (const int row : lines.rows()) {
        if (lines.integer(row, u"GRUPO") == primary::Goal ||
            !previous.locate(u"ORDEM"_s, {lines.value(row, u"ORDEM")}))
            continue;
        lines.set(row, u"ACUM_ANTER", previous.amount(u"ACUMULADA"));
        if (!isRevenue(lines, row))
            lines.set(row, u"EMPENHO_ANTER", previous.amount(u"EMPENHO"));
    }
    return lines;
}

Table PrimaryResult::lines(int DIVISOR) const
{
    Table lines = booked(DIVISOR);
    addTyped(lines, DIVISOR);
    takeUnprocessed(lines, DIVISOR);
    finishResult(lines);
    lines.acceptChanges();
    return lines;
}

void PrimaryResult::addTyped(Table &lines, int DIVISOR) const
{
    const int bimesters = m_input.year.BIMESTRE;
    Cursor typed(m_input.typed);
    for (const int row : lines.rows()) {
        if (lines.integer(row, u"GRUPO") == primary::Goal ||
            !typed.locate(u"SEQ"_s, {lines.value(row, u"ORDEM")}))
            continue;
        const auto add = [&](QStringView column, const QString &typedColumn) {
            // The lines are already in the unit of DIVISOR, the typed sum is not: with 1000, a
            // line of 12.50 and 3000 typed give 15.50.
            const double sum = sumOfBimesters(typed, typedColumn, bimesters);
            lines.set(row, column,
                      ArredondaValor(lines.amount(row, column) + ArredondaQuociente(sum, DIVISOR), 2));
        };
        if (isRevenue(lines, row)) {
            add(u"ACUM_ANTER", u"EMP_BIM_"_s);
            continue;
        }
        add(u"EMPENHO_ANTER", u"EMP_BIM_"_s);
        add(u"ACUM_ANTER", u"LIQ_BIM_"_s);
        lines.set(row, u"RP_NAO_PROCESSADO_ANTER",
                  ArredondaQuociente(typed.amount(u"RP_PROCESSADO_ANT"), DIVISOR));
    }
}

// At the end of the year the books before tell what was left unprocessed, whatever was typed.
void PrimaryResult::takeUnprocessed(Table &lines, int DIVISOR) const
{
    // RP_NAO_PROCESSADO is read only for a period that ends in December. In an earlier month the
    // year before has no remainder to offer, and copying it would wipe out the typed one.
    if (!m_previous || m_input.year.DATA_FINAL.month() < 12)
        return;
    Cursor previous(m_previous->GeraQuadro(DIVISOR));
    for (const int row : lines.rows()) {
        if (!isRevenue(lines, row) && lines.integer(row, u"GRUPO") != primary::Goal &&
            previous.locate(u"ORDEM"_s, {lines.value(row, u"ORDEM")}))
            lines.set(row, u"RP_NAO_PROCESSADO_ANTER", previous.amount(u"RP_NAO_PROCESSADO"));
    }
}
