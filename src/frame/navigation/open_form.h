#pragma once

#include <QString>

#include <functional>

class QDialog;
class QWidget;

// Creates the form, shows it until the user closes it, and frees it. A form of that name that is open already
// comes to the front instead. A wait text is shown while the form is made.
void openForm(const QString &name, const QString &title, QWidget *owner, const QString &waitText = {});
void openFormOverBackdrop(const QString &name, const QString &title,
                          const std::function<void(QDialog &)> &prepare = {});
