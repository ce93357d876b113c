/*
 * Clicks and types in the trajectory and term forms as a user would, then compares what was stored
 * and which messages were shown. Each test builds its own SampleTown and Tdm and relies on no
 * record of another test. RecordedMessages keeps the messages and gives the answers it was handed
 * beforehand. The expected numbers follow one rule: the first step has to take away a third of the
 * excess over the limit.
 */
#include "controls/TEvDBNumEdit.h"
#include "frame/data/BaseDados.h"
#include "platform/ui/grid.h"
#include "rgf/annex01/trajectory/TermForm.h"
#include "rgf/annex01/trajectory/TfrmTrajetoriaEstendia.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QApplication>
#include <QComboBox>
#include <QPushButton>
#include <QRadioButton>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

// The accountant types the way back to the limit.
class TypedTrajectoryTest : public QObject
{
    Q_OBJECT

private slots:
    void keepsWhatWasTyped();
    void closingAsksForTheNumberBeingTyped();
    void fetchesStoredShares();
    void refusesAnotherKindOfPeriod();
    void theOtherTermStays();
    void eachEntityHasItsOwnWay();
    void remembersTheTerm();
};

namespace {

// Widgets are found by object name, so renaming one in a form breaks these tests at run time, not
// when compiling.
void click(const QWidget &form, const QString &button)
{
    form.findChild<QPushButton *>(button)->click();
}

// Takes the period in the picker that "Inserir" opens.
void insert(QWidget &form, int period)
{
    // The click below returns only after the picker has closed, so the choice has to be queued
    // first; the timer fires in the picker's own event loop. The period is a place counted from 0:
    // 1 takes the 2º Quadrimestre.
    QTimer::singleShot(0, &form, [period] {
        QWidget *picker = QApplication::activeModalWidget();
        picker->findChild<QComboBox *>(u"cboRef"_s)->setCurrentIndex(period);
        picker->findChildren<QPushButton *>().first()->click();
    });
    click(form, u"RzBitBtn2"_s);
}

void type(const QWidget &form, const QString &field, const QString &number)
{
    auto *edit = form.findChild<TEvDBNumEdit *>(field);
    edit->setFocus();
    edit->selectAll();
    QTest::keyClicks(edit, number);
    // Moving the focus away ends the edit, so that the form takes the number before a button is
    // clicked. Focus events need an active window, which the test waits for first.
    form.findChild<QComboBox *>(u"cboAno"_s)->setFocus();
}

void choose(const QWidget &form, const QString &list, const QString &text)
{
    auto *box = form.findChild<QComboBox *>(list);
    box->setCurrentText(text);
    // Qt emits activated only for a user's choice, not for setCurrentText, so it is emitted by
    // hand.
    emit box->activated(box->currentIndex());
}

QString texts(const Table &rows, const QStringList &columns)
{
    QStringList texts;
    for (const int row : rows.rows()) {
        for (const QString &column : columns)
            texts << rows.text(row, column);
    }
    return texts.join(u' ');
}

} // namespace

void TypedTrajectoryTest::keepsWhatWasTyped()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    TfrmTrajetoriaEstendia form(dm, Term::Normal);
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));
    // With nothing inserted yet, the button only tells that the reference is missing, and the
    // fields stay disabled.
    click(form, u"lblOpenValor"_s);
    QCOMPARE(boxes.texts(), QStringList{u"Referencia 1º Quadrimestre não Cadastrada, Clique em Inserir!"_s});
    const auto *share = form.findChild<TEvDBNumEdit *>(u"Q1B"_s);
    QVERIFY(!share->isEnabled());
    insert(form, 1);
    QVERIFY(share->isEnabled());
    insert(form, 1);
    QCOMPARE(boxes.shown.back().text, u"Referencia 2º Quadrimestre já cadastrada, selecione para alterar!"_s);

    // The way now starts in the third quadrimester of 2015, so the third column, two periods
    // later, becomes the second of 2016.
    choose(form, u"cboAno"_s, u"2015"_s);
    choose(form, u"cboRef"_s, u"3º Quadrimestre"_s);
    type(form, u"Q1B"_s, u"57,3"_s);
    type(form, u"Q2F"_s, u"55"_s);
    click(form, u"RzBitBtn1"_s);
    const Table stored = dm.store.LOAD_XML_DB(typedTrajectories({})).value();
    QCOMPARE(texts(stored, {u"TIPO"_s, u"REF"_s, u"Q1ANO"_s, u"Q1REF"_s, u"Q3ANO"_s, u"Q3REF"_s}),
             u"N 2º Quadrimestre 2015 3º Quadrimestre 2016 2º Quadrimestre"_s);
    // 57.3 is 3.3 over the limit of 54; a third of that is 1.1, which leaves 56.2 to reach. The 55
    // typed for the second period is still 1 over.
    QCOMPARE(texts(stored, {u"Q1B"_s, u"Q1C"_s, u"Q2D"_s, u"Q2E"_s, u"Q3G"_s}), u"57.3 3.3 1.1 56.2 1"_s);

    // A new form has only the store to read from, so finding 57.3 shows that the number was saved.
    TfrmTrajetoriaEstendia again(dm, Term::Normal);
    QCOMPARE(again.findChild<TEvDBNumEdit *>(u"Q1B"_s)->Value(), 57.3);
    boxes.answerWith({Answer::Yes});
    click(again, u"RzBitBtn3"_s);
    QCOMPARE(boxes.shown.back().text, u"Deseja realmente excluir a referência 2º Quadrimestre ?"_s);
    QVERIFY(dm.store.LOAD_XML_DB(typedTrajectories({}))->isEmpty());
    // The table still exists but has no rows, and the form has to tell that instead of asking to
    // delete.
    click(again, u"RzBitBtn3"_s);
    QCOMPARE(boxes.shown.back().text, u"Nada para Excluir!"_s);
}

void TypedTrajectoryTest::closingAsksForTheNumberBeingTyped()
{
    SampleTown town;
    Tdm dm;
    {
        // Stores a record first, so that the form under test opens with its fields enabled.
        TfrmTrajetoriaEstendia form(dm, Term::Normal);
        form.show();
        insert(form, 0);
        click(form, u"RzBitBtn1"_s);
    }
    RecordedMessages boxes({Answer::Cancel});
    TfrmTrajetoriaEstendia form(dm, Term::Normal);
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));
    auto *share = form.findChild<TEvDBNumEdit *>(u"Q1B"_s);
    share->setFocus();
    share->selectAll();
    QTest::keyClicks(share, u"57,3"_s);
    // The focus is still in the field, so leaving it has not yet handed over the number; closing
    // must count it as a change all the same. Cancel then keeps the window and the 57.3.
    form.close();
    QCOMPARE(boxes.shown.size(), 1U);
    QVERIFY(form.isVisible());
    QCOMPARE(share->Value(), 57.3);
}

void TypedTrajectoryTest::fetchesStoredShares()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    Table shares(personnelSharesFields());
    writeShare(shares, {LimitPeriod::Quadrimester, 2016, 1}, 100, 57, 57, limitsOf(Power::Executive));
    // A stored share of 0 counts as not found. The third quadrimester is not stored at all and
    // gets another message.
    writeShare(shares, {LimitPeriod::Quadrimester, 2016, 2}, 100, 0, 0, limitsOf(Power::Executive));
    dm.store.SAVE_XML_DB(shares, u"RGF_ANEXO01_TPD.XML"_s);
    TfrmTrajetoriaEstendia form(dm, Term::Normal);
    form.show();
    insert(form, 0);
    click(form, u"lblOpenValor"_s);
    QCOMPARE(form.findChild<TEvDBNumEdit *>(u"Q1B"_s)->Value(), 57.0);
    // 57 is 3 over the limit of 54, so the first step takes 1.
    QCOMPARE(form.findChild<TEvDBNumEdit *>(u"Q2E"_s)->Value(), 56.0);
    click(form, u"lblOpenValor1"_s);
    click(form, u"lblOpenValor2"_s);
    QCOMPARE(boxes.texts(),
             QStringList(
                 {u"Valor do Percentual do TDP não encontrado para o 2º Quadrimestre de 2016"_s,
                  u"Nenhuma Informação de Percentual do TDP encontrado para o 3º Quadrimestre de 2016"_s}));
}

void TypedTrajectoryTest::refusesAnotherKindOfPeriod()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    TfrmTrajetoriaEstendia form(dm, Term::Normal);
    form.show();
    insert(form, 2);
    // The record belongs to a quadrimester, so a semester is refused and the list goes back to its
    // former choice.
    choose(form, u"cboRef"_s, u"1º Semestre"_s);
    QCOMPARE(boxes.shown.back().text,
             u"Selecione um Referencia de Acordo com a Referência Selecionada para Impressão"_s);
    QCOMPARE(form.findChild<QComboBox *>(u"cboRef"_s)->currentText(), u"3º Quadrimestre"_s);
}

void TypedTrajectoryTest::theOtherTermStays()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    // Both terms save the same period, and the second save must keep the row of the first. With
    // the doubled term the second column lies two quadrimesters after the first instead of one.
    for (const Term term : {Term::Doubled, Term::Normal}) {
        TfrmTrajetoriaEstendia form(dm, term);
        form.show();
        insert(form, 0);
        click(form, u"RzBitBtn1"_s);
    }
    QCOMPARE(texts(dm.store.LOAD_XML_DB(typedTrajectories({})).value(), {u"TIPO"_s, u"REF"_s, u"Q2REF"_s}),
             u"D 1º Quadrimestre 3º Quadrimestre N 1º Quadrimestre 2º Quadrimestre"_s);
}

// A chamber may spend 6 % and finds its own shares.
void TypedTrajectoryTest::eachEntityHasItsOwnWay()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    const TrajectoryOwner chamber{u"2"_s, limitsOf(Power::Chamber)};
    Table shares(personnelSharesFields());
    writeShare(shares, {LimitPeriod::Quadrimester, 2016, 1}, 100, 6.66, 6.66, chamber.limits);
    dm.store.SAVE_XML_DB(shares, u"RGF_ANEXO01_TPD_ENTIDADE2.XML"_s);
    TfrmTrajetoriaEstendia form(dm, Term::Normal, chamber);
    form.show();
    insert(form, 0);
    click(form, u"lblOpenValor"_s);
    click(form, u"RzBitBtn1"_s);
    const Table stored = dm.store.LOAD_XML_DB(typedTrajectories(u"2"_s)).value();
    // 6.66 is 0.66 over the limit of 6, and a third of that is 0.22.
    QCOMPARE(texts(stored, {u"Q1A"_s, u"Q1B"_s, u"Q1C"_s, u"Q2D"_s}), u"6 6.66 0.66 0.22"_s);
    // The chamber's record is stored under its entity, so the table without an entity is not even
    // created.
    QVERIFY(!dm.store.XML_DB_EXISTE(typedTrajectories({})));
}

void TypedTrajectoryTest::remembersTheTerm()
{
    SampleTown town;
    Tdm dm;
    {
        TermForm form(dm);
        form.show();
        QVERIFY(form.findChild<QRadioButton *>(u"ckTraj"_s)->isChecked());
        // The click alone saves the choice; nothing has to be confirmed before the form goes.
        form.findChild<QRadioButton *>(u"ckTrajDupli"_s)->click();
    }
    QCOMPARE(chosenTerm(dm.Conexao()), Term::Doubled);

    // The form shows what the database has, also when that refused another choice.
    dm.Conexao().execute(u"CREATE EXCEPTION RECUSADO 'Alteração recusada'"_s);
    // From here on updates of CADCLI fail, and with them the saving of a choice.
    dm.Conexao().execute(
        u"CREATE TRIGGER RECUSA FOR CADCLI BEFORE UPDATE AS BEGIN EXCEPTION RECUSADO; END"_s);
    RecordedMessages boxes;
    TermForm form(dm);
    form.show();
    form.findChild<QRadioButton *>(u"ckTraj"_s)->click();
    QVERIFY(form.findChild<QRadioButton *>(u"ckTrajDupli"_s)->isChecked());
    QCOMPARE(boxes.shown.size(), 1U);
}

QTEST_MAIN(TypedTrajectoryTest)
#include "typed_trajectory_test.moc"
