#pragma once

#include "annex/run/annex_run.h"

// The printed projection. The evaluation is the actuary's, of which a note names the day.
Report projectionReport(const Table &years, const QString &evaluationDay, const AnnexRun &run);
