#include "controls/refused_click.h"

#include <QCoreApplication>
#include <QMouseEvent>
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
        // A message box in between took the button's release, and this is the next click.
        if (m_pressed)
            return finish();
        m_pressed = true;
        return true;
    case QEvent::MouseMove:
        if (static_cast<QMouseEvent *>(event)->buttons() == Qt::NoButton)
            return finish();
        return m_pressed;
    case QEvent::MouseButtonRelease:
        finish();
        return m_pressed;
    default:
        return false;
    }
}

bool RefusedClick::finish()
{
    QCoreApplication::instance()->removeEventFilter(this);
    deleteLater();
    return false;
}
