/*
 * Sums movements for many shares with one statement and keeps the amounts by line and column.
 * read() registers the condition and the sum of each share with a SumStatement, runs it and deals
 * the rows of the result out to the shares. Amounts pile up over calls of read() and add(), so a
 * fresh start needs a new object.
 */
#include "annex/movements/line_sums.h"

#include "annex/movements/sum_statement.h"
#include "platform/base/sql_text.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

void LineSums::read(Connection &connection, const Movements &movements, const std::vector<Share> &shares,
                    const Parameters &parameters)
{
    if (shares.empty())
        return;
    SumStatement statement(movements);
    std::vector<std::pair<int, int>> places; // of each share's condition and sum
    places.reserve(shares.size());
    // The numbers returned here are positions in the result, so the text is asked for only after
    // all shares are registered.
    for (const Share &share : shares)
        places.emplace_back(statement.condition(share.condition), statement.sum(share.days, share.amount));

    const Table sums = connection.query(statement.text(), parameters);
    std::vector<double> amounts(shares.size());
    for (const int row : sums.rows()) {
        const std::vector<QVariant> &values = sums.values(row);
        const QString met = values.front().toString();
        for (std::size_t i = 0; i < shares.size(); ++i) {
            const auto [condition, sum] = places[i];
            // The first value has one character for each condition, and the sums come after it.
            // With condition 2 and sum 1, a row that starts with "101" adds its values[2].
            if (met[condition] == u'1')
                amounts[i] += values[static_cast<std::size_t>(sum) + 1].toDouble();
        }
    }
    // Shares of 100 with factor 1 and 30 with factor -1 on the same line and column leave 70.
    for (std::size_t i = 0; i < shares.size(); ++i)
        m_amounts[{shares[i].line, shares[i].column}] += shares[i].factor * amounts[i];
}

void LineSums::add(const LineSums &others)
{
    for (const auto &[place, amount] : others.m_amounts)
        m_amounts[place] += amount;
}

double LineSums::amount(int line, const QString &column) const
{
    const auto found = m_amounts.find({line, column});
    return found == m_amounts.end() ? 0 : found->second;
}

QString plainQuery(const Movements &movements, const LineSums::Share &share, const Parameters &parameters)
{
    QString query = SumStatement(movements).plain(share);
    for (const Parameter &parameter : parameters) {
        const QString value = quoted(parameter.value.toString());
        // The cast goes first: once the bare name was replaced inside it, this text would no
        // longer be found.
        query.replace(u"CAST(:%1 AS VARCHAR(255))"_s.arg(parameter.name), value);
        query.replace(u':' + parameter.name, value);
    }
    return query;
}

QString qualified(QStringView condition, const QStringList &columns, const QString &table)
{
    // The word boundaries leave longer names alone: FICHA doesn't match in FICHADEDUZ. The
    // parentheses keep an OR together when the condition is joined to others.
    const QRegularExpression names(u"\\b(%1)\\b"_s.arg(columns.join(u'|')));
    return u'(' + condition.toString().replace(names, table + u".\\1"_s) + u')';
}
