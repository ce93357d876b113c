#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace annex07 {

// The records of "AN09-560.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &lines, QDate end);

} // namespace annex07
