#pragma once

#include "annex/run/annex_run.h"

class Tdm;

// Whether the net current revenue (RCL) is one that its reader can't compute: a chamber's, or that of an
// installation that isn't the town's.
bool isRclTyped(Tdm &dm, const AnnexRun &run);

// Asks the user of an annex that lacks the RCL at the end of its period, "2º Bimestre", whether he wants to
// find it now: to type it, or else to compute it. The annex is then to be run again.
void offerToFindRcl(Tdm &dm, const AnnexRun &run, const QString &period);
