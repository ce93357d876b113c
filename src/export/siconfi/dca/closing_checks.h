#pragma once

#include "platform/base/messages.h"
#include "platform/database/connection.h"

// Whether the exercise has been closed in the journal, without which the yearly accounts would be wrong.
// Returns what keeps it from that; nothing: it is closed.
std::optional<Message> missingClosing(Connection &connection);
