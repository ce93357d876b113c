#pragma once

#include <QObject>

// The press of a mouse button moves the focus before the control under the mouse hears of it. When the focus
// may not move, this takes the click away from that control too: a button must not run with a value that was
// just refused.
class RefusedClick : public QObject
{
    Q_OBJECT

public:
    explicit RefusedClick(QObject *parent);

protected:
    bool eventFilter(QObject *receiver, QEvent *event) override;

private:
    bool finish(); // lets the event pass

    bool m_pressed = false;
};
