#pragma once

#include "annex/run/annex_run.h"

namespace rgf02 {

// The records for the outside publisher of municipal reports.
QStringList publicationRecords(const Table &debt, const Table &pensionDebt, const RunPeriod &period);

} // namespace rgf02
