/*
 * Sets up what the program's windows share, and stops exceptions on their way to the event loop.
 * notify() wraps the delivery of events: Abort is dropped in silence, while other standard
 * exceptions go to report(), which hands them to the handler in force, showAsItIs() unless another
 * was set.
 */
#include "frame/dialogs/application.h"

#include "frame/dialogs/TfrmHelp.h"
#include "platform/base/crash_note.h"
#include "platform/base/errors.h"
#include "platform/ui/TEvXPStyle.h"
#include "platform/ui/form.h"

#include <QDir>
#include <QLibraryInfo>
#include <QStandardPaths>
#include <QTextStream>
#include <QTranslator>

#include <clocale>

using namespace Qt::StringLiterals;

namespace {

void showAsItIs(const std::exception &exception)
{
    messages().ask({.text = u"O seguinte erro ocorreu...\rErro:"_s + QString::fromUtf8(exception.what())});
}

QString crashNotePath()
{
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation);
    // writableLocation() only names the folder, which may not exist yet on a first start.
    QDir().mkpath(folder);
    return folder + u"/falhas.txt"_s;
}

} // namespace

// On Unix the base class takes the C library's locale from the environment, so the numeric part is
// put back after it has run. With a decimal comma in force, strtod() would read 1.5 as 1.
Application::Application(int &argc, char **argv)
    : QApplication(argc, argv)
    , m_messagesInForce(m_messages)
    , m_handler(showAsItIs)
{
    // The desktop's language must not decide how numbers in files are read.
    std::setlocale(LC_NUMERIC, "C");
    QLocale::setDefault(QLocale(QLocale::Portuguese, QLocale::Brazil));
    auto *translator = new QTranslator(this);
    if (translator->load(u"qtbase_pt_BR"_s, QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
        installTranslator(translator);

    auto *look = new TEvXPStyle;
    look->SkipTag = 99;
    setStyle(look);
    Form::setHelp([] { AbreAjuda(); });
    installCrashNote(crashNotePath());
}

Application::~Application()
{
    Form::setHelp({});
}

void Application::setExceptionHandler(ExceptionHandler handler)
{
    m_handler = std::move(handler);
}

bool Application::notify(QObject *receiver, QEvent *event)
{
    try {
        return QApplication::notify(receiver, event);
    } catch (const Abort &) {
    } catch (const std::exception &exception) {
        report(exception);
    }
    return false;
}

void Application::report(const std::exception &exception)
{
    // A window that fails at every paint would otherwise pile up boxes, each painting it again.
    if (m_reporting) {
        QTextStream(stderr) << exception.what() << Qt::endl;
        return;
    }
    // A handler that opens a box runs an event loop of its own, so report() can be entered again
    // before m_handler returns.
    m_reporting = true;
    try {
        m_handler(exception);
    } catch (const Abort &) {
    } catch (const std::exception &another) {
        // A handler that fails itself falls back to the plain box, which shows the newer error.
        showAsItIs(another);
    }
    m_reporting = false;
}
