#pragma once

#include "platform/base/messages.h"

// Shows each message in a box over the window in use and waits for the user's answer, also when a thread
// that works for a window asks.
class WindowMessages final : public Messages
{
public:
    Answer ask(const Message &message) override;
    std::unique_ptr<QObject> showWait(const QString &why) override;
};
