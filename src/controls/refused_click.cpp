#include "controls/refused_click.h"

#include <QCoreApplication>
#include <QEvent>
#include <QTimer>

RefusedClick::RefusedClick(QObject *parent)
    : QObject(parent)
{
    QCoreApplication::instance()->installEventFilter(this);
    // The press follows at once, unless it was a wheel that moved the focus.
    QTimer::singleShot(0, this, [this] {
        if (!m_pressed)
            deleteLater();
    });
}

bool RefusedClick::eventFilter(QObject *receiver, QEvent *event)
{
    if (!receiver->isWidgetType())
        return false;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
        m_pressed = true;
        return true;
    case QEvent::MouseMove:
        return m_pressed;
    case QEvent::MouseButtonRelease:
        QCoreApplication::instance()->removeEventFilter(this);
        deleteLater();
        return m_pressed;
    default:
        return false;
    }
}
