#include "platform/workbook/office/office.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QProcess>
#include <QStandardPaths>
#include <QThread>
#include <QUuid>

#include <com/sun/star/bridge/BridgeFactory.hpp>
#include <com/sun/star/bridge/UnoUrlResolver.hpp>
#include <com/sun/star/connection/NoConnectException.hpp>
#include <com/sun/star/container/XEnumerationAccess.hpp>
#include <com/sun/star/frame/Desktop.hpp>
#include <cppuhelper/bootstrap.hxx>
#include <rtl/bootstrap.hxx>

using namespace Qt::StringLiterals;
using namespace com::sun::star;

namespace {

constexpr auto pipeVariable = "VELT_OFFICE_PIPE";
constexpr std::chrono::seconds startTime(60); // the first start of a user makes a profile

uno::Reference<frame::XDesktop2> desktop;
bool startedHere = false;

bool answers()
{
    if (!desktop.is())
        return false;
    try {
        desktop->getCurrentFrame();
        return true;
    } catch (const uno::Exception &) {
        return false;
    }
}

// An office that runs already takes the order over, and its open documents are within reach.
void start(const QString &pipe)
{
    QString program = QStandardPaths::findExecutable(u"soffice"_s);
    if (program.isEmpty())
        program = u"/usr/lib/libreoffice/program/soffice"_s;
    QProcess office;
    office.setProgram(program);
    office.setArguments(
        {u"--nologo"_s, u"--nodefault"_s, u"--norestore"_s, u"--accept=pipe,name=%1;urp;"_s.arg(pipe)});
    office.setStandardOutputFile(QProcess::nullDevice());
    office.setStandardErrorFile(QProcess::nullDevice());
    if (!office.startDetached())
        throw Error(u"O LibreOffice não foi encontrado neste computador.\rPeça a sua instalação e tente de "
                    "novo."_s);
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

void leaveOffice()
{
    try {
        // An office in which nothing was left open for the user would stay behind unseen.
        if (startedHere && answers() && !desktop->getComponents()->hasElements())
            desktop->terminate();
    } catch (const uno::Exception &) {
        // It has gone by itself.
    }
    desktop.clear();
    // The threads that serve the pipe must end before the libraries that they run in.
    for (const uno::Reference<bridge::XBridge> &bridge :
         bridge::BridgeFactory::create(localContext())->getExistingBridges())
        uno::Reference<lang::XComponent>(bridge, uno::UNO_QUERY_THROW)->dispose();
    uno::Reference<lang::XComponent>(localContext(), uno::UNO_QUERY_THROW)->dispose();
}

uno::Reference<frame::XDesktop2> connect(const QString &pipe)
{
    const QString address = u"uno:pipe,name=%1;urp;StarOffice.ComponentContext"_s.arg(pipe);
    const QDeadlineTimer deadline(startTime);
    for (;;) {
        try {
            const uno::Reference<uno::XComponentContext> remote(
                bridge::UnoUrlResolver::create(localContext())->resolve(toUno(address)),
                uno::UNO_QUERY_THROW);
            return frame::Desktop::create(remote);
        } catch (const connection::NoConnectException &) {
            if (deadline.hasExpired())
                throw Error(u"O LibreOffice não respondeu.\rFeche-o, se estiver aberto, e tente de novo."_s);
            QThread::msleep(50);
        }
    }
}

} // namespace

uno::Reference<frame::XDesktop2> officeDesktop()
{
    if (!answers()) {
        QString pipe = qEnvironmentVariable(pipeVariable);
        if (pipe.isEmpty()) {
            pipe = u"velt"_s + QUuid::createUuid().toString(QUuid::Id128);
            start(pipe);
            startedHere = true;
        }
        static const bool once = (qAddPostRoutine(leaveOffice), true);
        Q_UNUSED(once);
        desktop = connect(pipe);
    }
    return desktop;
}

bool officeHasWindows()
{
    return !qEnvironmentVariableIsSet(pipeVariable);
}
