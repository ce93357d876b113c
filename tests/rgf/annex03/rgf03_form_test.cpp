/*
 * Drives the guarantees form through an RgfDesk, which plays the user and gives the tests the
 * town's books, the message boxes, the previews and the stored tables. A test builds its desk
 * first, queues the answers to the boxes it expects, prints from the form, and then compares what
 * came out with figures added up from the books. The outputs checked are stored tables, summary
 * values, previews, a text file for publication and sample workbooks from m_office. The last test
 * leaves printing aside and checks that closing the form stores a typed value.
 */
#include "controls/TEvNumEdit.h"
#include "platform/files/text_file.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex03/URGF03.h"
#include "rgf/limits/period_rcl.h"
#include "support/rgf_desk.h"
#include "support/test_office.h"

using namespace Qt::StringLiterals;

// The guarantees, from the form to its readers, against what the town's books add up to.
class Rgf03FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void withoutTheRclNoLimitIsPrinted();
    void anEarlierPeriodWithoutTheRclHasNoLimit();
    void theCourtOfRondoniaGetsItsCopy();
    void theWorkbooksGetTheirRows();
    void whatIsTypedIsStoredBeforeTheFormCloses();

private:
    TestOffice m_office;
};

namespace {

// Sets one bimester of the stored revenue totals to 0, so that the form finds no revenue for the
// period ending there. The totals must already be stored with at least one row, since the first
// row of a clone is changed and handed back to the store.
void forgetRevenue(RgfDesk &desk, const QString &bimester)
{
    desk.dm.store.change(rclTotals, [&bimester](const std::optional<Table> &totals) {
        Table changed = totals->clone();
        changed.set(changed.rows().front(), bimester, 0);
        return changed;
    });
}

} // namespace

void Rgf03FormTest::storesPrintsAndPublishes()
{
    RgfDesk desk;
    // The answer is queued before printing, because the box is shown while the print is under way.
    desk.boxes.answerWith({Answer::Yes});
    TFrmRGF03 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"2"_s);

    for (const QString &name : {u"RGF_ANEXO03_MA"_s, u"RGF_ANEXO03_SICONFI"_s})
        QCOMPARE(differencesFromBooks(desk.stored(name), u"rgf03_quadrimester2"_s), QString());
    QCOMPARE(desk.summary(summaryGuarantees), 302'000.0);
    // 22% of a revenue of 9,600,000 is 2,112,000.
    QCOMPARE(desk.summary(summaryGuaranteesLimit), 2'112'000.0);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RGF_ANX03_2QUAD.PDF"_L1));

    const std::vector<Section> &parts = desk.previews.at(0).sections;
    // Amounts are in thousands here, after the other choice in grunid. The limits are 22% of
    // 9,000,000, 9,200,000 and 9,600,000; the last percentage is 302,000 / 9,600,000 = 3.146,
    // shown as 3,15.
    QCOMPARE(rowOf(parts[0], u"LIMITE DEFINIDO POR RESOL. DO SENADO FEDERAL <22% >"_s),
             u"LIMITE DEFINIDO POR RESOL. DO SENADO FEDERAL <22% >|1.980|2.024|2.112"_s);
    QCOMPARE(rowOf(parts[0], u"% do TOTAL DAS GARANTIAS sobre a RCL"_s),
             u"% do TOTAL DAS GARANTIAS sobre a RCL|2,56|2,55|3,15"_s);

    const QString file = desk.town.folder() + "VELT_8/PUBLICA/AN03-559.TXT"_L1;
    const QStringList records = QString::fromLatin1(readFile(file)).split(u"\r\n"_s, Qt::SkipEmptyParts);
    QCOMPARE(records.size(), 9);
    // leftJustified applies to the description alone, whose three leading spaces count among its
    // 90 characters. The amounts before it have a sign and 15 digits.
    QCOMPARE(records[3], u"03ConINTERN-G  201608+000000000000000+000000000000000+000000000265000"_s +
                             u"   Aval ou fiança em Operações de Crédito"_s.leftJustified(90));
}

void Rgf03FormTest::withoutTheRclNoLimitIsPrinted()
{
    RgfDesk desk;
    // Bimester 4 ends in August, as does the second quadrimester being printed. The answer No must
    // then leave nothing previewed or stored.
    forgetRevenue(desk, u"BIM4"_s);
    desk.boxes.answerWith({Answer::No});
    TFrmRGF03 form(desk.dm);
    form.show();
    desk.print(form, u"2"_s);
    QVERIFY2(desk.boxes.texts().front().contains(u"para o Quadrimestre Agosto não foi Calculada!"_s),
             qPrintable(desk.boxes.texts().front()));
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO03_MA.XML"_s));
    QVERIFY(form.isVisible());
}

void Rgf03FormTest::anEarlierPeriodWithoutTheRclHasNoLimit()
{
    RgfDesk desk;
    // Bimester 2 ends in April, so the printed quadrimester keeps its revenue and the one before
    // it loses its own.
    forgetRevenue(desk, u"BIM2"_s);
    TFrmRGF03 form(desk.dm);
    form.show();
    desk.print(form, u"2"_s);
    const QString limit = u"LIMITE DEFINIDO POR RESOL. DO SENADO FEDERAL <22% >"_s;
    // A dash stands for the limit that can't be worked out, and its neighbours stay. Without the
    // choice in grunid the amounts are printed in full.
    QCOMPARE(rowOf(desk.previews.at(0).sections[0], limit), limit + u"|1.980.000,00|-|2.112.000,00"_s);
}

void Rgf03FormTest::theCourtOfRondoniaGetsItsCopy()
{
    RgfDesk desk(u"RO"_s);
    TFrmRGF03 form(desk.dm);
    desk.printForRondonia(form);
    QCOMPARE(form.Tag, 2);
    QCOMPARE(differencesFromBooks(desk.stored(u"SEM7_RGF_ANEXO03_SIGAP"_s), u"rgf03_semester2"_s), QString());
}

void Rgf03FormTest::theWorkbooksGetTheirRows()
{
    RgfDesk desk(u"MA"_s);
    for (const QString &ending : {u"xls"_s, u"xlsx"_s}) {
        const QString treasurys = m_office.sample(u"siconfi-rgf."_s + ending);
        TFrmRGF03 form(desk.dm);
        desk.fillWorkbook(form, treasurys, 2);
        // Opened afresh after the form has filled the file, so that the check reads what was
        // written to it.
        const auto workbook = openWorkbook(treasurys);
        workbook->select(u"RGF-Anexo 03"_s);
        QCOMPARE(workbook->numbers(u"B28"_s, 3),
                 (std::vector{230'000.0, 235'000.0, 302'000.0})); // the sheet's total
        QCOMPARE(workbook->number(u"D31"_s), 2'112'000.0);
        QCOMPARE(workbook->number(u"D41"_s), 225'000.0);
    }

    const QString courts = m_office.sample(u"tce-ma-rgf.xls"_s);
    TFrmRGF03 form(desk.dm);
    form.courtWorkbook = courts;
    form.show();
    desk.boxes.answerWith({Answer::No, Answer::Yes}); // not to the portal
    desk.print(form, u"2"_s);
    const auto court = openWorkbook(courts);
    court->select(5);
    QCOMPARE(court->number(u"B16"_s), 200'000.0);
    QCOMPARE(court->number(u"D21"_s), 2'112'000.0);
    QVERIFY(court->text(u"A34"_s).startsWith("FONTE: VELT"_L1));
}

void Rgf03FormTest::whatIsTypedIsStoredBeforeTheFormCloses()
{
    RgfDesk desk(u"RO"_s);
    Connection &year = desk.town.workingYear();
    // The trigger makes any insert or update of XMLFORFILES fail, so that the form can't store
    // what is typed.
    year.execute(u"CREATE EXCEPTION LOCKED 'locked'"_s);
    year.execute(
        u"CREATE TRIGGER LOCKS FOR XMLFORFILES BEFORE INSERT OR UPDATE AS BEGIN EXCEPTION LOCKED; END"_s);
    year.close();
    TFrmRGF03 form(desk.dm);
    form.show();
    // Qt gives a widget the focus only in an active window, so this wait has to come before
    // setFocus.
    QVERIFY(QTest::qWaitForWindowActive(&form));
    auto *revenue = form.findChild<TEvNumEdit *>(u"edRCL"_s);
    revenue->setFocus();
    QTest::keyClicks(revenue, u"7654321,09"_s);

    desk.boxes.answerWith({Answer::Ok, Answer::Cancel});
    // The form is closed while the edit still has the focus, so the value must be stored without
    // the user leaving the field first. As storing fails, the form stays open and keeps the
    // number.
    form.close();
    QVERIFY(form.isVisible());
    QCOMPARE(revenue->Value(), 7654321.09);

    year.execute(u"DROP TRIGGER LOCKS"_s);
    year.close();
    form.close();
    QVERIFY(!form.isVisible());
    // The count covers both closes: once the trigger is gone, no box is left over beyond the two
    // that were answered.
    QCOMPARE(desk.boxes.shown.size(), 2U);
    QCOMPARE(typedPreviousRcl(desk.dm, 2016), 7654321.09);
}

int main(int argc, char **argv)
{
    Rgf03FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf03_form_test.moc"
