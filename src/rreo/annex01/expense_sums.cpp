/*
 * Builds one share for each amount an expense line needs, groups the shares by the movements they
 * come from, and has LineSums read each group in one pass. Before that, a line's condition is
 * rewritten so that its fields name the table they are tested on, which differs between
 * commitments and spending. The amounts land in the LineSums that the revenue table also uses, so
 * some shares here serve lines of that table. The query functions at the end reuse the same
 * conditions and movements.
 */
#include "rreo/annex01/expense_sums.h"

#include "rreo/annex01/expense_lines.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int intraBudgetPensionReserve = 1030;
constexpr int balanceOfEarlierYears = 201; // a line of the revenue

const QString ordinary = u"DESDIS.EXTRA = 'N'"_s;

// Decides both whether the unprocessed amounts are read and which movements the two queries show.
bool endsTheYear(const BudgetBalanceInput &input)
{
    return input.DATA_FINAL.month() == 12;
}

Movements unprocessedAtYearEnd(const BudgetBalanceInput &input)
{
    return stillToPay({input.DATA_FINAL.year(), 12, 31}, u"NPROCESSADO"_s);
}

QString ofCommitment(const ReportLine &line)
{
    return qualified(line.condition, {u"CATEC"_s, u"TIPO"_s, u"ELEMENTO"_s}, u"DESPES"_s);
}

// What was spent has the category of its commitment and the rest of its line of the budget. The pension
// reserve is only ever budgeted under category 9, and spent under category 7.
QString ofSpending(const ReportLine &line)
{
    if (line.number == pensionReserve)
        return u"DESPES.CATEC LIKE '7%'"_s;
    // Each call ties its fields to one table, so a condition whose fields lie in different tables
    // goes through several calls, each working on the result of the one before.
    const QString commitment = qualified(line.condition, {u"CATEC"_s}, u"DESPES"_s);
    const QString kind = qualified(commitment, {u"TIPO"_s}, u"DESDIS"_s);
    return qualified(kind, {u"ELEMENTO"_s},
                     line.number == intraBudgetPensionReserve ? u"DESPES"_s : u"DESDIS"_s);
}

} // namespace

void readExpense(Connection &connection, const BudgetBalanceInput &input, LineSums &sums, Progress &progress)
{
    const Days period{input.DATA_INICIAL, input.DATA_FINAL};
    // Only the last day is set, so amounts to date have no first day, while period has both ends.
    const Days toDate{.last = input.DATA_FINAL};
    using Shares = std::vector<LineSums::Share>;
    Shares appropriated;
    // The first share fills ACUMULADA of a revenue line from the credits, so the revenue table
    // needs this read as well as its own.
    Shares changed{{balanceOfEarlierYears, u"ACUMULADA"_s, u"DESALD.IE = 3"_s, toDate}};
    Shares committed;
    // This total belongs to no line. The deficit of the revenue table is worked out from it,
    // together with the unprocessed one below.
    Shares liquidated{{outsideLines, u"DLIQ_ACUM"_s, ordinary, toDate}};
    Shares paid;
    Shares unprocessed{{outsideLines, u"RP_NAO_PROCESSADO"_s, ordinary}};
    for (const ReportLine &line : expenseLines(layoutOf(input.detailsExpense))) {
        // A line without a condition has nothing to select movements by, so it gets no share.
        if (line.condition.isEmpty())
            continue;
        const QString commitment = ofCommitment(line);
        const QString spending = ofSpending(line);
        appropriated.push_back({line.number, u"DOT_INICIAL"_s, commitment});
        changed.push_back({line.number, u"CRED_ADD"_s, commitment, toDate});
        committed.push_back({line.number, u"DEMP_PER"_s, commitment, period});
        committed.push_back({line.number, u"DEMP_ACUM"_s, commitment, toDate});
        liquidated.push_back({line.number, u"DLIQ_PER"_s, spending, period});
        liquidated.push_back({line.number, u"DLIQ_ACUM"_s, spending, toDate});
        paid.push_back({line.number, u"DPAG_ACUM"_s, spending, toDate});
        // What is still to pay is selected by the condition of the commitment, not by that of the
        // spending.
        unprocessed.push_back({line.number, u"RP_NAO_PROCESSADO"_s, commitment});
    }

    const auto read = [&](const Movements &movements, const Shares &shares) {
        sums.read(connection, movements, shares);
        progress.step();
    };
    read(appropriations(), appropriated);
    read(credits(), changed);
    read(commitments(), committed);
    read(liquidations(), liquidated);
    read(payments(), paid);
    // Outside December nothing is read into RP_NAO_PROCESSADO, neither for the lines nor for the
    // total outside them.
    if (endsTheYear(input))
        read(unprocessedAtYearEnd(input), unprocessed);
}

QString commitmentQuery(const ReportLine &line, const BudgetBalanceInput &input)
{
    if (endsTheYear(input))
        return plainQuery(unprocessedAtYearEnd(input), {.condition = ofCommitment(line)});
    return plainQuery(commitments(), {.condition = ofCommitment(line), .days = {.last = input.DATA_FINAL}});
}

QString yearExpenseQuery(const BudgetBalanceInput &input)
{
    if (endsTheYear(input))
        return plainQuery(unprocessedAtYearEnd(input), {.condition = ordinary});
    return plainQuery(liquidations(), {.condition = ordinary, .days = {.last = input.DATA_FINAL}});
}
