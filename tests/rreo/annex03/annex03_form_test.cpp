/*
 * Drives the form of annex 3 as a user would and follows the result to its readers: the stored XML
 * tables, the previewed page, the PDF path, the town's database and the publisher's file. An
 * AnnexDesk supplies the town, the answers to message boxes and the captured previews. The form is
 * shown before a choice is clicked or a period printed, and what is stored or previewed is looked
 * at afterwards. Most tests differ in the state the desk is made for, since that decides which
 * options and headings appear.
 */
#include "entry/datasets/excluded_links.h"
#include "platform/data/cursor.h"
#include "platform/print/layout.h"
#include "rreo/annex03/URREO03.h"
#include "support/annex_desk.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

// The net current revenue, from the form to its readers, against what the town's books add up to.
class Annex03FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void limitsAreInRealWhateverThePageShows();
    void aMonthLeavesTheBimestersAlone();
    void rondoniaAsksForItsLinks();
    void saoPauloRemembersTheChoiceForThisYearAlone();
    void piauiHasItsOwnHeading();
    void thePublisherGetsBothMonths();
};

namespace {

double total(Tdm &dm, const QString &column)
{
    // A store without this table makes value() throw. A table without a row for 2016 gives -1,
    // which can't be mistaken for a column that is there but still 0.
    Cursor totals(dm.store.LOAD_XML_DB(u"RREO_ANEXO03_TOT.XML"_s).value());
    return totals.locate(u"ANO"_s, {2016}) ? totals.amount(column) : -1;
}

} // namespace

void Annex03FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO03 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);

    // The copy for siconfi must hold the same lines as the one for printing, so both are held
    // against the same books.
    for (const QString &stored : {u"RREO_ANEXO03_PRINT.XML"_s, u"BIM1_RREO_ANEXO03_DEM_SICONFI.XML"_s}) {
        const auto lines = desk.dm.store.LOAD_XML_DB(stored);
        QVERIFY(lines);
        QCOMPARE(differencesFromBooks(*lines, u"annex03"_s), QString());
    }
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"BIM1_RREO_ANEXO03_SIGAP.XML"_s));
    // The first bimester closes with February, so its total also has to stand under the second
    // month.
    for (const QString &column : {u"BIM1"_s, u"MES2"_s})
        QCOMPARE(total(desk.dm, column), 8968060.0);

    const Section &page = desk.previews.at(0).sections.at(0);
    QCOMPARE(page.heading[4].text, u"MAR/2015 A FEV/2016"_s);
    QCOMPARE(page.columns[1].parts.front().head, u"MAR/2015"_s);
    QCOMPARE(page.columns[1].parts.back().head, u"FEV/2016"_s);
    // The twelve months add up to the 512.000,00 before the last column: twice 120, 55, 27, 23, 12
    // and 19 thousand. The last amount is the budget's.
    QCOMPARE(rowOf(page, u"IPTU"_s),
             u"IPTU|120.000,00|120.000,00|55.000,00|55.000,00|27.000,00|27.000,00|23.000,00|23.000,00"
             "|12.000,00|12.000,00|19.000,00|19.000,00|512.000,00|576.000,00"_s);
    const Pages pages = layOut(desk.previews[0]);
    QCOMPARE(pages.pages.size(), 1);
    // Fitting on one page must not be bought with print too small to read.
    for (const DrawnText &text : pages.pages[0].texts())
        QVERIFY2(text.points >= 6, qPrintable(text.text));

    // The ending is the annex, 03, followed by the bimester, 1. A month would add two digits
    // instead.
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX031.PDF"_L1));
    QCOMPARE(desk.dm.Conexao().value(u"SELECT RELATORIO FROM TAB_TRANSP_WEB"_s).toString(),
             u"Anexo 03 - Receita Corrente Líquida"_s);
}

void Annex03FormTest::limitsAreInRealWhateverThePageShows()
{
    AnnexDesk desk;
    TFrmRREO03 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"6"_s);
    const Section &page = desk.previews.at(0).sections.at(0);
    QCOMPARE(page.heading[4].text, u"JAN/2016 A DEZ/2016"_s);
    QCOMPARE(page.heading.back().right, u"R$ Milhares"_s);
    // Months are shown in whole thousands and add up to 98; the budget is 100.
    QCOMPARE(rowOf(page, u"ITBI"_s), u"ITBI|5|5|6|6|8|8|9|9|10|10|11|11|98|100"_s);
    // The total kept for the limits stays undivided, and so do the stored lines compared next.
    QCOMPARE(total(desk.dm, u"BIM6"_s), 9793200.0);
    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO03_PRINT"_s), u"annex03"_s), QString());
}

void Annex03FormTest::aMonthLeavesTheBimestersAlone()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO03 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    desk.print(form, u"01"_s);
    QCOMPARE(desk.previews.at(0).sections.at(0).heading[4].text, u"FEV/2015 A JAN/2016"_s);
    QVERIFY(form.pdfPath().endsWith("STN_RREO_ANX0301.PDF"_L1));
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM01_RREO_ANEXO03_DEM_SICONFI.XML"_s));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Portal"_L1));
    // A year that ends in January runs from February 2015, so 808950 leaves the sum and 677360
    // enters it: 8836470.
    QCOMPARE(total(desk.dm, u"MES1"_s), 8968060.0 - 808950 + 677360); // February 2015 for that of 2016
    // A 0 and not -1: the row for 2016 exists, but the month has not touched the bimester's
    // column.
    QCOMPARE(total(desk.dm, u"BIM1"_s), 0.0);
}

void Annex03FormTest::rondoniaAsksForItsLinks()
{
    AnnexDesk desk(u"RO"_s);
    TFrmRREO03 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const QString title = u"Receita do PACS/PSF (TCE/RO)"_s;
    QCOMPARE(rowOf(desk.previews.at(0).sections.at(0), title), QString());

    const auto *link = form.findChild<QWidget *>(u"lblPACS"_s);
    // isHidden tells whether the widget itself was hidden, whatever the state of its parents.
    QVERIFY(link->isHidden());
    desk.click(form, u"chRO"_s);
    QVERIFY(!link->isHidden());
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().back().startsWith(u"Os parametros para Apuração do RCL"_s));
    // The second print stopped at the message, so there is still just the preview of the first.
    QCOMPARE(desk.previews.size(), 1);

    Table links = prepareExcludedLinks(desk.dm.store);
    // Writes the list of accounts straight into the stored table, where the form finds it at the
    // next print without being opened again.
    const auto type = [&](const QString &list) {
        links.set(links.rows().front(), u"CONTAS", list);
        desk.dm.store.SAVE_XML_DB(links, excludedLinks);
    };
    type(u" ; "_s); // names none
    desk.print(form, u"1"_s);
    QCOMPARE(desk.previews.size(), 1);
    type(u" 999999; ;"_s);
    desk.print(form, u"1"_s);
    // One account among the blanks is enough to let the print through. Its line then appears, with
    // nothing in the last two columns.
    QVERIFY(rowOf(desk.previews.at(1).sections.at(0), title).endsWith("|0,00|0,00"_L1));
}

void Annex03FormTest::saoPauloRemembersTheChoiceForThisYearAlone()
{
    AnnexDesk desk(u"SP"_s);
    const QString choice = u"SELECT RREO_RCL_FUNDEB FROM CADCLI"_s;
    // This year has no choice yet and the year before says no. The box still comes up ticked, so
    // last year's answer is not carried over.
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET RREO_RCL_FUNDEB = NULL"_s);
    desk.dm.ConexaoAnt().execute(u"UPDATE CADCLI SET RREO_RCL_FUNDEB = 'N'"_s);
    TFrmRREO03 form(desk.dm);
    form.show();
    QVERIFY(form.findChild<QCheckBox *>(u"chFundeb"_s)->isChecked());
    QCOMPARE(desk.dm.Conexao().value(choice).toString(), QString()); // looking changes nothing
    desk.print(form, u"1"_s);
    QCOMPARE(desk.dm.Conexao().value(choice).toString(), u"S"_s);
    // Printing saves the choice in the current year's database and must leave the other one as it
    // was.
    QCOMPARE(desk.dm.ConexaoAnt().value(choice).toString(), u"N"_s);
    desk.click(form, u"chFundeb"_s);
    desk.print(form, u"1"_s);
    // A second form has only the database to go by, so an unticked box proves that the choice was
    // saved.
    QVERIFY(!TFrmRREO03(desk.dm).findChild<QCheckBox *>(u"chFundeb"_s)->isChecked());
}

void Annex03FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO03 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.print(form, u"2"_s);
    const Section &page = desk.previews.at(0).sections.at(0);
    QCOMPARE(page.heading[0].text, u"ANEXO XXVII"_s);
    // In this layout the second bimester is named by its own two months, not by the twelve that
    // are summed.
    QCOMPARE(page.heading[4].text, u"Referência:  Março - Abril/2016"_s);
    QCOMPARE(page.footer[0].right, QString());
}

void Annex03FormTest::thePublisherGetsBothMonths()
{
    AnnexDesk desk;
    TFrmRREO03 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN03-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QByteArrayList records = file.readAll().split('\n');
    // The header, 22 lines in either month, and the end of the last one.
    QCOMPARE(records.size(), 1 + 2 * 22 + 1);
    QCOMPARE(records[3], "03   IPTU      201601+000000000576000+000000000019000     \r"_ba);
    // The same line one month later: the budget of 576000 is told in January alone, while the
    // 19000 of each month goes out in both.
    QCOMPARE(records[3 + 22], "03   IPTU      201602+000000000000000+000000000019000     \r"_ba);
}

int main(int argc, char **argv)
{
    // Runs through runAsPublisher instead of one of the QTest main macros, and its result becomes
    // the exit code.
    Annex03FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex03_form_test.moc"
