/*
 * Builds the names under which results and their copies are stored.
 */
#include "annex/run/annex_run.h"

using namespace Qt::StringLiterals;

QString ownName(const QString &name, const QString &entity)
{
    if (entity.isEmpty())
        return name;
    // "X" becomes "X_CONSOLIDADO" for the consolidated town and "X_ENTIDADE2" for entity "2".
    return name + (entity == consolidatedTown ? u'_' + entity : u"_ENTIDADE"_s + entity);
}

QStringList AnnexRun::exportCopies(const QString &name) const
{
    // Without a stamp, a copy's name couldn't tell its period.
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
