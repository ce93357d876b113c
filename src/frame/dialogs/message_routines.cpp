/*
 * Offers several calls for message boxes that all end in messages().ask() and differ in title,
 * buttons and whether the text is HTML. The icon picks a Portuguese title through titleOf().
 * MessageDlgPersonalizada() also takes a title from its caller and returns the answer, which the
 * other calls drop.
 */
#include "frame/dialogs/message_routines.h"

#include "platform/ui/html_message.h"

#include <QGuiApplication>

using namespace Qt::StringLiterals;

namespace {

// Without a default label, compilers can warn when an Icon is added that has no title here.
QString titleOf(Icon type)
{
    switch (type) {
    case Icon::Warning:
        return u"Atenção"_s;
    case Icon::Error:
        return u"Erro"_s;
    case Icon::Information:
        return u"Informação"_s;
    case Icon::Question:
        return u"Confirme"_s;
    case Icon::None:
        break;
    }
    return u"Mensagem"_s;
}

} // namespace

QString QuebraLinha()
{
    return u"\r"_s;
}

void MensagemOK(const QString &text, Icon type)
{
    messages().ask({.text = text, .caption = titleOf(type), .icon = type});
}

void MensagemHTML(const QString &text, Icon type, const std::vector<Answer> &buttons)
{
    // TVELTMsgDlgHTMLUtil::Show() takes no buttons, so a list other than OK alone must go through
    // the second call.
    if (buttons == std::vector{Answer::Ok} && html_message::isHtml(text))
        TVELTMsgDlgHTMLUtil::Show(text, type);
    else
        messages().ask({.text = text, .caption = titleOf(type), .icon = type, .buttons = buttons});
}

void TVELTMsgDlgHTMLUtil::Show(const QString &ACorpoMsg, Icon ATipo)
{
    messages().ask({.text = ACorpoMsg, .caption = titleOf(ATipo), .icon = ATipo, .html = true});
}

Answer MessageDlgPersonalizada(const QString &text, Icon type, const std::vector<Answer> &buttons,
                               const QString &caption, const QStringList &buttonCaptions, int /*helpContext*/,
                               Answer defaultButton)
{
    QString title = caption;
    if (title.isEmpty()) {
        // Two types differ from titleOf() here: a question is titled Confirmação instead of
        // Confirme, and Icon::None takes the program's display name instead of Mensagem.
        title = type == Icon::None       ? QGuiApplication::applicationDisplayName()
                : type == Icon::Question ? u"Confirmação"_s
                                         : titleOf(type);
    }
    return messages().ask({.text = text,
                           .caption = title,
                           .icon = type,
                           .buttons = buttons,
                           .preset = defaultButton,
                           .buttonCaptions = buttonCaptions});
}
