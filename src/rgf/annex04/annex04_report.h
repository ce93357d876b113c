#pragma once

#include "annex/run/annex_run.h"

// The printed credit operations, and below them how they keep to the limits.
Report creditReport(const Table &credit, const AnnexRun &run);
