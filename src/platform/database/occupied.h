#pragma once

#include "platform/base/errors.h"

#include <QElapsedTimer>
#include <QObject>

#include <memory>

// Somebody else holds what was to be written. No transaction waits for that inside the database: insist()
// tries again, so let this pass where other errors are caught.
class Occupied : public DatabaseError
{
    using DatabaseError::DatabaseError;
};

// What is left of it between attempts that find the same thing occupied.
class Patience
{
public:
    // Lets a moment pass. Windows paint meanwhile; what the user types and clicks waits too, and after a
    // second a notice says why. Throws an Error half a minute after the first time.
    void pause();

private:
    QElapsedTimer m_waiting;
    std::unique_ptr<QObject> m_notice;
};

// Tries until nobody else holds what the attempt wants to have, or until patience ends.
template <typename Attempt>
auto insist(Attempt attempt)
{
    Patience patience;
    for (;;) {
        try {
            return attempt();
        } catch (const Occupied &) {
            // Its owner may be ready in a moment.
        }
        patience.pause();
    }
}
