#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace annex11 {

// The records of "AN14-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &lines, const QDate &start, const QDate &end);

} // namespace annex11
