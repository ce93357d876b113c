#pragma once

#include <QLabel>

// A new widget with an object name, by which its form and the tests find it.
template <typename Widget, typename... Arguments>
Widget *named(const QString &name, Arguments &&...arguments)
{
    auto *widget = new Widget(std::forward<Arguments>(arguments)...);
    widget->setObjectName(name);
    return widget;
}

// The bold line over a form or a part of it, `scale` times as large as the form's other texts.
QLabel *heading(const QString &text, double scale = 1);
