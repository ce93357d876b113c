#pragma once

#include "platform/database/connection.h"

#include <QDate>
#include <QHash>

// The audit court's chart of accounts, as its search shows it.

struct AccountPeriod
{
    QDate first;
    QDate last;
};

// Debit minus credit of all entities, by account; an account without movements has none.
QHash<QString, double> accountBalances(Connection &connection, const AccountPeriod &period);

// Accounts whose code begins, and whose title contains, what was typed. None is marked.
Table findAccounts(Connection &connection, const QString &code, const QString &title,
                   const QHash<QString, double> &balances);

// What the account is for; read one by one, as these texts would make up most of a search.
QString accountFunction(Connection &connection, const QString &BALCO);
