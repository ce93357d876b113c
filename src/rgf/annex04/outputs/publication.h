#pragma once

#include "annex/run/annex_run.h"

namespace rgf04 {

// The records for the outside publisher of municipal reports.
QStringList publicationRecords(const Table &credit, const RunPeriod &period);

} // namespace rgf04
