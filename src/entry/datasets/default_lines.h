#pragma once

#include "frame/data/stored_datasets.h"

// Typed data and line configurations are stored tables whose lines have a number of their own, SEQ.

// The row of that line, which is added when there is none.
int lineRow(Table &lines, int SEQ);

enum class LinesChange { Defaults, Update }; // what the user is told that failed

// Loads the stored table, or begins an empty one, and stores what `change` makes of it, in one step. When the
// stored table cannot take its values, the user is told, it stays as it was, and Abort is thrown.
Table changeLines(StoredDatasets &store, const QString &name, const std::vector<Field> &layout,
                  const std::function<void(Table &)> &change, LinesChange kind = LinesChange::Defaults);

// Columns of amounts, as "VALOR01" to "VALOR24".
std::vector<Field> amountFields(const QString &prefix, int count, int width = 1);
QStringList columnNames(const QString &prefix, int count, int width = 1);
