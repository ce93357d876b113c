/*
 * Sums a movement table for many lines in one query, with a column for each share, and keeps the
 * results by line and column.
 */
#include "rreo/annex01/balance_sums.h"

using namespace Qt::StringLiterals;

void BalanceSums::read(Connection &connection, const QString &movements, const std::vector<Share> &shares)
{
    // Without shares the SELECT would have no columns.
    if (shares.empty())
        return;
    QStringList columns;
    for (const Share &share : shares)
        columns << u"SUM(IIF(%1, %2, 0))"_s.arg(share.condition, share.amount);
    const Table sums = connection.query(u"SELECT "_s + columns.join(u", "_s) + u" FROM "_s + movements);
    // Sums without GROUP BY give one row even from an empty table.
    const int row = sums.firstRow().value();
    int column = 0;
    // Results are matched by position, in the order of the shares.
    for (const Share &share : shares)
        m_amounts[{share.line, share.column}] += sums.value(row, column++).toDouble();
}

double BalanceSums::amount(int line, const QString &column) const
{
    const auto found = m_amounts.find({line, column});
    return found == m_amounts.end() ? 0 : found->second;
}
