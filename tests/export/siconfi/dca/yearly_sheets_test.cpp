/*
 * Checks which cells the yearly sheets are given, working on rows made up in memory. A Paper holds
 * such rows with the YearlySheet they belong to; its fill() passes them and coded amounts to
 * yearlyCells(), then applies the resulting changes to an emptied PaperWorkbook. The tests compare
 * text such as "B21=10.25 C21=1" with what arrived there, so a cell missing from the text was not
 * written. The financial position and the year check go round fill() and use writePosition() and
 * YearlyWorkbook directly.
 */
#include "export/siconfi/dca/yearly_workbook.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

// What comes into the cells of a sheet, without a spreadsheet program.
class YearlySheetsTest : public QObject
{
    Q_OBJECT

private slots:
    void aRowTakesWhatBelongsToItsCode_data();
    void aRowTakesWhatBelongsToItsCode();
    void nothingThatTheSheetHoldsIsChanged();
    void expenseBetweenEntitiesHasOneRow();
    void deductionsFindTheirColumns_data();
    void deductionsFindTheirColumns();
    void someRowsAreNeverWritten();
    void theFinancialPositionOf2015HasAResult();
    void aWorkbookOfAnotherYearIsRefused();
};

namespace {

const YearlySheet &sheet(QStringView annex)
{
    return *std::ranges::find(yearlySheets(), annex, &YearlySheet::annex);
}

// A sheet whose rows begin with the first one that takes amounts, each as "title|B|C".
struct Paper
{
    Paper(const YearlySheet &filled, const QStringList &rows, const QString &heads = {})
        : of(filled)
    {
        // contents counts from 0, the sheet from 1. With firstRow 21 there are 19 blank rows, then
        // the heads at index 19, which is row 20, and the first title at index 20, which is row
        // 21.
        contents.resize(of.firstRow - 2, QStringList(8));
        for (const QString &row : QStringList(u"Contas|"_s + heads) + rows) {
            contents.push_back(row.split(u'|'));
            // A line may give fewer cells than the sheet has; the others become empty text.
            contents.back().resize(8);
        }
    }

    void fill(const CodedAmounts &amounts, int exercise = 2016)
    {
        cells = yearlyCells(of, exercise, contents, amounts);
        // Emptied first, so that the paper shows this filling and nothing of an earlier one.
        workbook.cells.clear();
        cells.changes.applyTo(workbook);
    }

    QString row(int number) const { return workbook.row(of.firstRow + number); }

    const YearlySheet &of;
    std::vector<QStringList> contents;
    YearlyCells cells;
    PaperWorkbook workbook;
};

} // namespace

void YearlySheetsTest::aRowTakesWhatBelongsToItsCode_data()
{
    QTest::addColumn<QString>("annex");
    QTest::addColumn<QString>("title");
    QTest::addColumn<QString>("row");
    QTest::newRow("its own code") << u"I-D"_s << u"3.1.90.11.00.00 - Vencimentos"_s
                                  << u"B21=10.25 C21=1 D21=0 E21=0 F21=0"_s;
    // Both expense amounts lie below 3.1.90, hence 10.25 + 2.5 = 12.75.
    QTest::newRow("and those below") << u"I-D"_s << u"3.1.90.00.00.00 - Aplicações"_s
                                     << u"B21=12.75 C21=1 D21=0 E21=0 F21=0"_s;
    // 3.1.9 is no parent of 3.1.90 although the text begins alike: codes match group by group
    // between the dots.
    QTest::newRow("by whole groups") << u"I-D"_s << u"3.1.9 - Nada"_s << u"B21=0 C21=0 D21=0 E21=0 F21=0"_s;
    QTest::newRow("fewer groups") << u"I-D"_s << u"3.1.90.11.00 - Vencimentos"_s
                                  << u"B21=10.25 C21=1 D21=0 E21=0 F21=0"_s;
    QTest::newRow("taken away") << u"I-D"_s << u"3.1.90.13.00.00 - (-) Encargos"_s
                                << u"B21=-2.5 C21=0 D21=0 E21=0 F21=0"_s;
    // A title without a code still gets zeros; its cells are not left blank.
    QTest::newRow("no code") << u"I-D"_s << u"Total"_s << u"B21=0 C21=0 D21=0 E21=0 F21=0"_s;
    // Code 10 takes the 7 of 10.301 but not the 3 of FU10, which has a row of its own.
    QTest::newRow("a function") << u"I-E"_s << u"10 - Saúde"_s << u"B20=7 C20=0 D20=0 E20=0 F20=0"_s;
    QTest::newRow("its other subfunctions")
        << u"I-E"_s << u"FU10 - Demais Subfunções"_s << u"B20=3 C20=0 D20=0 E20=0 F20=0"_s;
    // In I-F the (-) does not turn the sign, so 10.25 stays positive.
    QTest::newRow("cancelled, whatever the title")
        << u"I-F"_s << u"3.1.90.11.00.00 - (-) x"_s << u"B21=10.25 C21=1 D21=0 E21=0"_s;
}

void YearlySheetsTest::aRowTakesWhatBelongsToItsCode()
{
    QFETCH(const QString, annex);
    QFETCH(const QString, title);
    CodedAmounts amounts;
    amounts.add(u"3.1.90.11.00.00"_s, {10.25, 1});
    amounts.add(u"3.1.90.13.00.00"_s, {2.5});
    amounts.add(u"10.301"_s, {7});
    amounts.add(u"FU10"_s, {3});
    Paper paper(sheet(annex), {title});
    paper.fill(amounts);
    QTEST(paper.row(0), "row");
}

void YearlySheetsTest::nothingThatTheSheetHoldsIsChanged()
{
    CodedAmounts amounts;
    amounts.add(u"1.1.1"_s, {100, 20, 3});
    amounts.add(u"1.1.2"_s, {50});
    amounts.add(u"1.2"_s, {8});
    // The rows land on 21 to 25. Row 21 has a formula in B, row 22 one in C, row 23 a typed 7 and
    // row 24 no title, which leaves 1.2 below the end.
    Paper paper(sheet(u"I-C"),
                {u"1.0 - Receitas|=B22+B23"_s, u"1.1.1 - Impostos||=1+1"_s, u"1.1.2 - Taxas|7"_s, u""_s,
                 u"1.2 - Depois"_s},
                u"Brutas|FUNDEB|Outras Deduções"_s);
    paper.fill(amounts);
    // B22 and D22 are the two. A formula or a typed value in B closes its whole row, while the
    // formula in C22 keeps just its own cell.
    QCOMPARE(paper.workbook.cells.size(), 2);
    QCOMPARE(paper.row(1), u"B22=100 D22=3"_s);
    QCOMPARE(paper.cells.written, 1);
    QCOMPARE(paper.cells.kept, 1);
    QCOMPARE(paper.cells.withoutPlace, QStringList{u"1.2"_s}); // an empty title ends the sheet
}

void YearlySheetsTest::expenseBetweenEntitiesHasOneRow()
{
    CodedAmounts amounts;
    amounts.add(RelatedAmounts::intraBudget.toString(), {30, 20});
    Paper paper(sheet(u"I-G"), {u"Despesas (Exceto Intraorçamentárias)|=B23"_s,
                                u"Despesas (Intraorçamentárias)"_s, u"Outras Intra"_s});
    paper.fill(amounts);
    // The amounts have a key instead of an account code and find their row by its title. Row 20
    // says "Exceto" and row 22 merely sounds alike.
    QCOMPARE(paper.row(1), u"B21=30 C21=20 D21=0 E21=0"_s);
    QCOMPARE(paper.row(2), u"B22=0 C22=0 D22=0 E22=0"_s);
    QVERIFY(paper.cells.withoutPlace.isEmpty());
}

void YearlySheetsTest::deductionsFindTheirColumns_data()
{
    QTest::addColumn<QString>("heads");
    QTest::addColumn<QString>("row");
    QTest::addColumn<QStringList>("withoutPlace");
    QTest::newRow("both") << u"Receitas|Deduções - FUNDEB|Outras Deduções da Receita"_s
                          << u"B21=100 C21=20 D21=3"_s << QStringList();
    QTest::newRow("in another order")
        << u"Receitas|Outras deduções|Deduções - Fundeb"_s << u"B21=100 C21=3 D21=20"_s << QStringList();
    // Without heads the 20 for FUNDEB still goes to C, but the 3 has no column and is reported
    // instead of being added elsewhere.
    QTest::newRow("without heads") << QString() << u"B21=100 C21=20"_s << QStringList{u"outras deduções"_s};
}

void YearlySheetsTest::deductionsFindTheirColumns()
{
    QFETCH(const QString, heads);
    CodedAmounts amounts;
    amounts.add(u"1.7.2.1"_s, {100, 20, 3});
    Paper paper(sheet(u"I-C"), {u"1.7 - Transferências"_s}, heads);
    paper.fill(amounts);
    QTEST(paper.row(0), "row");
    QTEST(paper.cells.withoutPlace, "withoutPlace");
}

void YearlySheetsTest::someRowsAreNeverWritten()
{
    // Enough titled rows to reach past 720, so a blank row found below was passed over and is not
    // the end of the sheet.
    const QStringList rows(760, u"1 - Ativo"_s);
    const auto untouched = [&](QStringView annex, int exercise) {
        Paper paper(sheet(annex), rows);
        // Open rows get zeros even without amounts, which is why an empty row text means a closed
        // row.
        paper.fill({}, exercise);
        QStringList closed;
        for (int row = paper.of.firstRow; row <= 720; ++row) {
            if (paper.workbook.row(row).isEmpty())
                closed << QString::number(row);
        }
        return closed.join(u' ');
    };
    QCOMPARE(untouched(u"I-AB", 2015), u"293 294 695 696 702 703 714 715 716 717 718 719 720"_s);
    QCOMPARE(untouched(u"I-AB", 2016), u"291 292 698 699 705 706 717 718 719 720"_s);
    QCOMPARE(untouched(u"I-G", 2016), u"415 416 696 697"_s);
    QCOMPARE(untouched(u"I-HI", 2015), u"415 416 696 697"_s);
    QCOMPARE(untouched(u"I-HI", 2016), u"438 439"_s); // and 733, 734
    QCOMPARE(untouched(u"I-D", 2016), QString());
}

void YearlySheetsTest::theFinancialPositionOf2015HasAResult()
{
    // The result of 2015 is the first two less the last two: 100.10 + 50 - 30.05 - 20 = 100.05.
    const FinancialPosition position{100.10, 50, 30.05, 20};
    Paper paper(balanceSheet(), QStringList(700, u"Linha"_s));
    const auto written = [&](int exercise) {
        YearlyCells cells;
        writePosition(cells, exercise, paper.contents, position);
        paper.workbook.cells.clear();
        cells.changes.applyTo(paper.workbook);
        QStringList rows;
        for (int row = 697; row <= 704; ++row)
            rows << paper.workbook.row(row);
        // Rows without a change give empty text; simplified() removes the blanks they leave.
        return rows.join(u' ').simplified();
    };
    QCOMPARE(written(2015), u"B697=100.1 B698=50 B699=30.05 B700=20 B701=100.05"_s);
    QCOMPARE(written(2016), u"B700=100.1 B701=50 B702=30.05 B703=20"_s);
    paper.contents[697][1] = u"=B1"_s;
    paper.contents[698][1] = u"10"_s; // typed
    // Rows 698 and 699 keep what they hold, and the typed 10 counts in place of 30.05: 100.10 + 50
    // - 10 - 20 = 120.10.
    QCOMPARE(written(2015), u"B697=100.1 B700=20 B701=120.1"_s);
}

void YearlySheetsTest::aWorkbookOfAnotherYearIsRefused()
{
    const auto read = [](const QString &head, int exercise) {
        auto workbook = std::make_unique<PaperWorkbook>();
        // The year is looked for while the object is being made, so constructing it is the whole
        // test. A heading without a year passes.
        workbook->cells[u"A5"_s] = head;
        Progress progress;
        YearlyWorkbook(std::move(workbook), {.exercise = exercise, .followsChart = true}, progress,
                       [](const QString &) {});
    };
    QVERIFY_THROWS_EXCEPTION(Error, read(u"Exercício: 2015"_s, 2016));
    read(u"Exercício: 2015"_s, 2015);
    read(u"Município de Exemplo"_s, 2016);
}

QTEST_GUILESS_MAIN(YearlySheetsTest)
#include "yearly_sheets_test.moc"
