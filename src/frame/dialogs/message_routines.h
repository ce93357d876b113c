#pragma once

#include "platform/base/messages.h"

// The suite's ways to show a message, all through messages(). Icon::None is the message without a kind of its
// own. This program has no message with tags; others do.

QString QuebraLinha();

void MensagemOK(const QString &text, Icon type);

// A text with tags is shown as HTML when OK is its only button, else as it stands.
void MensagemHTML(const QString &text, Icon type, const std::vector<Answer> &buttons = {Answer::Ok});

class TVELTMsgDlgHTMLUtil
{
public:
    static void Show(const QString &ACorpoMsg, Icon ATipo);
};

// An empty caption gives the type's own; the captions go to the first buttons, in the order in which they
// stand in the box (Yes, No, OK, Cancel ...).
Answer MessageDlgPersonalizada(const QString &text, Icon type, const std::vector<Answer> &buttons,
                               const QString &caption = {}, const QStringList &buttonCaptions = {},
                               int helpContext = 0, Answer defaultButton = Answer::None);
