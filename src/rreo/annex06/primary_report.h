#pragma once

#include "annex/run/annex_run.h"

// The printed primary result: revenue, expense and the goal of the year, which is a typed line.
Report primaryReport(const Table &lines, const Table &goal, const AnnexRun &run);
