#pragma once

#include "annex/run/annex_run.h"

// "PERIODO: Janeiro a Abril 2016 / BIMESTRE  Março - Abril"
QString educationPeriod(const RunPeriod &period);

// The printed statement on education.
Report educationReport(const Table &lines, const AnnexRun &run);

// The same as the court of Piauí lays it out, by the source of the money.
Report piauiEducationReport(const Table &lines, const AnnexRun &run);
