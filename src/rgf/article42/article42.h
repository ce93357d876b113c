#pragma once

#include "annex/movements/line_sums.h"

// Whose journal is summed up, and until when. The first day stands on the page alone.
struct Article42Input
{
    int entity = 0;
    bool isExecutive = false;
    int exercise = 0;
    Days period;

    // From May on the last eight months of a mandate may have begun, which are measured against April.
    bool showsApril() const { return period.last.month() >= 5; }
    bool showsDecember() const { return period.last.month() == 12; }
};

// The entity with the installation's own CNPJ; nothing when there is none. A chamber chosen in the main
// window comes first, as in the other reports.
struct Article42Entity
{
    int code = 0;
    bool isExecutive = false;
};
std::optional<Article42Entity> article42Entity(Connection &connection, const QString &chosen);

// Article 42 forbids to commit, in the last eight months of a mandate, what cannot be paid within the year or
// from the cash that is left for the next one.
class Article42
{
public:
    enum Figure {
        cash = 1,
        unpaidOfEarlierYears,
        liquidatedToPay,
        toLiquidate,
        liquidity,
        revenueToCollect,
        appropriationsToCommit,
        transfersToMake,
        expectedLiquidity,
        cashInApril,
        unpaidInApril,
        liquidatedInApril,
        liquidityInApril,
        cashInDecember,
        unpaidInDecember,
        liquidityInDecember,
        changeSinceApril // in %
    };

    Article42(Connection &connection, const Article42Input &input);

    double operator[](Figure figure) const;

private:
    LineSums m_sums;
};
