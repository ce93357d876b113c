#pragma once

#include "annex/run/annex_run.h"

// The printed statement: each block of lines has columns of its own and follows the one before it.
Report pensionReport(const Table &lines, const AnnexRun &run);
