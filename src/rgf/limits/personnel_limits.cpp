/*
 * Derives the prudential and the alert limit from the maximum, as numbers and as sheet formulas,
 * both from the same two shares.
 */
#include "rgf/limits/personnel_limits.h"

using namespace Qt::StringLiterals;

namespace {

// In percent of the maximum.
constexpr int prudentialShare = 95;
constexpr int alertShare = 90;

QString formula(const QString &cell, int share)
{
    // The share is pasted behind "0.", so it must have two digits: 95 gives 0.95, but 5 would give
    // 0.5.
    return u"=ROUND(%1*0.%2,2)"_s.arg(cell).arg(share);
}

} // namespace

PersonnelLimits limitsOf(Power power)
{
    const double maximum = power == Power::Chamber ? 6 : power == Power::Municipality ? 60 : 54;
    return {maximum, maximum * prudentialShare / 100, maximum * alertShare / 100};
}

QString prudentialLimitFormula(const QString &cell)
{
    return formula(cell, prudentialShare);
}

QString alertLimitFormula(const QString &cell)
{
    return formula(cell, alertShare);
}
