#pragma once

#include "platform/data/table.h"

// The format in which a table is stored in the suite's databases and files: an XML packet. Older rows may
// hold the compact form instead, which is only read.

// The living rows, without the memory of changes.
QByteArray toPacket(const Table &table);

// Rows that the packet marks as replaced or deleted are left out. Throws DatasetError for a damaged packet.
Table fromPacket(const QByteArray &packet);
