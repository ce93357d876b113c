/*
 * Checks the outputs of annex 3 without a form or a database: cells for siconfi, cells for the
 * court of Maranhão and records for the publisher. The lines carry two years of months, and the
 * closing date decides which twelve of them a workbook gets. The publisher instead gets the two
 * months of its bimester, one record for each. For the court, setTceMaRows has to mark the lines
 * before tceMaCells is called.
 */
#include "entry/datasets/Anexo3_RCL.h"
#include "rreo/annex03/outputs/publication.h"
#include "rreo/annex03/outputs/siconfi.h"
#include "rreo/annex03/outputs/tce_ma.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Months of 100, 200, ... 2400, so that each amount tells where it comes from.
class Annex03OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasuryGetsTwelveMonths();
    void theCourtOfMaranhaoGetsItsRows();
    void thePublisherIsToldTheBudgetOnceAYear();

private:
    static Table lines();
};

Table Annex03OutputsTest::lines()
{
    Table lines(rclDadosFields());
    for (const int line : {3, 13, 38, 45}) {
        // The budget of 7 can't be confused with a month, as those are multiples of 100. The month
        // is raised before it is used, so the first column gets 100 and the last 2400.
        const int row = lines.append({{u"SEQ", line}, {u"PREV_ATUAL", 7}});
        int month = 0;
        for (const QString &column : columnNames(u"VALOR"_s, 24, 2))
            lines.set(row, column, 100 * ++month);
    }
    return lines;
}

void Annex03OutputsTest::theTreasuryGetsTwelveMonths()
{
    PaperWorkbook sheet;
    annex03::siconfiCells(lines(), {2016, 4, 30}).applyTo(sheet);
    // The columns start with January of the year before, so twelve months up to April 2016 are the
    // 5th to the 16th, 500 to 1600. Their sum is 12 * (500 + 1600) / 2 = 12600.
    const QString months = u"B%1=500 C%1=600 D%1=700 E%1=800 F%1=900 G%1=1000 H%1=1100 I%1=1200 J%1=1300 "
                           "K%1=1400 L%1=1500 M%1=1600 N%1=12600 O%1=7"_s;
    QCOMPARE(sheet.row(23), months.arg(23));
    QCOMPARE(sheet.row(46), months.arg(46));
    // Two of the four lines have a row here, with twelve months, a sum and the budget each.
    QCOMPARE(sheet.cells.size(), 2 * 14); // totals are the sheet's own
}

void Annex03OutputsTest::theCourtOfMaranhaoGetsItsRows()
{
    Table marked = lines();
    annex03::setTceMaRows(marked);
    PaperWorkbook sheet;
    annex03::tceMaCells(marked, {2024, 6, 30}).applyTo(sheet);
    QVERIFY(sheet.row(12).startsWith("B12=JUL/2023 "_L1));
    QVERIFY(sheet.row(12).endsWith(" M12=JUN/2024 O12=2024"_L1));
    // Up to June the window is the 7th to the 18th month. Column N is missing, since this sheet is
    // not given the sum.
    const QString months = u"B%1=700 C%1=800 D%1=900 E%1=1000 F%1=1100 G%1=1200 H%1=1300 I%1=1400 J%1=1500 "
                           "K%1=1600 L%1=1700 M%1=1800 O%1=7"_s;
    QCOMPARE(sheet.row(15), months.arg(15));
    QCOMPARE(sheet.row(38), months.arg(38));
    // Twelve month names and the year in the heading, then twelve months and the budget in each of
    // two rows.
    QCOMPARE(sheet.cells.size(), 13 + 2 * 13);
}

void Annex03OutputsTest::thePublisherIsToldTheBudgetOnceAYear()
{
    Table lines(std::vector<Field>{{u"EXPORTAR"_s, FieldType::Text, 10}});
    for (const QString &amount : columnNames(u"VALOR"_s, 4) + QStringList{u"PREV_ATUAL"_s})
        lines.addField({amount, FieldType::Float});
    lines.append({{u"EXPORTAR", u"IPTU"_s},
                  {u"PREV_ATUAL", 600.25},
                  {u"VALOR1", 1.01},
                  {u"VALOR2", 2.02},
                  {u"VALOR3", 3.03},
                  {u"VALOR4", 4.04}});
    // Amounts are in cents, so 600.25 becomes 60025 and 1.01 becomes 101, filled up to 15 digits.
    const QString record = u"03   IPTU      2016%1+0000000000%2+000000000000%3     "_s;
    QCOMPARE(
        annex03::publicationRecords(lines, {2016, 1, 1}, {2016, 2, 29}),
        QStringList({record.arg(u"01"_s, u"60025"_s, u"101"_s), record.arg(u"02"_s, u"00000"_s, u"202"_s)}));
    // The months of the second bimester come from VALOR3 and VALOR4, and neither record repeats
    // the budget.
    QCOMPARE(
        annex03::publicationRecords(lines, {2016, 3, 1}, {2016, 4, 30}),
        QStringList({record.arg(u"03"_s, u"00000"_s, u"303"_s), record.arg(u"04"_s, u"00000"_s, u"404"_s)}));
}

QTEST_GUILESS_MAIN(Annex03OutputsTest)
#include "annex03_outputs_test.moc"
