/*
 * Drives the form of annex 11 as a user would and looks at what comes out: the stored table, the
 * previewed pages, the row for the web and the publisher's text file. Each test builds its own
 * AnnexDesk, sets the form up, shows it and then prints, so that stored results and message boxes
 * don't pass from one test to another. The state given to the desk decides the heading, the extra
 * copy and whether the form closes by itself. Amounts can be followed from one test to another, as
 * they come from the same town.
 */
#include "controls/TEvDateEdit.h"
#include "rreo/annex11/URREO11.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

// The sold assets, from the form to their readers, against what the town's books add up to.
class Annex11FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void monthsAndPeriodsStandApart();
    void piauiHasItsOwnHeading();
    void rondoniaGetsItsCopy();
    void matoGrossoDoSulIsToldThatItIsReady();
    void linksAreTypedAndCount();
    void theLastLinkCanBeRemoved();
    void thePublisherGetsEveryRecord();
};

void Annex11FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    // The answer has to be ready before printing, because the question comes up while print is
    // still running.
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO11 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO11"_s), u"annex11"_s), QString());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"BIM6_RREO_ANEXO11_SIGAP.XML"_s));

    const std::vector<Section> &blocks = desk.previews.at(0).sections;
    QCOMPARE(
        textsOf(blocks[0].heading),
        u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|ORÇAMENTOS "
        "FISCAIS E DA SEGURIDADE SOCIAL|DEMONSTRATIVO DA  RECEITA DE ALIENAÇÃO DE ATIVOS E APLICAÇÕES DE "
        "RECURSOS|2016 -  Janeiro - Dezembro|RREO – ANEXO 11(LRF, art. 53, § 1º, inciso III )R$ Milhares"_s);
    // In thousands: 45 forecast less 34 received leaves 11.
    QCOMPARE(rowOf(blocks[0], u"Alienação de Bens Imóveis"_s), u"Alienação de Bens Imóveis|45|34|11"_s);
    // 1.028 committed less 958 liquidated leaves 70 open; 1.040 appropriated less 878 paid leaves
    // 162.
    QCOMPARE(rowOf(blocks[1], u"Investimentos"_s), u"Investimentos|1.040|1.028|958|878|70|0|162"_s);
    // Revenue of 61 less the 878 paid for investments gives -817, and 2015 brings nothing to add
    // to it.
    QCOMPARE(rowOf(blocks[2], u"VALOR(III)"_s), u"VALOR(III)|0|-817|-817"_s);
    QCOMPARE(blocks[2].columns[1].head, u"2015\n(h)"_s);

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX111.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"),
             u"Anexo 11 - Receita de Alienação de Ativos e Aplicação de Recursos"_s);
    QCOMPARE(published.text(0, u"PERIODO"), u"1 - Janeiro - Dezembro"_s);
}

void Annex11FormTest::monthsAndPeriodsStandApart()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO11 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    desk.print(form, u"03"_s);
    QFile publisher(desk.town.folder() + "VELT_8/PUBLICA/AN14-560.TXT"_L1);
    QVERIFY(publisher.open(QIODevice::ReadOnly));
    // Read and closed before the second run, so that what is compared below belongs to March.
    const QByteArray march = publisher.readAll(); // with the forecast of the year
    publisher.close();
    desk.click(form, u"periodo"_s);
    form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue(QDate(2016, 2, 1));
    form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue(QDate(2016, 4, 30));
    desk.click(form, u"BtnImprimir"_s);

    QCOMPARE(desk.previews.size(), 2);
    // The first amount is the forecast, 35,000 in March as in December. The text ends at the next
    // sign, so the revenue of the month itself isn't compared here.
    QVERIFY(march.contains("14RecAl-Moveis 201603+000000000035000+"));
    QCOMPARE(desk.previews[0].sections[0].heading[4].text, u"2016 -  Março"_s);
    QCOMPARE(desk.previews[1].sections[0].heading[4].text, u"2016 - Fevereiro a Abril"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_MES_ANEXO11.XML"_s));
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_PER_ANEXO11.XML"_s));
    // Months and free periods are stored under names of their own, so neither may leave a result
    // where the bimester's is looked for.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO11.XML"_s));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Portal"_L1));
}

void Annex11FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO11 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.print(form, u"1"_s);
    const Section &first = desk.previews.at(0).sections.at(0);
    QCOMPARE(first.heading[0].text, u"ANEXO XXXIV"_s);
    QCOMPARE(first.heading[4].text, u"Referência:  Janeiro - Dezembro/2016"_s);
    QCOMPARE(first.footer[0].right, QString()); // the ordinance is the Treasury's

    // Its towns may also choose a month, or days.
    desk.click(form, u"mes"_s);
    desk.print(form, u"03"_s);
    QCOMPARE(desk.previews.at(1).sections[0].heading[4].text, u"Referência:  Março/2016"_s);
    desk.click(form, u"periodo"_s);
    form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue(QDate(2016, 2, 1));
    form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue(QDate(2016, 4, 30));
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(desk.previews.at(2).sections[0].heading[4].text, u"Referência: 01/02/2016 a 30/04/2016"_s);
}

void Annex11FormTest::rondoniaGetsItsCopy()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO11 form(desk.dm);
    form.Tag = 2;
    form.show();
    // No period is chosen here: with this Tag the form prints the sixth bimester, as the name of
    // the copy shows, and then closes itself.
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(form.Tag, 2);
    QVERIFY(!form.isVisible());
    const Table copy = desk.stored(u"BIM6_RREO_ANEXO11_SIGAP"_s);
    // Thirteen rows, so that row 12 below is the last one.
    QCOMPARE(copy.count(), 13);
    QCOMPARE(copy.text(12, u"SIGAPLRF_RO"), u"0114030100000000"_s);
}

void Annex11FormTest::matoGrossoDoSulIsToldThatItIsReady()
{
    AnnexDesk desk(u"MS"_s);
    TFrmRREO11 form(desk.dm);
    form.Tag = 1;
    form.FecharForm = true;
    form.show();
    // Nothing is clicked in this test. The form prints and closes from the event loop, hence the
    // wait instead of a plain check.
    QTRY_VERIFY(!form.isVisible());
    QCOMPARE(desk.previews.size(), 1);
    QVERIFY(DMMS().FazAnexoXI);
}

void Annex11FormTest::linksAreTypedAndCount()
{
    AnnexDesk desk;
    TFrmRREO11 form(desk.dm);
    form.show();
    // Who only looks changes nothing.
    QTimer::singleShot(0, &form, [] { QApplication::activeModalWidget()->close(); });
    // The dialog is modal and the click returns only when it is closed, so the timer that closes
    // it has to be set before.
    desk.click(form, u"BitBtn1"_s);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(disposal::chosenLinks));

    Table links(disposal::chosenLinksFields());
    links.append({{u"VINGRUPO", u"124"_s}, {u"VINCODIGO", u"000"_s}});
    desk.dm.store.SAVE_XML_DB(links, disposal::chosenLinks);
    // The typed 114 decides the result, although 124 is what was stored just before.
    desk.typeParameters(form, {u"114"_s});
    desk.print(form, u"1"_s);
    // 62.000 committed less 35.000 liquidated leaves 27.000 open, and 66.000 less the 35.000 paid
    // leaves 31.000.
    QCOMPARE(rowOf(desk.previews.at(0).sections[1], u"Investimentos"_s),
             u"Investimentos|66.000,00|62.000,00|35.000,00|35.000,00|27.000,00|0,00|31.000,00"_s);
}

// An empty list says that nothing was bought with sold assets.
void Annex11FormTest::theLastLinkCanBeRemoved()
{
    AnnexDesk desk;
    TFrmRREO11 form(desk.dm);
    form.show();
    // Both clicks happen inside the dialog's own event loop, while the click on BitBtn1 further
    // down is still waiting. That is why the timer comes first and why desk can be captured by
    // reference.
    QTimer::singleShot(0, &form, [&desk] {
        const QWidget *links = QApplication::activeModalWidget();
        desk.click(*links, u"btnRemover"_s); // "12", which counts until another list is stored
        desk.click(*links, u"btnConfirmar"_s);
    });
    desk.click(form, u"BitBtn1"_s);
    // value() insists on a stored list: one that is there with no rows differs from none at all,
    // which would let the default link count again.
    QCOMPARE(desk.dm.store.LOAD_XML_DB(disposal::chosenLinks).value().count(), 0);
    desk.print(form, u"1"_s);
    QCOMPARE(rowOf(desk.previews.at(0).sections[1], u"Investimentos"_s),
             u"Investimentos|0,00|0,00|0,00|0,00|0,00|0,00|0,00"_s);
}

void Annex11FormTest::thePublisherGetsEveryRecord()
{
    AnnexDesk desk;
    TFrmRREO11 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN14-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    // The first line is a header. Splitting at the line feed leaves the carriage return on each
    // record and an empty item after the last one, and both are part of the comparison.
    const QByteArrayList records = file.readAll().split('\n').sliced(1);
    const QByteArray nothing = "+000000000000000";
    const QByteArray invested = "+000000000958000";
    // Three zero amounts and the end of the line; the records below put a fourth before them.
    const QByteArray noExpense = nothing + nothing + nothing + '\r';
    // Whole reais in fifteen digits after the sign. Investments show the 958,000 liquidated and
    // not the 878,000 paid, and the two revenues received, 27,000 and 34,000, make the 61,000
    // behind the balance of the first test.
    QCOMPARE(records,
             QByteArrayList({"14RecAl-Moveis 201612+000000000035000+000000000027000\r",
                             "14RecAl-Imoveis201612+000000000045000+000000000034000\r",
                             "14DesInvestimen201612" + nothing + nothing + invested + invested + '\r',
                             "14DesInversoesF201612" + nothing + noExpense,
                             "14DesAmortizaca201612" + nothing + noExpense,
                             "14DesCorrenRPPS201612" + nothing + noExpense,
                             "14DesCorrenRPPS201612" + nothing + noExpense,
                             "14ConExe-Anteri201612 " + nothing + nothing + '\r', QByteArray()}));
}

int main(int argc, char **argv)
{
    // main is written out because the tests run through runAsPublisher and not through one of Qt's
    // macros; what it returns is the exit code.
    Annex11FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex11_form_test.moc"
