#pragma once

#include <QString>

// Whether the entity's state, CADCLI.EST, is the one whose audit court the name tells.

inline bool isState(const QString &EST, const char *state)
{
    return EST.compare(QLatin1StringView(state), Qt::CaseInsensitive) == 0;
}

inline bool VerificaTCE_MT(const QString &EST)
{
    return isState(EST, "MT");
}

inline bool VerificaTCE_RR(const QString &EST)
{
    return isState(EST, "RR");
}

inline bool VerificaTCE_PB(const QString &EST)
{
    return isState(EST, "PB");
}

// Only this one minds the case.
inline bool VerificaTCE_MA(const QString &EST)
{
    return EST == QLatin1StringView("MA");
}
