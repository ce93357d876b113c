#pragma once

#include <QDialog>

#include <functional>

// The program's forms by the names of their classes, so that a menu can open what it does not know.

using FormFactory = std::function<QDialog *(QWidget *parent)>;

void registerForm(const QString &name, const FormFactory &factory);

// The services are what the form is made with before its parent; they outlive it.
template <typename Form, typename... Services>
void registerForm(Services &...services)
{
    registerForm(QString::fromLatin1(Form::staticMetaObject.className()),
                 [&services...](QWidget *parent) { return new Form(services..., parent); });
}

// Tells the user and throws Abort when this version of the program has no such form. The title is what the
// user knows it by.
FormFactory formFactory(const QString &name, const QString &title);
