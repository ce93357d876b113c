#pragma once

#include "platform/data/table.h"

// A copy of the table with the columns that the caller works with, in their order: a missing one is null in
// every row, and one of another type is converted. Where the asked-for type could not hold a value as it is,
// the column keeps its own type. Columns that were not asked for follow at the end, so that storing the table
// again loses nothing.
Table withLayout(const Table &table, const std::vector<Field> &layout);
