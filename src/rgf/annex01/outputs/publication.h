#pragma once

#include "platform/data/table.h"

#include <QDate>
#include <QStringList>

namespace rgf01 {

// The records of "AN01-559.TXT", for the publisher of municipal reports, without the header.
QStringList publicationRecords(const Table &statement, bool isChamber, const QDate &periodEnd);

} // namespace rgf01
