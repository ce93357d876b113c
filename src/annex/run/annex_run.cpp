#include "annex/run/annex_run.h"

using namespace Qt::StringLiterals;

QStringList AnnexRun::exportCopies(const QString &name) const
{
    if (period.stamp.isEmpty())
        return {};
    const QString copy = period.stamp + u'_' + name;
    QStringList names{copy + "_SICONFI"_L1};
    if (forSigap)
        names << copy + "_SIGAP"_L1;
    return names;
}

QStringList AnnexRun::sigapCopy(const QString &name) const
{
    return forSigap ? QStringList(period.stamp + u'_' + name) : QStringList();
}
