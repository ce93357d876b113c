#pragma once

#include "platform/data/table.h"

#include <QStringList>

// The texts of the file's values. They are neither rounded nor filled up, 1500 and 1500.5, but for zero and
// null: "0.00".

QString lrfText(const QVariant &value);

// The same text so many times, for a line without amounts.
QStringList lrfZeros(int count);

// The values of a row in the order of the columns, which are parted by blanks. "A+B" and "A-B" are computed,
// null counting as 0; what begins with "=" is the text itself: "=100.00".
QStringList lrfValues(const Table &table, int row, QStringView columns);

// The columns' totals over these rows, or those that pass the filter (platform/data/filter.h).
QStringList lrfTotals(const Table &table, const std::vector<int> &rows, QStringView columns);
QStringList lrfTotals(const Table &table, const QString &filter, QStringView columns);

// The first row whose column holds the key, which is written as the court's line maps have it. An empty key
// finds none.
std::optional<int> findRow(const Table &table, QStringView column, const QString &key);
