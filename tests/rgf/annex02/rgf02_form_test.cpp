/*
 * Prints the debt annex from its form and checks what a print leaves behind: stored tables,
 * preview, PDF path, portal record, the publisher's text file and workbooks. RgfDesk holds the
 * town, the database and the message boxes, and works the form's controls. Answers to questions
 * have to be given to the desk before the print that asks them. The state passed to the desk
 * decides which court is served.
 */
#include "entry/lookups/TfrmConfSQL.h"
#include "platform/files/ini_file.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex02/URGF02.h"
#include "support/rgf_desk.h"
#include "support/test_office.h"

#include <QLineEdit>
#include <QTimer>

using namespace Qt::StringLiterals;

// The consolidated debt, from the form to its readers, against what the town's books add up to.
class Rgf02FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void thousandsAreForThePageAlone();
    void withoutTheRclNothingChanges();
    void theCourtOfRondoniaGetsItsCopies();
    void thePublisherGetsTheBalanceOfThePeriod();
    void theAccountsAreChosenForThePeriod();
    void theWorkbooksGetTheirRows();

private:
    // Lives as long as the test object, so its samples are there for any of the tests.
    TestOffice m_office;
};

void Rgf02FormTest::storesPrintsAndPublishes()
{
    RgfDesk desk;
    // The Yes lets the print publish to the portal, which the row in TAB_TRANSP_WEB shows below.
    desk.boxes.answerWith({Answer::Yes});
    TFrmRGF02 form(desk.dm);
    form.show();
    QCOMPARE(form.windowTitle(), u"RGF - Anexo II - Portaria Nº 553 de 2014"_s);
    desk.print(form, u"2"_s);

    // The same table is stored under several names, and each copy has to agree with the books by
    // itself.
    for (const QString &stored :
         {u"RGF_ANEXO02.XML"_s, u"RGF_ANEXO02_B_MA.XML"_s, u"RGF_ANEXO02_B_SICONFI.XML"_s})
        QCOMPARE(differencesFromBooks(desk.dm.store.LOAD_XML_DB(stored).value(), u"rgf02_quadrimester2"_s),
                 QString());
    for (const QString &stored : {u"RGF_ANEXO02_A_MA.XML"_s, u"RGF_ANEXO02_A_SICONFI.XML"_s}) {
        QCOMPARE(
            differencesFromBooks(desk.dm.store.LOAD_XML_DB(stored).value(), u"rgf02_pension_quadrimester2"_s),
            QString());
    }
    // This copy is made for Rondônia, which this desk does not serve.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"QUA2_RGF_ANEXO02_SIGAP.XML"_s));
    // 120 % of 9600000, the revenue of the second quadrimester.
    QCOMPARE(desk.summary(summaryNetDebtLimit), 11'520'000.0);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RGF_ANX02_2QUAD.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"), u"Anexo 02 - Dívida Consolidada Líquida"_s);

    const std::vector<Section> &parts = desk.previews.at(0).sections;
    QCOMPARE(parts.size(), 4);
    QCOMPARE(parts[0].heading[4].text, u"PERIODO: JANEIRO A AGOSTO/2016"_s);
    QCOMPARE(parts[0].columns.back().parts.size(), 2);
    // 108 % of 9600000. The page shows it under the chosen period, so the cells of last year and
    // of the first quadrimester stay empty.
    QCOMPARE(rowOf(parts[0], u"LIMITE DE ALERTA - (108%)"_s), u"LIMITE DE ALERTA - (108%)|||10.368.000,00"_s);
}

void Rgf02FormTest::thousandsAreForThePageAlone()
{
    RgfDesk desk;
    TFrmRGF02 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"3"_s);
    QCOMPARE(rowOf(desk.previews.at(0).sections[0], u"RECEITA CORRENTE LÍQUIDA - RCL"_s),
             u"RECEITA CORRENTE LÍQUIDA - RCL|9.000|9.200|9.600|10.000"_s);
    // The summary and the stored table keep whole amounts: 120 % of 10000000, not of the 10.000 on
    // the page.
    QCOMPARE(desk.summary(summaryNetDebtLimit), 12'000'000.0);
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO02"_s), u"rgf02_quadrimester3"_s), QString());
}

void Rgf02FormTest::withoutTheRclNothingChanges()
{
    RgfDesk desk;
    desk.dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO = 'RREO_ANEXO03_TOT.XML'"_s);
    // Set beforehand, so that the last check can show that a print which stops early leaves the
    // flag alone.
    DMMS().FazAnexoII = true;
    TFrmRGF02 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QCOMPARE(
        desk.boxes.texts(),
        QStringList{u"Atenção: Favor Calcular o Anexo III da Portaria 553 para o Período Desejado!!!"_s});
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO02.XML"_s));
    QVERIFY(DMMS().FazAnexoII);
}

// The page has no limit of guarantees, so that nobody waits for that of last year.
void Rgf02FormTest::theCourtOfRondoniaGetsItsCopies()
{
    RgfDesk desk(u"RO"_s);
    // Closed first, so that any later use would have to open the file that is emptied below.
    desk.town.previousYear().close();
    QFile lastYears(desk.town.previousYear().address().database);
    QVERIFY(lastYears.open(QIODevice::WriteOnly)); // and empties it, so that nobody can open it
    lastYears.close();
    TFrmRGF02 form(desk.dm);
    desk.printForRondonia(form);
    QCOMPARE(form.Tag, 2);
    // The form was never shown: printing for this court has to work without its window.
    QVERIFY(!form.isVisible());
    for (const QString &copy : {u"SEM7_RGF_ANEXO02_SIGAP.XML"_s, u"SEM7_RGF_ANEXO02_SIGAP_PREV.XML"_s,
                                u"SEM7_RGF_ANEXO02_SIGAP_LIMITES.XML"_s})
        QVERIFY2(desk.dm.store.XML_DB_EXISTE(copy), qPrintable(copy));
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX02_7SEM.PDF"_L1));
}

void Rgf02FormTest::thePublisherGetsTheBalanceOfThePeriod()
{
    RgfDesk desk;
    TFrmRGF02 form(desk.dm);
    form.show();
    // Prints the period and gives the first record of the wanted kind. If the file or the record
    // is missing the result is empty, which fails the comparison. Splitting at the line feed
    // leaves the carriage return in place, hence the one in the expected records.
    const auto recordOf = [&](const QString &period) {
        desk.print(form, period);
        QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN02-559.TXT"_L1);
        if (!file.open(QIODevice::ReadOnly))
            return QByteArray();
        for (const QByteArray &line : file.readAll().split('\n')) {
            if (line.startsWith("02ConPASSATUAPS"))
                return line;
        }
        return QByteArray();
    };
    const QByteArray none = "+000000000000000";
    // The closing month is followed by four amounts, each a sign and fifteen digits. April has the
    // first and the third, August only the third.
    QCOMPARE(recordOf(u"1"_s),
             "02ConPASSATUAPS201604+000000009000000" + none + "+000000009000000" + none + "\r");
    QCOMPARE(recordOf(u"2"_s), "02ConPASSATUAPS201608" + none + none + "+000000009000000" + none + "\r");
}

void Rgf02FormTest::theAccountsAreChosenForThePeriod()
{
    RgfDesk desk;
    TFrmRGF02 form(desk.dm);
    form.show();
    // Without a period there is no closing date for the accounts, so the button only asks for one.
    desk.click(form, u"BtnContas"_s);
    QCOMPARE(desk.boxes.texts(), QStringList{u"Atenção Informe o Quadrimestre Desejado"_s});
    desk.choosePeriod(form, u"2"_s);
    QDate end;
    int lines = 0;
    // Queued before the click, which returns only once the window is closed. If the active window
    // is not the expected one, end and lines keep their first values and the comparisons fail.
    QTimer::singleShot(0, &form, [&] {
        if (auto *accounts = qobject_cast<TfrmConfSQL *>(QApplication::activeModalWidget())) {
            end = accounts->VAR_DTF;
            lines = accounts->cdsDADOS.count();
            accounts->reject();
        }
    });
    desk.click(form, u"BtnContas"_s);
    QCOMPARE(end, QDate(2016, 8, 31));
    QCOMPARE(lines, 36);
}

void Rgf02FormTest::theWorkbooksGetTheirRows()
{
    RgfDesk desk(u"MA"_s);
    const QString treasurys = m_office.sample(u"siconfi-rgf.xls"_s);
    {
        TFrmRGF02 form(desk.dm);
        desk.fillWorkbook(form, treasurys, 3);
    }
    const Table debt = desk.stored(u"RGF_ANEXO02"_s);
    // The place is the row's position in the table, counted from 0, not its ORDEM.
    const auto debtOf = [&debt](std::size_t place, const QString &column) {
        return debt.amount(debt.rows().at(place), column);
    };
    const auto workbook = openWorkbook(treasurys);
    workbook->select(u"RGF-Anexo 02"_s);
    QCOMPARE(workbook->number(u"E21"_s), debtOf(0, u"QUADR3"_s)); // (I), added up by the sheet
    QCOMPARE(workbook->numbers(u"C36"_s, 3), (std::vector{0.0, 0.0, 12'000'000.0})); // of this period
    QCOMPARE(workbook->number(u"E61"_s), 9'000'000.0); // one row lower than in the workbook for semesters

    const QString courts = m_office.sample(u"tce-ma-rgf.xls"_s);
    TFrmRGF02 form(desk.dm);
    // Has to be set before the print, which writes into this workbook.
    form.courtWorkbook = courts;
    form.show();
    desk.boxes.answerWith({Answer::No, Answer::Yes}); // not to the portal
    desk.print(form, u"1"_s);
    const auto court = openWorkbook(courts);
    court->select(4);
    QCOMPARE(court->number(u"B22"_s), -25'700.0);
    QCOMPARE(court->number(u"C24"_s), 9'200'000.0);
    QCOMPARE(court->number(u"C15"_s), court->number(u"C42"_s)); // the sheet's own formula stays
}

int main(int argc, char **argv)
{
    // The test object, and m_office with it, exists before runAsPublisher starts the tests.
    Rgf02FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf02_form_test.moc"
