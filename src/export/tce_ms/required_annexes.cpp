/*
 * Looks up which annexes a period calls for in a fixed table. The entity, the population class and
 * the kind of period are joined to one key, and the reference within the year picks among the
 * entries with that key. The form uses the answer to decide whether a file can be made.
 */
#include "export/tce_ms/required_annexes.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

struct Requirement
{
    QStringView who;        // and for which kind of period
    QStringView references; // "*": any other
    QStringView annexes;
};

constexpr QStringView all = u"I,II,III,IV,V,VI,VII,VIII,IX,X,XI,XII,XIII,XIV";
// Lacks IX, X and XI, which towns have to deliver with the sixth bimester only.
constexpr QStringView withoutYearly = u"I,II,III,IV,V,VI,VII,VIII,XII,XIII,XIV";

// The first entry that fits holds.
constexpr Requirement requirements[] = {
    {u"CAM|INF|QUA", u"1,2", u"I"},
    {u"CAM|INF|QUA", u"*", u"I,V,VI,VII"},
    {u"CAM|SUP|QUA", u"1,2", u"I"},
    {u"CAM|SUP|QUA", u"*", u"I,V,VI,VII"},
    {u"CAM|INF|SEM", u"1", u"I"},
    {u"CAM|INF|SEM", u"*", u"I,V,VI,VII"},
    {u"PRE|INF|BIM", u"1,2,4,5", u"I,II,VIII,XII"},
    {u"PRE|INF|BIM", u"3", withoutYearly},
    {u"PRE|INF|BIM", u"6", all},
    {u"PRE|SUP|BIM", u"1,2,3,4,5", withoutYearly},
    {u"PRE|SUP|BIM", u"6", all},
    {u"PRE|INF|QUA", u"1,2", u"I,II,III,IV,VII"},
    {u"PRE|INF|QUA", u"3", u"I,II,III,IV,V,VI,VII"},
    {u"PRE|SUP|QUA", u"1,2", u"I,II,III,IV,VI"},
    {u"PRE|SUP|QUA", u"3", u"I,II,III,IV,V,VI"},
    {u"PRE|INF|SEM", u"1", u"I,II,III,IV,VII"},
    {u"PRE|INF|SEM", u"2", u"I,II,III,IV,V,VI,VII"},
};

} // namespace

QStringList requiredAnnexes(const LrfPeriod &period)
{
    const QString who = period.TipoENT + u'|' + period.TipoPOP + u'|' + period.TipoPER;
    // The order of the table matters: for a chamber's second "QUA" the entry "1,2" is met before
    // "*", which would fit too but asks for more.
    const auto found = std::ranges::find_if(requirements, [&](const Requirement &entry) {
        return entry.who == who &&
               (entry.references == u"*" || entry.references.split(u',').contains(period.TipoREF));
    });
    // A combination that isn't in the table, such as "PRE|SUP|SEM", requires nothing and gives an
    // empty list.
    return found == std::end(requirements) ? QStringList() : found->annexes.toString().split(u',');
}
