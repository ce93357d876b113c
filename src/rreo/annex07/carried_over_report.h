#pragma once

#include "annex/run/annex_run.h"

// The printed table of what earlier years left to pay.
Report carriedOverReport(const Table &lines, const AnnexRun &run);
