/*
 * Counts the backdrop windows that ShowModalFundo puts behind a form, and checks the result it
 * returns, the limit on nesting and the focus. ShowModalFundo blocks until its form ends, so a
 * timer is armed on the form beforehand and acts from inside that modal loop.
 */
#include "frame/dialogs/ShowModalFundo.h"
#include "frame/dialogs/TFrmFundo.h"
#include "platform/ui/form.h"

#include <QApplication>
#include <QLineEdit>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

namespace {

int backdrops()
{
    int count = 0;
    // Only visible backdrops count, so one that is hidden but not yet destroyed does not spoil the
    // zero expected after a form has ended.
    for (const QWidget *window : QApplication::topLevelWidgets())
        count += window->isVisible() && qobject_cast<const TFrmFundo *>(window) ? 1 : 0;
    return count;
}

// Shows forms from forms until one is refused; each closes with its own number, 11 and on.
std::vector<int> nest(int level)
{
    Form form;
    std::vector<int> results;
    // The form is the timer's context: a refused form is destroyed before the timer fires, which
    // ends the recursion. Level 6 thus gives {0}, level 5 {15, 0}, and level 1 the whole list.
    QTimer::singleShot(0, &form, [&] {
        results = nest(level + 1);
        form.done(10 + level);
    });
    results.insert(results.begin(), ShowModalFundo(form));
    return results;
}

} // namespace

class BackdropTest : public QObject
{
    Q_OBJECT
private slots:
    void givesTheFormsResult_data();
    void givesTheFormsResult();
    void theSixthNestedFormIsNotShown();
    void theFormHasTheFocusAndTheBackdropStays();
};

void BackdropTest::givesTheFormsResult_data()
{
    QTest::addColumn<int>("end");
    QTest::addColumn<int>("result");
    QTest::newRow("OK") << 1 << 1;
    QTest::newRow("closed") << 0 << modalCancel;
    QTest::newRow("a result of its own") << 33 << 33;
}

void BackdropTest::givesTheFormsResult()
{
    QFETCH(int, end);
    Form form;
    QTimer::singleShot(0, &form, [&form, end] { form.done(end); });
    QTEST(ShowModalFundo(form), "result");
    QCOMPARE(backdrops(), 0);
}

void BackdropTest::theSixthNestedFormIsNotShown()
{
    QCOMPARE(nest(1), std::vector<int>({11, 12, 13, 14, 15, 0}));
    QCOMPARE(backdrops(), 0);
}

void BackdropTest::theFormHasTheFocusAndTheBackdropStays()
{
    Form form;
    auto *field = new QLineEdit(&form);
    QWidget *focused = nullptr;
    int visible = 0;
    QTimer::singleShot(300, &form, [&] {
        // Closing the backdrop must have no effect while its form is open, so the count is taken
        // after the attempt and still has to be 1.
        for (QWidget *window : QApplication::topLevelWidgets()) {
            if (auto *backdrop = qobject_cast<TFrmFundo *>(window))
                backdrop->close();
        }
        visible = backdrops();
        focused = QApplication::focusWidget();
        form.accept();
    });
    ShowModalFundo(form);
    QCOMPARE(visible, 1);
    QCOMPARE(focused, field);
}

QTEST_MAIN(BackdropTest)
#include "backdrop_test.moc"
