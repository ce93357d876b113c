#include "platform/workbook/workbook.h"
#include "rreo/annex01/URREO01.h"
#include "rreo/annex02/URREO02.h"
#include "rreo/annex04/URREO04.h"
#include "rreo/annex05/URREO05.h"
#include "support/annex_desk.h"
#include "support/test_office.h"

using namespace Qt::StringLiterals;

// The forms fill the workbooks in the real spreadsheet program; its totals are those of the town's books.
class AnnexWorkbooksTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasuryGetsItsSheets();
    void theCourtOfMaranhaoGetsItsSheets();
    void aWorkbookInUseIsToldAndTheRunGoesOn();
    void aWorkbookWithoutTheSheetEndsTheRun();

private:
    TestOffice m_office;
};

namespace {

// As the Treasury's driver does; the first bimester is 0.
void fillTreasurys(AnnexForm &form, const QString &path, int bimester)
{
    form.Tag = 1;
    form.Labckms = 1;
    form.varMes = bimester;
    form.CaminhoPlanilha = path;
    form.show();
    AnnexDesk::click(form, u"BtnImprimir"_s);
}

template <typename Form>
void fillTreasurys(AnnexDesk &desk, const QString &path, int bimester)
{
    Form form(desk.dm);
    fillTreasurys(form, path, bimester);
}

template <typename Form>
void fillCourts(AnnexDesk &desk, const QString &path,
                const std::deque<Answer> &answers = {Answer::No, Answer::Yes}) // not to the portal
{
    Form form(desk.dm);
    form.courtWorkbook = path;
    form.show();
    desk.boxes.answerWith(answers);
    desk.print(form, u"1"_s);
}

} // namespace

void AnnexWorkbooksTest::theTreasuryGetsItsSheets()
{
    AnnexDesk desk;
    const QString path = m_office.sample(u"siconfi-bimestre-6.xls"_s);
    fillTreasurys<TFrmRREO01>(desk, path, 5);
    fillTreasurys<TFrmRREO02>(desk, path, 5);
    fillTreasurys<TFrmRREO02>(desk, path, 5); // again, with the same amounts
    fillTreasurys<TFrmRREO04>(desk, path, 5);
    fillTreasurys<TFrmRREO05>(desk, path, 5);

    const auto workbook = openWorkbook(path);
    workbook->select(u"RREO-Anexo 01"_s);
    QCOMPARE(workbook->number(u"B21"_s), 10926600.0); // (I) in the detailed layout
    QCOMPARE(workbook->number(u"F93"_s), 11579200.0); // (VII)
    QCOMPARE(workbook->number(u"K118"_s), 118900.0);  // (X), not liquidated

    workbook->select(u"RREO-Anexo 02"_s);
    QCOMPARE(workbook->number(u"B20"_s), 11113900.0); // (I)
    QCOMPARE(workbook->number(u"E36"_s), 1579000.0);  // administration
    QCOMPARE(workbook->number(u"F36"_s), 13.64);
    QCOMPARE(workbook->number(u"I215"_s), 11460300.0); // (III)
    QCOMPARE(workbook->number(u"E224"_s), 585200.0);   // (II)

    workbook->select(u"RREO-Anexo 04.1"_s);
    QCOMPARE(workbook->number(u"E46"_s), 950000.0); // revenue of the pension fund, the year before
    QCOMPARE(workbook->number(u"H73"_s), 2000.0);   // its expense, not liquidated
    workbook->select(u"RREO-Anexo 05"_s);
    QCOMPARE(workbook->number(u"D29"_s), 2001090.0); // fiscal debt
    QCOMPARE(workbook->number(u"C39"_s), 795390.0);  // nominal result
}

void AnnexWorkbooksTest::theCourtOfMaranhaoGetsItsSheets()
{
    AnnexDesk desk(u"MA"_s);
    const QString path = m_office.sample(u"tce-ma.xls"_s);
    fillCourts<TFrmRREO01>(desk, path);
    fillCourts<TFrmRREO02>(desk, path);
    fillCourts<TFrmRREO04>(desk, path);
    fillCourts<TFrmRREO05>(desk, path, {Answer::Ok, Answer::No, Answer::Yes}); // has no target yet
    const auto workbook = openWorkbook(path);
    workbook->select(2);
    QCOMPARE(workbook->number(u"B16"_s), 1276000.0); // taxes, refunds and discounts taken off
    QCOMPARE(workbook->number(u"E96"_s), 4826000.0); // staff, committed so far
    workbook->select(3);
    QCOMPARE(workbook->number(u"B28"_s), 230000.0); // general administration, that of health with it
    QCOMPARE(workbook->number(u"I67"_s), 110000.0);
    QVERIFY(workbook->text(u"A183"_s).startsWith("FONTE: VELT"_L1));
    workbook->select(5);
    QCOMPARE(workbook->number(u"H16"_s), 44000.0); // contributions of the civil servants
    workbook->select(6);
    QCOMPARE(workbook->number(u"F14"_s), 1156370.0); // deductions from the debt
}

// A colleague has it open, so that it can only be read here.
void AnnexWorkbooksTest::aWorkbookInUseIsToldAndTheRunGoesOn()
{
    AnnexDesk desk;
    const QString path = m_office.sample(u"siconfi-bimestre-1.xls"_s);
    QFile lock(QFileInfo(path).path() + "/.~lock.siconfi-bimestre-1.xls#"_L1);
    QVERIFY(lock.open(QIODevice::WriteOnly));
    lock.write(",JOSE,caixa2,25.12.2016 15:00,file:///home/jose/.config/libreoffice/4;");
    lock.close();
    TFrmRREO02 form(desk.dm);
    fillTreasurys(form, path, 0);
    QVERIFY2(desk.boxes.texts().first().startsWith(u"A aba \"RREO-Anexo 02\" não foi preenchida"_s),
             qUtf8Printable(desk.boxes.texts().first()));
    QVERIFY(QFile::exists(form.pdfPath()));
    QVERIFY(!form.hasCompleted()); // the workbook still waits for its amounts
}

void AnnexWorkbooksTest::aWorkbookWithoutTheSheetEndsTheRun()
{
    AnnexDesk desk;
    fillTreasurys<TFrmRREO02>(desk, m_office.sample(u"tce-ma.xls"_s), 0);
    QCOMPARE(desk.boxes.texts(),
             QStringList(u"Ocorreram Problemas...\rA planilha não tem a aba \"RREO-Anexo 02\"."_s));
}

int main(int argc, char **argv)
{
    AnnexWorkbooksTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex_workbooks_test.moc"
