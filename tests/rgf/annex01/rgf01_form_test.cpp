#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/excluded_links.h"
#include "entry/datasets/rcl_totals.h"
#include "platform/data/cursor.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex01/URGF01.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/summary/rgf_summary.h"
#include "rreo/annex03/URREO03.h"
#include "support/annex_desk.h"
#include "support/test_office.h"

#include <QCheckBox>
#include <QKeySequence>
#include <QLabel>

using namespace Qt::StringLiterals;

// The personnel expense, from the form to its readers, against what the town's books add up to.
class Rgf01FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void theFileOfMatoGrossoDoSulFollowsThePage();
    void theColumnSaysWhatItCounts();
    void itsRevenueIsThatOfTheOtherReport();
    void paranaKeepsTheRevenueThatIsStored();
    void theYearClosesWithTheChamberOrWithoutIt();
    void amountsStandUnderTheNameOfTheirEntity();
    void aChamberHasTheRevenueOfTheTown();
    void tellsHowFarTheLimitsAre_data();
    void tellsHowFarTheLimitsAre();
    void showsTheTypedWayBack();
    void aMonthLooksBackOnTwelve();
    void aChamberWithItsOwnBooksTypesItsRevenue();
    void theCourtOfRondoniaWantsItsLinks();
    void theCourtOfRondoniaGetsItsCopies();
    void theCourtOfRondoniaGetsTheWayBack();
    void maranhaoTakesMonthsAlone();
    void theWorkbooksGetTheirRows();
    void offersWhatTheStateHas();
    void aTownMayLackLastYearsBooks();

private:
    TestOffice m_office;
};

namespace {

const QString share = u"DESPESA TOTAL COM PESSOAL - DTP (IV) = (IIIa + IIIb)"_s;

Table stored(Tdm &dm, const QString &name)
{
    return dm.store.LOAD_XML_DB(name + ".XML"_L1).value();
}

double summary(Tdm &dm, SummaryLine line)
{
    const Table lines = stored(dm, u"RGF_ANEXO07"_s);
    return lines.amount(summaryRow(lines, line).value(), u"VALOR01");
}

void chooseKind(const QWidget &form, int place) // month, quadrimester, semester
{
    form.findChild<QWidget *>(u"OP"_s)->findChildren<QAbstractButton *>().at(place)->click();
}

// Letters that with Alt lead to more than one place.
QString keysOfSeveral(const QWidget &form)
{
    QStringList texts;
    for (const auto *button : form.findChildren<QAbstractButton *>())
        texts << (button->isHidden() ? QString() : button->text());
    for (const auto *label : form.findChildren<QLabel *>())
        texts << (label->buddy() ? label->text() : QString());
    QString seen;
    QString several;
    for (const QString &text : texts) {
        const QKeySequence key = QKeySequence::mnemonic(text);
        if (key.isEmpty())
            continue;
        const QChar letter = key.toString().back();
        (seen.contains(letter) ? several : seen) += letter;
    }
    return several;
}

// The last preview's row in any of its tables.
QString printed(const AnnexDesk &desk, const QString &title)
{
    for (const Section &section : desk.previews.back().sections) {
        if (const QString row = rowOf(section, title); !row.isEmpty())
            return row;
    }
    return {};
}

} // namespace

void Rgf01FormTest::theFileOfMatoGrossoDoSulFollowsThePage()
{
    AnnexDesk desk(u"MS"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_MS.XML"_s));
}

void Rgf01FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRGF01 form(desk.dm);
    form.show();
    QCOMPARE(form.windowTitle(), u"RGF - Anexo I - Portaria Nº 553 de 2014"_s);
    desk.print(form, u"1"_s);

    const Table lines = stored(desk.dm, u"RGF_ANEXO01_PRINT"_s);
    QCOMPARE(differencesFromBooks(lines, u"rgf01_executive_04"_s), QString());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_MS.XML"_s));
    Cursor totals(stored(desk.dm, u"RREO_ANEXO03_TOT"_s));
    QVERIFY(totals.locate(u"ANO"_s, {2016}));
    QCOMPARE(totals.amount(u"BIM2"), lines.amount(statement::row(lines, statement::revenue), u"TOTAL"));
    QCOMPARE(summary(desk.dm, summaryPersonnel),
             lines.amount(statement::row(lines, statement::totalExpense), u"TOTAL"));
    QCOMPARE(summary(desk.dm, summaryPersonnelAlertLimit),
             lines.amount(statement::row(lines, statement::alertLimit), u"TOTAL"));

    const Report &report = desk.previews.at(0);
    QCOMPARE(textsOf(report.sections[0].heading),
             u"VILA EXEMPLO - PODER EXECUTIVO|PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO DE GESTÃO "
             "FISCAL|DEMONSTRATIVO DA DESPESAS COM PESSOAL|ORÇAMENTOS FISCAIS E DA SEGURIDADE "
             "SOCIAL|PERÍODO:Jan/2016 a Abr/2016|RGF – ANEXO 1 (LRF, art. 55, inciso I, alínea \"a\")R$ 1"_s);
    QCOMPARE(report.sections[0].columns[1].head, u"DESPESA EXECUTADAS\nMai/2015 a Abr/2016"_s);
    QCOMPARE(report.sections[0].columns[1].parts.size(), 1); // nothing is unpaid yet
    const QString percentage = printed(desk, share).section(u'|', 2);

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RGF_ANX01_1QUAD.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"PERIODO"), u"1 - Janeiro  a  Abril"_s);
    QVERIFY(QFile::exists(desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1));

    // Thousands are for the page alone.
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    QCOMPARE(differencesFromBooks(stored(desk.dm, u"RGF_ANEXO01_PRINT"_s), u"rgf01_executive_04"_s),
             QString());
    QCOMPARE(printed(desk, share).section(u'|', 2), percentage);
    QVERIFY(printed(desk, share).section(u'|', 1, 1).size() < 7);
}

void Rgf01FormTest::theColumnSaysWhatItCounts()
{
    AnnexDesk desk(u"PR"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    for (const auto &[option, head] :
         {std::pair{u"N"_s, u"LIQUIDADAS\n( a )"_s}, {u"S"_s, u"EMPENHADAS\n( a )"_s}}) {
        desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSPR = :OPCAO"_s, {{u"OPCAO"_s, option}});
        desk.print(form, u"1"_s);
        QCOMPARE(desk.previews.back().sections[0].columns[1].parts[0].head, head);
    }
}

// May 2015 to April 2016, as the books add up month by month.
void Rgf01FormTest::itsRevenueIsThatOfTheOtherReport()
{
    constexpr double twelveMonths = 9097140;
    AnnexDesk desk;
    TFrmRREO03 revenue(desk.dm);
    revenue.show();
    TFrmRGF01 personnel(desk.dm);
    personnel.show();
    const auto keptRevenue = [&desk] {
        Cursor years(stored(desk.dm, u"RREO_ANEXO03_TOT"_s));
        return years.locate(u"ANO"_s, {2016}) ? years.amount(u"BIM2") : 0;
    };
    QList<double> shares;
    for (int unit = 0; unit < 2; ++unit) {
        desk.print(revenue, u"2"_s);
        QCOMPARE(keptRevenue(), twelveMonths);
        desk.print(personnel, u"1"_s);
        QCOMPARE(keptRevenue(), twelveMonths);
        const Table lines = stored(desk.dm, u"RGF_ANEXO01_PRINT"_s);
        QCOMPARE(lines.amount(statement::row(lines, statement::revenue), u"TOTAL"), twelveMonths);
        shares << lines.amount(statement::row(lines, statement::totalExpense), u"PREV_ATUAL");
        desk.chooseOther(revenue, u"grunid"_s);
        desk.chooseOther(personnel, u"grunid"_s);
    }
    QCOMPARE(shares[0], shares[1]);
}

void Rgf01FormTest::paranaKeepsTheRevenueThatIsStored()
{
    AnnexDesk desk(u"PR"_s);
    for (const bool asTheCourtAsks : {false, true}) {
        TFrmRREO03 revenue(desk.dm);
        revenue.findChild<QCheckBox *>(u"chPR"_s)->setChecked(asTheCourtAsks);
        revenue.show();
        desk.print(revenue, u"2"_s);
        TFrmRGF01 personnel(desk.dm);
        QCOMPARE(personnel.findChild<QCheckBox *>(u"chPR"_s)->isChecked(), asTheCourtAsks);
    }
}

void Rgf01FormTest::theYearClosesWithTheChamberOrWithoutIt()
{
    AnnexDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    const auto *choice = form.findChild<QWidget *>(u"pnlConsolidado"_s);
    const auto *print = form.findChild<QWidget *>(u"BtnImprimir"_s);
    desk.choosePeriod(form, u"3"_s);
    QVERIFY(!choice->isHidden() && !print->isEnabled());
    desk.click(form, u"btnConsolidado"_s);
    QCOMPARE(differencesFromBooks(stored(desk.dm, u"RGF_ANEXO01_PRINT"_s), u"rgf01_municipality_12"_s),
             QString());
    const std::vector<Paragraph> &heading = desk.previews.back().sections[0].heading;
    QCOMPARE(heading[0].text + u'|' + heading[3].text,
             u"VILA EXEMPLO|DEMONSTRATIVO CONSOLIDADO DA DESPESAS COM PESSOAL"_s);
    QCOMPARE(desk.previews.back().sections[0].columns[1].parts.size(), 2);
    QVERIFY(choice->isHidden() && print->isEnabled());
    // The limits of the town with its chamber are none of the executive's.
    QCOMPARE(stored(desk.dm, u"RGF_ANEXO01_TPD_CONSOLIDADO"_s).count(), 1);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_TPD.XML"_s));

    chooseKind(form, 2);
    desk.choosePeriod(form, u"7"_s);
    desk.click(form, u"btnPoder"_s);
    QCOMPARE(differencesFromBooks(stored(desk.dm, u"RGF_ANEXO01_PRINT"_s), u"rgf01_executive_12"_s),
             QString());
    QVERIFY(form.pdfPath().endsWith("STN_RGF_ANX01_7SEM.PDF"_L1));
    QCOMPARE(desk.previews.back().sections[0].heading[5].text, u"PERÍODO:Jul/2016 a Dez/2016"_s);

    desk.choosePeriod(form, u"1"_s);
    QVERIFY(choice->isHidden() && print->isEnabled());
}

// The town, the chamber that the form chooses, and both together: none replaces the other's page.
void Rgf01FormTest::amountsStandUnderTheNameOfTheirEntity()
{
    AnnexDesk desk;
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

void Rgf01FormTest::aChamberHasTheRevenueOfTheTown()
{
    AnnexDesk desk;
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    TFrmRGF01 form(desk.dm);
    form.show();
    QCOMPARE(form.findChild<QLabel *>(u"LMT"_s)->text(), u"6%"_s);
    desk.print(form, u"3"_s);
    QCOMPARE(desk.boxes.shown.back().text,
             u"Atenção: Favor Calcular o Anexo III da Portaria 553 para o Quadrimestre Desejado!!!"_s);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_PRINT.XML"_s));

    prepareRclTotals(desk.dm.store, 2016);
    desk.boxes.answerWith({Answer::No});
    desk.print(form, u"3"_s);
    QCOMPARE(desk.boxes.shown.back().text,
             u"A Receita Corrente Líquida para o 3º Quadrimestre não foi Digitada! \rDeseja Digitar as "
             "Informações deste Anexo Agora? "_s);

    const Table books = [] {
        AnnexDesk town;
        TFrmRGF01 annex(town.dm);
        annex.show();
        town.choosePeriod(annex, u"3"_s);
        town.click(annex, u"btnPoder"_s);
        return stored(town.dm, u"RREO_ANEXO03_TOT"_s);
    }();
    desk.dm.store.SAVE_XML_DB(books, rclTotals);
    desk.print(form, u"3"_s);
    QCOMPARE(differencesFromBooks(stored(desk.dm, u"RGF_ANEXO01_PRINT"_s), u"rgf01_chamber_12"_s), QString());
    QCOMPARE(desk.previews.back().sections[0].heading[0].text, u"VILA EXEMPLO - PODER LEGISLATIVO"_s);
    QVERIFY(!printed(desk, u"Convocação Extraordinária (inciso II, § 6º, art. 57 da CF)"_s).isEmpty());
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QVERIFY(file.readAll().contains("\r\n01DCAPESS-ATIVO201612+"));
}

// Towns that pay more, each with what its accountant is told.
void Rgf01FormTest::tellsHowFarTheLimitsAre_data()
{
    QTest::addColumn<double>("percentage");
    QTest::addColumn<bool>("warned");
    QTest::newRow("under") << 48.5 << false;
    QTest::newRow("alert") << 49.0 << false;
    QTest::newRow("prudential") << 52.0 << false;
    QTest::newRow("maximum") << 57.0 << true;
}

void Rgf01FormTest::tellsHowFarTheLimitsAre()
{
    QFETCH(double, percentage);
    QFETCH(bool, warned);
    AnnexDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const Table before = stored(desk.dm, u"RGF_ANEXO01_PRINT"_s);
    const double revenue = before.amount(statement::row(before, statement::revenue), u"TOTAL");
    const double expense = before.amount(statement::row(before, statement::totalExpense), u"TOTAL");
    desk.dm.Conexao().execute(
        u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, DATAE, VADEM) VALUES (99999, 21, '2016-04-30', :V)"_s,
        {{u"V"_s, revenue * percentage / 100 - expense}});
    desk.boxes.shown.clear();
    desk.print(form, u"1"_s);

    QCOMPARE(printed(desk, share).section(u'|', 2), QString::number(percentage, 'f', 2).replace(u'.', u','));
    QCOMPARE(desk.boxes.texts().join(u' ').contains("A DTP excedeu o limite"_L1), warned);
    const Table shares = stored(desk.dm, u"RGF_ANEXO01_TPD"_s);
    QCOMPARE(shares.count(), 1);
    QCOMPARE(shares.value(0, u"SIT").toBool(), warned);
    QCOMPARE(desk.previews.back().sections.size(), warned ? 3 : 2); // with the way back
}

void Rgf01FormTest::showsTheTypedWayBack()
{
    AnnexDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    Table typed(trajectoryFields());
    const int row =
        addTrajectory(typed, Term::Doubled, {LimitPeriod::Quadrimester, 2016, 1}, limitsOf(Power::Executive));
    typed.set(row, u"Q1B", 57);
    Apurar(typed, row);
    desk.dm.store.SAVE_XML_DB(typed, typedTrajectories({}));
    desk.print(form, u"1"_s);
    QCOMPARE(desk.previews.back().sections.size(), 2); // the town keeps to the normal term
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET RGF_DP_TRAJ = 'D'"_s);
    desk.print(form, u"1"_s);
    const Section &way = desk.previews.back().sections.at(2);
    QCOMPARE(way.heading[0].text,
             u"TRAJETÓRIA DE RETORNO AO LIMITE DA DESPESA TOTAL COM PESSOAL - (PRAZO DUPLICADO)"_s);
    QCOMPARE(way.columns[2].head, u"2017\n2º Quadrimestre"_s);
    QCOMPARE(way.rows[0].cells[4].text, u"56,00"_s);
}

// March is a month that the quadrimesters know too: both statements agree on what they share.
void Rgf01FormTest::aMonthLooksBackOnTwelve()
{
    AnnexDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const QString quadrimester = printed(desk, share).section(u'|', 1);
    chooseKind(form, 0);
    auto *byMonth = form.findChild<QCheckBox *>(u"chResumo"_s);
    QVERIFY(!byMonth->isHidden());
    byMonth->click();
    desk.print(form, u"4"_s);
    QCOMPARE(printed(desk, u"DESPESA TOTAL COM PESSOAL - DTP (V) = (IIIa+IIIb)"_s).section(u'|', 1),
             quadrimester);
    QCOMPARE(desk.previews.back().sections.size(), 3);
    QCOMPARE(desk.previews.back().sections[0].heading[5].text,
             u"Analise de Despesa com Pessoal - Mês Ref: 4 - Abril"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_MENSAL.XML"_s));
    QVERIFY(form.pdfPath().endsWith("STN_RGF_ANX01_4MES.PDF"_L1));
    QCOMPARE(stored(desk.dm, u"RGF_ANEXO01_TPD"_s).count(), 1); // months are not kept there
}

void Rgf01FormTest::aChamberWithItsOwnBooksTypesItsRevenue()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    chooseKind(form, 0);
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
    desk.dm.store.SAVE_XML_DB(totals, rclTotals);
    desk.print(form, u"2"_s);
    QCOMPARE(printed(desk, u"RECEITA CORRENTE LÍQUIDA - RCL (IV)"_s), // ten months of 2015, two of 2016
             u"RECEITA CORRENTE LÍQUIDA - RCL (IV)|1.400.000,00|-"_s);
}

void Rgf01FormTest::theCourtOfRondoniaWantsItsLinks()
{
    AnnexDesk desk(u"RO"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    form.findChild<QCheckBox *>(u"chRO"_s)->click();
    QVERIFY(!form.findChild<QWidget *>(u"lblPACS"_s)->isHidden());
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().back().startsWith(u"Os parametros para Apuração do DLP Conforme TCE"_s));
    QVERIFY(desk.previews.empty());
    Table links = desk.dm.store.LOAD_XML_DB(u"DESPSA_PESSOAL_RO.XML"_s).value();
    links.set(links.rows().front(), u"CONTAS", u"102000;;"_s); // what pays the nurses
    desk.dm.store.SAVE_XML_DB(links, u"DESPSA_PESSOAL_RO.XML"_s);
    desk.print(form, u"1"_s);
    QVERIFY(!printed(desk, u"PACS/PSF (Parecer Prévio nº177/2003/TCE-RO)"_s).isEmpty());
}

void Rgf01FormTest::theCourtOfRondoniaGetsItsCopies()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRGF01 form(desk.dm);
    form.Tag = 2;
    chooseKind(form, 0);
    form.varMes = 9;
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"MES10_RGF_ANEXO01_SIGAP.XML"_s));
    QCOMPARE(form.Tag, 2);
    QVERIFY(form.isHidden());
}

// As it is printed: from the stored shares, or as somebody typed it.
void Rgf01FormTest::theCourtOfRondoniaGetsTheWayBack()
{
    AnnexDesk desk(u"RO"_s);
    const auto printForSigap = [&desk](int quadrimester = 0) {
        desk.dm.GERANDO_SIGAP = true;
        TFrmRGF01 form(desk.dm);
        form.Tag = 2;
        chooseKind(form, 1);
        form.varMes = quadrimester;
        form.show();
        desk.click(form, u"BtnImprimir"_s);
    };
    const QString record = u"RGF_ANEXO01_RETLIM_SIGAP"_s;
    printForSigap();
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(record + ".XML"_L1));

    Table shares(personnelSharesFields());
    writeShare(shares, {LimitPeriod::Quadrimester, 2015, 3}, 100, 57, 57, limitsOf(Power::Executive));
    desk.dm.store.SAVE_XML_DB(shares, u"RGF_ANEXO01_TPD.XML"_s);
    printForSigap();
    const Table computed = stored(desk.dm, record);
    QCOMPARE(computed.text(0, u"ExercicioA") + computed.text(0, u"QuadA"), u"20159"_s);
    QCOMPARE(computed.amount(0, u"Quad1Lim"), 56.0);

    Table typed(trajectoryFields());
    typed.set(
        addTrajectory(typed, Term::Normal, {LimitPeriod::Quadrimester, 2016, 1}, limitsOf(Power::Executive)),
        u"Q1B", 60);
    desk.dm.store.SAVE_XML_DB(typed, typedTrajectories({}));
    printForSigap();
    QCOMPARE(stored(desk.dm, record).amount(0, u"OcorrPercDTP"), 60.0);

    // One that is back below the limit leaves the others alone.
    printForSigap(2);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"QUA3_"_s + record + ".XML"_L1));
    QCOMPARE(stored(desk.dm, u"QUA1_"_s + record).amount(0, u"OcorrPercDTP"), 60.0);
}

void Rgf01FormTest::maranhaoTakesMonthsAlone()
{
    AnnexDesk desk(u"MA"_s);
    TFrmRGF01 form(desk.dm);
    form.courtWorkbook = u"/nowhere/tce.xls"_s;
    form.show();
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().join(u' ').contains(u"somente a referência mensal"_s));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Planilha do TCE ?"_L1));
    chooseKind(form, 0);
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().join(u' ').contains("Planilha do TCE ?"_L1));
}

void Rgf01FormTest::theWorkbooksGetTheirRows()
{
    AnnexDesk desk(u"MA"_s);
    const QString treasurys = m_office.sample(u"siconfi-rgf.xls"_s);
    {
        TFrmRGF01 form(desk.dm);
        form.Tag = 1;
        form.varMes = 0;
        form.CaminhoPlanilha = treasurys;
        form.show();
        desk.click(form, u"BtnImprimir"_s);
    }
    const Table lines = stored(desk.dm, u"RGF_ANEXO01_PRINT"_s);
    const auto total = [&lines](statement::Line line) {
        return lines.amount(statement::row(lines, line), u"TOTAL");
    };
    const auto workbook = openWorkbook(treasurys);
    workbook->select(u"RGF-Anexo 01"_s);
    QCOMPARE(workbook->number(u"B21"_s), total(statement::grossExpense)); // added up by the sheet
    QCOMPARE(workbook->number(u"B25"_s), total(statement::notComputed));
    QCOMPARE(workbook->number(u"B39"_s), total(statement::revenue));
    QCOMPARE(workbook->number(u"B42"_s), total(statement::prudentialLimit));
    QCOMPARE(workbook->number(u"C40"_s),
             lines.amount(statement::row(lines, statement::totalExpense), u"PREV_ATUAL"));

    const QString courts = m_office.sample(u"tce-ma-rgf.xls"_s);
    TFrmRGF01 form(desk.dm);
    form.courtWorkbook = courts;
    form.show();
    chooseKind(form, 0);
    desk.boxes.answerWith({Answer::No, Answer::Yes}); // not to the portal
    desk.print(form, u"4"_s);
    const Table months = stored(desk.dm, u"RGF_ANEXO01_MENSAL"_s);
    const auto court = openWorkbook(courts);
    court->select(3);
    QCOMPARE(court->number(u"B17"_s), months.amount(months.rows().front(), u"valor02"));
    QCOMPARE(court->number(u"M18"_s) + court->number(u"M19"_s),
             months.amount(months.rows().front(), u"valor13"));
}

void Rgf01FormTest::offersWhatTheStateHas()
{
    for (const auto &[state, options] : {std::pair{u"GO"_s, QStringList{}},
                                         {u"SP"_s, {u"chPasep+"_s, u"chFundeb"_s}},
                                         {u"RO"_s, {u"chRO"_s}},
                                         {u"PI"_s, {u"chRO"_s}},
                                         {u"PR"_s, {u"chPR+"_s}},
                                         {u"MA"_s, {u"chMA"_s}}}) {
        AnnexDesk desk(state);
        TFrmRGF01 form(desk.dm);
        form.show();
        QStringList offered;
        for (const QString &name : {u"chPasep"_s, u"chFundeb"_s, u"chRO"_s, u"chPR"_s, u"chMA"_s}) {
            const auto *option = form.findChild<QCheckBox *>(name);
            if (option && !option->isHidden())
                offered << name + (option->isChecked() ? u"+"_s : QString());
        }
        QCOMPARE(offered, options);
        QCOMPARE(keysOfSeveral(form), QString());
        desk.print(form, u"1"_s);
        QCOMPARE(desk.previews.size(), 1);

        // The months know the courts' lines, too.
        Table links = prepareExcludedLinks(desk.dm.store);
        links.set(links.rows().front(), u"CONTAS", u"102000"_s);
        desk.dm.store.SAVE_XML_DB(links, excludedLinks);
        for (const QString &name : {u"chRO"_s, u"chPR"_s, u"chMA"_s}) {
            if (auto *option = form.findChild<QCheckBox *>(name))
                option->setChecked(true);
        }
        chooseKind(form, 0);
        desk.print(form, u"7"_s);
        QCOMPARE(desk.previews.size(), 2);
    }
}

// January to April of 2016, as the books add up; earlier months are nowhere.
void Rgf01FormTest::aTownMayLackLastYearsBooks()
{
    AnnexDesk desk;
    QVERIFY(QFile::remove(desk.town.folder() + "VELT_8/DADOS/ARQ2015/VELT2015.FDB"_L1));
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    const QString revenue = u"|3.267.100,00|-"_s;
    QVERIFY(printed(desk, u"RECEITA CORRENTE LÍQUIDA - RCL (V)"_s).endsWith(revenue));
    const QString expense = printed(desk, share).section(u'|', 1);
    chooseKind(form, 0);
    desk.print(form, u"4"_s);
    QVERIFY(printed(desk, u"RECEITA CORRENTE LÍQUIDA - RCL (IV)"_s).endsWith(revenue));
    QCOMPARE(printed(desk, u"DESPESA TOTAL COM PESSOAL - DTP (V) = (IIIa+IIIb)"_s).section(u'|', 1), expense);
}

int main(int argc, char **argv)
{
    Rgf01FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf01_form_test.moc"
