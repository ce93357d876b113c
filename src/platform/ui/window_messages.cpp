#include "platform/ui/window_messages.h"

#include "platform/ui/message_dialog.h"

#include <QApplication>

Answer WindowMessages::ask(const Message &message)
{
    QWidget *owner = QApplication::activeModalWidget();
    if (!owner)
        owner = QApplication::activeWindow();
    MessageDialog dialog(message, owner);
    dialog.exec();
    return dialog.answer();
}
