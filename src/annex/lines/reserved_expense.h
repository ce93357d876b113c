#pragma once

#include "platform/database/connection.h"

// While it lives, DESPESA_NIVEL counts commitments that only reserve an appropriation as the education
// parameters say, and not as the entity's own option does. The option changes for this connection alone:
// nothing that the connection writes meanwhile is ever committed, so the other workstations never see it and
// no failure can leave it behind.
class ReservedExpense
{
public:
    explicit ReservedExpense(Connection &connection);

private:
    std::optional<Transaction> m_undone;
};
