#include "platform/workbook/workbook.h"
#include "rreo/annex09/outputs/siconfi.h"
#include "rreo/annex09/outputs/tce_ma.h"
#include "support/sample_town.h"
#include "support/test_office.h"

#include <QTest>

using namespace Qt::StringLiterals;

// The results of the year in the real spreadsheet program.
class ResultsWorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void creditsAndCapitalExpense();

private:
    std::unique_ptr<Workbook> filled(const QString &path, const QString &sheet, const CellChanges &changes)
    {
        fillSheet(path, sheet, changes);
        auto workbook = openWorkbook(path);
        workbook->select(sheet);
        return workbook;
    }

    TestOffice m_office;
    SampleTown m_town;
    Progress m_progress;
};

void ResultsWorkbookTest::creditsAndCapitalExpense()
{
    const GoldenRule rule = GoldenRule::until({2016, 12, 31}, m_town.workingYear(), m_progress);
    const auto treasury = filled(m_office.sample(u"siconfi-bimestre-6.xlsx"_s), u"RREO-Anexo 09"_s,
                                 annex09::siconfiCells(rule));
    QCOMPARE(treasury->numbers(u"B41"_s, 3), std::vector({-1259000.0, -1340800.0, 81800.0}));

    const QString path = m_office.sample(u"tce-ma.xls"_s);
    fillSheet(path, 11, annex09::tceMaCells(rule, u"FONTE"_s));
    const auto court = openWorkbook(path);
    court->select(u"Anexo 9"_s);
    QCOMPARE(court->number(u"H20"_s), 103400.0);
}

QTEST_GUILESS_MAIN(ResultsWorkbookTest)
#include "results_workbook_test.moc"
