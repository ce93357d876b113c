#pragma once

#include "annex/movements/line_sums.h"
#include "platform/database/connection.h"

#include <QDate>

#include <map>

// The amounts of a report's lines as the database sums them.
//
// A movement table is read once for all lines, already summed by what their conditions test. Choosing among
// these few hundred sums stays the database's work, so that LIKE and null mean what they mean to it.
class BalanceSums
{
public:
    struct Share
    {
        int line;
        QString column;    // where the line shows the amount; several shares of one column add up
        QString amount;    // which amount of a movement counts
        QString condition; // for which movements
    };

    // `movements` is what follows FROM.
    void read(Connection &connection, const QString &movements, const std::vector<Share> &shares);

    double amount(int line, const QString &column) const; // 0 when nothing was found

private:
    std::map<std::pair<int, QString>, double> m_amounts;
};
