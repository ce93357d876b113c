/*
 * Checks how Form treats Return, Escape, its size, the focus and its place in an MDI area. The
 * tests send real key events to shown windows and count button clicks with signal spies; where the
 * window system or deferred deletion takes part, they wait for the result.
 */
#include "platform/ui/form.h"

#include <QLineEdit>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QPushButton>
#include <QScreen>
#include <QSignalSpy>
#include <QTest>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

class FormTest : public QObject
{
    Q_OBJECT
private slots:
    void enterInAFieldPressesOnlyADeclaredDefault();
    void escapePressesTheCancelButton();
    void aFormLargerThanTheScreenIsCutToIt();
    void theFocusReturnsWhenAModalFormCloses();
    void closingAChildOfTheMainWindowClosesItsPlace();
};

void FormTest::enterInAFieldPressesOnlyADeclaredDefault()
{
    Form form;
    auto *layout = new QVBoxLayout(&form);
    auto *field = new QLineEdit;
    auto *remove = new QPushButton(u"Remover"_s);
    auto *save = new QPushButton(u"Salvar"_s);
    for (QWidget *widget : std::initializer_list<QWidget *>{field, remove, save})
        layout->addWidget(widget);
    QSignalSpy removed(remove, &QPushButton::clicked);
    QSignalSpy saved(save, &QPushButton::clicked);
    form.show();

    // Push buttons in a dialog are auto-default, so Return in a field could press "Remover". No
    // default is declared yet, so nothing may be pressed.
    QTest::keyClick(field, Qt::Key_Return);
    QCOMPARE(removed.count(), 0);

    save->setDefault(true);
    QTest::keyClick(field, Qt::Key_Return);
    QCOMPARE(saved.count(), 1);

    // A button that has the focus takes Return itself, before the declared default.
    remove->setFocus();
    QTest::keyClick(remove, Qt::Key_Return);
    QCOMPARE(removed.count(), 1);
    QCOMPARE(saved.count(), 1);
}

void FormTest::escapePressesTheCancelButton()
{
    Form form;
    auto *cancel = new QPushButton(u"Sair"_s, &form);
    QSignalSpy cancelled(cancel, &QPushButton::clicked);
    form.setCancelButton(cancel);
    form.show();
    QTest::keyClick(&form, Qt::Key_Escape);
    QCOMPARE(cancelled.count(), 1);
    // The click is connected to nothing that closes the form, so Escape only pressed the button.
    // Without a cancel button, Escape closes the form.
    QVERIFY(form.isVisible());

    form.setCancelButton(nullptr);
    QTest::keyClick(&form, Qt::Key_Escape);
    QVERIFY(!form.isVisible());
}

void FormTest::aFormLargerThanTheScreenIsCutToIt()
{
    Form form;
    form.resize(5000, 5000);
    form.show();
    // frameGeometry includes the title bar and borders, so these must fit on the screen too.
    QVERIFY(form.screen()->availableGeometry().contains(form.frameGeometry()));
}

void FormTest::theFocusReturnsWhenAModalFormCloses()
{
    QWidget window;
    auto *layout = new QVBoxLayout(&window);
    layout->addWidget(new QLineEdit);
    auto *second = new QLineEdit;
    layout->addWidget(second);
    window.show();
    // Only an active window has a focus widget, so the focus can be set reliably only after this
    // wait.
    QVERIFY(QTest::qWaitForWindowActive(&window));
    second->setFocus();

    Form form(&window);
    auto *field = new QLineEdit(&form);
    form.open();
    QVERIFY(QTest::qWaitForWindowActive(&form));
    field->setFocus();
    form.close();
    QTRY_COMPARE(QApplication::focusWidget(), second);
}

void FormTest::closingAChildOfTheMainWindowClosesItsPlace()
{
    QMdiArea area;
    // Turns null when the form is deleted, which shows below that closing the place took the form
    // with it.
    QPointer<Form> form = new Form;
    QMdiSubWindow *place = area.addSubWindow(form);
    place->setAttribute(Qt::WA_DeleteOnClose);
    area.show();
    place->showMaximized();
    QTest::keyClick(form, Qt::Key_Escape);
    QVERIFY(form->isVisible()); // the main window's own affair
    form->reject();
    QTRY_VERIFY(area.subWindowList().isEmpty());
    QTRY_VERIFY(!form);
}

QTEST_MAIN(FormTest)
#include "form_test.moc"
