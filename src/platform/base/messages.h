#pragma once

#include <QObject>
#include <QStringList>

#include <memory>
#include <vector>

enum class Icon { None, Information, Question, Warning, Error };

enum class Answer { None, Ok, Cancel, Abort, Retry, Ignore, Yes, No, All, NoToAll, YesToAll, Help, Close };

struct Message
{
    QString text;
    QString caption = QStringLiteral("Atenção");
    Icon icon = Icon::Information;
    std::vector<Answer> buttons = {Answer::Ok};
    // The focused button, and what a run without a user answers; None is the first button, or No where
    // there is one.
    Answer preset = Answer::None;
    // Captions of the first buttons, in order; the others keep their own.
    QStringList buttonCaptions = {};
    bool html = false; // the text is a page or a piece of one
};

// The button that Enter presses when the box appears.
Answer presetAnswer(const Message &message);

// What closing the box without a choice means: the answer that changes least.
Answer cautiousAnswer(const Message &message);

// Texts of messages break their lines with "\r", alone or before "\n"; this gives them plain "\n".
QString withLineBreaks(QString text);

// Every message box of the program goes through this service, so that tests can read and answer them and
// an unattended run never waits for a person.
class Messages
{
public:
    virtual ~Messages() = default;
    virtual Answer ask(const Message &message) = 0;
    // Shows, while the result lives, why this thread's windows take no clicks.
    virtual std::unique_ptr<QObject> showWait(const QString & /*why*/) { return nullptr; }
};

// The service in force: until a window system installs its own, messages go to the error output.
Messages &messages();

// Puts another service in force while it lives.
class MessagesInForce
{
public:
    explicit MessagesInForce(Messages &service);
    ~MessagesInForce();
    MessagesInForce(const MessagesInForce &) = delete;
    MessagesInForce &operator=(const MessagesInForce &) = delete;

private:
    Messages *m_previous;
};

// Prints what it is asked and gives the preset answer.
class UnattendedMessages final : public Messages
{
public:
    Answer ask(const Message &message) override;
};
