/*
 * Queries the units in TABUNIDADE, either by what was typed or by the rights kept in PERMISSAO.
 * The caller's entityFilter supplies a piece of SQL that starts with the given connector, which is
 * why the first search opens with a condition that is true for every row.
 */
#include "entry/lookups/queries/budget_units.h"

#include "entry/lookups/queries/search_conditions.h"

using namespace Qt::StringLiterals;

Table budgetUnits(Connection &connection, const QString &code, const QString &name,
                  const EntityFilter &entityFilter)
{
    SearchConditions typed;
    typed.codeBegins(u"CODLO"_s, code);
    typed.nameContains(u"NOME"_s, name);
    // AND binds tighter than OR. Without the parentheses, a unit that fits the name would be found
    // even outside the entity.
    const QString either = typed.isEmpty() ? QString() : u" AND (%1)"_s.arg(typed.text(u" OR "_s));
    return connection.query(u"SELECT CODLO, PODER, ORGAO, UNIDADE, NOME, CODLO AS CODIGO, NOME AS DESCRICAO"
                            " FROM TABUNIDADE WHERE 1 = 1"_s +
                                entityFilter({}, u"AND"_s) + either + u" ORDER BY CODLO"_s,
                            typed.parameters());
}

std::optional<Table> permittedUnits(Connection &connection, const QString &user,
                                    const EntityFilter &entityFilter)
{
    const Parameters code = {{u"CODIGO"_s, user}};
    const QString ofUser = user.isEmpty() ? QString() : u" AND CODIGO = :CODIGO"_s;
    const QVariant limited = connection.value(
        u"SELECT FIRST 1 1 FROM PERMISSAO WHERE MODULO = 'ORCAMENTO'"_s + ofUser + entityFilter({}, u"AND"_s),
        code);
    if (limited.isNull())
        return std::nullopt;
    // DISTINCT is needed because a unit joins with each of its rows in DESORC. A limited user
    // without any 'ORCAME_UNI' row gets an empty table, which differs from the nullopt above.
    return connection.query(
        u"SELECT DISTINCT U.CODLO, U.NOME AS NOME_UNIDADE FROM TABUNIDADE U"
        " INNER JOIN DESORC D ON D.DB = U.DB AND D.CODLO = U.CODLO"
        " INNER JOIN PERMISSAO P ON P.DB = U.DB AND P.OPCAO = U.CODLO AND P.MODULO = 'ORCAME_UNI'"
        " AND P.CODIGO = :CODIGO ORDER BY U.CODLO"_s,
        code);
}
