#pragma once

#include "annex/run/run_period.h"
#include "export/source/export_source.h"

// What all files of one run for the court of Rondônia have in common.
struct SigapRun
{
    ExportSource &source;
    int CodigoEntidade; // of the entity, at the court
    RunPeriod period;

    // An annex's copy of the period: "BIM2_RREO_ANEXO02_SIGAP" for "RREO_ANEXO02_SIGAP".
    const Table &copy(const QString &name) const;

    int number() const; // of the period among its kind: 2 for March and April, and for the second semester
    QString Periodo() const;         // the court's code for quadrimesters and semesters, 7 to 11
    QString MesAnoMovimento() const; // the period's last day, "2016-02-29"
};
