#include "platform/workbook/office/office.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QProcess>
#include <QStandardPaths>
#include <QThread>
#include <QUuid>

#include <atomic>
#include <com/sun/star/bridge/BridgeFactory.hpp>
#include <com/sun/star/bridge/UnoUrlResolver.hpp>
#include <com/sun/star/connection/NoConnectException.hpp>
#include <com/sun/star/container/XEnumerationAccess.hpp>
#include <com/sun/star/frame/Desktop.hpp>
#include <cppuhelper/bootstrap.hxx>
#include <future>
#include <rtl/bootstrap.hxx>

using namespace Qt::StringLiterals;
using namespace com::sun::star;

namespace {

constexpr auto pipeVariable = "VELT_OFFICE_PIPE";
constexpr std::chrono::seconds startTime(60); // the first start of a user makes a profile

constexpr std::chrono::seconds patience(3);

uno::Reference<frame::XDesktop2> desktop;
bool startedHere = false;
std::atomic<bool> cancelled = false;

bool answers()
{
    if (!desktop.is())
        return false;
    try {
        desktop->getCurrentFrame();
        return true;
    } catch (const uno::Exception &) {
        desktop.clear(); // a new connection would find the broken one in it
        return false;
    }
}

QString pipeName()
{
    static const QString own = u"velt"_s + QUuid::createUuid().toString(QUuid::Id128);
    return qEnvironmentVariable(pipeVariable, own);
}

// An office that runs already takes the order over, and its open documents are within reach.
void start()
{
    QString program = QStandardPaths::findExecutable(u"soffice"_s);
    if (program.isEmpty())
        program = u"/usr/lib/libreoffice/program/soffice"_s;
    QProcess office;
    office.setProgram(program);
    office.setArguments(
        {u"--nologo"_s, u"--nodefault"_s, u"--norestore"_s, u"--accept=pipe,name=%1;urp;"_s.arg(pipeName())});
    office.setStandardOutputFile(QProcess::nullDevice());
    office.setStandardErrorFile(QProcess::nullDevice());
    if (!office.startDetached())
        throw Error(u"O LibreOffice não foi encontrado neste computador.\rPeça a sua instalação e tente de "
                    "novo."_s);
    startedHere = true;
}

// The office's interface on our side of the pipe.
uno::Reference<uno::XComponentContext> makeLocalContext()
{
    // Without the descriptions of the office's own types, calls to its objects crash.
    rtl::Bootstrap::set("URE_MORE_TYPES", "file://" VELT_OFFICE_TYPES);
    return cppu::defaultBootstrap_InitialComponentContext();
}

uno::Reference<uno::XComponentContext> localContext()
{
    static const uno::Reference<uno::XComponentContext> context = makeLocalContext();
    return context;
}

uno::Reference<frame::XDesktop2> connect()
{
    const QString address = u"uno:pipe,name=%1;urp;StarOffice.ComponentContext"_s.arg(pipeName());
    const uno::Reference<uno::XComponentContext> remote(
        bridge::UnoUrlResolver::create(localContext())->resolve(toUno(address)), uno::UNO_QUERY_THROW);
    return frame::Desktop::create(remote);
}

// Whatever waits for an answer of the office gets an error.
void disconnect()
{
    for (const uno::Reference<bridge::XBridge> &bridge :
         bridge::BridgeFactory::create(localContext())->getExistingBridges())
        uno::Reference<lang::XComponent>(bridge, uno::UNO_QUERY_THROW)->dispose();
}

// An office in which nothing was left open for the user would stay behind unseen.
void endUnlessUsed()
{
    try {
        if (!startedHere)
            return;
        if (!answers()) // nobody waited until it was up
            desktop = connect();
        if (!desktop->getComponents()->hasElements())
            desktop->terminate();
    } catch (const uno::Exception &) {
        // It has gone by itself.
    }
}

void leaveOffice()
{
    const std::future<void> end = std::async(std::launch::async, endUnlessUsed);
    end.wait_for(patience);
    // The threads that serve the pipe must end before the libraries that they run in.
    disconnect();
    end.wait();
    desktop.clear();
    uno::Reference<lang::XComponent>(localContext(), uno::UNO_QUERY_THROW)->dispose();
}

} // namespace

uno::Reference<frame::XDesktop2> officeDesktop()
{
    static const bool once = (qAddPostRoutine(leaveOffice), true);
    Q_UNUSED(once);
    if (answers())
        return desktop;
    bool mayStart = !qEnvironmentVariableIsSet(pipeVariable);
    const QDeadlineTimer deadline(startTime);
    for (;;) {
        continueWork();
        try {
            return desktop = connect();
        } catch (const connection::NoConnectException &) {
            if (deadline.hasExpired())
                throw Error(u"O LibreOffice não respondeu.\rFeche-o, se estiver aberto, e tente de novo."_s);
            if (std::exchange(mayStart, false))
                start();
            QThread::msleep(50);
        }
    }
}

void beginWork()
{
    cancelled = false;
}

void continueWork()
{
    if (cancelled)
        throw Abort();
}

// A call that still comes back lets the work close what it has opened.
extern "C" Q_DECL_EXPORT void cancelOffice()
{
    static QDeadlineTimer answer;
    if (!cancelled.exchange(true))
        answer.setRemainingTime(patience);
    else if (answer.hasExpired())
        disconnect();
}
