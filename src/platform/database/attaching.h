#pragma once

#include "platform/database/client_library.h"
#include "platform/database/connection.h"

// An attempt to open a database. The client library cannot be interrupted while it waits for a server: it
// does so on a thread of its own, which goes on alone when nobody wants the result any more.
class Attaching
{
public:
    Attaching(Firebird::IMaster *master, const DatabaseAddress &address);

    // Waits for it. Throws the library's own exception, or DatabaseError once the attempt was given up.
    Firebird::IAttachment *result();
    void giveUp() noexcept; // from any thread

private:
    struct Attempt;
    std::shared_ptr<Attempt> m_attempt;
};
