#include "frame/data/kept_connection.h"

#include "platform/base/termination.h"

#include <QTimer>

void KeptConnection::open(const DatabaseAddress &address, WithoutIt consequence, const Message &missing)
{
    m_connection.setAddress(address);
    try {
        m_connection.open();
        m_wasOpen = true;
    } catch (const DatabaseError &error) {
        if (m_wasOpen)
            throw;
        qWarning("%s", error.what()); // the user is told what to do, whoever looks after the server why
        if (!m_justTold)
            messages().ask(missing);
        m_justTold = true;
        QTimer::singleShot(0, &m_pause, [this] { m_justTold = false; });
        if (consequence == EndsTheProgram)
            requestTermination();
        throw Abort();
    }
}
