/*
 * Checks what the expense lines of annex 2 become for three readers: the siconfi workbook, the
 * workbook of the court of Maranhão and the publisher's text records. A test builds lines in an
 * Annex02Table and has them turned into cells or records; cells are applied to a PaperWorkbook,
 * whose rows are then compared as text. The rows and formulas depend on the exercise, so 2015,
 * 2016 and 2024 are tried. What already stood in a sheet matters too, and some tests type into a
 * cell first to see what becomes of it.
 */
#include "rreo/annex02/outputs/publication.h"
#include "rreo/annex02/outputs/siconfi.h"
#include "rreo/annex02/outputs/tce_ma.h"
#include "support/annex02_table.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex02OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void linesThatShareARowAddUp();
    void aSheetFilledAgainHasTheNewAmounts();
    void totalsAndSharesAreFormulas();
    void whatIsUnprocessedIsLeftAloneUntilThereIsSome();
    void theWorkbookOf2015HasItsOwnRows();
    void intraBudgetExpenseHasItsOwnPage();
    void theCourtOfMaranhaoGetsItsRows();
    void thePublisherGetsFixedWidthRecords();
};

void Annex02OutputsTest::linesThatShareARowAddUp()
{
    // The arguments of add are the kind of line, function, subfunction, budget, its change, the
    // amount committed and the amount liquidated; an eighth one gives the row of the court's
    // sheet.
    Annex02Table table;
    table.add(1, 20, 601, 100, 10, 40, 30); // both subfunctions stand in row 152
    table.add(1, 20, 602, 200, 20, 50, 5);
    table.add(1, 99, 999, 70, 0, 9, 9);
    PaperWorkbook sheet;
    annex02::siconfiCells(table.lines, u"2024"_s).applyTo(sheet);
    QCOMPARE(sheet.row(152),
             u"B152=300 C152=330 D152=45 E152=90 F152==IF($E$215=0,0,ROUND(E152/$E$215*100,2)) G152=240 "
             "H152=17.5 I152=35 J152==IF($I$215=0,0,ROUND(I152/$I$215*100,2)) K152=295 L152=55"_s);
    // A reserve is never spent.
    QCOMPARE(sheet.row(212), u"B212=70 C212=70 F212==IF($E$215=0,0,ROUND(E212/$E$215*100,2)) G212==C212-E212 "
                             "J212==IF($I$215=0,0,ROUND(I212/$I$215*100,2)) K212=61"_s);
}

// In the meantime the expense of subfunction 605 was moved to 606.
void Annex02OutputsTest::aSheetFilledAgainHasTheNewAmounts()
{
    Annex02Table before;
    before.add(1, 4, 122, 30.1, 0, 20.2, 10.1, 28);
    before.add(1, 10, 122, 60.25, 0, 0.1, 0.05, 28);
    before.add(1, 20, 605, 100.35, 0, 40.15, 30.05, 127);
    Annex02Table now;
    now.add(1, 4, 122, 30.1, 0, 20.2, 20.2, 28);
    now.add(1, 20, 606, 100.35, 0, 40.15, 30.05, 128);
    // One sheet goes through three fillings. The second must replace the amounts of the first
    // rather than add to them, and the third, with the same lines, must change nothing more.
    const auto fillEach = [&](PaperWorkbook &sheet, const auto &cellsOf) {
        for (const Annex02Table *table : {&before, &now, &now})
            cellsOf(table->lines).applyTo(sheet);
    };

    // 5.55 was typed for another system of the town, where its budget has no line.
    PaperWorkbook treasury;
    treasury.cells[u"B21"_s] = 5.55;
    // Row 38 belongs to a line of the books, so this amount is overwritten: first by 20.2 - 10.1 =
    // 10.1, then by 0 once all 20.2 is liquidated.
    treasury.cells[u"L38"_s] = 5.55; // where it has one
    fillEach(treasury, [](const Table &lines) { return annex02::siconfiCells(lines, u"2016"_s); });
    QCOMPARE(treasury.cells[u"B149"_s], QVariant(100.35)); // has left the books
    QCOMPARE(treasury.cells[u"B150"_s], QVariant(100.35));
    QCOMPARE(treasury.cells[u"I38"_s], QVariant(20.2));
    QCOMPARE(treasury.cells[u"L38"_s], QVariant(0.0));
    // No line of the table falls in row 21, and a filling must not wipe out what somebody typed
    // there.
    QCOMPARE(treasury.cells[u"B21"_s], QVariant(5.55));

    PaperWorkbook in2015;
    in2015.cells[u"B21"_s] = 5.55;
    fillEach(in2015, [](const Table &lines) { return annex02::siconfiCells(lines, u"2015"_s); });
    QCOMPARE(in2015.cells[u"B150"_s], QVariant(100.35));
    QCOMPARE(in2015.cells[u"B21"_s], QVariant(5.55));

    PaperWorkbook court;
    court.cells[u"B15"_s] = 5.55;
    fillEach(court, [](const Table &lines) { return annex02::tceMaCells(lines, {}); });
    // Two lines shared this row in the first filling, 30.1 + 60.25. The second of them is gone
    // from the later table, so B must fall back to 30.1. The court's sheet gets a plain 0 in L.
    QCOMPARE(court.row(28), u"B28=30.1 C28=30.1 D28=10.1 E28=20.2 H28=10.1 I28=20.2 L28=0"_s);
    QCOMPARE(court.cells[u"B128"_s], QVariant(100.35));
    QCOMPARE(court.cells[u"B15"_s], QVariant(5.55));
}

void Annex02OutputsTest::totalsAndSharesAreFormulas()
{
    Annex02Table table;
    // The kinds 0, 2 and 4 are given amounts of 1 so that any of them written as a number would
    // show up in the rows below.
    table.add(0, 0, 0, 1, 1, 1, 1);
    table.add(2, 0, 0, 1, 1, 1, 1);
    table.add(3, 4, 4, 100, 10, 40, 30);
    table.add(4, 0, 0, 1, 1, 1, 1);
    PaperWorkbook sheet;
    annex02::siconfiCells(table.lines, u"2016"_s).applyTo(sheet);
    // Only the shares are written in this row. The IF keeps the sheet from dividing by 0 while
    // nothing is committed or liquidated.
    QCOMPARE(sheet.row(20),
             u"F20==IF($E$215=0,0,ROUND(E20/$E$215*100,2)) J20==IF($I$215=0,0,ROUND(I20/$I$215*100,2))"_s);
    // This row of the first page repeats row 224 of the second by reference, so the two can't
    // drift apart.
    QCOMPARE(sheet.row(214),
             u"B214==B224 C214==C224 D214==D224 E214==E224 F214==IF($E$215=0,0,ROUND(E214/$E$215*100,2)) "
             "G214==G224 H214==H224 I214==I224 J214==IF($I$215=0,0,ROUND(I214/$I$215*100,2)) K214==K224 "
             "L214==L224"_s);
    QCOMPARE(
        sheet.row(215),
        u"F215==IF($E$215=0,0,ROUND(E215/$E$215*100,2)) J215==IF($I$215=0,0,ROUND(I215/$I$215*100,2))"_s);
    QCOMPARE(
        sheet.row(224),
        u"F224==IF($E$224=0,0,ROUND(E224/$E$224*100,2)) J224==IF($I$224=0,0,ROUND(I224/$I$224*100,2))"_s);
    // Lines of kind 3 take their share of row 224, not of row 215 as the first page does. The
    // amounts are numbers: 110 - 40 = 70 in G, 110 - 30 = 80 in K and 40 - 30 = 10 in L.
    QCOMPARE(sheet.row(240),
             u"B240=100 C240=110 D240=20 E240=40 F240==IF($E$224=0,0,ROUND(E240/$E$224*100,2)) G240=70 "
             "H240=15 I240=30 J240==IF($I$224=0,0,ROUND(I240/$I$224*100,2)) K240=80 L240=10"_s);
}

// An official sheet may lock that column before the year ends, and then refuses even a 0.
void Annex02OutputsTest::whatIsUnprocessedIsLeftAloneUntilThereIsSome()
{
    Annex02Table table;
    table.add(1, 4, 122, 100, 0, 40, 40);
    table.add(1, 99, 999, 70, 0, 0, 0);
    table.add(2, 0, 0, 30, 0, 10, 10);
    table.add(3, 4, 122, 30, 0, 10, 10);
    // The table is captured by reference, so the line added further down is seen by the next call.
    // Names of cells come back in text order, which puts L38 after L216.
    const auto unprocessed = [&table](const QString &exercise) {
        PaperWorkbook sheet;
        sheet.cells[u"L212"_s] = 5.55; // the reserve's, which is cleared
        annex02::siconfiCells(table.lines, exercise).applyTo(sheet);
        return QStringList(sheet.cells.keys()).filter(u"L"_s).join(u' ');
    };
    QCOMPARE(unprocessed(u"2016"_s), u"L212"_s);
    // The workbook of 2015 gets its column L even when committed and liquidated amounts are equal
    // throughout.
    QCOMPARE(unprocessed(u"2015"_s), u"L212 L214 L216 L38"_s);
    table.add(3, 4, 122, 5, 0, 0.01, 0);
    // A single cent is enough: 10.01 committed against 10 liquidated leaves 0.01 in row 242. The
    // whole column is then filled, L38 with its 0 included, and L212 disappears from the sheet.
    QCOMPARE(unprocessed(u"2016"_s), u"L214 L242 L38"_s);
}

void Annex02OutputsTest::theWorkbookOf2015HasItsOwnRows()
{
    Annex02Table table;
    table.add(0, 0, 0, 1, 1, 1, 1);
    table.add(1, 4, 4, 100, 10, 40, 30);
    table.add(1, 21, 21, 200, 0, 60, 60);
    table.add(3, 4, 4, 1, 1, 1, 1);
    table.add(4, 0, 0, 1, 1, 1, 1);
    PaperWorkbook sheet;
    annex02::siconfiCells(table.lines, u"2015"_s).applyTo(sheet);
    QCOMPARE(sheet.row(20), u"F20=100"_s);
    // Shares are numbers here, 4 and 3, where the sheets of 2016 and 2024 get formulas.
    QCOMPARE(sheet.row(36),
             u"B36=100 C36=110 D36=20 E36=40 F36=4 G36=70 H36=15 I36=30 J36=3 K36=80 L36=10"_s);
    QCOMPARE(sheet.row(156), QString());
    QCOMPARE(sheet.row(158),
             u"B158=200 C158=200 D158=30 E158=60 F158=6 G158=140 H158=30 I158=60 J158=6 K158=140 L158=0"_s);
    QCOMPARE(sheet.row(217), QString()); // behind the first intra-budget line, which that sheet lacks
}

void Annex02OutputsTest::intraBudgetExpenseHasItsOwnPage()
{
    Annex02Table table;
    table.add(0, 0, 0, 0, 0, 900, 800);
    table.add(1, 4, 4, 0, 0, 900, 800);
    table.add(2, 0, 0, 0, 0, 80, 0);
    table.add(3, 4, 4, 0, 0, 20, 0);
    table.add(4, 0, 0, 0, 0, 980, 800);

    QStringList rows;
    const Table layout = annex02::siconfiLayout(table.lines);
    for (const int row : layout.rows()) {
        rows << u"%1:%2:%3:%4"_s.arg(layout.text(row, u"GRUPO"), layout.text(row, u"ORDEM"),
                                     layout.text(row, u"DEMP_TPERC"), layout.text(row, u"DLIQ_TPERC"));
    }
    // Kinds 0, 1, 2 and 4 make up the first page, group 5, with their shares as the table has
    // them: 900 of 980 would be 91.84, not 90. On the second page, group 6, shares are worked out
    // against the 80 of the kind 2 line: 80 is 100 percent and 20 is 25. Nothing is liquidated
    // there, and the share must then be 0 instead of a division by 0.
    QCOMPARE(rows, QStringList({u"5:1:90:80"_s, u"5:2:90:80"_s, u"5:3:8:0"_s, u"5:5:98:80"_s, u"6:3:100:0"_s,
                                u"6:4:25:0"_s}));
}

void Annex02OutputsTest::theCourtOfMaranhaoGetsItsRows()
{
    Annex02Table table;
    table.add(1, 4, 122, 100, 10, 40, 30, 28);
    table.add(1, 10, 122, 200, 20, 50, 5, 28); // the same row
    table.add(1, 99, 999, 1, 1, 1, 1, 179);
    table.add(3, 4, 122, 1, 1, 1, 1);
    PaperWorkbook sheet;
    annex02::tceMaCells(table.lines, u"FONTE: Contabilidade"_s).applyTo(sheet);
    QCOMPARE(sheet.row(28), u"B28=300 C28=330 D28=45 E28=90 H28=17.5 I28=35 L28=55"_s);
    QCOMPARE(sheet.row(183), u"A183=FONTE: Contabilidade"_s);
    // Seven cells in row 28 and the source note make 8, so neither the reserve, in spite of its
    // row 179, nor the line of kind 3 has written anything.
    QCOMPARE(sheet.cells.size(), 8);
}

void Annex02OutputsTest::thePublisherGetsFixedWidthRecords()
{
    Annex02Table table;
    table.add(0, 0, 0, 1, 1, 1, 1);
    table.add(1, 4, 4, 100, -10, 40, 30, 0);
    table.add(1, 4, 122, 1, 1, 1, 1, 28); // the court's lines are left out
    table.add(3, 1, 1, 60, 0, 20, 20);
    table.add(3, 4, 4, 50, 0, 20, 20);

    const QString rest = u"+000000000000000+000000000000000+000000000000000"_s;
    const QString blanks(47, u' ');
    // The month is that of the closing date, 202402. Amounts have a sign and 15 digits, in whole
    // units; the third is half of what was liquidated, 15 of 30, and the fourth what was
    // committed, 40. Function and subfunction are padded with zeros after Des, but with blanks
    // after Dio.
    QCOMPARE(
        annex02::publicationRecords(table.lines, QDate(2024, 1, 1), QDate(2024, 2, 29)),
        QStringList({
            u"02Des04004202402+000000000000100-000000000000010+000000000000015+000000000000040"_s + blanks,
            u"02Dio1 001202402+000000000000060+000000000000000+000000000000010+000000000000020"_s + blanks,
            u"02Dio4 004202402+000000000000050+000000000000000+000000000000010+000000000000020"_s + blanks,
            u"02ConSUPERAVIT      202402"_s + rest,
        }));
    // From the second bimester on the budget of 100 goes out as zeros, while its change of -10 is
    // still told.
    QCOMPARE(annex02::publicationRecords(table.lines, QDate(2024, 3, 1), QDate(2024, 4, 30)).first(),
             u"02Des04004202404+000000000000000-000000000000010+000000000000015+000000000000040"_s + blanks);
}

// No window is needed, so the guiless main will do. The moc file is included because the class
// with Q_OBJECT is declared in a source file.
QTEST_GUILESS_MAIN(Annex02OutputsTest)
#include "annex02_outputs_test.moc"
