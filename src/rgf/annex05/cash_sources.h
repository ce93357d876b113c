#pragma once

#include "annex/run/annex_run.h"

#include <QDate>

// Whose money the statement shows.
struct CashScope
{
    std::optional<int> only = {};    // this entity's alone
    std::optional<int> without = {}; // everybody's but this entity's
};

// For the entity of a run. A chamber's installation knows itself alone. The municipality shows the money of
// all entities, the chamber's only when consolidated.
CashScope cashScope(Connection &connection, const QString &entity);

// Rows with the columns of a destination (Destinations), the kind of their entity (ENTIDADE) and amounts.
struct CashSource
{
    QString query; // which people who check the statement can run themselves
    Table rows;
};

// The balances of the bank accounts (VALOR).
CashSource accountBalances(Connection &connection, const CashScope &scope);
// What is committed for a link that has no bank account.
CashSource linksWithoutAccount(Connection &connection, const CashScope &scope);
// Money held for others (VALOR).
CashSource heldForOthers(Connection &connection, const CashScope &scope);
// Commitments that are still to pay at the end of the exercise: what is liquidated (PROCESSADO), what is not
// (NPROCESSADO), and all of it (APAGAR). CARREGADO is 1 for lines of earlier budgets, ORCAMENTO for those of
// this one; ANO is the year of the commitment.
CashSource unpaidCommitments(Connection &connection, const CashScope &scope, int exercise);
