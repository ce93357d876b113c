#pragma once

#include "annex/run/annex_run.h"
#include "rgf/annex01/trajectory.h"

// What the pages say beside the amounts.
struct PersonnelPage
{
    PersonnelScope scope;
    PersonnelWindow window;
    QString city;
    bool committed = false; // the amounts are what was committed, and not what was liquidated
    std::optional<PrintedTrajectory> trajectory = {};
    bool withRevenueByMonth = false; // "Mostrar Resumo com Indice da Apuração Mensal"

    QString months() const; // "Mai/2015 a Abr/2016"
};

// A quadrimester or semester.
Report personnelReport(const Table &statement, const AnnexRun &run, const PersonnelPage &page);
// The twelve months that end with one.
Report monthlyPersonnelReport(const Table &months, const AnnexRun &run, const PersonnelPage &page);
