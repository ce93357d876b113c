/*
 * Runs annexes the way the exports do and checks the returned result, the flag FazAnexoII, the
 * stored copies and the previews. ExportDesk clears the shared DMMS() and registers the annex form
 * under the name by which runAnnex() is asked for it. runAnnex() returns only after the form is
 * done, so whatever a user would click is scheduled beforehand with whenShown().
 */
#include "export/run/annexes_in_turn.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/navigation/form_registry.h"
#include "rreo/annex02/URREO02.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

// The ways in which export drivers run an annex.
class RunAnnexTest : public QObject
{
    Q_OBJECT

private slots:
    void printsByItself();
    void letsTheUserPrint();
    void closesBehindTheCopiesForRondonia();
    void anErrorInTheMiddleLeavesNothingBehind();
    void cancellingEndsTheSeries();
};

namespace {

struct ExportDesk : AnnexDesk
{
    explicit ExportDesk(const QString &state)
        : AnnexDesk(state)
    {
        // DMMS() outlives the desk. Without the reset, FazAnexoII from an earlier test could
        // satisfy or spoil a check.
        DMMS() = {};
        registerForm<TFrmRREO02>(dm);
    }

    // When the form stands, as its user would.
    static void whenShown(const std::function<void(QWidget &form)> &act)
    {
        // The timer fires once an event loop runs, which is that of the modal form, so this must
        // be called before runAnnex(). The action is copied into the timer because this function
        // has returned by then.
        QTimer::singleShot(0, qApp, [act] { act(*QApplication::activeModalWidget()); });
    }
};

const QString annex02 = u"TFrmRREO02"_s;

} // namespace

void RunAnnexTest::printsByItself()
{
    ExportDesk desk(u"MS"_s);
    // varMes counts from 0: 1 gives the copy named BIM2 here, and 4 gives BIM5 further down.
    QVERIFY(runAnnex(desk.dm, annex02, {.varMes = 1, .closes = true, .publishes = false}));
    QVERIFY(DMMS().FazAnexoII);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM2_RREO_ANEXO02_SICONFI.XML"_s));
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.boxes.texts().join(u' ').contains(u"Portal"_s));
}

void RunAnnexTest::letsTheUserPrint()
{
    ExportDesk desk(u"MS"_s);
    // Leaving without printing doesn't count as done: the result is false and the flag stays off.
    // Printing first and then leaving gives true.
    ExportDesk::whenShown([](QWidget &form) { AnnexDesk::click(form, u"btncancel"_s); });
    QVERIFY(!runAnnex(desk.dm, annex02, {.varMes = 0}));
    QVERIFY(!DMMS().FazAnexoII);

    ExportDesk::whenShown([](QWidget &form) {
        AnnexDesk::click(form, u"BtnImprimir"_s);
        AnnexDesk::click(form, u"btncancel"_s);
    });
    QVERIFY(runAnnex(desk.dm, annex02, {.varMes = 0}));
    QVERIFY(DMMS().FazAnexoII);
    QCOMPARE(desk.previews.size(), 1U);
}

void RunAnnexTest::closesBehindTheCopiesForRondonia()
{
    ExportDesk desk(u"RO"_s);
    // Only printing is clicked. Nobody cancels, so runAnnex() can return only because the form
    // closes by itself.
    ExportDesk::whenShown([](QWidget &form) { AnnexDesk::click(form, u"BtnImprimir"_s); });
    QVERIFY(runAnnex(desk.dm, annex02, {.Tag = 2, .varMes = 4, .forSigap = true}));
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM5_RREO_ANEXO02_SIGAP.XML"_s));
    QVERIFY(!desk.dm.GERANDO_SIGAP);
}

void RunAnnexTest::anErrorInTheMiddleLeavesNothingBehind()
{
    ExportDesk desk(u"RO"_s);
    // With the column renamed, a query fails while the annex is at work. runAnnex() has to return
    // false instead of reporting the annex as done.
    desk.dm.Conexao().execute(u"ALTER TABLE TABSUBFUNCAO ALTER NOME TO OUTRO"_s);
    QVERIFY(!runAnnex(desk.dm, annex02, {.varMes = 4, .closes = true, .forSigap = false}));
    QVERIFY(!DMMS().FazAnexoII);

    // This error comes before there is a form at all. It is passed on to the caller, yet
    // GERANDO_SIGAP must have been switched off on the way out.
    registerForm(u"TFrmBroken"_s, [](QWidget *) -> QDialog * { throw Error(u"broken"_s); });
    QVERIFY_THROWS_EXCEPTION(Error, runAnnex(desk.dm, u"TFrmBroken"_s, {.closes = true, .forSigap = true}));
    QVERIFY(!desk.dm.GERANDO_SIGAP);
    ImprimeRelatorio({}); // previews are shown again
    // The one preview comes from the direct call above, so the failed runs showed none and left
    // previews switched on.
    QCOMPARE(desk.previews.size(), 1U);
}

namespace {

// The user's hand on "Cancelar" as soon as he has to wait.
class Impatience final : public QObject
{
public:
    // A filter on the application object sees the events of all its widgets, so the waiting window
    // is caught without knowing who opens it.
    Impatience() { qApp->installEventFilter(this); }

    bool eventFilter(QObject *watched, QEvent *event) override
    {
        if (auto *wait = qobject_cast<TfrmAguardeVista *>(watched); wait && event->type() == QEvent::Show)
            wait->reject();
        // The event is passed on, so the window is shown as usual even though it has just been
        // rejected.
        return false;
    }
};

} // namespace

// Whatever an annex has said before.
void RunAnnexTest::cancellingEndsTheSeries()
{
    ExportDesk desk(u"MS"_s);
    const QString warning = u"TFrmWarning"_s;
    // The first annex leaves a warning while its form is being made. The series must still come
    // back empty once the wait is cancelled, and not report that warning.
    registerForm(warning, [&desk](QWidget *) -> QDialog * {
        messages().ask({.text = u"Meta ainda não definida"_s, .icon = Icon::Warning});
        return new TFrmRREO02(desk.dm);
    });
    const std::vector<AnnexInTurn> annexes{{u"V"_s, warning, {.varMes = 1}},
                                           {u"II"_s, annex02, {.varMes = 1}}};
    const Impatience impatience;
    QVERIFY(runInTurn(desk.dm, annexes).empty());
}

int main(int argc, char **argv)
{
    RunAnnexTest test;
    return runAsPublisher(test, argc, argv);
}

#include "run_annex_test.moc"
