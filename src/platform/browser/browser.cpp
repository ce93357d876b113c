/*
 * Makes browsers through a function in a library that is loaded at run time, sought beside the
 * program first and then in VELT_BROWSER_DIR. Where neither has it, createBrowser returns null.
 */
#include "platform/browser/browser.h"

#include <QCoreApplication>
#include <QLibrary>

using namespace Qt::StringLiterals;

namespace {

using CreateBrowser = Browser *(*)(QWidget *parent);

CreateBrowser loadEngine()
{
    for (const QString &folder : {QCoreApplication::applicationDirPath(), QStringLiteral(VELT_BROWSER_DIR)}) {
        // QLibrary's destructor does not unload the library, so the function found stays callable.
        QLibrary library(folder + "/libvelt_browser.so"_L1);
        if (const auto create = reinterpret_cast<CreateBrowser>(library.resolve("createEngineBrowser")))
            return create;
    }
    return nullptr;
}

} // namespace

Browser *createBrowser(QWidget *parent)
{
    // The engine complains on the console when it was not there from the program's start.
    const QtMessageHandler handler = qInstallMessageHandler([](QtMsgType, const auto &, const QString &) {});
    // The search runs once; a failure is kept as well.
    static const CreateBrowser create = loadEngine();
    Browser *browser = create ? create(parent) : nullptr;
    qInstallMessageHandler(handler);
    return browser;
}
