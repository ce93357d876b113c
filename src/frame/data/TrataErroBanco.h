#pragma once

#include "platform/database/apply_changes.h"

// Explains the text of a database error in message boxes, one for each thing that it may mean; always true.
// After a deadlock the program ends, once the work that was open is undone and no dialog waits.
bool TrataErroBanco(const QString &Msg);

// Tells why something could not be saved. A connection that was lost is made anew, for the next try.
void explainFailedSave(const Error &error);

// What happens to rows that could not be saved. The datasets that the suite's other programs share have rules
// of their own, by name; with any other name the failure is explained, and the row keeps its change.
FailureRule reconcileRule(QStringView dataset);
