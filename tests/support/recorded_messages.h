#pragma once

#include "platform/base/messages.h"

#include <deque>

// Takes every message box while it lives: keeps it to be looked at, and answers from a list. When the list is
// used up, a box gets the answer of a user who presses Enter.
//
//     RecordedMessages boxes({Answer::Yes});
//     publish();
//     QCOMPARE(boxes.texts(), QStringList{u"Deseja publicar?"_s});
class RecordedMessages final : public Messages
{
public:
    explicit RecordedMessages(std::deque<Answer> answers = {})
        : m_answers(std::move(answers))
        , m_inForce(*this)
    {
    }

    Answer ask(const Message &message) override
    {
        shown.push_back(message);
        if (!m_answers.empty()) {
            const Answer answer = m_answers.front();
            m_answers.pop_front();
            return answer;
        }
        return presetAnswer(message);
    }

    void answerWith(std::deque<Answer> answers) { m_answers = std::move(answers); }

    QStringList texts() const
    {
        QStringList result;
        for (const Message &message : shown)
            result.push_back(message.text);
        return result;
    }

    std::vector<Message> shown;

private:
    std::deque<Answer> m_answers;
    MessagesInForce m_inForce;
};
