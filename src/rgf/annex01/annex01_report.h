#pragma once

#include "annex/run/annex_run.h"
#include "rgf/annex01/trajectory.h"

// The way back to the limit as it is printed: three periods with three percentages each, (a) to (i).
struct PrintedTrajectory
{
    QString title;
    std::array<QString, 3> periods; // "2016\n1º Quadrimestre"
    std::array<double, 9> percentages;
};

PrintedTrajectory printedTrajectory(const ReturnToLimit &way, const PersonnelLimits &limits);
PrintedTrajectory printedTrajectory(const Table &typed, int row, Term term);

// What the pages say beside the amounts.
struct PersonnelPage
{
    PersonnelScope scope;
    PersonnelWindow window;
    QString city;
    std::optional<PrintedTrajectory> trajectory = {};
    bool withRevenueByMonth = false; // "Mostrar Resumo com Indice da Apuração Mensal"

    QString months() const; // "Mai/2015 a Abr/2016"
};

// A quadrimester or semester.
Report personnelReport(const Table &statement, const AnnexRun &run, const PersonnelPage &page);
// The twelve months that end with one.
Report monthlyPersonnelReport(const Table &months, const AnnexRun &run, const PersonnelPage &page);
