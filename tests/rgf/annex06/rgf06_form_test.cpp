/*
 * Checks the simplified statement that TFrmRGF07 prints out of the amounts which the other annexes
 * leave in a stored summary. A test fills the summary by printing annexes 2 to 4, or directly
 * through writeSummary, and says through noteRuns which annex has run until which day. Then it
 * prints the statement and compares its rows, the summary, the courts' copies or the workbooks.
 * Amounts and notes are separate things: an annex that ran without finding anything gives a zero,
 * while one that has not run leaves its amount unknown.
 */
#include "annex/form/annex_outputs.h"
#include "annex/results/result_notes.h"
#include "annex/run/period_kinds.h"
#include "entry/datasets/default_lines.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex02/URGF02.h"
#include "rgf/annex03/URGF03.h"
#include "rgf/annex04/URGF04.h"
#include "rgf/annex06/URGF07.h"
#include "rgf/limits/limit_grids.h"
#include "support/rgf_desk.h"
#include "support/test_office.h"

using namespace Qt::StringLiterals;

// What the annexes of the RGF have left in the summary, as the simplified statement shows it.
class Rgf06FormTest : public QObject
{
    Q_OBJECT

private slots:
    void gathersTheAnnexesInAnyOrder_data();
    void gathersTheAnnexesInAnyOrder();
    void refusesAmountsOfAnotherPeriod();
    void theTypedGuaranteesLimitHolds();
    void withoutTheRclTheSummaryKeepsItsAmounts();
    void aChamberOwesNothing();
    void eachEntityHasItsOwnSummary();
    void onlyAWholeYearsPersonnelIsConsolidated();
    void unpaidCommitmentsCloseTheYear();
    void theCourtOfMatoGrossoDoSulGetsItsTotals();
    void aLookAheadIsNotForTheCourts_data();
    void aLookAheadIsNotForTheCourts();
    void aLookAheadLeavesWhatAColleagueIsStoring();
    void theWorkbooksGetTheirRows();
    void cellsOfWhatIsNotDueOrNotKnownStay();

private:
    TestOffice m_office;
};

namespace {

// Prints one annex from a form of its own, which is gone on return, so that just the stored data
// and the desk's previews remain for the next annex. The unit is switched before the print,
// because the page is made with it.
template <typename Form>
void print(RgfDesk &desk, const QString &period, bool thousands = false)
{
    Form form(desk.dm);
    form.show();
    if (thousands)
        desk.chooseOther(form, u"grunid"_s);
    desk.print(form, period);
}

// The parts are, from 0, the revenue, personnel, net debt, guarantees, credit operations and, at
// the year's end, unpaid commitments. A part that is left out moves the later ones up by one.
QString rowOf(const Report &report, std::size_t part, const QString &title)
{
    return rowOf(report.sections.at(part), title);
}

// As annexes 1 and 5 would.
void writeSummary(RgfDesk &desk, std::vector<SummaryAmount> amounts, const QString &entity = {})
{
    // Without an entity this is the town's own summary; the chamber and the consolidated town each
    // have one under their own key. The name comes without its ending, which is added for the
    // store.
    const StoredChange change = summaryChange(entity, std::move(amounts));
    desk.dm.store.change(change.name + ".XML"_L1, change.change);
}

// That the annexes of these lines have run, whatever they found.
void noteRuns(RgfDesk &desk, const std::vector<SummaryLine> &lines, const ResultOf &of)
{
    // The entity goes into the name of each part as well as into the note, so a run for the
    // chamber doesn't count as one for the town. No amount is written here.
    QStringList parts;
    for (const SummaryLine line : lines)
        parts << summaryPart(of.entity, line);
    const auto [name, change] = noteOf(parts, of);
    desk.dm.store.change(name, change);
}

} // namespace

void Rgf06FormTest::gathersTheAnnexesInAnyOrder_data()
{
    QTest::addColumn<bool>("backwards");
    QTest::addColumn<bool>("thousands");
    QTest::newRow("in order") << false << false;
    // The second row changes order and unit at once. Annex 3 is still printed in whole amounts
    // there, so the summary gets its amounts from pages of both units.
    QTest::newRow("backwards, in thousands") << true << true;
}

void Rgf06FormTest::gathersTheAnnexesInAnyOrder()
{
    QFETCH(const bool, backwards);
    QFETCH(const bool, thousands);
    RgfDesk desk;
    if (backwards) {
        print<TFrmRGF04>(desk, u"2"_s, thousands);
        print<TFrmRGF03>(desk, u"2"_s);
        print<TFrmRGF02>(desk, u"2"_s, thousands);
    } else {
        print<TFrmRGF02>(desk, u"2"_s);
        print<TFrmRGF03>(desk, u"2"_s);
        print<TFrmRGF04>(desk, u"2"_s);
    }
    print<TFrmRGF07>(desk, u"2"_s, thousands);

    const Report &statement = desk.previews.back();
    // The second quadrimester ends in August, so the sixth part, the unpaid commitments, is not on
    // the page.
    QCOMPARE(statement.sections.size(), 5);
    QCOMPARE(statement.sections.front().heading[4].text, u"PERIODO: ATÉ O 2º QUADRIMESTRE DE 2016"_s);
    const auto shown = [thousands](const char *whole, const char *inThousands) {
        return QString::fromUtf8(thousands ? inThousands : whole);
    };
    QCOMPARE(rowOf(statement, 0, u"Receita Corrente Líquida"_s),
             u"Receita Corrente Líquida|"_s + shown("9.600.000,00", "9.600"));
    // The percentages are shares of the revenue of 9,600,000: 1,138,030 gives 11,85, 302,000 gives
    // 3,15 and 180,000 gives 1,88. They are worked out from whole amounts: 1,138 of 9,600 gives
    // 11,85 as well, but nothing here depends on that.
    QCOMPARE(rowOf(statement, 2, u"Dívida Consolidada Líquida"_s),
             u"Dívida Consolidada Líquida|"_s + shown("1.138.030,00|11,85", "1.138|11,85"));
    QCOMPARE(rowOf(statement, 3, u"Total das Garantias"_s),
             u"Total das Garantias|"_s + shown("302.000,00|3,15", "302|3,15"));
    QCOMPARE(rowOf(statement, 4, u"Operações de Crédito Internas e Externas"_s),
             u"Operações de Crédito Internas e Externas|"_s + shown("180.000,00|1,88", "180|1,88"));
    // 22 % of 9,600,000 is 2,112,000. The same number is expected in both rows of the test, so
    // printing in thousands must not reach the summary.
    QCOMPARE(desk.summary(summaryGuaranteesLimit), 2'112'000.0);
    QCOMPARE(desk.summary(summaryGuaranteesLimit, u"VALOR02"_s), 22.0);
    QCOMPARE(desk.summary(summaryRcl, u"VALOR02"_s), 9'600'000.0);
}

void Rgf06FormTest::refusesAmountsOfAnotherPeriod()
{
    RgfDesk desk;
    print<TFrmRGF02>(desk, u"2"_s);
    print<TFrmRGF03>(desk, u"1"_s);
    // The two annexes have left previews of their own, so the refusal shows in a number that stays
    // the same, not in an empty list.
    const std::size_t printed = desk.previews.size();
    print<TFrmRGF07>(desk, u"2"_s);
    // The breaks on both sides show that annex 3 is the one entry of this list: annex 2, printed
    // for the right period, is not named. The date is the end of the first quadrimester.
    QVERIFY(desk.boxes.texts().back().contains(u"\r\rAnexo 3 (calculado até 30/04/2016)\r\r"_s));
    QCOMPARE(desk.previews.size(), printed);
}

void Rgf06FormTest::theTypedGuaranteesLimitHolds()
{
    RgfDesk desk;
    typedGuaranteeLimits(desk.dm);
    // The stored grid is handed over as const, so the limit is typed into a clone, and what the
    // function returns is stored. The grid must already exist, as it is used without a test.
    desk.dm.store.change(senateLimits, [](const std::optional<Table> &grid) {
        Table typed = grid->clone();
        typed.set(lineRow(typed, 2), u"QUAD2", 32);
        return typed;
    });
    print<TFrmRGF07>(desk, u"2"_s);
    // The print is for the second quadrimester and takes its limit from QUAD2: 32 % of 9,600,000
    // is 3,072,000.
    QCOMPARE(rowOf(desk.previews.back(), 3, u"Limite Definido por Resolução do Senado Federal"_s),
             u"Limite Definido por Resolução do Senado Federal|3.072.000,00|32,00"_s);
    // Annex 3 hasn't run, so that nobody knows whether the town guarantees anything.
    QCOMPARE(rowOf(desk.previews.back(), 3, u"Total das Garantias"_s), u"Total das Garantias|-|-"_s);
}

void Rgf06FormTest::withoutTheRclTheSummaryKeepsItsAmounts()
{
    RgfDesk desk;
    print<TFrmRGF03>(desk, u"2"_s);
    // Annex 3 needs the revenue too, so it is printed before the revenue's file is deleted. The
    // statement that follows then finds none.
    desk.dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO = 'RREO_ANEXO03_TOT.XML'"_s);
    print<TFrmRGF07>(desk, u"3"_s);
    // The single preview is that of annex 3. The statement gives none, and the limit that annex 3
    // stored must survive the attempt.
    QCOMPARE(desk.previews.size(), 1);
    QCOMPARE(desk.summary(summaryGuaranteesLimit), 2'112'000.0);
    QCOMPARE(desk.summary(summaryRcl, u"VALOR02"_s), 0.0);
}

void Rgf06FormTest::aChamberOwesNothing()
{
    RgfDesk desk;
    writeSummary(
        desk,
        {{summaryPersonnel, 480'000}, {summaryPersonnelPrudentialLimit, 547'200}, {summaryNetDebt, 96'000}});
    // The type of the town's own entity is changed while the selected entity stays, so the
    // statement still reads the summary written above but treats its owner as a chamber.
    desk.dm.Conexao().execute(
        u"UPDATE TABEMPRESA SET TIPO = 2 WHERE EMPRESA = (SELECT EMPRESA FROM CADCLI)"_s);
    print<TFrmRGF07>(desk, u"2"_s);
    const Report &statement = desk.previews.back();
    // The shares are taken of the town's revenue of 9,600,000: 480,000 is 5 % and 547,200 is 5,7
    // %.
    QCOMPARE(rowOf(statement, 1, u"Despesa Total com Pessoal - DTP"_s),
             u"Despesa Total com Pessoal - DTP|480.000,00|5,00"_s);
    QCOMPARE(rowOf(statement, 1, u"Limite Prudencial (§ único, art. 22 da LRF)"_s),
             u"Limite Prudencial (§ único, art. 22 da LRF)|547.200,00|5,70"_s);
    // The summary holds a net debt of 96,000, yet a chamber's page shows zero. Its limit is still
    // worked out: 120 % of 9,600,000 is 11,520,000.
    QCOMPARE(rowOf(statement, 2, u"Dívida Consolidada Líquida"_s), u"Dívida Consolidada Líquida|0,00|0,00"_s);
    QCOMPARE(rowOf(statement, 2, u"Limite Definido por Resolução do Senado Federal"_s),
             u"Limite Definido por Resolução do Senado Federal|11.520.000,00|120,00"_s);
    QCOMPARE(desk.summary(summaryNetDebt), 96'000.0); // the summary is the town's
}

// Whoever ran annex 1 last. Of a revenue of 10,000,000.00, the town spends 48 %, its chamber 2.4 %.
void Rgf06FormTest::eachEntityHasItsOwnSummary()
{
    RgfDesk desk;
    // The consolidated personnel is the town's plus the chamber's: 4,800,000.48 + 240,000.24 =
    // 5,040,000.72. The odd cents tell from which summary a printed row was read.
    writeSummary(desk, {{summaryPersonnel, 4'800'000.48}, {summaryNetDebt, 96'000.96}});
    writeSummary(desk, {{summaryPersonnel, 5'040'000.72}}, consolidatedTown);
    writeSummary(desk, {{summaryPersonnel, 240'000.24}}, u"2"_s);
    // Returns the entity's name and two rows without their titles, since section() from field 1
    // drops what stands before the first bar.
    const auto printed = [&](bool consolidated) {
        TFrmRGF07 form(desk.dm);
        form.show();
        if (consolidated)
            desk.click(form, u"opConsolidado"_s);
        desk.print(form, u"3"_s);
        const Report &statement = desk.previews.back();
        return QStringList{statement.sections[0].heading[0].text,
                           rowOf(statement, 1, u"Despesa Total com Pessoal - DTP"_s).section(u'|', 1),
                           rowOf(statement, 2, u"Dívida Consolidada Líquida"_s).section(u'|', 1)};
    };
    const QString town = u"PREFEITURA MUNICIPAL DE VILA EXEMPLO"_s;
    QCOMPARE(printed(false), (QStringList{town, u"4.800.000,48|48,00"_s, u"96.000,96|0,96"_s}));
    // Consolidation changes the personnel alone. The consolidated summary has no net debt, and the
    // page takes the town's.
    QCOMPARE(printed(true), (QStringList{town, u"5.040.000,72|50,40"_s, u"96.000,96|0,96"_s}));
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    // The consolidated option is clicked here as well, but a chamber still gets its own 240,000.24
    // and a net debt of zero.
    QCOMPARE(printed(true),
             (QStringList{u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s, u"240.000,24|2,40"_s, u"0,00|0,00"_s}));
    QCOMPARE(desk.summary(summaryPersonnel), 4'800'000.48);
}

// Annex 1 has no consolidated page before. April is printed again after December: nothing of that stands in
// it, and nobody is sent to run what can't be run.
void Rgf06FormTest::onlyAWholeYearsPersonnelIsConsolidated()
{
    RgfDesk desk;
    writeSummary(desk, {{summaryNetDebt, 92'000.92}});
    writeSummary(desk, {{summaryPersonnel, 5'040'000.72}}, consolidatedTown);
    // Personnel is noted for the consolidated town until December, the other annexes for the town
    // itself until April. A statement for April thus meets a personnel amount that belongs to a
    // later day.
    noteRuns(desk, {summaryPersonnel},
             {.lastDay = {2016, 12, 31}, .kind = RunPeriod::Kind::Quadrimester, .entity = consolidatedTown});
    noteRuns(desk, {summaryNetDebt, summaryGuarantees, summaryCreditOperations},
             {.lastDay = {2016, 4, 30}, .kind = RunPeriod::Kind::Quadrimester});
    TFrmRGF07 form(desk.dm);
    form.show();
    desk.click(form, u"opConsolidado"_s);
    desk.print(form, u"1"_s);
    QVERIFY(!desk.boxes.texts().join(u'|').contains("Anexo 1"_L1));
    const Report &april = desk.previews.back();
    // One part fewer than the usual five, as personnel is left out. The net debt therefore stands
    // at index 1 and not at 2.
    QCOMPARE(april.sections.size(), 4);
    QCOMPARE(rowOf(april, 1, u"Dívida Consolidada Líquida"_s),
             u"Dívida Consolidada Líquida|92.000,92|1,00"_s);

    // An institute is consolidated with nobody, as in annex 1.
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 3"_s);
    // The form is still the one on which the consolidated option was clicked; the print must go
    // through for the institute too, and the PDF is named after the first quadrimester.
    desk.print(form, u"1"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX06_1QUAD.PDF"_L1));
}

void Rgf06FormTest::unpaidCommitmentsCloseTheYear()
{
    RgfDesk desk;
    writeSummary(desk, {{summaryUnpaidCommitments, 12'345.6, 98'765.4}});
    TFrmRGF07 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"OP"_s);
    // The two switches are independent: OP turns the periods into semesters, as the SEM in the
    // PDF's name shows, and grunid turns the amounts into thousands.
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"7"_s);
    // Rounded, not cut: 12,345.6 becomes 12 and 98,765.4 becomes 99. Index 5 is the part that
    // appears when the period closes the year.
    QCOMPARE(rowOf(desk.previews.back(), 5, u"Valor Total"_s), u"Valor Total|12|99"_s);
    QVERIFY(form.pdfPath().endsWith("/STN_RGF_ANX06_7SEM.PDF"_L1));
    QCOMPARE(form.objectName(), u"FrmRGF07"_s);
    // The summary still holds the whole amount and not the rounded 12 of the page.
    QCOMPARE(desk.summary(summaryUnpaidCommitments), 12'345.6);
}

void Rgf06FormTest::theCourtOfMatoGrossoDoSulGetsItsTotals()
{
    RgfDesk desk(u"MS"_s);
    // The small amounts are easy to tell from the books' cash. No run is noted for the unpaid
    // commitments: the stored amounts are enough.
    writeSummary(desk, {{summaryUnpaidCommitments, 1, 2}});
    noteRuns(desk, {summaryPersonnel, summaryNetDebt, summaryGuarantees, summaryCreditOperations},
             {.lastDay = {2016, 12, 31}, .kind = RunPeriod::Kind::Quadrimester});
    TFrmRGF07 form(desk.dm);
    form.Tag = 1;
    // Unlike the number typed into the form, varMes counts from 0. With Tag 1 it means
    // quadrimesters, so 2 is the one that ends on 31 December, as in the notes above.
    form.varMes = 2;
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    const Table court = desk.stored(u"RGF_ANEXO07_MA"_s);
    const int row = summaryRow(court, summaryUnpaidCommitments).value();
    QCOMPARE(court.text(row, u"DISCRICAO"), u"VALOR TOTAL"_s);
    const QVariant cash = desk.dm.Conexao().value(
        u"SELECT SUM(SALDOINICIAL) FROM DESCON WHERE EMPRESA = (SELECT EMPRESA FROM CADCLI)"_s);
    // Guards the next check: if the cash were 2 as well, the court's copy could hold the summary's
    // amount and nobody would notice.
    QVERIFY(cash.toDouble() > 2);
    QCOMPARE(court.amount(row, u"VALOR02"), cash.toDouble());
    const Table page = desk.stored(u"RGF_ANEXO07_SICONFI"_s);
    // The Treasury's copy keeps the summary's 2, while the court's gets the sum of the books. One
    // print stores both.
    QCOMPARE(page.amount(summaryRow(page, summaryUnpaidCommitments).value(), u"VALOR02"), 2.0);
    QVERIFY(DMMS().FazAnexoVII);
}

void Rgf06FormTest::aLookAheadIsNotForTheCourts_data()
{
    QTest::addColumn<QString>("annex5"); // for whom it was printed, without finding any amount
    QTest::addColumn<QString>("copyOf");
    QTest::addColumn<QDate>("copyUntil");
    QTest::addColumn<bool>("keepsCopy");
    QTest::addColumn<bool>("isReady");
    const QDate december(2016, 12, 31);
    // The old copy belongs to the same entity and the same day as the new print, so it has to go
    // when annex 5 is missing. In the next row the chamber's run doesn't help the town either.
    QTest::newRow("never run") << u"-"_s << QString() << december << false << false;
    QTest::newRow("the chamber's alone") << u"2"_s << QString() << december << false << false;
    // The copy was made for another entity, and in the next row for another day. It isn't this
    // print's to remove, but that doesn't make the result ready.
    QTest::newRow("a copy of the chamber") << u"-"_s << u"2"_s << december << true << false;
    QTest::newRow("a copy of August") << u"-"_s << QString() << QDate(2016, 8, 31) << true << false;
    QTest::newRow("run") << QString() << QString() << december << true << true;
    // A run for both powers counts for the town just as its own does, though the note carries
    // another entity.
    QTest::newRow("run for both powers") << consolidatedTown << QString() << december << true << true;
}

void Rgf06FormTest::aLookAheadIsNotForTheCourts()
{
    QFETCH(const QString, annex5);
    QFETCH(const QString, copyOf);
    QFETCH(const QDate, copyUntil);
    QFETCH(const bool, keepsCopy);
    QFETCH(const bool, isReady);
    RgfDesk desk(u"MS"_s);
    const ResultOf december{.lastDay = {2016, 12, 31}, .kind = RunPeriod::Kind::Quadrimester};
    noteRuns(desk, {summaryPersonnel, summaryNetDebt, summaryGuarantees, summaryCreditOperations}, december);
    // The dash stands for an annex that was never printed. An empty entity can't mean that,
    // because it is the town.
    if (annex5 != "-"_L1)
        noteRuns(desk, {summaryUnpaidCommitments}, {december.lastDay, december.kind, annex5});
    const QStringList copies{u"RGF_ANEXO07_MA"_s, u"RGF_ANEXO07_SIGAP"_s, u"QUA3_RGF_ANEXO07_SIGAP"_s};
    // DE_ANTES is a column that no statement has. Its presence later tells an old copy from a new
    // one.
    for (const QString &copy : copies)
        desk.dm.store.SAVE_XML_DB(Table({{u"DE_ANTES"_s}}), copy + u".XML"_s);
    // The note ties the three copies to an entity and a last day; by it the print can tell its own
    // earlier copies from those of others.
    const auto [name, note] = noteOf(copies, {copyUntil, december.kind, copyOf});
    desk.dm.store.change(name, note);

    TFrmRGF07 form(desk.dm);
    form.Tag = 1;
    form.varMes = 2;
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    // The page is shown in each of the cases. Whether the result is ready decides about the flag
    // and the copies, not about the preview.
    QCOMPARE(desk.previews.size(), 1U);
    QCOMPARE(DMMS().FazAnexoVII, isReady);
    for (const QString &copy : copies)
        QCOMPARE(desk.dm.store.XML_DB_EXISTE(copy + u".XML"_s), keepsCopy);
    // A copy that is still there can be untouched or newly written: when the result isn't ready
    // the old column must remain, and when it is ready the column must be gone.
    if (keepsCopy)
        QCOMPARE(desk.stored(copies.front()).has(u"DE_ANTES"_s), !isReady);
}

void Rgf06FormTest::aLookAheadLeavesWhatAColleagueIsStoring()
{
    RgfDesk desk(u"MS"_s);
    const AnnexRun run{.period = quadrimesters().period(2016, 2), .UF = u"MS"_s};
    const QString copy = u"RGF_ANEXO07_MA"_s;
    const Table statement({{u"DO_COLEGA"_s}});
    // The colleague needs a connection of his own, as his open transaction has to hold up the
    // desk's store, which works on another one.
    Connection station(Tdm::workingYearAddress());
    StoredDatasets colleague([&station]() -> Connection & { return station; });
    Transaction storing(station, u"XMLFORFILES"_s);
    // The copy and its note are saved within the transaction begun above, so the desk can't see
    // them yet. The note says that the copy is entity 2's, while the run is the town's.
    colleague.saveTogether({{copy + u".XML"_s, &statement}},
                           {noteOf({copy}, {run.period.last, run.period.kind, u"2"_s})});
    // The timer fires when events are processed, and the next call is storeResult, so the commit
    // can come at the earliest inside that call, while it waits for the colleague.
    QTimer::singleShot(0, qApp, [&storing] { storing.commit(); });
    // To withhold a copy is to delete an old one of the same entity and day. The decision has to
    // rest on the note as it is after the colleague's commit; an earlier look would miss that the
    // copy is the chamber's.
    storeResult(desk.dm, run, {.withheld = {copy}});
    QVERIFY(desk.dm.store.XML_DB_EXISTE(copy + u".XML"_s));
}

void Rgf06FormTest::theWorkbooksGetTheirRows()
{
    RgfDesk desk(u"MA"_s);
    writeSummary(desk, {{summaryPersonnel, 4'800'000}, {summaryPersonnelLimit, 5'400'000}});
    // These four annexes are noted as run without any amount, so that nothing counts as unknown
    // when the workbooks are filled.
    noteRuns(desk, {summaryNetDebt, summaryGuarantees, summaryCreditOperations, summaryUnpaidCommitments},
             {.lastDay = QDate(2016, 12, 31), .kind = RunPeriod::Kind::Quadrimester});
    for (const QString &ending : {u"xls"_s, u"xlsx"_s}) {
        const QString treasurys = m_office.sample(u"siconfi-rgf."_s + ending);
        TFrmRGF07 form(desk.dm);
        desk.fillWorkbook(form, treasurys, 3);
        const auto workbook = openWorkbook(treasurys);
        workbook->select(u"RGF-Anexo 06"_s);
        QCOMPARE(workbook->number(u"B20"_s), 10'000'000.0);
        // B31 and its neighbour get the amount and its share of the revenue in B20: 4,800,000 of
        // 10,000,000 is 48 %.
        QCOMPARE(workbook->numbers(u"B31"_s, 2), (std::vector{4'800'000.0, 48.0}));
        QCOMPARE(workbook->number(u"B33"_s), 5'130'000.0); // 95 % of the limit, by the sheet
        QCOMPARE(workbook->number(u"B47"_s), 700'000.0);
    }

    const QString courts = m_office.sample(u"tce-ma-rgf.xls"_s);
    // Both rounds fill the same file. The round for a large town comes second, so the zeros of the
    // first can't be covered up by amounts left in B15.
    for (const bool large : {false, true}) {
        TFrmRGF07 form(desk.dm);
        form.courtWorkbook = courts;
        form.above50Thousand = large;
        form.show();
        // The answers are queued anew in each round, in the order in which the boxes ask.
        desk.boxes.answerWith({Answer::No, Answer::Yes}); // not to the portal
        desk.print(form, u"3"_s);
        const auto court = openWorkbook(courts);
        court->select(8);
        QCOMPARE(court->numbers(u"B15"_s, 2),
                 large ? (std::vector{4'800'000.0, 48.0}) : (std::vector{0.0, 0.0}));
        QVERIFY(court->text(u"A36"_s).startsWith("FONTE: VELT"_L1));
    }
}

// The sheet may hold what somebody typed. Annex 2 found no debt, annexes 3 and 4 have never run, and what
// December left unpaid is no matter of June.
void Rgf06FormTest::cellsOfWhatIsNotDueOrNotKnownStay()
{
    RgfDesk desk;
    const QString path = m_office.sample(u"siconfi-rgf.xls"_s);
    const auto fill = [&](int Tag, int period) {
        {
            // The inner block ends the life of this workbook before the form opens the same file.
            // The 7.77 is a mark: where it is still found afterwards, nothing was written.
            const auto workbook = openWorkbook(path);
            workbook->show();
            workbook->select(u"RGF-Anexo 06"_s);
            for (const QString &cell : {u"B31"_s, u"B36"_s, u"B40"_s, u"B46"_s, u"B58"_s})
                workbook->write(cell, 7.77);
        }
        // The checks after a call read the first box shown, which without this would be one of an
        // earlier call.
        desk.boxes.shown.clear();
        TFrmRGF07 form(desk.dm);
        form.Tag = Tag;
        form.varMes = period;
        form.CaminhoPlanilha = path;
        form.show();
        desk.click(form, u"BtnImprimir"_s);
        const auto workbook = openWorkbook(path);
        workbook->select(u"RGF-Anexo 06"_s);
        QStringList cells;
        for (const QString &cell : {u"B31"_s, u"B36"_s, u"B40"_s, u"B46"_s, u"B58"_s})
            cells << QString::number(workbook->number(cell), 'f', 2);
        return cells.join(u' ');
    };
    writeSummary(desk, {{summaryPersonnel, 4'800'000.48}, {summaryUnpaidCommitments, 12'345.67, 98'765.43}});
    noteRuns(desk, {summaryNetDebt}, {.lastDay = QDate(2016, 6, 30), .kind = RunPeriod::Kind::Semester});
    // Tag 2 and index 0 mean the first semester, until 30 June. B31 has the personnel and B36 a
    // zero, as annex 2 ran and found no debt; B40 and B46 are unknown and B58 is not due, so these
    // three keep their mark.
    QCOMPARE(fill(2, 0), u"4800000.48 0.00 7.77 7.77 7.77"_s);
    QVERIFY(desk.boxes.shown.front().text.contains(u"\r\rAnexo 3\rAnexo 4\r\r"_s));

    // The note of June says nothing about December, so the run is noted again for the new last day
    // before the cells are filled.
    noteRuns(desk, {summaryNetDebt}, {.lastDay = QDate(2016, 12, 31), .kind = RunPeriod::Kind::Quadrimester});
    // Now the year closes and B58 gets 12,345.67, although no run of annex 5 is noted: the amount
    // in the summary is enough.
    QCOMPARE(fill(1, 2), u"4800000.48 0.00 7.77 7.77 12345.67"_s);

    // A chamber has no debt to tell.
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    // The chamber has no summary of its own here, so the town's personnel must not slip into B31.
    // Annexes 1 and 5 are named as missing, and 3 and 4 no longer are.
    QCOMPARE(fill(1, 2), u"7.77 7.77 7.77 7.77 7.77"_s);
    QVERIFY(desk.boxes.shown.front().text.contains(u"\r\rAnexo 1\rAnexo 5\r\r"_s));
}

int main(int argc, char **argv)
{
    Rgf06FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf06_form_test.moc"
