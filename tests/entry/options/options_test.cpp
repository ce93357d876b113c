/*
 * Plays a user at three option dialogs: choices for education reports, signatures, and explanatory
 * notes for each annex. Each test opens a dialog on a sample town, works it by widget name through
 * find() and press(), and reads the tables through town.workingYear(), a second connection that
 * also acts as a colleague's program. RecordedMessages collects the message boxes and gives the
 * prepared answers in order. Much of the code is about what must survive: typed text after a
 * failure, a colleague's values, and notes not yet saved.
 */
#include "entry/options/TFNotaExp.h"
#include "entry/options/TFrmParamEdu.h"
#include "entry/options/TfrmParamentros.h"
#include "frame/data/BaseDados.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"
#include "support/town_server.h"

#include <QCheckBox>
#include <QComboBox>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QRadioButton>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class OptionsTest : public QObject
{
    Q_OBJECT
private slots:
    void choicesAreStoredEvenInEmptyTables();
    void whatWasNeverChosenIsNo();
    void signaturesAreTypedFromFieldToField();
    void aLostDatabaseLeavesWhatWasTyped();
    void colleaguesDoNotUndoEachOther();
    void waitingForAColleagueFreezesNothing();
    void closingAsksForUnsavedValues();
    void aNoteIsKeptForEachAnnex();
    void anotherAnnexWaitsForTheUnsavedNote();
    void aNoteThatCannotBeStoredIsNotCutSilently();

private:
    // Finds a child by object name and type. A wrong name or type gives a null pointer, which the
    // callers use unchecked.
    template <typename Widget>
    static Widget *find(const QWidget &form, const QString &name)
    {
        return form.findChild<Widget *>(name);
    }
    // Uses a real mouse click and not click(), so focus moves to the button as it would for a
    // user.
    static void press(const QWidget &form, const QString &name)
    {
        QTest::mouseClick(find<QPushButton>(form, name), Qt::LeftButton);
    }
};

void OptionsTest::choicesAreStoredEvenInEmptyTables()
{
    SampleTown town;
    Tdm dm;
    // The first round updates rows that exist; the second finds both tables empty and has to
    // insert them.
    for (const bool empty : {false, true}) {
        if (empty) {
            town.workingYear().execute(u"DELETE FROM PARAMEDU"_s);
            town.workingYear().execute(u"DELETE FROM PARAMORC"_s);
        }
        TFrmParamEdu form(dm);
        form.show();
        for (const QString &name : {u"Rd"_s, u"ChMes"_s, u"chPublica"_s})
            find<QCheckBox>(form, name)->setChecked(true);
        // Return on a check box accepts the dialog, so no button is needed.
        QTest::keyClick(find<QCheckBox>(form, u"Rd"_s), Qt::Key_Return);
        QCOMPARE(form.result(), int(QDialog::Accepted));
        // Null in any one column would make the whole text null, and an empty table would leave no
        // row, so this also proves that unchosen options are stored as N. RD stores yes as T, the
        // others as S: T, S, N, S, N.
        const Table row = town.workingYear().query(
            u"SELECT RD || EMPENHADOSTN || ANX_DP_ELEMENTO_34 || EXPORTLRF || EMPENHADOSPR AS CHOICES"
            " FROM PARAMEDU CROSS JOIN PARAMORC"_s);
        QCOMPARE(row.text(0, u"CHOICES"), u"TSNSN"_s);
    }
}

void OptionsTest::whatWasNeverChosenIsNo()
{
    SampleTown town;
    // Null must show as "Não" just like a stored no; only the S in EXPORTLRF gives "Sim".
    town.workingYear().execute(u"UPDATE PARAMEDU SET RD = NULL"_s);
    town.workingYear().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = NULL, EXPORTLRF = 'S'"_s);
    Tdm dm;
    TFrmParamEdu form(dm);
    QCOMPARE(find<QCheckBox>(form, u"Rd"_s)->text(), u"Não"_s);
    QCOMPARE(find<QCheckBox>(form, u"ChMes"_s)->text(), u"Não"_s);
    QCOMPARE(find<QCheckBox>(form, u"chPublica"_s)->text(), u"Sim"_s);
}

void OptionsTest::signaturesAreTypedFromFieldToField()
{
    SampleTown town;
    town.workingYear().execute(u"DELETE FROM PARAMRELATORIO"_s);
    Tdm dm;
    TfrmParamentros form(dm);
    form.show();
    find<QLineEdit>(form, u"NOME1"_s)->setFocus();
    // Return moves on from name to office to CPF, so each text goes to whichever widget has the
    // focus. After the third, the focus is on the name of the second signature.
    for (const QString &text : {u"Ana Souza"_s, u"Prefeita"_s, u"111.222.333-44"_s}) {
        QTest::keyClicks(form.focusWidget(), text);
        QTest::keyClick(form.focusWidget(), Qt::Key_Return);
    }
    QCOMPARE(form.focusWidget()->objectName(), u"NOME2"_s);
    press(form, u"btnok"_s);
    // Saving leaves this dialog open. With nothing unsaved left, the cancel button reads "Fechar"
    // and closes without a question.
    QVERIFY(form.isVisible());
    QCOMPARE(find<QPushButton>(form, u"btncancel"_s)->text(), u"Fechar"_s);
    // The table was emptied, so saving had to create the row, with ID 1; the option nobody touched
    // got N.
    const Table row = town.workingYear().query(u"SELECT * FROM PARAMRELATORIO WHERE ID = 1"_s);
    QCOMPARE(row.count(), 1);
    QCOMPARE(row.text(0, u"NOME1") + row.text(0, u"CARGO1") + row.text(0, u"CPF1"),
             u"Ana SouzaPrefeita111.222.333-44"_s);
    QCOMPARE(row.text(0, u"ASSINAR577"), u"N"_s);
    press(form, u"btncancel"_s);
    QVERIFY(!form.isVisible());
}

void OptionsTest::aLostDatabaseLeavesWhatWasTyped()
{
    if (!TownServer::isInstalled())
        QSKIP("firebird3.0-server is not installed");
    SampleTown town;
    TownServer server(town);
    Tdm dm;
    RecordedMessages boxes;
    TfrmParamentros form(dm);
    form.show();
    auto *name = find<QLineEdit>(form, u"NOME2"_s);
    name->setText(u"Rita"_s);
    // The connection breaks after the name is typed, so the failure is met only when saving. It
    // must give one message and leave the window and the text as they were.
    server.breakDown();

    press(form, u"btnok"_s);
    QCOMPARE(boxes.shown.size(), 1U);
    QVERIFY(boxes.shown[0].text.startsWith(u"FALHA DE CONEXÃO"_s));
    QVERIFY(form.isVisible());
    QCOMPARE(name->text(), u"Rita"_s);

    // The same form and the same Tdm must work again once the server is back; the count of
    // messages staying at 1 shows that the second attempt raised none.
    server.start();
    press(form, u"btnok"_s);
    QCOMPARE(boxes.shown.size(), 1U);
    QCOMPARE(dm.Conexao().value(u"SELECT NOME2 FROM PARAMRELATORIO"_s).toString(), u"Rita"_s);
}

void OptionsTest::colleaguesDoNotUndoEachOther()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    TfrmParamentros form(dm);
    form.show();
    Connection &colleague = town.workingYear();

    // The colleague changes a different field. Saving must write only what was changed here, so
    // both names remain, no question is asked, and the form then shows the new third name.
    colleague.execute(u"UPDATE PARAMRELATORIO SET NOME3 = 'Davi'"_s);
    find<QLineEdit>(form, u"NOME1"_s)->setText(u"Ana"_s);
    press(form, u"btnok"_s);
    QVERIFY(boxes.shown.empty());
    QCOMPARE(colleague.value(u"SELECT NOME1 || NOME3 FROM PARAMRELATORIO"_s).toString(), u"AnaDavi"_s);
    QCOMPARE(find<QLineEdit>(form, u"NOME3"_s)->text(), u"Davi"_s);

    colleague.execute(u"UPDATE PARAMRELATORIO SET NOME1 = 'Bia'"_s);
    find<QLineEdit>(form, u"NOME1"_s)->setText(u"Caio"_s);
    // Now both changed the same field. No keeps "Bia" in the table but leaves "Caio" in the form,
    // so the next press asks again, and Yes then overwrites it.
    boxes.answerWith({Answer::No, Answer::Yes});
    press(form, u"btnok"_s);
    QVERIFY(boxes.shown.back().text.contains(u"Nome da Primeira Assinatura:\rBia"_s));
    QCOMPARE(colleague.value(u"SELECT NOME1 FROM PARAMRELATORIO"_s).toString(), u"Bia"_s);
    QCOMPARE(find<QLineEdit>(form, u"NOME1"_s)->text(), u"Caio"_s);
    press(form, u"btnok"_s);
    QCOMPARE(colleague.value(u"SELECT NOME1 FROM PARAMRELATORIO"_s).toString(), u"Caio"_s);
}

// Another program holds the row, or adds the first one at the same moment.
void OptionsTest::waitingForAColleagueFreezesNothing()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    Connection &colleague = town.workingYear();
    // The first change locks the existing row. The second adds a row to the table, which the end
    // of the first round emptied.
    for (const QString &change :
         {u"UPDATE PARAMEDU SET RD = RD"_s, u"INSERT INTO PARAMEDU VALUES (NULL)"_s}) {
        TFrmParamEdu form(dm);
        form.show();
        find<QCheckBox>(form, u"Rd"_s)->toggle();
        // Held in an optional so that the timer can end the transaction while press() is still
        // running.
        std::optional<Transaction> theirs(colleague);
        colleague.execute(change);
        // The timer fires only if the dialog keeps handling events while it waits. If saving
        // blocked the thread, the colleague's transaction would never end.
        QTimer::singleShot(200, &form, [&theirs] {
            theirs->commit();
            theirs.reset();
        });
        press(form, u"BitBtn1"_s);
        QVERIFY(!theirs);
        QCOMPARE(form.result(), int(QDialog::Accepted));
        // After the colleague's insert, saving must change that row and not add a second one.
        QCOMPARE(colleague.value(u"SELECT COUNT(*) FROM PARAMEDU"_s).toInt(), 1);
        // Leaves no row for the next round, so that its INSERT makes the only one.
        colleague.execute(u"DELETE FROM PARAMEDU"_s);
    }
    QCOMPARE(boxes.shown.size(), 0U);
}

void OptionsTest::closingAsksForUnsavedValues()
{
    SampleTown town;
    Tdm dm;
    // Cancel answers close() and keeps the window; No answers Escape, which closes it without
    // storing the name.
    RecordedMessages boxes({Answer::Cancel, Answer::No});
    TfrmParamentros form(dm);
    form.show();
    find<QLineEdit>(form, u"NOME1"_s)->setText(u"Ana"_s);
    form.close();
    QVERIFY(form.isVisible());
    QTest::keyClick(&form, Qt::Key_Escape);
    QVERIFY(!form.isVisible());
    QCOMPARE(boxes.shown.size(), 2U);
    QCOMPARE(town.workingYear().value(u"SELECT NOME1 FROM PARAMRELATORIO"_s).toString(),
             u"JOÃO DO EXEMPLO"_s);
}

void OptionsTest::aNoteIsKeptForEachAnnex()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    TFNotaExp form(dm);
    form.show();
    auto *title = find<QComboBox>(form, u"AnexoReferencia"_s);
    auto *note = find<QPlainTextEdit>(form, u"DBMemoNota"_s);
    // No annex is chosen yet, so there is nothing to attach a note to and saving only says so.
    press(form, u"btnok"_s);
    QCOMPARE(boxes.texts().last(), u"Nenhum Anexo Selecionado, selecione um anexo para salvar a Nota!"_s);

    // Lists the notes of Annex II for both kinds of report. The " -" in the pattern keeps out
    // "ANEXO III", which begins with the same letters.
    const QString stored = u"SELECT LIST(TIPO || ':' || NOTAEXPLICATIVA, ';') FROM PPA_LDO_NOTA"
                           " WHERE ANEXO LIKE 'ANEXO II -%'"_s;
    const auto write = [&](const QString &text) {
        // Selecting everything first makes the typed text replace the old note instead of adding
        // to it.
        note->selectAll();
        QTest::keyClicks(note, text);
        press(form, u"btnok"_s);
        QCOMPARE(boxes.texts().last(), u"Informações Salvas Com Sucesso!"_s);
    };
    // Indexes start at 0, so 1 is Annex II. Saving twice must leave a single row holding the later
    // text.
    title->setCurrentIndex(1);
    write(u"Nota"_s);
    write(u"Errata"_s);
    QCOMPARE(town.workingYear().value(stored).toString(), u"RRE:Errata"_s);

    // The last radio button switches to the other kind of report, RGF. The note stays disabled
    // until an annex is picked again.
    QTest::mouseClick(form.findChildren<QRadioButton *>().last(), Qt::LeftButton);
    QVERIFY(!note->isEnabled());
    QCOMPARE(title->count(), 6);
    // The same annex under the other report has a note of its own, so it starts empty and the RRE
    // note survives. Line breaks are stored as \r\n.
    title->setCurrentIndex(1);
    QCOMPARE(note->toPlainText(), QString());
    note->insertPlainText(u"a\nb"_s);
    press(form, u"btnok"_s);
    QCOMPARE(town.workingYear().value(stored).toString(), u"RRE:Errata;RGF:a\r\nb"_s);
}

void OptionsTest::anotherAnnexWaitsForTheUnsavedNote()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes({Answer::Cancel, Answer::Yes});
    TFNotaExp form(dm);
    form.show();
    auto *title = find<QComboBox>(form, u"AnexoReferencia"_s);
    auto *note = find<QPlainTextEdit>(form, u"DBMemoNota"_s);
    title->setCurrentIndex(4);
    QTest::keyClicks(note, u"Nota"_s);

    // Cancel puts the list back on Annex V, index 4, with its text untouched.
    title->setCurrentIndex(5);
    QCOMPARE(title->currentIndex(), 4);
    QCOMPARE(note->toPlainText(), u"Nota"_s);

    // Yes stores the note under the annex being left, and only then shows the next one, which has
    // none.
    title->setCurrentIndex(5);
    QCOMPARE(note->toPlainText(), QString());
    QCOMPARE(town.workingYear()
                 .value(u"SELECT NOTAEXPLICATIVA FROM PPA_LDO_NOTA WHERE ANEXO LIKE 'ANEXO V -%'"_s)
                 .toString(),
             u"Nota"_s);
}

void OptionsTest::aNoteThatCannotBeStoredIsNotCutSilently()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    TFNotaExp form(dm);
    form.show();
    auto *note = find<QPlainTextEdit>(form, u"DBMemoNota"_s);
    find<QComboBox>(form, u"AnexoReferencia"_s)->setCurrentIndex(4);
    const QString text = u"receita \u2265 despesa"_s;
    note->insertPlainText(text);
    press(form, u"btnok"_s);
    // The message has to show the character that cannot be stored, so the user can find it. The
    // text stays in the editor, unchanged.
    QVERIFY(boxes.texts().first().contains(u'\u2265'));
    QCOMPARE(boxes.texts().last(), u"Ocorreu um erro ao salvar as alterações"_s);
    QCOMPARE(note->toPlainText(), text);

    // Accents that come as characters of their own are only another way to write the same.
    note->setPlainText({});
    // The c and the a are each followed by a separate combining mark; they must be joined into ç
    // and ã before storing, so this is saved and not refused.
    note->insertPlainText(u"Educac\u0327a\u0303o"_s);
    press(form, u"btnok"_s);
    QCOMPARE(town.workingYear()
                 .value(u"SELECT NOTAEXPLICATIVA FROM PPA_LDO_NOTA WHERE ANEXO LIKE 'ANEXO V -%'"_s)
                 .toString(),
             u"Educação"_s);
}

// These dialogs are real widgets, so the tests need a full application with a GUI.
QTEST_MAIN(OptionsTest)
#include "options_test.moc"
