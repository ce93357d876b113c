#pragma once

#include "annex/run/annex_run.h"
#include "platform/database/connection.h"
#include "rgf/annex01/return_to_limit.h"

// The way back to the limit as the accountant types it: a row for each term (TIPO "N", or "D" when the law
// doubles it) and each period in which it is printed (REF). Each entity has its own.
QString typedTrajectories(const QString &entity); // the name under which they are stored
std::vector<Field> trajectoryFields();

enum class Term { Normal, Doubled };
QString termCode(Term term);
Term chosenTerm(Connection &connection); // that the town keeps to

// The periods in which somebody reports, "1º Quadrimestre" to "2º Semestre".
QStringList periodNames();

// A new row: the limit was passed in the period in which the row is printed.
int addTrajectory(Table &trajectories, Term term, const LimitPeriod &period, const PersonnelLimits &limits);
std::optional<int> trajectoryRow(const Table &trajectories, Term term, const QString &REF);

// The period in which the limit was passed decides the two by which the expense has to come down.
void setCheckpoints(Table &trajectories, int row, Term term, const LimitPeriod &exceeded);
// The excess, what has to go of it and where that leads.
void Apurar(Table &trajectories, int row);

// The way back as it is printed: three periods with three percentages each, (a) to (i).
struct PrintedTrajectory
{
    QString title;
    std::array<LimitPeriod, 3> periods;
    std::array<double, 9> percentages;
};

PrintedTrajectory printedTrajectory(const ReturnToLimit &way, const PersonnelLimits &limits);
PrintedTrajectory printedTrajectory(const Table &typed, int row, Term term);
// The same for the court of Rondônia: one row.
Table returnToLimitForSigap(const PrintedTrajectory &trajectory);
