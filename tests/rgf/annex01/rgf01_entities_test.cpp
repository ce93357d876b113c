/*
 * Checks whose expense, revenue and limit the personnel statement takes when a town, its chamber,
 * its pension institute, a company or a fund is counted. The entity comes from the installation
 * (CADCLI), the main window (ENTIDADE_SELECIONADA) or the list in the form, and the tests set
 * these against each other. Most of them prepare the database and the store first, then open the
 * form, print, and compare stored lines, messages, file names or pages. Figures that must differ
 * by entity are chosen unlike one another, so a result tells where it was taken from.
 */
#include "annex/results/result_notes.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/rcl_totals.h"
#include "personnel_desk.h"
#include "platform/files/text_file.h"
#include "rgf/annex01/URGF01.h"

#include <QLabel>

using namespace Qt::StringLiterals;

// Whose personnel expense it is: the town's, its chamber's, or that of both together.
class Rgf01EntitiesTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test runs a slot ending in _data first and then calls its namesake once for each row.
    void eachHasItsLimit_data();
    void eachHasItsLimit();
    void theYearClosesWithTheChamberOrWithoutIt();
    void amountsStandUnderTheNameOfTheirEntity();
    void theRevenueStaysTheTowns();
    void aChamberHasTheRevenueOfTheTown();
    void aChamberWithItsOwnBooksTypesItsRevenue();
    void anInstituteTypesTheRevenueOfTheTown();
    void typedMonthsStayWithTheirEntity_data();
    void typedMonthsStayWithTheirEntity();
    void aChamberHasItsOwnExpenseOfLastYear_data();
    void aChamberHasItsOwnExpenseOfLastYear();
};

namespace {

// What the town worked out in its own installation.
void typeRevenue(Tdm &dm, double BIM2)
{
    Table totals(rclTotalsFields());
    // Only BIM2 is filled: the first quadrimester ends in April, and so does the second bimester.
    totals.append({{u"ANO", 2016}, {u"BIM2", BIM2}});
    dm.store.SAVE_XML_DB(totals, rclTotals);
}

// What active personnel cost in December of 2015, by the report of a quadrimester and by that of a month.
std::pair<double, double> lastDecember(PersonnelDesk &desk, const TFrmRGF01 &form)
{
    // Period "1" is a quadrimester only while the form still has the kind it opened with, so this
    // print has to come before the change to months.
    desk.print(form, u"1"_s);
    Table lines = desk.stored(u"RGF_ANEXO01_PRINT"_s);
    // The quadrimester's table names its columns by calendar month, so 12 is December.
    const double ofQuadrimester = lines.amount(lineRow(lines, 2), u"VALOR12");
    desk.chooseKind(form, 0);
    desk.print(form, u"4"_s);
    // The monthly table counts from the oldest month, which stands in valor02. A report for April
    // starts with May of 2015, so December, the eighth month, is in valor09.
    return {ofQuadrimester, desk.stored(u"RGF_ANEXO01_MENSAL"_s).amount(1, u"valor09")};
}

} // namespace

void Rgf01EntitiesTest::eachHasItsLimit_data()
{
    QTest::addColumn<QString>("change");
    QTest::addColumn<QString>("inList");
    QTest::addColumn<QString>("limit");
    QTest::addColumn<bool>("mayConsolidate");

    // Without a type the name has to tell a chamber from a town. The block lets both updates go
    // through one execute.
    const QString withoutType = u"EXECUTE BLOCK AS BEGIN UPDATE TABEMPRESA SET TIPO = NULL WHERE EMPRESA = 1;"
                                " UPDATE CADCLI SET CLNT1 = '%1'; END"_s;
    const auto installation = [](int entity) { return u"UPDATE CADCLI SET EMPRESA = %1"_s.arg(entity); };
    QTest::newRow("town") << installation(1) << u""_s << u"54%"_s << true;
    QTest::newRow("town without a type") << withoutType.arg(u"MUNICÍPIO"_s) << u""_s << u"54%"_s << true;
    QTest::newRow("chamber by its name") << withoutType.arg(u"CÂMARA"_s) << u""_s << u"6%"_s << false;
    QTest::newRow("chamber") << installation(2) << u""_s << u"6%"_s << false;
    // A chamber's own installation keeps the 6% even when the town is asked for in the list.
    QTest::newRow("chamber, the town in the list") << installation(2) << u"1"_s << u"6%"_s << false;
    QTest::newRow("pension institute") << installation(3) << u""_s << u"54%"_s << false;
    QTest::newRow("chamber in the list") << installation(1) << u"2"_s << u"6%"_s << false;
    // A company of the town counts with the executive: it has the 54%, and the year may be closed
    // together with the chamber.
    QTest::newRow("water company in the list")
        << u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (4, 'COMPANHIA DE ÁGUAS', 3)"_s << u"4"_s
        << u"54%"_s << true;
}

// In months, too.
void Rgf01EntitiesTest::eachHasItsLimit()
{
    QFETCH(const QString, change);
    QFETCH(const QString, inList);
    QFETCH(const bool, mayConsolidate);
    PersonnelDesk desk;
    // Done before the form is built, so that the form opens with the changed installation.
    desk.dm.Conexao().execute(change);
    TFrmRGF01 form(desk.dm);
    form.show();
    auto *entities = form.findChild<QComboBox *>(u"cmbEntidade"_s);
    // findData gives -1 for a value that the list lacks; the first entry is taken then.
    entities->setCurrentIndex(std::max(0, entities->findData(inList)));
    // Qt emits activated only for a choice made by the user, not for setCurrentIndex, so the test
    // has to send it.
    emit entities->activated(entities->currentIndex());
    QTEST(form.findChild<QLabel *>(u"LMT"_s)->text(), "limit");
    // December and the third quadrimester both close the year, which is when the choice to
    // consolidate can appear.
    for (const auto &[kind, last] : {std::pair{0, u"12"_s}, {1, u"3"_s}}) {
        desk.chooseKind(form, kind);
        desk.choosePeriod(form, last);
        QCOMPARE(!form.findChild<QWidget *>(u"pnlConsolidado"_s)->isHidden(), mayConsolidate);
    }
}

void Rgf01EntitiesTest::theYearClosesWithTheChamberOrWithoutIt()
{
    PersonnelDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    const auto *choice = form.findChild<QWidget *>(u"pnlConsolidado"_s);
    const auto *print = form.findChild<QWidget *>(u"BtnImprimir"_s);
    desk.choosePeriod(form, u"3"_s);
    // At the end of the year the plain print button is off, and one of the two buttons in the
    // panel has to be used instead.
    QVERIFY(!choice->isHidden() && !print->isEnabled());
    desk.click(form, u"btnConsolidado"_s);
    // An empty text means that the stored lines agree with the books.
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_municipality_12"_s),
             QString());
    const std::vector<Paragraph> &heading = desk.previews.back().sections[0].heading;
    QCOMPARE(heading[0].text + u'|' + heading[3].text,
             u"VILA EXEMPLO|DEMONSTRATIVO CONSOLIDADO DA DESPESAS COM PESSOAL"_s);
    // The year's end adds a second part to the column, for what is left unpaid.
    QCOMPARE(desk.previews.back().sections[0].columns[1].parts.size(), 2);
    QVERIFY(choice->isHidden() && print->isEnabled());
    // The limits of the town with its chamber are none of the executive's.
    QCOMPARE(desk.stored(u"RGF_ANEXO01_TPD_CONSOLIDADO"_s).count(), 1);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_TPD.XML"_s));

    // Kind 2 is the semesters. They are named by their first month, so "7" is July to December,
    // and the file is called 7SEM.
    desk.chooseKind(form, 2);
    desk.choosePeriod(form, u"7"_s);
    desk.click(form, u"btnPoder"_s);
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_executive_12"_s), QString());
    QVERIFY(form.pdfPath().endsWith("STN_RGF_ANX01_7SEM.PDF"_L1));
    QCOMPARE(desk.previews.back().sections[0].heading[5].text, u"PERÍODO:Jul/2016 a Dez/2016"_s);

    // A period that does not close the year takes the panel away and gives the print button back.
    desk.choosePeriod(form, u"1"_s);
    QVERIFY(choice->isHidden() && print->isEnabled());
}

// The town, the chamber that the form chooses, and both together: none replaces the other's page.
void Rgf01EntitiesTest::amountsStandUnderTheNameOfTheirEntity()
{
    PersonnelDesk desk;
    // Up to nine questions are answered with Yes, so that each print is published as well.
    desk.boxes.answerWith(std::deque<Answer>(9, Answer::Yes));
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.choosePeriod(form, u"3"_s);
    desk.click(form, u"btnPoder"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX01_3QUAD.PDF"_L1));
    const QString sent = desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1;
    // Read before the next print, because the reports share this one path. The consolidated report
    // must leave the file as it is, while the chamber's report replaces it further down.
    const QByteArray ofTown = readFile(sent);
    desk.choosePeriod(form, u"3"_s);
    desk.click(form, u"btnConsolidado"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX01_3QUAD_CONSOLIDADO.PDF"_L1));
    QCOMPARE(readFile(sent), ofTown);

    auto *entities = form.findChild<QComboBox *>(u"cmbEntidade"_s);
    entities->setCurrentIndex(entities->findData(u"2"_s));
    desk.print(form, u"3"_s);
    const QString chamber = u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s;
    QCOMPARE(desk.previews.back().sections[0].heading[1].text, chamber);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX01_3QUAD_ENTIDADE2.PDF"_L1));
    // The name of the entity starts after five characters and is padded to 80, hence the trim.
    QCOMPARE(QString::fromLatin1(readFile(sent)).mid(5, 80).trimmed(), chamber);
    QVERIFY(desk.previews.back().sections[0].footer[0].text.contains(chamber));

    // LIST joins the rows with commas. The consolidated report stays with entity 1 and is kept
    // apart by its own code, so three prints leave three rows.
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
    // The result of the other report, wanted up to the last day of 2016. An empty difference means
    // that the stored one suits.
    const NeededResult revenue{u"RREO_ANEXO03_PRINT"_s, u"Anexo 3"_s};
    const ResultOf wanted{.lastDay = {2016, 12, 31}};
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.choosePeriod(form, u"3"_s);
    desk.click(form, u"btnConsolidado"_s);
    QCOMPARE(ResultNotes(desk.dm.store).difference(revenue, wanted), QString());
    // Changed while the form is open, so the run has to ask for the entity anew.
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    desk.chooseKind(form, 0);
    desk.print(form, u"12"_s);
    // Shows that the month was really worked out. Without this the next comparison could pass on
    // the revenue left by the first print.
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
    // The first attempt finds no totals at all, the second only the rows that prepareRclTotals
    // made. Rows without figures must count as not typed, too.
    for (int attempt = 0; attempt < 2; ++attempt) {
        desk.boxes.answerWith({Answer::No});
        desk.print(form, u"3"_s);
        QCOMPARE(desk.boxes.shown.back().text,
                 u"A Receita Corrente Líquida para o 3º Quadrimestre não foi Digitada! \rDeseja Digitar as "
                 "Informações deste Anexo Agora? "_s);
        prepareRclTotals(desk.dm.store, 2016); // as the form for them does
    }
    // Both refusals leave the store without a statement.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_PRINT.XML"_s));

    // A second desk plays the town's installation, works out the revenue and gives its totals
    // away. They are then stored at the chamber as if they had been typed there.
    const Table books = [] {
        PersonnelDesk town;
        TFrmRGF01 annex(town.dm);
        annex.show();
        town.choosePeriod(annex, u"3"_s);
        town.click(annex, u"btnPoder"_s);
        return town.stored(u"RREO_ANEXO03_TOT"_s);
    }();
    // With the town's totals in place the print that was refused twice goes through.
    desk.dm.store.SAVE_XML_DB(books, rclTotals);
    desk.print(form, u"3"_s);
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_chamber_12"_s), QString());
    QCOMPARE(desk.previews.back().sections[0].heading[0].text, u"VILA EXEMPLO - PODER LEGISLATIVO"_s);
    QVERIFY(!desk.printed(u"Convocação Extraordinária (inciso II, § 6º, art. 57 da CF)"_s).isEmpty());
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    // The line break belongs to what is searched for: the record has to begin a line.
    QVERIFY(file.readAll().contains("\r\n01DCAPESS-ATIVO201612+"));
}

void Rgf01EntitiesTest::aChamberWithItsOwnBooksTypesItsRevenue()
{
    PersonnelDesk desk;
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    // A month needs the revenue of each of twelve months, not just one total, so the messages go
    // through three stages: no table, a table without figures, and a table with gaps.
    desk.chooseKind(form, 0);
    desk.print(form, u"2"_s);
    QCOMPARE(desk.boxes.texts().back(), u"Informar o RCL manualmente acima no menu!"_s);
    prepareRclTotals(desk.dm.store, 2016);
    desk.print(form, u"2"_s);
    QVERIFY(desk.boxes.texts().back().contains("Quadro Mensal"_L1)); // no month is typed
    Table totals(rclTotalsFields());
    for (const int year : {2015, 2016}) {
        const int row = totals.append({{u"ANO", year}});
        // For February of 2016 that makes 10 x 100.000 + 2 x 200.000 = 1.400.000.
        for (int month = 1; month <= 12; ++month)
            totals.set(row, u"MES%1"_s.arg(month), year == 2015 ? 100000 : 200000);
    }
    // The gaps go into a copy, because the complete table is stored further down.
    Table incomplete = totals.clone();
    // A zero in May of 2015 and a null in January of 2016: both count as missing and have to be
    // named in the message. Both months lie in the twelve that end in February of 2016.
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

// Its own books would give a revenue, too, but a wrong one.
void Rgf01EntitiesTest::anInstituteTypesTheRevenueOfTheTown()
{
    PersonnelDesk desk;
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 3"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().back().contains(u"não foi Digitada!"_s));
    // 54% of 9.000.000,55 is 4.860.000,297, printed as 4.860.000,30. The odd cents show that the
    // typed figure was used and not one from the institute's books.
    typeRevenue(desk.dm, 9'000'000.55);
    desk.print(form, u"1"_s);
    QCOMPARE(desk.printed(u"LIMITE MÁXIMO (VI) (incisos I, II e III, art. 20 da LRF)"_s).section(u'|', 1),
             u"4.860.000,30|54,00"_s);
    // The print must not write a revenue of its own over the typed one.
    QCOMPARE(desk.stored(u"RREO_ANEXO03_TOT"_s).amount(0, u"BIM2"), 9'000'000.55);
}

void Rgf01EntitiesTest::typedMonthsStayWithTheirEntity_data()
{
    QTest::addColumn<bool>("hasBooks"); // of 2015
    QTest::addColumn<QString>("inMainWindow");
    QTest::addColumn<QString>("inList");
    QTest::addColumn<double>("december"); // of active personnel
    QTest::newRow("nobody has to ask") << false << u""_s << u""_s << 1000.01;
    // The chamber in the main window wins over the town in the list: its 20.02 is expected, not
    // 1000.01.
    QTest::newRow("the town is no chamber") << false << u"2"_s << u"1"_s << 20.02;
    // A company chosen in the list does not narrow the expense to its own 300.03; the town's
    // months are used.
    QTest::newRow("the town has more than a company") << false << u""_s << u"4"_s << 1000.01;
    // Where the books of 2015 exist they win over typed months, so the chamber's 20.02 is passed
    // over.
    QTest::newRow("beside the chamber's books") << true << u"2"_s << u"1"_s << 30000.0;
}

// Months of 2015 were typed for the town, its chamber and its water company.
void Rgf01EntitiesTest::typedMonthsStayWithTheirEntity()
{
    QFETCH(const bool, hasBooks);
    QFETCH(const QString, inMainWindow);
    QFETCH(const QString, inList);
    PersonnelDesk desk;
    // Without last year's database the typed months are the only source for December.
    if (!hasBooks)
        QVERIFY(QFile::remove(desk.town.folder() + "VELT_8/DADOS/ARQ2015/VELT2015.FDB"_L1));
    // A chamber's print is refused while no revenue is typed, so this has to come before printing.
    typeRevenue(desk.dm, 9'000'000);
    desk.dm.Conexao().execute(
        u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (4, 'COMPANHIA DE ÁGUAS', 3)"_s);
    // Three amounts that differ, so that neither another entity's months nor a sum of several
    // could pass for the right one.
    for (const auto &[entity, amount] : {std::pair{u"1"_s, 1000.01}, {u"2"_s, 20.02}, {u"4"_s, 300.03}}) {
        Table typed = Cria_Tabela_Anx1_DP(desk.dm.store, desk.dm.Conexao(), entity);
        typed.set(lineRow(typed, 2), u"VALOR12", amount);
        // The name of the dataset depends on the entity, which keeps the three tables apart.
        desk.dm.store.SAVE_XML_DB(typed, anx1DadosName(entity));
    }
    desk.dm.ENTIDADE_SELECIONADA = inMainWindow;
    TFrmRGF01 form(desk.dm);
    form.show();
    auto *entities = form.findChild<QComboBox *>(u"cmbEntidade"_s);
    entities->setCurrentIndex(std::max(0, entities->findData(inList)));
    const auto [ofQuadrimester, ofMonth] = lastDecember(desk, form);
    QTEST(ofQuadrimester, "december");
    QTEST(ofMonth, "december");
}

void Rgf01EntitiesTest::aChamberHasItsOwnExpenseOfLastYear_data()
{
    QTest::addColumn<QString>("entity");
    QTest::addColumn<int>("codeThen");
    QTest::addColumn<double>("december"); // of active personnel
    QTest::newRow("chamber") << u"2"_s << 2 << 30000.0;
    // The fund is of the legislative, too, but gets only its own 780.45 and not the chamber's
    // 30000.
    QTest::newRow("its fund") << u"5"_s << 2 << 780.45;
    // Last year the chamber was entity 4. Its expense has to be found although the code it has now
    // is absent from those books.
    QTest::newRow("chamber that had another code") << u"2"_s << 4 << 30000.0;
}

// The chamber has a special fund, which is one of the legislative, too.
void Rgf01EntitiesTest::aChamberHasItsOwnExpenseOfLastYear()
{
    QFETCH(const QString, entity);
    QFETCH(const int, codeThen);
    PersonnelDesk desk;
    Connection &before = desk.town.previousYear();
    // The entity and its allotments change their code together, so the older books stay
    // consistent. With 2 as the code nothing changes.
    for (const QString &table : {u"TABEMPRESA"_s, u"DESDIS"_s})
        before.execute(u"UPDATE %1 SET EMPRESA = %2 WHERE EMPRESA = 2"_s.arg(table).arg(codeThen));
    const QString fund = u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (5, 'FUNDO ESPECIAL', 2)"_s;
    // Each row refers to the one before: entity 5, its allotment 905, the commitment 90001 on
    // that, and the liquidation of December 2015 that makes the amount count.
    for (
        const QString &statement :
        {fund, u"INSERT INTO DESDIS (FICHA, EMPRESA, EXTRA) VALUES (905, 5, 'N')"_s,
         u"INSERT INTO DESPES (PKEMP, FICHA, CATEC, TPEM, DATAE, VADEM)"
         " VALUES (90001, 905, '3.1.90.11', 'OR', '2015-12-01', 780.45)"_s,
         u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, DATAE, VADEM) VALUES (90001, 90001, '2015-12-02', 780.45)"_s})
        before.execute(statement);
    before.close();
    // The fund has to be known in this year's books as well, since it is the entity selected
    // below.
    desk.dm.Conexao().execute(fund);
    typeRevenue(desk.dm, 9'000'000);
    desk.dm.ENTIDADE_SELECIONADA = entity;
    TFrmRGF01 form(desk.dm);
    form.show();
    const auto [ofQuadrimester, ofMonth] = lastDecember(desk, form);
    QTEST(ofQuadrimester, "december");
    QTEST(ofMonth, "december");
}

int main(int argc, char **argv)
{
    Rgf01EntitiesTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf01_entities_test.moc"
