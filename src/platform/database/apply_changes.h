#pragma once

#include "platform/database/connection.h"

#include <functional>

// Where the rows of an edited table belong.
struct SaveTarget
{
    QString table;
    QStringList keys;         // columns that identify a row
    QStringList columns = {}; // those that the table has; empty: all that were edited
    bool together = false;    // the columns only make sense as they stand here, so all are written
};

enum class OnFailure {
    Skip,   // the change stays in memory, and nothing of this save is stored
    Cancel, // the change is taken back in memory, and the others are saved without it
    Abort   // as Skip, and the failures that follow are not told
};

// Told what failed, and with which words, after everything was undone in the database.
using FailureRule = std::function<OnFailure(const Table &table, int row, const QString &message)>;

// Writes what changed in the table since acceptChanges(), all of it or nothing. The keys that the database
// gave to new rows are then in the table too. When it is false, or throws, the database is as it was and
// every change that was not cancelled still stands in the table, ready for another try. Without a rule the
// first failure is thrown. Inside another transaction the table does not learn whether that one was
// committed.
bool applyChanges(Connection &connection, Table &table, const SaveTarget &target,
                  const FailureRule &onFailure = {});
