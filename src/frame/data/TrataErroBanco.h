#pragma once

#include <QString>

// Explains the text of a database error in message boxes; always true. After a deadlock the program ends.
bool TrataErroBanco(const QString &Msg);
