/*
 * Builds and runs the queries whose rows feed the annex, and returns each result with its SQL
 * text. cashScope settles whose money counts; isShown turns that into a condition, which each
 * query applies to its own entity column. The rows start with the same six destination columns and
 * are sorted by them.
 */
#include "rgf/annex05/cash_sources.h"

#include "annex/movements/movements.h"
#include "frame/data/entity_kind.h"

using namespace Qt::StringLiterals;

namespace {

// Here entity is the name of a column, not a value. The field only takes precedence over without,
// and 1 = 1 keeps the WHERE clause valid when neither is set. With without at 3 the condition is
// also true for a null entity, which a plain <> 3 would drop.
QString isShown(const CashScope &scope, const QString &entity)
{
    if (scope.only)
        return u"%1 = %2"_s.arg(entity).arg(*scope.only);
    // What belongs to no entity is not the chamber's.
    return scope.without ? u"%1 IS DISTINCT FROM %2"_s.arg(entity).arg(*scope.without) : u"1 = 1"_s;
}

CashSource read(Connection &connection, const QString &query)
{
    return {query, connection.query(query)};
}

// Supplies columns 1 to 11 of the queries that use it. Their GROUP BY and ORDER BY go by position,
// so adding or moving a column here means renumbering them.
const QString ofCommitment =
    u"DESPES.VINGRUPO, DESPES.VINCODIGO, DESPES.FRI FONINDUSO, DESPES.FRG FONGRUPO, DESPES.FRC FONCODIGO,"
    " DESPES.FONRO, DESDIS.FONINDUSO L_FONINDUSO, DESDIS.FONGRUPO L_FONGRUPO, DESDIS.FONCODIGO L_FONCODIGO,"
    " DESDIS.FONRO L_FONRO, TABEMPRESA.TIPO ENTIDADE"_s;

} // namespace

CashScope cashScope(Connection &connection, const QString &entity)
{
    const QString client = connection.value(u"SELECT EMPRESA FROM CADCLI"_s).toString();
    // Tested first, so a chamber's installation gets its own money alone even when the run asks
    // for consolidatedTown.
    if (isChamber(connection, client))
        return {.only = client.toInt()};
    if (entity == consolidatedTown)
        return {};
    if (!entity.isEmpty())
        return {.only = entity.toInt()};
    // Of several entities with TIPO 2 only the one with the lowest number is left out; if there is
    // none, nothing is.
    const QVariant chamber =
        connection.value(u"SELECT FIRST 1 EMPRESA FROM TABEMPRESA WHERE TIPO = 2 ORDER BY EMPRESA"_s);
    return chamber.isNull() ? CashScope{} : CashScope{.without = chamber.toInt()};
}

// Movements are summed per account before the joins, as credits less debits with nulls as zero:
// credits of 500 and 300 and a debit of 200 give 600. The left join keeps accounts whose entity is
// not in TABEMPRESA.
CashSource accountBalances(Connection &connection, const CashScope &scope)
{
    return read(connection,
                u"SELECT D.VINGRUPO, D.VINCODIGO, D.FONINDUSO, D.FONGRUPO, D.FONCODIGO, D.FONRO,"
                " TABEMPRESA.TIPO ENTIDADE, SUM(M.VALOR) VALOR"
                " FROM (SELECT CONTA, CONTAD, SUM(COALESCE(CREDI, 0) - COALESCE(DEBIT, 0)) VALOR FROM ORDCAI"
                " GROUP BY CONTA, CONTAD) M"
                " INNER JOIN DESCON ON DESCON.CONTA = M.CONTA"
                " INNER JOIN DESCON_DETALHE D ON D.CONTA = M.CONTA AND D.CONTAD = M.CONTAD"
                " LEFT JOIN TABEMPRESA ON TABEMPRESA.EMPRESA = DESCON.EMPRESA"
                " WHERE %1 GROUP BY 1, 2, 3, 4, 5, 6, 7 ORDER BY 1, 2, 3, 4, 5, 6, 7"_s.arg(
                    isShown(scope, u"DESCON.EMPRESA"_s)));
}

// These rows carry a destination but no amount. A commitment with a null link equals no account's
// link, so NOT EXISTS keeps it.
CashSource linksWithoutAccount(Connection &connection, const CashScope &scope)
{
    return read(connection,
                u"SELECT DISTINCT %1"
                " FROM (SELECT DISTINCT FICHA, VINGRUPO, VINCODIGO, FRI, FRG, FRC, FONRO FROM DESPES) DESPES"
                " INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA"
                " LEFT JOIN TABEMPRESA ON TABEMPRESA.EMPRESA = DESDIS.EMPRESA"
                " WHERE NOT EXISTS (SELECT 1 FROM DESCON WHERE DESCON.VINGRUPO = DESPES.VINGRUPO"
                " AND DESCON.VINCODIGO = DESPES.VINCODIGO) AND %2 ORDER BY 1, 2, 3, 4, 5, 6"_s.arg(
                    ofCommitment, isShown(scope, u"DESDIS.EMPRESA"_s)));
}

// The entry's own ISF decides; when it is null or empty, the indicator in CONPLA_TCE does, so the
// joins from journal have to bring that table in.
CashSource heldForOthers(Connection &connection, const CashScope &scope)
{
    const Movements entries = journal();
    return read(connection,
                u"SELECT M.VINGRUPO, M.VINCODIGO, M.FONINDUSO, M.FONGRUPO, M.FONCODIGO, M.FONRO,"
                " TABEMPRESA.TIPO ENTIDADE, SUM(M.VALOR) VALOR"
                " FROM (SELECT BALCO, UG, ISF, VINGRUPO, VINCODIGO, FONINDUSO, FONGRUPO, FONCODIGO, FONRO,"
                " SUM(%1) VALOR FROM %2 WHERE BALCO STARTING WITH '2188'"
                " GROUP BY 1, 2, 3, 4, 5, 6, 7, 8, 9) M%3"
                " WHERE COALESCE(NULLIF(M.ISF, ''), CONPLA_TCE.IDENTIFICADOR_SUP_FINAN) = 'F' AND %4"
                " GROUP BY 1, 2, 3, 4, 5, 6, 7 ORDER BY 1, 2, 3, 4, 5, 6, 7"_s.arg(
                    entries.amount, entries.rows, entries.joins, isShown(scope, u"M.UG"_s)));
}

// Takes what is unpaid on 31 December of the exercise. The eleven shared columns plus CARREGADO,
// ORCAMENTO and ANO make up the fourteen grouped positions, and the three sums follow them.
CashSource unpaidCommitments(Connection &connection, const CashScope &scope, int exercise)
{
    const Movements unpaid = stillToPay(QDate(exercise, 12, 31));
    return read(
        connection,
        u"SELECT %1, IIF(DESDIS.BALCO STARTING WITH '3211', 1, 0) CARREGADO,"
        " IIF(DESDIS.EXTRA = 'N', 1, 0) ORCAMENTO, EXTRACT(YEAR FROM DESPES.DATAE) ANO,"
        " SUM(M.PROCESSADO) PROCESSADO, SUM(M.NPROCESSADO) NPROCESSADO, SUM(M.APAGAR) APAGAR FROM %2 M%3"
        " LEFT JOIN TABEMPRESA ON TABEMPRESA.EMPRESA = DESDIS.EMPRESA WHERE %4"
        " GROUP BY 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14 ORDER BY 1, 2, 3, 4, 5, 6"_s.arg(
            ofCommitment, unpaid.rows, unpaid.joins, isShown(scope, u"DESDIS.EMPRESA"_s)));
}
