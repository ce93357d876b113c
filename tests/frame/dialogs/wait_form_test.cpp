/*
 * Runs pieces of work through TfrmAguardeVista::run, which keeps the window's events going while
 * the work runs on another thread, and then hands back its result or its exception. Timers armed
 * before run() play the user who clicks or presses Escape in the meantime. A cancelled run has to
 * end in Abort, whether the work is between steps, past its last one or stuck in a server call.
 */
#include "frame/config/installation.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "support/town_server.h"

#include <QElapsedTimer>
#include <QProgressBar>
#include <QPushButton>
#include <QTest>
#include <QThread>
#include <QTimer>

using namespace Qt::StringLiterals;

class WaitFormTest : public QObject
{
    Q_OBJECT
private slots:
    void theWindowLivesWhileTheWorkRuns();
    void whatTheWorkThrowsReachesTheCaller();
    void cancelEndsTheWorkAtItsNextStep();
    void nothingComesOfWorkThatWasCancelledDuringItsLastStep();
    void aRunThatCannotBeCancelledIgnoresEscape();
    void cancelLeavesAServerThatDoesNotAnswer_data();
    void cancelLeavesAServerThatDoesNotAnswer();
};

void WaitFormTest::theWindowLivesWhileTheWorkRuns()
{
    TfrmAguardeVista wait;
    int ticks = 0;
    QTimer clock;
    connect(&clock, &QTimer::timeout, this, [&ticks] { ++ticks; });
    clock.start(5);
    const QThread *here = QThread::currentThread();
    // The work answers 42 only on a thread other than the caller's, so the result also proves
    // where it ran.
    const int answer = wait.run([here](Progress &progress) {
        progress.start(4);
        for (int i = 0; i < 3; ++i) {
            QThread::msleep(40);
            progress.step();
        }
        return QThread::currentThread() == here ? 0 : 42;
    });
    QCOMPARE(answer, 42);
    // Three pauses of 40 ms leave room for about 24 ticks of the 5 ms clock; a blocked event loop
    // would give next to none.
    QVERIFY(ticks > 3);
    const auto *bar = wait.findChild<QProgressBar *>(u"PROGRESS"_s);
    // Three steps of the four announced: the bar keeps the true count and is not filled up when
    // the work ends.
    QCOMPARE(bar->value(), 3);
    QCOMPARE(bar->maximum(), 4);
}

void WaitFormTest::whatTheWorkThrowsReachesTheCaller()
{
    TfrmAguardeVista wait;
    QVERIFY_EXCEPTION_THROWN(wait.run([](Progress &) { throw DatabaseError(u"deadlock"_s); }), DatabaseError);
}

void WaitFormTest::cancelEndsTheWorkAtItsNextStep()
{
    TfrmAguardeVista wait;
    wait.setCancellable(true);
    QTimer::singleShot(20, &wait, [&wait] { wait.findChild<QPushButton *>(u"BtnCancelar"_s)->click(); });
    // The loop has no exit of its own, so the run can end only by an exception out of step().
    const auto endless = [](Progress &progress) {
        for (;;) {
            QThread::msleep(5);
            progress.step();
        }
    };
    QVERIFY_EXCEPTION_THROWN(wait.run(endless), Abort);
}

void WaitFormTest::nothingComesOfWorkThatWasCancelledDuringItsLastStep()
{
    TfrmAguardeVista wait;
    wait.setCancellable(true);
    QTimer::singleShot(10, &wait, [&wait] { QTest::keyClick(&wait, Qt::Key_Escape); });
    // The work never calls step() and returns normally after 80 ms, but Escape came at about 10
    // ms. The run must still throw, or the caller would take the work as done.
    QVERIFY_EXCEPTION_THROWN(wait.run([](Progress &) { QThread::msleep(80); }), Abort);
}

void WaitFormTest::aRunThatCannotBeCancelledIgnoresEscape()
{
    TfrmAguardeVista wait;
    QTimer::singleShot(10, &wait, [&wait] { QTest::keyClick(&wait, Qt::Key_Escape); });
    wait.run([](Progress &progress) {
        QThread::msleep(80);
        progress.step();
    });
    // Escape came without setCancellable: run() has returned without throwing, and the window is
    // still open.
    QVERIFY(wait.isVisible());
}

void WaitFormTest::cancelLeavesAServerThatDoesNotAnswer_data()
{
    QTest::addColumn<bool>("connected");
    QTest::newRow("while it connects") << false;
    QTest::newRow("while a statement runs") << true;
}

void WaitFormTest::cancelLeavesAServerThatDoesNotAnswer()
{
    if (!TownServer::isInstalled())
        QSKIP("firebird3.0-server is not installed");
    QFETCH(bool, connected);
    const SampleTown town;
    TownServer server(town);
    Connection connection(databaseAddress(u"VELT2016.FDB"_s, u"B"_s));
    // Opened before the freeze, the connection hangs in the statement; left closed, it hangs in
    // the connecting that query() then has to do.
    if (connected)
        connection.open();
    server.freeze();

    TfrmAguardeVista wait;
    // The worker is stuck inside query() and reaches no step, so cancelling has to act on the
    // connection itself.
    wait.setCancellable([&connection] { connection.cancel(); });
    QTimer::singleShot(100, &wait, [&wait] { wait.findChild<QPushButton *>(u"BtnCancelar"_s)->click(); });
    QElapsedTimer waited;
    waited.start();
    const auto ask = [&connection](Progress &) { connection.query(u"SELECT * FROM CADCLI"_s); };
    QVERIFY_EXCEPTION_THROWN(wait.run(ask), Abort);
    // Closed before the time is taken, so that a close that hangs on the frozen server also breaks
    // the limit of 5 seconds.
    connection.close();
    QVERIFY2(waited.elapsed() < 5000, qPrintable(QString::number(waited.elapsed())));
}

QTEST_MAIN(WaitFormTest)
#include "wait_form_test.moc"
