#pragma once

#include "entry/lookups/queries/chart_of_accounts.h"

// A report line whose accounts can be chosen.
struct ConfigurableLine
{
    QString ANEXO; // the set of lines, as "RGF02"
    QString EXERCICIO;
    double ITEM = 0;
};

// The accounts that the lines of some annexes sum, kept in STN_SQL. The standard ones come with the database:
// they can be put aside, never removed for good. Each change is a transaction of its own.
class AccountFilters
{
public:
    explicit AccountFilters(Connection &connection)
        : m_connection(connection)
    {
    }

    // The line's accounts with their balances, credit minus debit: of the social-security entity alone, or of
    // all the others.
    Table accounts(const ConfigurableLine &line, const AccountPeriod &period, bool ofSocialSecurity);
    Table standardAccounts(const ConfigurableLine &line);

    void add(const ConfigurableLine &line, const QStringList &BALCO); // all of them or none
    void remove(int ID);
    void setSubtracted(int ID, bool subtracted);
    void restoreStandard(const ConfigurableLine &line);

private:
    Connection &m_connection;
};
