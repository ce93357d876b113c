/*
 * Collects shares under the movements they ask for, then reads each group with one call, which
 * makes one step of progress.
 */
#include "annex/movements/line_readings.h"

void LineReadings::add(const Movements &movements, const LineSums::Share &share)
{
    // Movements are compared by value, so equal ones built separately still share a reading.
    const auto known = std::ranges::find(m_readings, movements, &Reading::movements);
    if (known == m_readings.end())
        m_readings.push_back({movements, {share}});
    else
        known->shares.push_back(share);
}

LineSums LineReadings::read(Connection &connection, const Parameters &parameters, Progress &progress) const
{
    LineSums sums;
    progress.start(static_cast<int>(m_readings.size()));
    for (const Reading &reading : m_readings) {
        sums.read(connection, reading.movements, reading.shares, parameters);
        progress.step();
    }
    return sums;
}
