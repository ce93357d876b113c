#pragma once

#include "platform/database/connection.h"

// The codes of fund-source links with the names of their groups. Words typed search the codes' names; without
// them, the list can be limited to links that a budget line or a bank account has.
Table fundLinks(Connection &connection, const QString &words, bool onlyUsed);
