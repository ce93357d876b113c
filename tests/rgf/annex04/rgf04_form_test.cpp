/*
 * Prints the credit operations from their form, with an RgfDesk playing the user, and compares the
 * results with figures added up from the town's books. The tests follow the table to its stored
 * copies, the summary, the preview, and the Treasury's and the court's workbooks. Answers to
 * message boxes are queued before the action that raises them, and workbooks are opened again
 * after the form has written to them. One test opens the list of accounts, a modal dialog that it
 * has to close itself.
 */
#include "entry/lookups/TfrmConfSQL.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex04/URGF04.h"
#include "support/rgf_desk.h"
#include "support/test_office.h"

#include <QTimer>

using namespace Qt::StringLiterals;

// The credit operations, from the form to its readers, against what the town's books add up to.
class Rgf04FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void withoutTheRclNoLimitIsPrinted();
    void theCourtOfRondoniaGetsItsCopy();
    void theAccountsOfEachOperationAreChosen();
    void theWorkbooksGetTheirRows();

private:
    TestOffice m_office;
};

void Rgf04FormTest::storesPrintsAndPublishes()
{
    RgfDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRGF04 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"2"_s);

    // The same table is stored under three names, and the three copies must agree with the same
    // figures.
    for (const QString &name : {u"RGF_ANEXO04"_s, u"ANX04RGF_P462"_s, u"ANX04RGF_P462_SICONFI"_s})
        QCOMPARE(differencesFromBooks(desk.stored(name), u"rgf04_quadrimester2"_s), QString());
    QCOMPARE(desk.summary(summaryCreditOperations), 180'000.0);
    // 16% of a revenue of 9,600,000; the next limit, 672,000, is 7% of it.
    QCOMPARE(desk.summary(summaryCreditOperationsLimit), 1'536'000.0);
    QCOMPARE(desk.summary(summaryRevenueAdvancesLimit), 672'000.0);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RGF_ANX04_2QUAD.PDF"_L1));

    const std::vector<Section> &parts = desk.previews.at(0).sections;
    // In thousands, after the other choice in grunid: 80,000 in the period and 110,000
    // accumulated.
    QCOMPARE(rowOf(parts[0], u"Abertura de Crédito"_s), u"Abertura de Crédito|80|110"_s);
    // 14.4% of 9,600,000 is 1,382,400, printed as 1.382 in thousands.
    QCOMPARE(rowOf(parts[1], u"LIMITE DE ALERTA (inciso III do §1º do art.59 da LRF)"_s),
             u"LIMITE DE ALERTA (inciso III do §1º do art.59 da LRF)|1.382|14,40"_s);
}

void Rgf04FormTest::withoutTheRclNoLimitIsPrinted()
{
    RgfDesk desk;
    // Takes away the stored totals that the revenue comes from, before the form is built.
    desk.dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO = 'RREO_ANEXO03_TOT.XML'"_s);
    TFrmRGF04 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // The whole list is compared, so that this message must be the only box: the user is told, not
    // asked whether to go on.
    QCOMPARE(desk.boxes.texts(),
             QStringList{
                 u"Atenção: Favor Calcular o Anexo III da Portaria 553 para o Quadrimestre Desejado!!!"_s});
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO04.XML"_s));
}

void Rgf04FormTest::theCourtOfRondoniaGetsItsCopy()
{
    RgfDesk desk(u"RO"_s);
    TFrmRGF04 form(desk.dm);
    desk.printForRondonia(form);
    QCOMPARE(form.Tag, 2);
    QCOMPARE(differencesFromBooks(desk.stored(u"SEM7_RGF_ANEXO04_SIGAP"_s), u"rgf04_semester2"_s), QString());
}

void Rgf04FormTest::theAccountsOfEachOperationAreChosen()
{
    RgfDesk desk;
    TFrmRGF04 form(desk.dm);
    form.show();
    desk.choosePeriod(form, u"2"_s);
    int lines = 0;
    // The click further down doesn't return while the modal dialog is open. The timer is therefore
    // set first: it fires in the dialog's own event loop, counts the lines and rejects the dialog
    // to let the click return. If the dialog doesn't open, lines stays 0 and the comparison fails.
    QTimer::singleShot(0, &form, [&] {
        if (auto *accounts = qobject_cast<TfrmConfSQL *>(QApplication::activeModalWidget())) {
            lines = accounts->cdsDADOS.count();
            accounts->reject();
        }
    });
    desk.click(form, u"BtnContas"_s);
    QCOMPARE(lines, 26);
}

void Rgf04FormTest::theWorkbooksGetTheirRows()
{
    RgfDesk desk(u"MA"_s);
    for (const QString &ending : {u"xls"_s, u"xlsx"_s}) {
        const QString treasurys = m_office.sample(u"siconfi-rgf."_s + ending);
        {
            // The block ends this workbook's life before the form fills the same file.
            const auto workbook = openWorkbook(treasurys);
            workbook->show();
            workbook->select(u"RGF-Anexo 04"_s);
            workbook->write(u"B37"_s, std::vector{1000.0, 2000.0}); // typed: a part of the loans from abroad
        }
        TFrmRGF04 form(desk.dm);
        desk.fillWorkbook(form, treasurys, 3);
        const auto workbook = openWorkbook(treasurys);
        workbook->select(u"RGF-Anexo 04"_s);
        QCOMPARE(workbook->numbers(u"B36"_s, 2), (std::vector{26'000.0, 40'000.0}));
        // What remains beside the typed part in row 37: 26,000 - 1,000 = 25,000 and 40,000 - 2,000
        // = 38,000. The form must therefore keep the typed cells and take them into account.
        QCOMPARE(workbook->numbers(u"B39"_s, 2), (std::vector{25'000.0, 38'000.0}));
        QCOMPARE(workbook->numbers(u"B58"_s, 2), (std::vector{10'000'000.0, 0.0}));
        // The limit and its percentage: 16% of the 10,000,000 in row 58.
        QCOMPARE(workbook->numbers(u"B63"_s, 2), (std::vector{1'600'000.0, 16.0}));
    }

    const QString courts = m_office.sample(u"tce-ma-rgf.xls"_s);
    TFrmRGF04 form(desk.dm);
    form.courtWorkbook = courts;
    form.show();
    // Used up in this order: the first box gets No, the second Yes.
    desk.boxes.answerWith({Answer::No, Answer::Yes}); // not to the portal
    desk.print(form, u"2"_s);
    const auto court = openWorkbook(courts);
    court->select(6);
    // The same 80,000 and 110,000 as in the preview, here in full.
    QCOMPARE(court->numbers(u"C20"_s, 2), (std::vector{80'000.0, 110'000.0}));
    QCOMPARE(court->number(u"C44"_s), 9'600'000.0);
    QCOMPARE(court->number(u"C50"_s), 0.0); // semesters alone
}

int main(int argc, char **argv)
{
    Rgf04FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf04_form_test.moc"
