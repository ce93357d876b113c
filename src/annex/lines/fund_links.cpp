/*
 * Turns chosen fund prefixes into an SQL condition and the parameters that go with it. The
 * constructor stores two parameters for each prefix, group before code, and include() relies on
 * that order when it pairs them again. A query that uses the condition must also be given
 * parameters().
 */
#include "annex/lines/fund_links.h"

using namespace Qt::StringLiterals;

std::vector<FundPrefix> listedFunds(const Table &list, QStringView group, QStringView code)
{
    std::vector<FundPrefix> funds;
    for (const int row : list.rows())
        funds.push_back({list.text(row, group).trimmed(), list.text(row, code).trimmed()});
    return funds;
}

FundLinks::FundLinks(const std::vector<FundPrefix> &chosen, const QString &parameter)
{
    // Names of one length: none begins like another.
    const QString name = (parameter.isEmpty() ? u"VINCULO"_s : parameter) + u"%1"_s;
    for (const FundPrefix &prefix : chosen) {
        // Without a name of its own, the first prefix gets VINCULO0000 for the group and
        // VINCULO0001 for the code, the second 0002 and 0003.
        for (const QString &text : {prefix.group, prefix.code})
            m_parameters.push_back({name.arg(m_parameters.size(), 4, 10, '0'_L1), text});
    }
}

QString FundLinks::include(const QString &table) const
{
    return include(table + ".VINGRUPO"_L1, table + ".VINCODIGO"_L1);
}

QString FundLinks::include(const QString &group, const QString &code) const
{
    // Wide, since Firebird refuses a text that is longer than the column beside it.
    const auto begins = [](const QString &column, const Parameter &typed) {
        return u"%1 STARTING WITH CAST(:%2 AS VARCHAR(255))"_s.arg(column, typed.name);
    };
    QStringList funds;
    for (std::size_t i = 0; i < m_parameters.size(); i += 2)
        funds << begins(group, m_parameters[i]) + u" AND "_s + begins(code, m_parameters[i + 1]);
    // No funds means that no row counts. The outer parentheses keep the ORs together when the
    // caller joins further conditions with AND.
    return funds.isEmpty() ? u"(1 = 0)"_s : u'(' + funds.join(" OR "_L1) + u')';
}
