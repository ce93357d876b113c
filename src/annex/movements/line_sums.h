#pragma once

#include "annex/movements/movements.h"
#include "platform/database/connection.h"

#include <map>

// The amounts of a report's lines as the database sums them, in R$ 1.
//
// A movement table is read once for all lines, whatever days they ask for: it is summed by what the
// conditions test, and the lines share these few hundred sums. Whether a condition holds stays the database's
// answer, so that LIKE and null mean what they mean to it.
class LineSums
{
public:
    struct Share
    {
        int line;
        QString column;         // where the line shows the amount; several shares of one column add up
        QString condition = {}; // for which movements; empty: for all
        Days days = {};
        int factor = 1;      // -1: takes away
        QString amount = {}; // of the rows, where it isn't the movements' own
    };

    // Conditions may name parameters.
    void read(Connection &connection, const Movements &movements, const std::vector<Share> &shares,
              const Parameters &parameters = {});
    void add(const LineSums &others);

    double amount(int line, const QString &column) const; // 0 when nothing was found

private:
    std::map<std::pair<int, QString>, double> m_amounts;
};

// A query that gives one share alone, for people who check a report: with the values of its parameters.
QString plainQuery(const Movements &movements, const LineSums::Share &share,
                   const Parameters &parameters = {});

// The condition in parentheses, its columns written with their table: "(RECDIS.CODRE LIKE '111%')".
QString qualified(QStringView condition, const QStringList &columns, const QString &table);
