/*
 * Derives what the files of a run share from the kind of its period and its last day, and finds
 * stored copies by putting the period's stamp before their names.
 */
#include "export/sigap/records/sigap_run.h"

using namespace Qt::StringLiterals;

const Table &SigapRun::copy(const QString &name) const
{
    return source.require(period.stamp + u'_' + name);
}

int SigapRun::number() const
{
    switch (period.kind) {
    case RunPeriod::Kind::Bimester:
        // April is 4 / 2, the second bimester.
        return period.last.month() / 2;
    case RunPeriod::Kind::Quadrimester:
        return period.last.month() / 4;
    case RunPeriod::Kind::Semester:
        return period.last.month() / 6;
    default:
        return period.last.month();
    }
}

QString SigapRun::Periodo() const
{
    switch (period.kind) {
    case RunPeriod::Kind::Quadrimester:
        // The second quadrimester is 6 + 2 = 8, and the semesters follow with 10 and 11.
        return QString::number(6 + number());
    case RunPeriod::Kind::Semester:
        return QString::number(9 + number());
    default:
        return {};
    }
}

QString SigapRun::MesAnoMovimento() const
{
    return period.last.toString(Qt::ISODate);
}
