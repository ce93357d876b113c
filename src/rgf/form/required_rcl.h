#pragma once

#include "annex/run/annex_run.h"
#include "rgf/limits/period_rcl.h"

// How an annex names what is missing.
struct RclQuestion
{
    QString missing = QStringLiteral("Quadrimestre"); // "... para o Quadrimestre Desejado!!!"
    bool quadrimesterByMonth = false;                 // "Quadrimestre Abril" for "1º Quadrimestre"
    bool ofEachPeriod = false;                        // the annex has columns for the earlier periods, too
};

// The RCL without which the annex has no limits. Where that of the chosen period is missing, the user may
// compute it now; the annex is then to be run again, so that Abort is thrown in any case. The entity's
// summary has all of its lines by then. What is missing of earlier periods is only told.
PeriodRcl requiredRcl(Tdm &dm, const AnnexRun &run, const RclQuestion &question = {});

// The same question for an annex that worked the RCL out itself and found none.
[[noreturn]] void refuseWithoutRcl(Tdm &dm, const AnnexRun &run, const RclQuestion &question = {});
