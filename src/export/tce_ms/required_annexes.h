#pragma once

#include <QStringList>

// What a file of the court is for: "PRE" or "CAM", "INF" or "SUP" to 50 thousand inhabitants, "BIM", "QUA" or
// "SEM", and which of them in the year.
struct LrfPeriod
{
    QString TipoENT;
    QString TipoPOP;
    QString TipoPER;
    QString TipoREF;
};

// The annexes that the court requires then, as "XII": of the RREO for a bimester, else of the RGF.
QStringList requiredAnnexes(const LrfPeriod &period);
