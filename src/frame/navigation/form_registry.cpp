/*
 * Keeps one map from form names to factories for the whole program: registerForm() fills it,
 * formFactory() reads it.
 */
#include "frame/navigation/form_registry.h"

#include "platform/base/errors.h"
#include "platform/base/messages.h"

#include <QHash>

using namespace Qt::StringLiterals;

namespace {

QHash<QString, FormFactory> &factories()
{
    // Constructed on first use, so a registration made during static initialisation finds the map
    // ready.
    static QHash<QString, FormFactory> registered;
    return registered;
}

} // namespace

void registerForm(const QString &name, const FormFactory &factory)
{
    // A second registration under the same name replaces the first.
    factories().insert(name, factory);
}

FormFactory formFactory(const QString &name, const QString &title)
{
    // An unknown name gives an empty function, which tests false.
    if (const FormFactory factory = factories().value(name))
        return factory;
    messages().ask({.text = u"\"%1\" não está disponível nesta versão do sistema."_s.arg(title.trimmed()),
                    .caption = u"Informação"_s});
    throw Abort();
}
