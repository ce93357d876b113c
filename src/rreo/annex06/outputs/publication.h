#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace annex06 {

// The records of "AN07-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &lines, QDate start, QDate end);

} // namespace annex06
