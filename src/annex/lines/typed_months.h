#pragma once

#include "platform/data/table.h"

// Adds a year's months, VALOR1 to VALOR12, to the lines of a table that has twenty-four, VALOR01 to VALOR24.
// The first of them goes to the column with that number. `key` names the column in which the year numbers its
// lines.
void addMonths(Table &lines, const Table &year, const QString &key, int firstColumn);
