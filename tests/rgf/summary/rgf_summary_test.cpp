/*
 * Checks how several writers share one summary table. summaryChange describes the amounts of one
 * writer, and its change function turns the table before, or none, into the table after. No
 * database is involved, so the tests chain these calls directly.
 */
#include "rgf/summary/rgf_summary.h"

#include <QTest>

using namespace Qt::StringLiterals;

class RgfSummaryTest : public QObject
{
    Q_OBJECT

private slots:
    void theFirstWriterMakesTheLines();
    void aWriterLeavesTheOthersAmounts();
    void anOlderSummaryGetsItsMissingLines();
};

namespace {

// Writes each row as GRUPO/ORDEM VALOR01 VALOR02, for example "1/1 540.25 54", in row order, so
// that order is tested as well.
QString linesOf(const Table &summary)
{
    QStringList lines;
    for (const int row : summary.rows()) {
        lines << u"%1/%2 %3 %4"_s.arg(summary.text(row, u"GRUPO"), summary.text(row, u"ORDEM"))
                     .arg(summary.amount(row, u"VALOR01"))
                     .arg(summary.amount(row, u"VALOR02"));
    }
    return lines.join(u", "_s);
}

} // namespace

void RgfSummaryTest::theFirstWriterMakesTheLines()
{
    // Starting from no table, all 14 lines are made, and those without an amount hold zeros.
    const Table summary = summaryChange({}, {{summaryPersonnel, 540.25, 54}}).change({});
    QCOMPARE(linesOf(summary), u"0/1 0 0, 1/1 540.25 54, 1/2 0 0, 1/3 0 0, 1/30 0 0, 2/4 0 0, 2/5 0 0, "
                               "3/6 0 0, 3/7 0 0, 4/8 0 0, 4/9 0 0, 4/10 0 0, 4/11 0 0, 5/12 0 0"_s);
    QCOMPARE(summary.text(summaryRow(summary, summaryRevenueAdvancesLimit).value(), u"DISCRICAO"),
             u"Limite Definido p/ Senado Federal para Op. de Crédito por Antec. da Receita"_s);
}

void RgfSummaryTest::aWriterLeavesTheOthersAmounts()
{
    const Table before = summaryChange({}, {{summaryNetDebt, 100}, {summaryRcl, {}, 1000}}).change({});
    // Just the second amount of the RCL was given before and just the first now, so the line ends
    // as 7 and 1000: an amount left out is kept, not cleared.
    const Table after = summaryChange({}, {{summaryNetDebtLimit, 1200}, {summaryRcl, 7}}).change(before);
    QVERIFY(linesOf(after).startsWith("0/1 7 1000, 1/1 0 0,"_L1));
    QVERIFY(linesOf(after).contains("2/4 100 0, 2/5 1200 0"_L1));
}

void RgfSummaryTest::anOlderSummaryGetsItsMissingLines()
{
    Table before = summaryChange({}, {{summaryPersonnel, 5}}).change({});
    before.remove(summaryRow(before, summaryPersonnelAlertLimit).value());
    const Table after = summaryChange({}, {}).change(before);
    QVERIFY(linesOf(after).startsWith("0/1 0 0, 1/1 5 0, 1/2 0 0, 1/3 0 0, 2/4"_L1));
    QVERIFY(linesOf(after).endsWith("5/12 0 0, 1/30 0 0"_L1));
}

QTEST_GUILESS_MAIN(RgfSummaryTest)
#include "rgf_summary_test.moc"
