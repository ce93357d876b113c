#pragma once

#include "platform/base/errors.h"

#include <QDeadlineTimer>
#include <QEventLoop>
#include <QRandomGenerator>
#include <QTimer>

// Somebody else holds what was to be written. No transaction waits for that inside the database: insist()
// tries again, so let this pass where other errors are caught.
class Occupied : public DatabaseError
{
    using DatabaseError::DatabaseError;
};

// Tries until nobody else holds what the attempt wants to have; gives up with an Error after half a minute.
template <typename Attempt>
auto insist(Attempt attempt)
{
    const QDeadlineTimer patience(std::chrono::seconds(30));
    for (;;) {
        try {
            return attempt();
        } catch (const Occupied &) {
            if (patience.hasExpired())
                throw Error(
                    QStringLiteral("Outra estação de trabalho está gravando os mesmos dados e não termina.\r"
                                   "Tente novamente em alguns minutos."));
        }
        // Windows paint meanwhile; what the user types and clicks waits too.
        QEventLoop pause;
        QTimer::singleShot(QRandomGenerator::global()->bounded(10, 50), &pause, &QEventLoop::quit);
        pause.exec(QEventLoop::ExcludeUserInputEvents);
    }
}
