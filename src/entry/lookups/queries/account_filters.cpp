/*
 * Reads and changes the rows of STN_SQL that tie accounts to a report line. TIPO carries the state
 * of a row: 'S' is a standard account, 'U' one that add() put in, and 'E' a standard one that
 * remove() put aside until restoreStandard() makes it 'S' again. Neither of the two reading
 * methods returns 'E' rows. keyOf() supplies the three parameters that ofLine names, so both must
 * change together.
 */
#include "entry/lookups/queries/account_filters.h"

using namespace Qt::StringLiterals;

namespace {

const QString ofLine = u"ANEXO = :ANEXO AND EXERCICIO = :EXERCICIO AND ITEM = :ITEM"_s;

Parameters keyOf(const ConfigurableLine &line)
{
    return {{u"ANEXO"_s, line.ANEXO}, {u"EXERCICIO"_s, line.EXERCICIO}, {u"ITEM"_s, line.ITEM}};
}

} // namespace

// SALDO sums the movements dated within the period, both ends included: credits of 100 and debits
// of 30 give 70.00. SALDO_ANTERIOR goes by IE alone and takes no notice of the dates.
Table AccountFilters::accounts(const ConfigurableLine &line, const AccountPeriod &period,
                               bool ofSocialSecurity)
{
    Parameters parameters = keyOf(line);
    parameters.push_back({u"DTI"_s, period.first});
    parameters.push_back({u"DTF"_s, period.last});
    // The test for NULL keeps entities without a type, as NULL <> 8 is not true in SQL. The
    // condition goes into the outer join and not into WHERE, so an account without such movements
    // stays in the list with a balance of 0.
    const QString entities = ofSocialSecurity ? u"E.TIPO = 8"_s : u"(E.TIPO <> 8 OR E.TIPO IS NULL)"_s;
    // One pass over the movements of each account.
    return m_connection.query(
        u"SELECT S.ID, S.ANEXO, S.EXERCICIO, S.ITEM, S.BALCO, S.TIPO, S.SUBTRAIR, P.TITCO,"
        " MAX(IIF(C.DATAE BETWEEN :DTI AND :DTF, E.TIPO, NULL)) AS TIPO_ENTIDADE,"
        " CAST(COALESCE(SUM(IIF(C.IE <= 3, COALESCE(C.CREDI, 0) - COALESCE(C.DEBIT, 0), 0)), 0)"
        " AS DOUBLE PRECISION) AS SALDO_ANTERIOR,"
        " CAST(COALESCE(SUM(IIF(C.DATAE BETWEEN :DTI AND :DTF, COALESCE(C.CREDI, 0) - COALESCE(C.DEBIT, 0),"
        " 0)), 0) AS NUMERIC(18,2)) AS SALDO"
        " FROM STN_SQL S INNER JOIN CONPLA_TCE P ON P.BALCO = S.BALCO"
        " LEFT JOIN (CONDIA_TCE C INNER JOIN TABEMPRESA E ON E.EMPRESA = C.UG AND %1) ON C.BALCO = S.BALCO"
        " WHERE S.ANEXO = :ANEXO AND S.EXERCICIO = :EXERCICIO AND S.ITEM = :ITEM AND S.TIPO IN ('U', 'S')"
        " GROUP BY S.ID, S.ANEXO, S.EXERCICIO, S.ITEM, S.BALCO, S.TIPO, S.SUBTRAIR, P.TITCO"
        " ORDER BY S.BALCO, S.ID"_s.arg(entities),
        parameters);
}

Table AccountFilters::standardAccounts(const ConfigurableLine &line)
{
    return m_connection.query(u"SELECT BALCO, TIPO FROM STN_SQL WHERE "_s + ofLine +
                                  u" AND TIPO = 'S' ORDER BY BALCO"_s,
                              keyOf(line));
}

void AccountFilters::add(const ConfigurableLine &line, const QStringList &BALCO)
{
    // The table is claimed before the highest ID is read, and both happen in the transaction of
    // the inserts. With a highest ID of 41, two accounts get 42 and 43; in an empty table MAX
    // gives NULL, toInt() makes it 0, and the first row gets 1.
    transact(m_connection, [&] {
        writeAlone(m_connection, u"STN_SQL"_s); // two stations would give the same keys
        // Databases that give keys themselves replace these.
        int ID = m_connection.value(u"SELECT MAX(ID) FROM STN_SQL"_s).toInt();
        for (const QString &account : BALCO) {
            Parameters parameters = keyOf(line);
            parameters.push_back({u"ID"_s, ++ID});
            parameters.push_back({u"BALCO"_s, account});
            m_connection.execute(u"INSERT INTO STN_SQL (ID, ANEXO, EXERCICIO, ITEM, BALCO, TIPO)"
                                 " VALUES (:ID, :ANEXO, :EXERCICIO, :ITEM, :BALCO, 'U')"_s,
                                 parameters);
        }
    });
}

// The row's TIPO decides which statement takes effect: a standard row is only marked 'E', an added
// one is deleted. The DELETE can't take what the UPDATE has just marked, and a row that is 'E'
// already stays as it is.
void AccountFilters::remove(int ID)
{
    const Parameters key = {{u"ID"_s, ID}};
    transact(m_connection, [&] {
        m_connection.execute(u"UPDATE STN_SQL SET TIPO = 'E' WHERE ID = :ID AND TIPO = 'S'"_s, key);
        m_connection.execute(u"DELETE FROM STN_SQL WHERE ID = :ID AND TIPO = 'U'"_s, key);
    });
}

void AccountFilters::setSubtracted(int ID, bool subtracted)
{
    // A row that is not subtracted gets NULL and no word of its own, so readers have to test for
    // 'SIM'.
    m_connection.execute(u"UPDATE STN_SQL SET SUBTRAIR = :SUBTRAIR WHERE ID = :ID"_s,
                         {{u"SUBTRAIR"_s, subtracted ? QVariant(u"SIM"_s) : QVariant()}, {u"ID"_s, ID}});
}

// Touches the 'E' rows of this line only; accounts that the user added stay beside the restored
// ones.
void AccountFilters::restoreStandard(const ConfigurableLine &line)
{
    m_connection.execute(u"UPDATE STN_SQL SET TIPO = 'S' WHERE "_s + ofLine + u" AND TIPO = 'E'"_s,
                         keyOf(line));
}
