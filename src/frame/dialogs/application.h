#pragma once

#include "platform/base/messages.h"
#include "platform/ui/window_messages.h"

#include <QApplication>

#include <functional>

// The program's application object: its look, its language, its message boxes, and the place where exceptions
// arrive that nobody caught. They end the action that raised them, not the program.
class Application final : public QApplication
{
    Q_OBJECT
public:
    Application(int &argc, char **argv);
    ~Application() override;

    using ExceptionHandler = std::function<void(const std::exception &)>;
    // Abort never gets there: the user knows already.
    void setExceptionHandler(ExceptionHandler handler);

    bool notify(QObject *receiver, QEvent *event) override;

private:
    void report(const std::exception &exception);

    WindowMessages m_messages;
    MessagesInForce m_messagesInForce;
    ExceptionHandler m_handler;
    bool m_reporting = false;
};
