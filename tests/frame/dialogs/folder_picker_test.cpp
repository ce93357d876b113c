/*
 * Drives a TfrmOpenDiretorio picker through its buttons, found by object name, on temporary
 * folders that vanish after each test. The outcome is read from DiretorioSelecionado, from the
 * disk and from the messages that RecordedMessages collects. Making a folder opens a modal prompt,
 * so answerPrompt has to be called before the press that opens it.
 */
#include "frame/dialogs/TfrmOpenDiretorio.h"
#include "support/recorded_messages.h"

#include <QDir>
#include <QInputDialog>
#include <QPushButton>
#include <QTemporaryDir>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class FolderPickerTest : public QObject
{
    Q_OBJECT
private slots:
    void choosesTheShownFolder();
    void refusesAFolderThatHasGoneMeanwhile();
    void makesAFolderOnlyWhenItIsNamed();
    void leavingForgetsTheChoice();
    void removesOnlyEmptyFolders();

private:
    static void press(const TfrmOpenDiretorio &picker, const QString &button)
    {
        picker.findChild<QPushButton *>(button)->click();
    }
    // The prompt holds up press() in its own event loop, where the timer fires and finds it as the
    // active modal widget. An empty name rejects the prompt; another one is typed in and accepted.
    static void answerPrompt(const QString &name)
    {
        QTimer::singleShot(0, [name] {
            auto *prompt = qobject_cast<QInputDialog *>(QApplication::activeModalWidget());
            prompt->setTextValue(name);
            name.isEmpty() ? prompt->reject() : prompt->accept();
        });
    }
};

void FolderPickerTest::choosesTheShownFolder()
{
    const QTemporaryDir folder;
    TfrmOpenDiretorio picker;
    picker.showFolder(folder.path());
    press(picker, u"BitOk"_s);
    QCOMPARE(picker.DiretorioSelecionado, folder.path() + u'/');
    QCOMPARE(picker.result(), int(QDialog::Accepted));
}

void FolderPickerTest::refusesAFolderThatHasGoneMeanwhile()
{
    RecordedMessages boxes;
    auto folder = std::make_unique<QTemporaryDir>();
    TfrmOpenDiretorio picker;
    // Shown on purpose: the later check that the picker stays open would mean nothing for a window
    // that was never visible.
    picker.show();
    picker.showFolder(folder->path());
    // Destroying the QTemporaryDir deletes the folder from the disk while the picker still points
    // to it.
    folder.reset();
    press(picker, u"BitOk"_s);
    QCOMPARE(boxes.texts(), QStringList{u"Diretório Selecionado Não Existe ou Caminho Inválido!"_s});
    QVERIFY(picker.isVisible());
    QCOMPARE(picker.DiretorioSelecionado, QString());
}

void FolderPickerTest::makesAFolderOnlyWhenItIsNamed()
{
    RecordedMessages boxes;
    const QTemporaryDir folder;
    TfrmOpenDiretorio picker;
    picker.showFolder(folder.path());

    answerPrompt({});
    press(picker, u"BitNovaPasta"_s);
    QVERIFY(QDir(folder.path()).isEmpty());

    answerPrompt(u"2016"_s);
    press(picker, u"BitNovaPasta"_s);
    QVERIFY(QDir(folder.filePath(u"2016"_s)).exists());

    // Back to the parent, so that the second request for 2016 meets the folder made just before.
    picker.showFolder(folder.path());
    answerPrompt(u"2016"_s);
    press(picker, u"BitNovaPasta"_s);
    // A single message in all three presses: neither the cancelled prompt nor the successful
    // creation may say anything.
    QCOMPARE(boxes.texts(), QStringList{u"Diretório Já Existe!"_s});
}

void FolderPickerTest::leavingForgetsTheChoice()
{
    TfrmOpenDiretorio picker;
    picker.DiretorioSelecionado = u"/antes/"_s;
    press(picker, u"BitCancelar"_s);
    QCOMPARE(picker.DiretorioSelecionado, QString());
}

void FolderPickerTest::removesOnlyEmptyFolders()
{
    const QTemporaryDir folder;
    // mkpath makes both levels, so cheia is not empty because it holds vazia, while vazia itself
    // is.
    QVERIFY(QDir(folder.path()).mkpath(u"cheia/vazia"_s));
    TfrmOpenDiretorio picker;
    picker.showFolder(folder.filePath(u"cheia"_s));
    press(picker, u"BitDeletePasta"_s);
    QVERIFY(QDir(folder.filePath(u"cheia/vazia"_s)).exists());
    picker.showFolder(folder.filePath(u"cheia/vazia"_s));
    press(picker, u"BitDeletePasta"_s);
    QVERIFY(!QDir(folder.filePath(u"cheia/vazia"_s)).exists());
}

QTEST_MAIN(FolderPickerTest)
#include "folder_picker_test.moc"
