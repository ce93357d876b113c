#pragma once

#include "annex/run/annex_run.h"

// What a run of the statement on education computes and stores; the printed lines come first.

// Bahia's court counts more subfunctions than the Treasury, which a town there may follow instead.
AnnexResult computeEducation(const AnnexRun &run, bool asCourtOfBahia, const RunDatabases &databases,
                             Progress &progress);

// As the court of Piauí wants it. Expense of the education salary may be narrowed to one application code.
AnnexResult computePiauiEducation(const AnnexRun &run, const QString &linkGroup, const QString &linkCode,
                                  const RunDatabases &databases, Progress &progress);
