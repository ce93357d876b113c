#pragma once

#include "annex/run/run_period.h"
#include "platform/data/table.h"

#include <QStringList>

namespace annex12 {

// The records of "AN16-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &lines, const RunPeriod &period);

} // namespace annex12
