#pragma once

#include "annex/run/annex_run.h"
#include "rreo/annex12/health_lines.h"

// "Referência: Março - Abril/2016"
QString healthPeriod(const RunPeriod &period);

// The printed statement on health.
Report healthReport(const Table &lines, const AnnexRun &run, HealthEdition edition);
