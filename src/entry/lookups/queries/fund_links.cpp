/*
 * Lists fund links with their groups in one statement, whose joins depend on whether words were
 * typed.
 */
#include "entry/lookups/queries/fund_links.h"

#include "entry/lookups/queries/search_conditions.h"

using namespace Qt::StringLiterals;

Table fundLinks(Connection &connection, const QString &words, bool onlyUsed)
{
    SearchConditions typed;
    typed.nameBegins(u"C.VINCODIGONOME"_s, words);
    // Typed words take precedence over onlyUsed and search all links. Only the limited list drops
    // codes without a group, through its INNER JOIN.
    const bool limited = typed.isEmpty() && onlyUsed;
    // UNION removes duplicates, so a link used in several of these tables still appears once.
    const QString used = u" INNER JOIN (SELECT VINGRUPO, VINCODIGO FROM RECDIS"
                         " UNION SELECT VINGRUPO, VINCODIGO FROM DESDIS"
                         " UNION SELECT VINGRUPO, VINCODIGO FROM DESCON) U"
                         " ON U.VINGRUPO = C.VINGRUPO AND U.VINCODIGO = C.VINCODIGO"_s;
    return connection.query(
        u"SELECT C.*, G.VINGRUPONOME FROM VINCODIGO C"
        " %1 JOIN VINGRUPO G ON G.VINGRUPO = C.VINGRUPO"_s.arg(limited ? u"INNER"_s : u"LEFT"_s) +
            (limited ? used : typed.where()) + u" ORDER BY C.VINGRUPO, C.VINCODIGO"_s,
        typed.parameters());
}
