#pragma once

#include "platform/base/messages.h"
#include "platform/database/connection.h"

#include <QObject>

// A connection that stays open once it could be opened, and tells the user when its database is missing.
class KeptConnection
{
public:
    enum WithoutIt { EndsTheProgram, LeavesTheProgram };

    bool isOpen() const { return m_connection.isOpen(); }
    Connection &connection() { return m_connection; }

    // Shows the message and throws Abort when the database cannot be reached. Attempts that follow each other
    // without a pause for the user show it once. A database that was there before is not missing: whatever
    // keeps it away now is a DatabaseError, and the program stays. So it is where the program can do without
    // a database, but one exists and is kept from being opened.
    void open(const DatabaseAddress &address, WithoutIt consequence, const Message &missing);

private:
    Connection m_connection;
    bool m_wasOpen = false;
    bool m_justTold = false;
    QObject m_pause; // ends the timer with this object
};
