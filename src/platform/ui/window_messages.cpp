/*
 * Runs message boxes in the application's thread, where widgets must live, and hands the answer
 * back to the thread that asked.
 */
#include "platform/ui/window_messages.h"

#include "platform/ui/message_dialog.h"

#include <QApplication>
#include <QThread>

namespace {

QWidget *windowInUse()
{
    // A modal window comes first, as a box over another window would lie behind it.
    QWidget *modal = QApplication::activeModalWidget();
    return modal ? modal : QApplication::activeWindow();
}

} // namespace

Answer WindowMessages::ask(const Message &message)
{
    if (QThread::currentThread() != qApp->thread()) {
        Answer answer = Answer::None;
        // The caller is blocked until the box closes, so the captured references stay valid.
        // Within the application's own thread this connection would deadlock, hence the test
        // above.
        QMetaObject::invokeMethod(
            qApp, [&] { answer = ask(message); }, Qt::BlockingQueuedConnection);
        return answer;
    }
    MessageDialog dialog(message, windowInUse());
    dialog.exec();
    return dialog.answer();
}

std::unique_ptr<QObject> WindowMessages::showWait(const QString &why)
{
    if (QThread::currentThread() != qApp->thread())
        return nullptr; // the window that it works for shows that it waits
    auto notice = std::make_unique<MessageDialog>(Message{.text = why, .buttons = {}}, windowInUse());
    notice->setModal(true);
    notice->setAttribute(Qt::WA_QuitOnClose, false); // it may be the first window of all
    notice->show();
    return notice;
}
