/*
 * Checks annex 14 by writing its cells into sample spreadsheets, then opening the file again and
 * reading back cells from the filled sheet. Both tests share one summary, built from
 * otherResults() when the test object is made, so the expected sums can be traced to the amounts
 * stored there.
 */
#include "platform/workbook/workbook.h"
#include "rreo/annex14/outputs/siconfi.h"
#include "rreo/annex14/outputs/tce_ma.h"
#include "rreo/annex14/summary.h"
#include "support/other_results.h"
#include "support/test_office.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Annex 14 in the real spreadsheet program.
class SummaryWorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasurysSheetAddsUp();
    void theCourtOfMaranhaoGetsTheLastSheet();

private:
    TestOffice m_office;
    Table m_summary = summaryOf(otherResults(), 2016, 6);
};

void SummaryWorkbookTest::theTreasurysSheetAddsUp()
{
    const QString path = m_office.sample(u"siconfi-bimestre-6.xls"_s);
    fillSheet(path, u"RREO-Anexo 14"_s, annex14::siconfiCells(m_summary));
    const auto workbook = openWorkbook(path);
    workbook->select(u"RREO-Anexo 14"_s);
    QCOMPARE(workbook->number(u"B20"_s), 101.0 + 102 + 104 + 114 + 124);
    QCOMPARE(workbook->number(u"B26"_s), 131.0 + 132 + 133 + 135 + 137 + 138 + 142);
    // Groups 1 and 9 of RREO_ANEXO07 count, processed and unprocessed together: 1 + 2 + 100 + 200
    // + 0.1 + 0.2 + 10 + 20 + 1000 + 2000 = 3333.3.
    QCOMPARE(workbook->numbers(u"B97"_s, 4), std::vector({3333.3, -3333.3, 4444.4, 5555.5}));
    QCOMPARE(workbook->numbers(u"B107"_s, 3), std::vector({801.0, 25.0, 27.5}));
}

void SummaryWorkbookTest::theCourtOfMaranhaoGetsTheLastSheet()
{
    const QString path = m_office.sample(u"tce-ma.xls"_s);
    // Filled by position but read back by name, so both must lead to the same sheet.
    fillSheet(path, 17, annex14::tceMaCells(m_summary, u"Fonte"_s));
    const auto workbook = openWorkbook(path);
    workbook->select(u"Anexo 14"_s);
    QCOMPARE(workbook->numbers(u"B49"_s, 4), std::vector({303.3, -303.3, 404.4, 505.5}));
    QCOMPARE(workbook->text(u"A90"_s), u"Fonte"_s);
}

QTEST_GUILESS_MAIN(SummaryWorkbookTest)
#include "summary_workbook_test.moc"
