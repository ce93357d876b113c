/*
 * Gives each power's limits in percent: prudential is 95% of the maximum, alert 90%.
 */
#include "rgf/annex01/personnel_scope.h"

PersonnelLimits limitsOf(Power power)
{
    switch (power) {
    case Power::Chamber:
        return {6, 5.7, 5.4};
    case Power::Municipality:
        return {60, 57, 54};
    case Power::Executive:
        break;
    }
    return {54, 51.3, 48.6};
}
