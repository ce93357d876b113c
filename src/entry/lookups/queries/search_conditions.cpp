#include "entry/lookups/queries/search_conditions.h"

using namespace Qt::StringLiterals;

namespace {

// The collation that takes "educacao" for "EDUCAÇÃO".
QString readableName(const QString &column)
{
    return column + u" COLLATE WIN_PTBR"_s;
}

} // namespace

void SearchConditions::add(const QString &column, const QString &comparison, const QString &typed)
{
    if (typed.isEmpty())
        return;
    const QString name = u"TYPED%1"_s.arg(m_parameters.size());
    // Without the cast, a text longer than the column would be an error instead of a search without result.
    m_conditions << u"%1 %2 CAST(:%3 AS VARCHAR(250))"_s.arg(column, comparison, name);
    m_parameters.push_back({name, typed.left(250)});
}

void SearchConditions::codeBegins(const QString &column, const QString &typed)
{
    add(column, u"STARTING WITH"_s, typed.trimmed());
}

void SearchConditions::codeContains(const QString &column, const QString &typed)
{
    add(column, u"CONTAINING"_s, typed.trimmed());
}

void SearchConditions::codeFits(const QString &column, const QString &pattern)
{
    add(column, u"LIKE"_s, pattern.isEmpty() ? QString() : pattern + u'%');
}

void SearchConditions::nameContains(const QString &column, const QString &words)
{
    const qsizetype before = m_conditions.size();
    for (const QString &word : words.split(u';'))
        add(readableName(column), u"CONTAINING"_s, word.trimmed());
    // All words are wanted, also where the caller joins the conditions by OR.
    if (const QStringList all = m_conditions.sliced(before); all.size() > 1)
        m_conditions = m_conditions.first(before) << all.join(u" AND "_s);
}

void SearchConditions::nameBegins(const QString &column, const QString &words)
{
    add(readableName(column), u"STARTING WITH"_s, words.section(u';', 0, 0).trimmed());
    nameContains(column, words.section(u';', 1));
}
