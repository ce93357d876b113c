/*
 * Runs soffice under a shell that passes on signals by name and ends the program when its input
 * closes.
 */
#include "support/test_office.h"

#include <QFile>
#include <QUuid>

using namespace Qt::StringLiterals;

TestOffice::TestOffice()
{
    const QString pipe = u"test"_s + QUuid::createUuid().toString(QUuid::Id128);
    qputenv("VELT_OFFICE_PIPE", pipe.toLatin1());
    // The shell outlives neither the office nor this process: its input closes when the test is gone.
    m_guard.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    // setsid gives the program a process group whose number is $!, so signals to -$! reach its
    // children too. CONT comes before the final kill because a frozen process would not act on it.
    m_guard.start(u"/bin/sh"_s,
                  {u"-c"_s, uR"(
        setsid soffice "$@" </dev/null >/dev/null 2>&1 &
        while read -r name; do kill -s "$name" -- -$!; done
        kill -s CONT -- -$!
        kill $!
        wait)"_s,
                   u"office"_s, u"-env:UserInstallation=file://%1/profile"_s.arg(m_folder.path()),
                   u"--headless"_s, u"--nologo"_s, u"--nodefault"_s, u"--norestore"_s,
                   u"--accept=pipe,name=%1;urp;"_s.arg(pipe)});
}

TestOffice::~TestOffice()
{
    m_guard.closeWriteChannel();
    m_guard.waitForFinished();
}

void TestOffice::signal(const QByteArray &name)
{
    m_guard.write(name + '\n');
    m_guard.waitForBytesWritten();
}

QString TestOffice::sample(const QString &name) const
{
    QString path = m_folder.filePath(name);
    // QFile::copy does not overwrite, so asking again for the same name returns the earlier copy
    // with its changes.
    QFile::copy(QStringLiteral(VELT_SAMPLE_WORKBOOKS "/") + name, path);
    return path;
}
