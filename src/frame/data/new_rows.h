#pragma once

#include "platform/data/table.h"

// Rules of tables whose rows have a surrogate key, a column that begins with PK_, and the number of their
// entity, DB. For the suite's other programs, which enter such rows.

std::optional<int> surrogateKeyColumn(const Table &table);

// Gives a new row what its form left empty: the entity's number, and a negative key that stands until the
// database gives the real one.
void completeNewRow(Table &table, int row, int DB);

// Tells a developer which required columns the row lacks; nobody else sees anything.
void showMissingValues(const Table &table, int row);
