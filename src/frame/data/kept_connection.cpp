/*
 * Opens a connection and turns a failure into one of two exceptions: a DatabaseError for the
 * caller to handle, or Abort after the user has been told. Which one it is depends on whether an
 * earlier open succeeded, on the kind of error and on the consequence that the caller names.
 */
#include "frame/data/kept_connection.h"

#include "platform/base/termination.h"
#include "platform/database/database_missing.h"

#include <QTimer>

using namespace Qt::StringLiterals;

namespace {

// A database that is opened without a server serves one program at a time.
bool isInUse(const DatabaseError &reason)
{
    return reason.message().contains("already opened"_L1);
}

Message explained(Message missing, const DatabaseError &reason)
{
    if (isInUse(reason))
        missing.text += u"\r\rEla está em uso por outro programa neste computador."_s;
    return missing;
}

} // namespace

void KeptConnection::open(const DatabaseAddress &address, WithoutIt consequence, const Message &missing)
{
    m_connection.setAddress(address);
    try {
        m_connection.open();
        m_wasOpen = true;
    } catch (const DatabaseError &error) {
        const bool isMissing = dynamic_cast<const DatabaseMissing *>(&error);
        // On a first attempt with LeavesTheProgram, a DatabaseMissing goes on to the message
        // below, while any other DatabaseError reaches the caller.
        if (m_wasOpen || (consequence == LeavesTheProgram && !isMissing)) {
            if (isInUse(error))
                throw DatabaseError(
                    u"A Base de Dados %1 está em uso por outro programa neste computador."_s.arg(
                        address.database));
            throw;
        }
        qWarning("%s", error.what()); // the user is told what to do, whoever looks after the server why
        if (!m_justTold)
            messages().ask(explained(missing, error));
        m_justTold = true;
        // Fires once the event loop runs again, so failures within one unbroken run of code show a
        // single message.
        QTimer::singleShot(0, &m_pause, [this] { m_justTold = false; });
        if (consequence == EndsTheProgram)
            requestTermination();
        throw Abort();
    }
}
