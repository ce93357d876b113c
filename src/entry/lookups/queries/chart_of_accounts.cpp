/*
 * Reads accounts from CONPLA_TCE and sets their balances beside them in memory. accountBalances()
 * sums the movements of a period once, and findAccounts() looks its rows up in that hash, so
 * several searches can share one sum.
 */
#include "entry/lookups/queries/chart_of_accounts.h"

#include "entry/lookups/queries/search_conditions.h"

using namespace Qt::StringLiterals;

// Both ends of the period count. Debits of 100 and credits of 30 give 70, the opposite sign of
// AccountFilters::accounts().
QHash<QString, double> accountBalances(Connection &connection, const AccountPeriod &period)
{
    const Table sums = connection.query(
        u"SELECT BALCO, CAST(COALESCE(SUM(DEBIT), 0) - COALESCE(SUM(CREDI), 0) AS NUMERIC(18,2)) AS SALDO"
        " FROM CONDIA_TCE WHERE DATAE BETWEEN :DTI AND :DTF GROUP BY BALCO"_s,
        {{u"DTI"_s, period.first}, {u"DTF"_s, period.last}});
    QHash<QString, double> balances;
    for (const int row : sums.rows())
        balances.insert(sums.text(row, u"BALCO"), sums.amount(row, u"SALDO"));
    return balances;
}

Table findAccounts(Connection &connection, const QString &code, const QString &title,
                   const QHash<QString, double> &balances)
{
    SearchConditions typed;
    typed.codeBegins(u"BALCO"_s, code);
    typed.nameContains(u"TITCO"_s, title);
    // The two NULL columns only make room in the table: SALDO is filled below, ITEM stays null
    // here.
    Table accounts = connection.query(
        u"SELECT CAST(NULL AS VARCHAR(1)) AS ITEM, BALCO, TITCO, TIPO, GRUPO, D_C, IDENTIFICADOR_SUP_FINAN,"
        " CAST(NULL AS DOUBLE PRECISION) AS SALDO"
        " FROM CONPLA_TCE"_s +
            typed.where() + u" ORDER BY BALCO, TITCO"_s,
        typed.parameters());
    const int codeColumn = accounts.column(u"BALCO");
    const int balanceColumn = accounts.column(u"SALDO");
    for (const int row : accounts.rows()) {
        // The code must equal the hash's key exactly. An account that is not found there keeps a
        // null balance, which is not the same as 0.
        const auto balance = balances.constFind(accounts.value(row, codeColumn).toString());
        if (balance != balances.constEnd())
            accounts.set(row, balanceColumn, *balance);
    }
    return accounts;
}

QString accountFunction(Connection &connection, const QString &BALCO)
{
    return connection
        .value(u"SELECT SUBSTRING(FUNCAO FROM 1 FOR 400) FROM CONPLA_TCE WHERE BALCO = :BALCO"_s,
               {{u"BALCO"_s, BALCO}})
        .toString();
}
