#pragma once

#include "annex/run/annex_run.h"
#include "rreo/annex12/health_books.h"

// What a run of the statement on health computes and stores; its lines come first.
AnnexResult computeHealth(const AnnexRun &run, const HealthInput &input, const RunDatabases &databases,
                          Progress &progress);
