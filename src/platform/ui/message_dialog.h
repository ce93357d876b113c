#pragma once

#include "platform/base/messages.h"
#include "platform/ui/form.h"

// One message box: its text can be selected, and Ctrl+C takes the whole of it, so that a user can send an
// error to whoever helps.
class MessageDialog final : public Form
{
    Q_OBJECT
public:
    explicit MessageDialog(const Message &message, QWidget *parent = nullptr);

    Answer answer() const { return m_answer; }

private:
    QWidget *textView(const Message &message);
    QWidget *htmlView(const Message &message);
    QLayout *buttonRow(const Message &message);

    Answer m_answer;
};
