#pragma once

#include <QString>

// Whether the entity's state, CADCLI.EST, is the one whose audit court the name tells.

inline bool isState(const QString &EST, const char *state)
{
    return EST.compare(QLatin1StringView(state), Qt::CaseInsensitive) == 0;
}

// Only this one minds the case.
inline bool VerificaTCE_MA(const QString &EST)
{
    return EST == QLatin1StringView("MA");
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

inline bool VerificaTCE_PA(const QString &EST)
{
    return isState(EST, "PA");
}

inline bool VerificaTCE_PR(const QString &EST)
{
    return isState(EST, "PR");
}

inline bool VerificaTCE_TO(const QString &EST)
{
    return isState(EST, "TO");
}

inline bool VerificaTCE_AL(const QString &EST)
{
    return isState(EST, "AL");
}

inline bool VerificaTCE_PE(const QString &EST)
{
    return isState(EST, "PE");
}

inline bool VerificaTCE_PI(const QString &EST)
{
    return isState(EST, "PI");
}

inline bool VerificaTCE_SE(const QString &EST)
{
    return isState(EST, "SE");
}

inline bool VerificaTCE_MG(const QString &EST)
{
    return isState(EST, "MG");
}

inline bool VerificaTCE_RS(const QString &EST)
{
    return isState(EST, "RS");
}

inline bool VerificaTCE_RO(const QString &EST)
{
    return isState(EST, "RO");
}

inline bool VerificaTCE_CE(const QString &EST)
{
    return isState(EST, "CE");
}
