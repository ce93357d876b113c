#pragma once

#include "platform/database/connection.h"

#include <QHash>

// The expense accounts of São Paulo's AUDESP, by which that court checks the category of a commitment.
class AudespChart
{
public:
    enum class Finding {
        Valid,
        TooCoarse, // the account has accounts below it, one of which has to be told
        Unknown
    };

    explicit AudespChart(Connection &connection);

    Finding look(const QString &CATEC) const; // "3.3.90.39.05"

private:
    QHash<QString, bool> m_accounts; // whether others stand below it
};
