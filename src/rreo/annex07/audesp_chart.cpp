/*
 * Loads the expense accounts of the chart once and checks categories against them, first the exact
 * account, then the nearest one above it.
 */
#include "rreo/annex07/audesp_chart.h"

using namespace Qt::StringLiterals;

AudespChart::AudespChart(Connection &connection)
{
    const Table accounts = connection.query(u"SELECT BALCO, TIPO FROM CONPLA_TCE WHERE BALCO LIKE '3%'"_s);
    for (const int row : accounts.rows())
        m_accounts.insert(accounts.text(row, u"BALCO").trimmed(), accounts.text(row, u"TIPO") == "S"_L1);
}

AudespChart::Finding AudespChart::look(const QString &CATEC) const
{
    constexpr int withModality = 5;
    constexpr int elementEnd = 6; // of the account; behind it stands the subelement
    if (CATEC.trimmed().size() < withModality)
        return Finding::Unknown;
    QString account = u'3' + QString(CATEC).remove(u'.');
    if (const auto known = m_accounts.find(account); known != m_accounts.end())
        return *known ? Finding::TooCoarse : Finding::Valid;

    // What the chart does not tell apart stands in the next account above.
    account = account.leftJustified(9, u'0', true);
    // "3.3.90.39.05" is tried as 333903905, then as 333903900 with place at 8. If that account has
    // others below it, the finding is TooCoarse, otherwise Valid. Once place is down to 6 a digit
    // of the element is gone, and an account with others below it gives Unknown.
    qsizetype place = account.size();
    while (place > 1 && !m_accounts.contains(account))
        account[--place] = u'0';
    if (place > 1 && !m_accounts.value(account))
        return Finding::Valid;
    return place > elementEnd ? Finding::TooCoarse : Finding::Unknown;
}
