#pragma once

#include <QString>

enum class Power { Executive, Chamber, Municipality };

// Shares of the net current revenue, in percent, that personnel expense must not pass.
struct PersonnelLimits
{
    double maximum;
    double prudential;
    double alert;
};

PersonnelLimits limitsOf(Power power);

// For a sheet that has the maximum in `cell` and works the others out itself: "=ROUND(B41*0.95,2)".
QString prudentialLimitFormula(const QString &cell);
QString alertLimitFormula(const QString &cell);
