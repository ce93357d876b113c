/*
 * Opens a form by its registered name, modally, and destroys it once it is closed. Both ways in
 * first look for a visible window of that class and ask the registry for a factory only when there
 * is none.
 */
#include "frame/navigation/open_form.h"

#include "frame/dialogs/ShowModalFundo.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/navigation/form_registry.h"

#include <QApplication>

namespace {

bool showOpenOne(const QString &name)
{
    for (QWidget *window : QApplication::topLevelWidgets()) {
        if (window->isVisible() && name == QLatin1StringView(window->metaObject()->className())) {
            window->raise();
            window->activateWindow();
            return true;
        }
    }
    return false;
}

} // namespace

void openForm(const QString &name, const QString &title, QWidget *owner, const QString &waitText)
{
    if (showOpenOne(name))
        return;
    // Looked up before the wait window is made, so an unknown name throws Abort without a flash of
    // the wait text.
    const FormFactory create = formFactory(name, title);
    std::unique_ptr<TfrmAguardeVista> wait;
    if (!waitText.isEmpty()) {
        wait = std::make_unique<TfrmAguardeVista>(waitText, owner);
        wait->show();
    }
    const std::unique_ptr<QDialog> form(create(owner));
    // exec() returns only when the form is closed, so the wait window has to go before it.
    wait.reset();
    form->exec();
}

void openFormOverBackdrop(const QString &name, const QString &title,
                          const std::function<void(QDialog &)> &prepare)
{
    if (showOpenOne(name))
        return;
    const std::unique_ptr<QDialog> form(formFactory(name, title)(nullptr));
    if (prepare)
        prepare(*form);
    ShowModalFundo(*form);
}
