/*
 * Passes a form to one listener, shared by all forms, when the program shows it; show events that
 * come from the window system, as on restoring a minimised window, do not count.
 */
#include "frame/dialogs/TForm.h"

#include <QShowEvent>

namespace {

TForm::ShownListener &listenerInForce()
{
    static TForm::ShownListener listener;
    return listener;
}

} // namespace

void TForm::setShownListener(ShownListener listener)
{
    listenerInForce() = std::move(listener);
}

void TForm::showEvent(QShowEvent *event)
{
    Form::showEvent(event);
    if (!event->spontaneous() && listenerInForce())
        listenerInForce()(*this);
}
