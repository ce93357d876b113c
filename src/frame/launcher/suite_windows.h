#pragma once

#include <QByteArray>
#include <QString>

// The windows of the suite's other programs, and the data that programs hand to each other through them.
// Desktops without such windows have none to find.
class SuiteWindows
{
public:
    virtual ~SuiteWindows() = default;

    // The top-level window of that class; 0 when there is none.
    virtual quintptr find(const QString & /*className*/) { return 0; }
    // Returns when the receiver is done with the data. Its answer reaches the sender's window before that.
    virtual void copyData(quintptr /*receiver*/, quintptr /*sender*/, const QByteArray & /*data*/) {}
};
