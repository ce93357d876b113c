/*
 * Follows the executive's personnel expense from the form through the stored statement to its
 * readers: the summary, the page, the published file and the record of the limits. The tests print
 * for the first quadrimester of 2016 or for April, which look back on the same twelve months, so
 * figures of both kinds can be compared. What the store holds is checked against sums of the
 * books, and the page against the store or against an earlier print. Several tests print twice
 * with one form and change the books, the unit or a setting in between.
 */
#include "entry/datasets/anx1_dp.h"
#include "personnel_desk.h"
#include "platform/data/cursor.h"
#include "rgf/annex01/URGF01.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/summary/rgf_summary.h"
#include "rreo/annex03/URREO03.h"

#include <QCheckBox>
#include <QProcess>

using namespace Qt::StringLiterals;

// The personnel expense, from the form to its readers, against what the town's books add up to.
class Rgf01FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void itsRevenueIsThatOfTheOtherReport();
    void aMonthLooksBackOnTwelve();
    void aTownMayLackLastYearsBooks();
    void lastYearIsOnlyRead();
    void tellsHowFarTheLimitsAre_data();
    void tellsHowFarTheLimitsAre();
    void showsTheTypedWayBack();
};

namespace {

// The label of the line that most tests look up. The desk returns a printed line with bars between
// its cells: section 1 is the amount, section 2 the percentage.
const QString share = u"DESPESA TOTAL COM PESSOAL - DTP (IV) = (IIIa + IIIb)"_s;

double summary(PersonnelDesk &desk, SummaryLine line)
{
    // The tests that call this never open the summary itself, so its dataset has to come from
    // printing the personnel expense.
    const Table lines = desk.stored(u"RGF_ANEXO07"_s);
    return lines.amount(summaryRow(lines, line).value(), u"VALOR01");
}

} // namespace

void Rgf01FormTest::storesPrintsAndPublishes()
{
    PersonnelDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRGF01 form(desk.dm);
    form.show();
    QCOMPARE(form.windowTitle(), u"RGF - Anexo I - Portaria Nº 553 de 2014"_s);
    desk.print(form, u"1"_s);

    const Table lines = desk.stored(u"RGF_ANEXO01_PRINT"_s);
    // An empty text means no difference from the books.
    QCOMPARE(differencesFromBooks(lines, u"rgf01_executive_04"_s), QString());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_MS.XML"_s));
    // The totals have a row for each year, so 2016 is looked up first. BIM2 ends in April, as the
    // first quadrimester does.
    Cursor totals(desk.stored(u"RREO_ANEXO03_TOT"_s));
    QVERIFY(totals.locate(u"ANO"_s, {2016}));
    QCOMPARE(totals.amount(u"BIM2"), lines.amount(statement::row(lines, statement::revenue), u"TOTAL"));
    QCOMPARE(summary(desk, summaryPersonnel),
             lines.amount(statement::row(lines, statement::totalExpense), u"TOTAL"));
    QCOMPARE(summary(desk, summaryPersonnelAlertLimit),
             lines.amount(statement::row(lines, statement::alertLimit), u"TOTAL"));

    const Report &report = desk.previews.at(0);
    QCOMPARE(textsOf(report.sections[0].heading),
             u"VILA EXEMPLO - PODER EXECUTIVO|PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO DE GESTÃO "
             "FISCAL|DEMONSTRATIVO DA DESPESAS COM PESSOAL|ORÇAMENTOS FISCAIS E DA SEGURIDADE "
             "SOCIAL|PERÍODO:Jan/2016 a Abr/2016|RGF – ANEXO 1 (LRF, art. 55, inciso I, alínea \"a\")R$ 1"_s);
    QCOMPARE(report.sections[0].columns[1].head, u"DESPESA EXECUTADAS\nMai/2015 a Abr/2016"_s);
    QCOMPARE(report.sections[0].columns[1].parts.size(), 1); // nothing is unpaid yet
    // Kept for the second print: another unit must not move the percentage.
    const QString percentage = desk.printed(share).section(u'|', 2);

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RGF_ANX01_1QUAD.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"PERIODO"), u"1 - Janeiro  a  Abril"_s);
    QVERIFY(QFile::exists(desk.town.folder() + "VELT_8/PUBLICA/AN01-559.TXT"_L1));

    // Thousands are for the page alone.
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"1"_s);
    // The same comparison as before the change, since the store keeps full amounts whatever unit
    // the page has.
    QCOMPARE(differencesFromBooks(desk.stored(u"RGF_ANEXO01_PRINT"_s), u"rgf01_executive_04"_s), QString());
    QCOMPARE(desk.printed(share).section(u'|', 2), percentage);
    // Even 1.000,00 has eight characters, so fewer than seven can only be an amount in thousands.
    QVERIFY(desk.printed(share).section(u'|', 1, 1).size() < 7);
}

// May 2015 to April 2016, as the books add up month by month.
void Rgf01FormTest::itsRevenueIsThatOfTheOtherReport()
{
    constexpr double twelveMonths = 9097140;
    PersonnelDesk desk;
    TFrmRREO03 revenue(desk.dm);
    revenue.show();
    TFrmRGF01 personnel(desk.dm);
    personnel.show();
    // Gives 0 if 2016 has no row, which then fails the comparison with the books.
    const auto keptRevenue = [&desk] {
        Cursor years(desk.stored(u"RREO_ANEXO03_TOT"_s));
        return years.locate(u"ANO"_s, {2016}) ? years.amount(u"BIM2") : 0;
    };
    QList<double> shares;
    // The first round prints in full amounts, the second in thousands. The revenue report comes
    // first in each, and the personnel report after it must find and leave the same revenue.
    for (int unit = 0; unit < 2; ++unit) {
        desk.print(revenue, u"2"_s);
        QCOMPARE(keptRevenue(), twelveMonths);
        desk.print(personnel, u"1"_s);
        QCOMPARE(keptRevenue(), twelveMonths);
        const Table lines = desk.stored(u"RGF_ANEXO01_PRINT"_s);
        QCOMPARE(lines.amount(statement::row(lines, statement::revenue), u"TOTAL"), twelveMonths);
        // Collected from both rounds. If a rounded amount went into the division, the two shares
        // would differ.
        shares << lines.amount(statement::row(lines, statement::totalExpense), u"PREV_ATUAL");
        desk.chooseOther(revenue, u"grunid"_s);
        desk.chooseOther(personnel, u"grunid"_s);
    }
    QCOMPARE(shares[0], shares[1]);
}

// March is a month that the quadrimesters know too: both statements agree on what they share.
void Rgf01FormTest::aMonthLooksBackOnTwelve()
{
    PersonnelDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // Taken before the change to months, as the amount that April has to reach.
    const QString quadrimester = desk.printed(share).section(u'|', 1);
    desk.chooseKind(form, 0);
    auto *byMonth = form.findChild<QCheckBox *>(u"chResumo"_s);
    QVERIFY(!byMonth->isHidden());
    byMonth->click();
    // April looks back to May of 2015, just as the first quadrimester does, so both totals must
    // agree although their lines have different labels.
    desk.print(form, u"4"_s);
    QCOMPARE(desk.printed(u"DESPESA TOTAL COM PESSOAL - DTP (V) = (IIIa+IIIb)"_s).section(u'|', 1),
             quadrimester);
    QCOMPARE(desk.previews.back().sections.size(), 3);
    QCOMPARE(desk.previews.back().sections[0].heading[5].text,
             u"Analise de Despesa com Pessoal - Mês Ref: 4 - Abril"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_MENSAL.XML"_s));
    QVERIFY(form.pdfPath().endsWith("STN_RGF_ANX01_4MES.PDF"_L1));
    QCOMPARE(desk.stored(u"RGF_ANEXO01_TPD"_s).count(), 1); // months are not kept there
}

// January to April of 2016, as the books add up; earlier months are nowhere.
void Rgf01FormTest::aTownMayLackLastYearsBooks()
{
    PersonnelDesk desk;
    // Removed before the form is opened, so both prints have to manage with the books of 2016
    // alone.
    QVERIFY(QFile::remove(desk.town.folder() + "VELT_8/DADOS/ARQ2015/VELT2015.FDB"_L1));
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // Both statements must show this sum of four months, though they number the line differently.
    const QString revenue = u"|3.267.100,00|-"_s;
    QVERIFY(desk.printed(u"RECEITA CORRENTE LÍQUIDA - RCL (V)"_s).endsWith(revenue));
    const QString expense = desk.printed(share).section(u'|', 1);
    desk.chooseKind(form, 0);
    desk.print(form, u"4"_s);
    QVERIFY(desk.printed(u"RECEITA CORRENTE LÍQUIDA - RCL (IV)"_s).endsWith(revenue));
    QCOMPARE(desk.printed(u"DESPESA TOTAL COM PESSOAL - DTP (V) = (IIIa+IIIb)"_s).section(u'|', 1), expense);
}

// Closed books can't be written into, and what they know of earlier periods counts anew in each run.
void Rgf01FormTest::lastYearIsOnlyRead()
{
    PersonnelDesk desk(u"SP"_s);
    Table shares(personnelSharesFields());
    writeShare(shares, {LimitPeriod::Quadrimester, 2015, 3}, 100, 55.55, 55.55, limitsOf(Power::Executive));
    // Writes through a connection to last year's database, so the 55.55 stands in the closed books
    // themselves.
    StoredDatasets([&desk]() -> Connection & {
        return desk.town.previousYear();
    }).SAVE_XML_DB(shares, u"RGF_ANEXO01_TPD.XML"_s);
    // gfix needs the database to itself to change its mode, so the connection has to be given up
    // first.
    desk.town.previousYear().close();
    const QString books = desk.town.folder() + "VELT_8/DADOS/ARQ2015/VELT2015.FDB"_L1;
    // An exit code of 0 proves that the books are now read-only; otherwise the test would show
    // nothing.
    QCOMPARE(QProcess::execute(u"gfix"_s, {u"-user"_s, u"SYSDBA"_s, u"-mode"_s, u"read_only"_s, books}), 0);

    // When the year began they were wrong.
    writeShare(shares, {LimitPeriod::Quadrimester, 2015, 3}, 100, 50, 50, limitsOf(Power::Executive));
    // This year's store says 50 for the same quadrimester, which is below 54 and would need no way
    // back. The 55,55 on the page can therefore only come from last year's books.
    desk.dm.store.SAVE_XML_DB(shares, u"RGF_ANEXO01_TPD.XML"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QCOMPARE(desk.previews.size(), 1);
    QCOMPARE(desk.previews.back().sections.at(2).rows.at(0).cells.at(1).text, u"55,55"_s);
    desk.chooseKind(form, 0);
    desk.print(form, u"4"_s);
    // The monthly run gets along with read-only books, too.
    QCOMPARE(desk.previews.size(), 2);
}

// Towns that pay more, each with what its accountant is told.
void Rgf01FormTest::tellsHowFarTheLimitsAre_data()
{
    QTest::addColumn<double>("percentage");
    QTest::addColumn<bool>("warned");
    // With 54% as the maximum, the alert begins at 48.6 and the prudential limit at 51.3. The rows
    // lie one in each band, and only the last is above the maximum and brings the warning.
    QTest::newRow("under") << 48.5 << false;
    QTest::newRow("alert") << 49.0 << false;
    QTest::newRow("prudential") << 52.0 << false;
    QTest::newRow("maximum") << 57.0 << true;
}

void Rgf01FormTest::tellsHowFarTheLimitsAre()
{
    QFETCH(double, percentage);
    QFETCH(bool, warned);
    PersonnelDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // The first print only measures what the town has, so that the missing expense can be worked
    // out.
    const Table before = desk.stored(u"RGF_ANEXO01_PRINT"_s);
    const double revenue = before.amount(statement::row(before, statement::revenue), u"TOTAL");
    const double expense = before.amount(statement::row(before, statement::totalExpense), u"TOTAL");
    // Adds just what is lacking. With a revenue of 9.097.140 and 57% the expense must be
    // 5.185.369,80, and the liquidation is that less the expense so far. It is dated the last day
    // of the quadrimester and so still counts.
    desk.dm.Conexao().execute(
        u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, DATAE, VADEM) VALUES (99999, 21, '2016-04-30', :V)"_s,
        {{u"V"_s, revenue * percentage / 100 - expense}});
    // Drops the messages of the first print, so that a warning can only come from the second.
    desk.boxes.shown.clear();
    desk.print(form, u"1"_s);

    QCOMPARE(desk.printed(share).section(u'|', 2), QString::number(percentage, 'f', 2).replace(u'.', u','));
    QCOMPARE(desk.boxes.texts().join(u' ').contains("A DTP excedeu o limite"_L1), warned);
    const Table shares = desk.stored(u"RGF_ANEXO01_TPD"_s);
    // Two prints of one quadrimester leave a single row: the second replaces the first.
    QCOMPARE(shares.count(), 1);
    QCOMPARE(shares.value(0, u"SIT").toBool(), warned);
    QCOMPARE(desk.previews.back().sections.size(), warned ? 3 : 2); // with the way back
}

void Rgf01FormTest::showsTheTypedWayBack()
{
    PersonnelDesk desk;
    TFrmRGF01 form(desk.dm);
    form.show();
    Table typed(trajectoryFields());
    // The row starts in the quadrimester that is printed, with the limits of the executive.
    const int row =
        addTrajectory(typed, Term::Doubled, {LimitPeriod::Quadrimester, 2016, 1}, limitsOf(Power::Executive));
    typed.set(row, u"Q1B", 57);
    // Has to follow the typed 57, because the steps of the way back are worked out from it.
    Apurar(typed, row);
    desk.dm.store.SAVE_XML_DB(typed, typedTrajectories({}));
    desk.print(form, u"1"_s);
    QCOMPARE(desk.previews.back().sections.size(), 2); // the town keeps to the normal term
    // D chooses the doubled term. The open form has to notice it at the next print.
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET RGF_DP_TRAJ = 'D'"_s);
    desk.print(form, u"1"_s);
    const Section &way = desk.previews.back().sections.at(2);
    QCOMPARE(way.heading[0].text,
             u"TRAJETÓRIA DE RETORNO AO LIMITE DA DESPESA TOTAL COM PESSOAL - (PRAZO DUPLICADO)"_s);
    // Four quadrimesters after the first of 2016, twice the two that the normal term allows.
    QCOMPARE(way.columns[2].head, u"2017\n2º Quadrimestre"_s);
    // 57 less a third of the 3 points above 54.
    QCOMPARE(way.rows[0].cells[4].text, u"56,00"_s);
}

int main(int argc, char **argv)
{
    Rgf01FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf01_form_test.moc"
