/*
 * Checks where the lines of annex 11 land in the Treasury's workbook and in that of the court. The
 * table counts its amounts up from a given start, so each cell tells which column it came from.
 */
#include "rreo/annex11/outputs/siconfi.h"
#include "rreo/annex11/outputs/tce_ma.h"
#include "rreo/annex11/uRREO_ANX11_REC_DES.h"
#include "support/annex11_table.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex11OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void bothWorkbooksGetTheirRows();
};

void Annex11OutputsTest::bothWorkbooksGetTheirRows()
{
    Annex11Table table;
    // Neither workbook may get a cell for it; the cell counts at the end of each half would show
    // one.
    table.add(disposal::Revenue, 1, 10, 0); // a total, which the sheets have themselves
    table.add(disposal::Revenue, 3, 20, 13);
    table.add(disposal::Application, 10, 30, 24);
    table.add(disposal::Balance, 15, 40, 31);

    PaperWorkbook treasury;
    annex11::siconfiCells(table.lines).applyTo(treasury);
    QCOMPARE(treasury.row(21), u"B21=20 C21=22 D21=26"_s);
    QCOMPARE(treasury.row(35), u"B35=30 C35=31 D35=32 E35=33 F35=34 G35=35 H35=36"_s);
    // Starting at 40, the balance fills its cells from the columns at +0, +2 and +6.
    QCOMPARE(treasury.row(46), u"B46=40 C46=42 D46=46"_s);
    QCOMPARE(treasury.cells.size(), 3 + 7 + 3);

    PaperWorkbook court;
    annex11::tceMaCells(table.lines, u"Fonte"_s).applyTo(court);
    QCOMPARE(court.row(13), u"B13=20 C13=22"_s);
    // One column, at +2, fills five cells of this sheet.
    QCOMPARE(court.row(24), u"B24=30 C24=32 D24=32 E24=32 F24=32 G24=32"_s);
    QCOMPARE(court.row(31), u"B31=40"_s);
    QCOMPARE(court.row(32), u"A32=Fonte"_s);
    QCOMPARE(court.cells.size(), 2 + 6 + 1 + 1);
}

QTEST_GUILESS_MAIN(Annex11OutputsTest)
#include "annex11_outputs_test.moc"
