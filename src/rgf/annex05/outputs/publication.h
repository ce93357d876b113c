/*
 * Declares the function that makes text records from the annex's lines.
 */
#pragma once

#include "platform/data/table.h"

#include <QDate>

namespace rgf05 {

QStringList publicationRecords(const Table &lines, QDate end);

}
