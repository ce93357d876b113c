/*
 * Drives the form of annex 4 and checks what it leaves behind: stored tables, the preview, the PDF
 * path, the entry for the town's website and the publisher's file. An AnnexDesk stands for the
 * town and the user. Bimesters and single months are stored under different names, so that
 * printing a month can't overwrite a bimester, and several tests watch that border. The copy for
 * Rondônia is made while the form is run by a driver, not by hand.
 */
#include "entry/datasets/anx4_prev.h"
#include "rreo/annex04/URREO04.h"
#include "support/annex_desk.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

// The pension system's statement, from the form to its readers, against what the town's books add up to.
class Annex04FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void aPageInThousandsKeepsItsCents();
    void monthsLeaveTheBimestersAlone();
    void piauiHasItsOwnHeading();
    void rondoniaGetsItsCopy();
    void thePublisherGetsEveryRecord();
};

void Annex04FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO04 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    // The table for printing and the copy for siconfi are held against the same expected books.
    for (const QString &stored : {u"RREO_ANEXO04.XML"_s, u"BIM6_RREO_ANEXO04_SICONFI.XML"_s})
        QCOMPARE(differencesFromBooks(desk.dm.store.LOAD_XML_DB(stored).value(), u"annex04_bimester6"_s),
                 QString());

    const std::vector<Section> &blocks = desk.previews.at(0).sections;
    QCOMPARE(blocks.size(), 7);
    QCOMPARE(
        textsOf(blocks[0].heading),
        u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|DEMONSTRATIVOS "
        u"DAS "
        "RECEITAS E DESPESAS PREVIDENCIÁRIAS|DO REGIME PRÓPRIO DOS SERVIDORES PÚBLICOS|PERIODO: Janeiro a "
        "Dezembro 2016/BIMESTRE  Novembro - Dezembro|RREO – ANEXO 4 (LRF, art. 53, inciso II)R$ 1"_s);
    QCOMPARE(blocks[0].columns[3].parts[1].head, u"Jan a Dez 2015"_s);
    QCOMPARE(blocks[1].columns[5].parts[0].head, u"Em 2016"_s);
    QCOMPARE(rowOf(blocks[0], u"Receitas Imobiliárias"_s),
             u"Receitas Imobiliárias|24.000,00|24.000,00|24.000,00|0,00"_s);
    // The committed and the liquidated expense give two results, 509.880,00 and 511.880,00. The
    // difference, what is not yet liquidated, stands behind them as -2.000,00. The year before has
    // 494.000,00 in both places and so 0,00.
    QCOMPARE(
        rowOf(blocks[1], u"RESULTADO PREVIDENCÍARIO (VII) = (III-VI)"_s),
        u"RESULTADO PREVIDENCÍARIO (VII) = (III-VI)|488.600,00|488.600,00|509.880,00|494.000,00|511.880,00"
        "|494.000,00|-2.000,00|0,00"_s);
    QCOMPARE(rowOf(blocks[3], u"VALOR"_s), u"VALOR|410.000,00"_s);
    QCOMPARE(rowOf(blocks[4], u"INVESTIMENTOS"_s), u"INVESTIMENTOS|3.170.000,00|2.960.000,00"_s);

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX046.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"), u"Anexo 04 - Receita e Despesa Previdenciária"_s);
}

void Annex04FormTest::aPageInThousandsKeepsItsCents()
{
    AnnexDesk desk;
    TFrmRREO04 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    const std::vector<Section> &blocks = desk.previews.at(0).sections;
    QCOMPARE(blocks[0].heading.back().right, u"R$ Milhares"_s);
    // Unlike annex 3, this page has two decimals in thousands, so 400 reais are still seen, as
    // 0,40.
    QCOMPARE(rowOf(blocks[0], u"Outras Receitas Patrimoniais"_s),
             u"Outras Receitas Patrimoniais|3,00|3,00|0,40|0,00"_s);
    // Only the page is divided; the stored table keeps full amounts.
    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO04"_s), u"annex04_bimester1"_s), QString());
}

// June is the sixth in its list, but closes no books.
void Annex04FormTest::monthsLeaveTheBimestersAlone()
{
    AnnexDesk desk(u"RS"_s);
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    TFrmRREO04 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    desk.print(form, u"06"_s);
    // A month has a table of its own, and the bimester's must not have come into being on the way.
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_MES_ANEXO04.XML"_s));
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM06_RREO_ANEXO04_SICONFI.XML"_s));
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO04.XML"_s));
    // Two digits for the month, 06, keep this path apart from that of the sixth bimester, which
    // ends in 046.
    QVERIFY(form.pdfPath().endsWith("STN_RREO_ANX0406.PDF"_L1));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Portal"_L1));
    QCOMPARE(desk.previews[0].sections[0].heading[4].text, u"PERIODO: Junho 2016"_s);
    // The closing lines depend on the period itself and not on its place in the list, which is the
    // sixth in both prints.
    QVERIFY(desk.previews[0].sections.back().closing.empty());

    desk.click(form, u"bimestre"_s);
    desk.print(form, u"6"_s);
    // The same form, switched back to bimesters, does print its four closing lines at the end of
    // the year.
    QCOMPARE(desk.previews[1].sections.back().closing.size(), 4);
}

void Annex04FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO04 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.print(form, u"1"_s);
    const Section &first = desk.previews.at(0).sections.at(0);
    QCOMPARE(first.heading[1].text, u"ANEXO XXVIII"_s);
    // Heading and period follow the state's model, and the title stands second here, not first as
    // in annex 3.
    QCOMPARE(first.heading[4].text, u"Referência:  Janeiro - Fevereiro/2016"_s);
    QCOMPARE(first.footer[0].right, QString()); // the ordinance is the Treasury's
}

void Annex04FormTest::rondoniaGetsItsCopy()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO04 form(desk.dm);
    // The driver's Tag is set before the form is shown and has to come through unchanged, as is
    // checked after the print.
    form.Tag = 2;
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(0); // as its driver does
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(form.Tag, 2);
    // Run this way, the form closes by itself after the print.
    QVERIFY(!form.isVisible());
    const Table copy = desk.stored(u"BIM1_RREO_ANEXO04_SIGAP"_s);
    // The copy has 84 lines, and the code in the first one tells that the court's numbering was
    // filled in.
    QCOMPARE(copy.count(), 84);
    QCOMPARE(copy.text(0, u"SIGAPLRF_RO"), u"0104010100000000"_s);
}

void Annex04FormTest::thePublisherGetsEveryRecord()
{
    AnnexDesk desk;
    TFrmRREO04 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN05-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    // The header is dropped. The empty piece behind the last line feed stays, but it has no kind
    // and doesn't disturb the counts below.
    const QByteArrayList records = file.readAll().split('\n').sliced(1);
    // Names are cut to ten characters after the kind, such as AtivoCivil and RecPatrimo. Revenue
    // has two amounts and then blanks; expense has four.
    QVERIFY(records.contains("05RecAtivoCivil201602+000000000270000+000000000040000     \r"));
    QVERIFY(records.contains("05RioRecPatrimo201602+000000000000300+000000000000030     \r"));
    QVERIFY(records.contains(
        "05DesPC Aposent201602+000000000500000+000000000500000+000000000080000+000000000080000\r"));
    QVERIFY(records.contains(
        "05ConInvestimen201602+000000002960000+000000000000000+000000002990000+000000000000000\r"));
    QHash<QByteArray, int> kinds;
    // The kind is the three letters after the annex number. A kind not yet in the hash starts at
    // 0.
    for (const QByteArray &record : records)
        ++kinds[record.mid(2, 3)];
    QCOMPARE(kinds["Rec"], 23);
    QCOMPARE(kinds["Rio"], 12);
    QCOMPARE(kinds["Des"], 15);
    QCOMPARE(kinds["Con"], 10);
}

int main(int argc, char **argv)
{
    Annex04FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex04_form_test.moc"
