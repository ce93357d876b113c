/*
 * Runs a Firebird server on the loopback address for one sample town. The constructor gathers a
 * server folder, creates the user, points the town's VELT.INI at the server and starts it. Port
 * and folder stay the same throughout, so start() after breakDown() brings the server back where
 * the program expects it.
 */
#include "support/town_server.h"

#include "platform/files/ini_file.h"

#include <QElapsedTimer>
#include <QFile>
#include <QThread>

#include <csignal>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace Qt::StringLiterals;

namespace {

const QString program = u"/usr/sbin/firebird"_s;
const QString password = u"town"_s;

sockaddr_in loopback(int port)
{
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    return address;
}

// Binding to port 0 lets the system choose a free port, which getsockname then reads back.
int freePort()
{
    sockaddr_in address = loopback(0);
    socklen_t size = sizeof address;
    const int probe = socket(AF_INET, SOCK_STREAM, 0);
    if (bind(probe, reinterpret_cast<sockaddr *>(&address), size) != 0 ||
        getsockname(probe, reinterpret_cast<sockaddr *>(&address), &size) != 0)
        qFatal("no free port");
    close(probe);
    return ntohs(address.sin_port);
}

bool answers(int port)
{
    const sockaddr_in address = loopback(port);
    const int probe = socket(AF_INET, SOCK_STREAM, 0);
    const bool connected = connect(probe, reinterpret_cast<const sockaddr *>(&address), sizeof address) == 0;
    close(probe);
    return connected;
}

void append(const QString &path, const QString &text)
{
    QFile file(path);
    if (!file.open(QIODevice::Append) || file.write(text.toLatin1()) < 0)
        qFatal("cannot write %s", qUtf8Printable(path));
}

} // namespace

TownServer::TownServer(const SampleTown &town)
    : m_port(freePort())
{
    // A server takes everything from one folder: here the installed one's parts with settings of our own.
    const QString users = m_folder.filePath(u"users.fdb"_s);
    const QString installed = QStringLiteral(VELT_FIREBIRD "/");
    for (const QString &part : {u"plugins"_s, u"firebird.msg"_s, u"plugins.conf"_s})
        QFile::link(installed + part, m_folder.filePath(part));
    QDir(m_folder.path()).mkdir(u"intl"_s);
    for (const QString &part : {u"intl/fbintl.conf"_s, u"intl/libfbintl.so"_s}) // does not work as a link
        QFile::copy(installed + part, m_folder.filePath(part));
    // Appending nothing still creates the file.
    append(m_folder.filePath(u"databases.conf"_s), {});
    append(
        m_folder.filePath(u"firebird.conf"_s),
        u"RemoteBindAddress = 127.0.0.1\nSecurityDatabase = %1\nAuthServer = Srp\nUserManager = Srp\n"_s.arg(
            users));
    // Both isql-fb and the server get these variables, so they use the same folder and settings.
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    for (const QString &variable : {u"FIREBIRD"_s, u"FIREBIRD_LOCK"_s, u"FIREBIRD_TMP"_s})
        environment.insert(variable, m_folder.path());
    m_process.setProcessEnvironment(environment);

    // The user must exist before the server runs, so isql-fb opens the file directly, without a
    // host in its name. With -bail the first failing statement ends it with an error code.
    QProcess registry;
    registry.setProcessEnvironment(environment);
    registry.start(u"isql-fb"_s, {u"-q"_s, u"-bail"_s});
    registry.write(
        u"CREATE DATABASE '%1' USER 'SYSDBA';\nCREATE USER SYSDBA PASSWORD '%2' USING PLUGIN Srp;\n"
        "COMMIT;\n"_s.arg(users, password)
            .toLatin1());
    // isql-fb reads until its input ends and would otherwise keep waiting.
    registry.closeWriteChannel();
    if (!registry.waitForFinished() || registry.exitCode() != 0)
        qFatal("the server has no user: %s", registry.readAllStandardError().constData());

    const IniFile installation(town.folder() + "VELT.INI"_L1);
    installation.write(u"VELT"_s, u"Servidor"_s, u"127.0.0.1/%1"_s.arg(m_port));
    installation.write(u"VELT"_s, u"Diretorio_Servidor"_s, town.folder() + "VELT_8/DADOS/"_L1);
    qputenv("VELT_DATABASE_PASSWORD", password.toLatin1());
    start();
}

TownServer::~TownServer()
{
    // Works on a frozen server too, since SIGKILL also ends a stopped process.
    breakDown();
    qunsetenv("VELT_DATABASE_PASSWORD");
}

bool TownServer::isInstalled()
{
    return QFile::exists(program);
}

void TownServer::start()
{
    QElapsedTimer waiting;
    waiting.start();
    m_process.start(program, {u"-p"_s, QString::number(m_port)});
    // The process exists before it listens, so this tries to connect every 20 ms and gives up
    // after 20 seconds.
    while (!answers(m_port)) {
        if (waiting.elapsed() > 20000)
            qFatal("the server does not start: %s", m_process.readAllStandardError().constData());
        QThread::msleep(20);
    }
}

void TownServer::breakDown()
{
    m_process.kill();
    // Waits until the process is gone, so that start() can use the same QProcess and port again.
    m_process.waitForFinished();
}

void TownServer::freeze()
{
    // The system keeps a stopped process's sockets open, so clients see silence instead of a lost
    // connection. Nothing here resumes it; breakDown() and start() replace it.
    kill(static_cast<pid_t>(m_process.processId()), SIGSTOP);
}
