/*
 * Joins a field and a list of search terms into SQL conditions. MontaFiltroOR() and
 * MontaFiltroAND() share termsOf(), while MontaFiltroLike() edits the list as one text. The field
 * goes in as it stands; only the terms have their quotes doubled.
 */
#include "frame/routines/sql_filters.h"

#include "platform/base/sql_text.h"

#include <QStringList>

using namespace Qt::StringLiterals;

namespace {

QStringList termsOf(const QString &list)
{
    // An empty list still gives one term, a bare "%".
    QStringList terms = quotesDoubled(list).toUpper().split(u';');
    for (QString &term : terms)
        term = term.trimmed() + u'%';
    return terms;
}

} // namespace

QString MontaFiltroOR(const QString &field, const QString &list)
{
    QStringList conditions;
    for (const QString &term : termsOf(list))
        conditions << u'(' + field + u" like '"_s + term + u"')"_s;
    return conditions.join(u" OR "_s).trimmed();
}

QString MontaFiltroAND(const QString &field, const QString &list)
{
    QStringList conditions;
    for (const QString &term : termsOf(list)) {
        // "ana;silva" gives 'ANA%' for the first term and '%SILVA%' for the second.
        const QString start = conditions.isEmpty() ? QString() : u"%"_s;
        conditions << u"(Upper("_s + field + u") like '"_s + start + term + u"')"_s;
    }
    return u' ' + conditions.join(u" AND "_s);
}

QString MontaFiltroLike(const QString &list, const QString &field)
{
    // The added blank lets a field that ends in NOT match; exclusions need AND, since the value
    // must differ from every term.
    const QString connector = (field + u' ').contains(" NOT "_L1, Qt::CaseInsensitive) ? u"AND"_s : u"OR"_s;
    // Takes the place of each ";": it closes one quoted term and opens the next condition.
    const QString between = u"' "_s + connector + u' ' + field + u" like'"_s;
    return u" and ("_s + field + u" like '"_s + quotesDoubled(list).replace(u';', between) + u"')"_s;
}

QString AjustaFiltroRecDis(const QString &condition)
{
    // Upper case comes first, so the removals below find their words however they were typed.
    QString result = condition.toUpper();
    result.remove(u"AND"_s).remove(u'(').remove(u')').replace(u"RECDIS."_s, u"R."_s);
    return u" AND ("_s + result.trimmed() + u") "_s;
}
