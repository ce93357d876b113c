/*
 * Checks where the treasury's and the court's workbooks put the years of a projection. The same
 * five years, with a gap between 2014 and 2088, go through both functions, which shows that one
 * places a year by its number and the other by its position in the table.
 */
#include "rreo/annex10/outputs/workbooks.h"
#include "rreo/annex10/projection.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex10OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void bothWorkbooksGetTheirYears();
};

void Annex10OutputsTest::bothWorkbooksGetTheirYears()
{
    Table years(projection::fields());
    for (const int year : {2012, 2013, 2014, 2088, 2089}) {
        // 2014 gives 140 to 143, so an amount names both its year and its column.
        const int base = 10 * (year - 2000);
        years.append({{u"ANO", year},
                      {u"RECEITA", base},
                      {u"DESPESA", base + 1},
                      {u"SALDO", base + 2},
                      {u"RECALCULADO", base + 3}});
    }
    PaperWorkbook treasury;
    annex10::siconfiCells(years).applyTo(treasury);
    QCOMPARE(treasury.row(20), u"B20=140 C20=141 D20=142 E20=143"_s);
    QCOMPARE(treasury.row(94), u"B94=880 C94=881 D94=882 E94=883"_s);
    // Two years of four amounts each: 2012, 2013 and 2089 are dropped.
    QCOMPARE(treasury.cells.size(), 8); // the sheet has no other years

    PaperWorkbook court;
    annex10::tceMaCells(years, u"Fonte"_s).applyTo(court);
    QCOMPARE(court.row(13), u"B13=120 C13=121 E13=122"_s);
    // 2089 is the fifth year in the table, hence row 13 + 4 = 17.
    QCOMPARE(court.row(17), u"B17=890 C17=891"_s);
    QCOMPARE(court.row(88), u"A88=Fonte"_s);
}

QTEST_GUILESS_MAIN(Annex10OutputsTest)
#include "annex10_outputs_test.moc"
