/*
 * Works out annexes 6, 7, 9 and 12 from the sample town and checks them in the sheets of the
 * treasury and the court; annex 12 goes to the court only. The tests share one town, while each
 * asks for its own workbooks. The treasury's sheets are filled twice before they are read, so a
 * second export into the same file has to leave the same amounts as the first.
 */
#include "annex/run/period_kinds.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "platform/workbook/workbook.h"
#include "rreo/annex06/outputs/siconfi.h"
#include "rreo/annex06/outputs/tce_ma.h"
#include "rreo/annex06/primary_result.h"
#include "rreo/annex07/carried_over.h"
#include "rreo/annex07/outputs/siconfi.h"
#include "rreo/annex07/outputs/tce_ma.h"
#include "rreo/annex09/outputs/siconfi.h"
#include "rreo/annex09/outputs/tce_ma.h"
#include "rreo/annex12/health.h"
#include "rreo/annex12/outputs/tce_ma.h"
#include "support/sample_town.h"
#include "support/test_office.h"

#include <QTest>

using namespace Qt::StringLiterals;

// The results of the year in the real spreadsheet program.
class ResultsWorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void thePrimaryResult();
    void whatIsCarriedOver();
    void creditsAndCapitalExpense();
    void expenseOnHealth();

private:
    // Returns the workbook with the sheet already selected; the caller owns it.
    std::unique_ptr<Workbook> filled(const QString &path, const QString &sheet, const CellChanges &changes)
    {
        // Writing must replace and not add up: if the second pass changed anything, the amounts
        // read by the tests would differ.
        for (int time = 1; time <= 2; ++time)
            fillSheet(path, sheet, changes);
        auto workbook = openWorkbook(path);
        workbook->select(sheet);
        return workbook;
    }

    TestOffice m_office;
    SampleTown m_town;
    Progress m_progress;
};

void ResultsWorkbookTest::thePrimaryResult()
{
    // A table with the fields but no rows: the result is computed without typed figures. The goal
    // borrows the same fields and has a single row.
    const Table typed(anx6BimDigFields());
    Table goal(typed.fields());
    goal.append({{u"SEQ", 200}, {u"EMP_BIM_1", 1500000}});
    // Needs both years' databases. The dates are those of bimester 6 and must fit the number given
    // with them.
    const PrimaryResult result(
        {m_town.workingYear(), &m_town.previousYear()},
        {.year = {.DATA_INICIAL = {2016, 11, 1}, .DATA_FINAL = {2016, 12, 31}, .UF = u"MA"_s, .BIMESTRE = 6},
         .typed = typed},
        m_progress);

    // The sheet has its own totals, which agree with the report's.
    const QString treasury = m_office.sample(u"siconfi-bimestre-6.xlsx"_s);
    // Annex 6 has a filling function of its own, so the repetition is done here and not by filled.
    for (int time = 1; time <= 2; ++time)
        annex06::fillSiconfi(treasury, result.lines(1), goal);
    auto workbook = openWorkbook(treasury);
    workbook->select(u"RREO-Anexo 06"_s);
    QCOMPARE(workbook->numbers(u"B22"_s, 3), std::vector({1386000.0, 1330700.0, 1196000.0}));
    QCOMPARE(workbook->numbers(u"B34"_s, 3), std::vector({7872600.0, 7831100.0, 7074880.0}));
    // The amounts hang together: 1646800 in C67 less 1543400 in E67 leaves 103400 in G67.
    QCOMPARE(workbook->numbers(u"B67"_s, 7),
             std::vector({1699000.0, 1646800.0, 1396000.0, 1543400.0, 1396000.0, 103400.0, 0.0}));
    QCOMPARE(workbook->numbers(u"B75"_s, 2), std::vector({109900.0, 0.0}));
    QCOMPARE(workbook->numbers(u"B78"_s, 6),
             std::vector({-1023400.0, -613860.0, 866880.0, -494960.0, 908880.0, 0.0}));
    QCOMPARE(workbook->numbers(u"B79"_s, 2), std::vector({0.0, 500000.0}));
    // The goal given above, which must reach the sheet unchanged; the court has it in E72.
    QCOMPARE(workbook->number(u"B88"_s), 1500000.0);

    const QString court = m_office.sample(u"tce-ma.xls"_s);
    fillSheet(court, 7, annex06::tceMaCells(annex06::tceMaTable(result.booked(1), goal), u"FONTE"_s));
    workbook = openWorkbook(court);
    workbook->select(u"Anexo 6"_s);
    // Here 9932400 less 9916900 leaves 15500, the last of the six.
    QCOMPARE(workbook->numbers(u"B49"_s, 6),
             std::vector({10081000.0, 9932400.0, 7148000.0, 9916900.0, 7106000.0, 15500.0}));
    QCOMPARE(workbook->number(u"B19"_s), 0.0); // several lines, which the court adds itself
    QCOMPARE(workbook->number(u"E72"_s), 1500000.0);
    QCOMPARE(workbook->text(u"A73"_s), u"FONTE"_s);
}

void ResultsWorkbookTest::whatIsCarriedOver()
{
    const Table lines = carriedOver(m_town.workingYear(), {2016, 12, 31}, u"6"_s, m_progress);
    const auto treasury = filled(m_office.sample(u"siconfi-bimestre-6.xlsx"_s), u"RREO-Anexo 07"_s,
                                 annex07::siconfiCells(lines));
    // Two chains of balances: 5700 + 20000 - 17700 - 0 = 8000, and 9000 + 42000 - 41000 - 4000 =
    // 6000. The 4000 stands in the sheet with a minus sign.
    const std::vector<double> total{5700, 20000, 17700, 0, 8000, 9000, 42000, 41000, 41000, -4000, 6000};
    QCOMPARE(treasury->numbers(u"B28"_s, 11), total); // the sheet's own, of both blocks
    QCOMPARE(treasury->numbers(u"B25"_s, 2), std::vector({700.0, 2000.0}));

    const QString path = m_office.sample(u"tce-ma.xls"_s);
    fillSheet(path, 8, annex07::tceMaCells(lines, 2015, u"FONTE"_s));
    const auto court = openWorkbook(path);
    court->select(u"Anexo 7"_s);
    QCOMPARE(court->numbers(u"B22"_s, 2), std::vector({700.0, 20000.0}));
    // The year handed to tceMaCells, one before that of the report, arrives as text.
    QCOMPARE(court->text(u"C14"_s), u"2015"_s);
}

void ResultsWorkbookTest::creditsAndCapitalExpense()
{
    const GoldenRule rule = GoldenRule::until({2016, 12, 31}, m_town.workingYear(), m_progress);
    const auto treasury = filled(m_office.sample(u"siconfi-bimestre-6.xlsx"_s), u"RREO-Anexo 09"_s,
                                 annex09::siconfiCells(rule));
    // The third is the first less the second: -1259000 + 1340800 = 81800.
    QCOMPARE(treasury->numbers(u"B41"_s, 3), std::vector({-1259000.0, -1340800.0, 81800.0}));

    const QString path = m_office.sample(u"tce-ma.xls"_s);
    fillSheet(path, 11, annex09::tceMaCells(rule, u"FONTE"_s));
    const auto court = openWorkbook(path);
    court->select(u"Anexo 9"_s);
    QCOMPARE(court->number(u"H20"_s), 103400.0);
}

// The sheet has totals of its own, which agree with the report's.
void ResultsWorkbookTest::expenseOnHealth()
{
    const AnnexRun run{.period = bimesters().period(2016, 5), .UF = u"MA"_s};
    // Takes the working year alone, unlike the primary result, which also needs the year before.
    const AnnexResult result =
        computeHealth(run, {.funding = {.sus = {u"114"_s, {}}}}, {m_town.workingYear()}, m_progress);
    const QString path = m_office.sample(u"tce-ma.xls"_s);
    // Only the first table of the result goes into the sheet, so there must be at least one.
    fillSheet(path, 14, annex12::tceMaCells(result.tables.front().table, u"FONTE"_s));
    const auto court = openWorkbook(path);
    court->select(u"Anexo 12"_s);
    QCOMPARE(court->numbers(u"B13"_s, 3), std::vector({1366000.0, 1366000.0, 1322700.0}));
    // 2862000 in D49 less 2858000 in F49 gives the 4000 in H49.
    QCOMPARE(court->numbers(u"B49"_s, 7),
             std::vector({2800000.0, 2894000.0, 2862000.0, 0.0, 2858000.0, 0.0, 4000.0}));
    QCOMPARE(court->number(u"D65"_s), 0.0); // the court fills this row itself
    QCOMPARE(court->numbers(u"B119"_s, 3), std::vector({50000.0, 50000.0, 48000.0}));
    QCOMPARE(court->number(u"D120"_s), 2924000.0);
    QCOMPARE(court->text(u"A121"_s), u"FONTE"_s);
}

QTEST_GUILESS_MAIN(ResultsWorkbookTest)
#include "results_workbook_test.moc"
