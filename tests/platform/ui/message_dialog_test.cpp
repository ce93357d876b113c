/*
 * Checks the modal message box from outside: by the answer it returns, the widgets found inside it
 * and the size worked out for an HTML body. Answers go through WindowMessages::ask, which blocks
 * until the box closes, so answerTo queues the keys beforehand. Captions, line breaks and text
 * format are read from a MessageDialog built directly, without a modal loop.
 */
#include "platform/ui/html_message.h"
#include "platform/ui/message_dialog.h"
#include "platform/ui/window_messages.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QLabel>
#include <QPushButton>
#include <QTest>
#include <QTextBrowser>
#include <QTimer>

using namespace Qt::StringLiterals;

// What the box answers when the user presses the keys, one after another.
static Answer answerTo(const Message &message, const std::vector<Qt::Key> &keys)
{
    WindowMessages service;
    // ask() does not return while the box is open, so the keys are queued first and pressed by the
    // event loop that the box runs. By then it is the active modal widget.
    QTimer::singleShot(0, [&keys] {
        // The focus is looked up again before each key: after Tab, Return must go to the button
        // that Tab reached.
        for (const Qt::Key key : keys)
            QTest::keyClick(QApplication::activeModalWidget()->focusWidget(), key);
    });
    return service.ask(message);
}

class MessageDialogTest : public QObject
{
    Q_OBJECT
private slots:
    void answersByKey_data();
    void answersByKey();
    void buttonsStandInTheirUsualOrderWithTheGivenCaptions();
    void carriageReturnsBreakLinesAndTheTextCanBeCopied();
    void tagsArePlainTextUnlessTheMessageIsHtml();
    void htmlBoxesGrowWithTheirTags_data();
    void htmlBoxesGrowWithTheirTags();
    void aWaitKeepsTheOtherWindowsClosed();
};

void MessageDialogTest::answersByKey_data()
{
    QTest::addColumn<std::vector<Answer>>("buttons");
    QTest::addColumn<Answer>("preset");
    QTest::addColumn<std::vector<Qt::Key>>("keys");
    QTest::addColumn<Answer>("answer");

    // Without a preset, No is the default. Escape picks Cancel if there is one, No if not, and Ok
    // where it stands alone.
    const std::vector yesNo{Answer::Yes, Answer::No};
    using Keys = std::vector<Qt::Key>;
    QTest::newRow("Enter takes No") << yesNo << Answer::None << Keys{Qt::Key_Return} << Answer::No;
    QTest::newRow("Enter takes the preset") << yesNo << Answer::Yes << Keys{Qt::Key_Return} << Answer::Yes;
    QTest::newRow("Enter takes the focused button")
        << yesNo << Answer::Yes << Keys{Qt::Key_Tab, Qt::Key_Return} << Answer::No;
    QTest::newRow("Escape is No") << yesNo << Answer::Yes << Keys{Qt::Key_Escape} << Answer::No;
    QTest::newRow("Escape is Cancel") << std::vector{Answer::Yes, Answer::No, Answer::Cancel} << Answer::Yes
                                      << Keys{Qt::Key_Escape} << Answer::Cancel;
    QTest::newRow("Escape closes a notice")
        << std::vector{Answer::Ok} << Answer::None << Keys{Qt::Key_Escape} << Answer::Ok;
}

void MessageDialogTest::answersByKey()
{
    QFETCH(std::vector<Answer>, buttons);
    QFETCH(Answer, preset);
    QFETCH(std::vector<Qt::Key>, keys);
    QTEST(answerTo({.text = u"?"_s, .buttons = buttons, .preset = preset}, keys), "answer");
}

void MessageDialogTest::buttonsStandInTheirUsualOrderWithTheGivenCaptions()
{
    // The buttons are handed over in reverse, but the captions follow the displayed order: the
    // first goes to Yes, the second to No, and Cancel, left without one, keeps its own text.
    MessageDialog dialog({.text = u"?"_s,
                          .buttons = {Answer::Cancel, Answer::No, Answer::Yes},
                          .preset = Answer::No,
                          .buttonCaptions = {u"Bimestre"_s, u"Mês"_s}});
    dialog.show();
    QStringList captions;
    for (const QPushButton *button : dialog.findChildren<QPushButton *>())
        captions.push_back(button->text());
    QCOMPARE(captions, QStringList({u"Bimestre"_s, u"Mês"_s, u"&Cancelar"_s}));
    QCOMPARE(qobject_cast<QPushButton *>(dialog.focusWidget())->text(), u"Mês"_s);
}

void MessageDialogTest::carriageReturnsBreakLinesAndTheTextCanBeCopied()
{
    MessageDialog dialog({.text = u"um\rdois\r\ntrês"_s});
    dialog.show();
    QVERIFY(QTest::qWaitForWindowActive(&dialog));
    // A lone carriage return and a CR LF pair each count as one break, so no empty line appears
    // between the words.
    QCOMPARE(dialog.findChild<QLabel *>(u"text"_s)->text(), u"um\ndois\ntrês"_s);
    QTest::keyClick(dialog.focusWidget(), Qt::Key_C, Qt::ControlModifier);
    QCOMPARE(QGuiApplication::clipboard()->text(), u"um\ndois\ntrês"_s);
}

void MessageDialogTest::tagsArePlainTextUnlessTheMessageIsHtml()
{
    const QString text = u"<b>Total</b>"_s;
    const MessageDialog plain({.text = text});
    QCOMPARE(plain.findChild<QLabel *>(u"text"_s)->textFormat(), Qt::PlainText);
    // Both kinds of body are named "text", but the widget differs: a label for plain text, a
    // browser for HTML.
    const MessageDialog html({.text = text, .html = true});
    QCOMPARE(html.findChild<QTextBrowser *>(u"text"_s)->toPlainText().trimmed(), u"Total"_s);
}

void MessageDialogTest::htmlBoxesGrowWithTheirTags_data()
{
    QTest::addColumn<QString>("body");
    QTest::addColumn<QSize>("size");
    // Sizes start at 470 by 150. Six line breaks add 100 to the width and 50 to the height; three
    // items with their list add 50 to the width alone.
    QTest::newRow("no tag") << u"texto"_s << QSize(470, 150);
    QTest::newRow("six lines") << u"<br>"_s.repeated(6) << QSize(570, 200);
    QTest::newRow("three items and their list") << u"<li></li><li></li><li></li></ul>"_s << QSize(520, 150);
    QTest::newRow("five table rows and their table")
        << u"</tr>"_s.repeated(8) + u"</table>"_s << QSize(700, 300);
}

void MessageDialogTest::htmlBoxesGrowWithTheirTags()
{
    QFETCH(QString, body);
    QTEST(html_message::clientSize(body), "size");
}

void MessageDialogTest::aWaitKeepsTheOtherWindowsClosed()
{
    WindowMessages service;
    {
        // The returned object holds the notice open: leaving the block destroys it, and the last
        // check finds no modal window left.
        const std::unique_ptr<QObject> wait = service.showWait(u"Aguarde"_s);
        QWidget *notice = QApplication::activeModalWidget();
        QVERIFY(notice);
        QCOMPARE(notice->findChild<QLabel *>(u"text"_s)->text(), u"Aguarde"_s);
        QVERIFY(notice->findChildren<QPushButton *>().isEmpty());
    }
    QVERIFY(!QApplication::activeModalWidget());
}

QTEST_MAIN(MessageDialogTest)
#include "message_dialog_test.moc"
