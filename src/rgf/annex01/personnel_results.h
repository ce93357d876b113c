#pragma once

#include "rgf/annex01/annex01_report.h"

class Tdm;

// Tells the limits of a quadrimester or semester to those who ask for them later: the summary of the RGF, and
// the periods to come. Returns the way back to the limit, where the page shows one; where the user ought to
// see to it, he is told.
std::optional<PrintedTrajectory> reportLimits(Tdm &dm, const AnnexRun &run, const PersonnelScope &scope,
                                              AnnexResult &result);
