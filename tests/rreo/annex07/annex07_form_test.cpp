/*
 * Drives the annex's form through its own widgets, as a user or an export driver would. An
 * AnnexDesk supplies the data module, the scripted answers and the recorded previews. Each test
 * shows the form, sets a period, prints, and then compares what that left behind: stored XML
 * documents, the preview's texts, message boxes and published records.
 */
#include "controls/TEvDateEdit.h"
#include "rreo/annex07/URREO07.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

class Annex07FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void freePeriodsArePublishedToo();
    void unclassifiedCommitmentsStopIt();
    void exportDriversRunIt();
};

void Annex07FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    TFrmRREO07 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"6"_s);
    for (const QString &name :
         {u"RREO_ANEXO07.XML"_s, u"RREO_ANEXO07_AUX.XML"_s, u"BIM6_RREO_ANEXO07_SICONFI.XML"_s})
        QCOMPARE(differencesFromBooks(desk.dm.store.LOAD_XML_DB(name).value(), u"annex07_bimester6"_s),
                 QString());

    const Section &page = desk.previews.at(0).sections.at(0);
    QCOMPARE(textsOf(page.heading),
             u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|DEMONSTRATIVO DOS RESTOS A PAGAR POR PODER E ORGÃO|"
             "ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL|PERIODO: Janeiro a Dezembro 2016/BIMESTRE  Novembro - "
             "Dezembro|RREO – Anexo 7 (LRF, art. 53, inciso V)R$ Milhares"_s);
    // The amounts are in thousands. Processed: 0 + 18 - 15 - 0 = 3. Unprocessed: 0 + 30 - 20 - 4 =
    // 6, where 20 stands twice but counts once and the cancelled part is printed as -4. Together
    // 9.
    QStringList health;
    for (const Cell &cell : page.rows.at(6).cells)
        health << cell.text;
    QCOMPARE(health.join(u'|'), u"0204|  SECRETARIA DE SAÚDE|0|18|15|0|3|0|30|20|20|-4|6|9"_s);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX076.PDF"_L1));
    QVERIFY(QFile::exists(desk.town.folder() + "VELT_8/PUBLICA/AN09-560.TXT"_L1));
}

void Annex07FormTest::freePeriodsArePublishedToo()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO07 form(desk.dm);
    form.show();
    desk.click(form, u"periodo"_s);
    form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue({2016, 2, 1});
    form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue({2016, 3, 31});
    desk.boxes.answerWith({Answer::Yes});
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(desk.previews.at(0).sections[0].heading[3].text, u"PERIODO:01/02/2016 a 31/03/2016"_s);
    QCOMPARE(desk.dm.Conexao().value(u"SELECT PERIODO FROM TAB_TRANSP_WEB"_s), u"01/02/2016 a 31/03/2016"_s);
    // A free period is stored under a name of its own, so it doesn't take the place of a
    // bimester's document.
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_PER_ANEXO07.XML"_s));
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO07.XML"_s));
}

void Annex07FormTest::unclassifiedCommitmentsStopIt()
{
    AnnexDesk desk;
    Connection &year = desk.dm.Conexao();
    TFrmRREO07 form(desk.dm);
    form.show();
    year.execute(u"UPDATE DESPES SET CATEC_ANT = '3.3' WHERE PKEMP = 8011"_s);
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().constLast().contains(u"Modalidade da Categoria Econômica"_s));
    // Commitment 8011 keeps its short category, so both faults are present at this second print,
    // and the last box must tell of the power and organ.
    year.execute(u"UPDATE DESPES SET CODLO_ANT = '0204' WHERE PKEMP = 8021"_s); // no unit
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().constLast().contains(u"sem Poder e Orgão Definidos"_s));
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO07.XML"_s));
}

void Annex07FormTest::exportDriversRunIt()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO07 form(desk.dm);
    form.Tag = 2;
    // The index is set before the form is shown and must survive the showing: index 0 is what
    // leads to BIM1 in the stored name.
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(0); // as the driver does
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(form.Tag, 2);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM1_RREO_ANEXO07_SIGAP.XML"_s));
}

int main(int argc, char **argv)
{
    Annex07FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex07_form_test.moc"
