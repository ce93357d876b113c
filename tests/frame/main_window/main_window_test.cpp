/*
 * Starts the main window on a sample town and checks what it shows, how it opens and closes forms,
 * and what it says when data is missing. A test first changes the town's databases, then
 * constructs Started, whose window reads them while it is built. Messages are caught by
 * RecordedMessages, which has to exist before whatever may speak. Modal pickers are answered by a
 * timer armed before the button is pressed.
 */
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/application.h"
#include "frame/main_window/TFrmPesquisaEmpresa.h"
#include "frame/main_window/TFrmPrincipalK4R7.h"
#include "frame/navigation/form_registry.h"
#include "platform/base/termination.h"
#include "platform/ui/grid.h"
#include "rreo/menu/TFrmMenuRREO.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QCheckBox>
#include <QFile>
#include <QLabel>
#include <QLineEdit>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QMenu>
#include <QPushButton>
#include <QStatusBar>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class MainWindowTest : public QObject
{
    Q_OBJECT
private slots:
    void theEntityDecidesWhatIsShown_data();
    void theEntityDecidesWhatIsShown();
    void anUnwantedOfferStaysAwayAtTheNextStart();
    void aChamberIsInForceUntilTheNextChoice();
    void aFormIsShownOnce();
    void leavingClosesTheOpenFormFirst();
    void whoStaysInAFormGoesOnThere();
    void whatThisVersionLacksIsSaidAndLeavesTheOpenForm();
    void withoutAnEntityTheWindowStaysUsable();
    void withoutThePreviousYearTheProgramGoesOn();
    void namesTheYearThatItWorksIn();
    void withoutItsDatabaseTheProgramEnds();
};

namespace {

// The program started on the town as it is now.
struct Started
{
    Tdm dm;
    TFrmPrincipalK4R7 window{dm};

    Started()
    {
        // Registered again at each start, because the form needs the dm of this start and the one
        // of an earlier start is gone.
        registerForm<TFrmMenuRREO>(dm);
        window.show();
    }

    // Menus come first because a QMenu is itself a widget that is visible only while popped up;
    // whether it is offered is told by its menuAction. Plain widgets come last, and they count as
    // visible only inside a shown window. The name has to belong to something in the window.
    bool shows(const QString &name) const
    {
        if (const auto *menu = window.findChild<QMenu *>(name))
            return menu->menuAction()->isVisible();
        if (const auto *entry = window.findChild<QAction *>(name))
            return entry->isVisible();
        return window.findChild<QWidget *>(name)->isVisible();
    }
    void press(const QString &button)
    {
        QTest::mouseClick(window.findChild<QPushButton *>(button), Qt::LeftButton);
    }
    // Null when no form is open, which the tests use as the sign that one has closed.
    QWidget *child() const
    {
        const QMdiSubWindow *place = window.findChild<QMdiArea *>()->currentSubWindow();
        return place ? place->widget() : nullptr;
    }
};

// Chooses the entity in the picker as soon as that is open; an empty name cancels.
void answerPicker(const QString &name)
{
    // Fires inside the picker's own modal loop, since the press that opens it does not return
    // until it is answered. A name that is not in the table ends in reject(), so the press returns
    // in that case as well.
    QTimer::singleShot(0, [name] {
        auto *picker = qobject_cast<TFrmPesquisaEmpresa *>(QApplication::activeModalWidget());
        QVERIFY(picker);
        auto *grid = picker->findChild<Grid *>();
        const Table &entities = grid->table()->table();
        for (const int row : entities.rows()) {
            if (entities.text(row, u"NOME") == name) {
                grid->setCurrentRow(row);
                picker->accept();
                return;
            }
        }
        picker->reject();
    });
}

} // namespace

void MainWindowTest::theEntityDecidesWhatIsShown_data()
{
    QTest::addColumn<QString>("change");
    QTest::addColumn<QStringList>("shown"); // of all that depends on the entity
    QTest::addColumn<QString>("flags");     // legislative, chamber by type, exporting to Rondônia, SP or PR

    const QString offer = u"pnlEmpresa"_s;
    // Only the state of the entity changes here; the sample town's executive and its chamber stay
    // as they are.
    const auto state = [](const char *letters) {
        return u"UPDATE CADCLI SET EST = '%1'"_s.arg(QLatin1StringView(letters));
    };
    QTest::newRow("executive with a chamber") << state("GO") << QStringList{offer} << u"--x-"_s;
    // The offer depends on there being a chamber: once the entity of type 2 becomes type 3, the
    // panel has to go.
    QTest::newRow("executive alone") << u"UPDATE TABEMPRESA SET TIPO = 3 WHERE TIPO = 2"_s << QStringList{}
                                     << u"--x-"_s;
    QTest::newRow("chamber") << u"UPDATE CADCLI SET EMPRESA = 2"_s << QStringList{u"RCL1"_s} << u"xxx-"_s;
    // Without a type the name decides: the entity counts as legislative, but not as a chamber by
    // type, hence x-x- and not xxx-. The block joins both updates because change is run as a
    // single statement.
    QTest::newRow("chamber by name")
        << u"EXECUTE BLOCK AS BEGIN UPDATE TABEMPRESA SET TIPO = NULL WHERE EMPRESA = 1;"
           " UPDATE CADCLI SET CLNT1 = 'câmara municipal'; END"_s
        << QStringList{u"RCL1"_s} << u"x-x-"_s;
    QTest::newRow("pension institute")
        << u"UPDATE CADCLI SET EMPRESA = 3"_s << QStringList{offer, u"RCL1"_s} << u"--x-"_s;
    QTest::newRow("SP") << state("SP") << QStringList{offer, u"Art42daLRF1"_s} << u"--xx"_s;
    QTest::newRow("PR") << state("PR") << QStringList{offer} << u"--xx"_s;
    QTest::newRow("PI") << state("PI") << QStringList{offer, u"tcepi"_s} << u"--x-"_s;
    QTest::newRow("RO") << state("RO") << QStringList{offer, u"LRFSIGAPRO1"_s} << u"--x-"_s;
    // The one row here whose third flag is off.
    QTest::newRow("MS") << state("MS") << QStringList{offer, u"GroupLRFMs"_s} << u"----"_s;
}

void MainWindowTest::theEntityDecidesWhatIsShown()
{
    QFETCH(const QString, change);
    QFETCH(const QStringList, shown);
    QFETCH(const QString, flags);
    SampleTown town;
    // Must come before Started, which reads the entity while it is built.
    town.workingYear().execute(change);
    const Started program;

    // Goes through all six parts and not just the expected ones, so a part that appears where it
    // should not fails the row too.
    for (const QString &part :
         {u"pnlEmpresa"_s, u"RCL1"_s, u"Art42daLRF1"_s, u"tcepi"_s, u"LRFSIGAPRO1"_s, u"GroupLRFMs"_s})
        QVERIFY2(program.shows(part) == shown.contains(part), qPrintable(part));
    const auto flag = [](bool isSet) { return isSet ? u'x' : u'-'; };
    const Tdm &dm = program.dm;
    QCOMPARE(QString() + flag(dm.ENTIDADE_LEGISLATIVA) + flag(dm.ENTIDADE_TIPO_CAMARA) +
                 flag(dm.GERANDO_SIGAP) + flag(dm.UF_SP_OU_PR == "S"_L1),
             flags);
}

void MainWindowTest::anUnwantedOfferStaysAwayAtTheNextStart()
{
    const SampleTown town;
    {
        Started program;
        program.window.findChild<QCheckBox *>(u"rzChMess"_s)->setChecked(true);
        program.press(u"BTN3"_s); // opening something answers the offer
        QVERIFY(!program.shows(u"pnlEmpresa"_s));
    }
    QVERIFY(!Started().shows(u"pnlEmpresa"_s));
}

void MainWindowTest::aChamberIsInForceUntilTheNextChoice()
{
    const SampleTown town;
    Started program;
    RecordedMessages boxes;
    const auto *label = program.window.findChild<QLabel *>(u"lblEntidade"_s);

    // A chamber is chosen through the first button: the label, the report heading and the menus
    // follow it, the offer goes, and no message appears.
    answerPicker(u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s);
    program.press(u"BitEmpresa"_s);
    QCOMPARE(label->text(), u"2 - CÂMARA MUNICIPAL DE VILA EXEMPLO"_s);
    QCOMPARE(program.dm.cdsCabRel().CLNT1, u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s);
    QVERIFY(program.shows(u"RCL1"_s));
    QVERIFY(!program.shows(u"pnlEmpresa"_s));
    QVERIFY(boxes.shown.empty());

    // Choosing the town's own entity ends the chamber's time: the label and ENTIDADE_SELECIONADA
    // become empty, and a message says whose reports they are again.
    answerPicker(u"PREFEITURA MUNICIPAL DE VILA EXEMPLO"_s);
    program.press(u"bitEntidade"_s);
    QCOMPARE(label->text(), QString());
    QCOMPARE(program.dm.ENTIDADE_SELECIONADA, QString());
    QVERIFY(!program.shows(u"RCL1"_s));
    QCOMPARE(boxes.texts(),
             QStringList{u"Os relatórios são novamente os de PREFEITURA MUNICIPAL DE VILA EXEMPLO"_s});

    // The same choice once more, now with no chamber to leave, is answered as a cancelled
    // operation.
    answerPicker(u"PREFEITURA MUNICIPAL DE VILA EXEMPLO"_s);
    program.press(u"bitEntidade"_s);
    QCOMPARE(boxes.shown.back().caption, u"Operação Cancelada"_s);
}

// Each time counts as a use of the form, and some read the database then.
void MainWindowTest::aFormIsShownOnce()
{
    const SampleTown town;
    Started program;
    int shown = 0;
    TForm::setShownListener([&shown](const TForm &) { ++shown; });
    program.press(u"BTN3"_s);
    // The listener is shared by all forms and refers to the local counter. It is removed before
    // the comparison because a failing QCOMPARE returns at once and would leave it behind.
    TForm::setShownListener({});
    QCOMPARE(shown, 1);
    QVERIFY(program.child()->isVisible());
}

void MainWindowTest::leavingClosesTheOpenFormFirst()
{
    const SampleTown town;
    Started program;
    program.press(u"BTN3"_s);
    QVERIFY(qobject_cast<TFrmMenuRREO *>(program.child()));
    // With a form open, this button closes the form only; the window itself stays.
    program.press(u"btnfechar"_s);
    QVERIFY(!program.child());
    QVERIFY(program.window.isVisible());

    QTest::keyClick(program.window.focusWidget(), Qt::Key_Return); // the button that opened it
    QVERIFY(program.child());
    QTest::keyClick(program.child(), Qt::Key_Escape);
    QVERIFY(!program.child());
    QTest::keyClick(program.window.focusWidget(), Qt::Key_Escape); // once too often
    QVERIFY(program.window.isVisible());
    // Escape on a focused button has just left the window open. It closes the window only when no
    // control has the focus and no form is open.
    program.window.focusWidget()->clearFocus();
    QTest::keyClick(&program.window, Qt::Key_Escape);
    QVERIFY(!program.window.isVisible());
}

void MainWindowTest::whoStaysInAFormGoesOnThere()
{
    // Stands for a form with unsaved input: it ignores each request to close, so the window cannot
    // replace it.
    struct Unsaved final : QDialog
    {
        QLineEdit field{this};
        using QDialog::QDialog;
        void closeEvent(QCloseEvent *event) override { event->ignore(); }
    };
    const SampleTown town;
    Started program;
    // Comes after Started, which registers the real form under this name; the later registration
    // wins.
    registerForm(u"TFrmMenuRREO"_s, [](QWidget *parent) { return new Unsaved(parent); });
    // Focus can be relied on only in an active window.
    QVERIFY(QTest::qWaitForWindowActive(&program.window));
    program.press(u"BTN3"_s);
    static_cast<Unsaved *>(program.child())->field.setFocus();
    // Takes the focus away from the field, so that finding it there after the second press proves
    // that the window gave it back.
    program.window.findChild<QPushButton *>(u"BTN3"_s)->setFocus();
    program.press(u"BTN3"_s);
    QCOMPARE(program.window.focusWidget(), &static_cast<Unsaved *>(program.child())->field);
}

void MainWindowTest::whatThisVersionLacksIsSaidAndLeavesTheOpenForm()
{
    const SampleTown town;
    Started program;
    RecordedMessages boxes;
    program.press(u"BTN3"_s);
    const QWidget *menu = program.child();
    // No form is registered for this button. The message must come before the open menu is
    // touched, so the same widget is still the child afterwards.
    program.press(u"BTN4"_s);
    QCOMPARE(boxes.texts(), QStringList{u"\"RGF\" não está disponível nesta versão do sistema."_s});
    QCOMPARE(program.child(), menu);

    // The publication site tells itself what it lacks.
    registerForm(u"TFormWEB"_s, [](QWidget *) -> QDialog * { throw Abort(); });
    // click() runs the slot directly, so the Abort reaches the macro without passing through the
    // delivery of a mouse event.
    QVERIFY_THROWS_EXCEPTION(Abort, program.window.findChild<QPushButton *>(u"BTN_NET"_s)->click());
    QCOMPARE(program.child(), menu);
}

void MainWindowTest::withoutAnEntityTheWindowStaysUsable()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE CADCLI SET EMPRESA = NULL"_s);
    // Declared before Started, because the message appears while the program is being built.
    const RecordedMessages boxes;
    const Started program;
    QCOMPARE(boxes.texts(),
             QStringList{u"Configure a \"Minha Entidade é...\" no Módulo Contas em Informações da"
                         " Entidade!"_s});
    QVERIFY(program.window.isVisible());
    // The entry for settings stays visible although the entity is not known.
    QVERIFY(program.shows(u"Confurao1"_s));
}

void MainWindowTest::withoutThePreviousYearTheProgramGoesOn()
{
    SampleTown town;
    // The connection is closed first so that nothing holds the file when it is removed.
    town.previousYear().close();
    QVERIFY(QFile::remove(town.previousYear().address().database));
    const RecordedMessages boxes;
    const Started program;
    QCOMPARE(boxes.texts(),
             QStringList{u"Não foi encontrada a Base de Dados do ano Anterior ! Alguns relatórios"
                         " ficarão incompletos sem essas informações!"_s});
    // A missing previous year is only noted in BASE_ANTERIOR_OK: the program asks for no
    // termination and still shows its offer.
    QVERIFY(!program.dm.BASE_ANTERIOR_OK);
    QVERIFY(!terminationRequested());
    QVERIFY(program.shows(u"pnlEmpresa"_s));
}

void MainWindowTest::namesTheYearThatItWorksIn()
{
    const SampleTown town;
    Tdm dm;
    // Written after dm was built on 2016, so the setting and the open database disagree. The
    // status bar has to name the year of the open data, not the 2017 now in the settings.
    installationIni().write(u"VELT"_s, u"Ano"_s, u"2017"_s);
    const TFrmPrincipalK4R7 window(dm);
    QCOMPARE(window.findChild<QStatusBar *>()->findChild<QLabel *>()->text(), u"2016"_s);
}

void MainWindowTest::withoutItsDatabaseTheProgramEnds()
{
    SampleTown town;
    town.workingYear().close();
    QVERIFY(QFile::remove(town.workingYear().address().database));
    const RecordedMessages boxes;
    Tdm dm;
    const TFrmPrincipalK4R7 window(dm);
    QCOMPARE(boxes.texts(),
             (QStringList{u"Base de Dados do sistema não encontrada !!! O Sistema será finalizado."_s,
                          u"Não foi possível conectar com a Base de Dados!\rO Módulo será Finalizado"_s}));
    // The request to terminate belongs to the process, not to a window. The test that expects none
    // is declared earlier and so runs before this one.
    QVERIFY(terminationRequested());
}

// Written out instead of QTEST_MAIN because the window is tested under the program's own
// Application class. That object must exist before the first widget and outlive the last.
int main(int argc, char **argv)
{
    const Application application(argc, argv);
    MainWindowTest test;
    return QTest::qExec(&test, argc, argv);
}
#include "main_window_test.moc"
