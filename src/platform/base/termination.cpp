/*
 * Runs the event loop and ends it on request, but only at its outermost level: while a dialog runs
 * a nested loop, the check repeats every 100 milliseconds.
 */
#include "platform/base/termination.h"

#include <QCoreApplication>
#include <QThread>
#include <QTimer>

namespace {

bool requested = false;
bool running = false;

void endWhenNoDialogWaits()
{
    // Level 1 is the loop of runProgram itself.
    if (running && QThread::currentThread()->loopLevel() == 1)
        QCoreApplication::quit();
    else if (running)
        QTimer::singleShot(100, endWhenNoDialogWaits);
}

} // namespace

void requestTermination()
{
    requested = true;
    if (running)
        QTimer::singleShot(0, endWhenNoDialogWaits);
}

bool terminationRequested()
{
    return requested;
}

int runProgram()
{
    if (requested)
        return 1;
    running = true;
    const int result = QCoreApplication::exec();
    running = false;
    return result;
}
