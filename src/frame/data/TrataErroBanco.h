#pragma once

#include "platform/base/errors.h"

// Explains the text of a database error in message boxes, one for each thing that it may mean; always true.
// After a deadlock the program ends, once the work that was open is undone and no dialog waits.
bool TrataErroBanco(const QString &Msg);

// Tells why something could not be saved. A connection that was lost is made anew, for the next try.
void explainFailedSave(const Error &error);
