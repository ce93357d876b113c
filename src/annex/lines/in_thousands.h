#pragma once

#include "platform/data/table.h"

// The table for a page in thousands whose annex adds before it rounds: the amounts divided, and no more.
Table inThousands(const Table &table, const QStringList &amounts);
