#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace annex05 {

// The records of "AN06-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &lines, const Table &target, const QDate &end);

} // namespace annex05
