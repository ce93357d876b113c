#pragma once

#include "annex/run/annex_run.h"

namespace rgf03 {

// The records for the outside publisher of municipal reports.
QStringList publicationRecords(const Table &guarantees, const RunPeriod &period);

} // namespace rgf03
