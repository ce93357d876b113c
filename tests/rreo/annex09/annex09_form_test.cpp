/*
 * Drives the form of annex 9 as a user would and checks what it previews, stores and publishes.
 * AnnexDesk supplies the data module and does the clicking; the previewed sections are then read
 * back as text, and the stored tables through desk.dm.store. The three cases cover a bimester, a
 * single month and the copies for RO, each with its own names for the stored tables.
 */
#include "rreo/annex09/URREO09.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

class Annex09FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void aMonthCountsFromJanuary();
    void rondoniaGetsItsCopies();
};

void Annex09FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    TFrmRREO09 form(desk.dm);
    form.show();
    // This choice prints thousands; without it amounts come out in reais and cents, as
    // aMonthCountsFromJanuary shows.
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"6"_s);
    const std::vector<Section> &parts = desk.previews.at(0).sections;
    QCOMPARE(textsOf(parts[0].heading),
             u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|ORÇAMENTOS "
             "FISCAIS E DA SEGURIDADE SOCIAL|DEMONSTRATIVO DAS RECEITAS OP. CRÉDITO E DESPESA DE CAPITAL|"
             "PERIODO: Janeiro a Dezembro 2016/BIMESTRE  Novembro - Dezembro|RREO – ANEXO 9 (LRF, art.53, "
             "§ 1º, inciso I)R$ Milhares"_s);
    QCOMPARE(rowOf(parts[0], u"RECEITAS DE OPERAÇÃO DE CRÉDITO (I)"_s),
             u"RECEITAS DE OPERAÇÃO DE CRÉDITO (I)|440|306|134"_s);
    // Totals are rounded after adding: 1.543,4 + 103,4 = 1.646,8 prints as 1.647, though the
    // printed 1.543 and 103 add up to 1.646.
    QCOMPARE(rowOf(parts[1], u"DESPESAS DE CAPITAL LÍQUIDA (II)"_s),
             u"DESPESAS DE CAPITAL LÍQUIDA (II)|1.699|1.647|1.543|103|52"_s);
    // 440 - 1.699 = -1.259 and 306 - 1.646,8 = -1.340,8; their difference, 81,8, prints as 82.
    QCOMPARE(rowOf(parts[2], u"RESULTADO PARA APURAÇÃO DA REGRA DE OURO (III) = (I - II)"_s),
             u"RESULTADO PARA APURAÇÃO DA REGRA DE OURO (III) = (I - II)|-1.259|-1.341|-|-|82"_s);

    // Other reports read them in R$ 1.
    const auto stored = [&](const QString &name) { return desk.dm.store.LOAD_XML_DB(name).value(); };
    QCOMPARE(stored(u"RREO_ANEXO09_R.XML"_s).amount(0, u"ACUMULADA"), 306000.0);
    QCOMPARE(stored(u"RREO_ANEXO09_D.XML"_s).count(), 4);
    QCOMPARE(stored(u"RREO_ANEXO09_A.XML"_s).amount(0, u"SALDO"), 81800.0);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX096.PDF"_L1));
    QVERIFY(QFile::exists(desk.town.folder() + "VELT_8/PUBLICA/AN11-560.TXT"_L1));
}

void Annex09FormTest::aMonthCountsFromJanuary()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO09 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    desk.print(form, u"02"_s);
    const Section &revenue = desk.previews.at(0).sections.at(0);
    QCOMPARE(revenue.heading[4].text, u"PERIODO: Janeiro a Fevereiro 2016"_s);
    QCOMPARE(revenue.columns[2].head, u"RECEITAS REALIZADAS\nAté Fevereiro\n(b)"_s);
    QCOMPARE(revenue.rows[0].cells[2].text, u"68.000,00"_s);
    // A month is stored under a name of its own, so that it can't replace the table of a bimester.
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RREO_MES_ANEXO09_R.XML"_s));
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO09_R.XML"_s));
    QVERIFY(form.pdfPath().endsWith("STN_RREO_ANX0902.PDF"_L1));
}

void Annex09FormTest::rondoniaGetsItsCopies()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO09 form(desk.dm);
    form.Tag = 2;
    // Index 0 is the first bimester, hence the BIM1 in the names checked below.
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(0); // as its driver does
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    // Printing must leave the Tag as it was set.
    QCOMPARE(form.Tag, 2);
    for (const QString &part : {u"R"_s, u"D"_s, u"A"_s})
        QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM1_RREO_ANEXO09_SIGAP_%1.XML"_s.arg(part)));
}

int main(int argc, char **argv)
{
    Annex09FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex09_form_test.moc"
