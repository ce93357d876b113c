/*
 * Holds the pointer to the message service in force and works out answers for boxes that nobody
 * clicks. MessagesInForce objects chain through m_previous, so they must end in the reverse order
 * of their making, and each service must outlive the object that installed it.
 */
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

Answer presetAnswer(const Message &message)
{
    const auto offers = [&message](Answer answer) {
        return std::find(message.buttons.begin(), message.buttons.end(), answer) != message.buttons.end();
    };
    if (message.preset != Answer::None && offers(message.preset))
        return message.preset;
    // Also reached when the preset is not among the buttons. Yes and No give No; Ok and Cancel
    // give Ok, the first.
    return offers(Answer::No) || message.buttons.empty() ? Answer::No : message.buttons.front();
}

Answer cautiousAnswer(const Message &message)
{
    for (const Answer answer : {Answer::Cancel, Answer::No, Answer::Close, Answer::Abort, Answer::Ok}) {
        if (std::find(message.buttons.begin(), message.buttons.end(), answer) != message.buttons.end())
            return answer;
    }
    return message.buttons.empty() ? Answer::Cancel : message.buttons.front();
}

QString withLineBreaks(QString text)
{
    // The pair goes first, or "\r\n" would end up as two line breaks.
    return text.replace(QLatin1String("\r\n"), QLatin1String("\n")).replace(u'\r', u'\n');
}

Answer UnattendedMessages::ask(const Message &message)
{
    QTextStream(stderr) << message.caption << ": " << withLineBreaks(message.text) << Qt::endl;
    return presetAnswer(message);
}
