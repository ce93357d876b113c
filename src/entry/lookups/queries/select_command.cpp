/*
 * Takes a SELECT apart into source, conditions, groups and order, so that conditions and an order
 * can be put in before text() joins the parts again. Words are looked for in outline(), which
 * keeps the length of the command, so that a position found there also fits the real text.
 */
#include "entry/lookups/queries/select_command.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// The text with everything in quotes and parentheses blotted out, so that words are found where they count.
QString outline(const QString &sql)
{
    QString result = sql;
    int depth = 0;
    bool quoted = false;
    for (QChar &character : result) {
        const QChar original = character;
        if (original == u'\'')
            quoted = !quoted;
        else if (!quoted && original == u'(')
            ++depth;
        // The closing quote has already switched `quoted` off, hence the test of the character
        // itself; a closing parenthesis lowers the depth only after this. So "a = 'x' or (b)"
        // becomes "a = ### or ###". A doubled quote inside a text closes and opens it again, which
        // does no harm.
        if (quoted || depth > 0 || original == u'\'')
            character = u'#';
        if (!quoted && original == u')')
            --depth;
    }
    return result;
}

QRegularExpressionMatch find(const QString &sql, const QString &pattern)
{
    return QRegularExpression(pattern, QRegularExpression::CaseInsensitiveOption).match(outline(sql));
}

// Takes the part that these words begin off the end of the command.
QString cutFrom(QString &sql, const QString &words)
{
    // Words inside a subquery in parentheses don't match, so only the outer command is cut.
    // Without a match, `sql` stays whole.
    const QRegularExpressionMatch found = find(sql, u"\\b%1\\b"_s.arg(words));
    if (!found.hasMatch())
        return {};
    const QString part = sql.mid(found.capturedEnd()).trimmed();
    sql = sql.left(found.capturedStart()).trimmed();
    return part;
}

const QString tableAndAlias = u"\\bfrom\\s+(\\w+)(?:\\s+(?:as\\s+)?(\\w+))?"_s;

} // namespace

SelectCommand::SelectCommand(const QString &text)
    : m_source(text.trimmed())
{
    // From the last part to the first, as each cut takes everything up to the end: cutting at
    // "where" first would carry the groups and the order along. A HAVING stays with the groups.
    m_order = cutFrom(m_source, u"order\\s+by"_s);
    m_groups = cutFrom(m_source, u"group\\s+by"_s);
    m_conditions = cutFrom(m_source, u"where"_s);
}

QString SelectCommand::table() const
{
    return find(m_source, tableAndAlias).captured(1).toLower();
}

QString SelectCommand::prefix() const
{
    // The word after the table may as well belong to a join.
    const QString alias = find(m_source, tableAndAlias).captured(2).toLower();
    // In "from foncodigo inner join" the second word is "inner". No "inner." follows anywhere, so
    // the table's name is the prefix.
    const bool isUsed = !alias.isEmpty() && find(text(), u"\\b%1\\."_s.arg(alias)).hasMatch();
    return isUsed ? alias : table();
}

QString SelectCommand::adapted(const QString &columns) const
{
    const QRegularExpression ownName(u"\\b%1\\."_s.arg(table()), QRegularExpression::CaseInsensitiveOption);
    QStringList parts = columns.split(u'\''); // every second one stands in quotes
    for (qsizetype i = 0; i < parts.size(); i += 2)
        parts[i].replace(ownName, prefix() + u'.');
    return parts.join(u'\'');
}

void SelectCommand::addCondition(const QString &condition)
{
    // The parentheses keep an OR on either side from reaching over the AND: "a = 1 OR b = 2" and
    // "c = 3" give "(a = 1 OR b = 2) AND (c = 3)". Passing both texts to arg() at once leaves a
    // "%1" inside them alone.
    if (!condition.trimmed().isEmpty())
        m_conditions = m_conditions.isEmpty() ? condition : u"(%1) AND (%2)"_s.arg(m_conditions, condition);
}

QString SelectCommand::text() const
{
    QString sql = m_source;
    const auto add = [&sql](const QString &words, const QString &part) {
        if (!part.isEmpty())
            sql += words + part;
    };
    add(u" WHERE "_s, m_conditions);
    add(u" GROUP BY "_s, m_groups);
    add(u" ORDER BY "_s, m_order);
    return sql;
}
