/*
 * Sets up the application, the data module and the forms, and then either runs one report without
 * a user or opens the main window. The order of the locals matters: they are destroyed in reverse,
 * so the window goes before the data module, and that before the application.
 */
#include "forms.h"
#include "frame/data/AppException.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/application.h"
#include "frame/main_window/TFrmPrincipalK4R7.h"
#include "frame/main_window/emblem.h"
#include "frame/telemetry/page_views.h"
#include "platform/base/termination.h"
#include "unattended.h"

#include <csignal>

int main(int argc, char **argv)
{
    Application application(argc, argv);
    application.setApplicationName(QStringLiteral("Lei Complementar 101"));
    application.setWindowIcon(emblem());
    application.setExceptionHandler(AppException);

    const QString report = qEnvironmentVariable("VELT_UNATTENDED");
    // Made before dm, so that it is in force while the data module is set up and still there when
    // that is torn down.
    std::optional<NobodyWatches> unattended;
    if (!report.isEmpty())
        unattended.emplace();

    const PageViews pageViews;
    Tdm dm;
    registerForms(dm);
    // The database engine takes these over and would keep the program from ending with its desktop.
    std::signal(SIGTERM, SIG_DFL);
    std::signal(SIGINT, SIG_DFL);

    if (unattended)
        return runUnattended(dm, report);

    TFrmPrincipalK4R7 window(dm);
    // A request to end can arrive before the window is ready; it is then never shown, and
    // runProgram() still gives the exit code.
    if (!terminationRequested())
        window.showMaximized();
    return runProgram();
}
