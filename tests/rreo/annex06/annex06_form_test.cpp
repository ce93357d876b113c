/*
 * Works the primary result form through an AnnexDesk and reads back what a print leaves: the
 * preview, the stored tables, the PDF's name and the publisher's records. Amounts of the year
 * before can be typed into a table of their own, which the helper type saves in the store ahead of
 * the print. Printing takes them from there and also writes that table back, with its totals and a
 * missing goal made good, so several tests load it again afterwards.
 */
#include "entry/datasets/anx6_bim_dig.h"
#include "platform/data/cursor.h"
#include "rreo/annex06/URREO06.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

class Annex06FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void thousandsAreForThePageAlone();
    void aMonthTakesNothingTyped();
    void exportDriversRunIt();
    void typedTotalsAreBroughtUpToDate();
    void anOldTableGetsItsGoalBack();
};

namespace {

// Types into the table of the year before, as the entry form stores it.
void type(AnnexDesk &desk, int line, const QString &column, double amount)
{
    // Gives the table already stored, if there is one, so a second call adds to what the first one
    // saved.
    Table typed = Cria_Tabela_Anx6_Bim_Dig(desk.dm.store);
    typed.set(lineRow(typed, line), column, amount);
    desk.dm.store.SAVE_XML_DB(typed, anx6BimDig);
}

} // namespace

void Annex06FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    type(desk, 200, u"EMP_BIM_1"_s, 1500000);
    TFrmRREO06 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    for (const QString &name : {u"RREO_ANEXO06.XML"_s, u"BIM6_RREO_ANEXO06_SICONFI.XML"_s}) {
        const Table lines = desk.dm.store.LOAD_XML_DB(name).value();
        QCOMPARE(differencesFromBooks(lines, u"annex06_bimester6"_s), QString());
    }

    const std::vector<Section> &parts = desk.previews.at(0).sections;
    QCOMPARE(textsOf(parts[0].heading),
             u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|"
             "DEMONSTRATIVO DO RESULTADO PRIMÁRIO|ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL|PERIODO: Janeiro a "
             "Dezembro 2016/BIMESTRE  Novembro - Dezembro|RREO – ANEXO 6 (LRF, art 53, inciso III)R$ 1"_s);
    QCOMPARE(parts[0].columns[2].parts[1].head, u"Jan a Dez 2015"_s);
    QCOMPARE(rowOf(parts[0], u"FPM"_s), u"FPM|2.928.000,00|2.930.000,00|2.712.000,00"_s);
    QCOMPARE(rowOf(parts[1], u"RESERVA DE CONTINGÊNCIA (XVI)"_s),
             u"RESERVA DE CONTINGÊNCIA (XVI)|109.900,00|-|-|-|-|-|-"_s);
    QCOMPARE(rowOf(parts[1], u"SALDOS DE EXERCÍCIOS ANTERIORES"_s),
             u"SALDOS DE EXERCÍCIOS ANTERIORES|-|500.000,00|0,00|500.000,00|0,00|-|-"_s);
    // Drops the long label and compares the amount alone.
    QCOMPARE(rowOf(parts[2], u"META DE RESULTADO PRIMÁRIO FIXADA NO ANEXO DE METAS FISCAIS DA LDO P/ O "
                             "EXERCÍCIO DE REFERÊNCIA"_s)
                 .section(u'|', 1),
             u"1.500.000,00"_s);
    QCOMPARE(parts[2].closing.size(), 4); // committed expense counts as liquidated

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX066.PDF"_L1));
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN07-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    const QByteArrayList records = file.readAll().split('\n').sliced(1);
    // The lines tell the month in which the bimester begins.
    QVERIFY(records.contains("07RecFPM       201611+000000000000000+000000002930000                \r"));
    QVERIFY(records.contains(
        "07DesJUROSENCAR201611+000000000000000+000000000000000+000000000012400+000000000070400\r"));
    // This record bears the last month of the bimester, 201612, where the lines above bear 201611.
    QVERIFY(records.contains("07ConSUPERAVIT 201612+000000000000000+000000000000000+000000000000000\r"));
}

void Annex06FormTest::thousandsAreForThePageAlone()
{
    AnnexDesk desk;
    type(desk, 200, u"EMP_BIM_1"_s, 1500000);
    TFrmRREO06 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    const std::vector<Section> &parts = desk.previews.at(0).sections;
    QCOMPARE(rowOf(parts[0], u"FPM"_s), u"FPM|2.928|530|448"_s);
    QCOMPARE(parts[2].rows[0].cells[1].text, u"1.500"_s);
    // The stored table is compared with books in reais, so dividing it by 1000 along with the page
    // would fail here.
    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO06"_s),
                                  u"annex06_bimester1"_s)
                 .remove(QRegularExpression(u"line (163|165|190), RP_[^\n]*\n?"_s)), // typed: nothing
             QString());
    Cursor typed(desk.dm.store.LOAD_XML_DB(anx6BimDig).value());
    QVERIFY(typed.locate(u"CODRE"_s, {u"META"_s}));
    // The print writes this table back, and the goal must not be divided on the way.
    QCOMPARE(typed.amount(u"EMP_BIM_1"), 1500000.0);
}

void Annex06FormTest::aMonthTakesNothingTyped()
{
    AnnexDesk desk(u"RS"_s);
    type(desk, 4, u"EMP_BIM_1"_s, 5);
    TFrmRREO06 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    desk.print(form, u"10"_s);
    QVERIFY(desk.boxes.texts().contains(u"Atenção o Valor da Meta Fiscal da LDO não foi definido!!!"_s));
    const std::vector<Section> &parts = desk.previews.at(0).sections;
    QCOMPARE(parts[0].columns[2].parts[0].head, u"Jan a Out 2016"_s);
    // The 5 typed above must not be in this amount: typed amounts are kept by bimester, and a
    // month takes none of them.
    QCOMPARE(rowOf(parts[0], u"ISS"_s).section(u'|', 3), u"330.000,00"_s); // so far in 2015
    // A month is stored under a name of its own and leaves the bimester's table alone. The SICONFI
    // name has the number of the month, 10, in the place of the bimester.
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_MES_ANEXO06.XML"_s));
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM10_RREO_ANEXO06_SICONFI.XML"_s));
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO06.XML"_s));
}

void Annex06FormTest::exportDriversRunIt()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO06 form(desk.dm);
    form.Tag = 2;
    // The first entry is bimester 1, hence the BIM1 in the name of the copy below.
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(0); // as the driver does
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    // The mark that the driver put on the form must outlast the run.
    QCOMPARE(form.Tag, 2);
    const Table copy = desk.stored(u"BIM1_RREO_ANEXO06_SIGAP"_s);
    QCOMPARE(copy.count(), 56);
    QCOMPARE(copy.text(0, u"SIGAPLRF_RO"), u"0107010100000000"_s);
}

void Annex06FormTest::typedTotalsAreBroughtUpToDate()
{
    AnnexDesk desk;
    type(desk, 51, u"EMP_BIM_1"_s, 300);
    type(desk, 50, u"EMP_BIM_1"_s, 1000);
    TFrmRREO06 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    Cursor typed(desk.dm.store.LOAD_XML_DB(anx6BimDig).value());
    QVERIFY(typed.locate(u"SEQ"_s, {90}));
    QCOMPARE(typed.amount(u"EMP_BIM_1"), 700.0);
}

void Annex06FormTest::anOldTableGetsItsGoalBack()
{
    AnnexDesk desk;
    Table old = Cria_Tabela_Anx6_Bim_Dig(desk.dm.store);
    // A formula names the lines that make up a total; this one differs from the standard one, to
    // show that mending the table doesn't reset it.
    old.set(lineRow(old, 50), u"CALCULO", u"51+52+"_s); // typed by the town
    old.set(lineRow(old, 51), u"EMP_BIM_1", 300.15);
    old.remove(lineRow(old, 200));
    desk.dm.store.SAVE_XML_DB(old, anx6BimDig);

    TFrmRREO06 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // The row removed above is on the page again, and further down in the stored table too.
    QCOMPARE(desk.previews.at(0).sections[2].rows.size(), 1);
    Cursor typed(desk.dm.store.LOAD_XML_DB(anx6BimDig).value());
    QVERIFY(typed.locate(u"CODRE"_s, {u"META"_s}));
    QVERIFY(typed.locate(u"SEQ"_s, {50}));
    QCOMPARE(typed.amount(u"EMP_BIM_1"), 300.15);
}

int main(int argc, char **argv)
{
    Annex06FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex06_form_test.moc"
