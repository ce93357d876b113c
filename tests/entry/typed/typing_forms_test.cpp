/*
 * Types amounts into the entry forms by key strokes and checks what the grid shows, what the store
 * holds and which messages appear. init() builds a new town, Tdm and message recorder for each
 * test, and cleanup() takes them down in reverse. show() keeps the form in m_form, on which
 * find(), click(), choose() and openAnnex() then act. Answers to questions are queued in m_boxes
 * before the step that asks; without one, the recorder replies as Enter would.
 */
#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "entry/datasets/rcl_totals.h"
#include "entry/typed/TFrmDigita.h"
#include "entry/typed/TfrmparamRCL.h"
#include "entry/typed/TfrmparamRCL_mes.h"
#include "frame/data/BaseDados.h"
#include "platform/data/cursor.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QApplication>
#include <QComboBox>
#include <QPushButton>
#include <QTest>

using namespace Qt::StringLiterals;

class TypingFormsTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void cleanup();

    void typedAmountsAreAddedUpAtOnceAndSaved();
    void bothTablesOfTheResultAreSavedTogether();
    void anAmountIsNoFormula();
    void aFormThatCannotSaveStaysOpenWithItsValues();
    void leavingCanBeRefusedOrGiveUpTheValues();
    void recreatingDeletesOnlyAfterYes();
    void aChamberTypesItsPersonnelExpenseOnly();
    void revenueTotalsAreAnnouncedOnlyWhenStored();
    void monthsAreTypedInTheDatabaseOfAChamberOnly();

private:
    void show(QWidget &form);
    void closeLists();
    void choose(const QString &box, int index);
    void openAnnex(int item);
    void click(const QString &button) { find<QAbstractButton>(button)->click(); }
    void type(const QString &text, Qt::Key end = Qt::Key_Return);
    void refuseToStore(bool refuse);
    double stored(const QString &dataset, const QString &key, int value, const QString &column);

    template <typename Widget>
    Widget *find(const QString &name) const
    {
        return m_form->findChild<Widget *>(name);
    }

    std::unique_ptr<SampleTown> m_town;
    std::unique_ptr<Tdm> m_dm;
    std::unique_ptr<RecordedMessages> m_boxes;
    // Not owned: it points to a form on the stack of the running test, so each test that uses the
    // helpers has to set it again, through show() or by hand.
    QWidget *m_form = nullptr;
};

void TypingFormsTest::init()
{
    m_town = std::make_unique<SampleTown>();
    m_dm = std::make_unique<Tdm>();
    m_boxes = std::make_unique<RecordedMessages>();
}

// QtTest calls this after each test function, even one that failed, so no test sees the rows of
// another. The Tdm goes before the town whose data it works on.
void TypingFormsTest::cleanup()
{
    m_boxes.reset();
    m_dm.reset();
    m_town.reset();
}

void TypingFormsTest::show(QWidget &form)
{
    // Set before anything else, because closeLists() activates the window through it.
    m_form = &form;
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));
    closeLists();
}

// The form opens the list of its next choice when it waits for the user.
void TypingFormsTest::closeLists()
{
    // Lets the event loop run first, so that a list whose opening was put off is there to be
    // closed.
    QTest::qWait(1);
    // An open list would take the keys meant for the grid, so this goes on until none is left.
    while (QWidget *list = QApplication::activePopupWidget())
        list->close();
    m_form->activateWindow(); // without a desktop, nobody else gives it back
    QVERIFY(QTest::qWaitForWindowActive(m_form));
}

void TypingFormsTest::choose(const QString &name, int index)
{
    auto *box = find<QComboBox>(name);
    box->setCurrentIndex(index);
    // QComboBox emits activated() only for a choice made by the user, not for setCurrentIndex(),
    // so the signal is sent by hand.
    emit box->activated(index);
}

void TypingFormsTest::openAnnex(int item)
{
    choose(u"cmbAnexos"_s, item);
    // Only the first annex has an entity chosen as well, and that before the year.
    if (item == 0)
        choose(u"cmbEntidade"_s, 0);
    choose(u"cmbAno"_s, 0);
    closeLists();
    // type() writes to the focus widget, so the grid gets the focus once the lists are out of the
    // way.
    m_form->findChild<Grid *>()->setFocus();
}

void TypingFormsTest::type(const QString &text, Qt::Key end)
{
    for (const QChar letter : text) // the first one opens the editor, which takes the others
        QTest::keyClicks(QApplication::focusWidget(), letter);
    QTest::keyClick(QApplication::focusWidget(), end);
}

// Makes saving fail inside the database: the trigger raises an exception whose text, "disco
// cheio", the tests look for in the message. Dropping the trigger leaves the exception defined, so
// the refusal can be switched on only once per town.
void TypingFormsTest::refuseToStore(bool refuse)
{
    if (refuse) {
        m_town->workingYear().execute(u"CREATE EXCEPTION CHEIO 'disco cheio'"_s);
        m_town->workingYear().execute(u"CREATE TRIGGER RECUSA FOR XMLFORFILES BEFORE INSERT OR UPDATE AS"
                                      " BEGIN EXCEPTION CHEIO; END"_s);
    } else {
        m_town->workingYear().execute(u"DROP TRIGGER RECUSA"_s);
    }
}

// Reads from the store, not from the grid, so it sees only what was saved. A key that isn't found
// gives -1, which keeps a missing line apart from a stored 0.0.
double TypingFormsTest::stored(const QString &dataset, const QString &key, int value, const QString &column)
{
    Cursor rows(*m_dm->store.LOAD_XML_DB(dataset));
    return rows.locate(key, {value}) ? rows.amount(column) : -1;
}

void TypingFormsTest::typedAmountsAreAddedUpAtOnceAndSaved()
{
    TFrmDigita form(*m_dm);
    show(form);
    openAnnex(1);
    type(u"100"_s); // line 3, IPTU; the total of line 2 cannot be typed
    type(u"5"_s, Qt::Key_Down);
    type(u"30"_s, Qt::Key_Left);
    type(u"20"_s); // line 4
    // Gives the form a turn of the event loop before its sums are read.
    QTest::qWait(1);

    // What the grid shows: line 45 is line 1 less the deductions of line 30.
    const TableModel &shown = *m_form->findChild<Grid *>()->table();
    const int january = *shown.findColumn(u"VALOR01");
    const auto text = [&shown](int row, int column) { return shown.index(row, column).data().toString(); };
    // January is 100 + 20 = 120. VALOR02 holds 5 + 30 = 35, which makes 155 for the year.
    QCOMPARE(text(shown.rowCount() - 1, january), u"120,00"_s);
    QCOMPARE(text(shown.rowCount() - 1, *shown.findColumn(u"TOTAL")), u"155,00"_s);

    click(u"btnok"_s);
    QCOMPARE(stored(rclDados, u"SEQ"_s, 3, u"VALOR01"_s), 100.0);
    QCOMPARE(stored(rclDados, u"SEQ"_s, 45, u"VALOR01"_s), 120.0);
    QCOMPARE(stored(rclDados, u"SEQ"_s, 45, u"VALOR02"_s), 35.0);
    QCOMPARE(stored(rclDados, u"SEQ"_s, 45, u"TOTAL"_s), 0.0); // the report adds the months to it
    form.close();
    QVERIFY(!form.isVisible());
    // The success message is the only one, so closing after a save asks nothing.
    QCOMPARE(m_boxes->texts(), QStringList{u"Valores salvos com Sucesso!"_s});
}

void TypingFormsTest::bothTablesOfTheResultAreSavedTogether()
{
    TFrmDigita form(*m_dm);
    show(form);
    openAnnex(3);
    type(u"100"_s);
    choose(u"cmbTipo"_s, 1);
    type(u"30"_s);
    click(u"btnok"_s);
    QCOMPARE(stored(anx6BimDig, u"SEQ"_s, 3, u"EMP_BIM_1"_s), 100.0);
    QCOMPARE(stored(anx6BimDig, u"SEQ"_s, 151, u"EMP_BIM_1"_s), 30.0);
    QCOMPARE(stored(anx6BimDig, u"SEQ"_s, 180, u"EMP_BIM_1"_s), 70.0);
}

void TypingFormsTest::anAmountIsNoFormula()
{
    TFrmDigita form(*m_dm);
    show(form);
    openAnnex(1);
    auto *grid = m_form->findChild<Grid *>();
    const int formula = *grid->table()->findColumn(u"CALCULO");
    // The formula column refuses a bare number, so that an amount typed into the wrong column
    // can't replace a formula; the same cell takes 3+4+.
    QVERIFY(!grid->model()->setData(grid->model()->index(0, formula), u"1234"_s));
    QVERIFY(grid->model()->setData(grid->model()->index(0, formula), u"3+4+"_s));
}

void TypingFormsTest::aFormThatCannotSaveStaysOpenWithItsValues()
{
    TFrmDigita form(*m_dm);
    show(form);
    openAnnex(0);
    type(u"100"_s);
    refuseToStore(true);
    // Yes asks for the save that the trigger then refuses, so the form must not close and lose the
    // amount.
    m_boxes->answerWith({Answer::Yes});
    form.close();
    QVERIFY(form.isVisible());
    QVERIFY(m_boxes->texts().last().contains(u"disco cheio"_s));

    // Nothing is typed again. The 100 stored at the end is the one that the form kept through the
    // failed attempt.
    refuseToStore(false);
    form.close(); // asked again, Enter means yes
    QVERIFY(!form.isVisible());
    QCOMPARE(stored(anx1DadosName(u"1"_s), u"SEQ"_s, 2, u"VALOR01"_s), 100.0);
}

void TypingFormsTest::leavingCanBeRefusedOrGiveUpTheValues()
{
    TFrmDigita form(*m_dm);
    show(form);
    openAnnex(2);
    type(u"100"_s);
    // After Cancel the amount is still waiting to be saved and btnok stays enabled; after No it is
    // given up and btnok is disabled.
    m_boxes->answerWith({Answer::Cancel, Answer::No});
    click(u"btncancel"_s);
    QVERIFY(find<QPushButton>(u"btnok"_s)->isEnabled());
    click(u"btncancel"_s);
    QVERIFY(!find<QPushButton>(u"btnok"_s)->isEnabled());
    // Opening the same annex again shows whether the 100 was really dropped: the current cell must
    // be empty.
    openAnnex(2);
    QCOMPARE(m_form->findChild<Grid *>()->currentIndex().data().toString(), QString());
}

void TypingFormsTest::recreatingDeletesOnlyAfterYes()
{
    TFrmDigita form(*m_dm);
    show(form);
    openAnnex(0);
    type(u"100"_s);
    click(u"btnok"_s);
    // The table has just been saved, so there is something to delete. Without a Yes the form stays
    // open, and the question has to end with the annex's title.
    click(u"bntArquivos"_s); // Enter means no
    QVERIFY(form.isVisible());
    QVERIFY(m_boxes->texts().last().endsWith(u"\"I   - Despesa com Pessoal\""_s));
    m_boxes->answerWith({Answer::Yes});
    click(u"bntArquivos"_s);
    QVERIFY(!form.isVisible());
    QVERIFY(!m_dm->store.XML_DB_EXISTE(anx1DadosName(u"1"_s)));
}

void TypingFormsTest::aChamberTypesItsPersonnelExpenseOnly()
{
    // Has to be set before the form is built, since the list of annexes is checked right after
    // construction.
    m_dm->ENTIDADE_SELECIONADA = u"2"_s;
    TFrmDigita form(*m_dm);
    // The form is never shown here, so the pointer that find() needs is set by hand.
    m_form = &form;
    QCOMPARE(find<QComboBox>(u"cmbAnexos"_s)->count(), 1);
}

void TypingFormsTest::revenueTotalsAreAnnouncedOnlyWhenStored()
{
    TfrmparamRCL form(*m_dm);
    show(form);
    // The decimal comma is turned into a number on saving: 1000000,5 is stored as 1000000.5 in
    // BIM1 of 2016.
    type(u"1000000,5"_s);
    refuseToStore(true);
    click(u"BtnIOK"_s);
    // The refused save has to show the database's error and must not report success as well. The
    // second click, with the trigger gone, stores the same amount.
    QVERIFY(m_boxes->texts().join(u' ').contains(u"disco cheio"_s));
    QVERIFY(!m_boxes->texts().contains(u"Valores da RCL salvos com Sucesso!"_s));
    refuseToStore(false);
    click(u"BtnIOK"_s);
    QCOMPARE(m_boxes->texts().last(), u"Valores da RCL salvos com Sucesso!"_s);
    QCOMPARE(stored(rclTotals, u"ANO"_s, 2016, u"BIM1"_s), 1000000.5);
}

void TypingFormsTest::monthsAreTypedInTheDatabaseOfAChamberOnly()
{
    // Builds a new form at each call, so that the second one is set up after EMPRESA has changed.
    const auto canType = [this] {
        const TfrmparamRCL_mes form(*m_dm);
        const TableModel &months = *form.findChild<Grid *>()->table();
        return months.flags(months.index(1, *months.findColumn(u"MES1"))).testFlag(Qt::ItemIsEditable);
    };
    QVERIFY(!canType());
    m_dm->Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    QVERIFY(canType());
}

QTEST_MAIN(TypingFormsTest)
#include "typing_forms_test.moc"
