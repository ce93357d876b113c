#pragma once

#include "platform/data/table.h"
#include "rgf/annex01/personnel_scope.h"

// Who spends more on personnel than the maximum allows has two periods to come back, at least a third of the
// way in the first one.

// A quadrimester or semester of an exercise.
struct LimitPeriod
{
    enum Kind { Quadrimester, Semester };

    Kind kind;
    int year;
    int number;

    LimitPeriod plus(int periods) const;
    QString name() const; // "2º Quadrimestre"
    QString code() const; // in the stored percentages: "QUA", "SEM"

    static LimitPeriod named(const QString &name, int year);
};

// Each period's share of personnel expense in the revenue, a row each: ANO, TIPO, PERIODO, TRCL, TDP, PERC,
// and SIT, whether it passed the maximum. Always in R$ 1. Each entity has its own.
inline const QString personnelShares = QStringLiteral("RGF_ANEXO01_TPD");
std::vector<Field> personnelSharesFields();
// An older version knew quadrimesters alone.
Table withPeriodKinds(const Table &shares);
// Rows of earlier exercises as last year's own table has them now, if it can be read.
Table withEarlierYears(const std::optional<Table> &shares, const std::optional<Table> &lastYears,
                       int exercise);
std::optional<int> shareRow(const Table &shares, const LimitPeriod &period);
void writeShare(Table &shares, const LimitPeriod &period, double revenue, double expense, double share,
                const PersonnelLimits &limits);

// The way back as the annex shows it, from the stored percentages: three periods from the oldest of the last
// three that passed the maximum.
struct ReturnToLimit
{
    std::optional<LimitPeriod> exceeded; // nothing: none of them did
    double OcorrPercDTP = 0;
    double OcorrQuadExcedente = 0;
    double Quad1Redutor = 0;
    double Quad1Lim = 0;
    double Quad1PercDTP = 0;
    double Quad2Redutor = 0;
    double Quad2PercDTP = 0;

    bool isWorthChecking() const; // the user ought to look at the way back
};

ReturnToLimit returnToLimit(const Table &shares, const LimitPeriod &current, const PersonnelLimits &limits);
