#include "platform/ui/window_messages.h"

#include "platform/ui/message_dialog.h"

#include <QApplication>
#include <QThread>

Answer WindowMessages::ask(const Message &message)
{
    if (QThread::currentThread() != qApp->thread()) {
        Answer answer = Answer::None;
        QMetaObject::invokeMethod(
            qApp, [&] { answer = ask(message); }, Qt::BlockingQueuedConnection);
        return answer;
    }
    QWidget *owner = QApplication::activeModalWidget();
    if (!owner)
        owner = QApplication::activeWindow();
    MessageDialog dialog(message, owner);
    dialog.exec();
    return dialog.answer();
}
