#include "platform/base/messages.h"

#include <QTextStream>

#include <algorithm>

namespace {

Messages *inForce = nullptr;

} // namespace

Messages &messages()
{
    static UnattendedMessages unattended;
    return inForce ? *inForce : unattended;
}

MessagesInForce::MessagesInForce(Messages &service)
    : m_previous(inForce)
{
    inForce = &service;
}

MessagesInForce::~MessagesInForce()
{
    inForce = m_previous;
}

Answer UnattendedMessages::ask(const Message &message)
{
    QString line = message.text;
    QTextStream(stderr) << message.caption << ": " << line.replace(u'\r', u'\n') << Qt::endl;
    if (message.preset != Answer::None)
        return message.preset;
    const auto no = std::find(message.buttons.begin(), message.buttons.end(), Answer::No);
    return no != message.buttons.end() ? Answer::No : message.buttons.front();
}
