/*
 * Turns the balances of the ledger's accounts into rows of a working table. The query sums each
 * account over the entities and leaves out those that come to zero; the first digits of the
 * account then decide its group, its sign and where its row numbers start. Signs are chosen so
 * that a balance on the side expected of the account comes out positive.
 */
#include "export/siconfi/dca/working_rows.h"

using namespace Qt::StringLiterals;

namespace {

struct Place
{
    dca::Group group;
    int sign; // of a balance of debits less credits
    int from; // numbers of the rows begin after it
};

Place placeOf(const QString &account)
{
    if (account.startsWith("1"_L1))
        return {dca::Assets, 1, 0};
    // These stand with the assets but carry their balance as credits: -500 becomes 500.
    if (account.startsWith("811"_L1))
        return {dca::Assets, -1, 0};
    if (account.startsWith("3"_L1))
        return {dca::Decreases, 1, 400};
    if (account.startsWith("4"_L1))
        return {dca::Increases, -1, 600};
    // What the query lets through besides is '2' and '812'.
    return {dca::Liabilities, -1, 200};
}

} // namespace

Table ledgerBalances(Connection &connection)
{
    // Closing the year empties the accounts of what changed the town's wealth, so they show their balance
    // before it.
    const Table accounts = connection.query(uR"(SELECT P.BALCO, P.TITCO, P.TIPO, SUM(M.SALDO_FINAL) AS SALDO
              FROM CONPLA_TCE_MES M INNER JOIN CONPLA_TCE P ON P.BALCO = M.BALCO
             WHERE M.UG <> 0
               AND (M.MES = 14 AND (P.BALCO STARTING WITH '1' OR P.BALCO STARTING WITH '2'
                                    OR P.BALCO STARTING WITH '811' OR P.BALCO STARTING WITH '812')
                    OR M.MES = 13 AND (P.BALCO STARTING WITH '3' OR P.BALCO STARTING WITH '4'))
             GROUP BY 1, 2, 3 HAVING SUM(M.SALDO_FINAL) <> 0
             ORDER BY 1)"_s);
    Table table(workingTableFields());
    int number = 0;
    for (const int row : accounts.rows()) {
        const QString account = accounts.text(row, u"BALCO");
        const bool analytic = accounts.text(row, u"TIPO") == "A"_L1;
        const Place place = placeOf(account);
        // The count runs on through all groups: after 50 accounts, the first one under '3' gets
        // 400 + 51 = 451.
        ++number;
        table.append({{u"SEQ", place.from + number},
                      {u"NORDE", place.group},
                      {u"RECUR", account},
                      {u"CODIGO", account},
                      {u"NOCAT", (analytic ? u"     "_s : QString()) + accounts.text(row, u"TITCO")},
                      {u"VALOR", place.sign * accounts.amount(row, u"SALDO")},
                      {u"VALOR1", 0},
                      {u"VALOR2", 0},
                      {u"VALOR3", 0}});
    }
    return table;
}
