/*
 * Checks the application object and the message and form classes around it: where exceptions from
 * a click end up, when a form tells that it was shown, how boxes are titled and formatted, and
 * what a crash leaves behind. The tests share the one Application made in main(). The handler and
 * the listener stay set in the program until they are replaced, so a test that depends on one sets
 * its own.
 */
#include "frame/dialogs/TForm.h"
#include "frame/dialogs/TfrmHelp.h"
#include "frame/dialogs/application.h"
#include "frame/dialogs/message_routines.h"
#include "platform/base/crash_note.h"
#include "platform/base/errors.h"
#include "support/recorded_messages.h"

#include <QFile>
#include <QPushButton>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

using namespace Qt::StringLiterals;

class ApplicationTest : public QObject
{
    Q_OBJECT
private slots:
    void anExceptionOfAButtonReachesTheHandlerAndTheProgramGoesOn();
    void aHandlerThatFailsIsNotCalledForItsOwnFailure();
    void everyShowOfAFormIsTold();
    void htmlIsShownAsSuchOnlyInANotice();
    void aCustomBoxWithoutCaptionHasTheProgramsTitle();
    void helpOnTheHelpWindowOpensNoOther();
    void aDyingProgramLeavesANote();
};

// Works only because main() builds an Application; with a plain QApplication the cast would give
// null.
static Application &application()
{
    return *qobject_cast<Application *>(qApp);
}

void ApplicationTest::anExceptionOfAButtonReachesTheHandlerAndTheProgramGoesOn()
{
    QStringList told;
    application().setExceptionHandler(
        [&told](const std::exception &exception) { told.push_back(QString::fromUtf8(exception.what())); });
    QPushButton fails;
    // The exception leaves a slot in the middle of event delivery. That the test goes on after the
    // click shows that it was caught on the way.
    connect(&fails, &QPushButton::clicked, [] { throw DatasetError(u"Não há linha"_s); });
    QTest::mouseClick(&fails, Qt::LeftButton);
    QPushButton aborts;
    // Abort ends the action silently, so the list below holds the first text only.
    connect(&aborts, &QPushButton::clicked, [] { throw Abort(); });
    QTest::mouseClick(&aborts, Qt::LeftButton);
    QCOMPARE(told, QStringList{u"Não há linha"_s});
}

void ApplicationTest::aHandlerThatFailsIsNotCalledForItsOwnFailure()
{
    RecordedMessages boxes;
    int calls = 0;
    // The handler itself throws. Two clicks must give two calls, not an endless chain, and the box
    // shows the handler's own error, "sem conexão", not the x of the button.
    application().setExceptionHandler([&calls](const std::exception &) {
        ++calls;
        throw DatabaseError(u"sem conexão"_s);
    });
    QPushButton fails;
    connect(&fails, &QPushButton::clicked, [] { throw DatasetError(u"x"_s); });
    QTest::mouseClick(&fails, Qt::LeftButton);
    QTest::mouseClick(&fails, Qt::LeftButton);
    QCOMPARE(calls, 2);
    QCOMPARE(boxes.texts(), QStringList(2, u"O seguinte erro ocorreu...\rErro:sem conexão"_s));
}

void ApplicationTest::everyShowOfAFormIsTold()
{
    int shown = 0;
    TForm::setShownListener([&shown](const TForm &) { ++shown; });
    TForm form;
    QCOMPARE(shown, 0);
    form.show();
    form.hide();
    form.show();
    // The listener refers to a local variable, so it has to be removed before the test returns.
    TForm::setShownListener({});
    // Constructing the form does not count, and showing it again after hiding does.
    QCOMPARE(shown, 2);
}

void ApplicationTest::htmlIsShownAsSuchOnlyInANotice()
{
    RecordedMessages boxes;
    const QString page = u"um<br>dois</p>"_s;
    // The same text is shown as HTML without a choice of answers and as plain text with one. The
    // third text has a < but no tag, and stays plain too.
    MensagemHTML(page, Icon::Question);
    MensagemHTML(page, Icon::Question, {Answer::Yes, Answer::No});
    MensagemHTML(u"1 < 2"_s, Icon::Warning);
    QCOMPARE(boxes.shown[0].html, true);
    QCOMPARE(boxes.shown[0].caption, u"Confirme"_s);
    QCOMPARE(boxes.shown[1].html, false);
    QCOMPARE(boxes.shown[2].html, false);
}

void ApplicationTest::aCustomBoxWithoutCaptionHasTheProgramsTitle()
{
    RecordedMessages boxes({Answer::Yes});
    QGuiApplication::setApplicationDisplayName(u"LC 101"_s);
    // The recorded answer, Yes, differs from the preset one, No, so the two checks below cannot be
    // confused.
    const Answer answer = MessageDlgPersonalizada(u"?"_s, Icon::None, {Answer::Yes, Answer::No}, {},
                                                  {u"Quadro"_s, u"Anexo"_s}, 0, Answer::No);
    QCOMPARE(answer, Answer::Yes);
    QCOMPARE(boxes.shown[0].caption, u"LC 101"_s);
    QCOMPARE(boxes.shown[0].preset, Answer::No);
}

void ApplicationTest::helpOnTheHelpWindowOpensNoOther()
{
    TfrmHelp help({});
    help.show();
    // The key must reach an active window, otherwise F1 would do nothing and the test would pass
    // without having tried it.
    QVERIFY(QTest::qWaitForWindowActive(&help));
    int opened = 0;
    // A second help window would be modal and hold keyClick() until it closes. The timer runs
    // inside such a window, counts it and closes it, so a failure is reported instead of hanging.
    QTimer::singleShot(0, &help, [&opened] {
        if (QWidget *another = QApplication::activeModalWidget()) {
            ++opened;
            another->close();
        }
    });
    QTest::keyClick(&help, Qt::Key_F1);
    // Without a second window the timer may not have fired yet; this gives it its turn before the
    // count is read.
    QCoreApplication::processEvents();
    QCOMPARE(opened, 0);
}

void ApplicationTest::aDyingProgramLeavesANote()
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(u"falhas.txt"_s);
    // The crash happens in a child process, so the test itself survives to read the note.
    const pid_t child = fork();
    if (child == 0) {
        installCrashNote(path);
        raise(SIGSEGV);
        // Reached only if the signal did not end the child; the normal exit then makes the
        // WIFSIGNALED check fail, and the test code does not run on in two processes.
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    // Writing the note must not swallow the signal: the parent still has to see a death by
    // SIGSEGV.
    QVERIFY(WIFSIGNALED(status));
    QCOMPARE(WTERMSIG(status), SIGSEGV);
    QFile note(path);
    QVERIFY(note.open(QIODevice::ReadOnly));
    QVERIFY(note.readLine().startsWith("Signal 11, seconds since 1970: "));
    QVERIFY(!note.readLine().trimmed().isEmpty());
}

// Written out because the tests need an Application where QTEST_MAIN would make a plain
// QApplication. The data folder is redirected before the program object exists, so nothing is read
// from or written to the user's own, and it is declared first so that it outlives the program.
int main(int argc, char **argv)
{
    const QTemporaryDir home;
    qputenv("XDG_DATA_HOME", home.path().toUtf8());
    Application program(argc, argv);
    ApplicationTest test;
    return QTest::qExec(&test, argc, argv);
}
#include "application_test.moc"
