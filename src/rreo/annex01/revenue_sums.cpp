#include "rreo/annex01/revenue_sums.h"

#include "rreo/annex01/revenue_lines.h"

using namespace Qt::StringLiterals;

namespace {

const QString ordinary = u"R.EXTRA = 'N'"_s;

// Lines know the codes of revenue alone. An account of refunds or discounts (9...) has the code of the
// revenue that its own one names, and FUNDEB's part (95, 97) is off the intergovernmental transfers.
QString accounts(const QString &table)
{
    return u"(SELECT FICHA, TOTOR, CASE WHEN CODRE SIMILAR TO '9(5|7)%' THEN '1720'"
           " WHEN CODRE LIKE '9%' THEN %1 ELSE CODRE END CODRE FROM %2)"_s.arg(namedRevenue(u"CODRE"_s),
                                                                               table);
}

// What an entry is known to deduct from says more than its account's code.
Movements byLine(const Movements &entries, const QString &deducting)
{
    return entries.joining(
        accounts(u"RECDIS"_s) + u" NAMED"_s,
        u"NAMED.FICHA = IIF(RECDIS.CODRE SIMILAR TO '%1' AND T.CODRE > '', T.FICHA, M.FICHA)"_s.arg(
            deducting));
}

Movements changesOfLines()
{
    return byLine(forecastChanges(), u"9[^57]%"_s); // FUNDEB's part stays where it is expected
}

Movements receiptsOfLines()
{
    return byLine(receipts(), u"9%"_s);
}

QString entriesOf(const ReportLine &line)
{
    return ordinary + u" AND "_s + qualified(line.condition, {u"CODRE"_s}, u"NAMED"_s);
}

} // namespace

void readRevenue(Connection &connection, const BudgetBalanceInput &input, LineSums &sums, Progress &progress)
{
    const Days period{input.DATA_INICIAL, input.DATA_FINAL};
    const Days toDate{.last = input.DATA_FINAL};
    std::vector<LineSums::Share> expected;
    std::vector<LineSums::Share> changes;
    std::vector<LineSums::Share> received{{outsideLines, u"VAREC"_s, ordinary, toDate}};
    for (const ReportLine &line : revenueLines(input.UF, layoutOf(input.detailsRevenue))) {
        if (line.condition.isEmpty())
            continue;
        const QString budgeted = qualified(line.condition, {u"CODRE"_s}, u"R"_s);
        expected.push_back({line.number, u"PREV_INICIAL"_s, budgeted});
        expected.push_back({line.number, u"PREV_ATUAL"_s, budgeted});
        changes.push_back({line.number, u"PREV_ATUAL"_s, entriesOf(line), toDate});
        received.push_back({line.number, u"PERIODO"_s, entriesOf(line), period});
        received.push_back({line.number, u"ACUMULADA"_s, entriesOf(line), toDate});
    }

    sums.read(connection, forecast(accounts(u"RECORC"_s)), expected);
    progress.step();
    sums.read(connection, changesOfLines(), changes);
    progress.step();
    sums.read(connection, receiptsOfLines(), received);
    progress.step();
}

QString periodQuery(const ReportLine &line, const BudgetBalanceInput &input)
{
    return plainQuery(receiptsOfLines(),
                      {.condition = entriesOf(line), .days = {input.DATA_INICIAL, input.DATA_FINAL}});
}
