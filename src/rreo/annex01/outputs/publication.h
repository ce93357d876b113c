#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace annex01 {

// The records of "AN01-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &revenue, const Table &expense, const QDate &start,
                               const QDate &end);

} // namespace annex01
