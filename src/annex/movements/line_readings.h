#pragma once

#include "annex/movements/line_sums.h"
#include "platform/base/progress.h"

// What the lines of a report ask of the books. What several ask of the same movements is read together.
class LineReadings
{
public:
    void add(const Movements &movements, const LineSums::Share &share);
    LineSums read(Connection &connection, const Parameters &parameters, Progress &progress) const;

private:
    struct Reading
    {
        Movements movements;
        std::vector<LineSums::Share> shares;
    };

    std::vector<Reading> m_readings;
};
