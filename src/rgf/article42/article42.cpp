/*
 * Works out the cash position of an entity from sums over the journal. The constructor describes
 * each basic figure by accounts, days and sign, and reads them all with one call. operator[]
 * returns such a sum rounded to cents or derives a figure from others by calling itself. April and
 * December have figures of their own, which are read only if the input shows those months.
 */
#include "rgf/article42/article42.h"

#include "frame/data/entity_kind.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

const QString availableCash = u"CONDIA_TCE.BALCO STARTING WITH '89211'"_s;
// The parentheses are needed because the constructor puts this behind "UG = … AND": without them
// the second account would count for every UG.
const QString carriedOver = u"(CONDIA_TCE.BALCO STARTING WITH '891210100'"
                            " OR CONDIA_TCE.BALCO STARTING WITH '891220200')"_s;
const QString liquidated = u"CONDIA_TCE.BALCO STARTING WITH '622130300'"_s;

// CNPJs are written with and without points.
QString ownEntity(Connection &connection)
{
    // Leaves the digits alone, so "11.222.333/0001-00" and "11222333000100" match. Empty numbers
    // are excluded below, or entities without one would match each other; of several matches the
    // lowest EMPRESA is taken.
    const QString digits = u"REPLACE(REPLACE(REPLACE(%1.CGC, '.', ''), '-', ''), '/', '')"_s;
    return connection
        .value(u"SELECT FIRST 1 A.EMPRESA FROM TABEMPRESA A INNER JOIN CADCLI B ON %1 = %2"
               " WHERE %1 <> '' ORDER BY A.EMPRESA"_s.arg(digits.arg(u"A"_s), digits.arg(u"B"_s)))
        .toString();
}

} // namespace

std::optional<Article42Entity> article42Entity(Connection &connection, const QString &chosen)
{
    const QString code = chosen.isEmpty() ? ownEntity(connection) : chosen;
    if (code.isEmpty())
        return std::nullopt;
    // The kind of entity is judged by the choice as it was made, which may be empty, and not by
    // the code found for it.
    return Article42Entity{code.toInt(), !isLegislativeInMenus(connection, chosen)};
}

Article42::Article42(Connection &connection, const Article42Input &input)
{
    std::vector<LineSums::Share> shares;
    const auto add = [&](Figure figure, const QString &accounts, const Days &days, int factor = 1) {
        shares.push_back({.line = figure,
                          .condition = u"CONDIA_TCE.UG = %1 AND %2"_s.arg(input.entity).arg(accounts),
                          .days = days,
                          .factor = factor});
    };
    // They are balances at the end of the period, whenever it began.
    const Days untilThen{.last = input.period.last};
    add(cash, availableCash, untilThen);
    add(unpaidOfEarlierYears, carriedOver, untilThen);
    add(liquidatedToPay, liquidated, untilThen);
    add(toLiquidate, u"CONDIA_TCE.BALCO STARTING WITH '622130100'"_s, untilThen);
    // The factor -1 turns the sign, so that expectedLiquidity can add this figure in both cases.
    if (input.isExecutive)
        add(revenueToCollect, u"CONDIA_TCE.BALCO STARTING WITH '6211'"_s, untilThen);
    else // a chamber collects none, but gets its share
        add(revenueToCollect, u"CONDIA_TCE.BALCO = '822110201'"_s, untilThen, -1);
    add(appropriationsToCommit, u"CONDIA_TCE.BALCO IN ('622110000', '622120200')"_s, untilThen);
    add(transfersToMake, u"CONDIA_TCE.BALCO = '822110301'"_s, untilThen);
    if (input.showsApril()) {
        const Days untilApril{.last = monthDays(input.exercise, 4).last};
        add(cashInApril, availableCash, untilApril);
        add(unpaidInApril, carriedOver, untilApril);
        add(liquidatedInApril, liquidated, untilApril);
    }
    // Two figures suffice here, since liquidityInDecember takes off nothing but what earlier years
    // left unpaid.
    if (input.showsDecember()) {
        const Days untilDecember{.last = monthDays(input.exercise, 12).last};
        add(cashInDecember, availableCash, untilDecember);
        add(unpaidInDecember, carriedOver, untilDecember);
    }

    Movements entries = journal();
    // The conditions name columns of CONDIA_TCE alone. One on another table would need its join
    // back.
    entries.joins.clear(); // the entries say all that is asked
    m_sums.read(connection, entries, shares);
}

double Article42::operator[](Figure figure) const
{
    const Article42 &of = *this;
    switch (figure) {
    case liquidity:
        // Cash of 1,000 less 200, 150 and 50 gives 600. The parts are rounded already, so the
        // result agrees with the figures as they are shown.
        return ArredondaValor(of[cash] - of[unpaidOfEarlierYears] - of[liquidatedToPay] - of[toLiquidate], 2);
    case expectedLiquidity:
        // Goes on from the liquidity: 600 plus 300 to collect, less 100 to commit and 50 to
        // transfer, gives 750.
        return ArredondaValor(
            of[liquidity] + of[revenueToCollect] - of[appropriationsToCommit] - of[transfersToMake], 2);
    case liquidityInApril:
        return ArredondaValor(of[cashInApril] - of[unpaidInApril] - of[liquidatedInApril], 2);
    case liquidityInDecember:
        return ArredondaValor(of[cashInDecember] - of[unpaidInDecember], 2);
    case changeSinceApril: {
        const double april = of[liquidityInApril];
        const double change = of[liquidityInDecember] - april;
        // With April at 0 there is nothing to divide by, and the change itself is taken times 100:
        // 50 gives 5,000.
        return april == 0 ? change * 100 : ArredondaQuociente(change, april, 100);
    }
    default:
        // The basic figures end here, and so does any new one that gets no case above; it then
        // needs a share in the constructor.
        return ArredondaValor(m_sums.amount(figure, {}), 2);
    }
}
