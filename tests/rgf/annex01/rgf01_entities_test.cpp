#include "annex/results/result_notes.h"
#include "entry/datasets/rcl_totals.h"
#include "personnel_desk.h"
#include "rgf/annex01/URGF01.h"

#include <QLabel>

using namespace Qt::StringLiterals;

// Whose personnel expense it is: the town's, its chamber's, or that of both together.
class Rgf01EntitiesTest : public QObject
{
    Q_OBJECT

private slots:
    void theYearClosesWithTheChamberOrWithoutIt();
    void amountsStandUnderTheNameOfTheirEntity();
    void theRevenueStaysTheTowns();
    void aChamberHasTheRevenueOfTheTown();
    void aChamberWithItsOwnBooksTypesItsRevenue();
};

void Rgf01EntitiesTest::theYearClosesWithTheChamberOrWithoutIt()
{
    PersonnelDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    const auto *choice = form.findChild<QWidget *>(u"pnlConsolidado"_s);
    const auto *print = form.findChild<QWidget *>(u"BtnImprimir"_s);
    desk.choosePeriod(form, u"3"_s);
    QVERIFY(!choice->isHidden() && !print->isEnabled());
    desk.click(form, u"btnConsolidado"_s);
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_municipality_12"_s),
             QString());
    const std::vector<Paragraph> &heading = desk.previews.back().sections[0].heading;
    QCOMPARE(heading[0].text + u'|' + heading[3].text,
             u"VILA EXEMPLO|DEMONSTRATIVO CONSOLIDADO DA DESPESAS COM PESSOAL"_s);
    QCOMPARE(desk.previews.back().sections[0].columns[1].parts.size(), 2);
    QVERIFY(choice->isHidden() && print->isEnabled());
    // The limits of the town with its chamber are none of the executive's.
    QCOMPARE(desk.stored(u"RGF_ANEXO01_TPD_CONSOLIDADO"_s).count(), 1);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_TPD.XML"_s));

    desk.chooseKind(form, 2);
    desk.choosePeriod(form, u"7"_s);
    desk.click(form, u"btnPoder"_s);
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_executive_12"_s), QString());
    QVERIFY(form.pdfPath().endsWith("STN_RGF_ANX01_7SEM.PDF"_L1));
    QCOMPARE(desk.previews.back().sections[0].heading[5].text, u"PERÍODO:Jul/2016 a Dez/2016"_s);

    desk.choosePeriod(form, u"1"_s);
    QVERIFY(choice->isHidden() && print->isEnabled());
}

// The town, the chamber that the form chooses, and both together: none replaces the other's page.
void Rgf01EntitiesTest::amountsStandUnderTheNameOfTheirEntity()
{
    PersonnelDesk desk;
    desk.boxes.answerWith(std::deque<Answer>(9, Answer::Yes));
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.choosePeriod(form, u"3"_s);
    desk.click(form, u"btnPoder"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX01_3QUAD.PDF"_L1));
    desk.choosePeriod(form, u"3"_s);
    desk.click(form, u"btnConsolidado"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX01_3QUAD_CONSOLIDADO.PDF"_L1));

    auto *entities = form.findChild<QComboBox *>(u"cmbEntidade"_s);
    entities->setCurrentIndex(entities->findData(u"2"_s));
    desk.print(form, u"3"_s);
    const QString chamber = u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s;
    QCOMPARE(desk.previews.back().sections[0].heading[1].text, chamber);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX01_3QUAD_ENTIDADE2.PDF"_L1));
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QCOMPARE(QString::fromLatin1(file.readLine()).mid(5, 80).trimmed(), chamber);

    const QString published = desk.dm.Conexao()
                                  .value(u"SELECT LIST(ENTIDADE || ' ' || CODIGOREL) FROM"
                                         " (SELECT * FROM TAB_TRANSP_WEB ORDER BY CODIGO)"_s)
                                  .toString();
    QCOMPARE(published, u"1 RGF_ANX1,1 RGF_ANX1_CONSOLIDADO,2 RGF_ANX1"_s);
}

// Whoever is counted, the run works out the other report's revenue of the whole town.
void Rgf01EntitiesTest::theRevenueStaysTheTowns()
{
    PersonnelDesk desk;
    const NeededResult revenue{u"RREO_ANEXO03_PRINT"_s, u"Anexo 3"_s};
    const ResultOf wanted{.lastDay = {2016, 12, 31}};
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.choosePeriod(form, u"3"_s);
    desk.click(form, u"btnConsolidado"_s);
    QCOMPARE(ResultNotes(desk.dm.store).difference(revenue, wanted), QString());
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    desk.chooseKind(form, 0);
    desk.print(form, u"12"_s);
    QVERIFY(ResultNotes(desk.dm.store).has(u"RGF_ANEXO01_MENSAL"_s));
    QCOMPARE(ResultNotes(desk.dm.store).difference(revenue, wanted), QString());
}

void Rgf01EntitiesTest::aChamberHasTheRevenueOfTheTown()
{
    PersonnelDesk desk;
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    TFrmRGF01 form(desk.dm);
    form.show();
    QCOMPARE(form.findChild<QLabel *>(u"LMT"_s)->text(), u"6%"_s);
    for (int attempt = 0; attempt < 2; ++attempt) {
        desk.boxes.answerWith({Answer::No});
        desk.print(form, u"3"_s);
        QCOMPARE(desk.boxes.shown.back().text,
                 u"A Receita Corrente Líquida para o 3º Quadrimestre não foi Digitada! \rDeseja Digitar as "
                 "Informações deste Anexo Agora? "_s);
        prepareRclTotals(desk.dm.store, 2016); // as the form for them does
    }
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_PRINT.XML"_s));

    const Table books = [] {
        PersonnelDesk town;
        TFrmRGF01 annex(town.dm);
        annex.show();
        town.choosePeriod(annex, u"3"_s);
        town.click(annex, u"btnPoder"_s);
        return town.stored(u"RREO_ANEXO03_TOT"_s);
    }();
    desk.dm.store.SAVE_XML_DB(books, rclTotals);
    desk.print(form, u"3"_s);
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_chamber_12"_s), QString());
    QCOMPARE(desk.previews.back().sections[0].heading[0].text, u"VILA EXEMPLO - PODER LEGISLATIVO"_s);
    QVERIFY(!desk.printed(u"Convocação Extraordinária (inciso II, § 6º, art. 57 da CF)"_s).isEmpty());
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QVERIFY(file.readAll().contains("\r\n01DCAPESS-ATIVO201612+"));
}

void Rgf01EntitiesTest::aChamberWithItsOwnBooksTypesItsRevenue()
{
    PersonnelDesk desk;
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.chooseKind(form, 0);
    desk.print(form, u"2"_s);
    QCOMPARE(desk.boxes.texts().back(), u"Informar o RCL manualmente acima no menu!"_s);
    prepareRclTotals(desk.dm.store, 2016);
    desk.print(form, u"2"_s);
    QVERIFY(desk.boxes.texts().back().contains("Quadro Mensal"_L1)); // no month is typed
    QVERIFY(desk.previews.empty());
    Table totals(rclTotalsFields());
    for (const int year : {2015, 2016}) {
        const int row = totals.append({{u"ANO", year}});
        for (int month = 1; month <= 12; ++month)
            totals.set(row, u"MES%1"_s.arg(month), year == 2015 ? 100000 : 200000);
    }
    Table incomplete = totals.clone();
    incomplete.set(0, u"MES5", 0);
    incomplete.set(1, u"MES1", QVariant());
    desk.dm.store.SAVE_XML_DB(incomplete, rclTotals);
    desk.print(form, u"2"_s);
    QVERIFY(desk.boxes.texts().back().endsWith("Mai/2015, Jan/2016"_L1));
    QVERIFY(desk.previews.empty());
    desk.dm.store.SAVE_XML_DB(totals, rclTotals);
    desk.print(form, u"2"_s);
    QCOMPARE(desk.printed(u"RECEITA CORRENTE LÍQUIDA - RCL (IV)"_s), // ten months of 2015, two of 2016
             u"RECEITA CORRENTE LÍQUIDA - RCL (IV)|1.400.000,00|-"_s);
}

int main(int argc, char **argv)
{
    Rgf01EntitiesTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf01_entities_test.moc"
