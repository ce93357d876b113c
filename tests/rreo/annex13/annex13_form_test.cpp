/*
 * Drives the form of the partnerships annex from typing to print and checks what comes out: the
 * captured preview, the stored tables, the PDF path and the entry in the web table. An AnnexDesk
 * holds the data module and records previews and message boxes. It is declared before the form in
 * each test because the form is built on its dm. The state given to the desk selects the variant
 * under test.
 */
#include "rreo/annex13/URREO13.h"
#include "rreo/annex13/partnerships.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

// The public-private partnerships, typed and printed.
class Annex13FormTest : public QObject
{
    Q_OBJECT

private slots:
    void whatIsTypedIsPrinted();
    void monthsLeaveTheBimestersAlone();
    void aMissingTableLeavesTheOtherAlone();
    void matoGrossoDoSulIsToldThatItIsReady();
    void piauiHasItsOwnHeading();
    void maranhaosWorkbookIsNotOffered();
};

void Annex13FormTest::whatIsTypedIsPrinted()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO13 form(desk.dm);
    form.show();
    // The texts fill one row in column order. The comma is the decimal mark, so 1234567,5 is
    // stored as 1234567.5 and printed as 1.234.567,50.
    desk.typeParameters(form, {u"10"_s, u"20"_s, u"30"_s, u"1234567,5"_s});
    desk.print(form, u"3"_s);

    const std::vector<Section> &blocks = desk.previews.at(0).sections;
    QCOMPARE(
        textsOf(blocks[0].heading),
        u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|DEMONSTRATIVO "
        "DAS PARCERIAS PUBLICO-PRIVADAS|ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL|PERIODO: Janeiro a Junho "
        "2016/BIMESTRE  Maio - Junho|RREO – Anexo 13 (Lei nº 11.079, de 30.12.2004, arts. 22, 25 e "
        "28)R$ 1"_s);
    QCOMPARE(blocks[0].rows.size(), 21);
    QCOMPARE(rowOf(blocks[0], u"TOTAL DE ATIVOS"_s), u"TOTAL DE ATIVOS|10,00|20,00|30,00|1.234.567,50"_s);
    QCOMPARE(blocks[1].rows.size(), 5);
    // The heads follow the year of the run: for 2016, column 1 is the year before and column 11 is
    // 2025.
    QCOMPARE(blocks[1].columns[1].head, u"2015"_s);
    QCOMPARE(blocks[1].columns[11].head, u"2025"_s);

    // The balances are stored twice, under a plain name and under one that carries the period.
    for (const QString &stored : {u"RREO_ANEXO13_ESP.XML"_s, u"BIM3_RREO_ANEXO13_ESP.XML"_s})
        QCOMPARE(desk.dm.store.LOAD_XML_DB(stored)->amount(0, u"SALDO"), 1234567.5);
    QCOMPARE(desk.dm.store.LOAD_XML_DB(u"BIM3_RREO_ANEXO13_DES.XML"_s)->count(), 5);
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX133.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"),
             u"Anexo 13 - Relatório Demonstrativo das Parcerias Publico-Privadas"_s);
}

void Annex13FormTest::monthsLeaveTheBimestersAlone()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO13 form(desk.dm);
    form.show();
    desk.click(form, u"mes"_s);
    desk.print(form, u"11"_s);
    const Section &balances = desk.previews.at(0).sections.at(0);
    QCOMPARE(balances.heading[4].text, u"PERIODO: Janeiro a Novembro 2016/MÊS  Novembro"_s);
    QCOMPARE(balances.columns[2].parts[0].head, u"NO MÊS\n(b)"_s);
    QCOMPARE(balances.columns[2].parts[1].head, u"Até Novembro\n(c)"_s);
    // The _MES_ part is what keeps the months apart: the BIM prefix is used in both modes, so
    // without it month 3 would overwrite bimester 3.
    for (const QString &stored : {u"RREO_MES_ANEXO13_ESP.XML"_s, u"BIM11_RREO_MES_ANEXO13_DES.XML"_s})
        QVERIFY(desk.dm.store.XML_DB_EXISTE(stored));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Portal"_L1));
}

void Annex13FormTest::aMissingTableLeavesTheOtherAlone()
{
    AnnexDesk desk;
    // Only the balances are saved, and before the form is built. With no expense table in the
    // store, the print must still show the 5 saved in SALDO.
    Table typed = partnerships::prepareBalances(desk.dm.store);
    typed.set(0, u"SALDO", 5);
    desk.dm.store.SAVE_XML_DB(typed, partnerships::balances + ".XML"_L1);
    TFrmRREO13 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QCOMPARE(rowOf(desk.previews.at(0).sections.at(0), u"TOTAL DE ATIVOS"_s),
             u"TOTAL DE ATIVOS|0,00|0,00|0,00|5,00"_s);
}

void Annex13FormTest::matoGrossoDoSulIsToldThatItIsReady()
{
    AnnexDesk desk(u"MS"_s);
    TFrmRREO13 form(desk.dm);
    // All of this is set before show() because the test never clicks print: showing the form has
    // to print once and close it, and QTRY_VERIFY keeps the event loop running until it is hidden.
    form.Tag = 1;
    form.FecharForm = true;
    desk.choosePeriod(form, u"6"_s);
    form.show();
    QTRY_VERIFY(!form.isVisible());
    QCOMPARE(desk.previews.size(), 1);
    QVERIFY(DMMS().FazAnexoXIII);
}

void Annex13FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO13 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.print(form, u"1"_s);
    const Section &first = desk.previews.at(0).sections.at(0);
    QCOMPARE(first.heading[0].text, u"ANEXO XVII"_s);
    QCOMPARE(first.heading[4].text, u"Referência:  Janeiro - Fevereiro/2016"_s);
    QCOMPARE(first.footer[0].right, QString()); // the ordinance is the Treasury's
}

// Nothing would be written into it.
void Annex13FormTest::maranhaosWorkbookIsNotOffered()
{
    AnnexDesk desk(u"MA"_s);
    TFrmRREO13 form(desk.dm);
    form.courtWorkbook = u"tce-ma.xls"_s;
    form.show();
    desk.print(form, u"1"_s);
    // Completion is checked first, since a run that stopped early would also leave no message
    // about a workbook.
    QVERIFY(form.hasCompleted());
    QVERIFY2(desk.boxes.texts().filter(u"Planilha"_s).isEmpty(), qPrintable(desk.boxes.texts().join(u'|')));
}

int main(int argc, char **argv)
{
    Annex13FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex13_form_test.moc"
