/*
 * Collects the amounts of an annex's lines from the database, many in one query, and keeps them by
 * line and column. Reads add to what is stored, so a line may draw on several sources.
 */
#include "annex/lines/line_sums.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

QString sqlDate(QDate date)
{
    return date.toString(u"''dd.MM.yyyy''"_s);
}

QString qualified(QStringView condition, const QStringList &columns, const QString &alias)
{
    const QRegularExpression names(u"\\b(%1)\\b"_s.arg(columns.join(u'|')));
    // The word boundaries leave a longer name that contains a listed one alone: GRUPO isn't
    // replaced within VINGRUPO.
    return u'(' + condition.toString().replace(names, alias + u".\\1"_s) + u')';
}

void LineSums::read(Connection &connection, const QString &movements, const std::vector<Share> &shares)
{
    if (shares.empty())
        return;
    QStringList columns;
    for (const Share &share : shares)
        columns << u"SUM(IIF(%1, %2, 0))"_s.arg(share.condition, share.amount);
    const Table sums = connection.query(u"SELECT "_s + columns.join(u", "_s) + u" FROM "_s + movements);
    // Sums without grouping always return one row; over no movements they are null and count as 0.
    const int row = sums.firstRow().value();
    int column = 0;
    // Results are taken by position, so this loop must follow the order in which the columns were
    // listed.
    for (const Share &share : shares)
        m_amounts[{share.line, share.column}] += sums.value(row, column++).toDouble();
}

double LineSums::amount(int line, const QString &column) const
{
    const auto found = m_amounts.find({line, column});
    return found == m_amounts.end() ? 0 : found->second;
}
