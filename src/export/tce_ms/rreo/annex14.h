#pragma once

#include "export/tce_ms/lrf/lrf_run.h"

// The summary has layouts of several years.

// Line 1 or 2 of what education is owed: the amount, the minimum and the share that was applied.
QStringList educationMinimum(LrfRun &run, const QString &SEQ);

// That of the last bimester in the exercises before 2016.
std::vector<LrfAnnex> summaryUntil2015(LrfRun &run);
