#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace annex03 {

// The records of "AN03-560.TXT", for the publisher of municipal reports, without the header. `lines` has the
// months of the exercise.
QStringList publicationRecords(const Table &lines, QDate start, QDate end);

} // namespace annex03
