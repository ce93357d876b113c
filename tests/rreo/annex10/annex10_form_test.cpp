/*
 * Takes the form of annex 10 through typing, printing, closing and reopening. An opening balance
 * with its date is typed on the form itself and the yearly revenue and expense as parameters; both
 * are stored, and printing builds the projection from them. Cases that send keys first wait for
 * the window to be active, because the focus depends on it. The last cases set Tag and a state to
 * check the exported copies and the heading of PI.
 */
#include "controls/TEvDateEdit.h"
#include "controls/TEvNumEdit.h"
#include "rreo/annex10/URREO10.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

// The projection of the pension system, typed and printed.
class Annex10FormTest : public QObject
{
    Q_OBJECT

private slots:
    void whatIsTypedIsPrinted();
    void closingKeepsWhatIsBeingTyped();
    void whatIsNoAmountReplacesNone();
    void aLaterOpeningBalanceCounts();
    void exportsTakeTheStoredProjection_data();
    void exportsTakeTheStoredProjection();
    void piauiHasItsOwnHeading();
};

void Annex10FormTest::whatIsTypedIsPrinted()
{
    AnnexDesk desk;
    // Ok closes the message about missing parameters; Yes is still waiting after that, for a later
    // question.
    desk.boxes.answerWith({Answer::Ok, Answer::Yes});
    TFrmRREO10 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QCOMPARE(desk.boxes.texts(), QStringList(u"Clique em Parâmetros para Digitar as Infomações!"_s));
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO10_AUX.XML"_s));

    QVERIFY(QTest::qWaitForWindowActive(&form));
    auto *balance = form.findChild<TEvNumEdit *>();
    balance->setFocus();
    balance->setValue(1000000);
    // Return must lead on from the balance to its date.
    QTest::keyClick(balance, Qt::Key_Return);
    QCOMPARE(QApplication::focusWidget(), form.findChild<TEvDateEdit *>(u"EvDateEdit1"_s));
    form.findChild<TEvDateEdit *>(u"EvDateEdit1"_s)->setDateValue(QDate(2016, 3, 31));
    desk.typeParameters(form, {u"300"_s, u"100"_s, u"1234567,89"_s, u"234567,89"_s});
    desk.print(form, u"1"_s);

    const Section &page = desk.previews.at(0).sections.at(0);
    // One row for each year from 2015 to 2089, so row 74 is the last.
    QCOMPARE(page.rows.size(), 75);
    QCOMPARE(page.heading[4].text, u"PERIODO: 2015 a 2090"_s);
    // The first year shows the opening balance as typed; its own result, 300 - 100 = 200, isn't
    // added.
    QCOMPARE(rowOf(page, u"2015"_s), u"2015|300,00|100,00|200,00|1.000.000,00"_s);
    // From the second year on the result counts: 1.234.567,89 - 234.567,89 = 1.000.000, on top of
    // the 1.000.000 before it.
    QCOMPARE(rowOf(page, u"2016"_s), u"2016|1.234.567,89|234.567,89|1.000.000,00|2.000.000,00"_s);
    // Years without amounts carry the last balance on.
    QCOMPARE(rowOf(page, u"2089"_s), u"2089|0,00|0,00|0,00|2.000.000,00"_s);
    QVERIFY(page.closing[1].text.contains("31/03/2016"_L1));
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX101.PDF"_L1));

    for (const QString &stored : {u"RREO_ANEXO10.XML"_s, u"RREO_ANEXO10_AUX.XML"_s})
        QCOMPARE(desk.dm.store.LOAD_XML_DB(stored)->amount(74, u"SALDO"), 2000000.0);

    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    QCOMPARE(rowOf(desk.previews.at(1).sections.at(0), u"2016"_s),
             u"2016|1.234,57|234,57|1.000,00|2.000,00"_s);
    // Printing in thousands must not touch the typed amounts, which stay stored in reais and
    // cents.
    QCOMPARE(desk.dm.store.LOAD_XML_DB(u"RREO_ANEXO10_AUX.XML"_s)->amount(1, u"RECEITA"), 1234567.89);
}

void Annex10FormTest::closingKeepsWhatIsBeingTyped()
{
    AnnexDesk desk;
    TFrmRREO10 form(desk.dm);
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));
    // Alt+S and Alt+D put the focus on the balance and on its date, so the keys go to whichever
    // widget has it.
    QTest::keyClick(&form, Qt::Key_S, Qt::AltModifier);
    QTest::keyClicks(QApplication::focusWidget(), u"-1234,56"_s);
    QTest::keyClick(&form, Qt::Key_D, Qt::AltModifier);
    QTest::keyClicks(QApplication::focusWidget(), u"3103"_s);
    // The date is still being edited here, so closing itself has to take over the text and store
    // it.
    form.close();
    // Day and month are enough: the current year completes the date.
    const projection::Evaluation typed{-1234.56, QDate(QDate::currentDate().year(), 3, 31)};
    QCOMPARE(projection::evaluation(desk.dm.store), typed);
}

void Annex10FormTest::whatIsNoAmountReplacesNone()
{
    AnnexDesk desk;
    const projection::Evaluation stored{1234.56, QDate(2016, 3, 31)};
    projection::storeEvaluation(desk.dm.store, stored);
    TFrmRREO10 form(desk.dm);
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));
    auto *balance = form.findChild<TEvNumEdit *>(u"EvNumEdit1"_s);
    balance->setFocus();
    // Two points and no comma make this text no valid amount, so it can't be stored.
    QTest::keyClicks(balance, u"1.600.00"_s);

    desk.click(form, u"BtnImprimir"_s);
    // Printing is refused without a message and without a preview.
    QVERIFY(desk.boxes.shown.empty() && desk.previews.empty());
    // One answer for each Escape: Cancel and Yes both leave the form open with the text untouched,
    // and only No closes it. The stored evaluation survives all three.
    desk.boxes.answerWith({Answer::Cancel, Answer::Yes, Answer::No});
    for (const bool stays : {true, true, false}) {
        QTest::keyClick(balance, Qt::Key_Escape);
        QCOMPARE(form.isVisible(), stays);
        QCOMPARE(balance->text(), u"1.600.00"_s);
    }
    QCOMPARE(desk.boxes.shown.size(), 3);
    QCOMPARE(projection::evaluation(desk.dm.store), stored);
}

// It is typed beside the projection, often after it.
void Annex10FormTest::aLaterOpeningBalanceCounts()
{
    AnnexDesk desk;
    {
        TFrmRREO10 form(desk.dm);
        form.show();
        desk.typeParameters(form, {u"300"_s, u"100"_s, u"50"_s, u"80"_s});
        // The balance is typed after the parameters and must still reach the projection: 500 + 50
        // - 80 = 470.
        form.findChild<TEvNumEdit *>()->setValue(500);
        form.findChild<TEvDateEdit *>(u"EvDateEdit1"_s)->setDateValue(QDate(2016, 3, 31));
        desk.print(form, u"1"_s);
        QCOMPARE(rowOf(desk.previews.at(0).sections.at(0), u"2016"_s), u"2016|50,00|80,00|-30,00|470,00"_s);
        // The first form is closed and destroyed, so the second can know the values only from the
        // store.
        form.close();
    }
    TFrmRREO10 again(desk.dm);
    again.show();
    QCOMPARE(again.findChild<TEvNumEdit *>()->Value(), 500.0);
    desk.print(again, u"1"_s); // without having typed anything again
    QCOMPARE(desk.previews.size(), 2);
    QVERIFY(desk.previews.at(1).sections.at(0).closing[1].text.contains("31/03/2016"_L1));
}

void Annex10FormTest::exportsTakeTheStoredProjection_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<int>("tag");
    QTest::addColumn<QString>("copy");
    QTest::newRow("Rondônia") << u"RO"_s << 2 << u"RREO_ANEXO10_SIGAP.XML"_s;
    QTest::newRow("Mato Grosso do Sul") << u"MS"_s << 1 << u"RREO_ANEXO10_MS.XML"_s;
}

void Annex10FormTest::exportsTakeTheStoredProjection()
{
    QFETCH(QString, state);
    QFETCH(int, tag);
    QFETCH(QString, copy);
    AnnexDesk desk(state);
    desk.dm.GERANDO_SIGAP = tag == 2;
    TFrmRREO10 form(desk.dm);
    form.Tag = tag;
    // Makes the form close by itself once it has printed.
    form.FecharForm = true;
    form.show();
    // With Tag 1 nobody clicks: showing the form is enough to print.
    if (tag == 2)
        desk.click(form, u"BtnImprimir"_s);
    // Closing may come only after a turn of the event loop, so the test waits for it.
    QTRY_VERIFY(!form.isVisible());
    QCOMPARE(desk.previews.size(), 1);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(copy));
    QCOMPARE(DMMS().FazAnexoX, tag == 1);
}

void Annex10FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO10 form(desk.dm);
    form.Tag = 1;
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.click(form, u"BtnImprimir"_s);
    const Section &page = desk.previews.at(0).sections.at(0);
    QCOMPARE(page.heading[0].text, u"ANEXO XXXIII"_s);
    // Months of the year stand here, where the first test reads the span of the projection.
    QCOMPARE(page.heading[4].text, u"Referência:  Janeiro - Dezembro/2016"_s);
}

int main(int argc, char **argv)
{
    Annex10FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex10_form_test.moc"
