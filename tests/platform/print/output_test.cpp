/*
 * Checks PDF files, printed pages and spreadsheets by reading them back with other programs:
 * pdfinfo, pdftotext and unzip, which have to be installed. For PDF and paper a Report first goes
 * through layOut, which makes Pages of it, while writeSpreadsheet takes the Report itself. The
 * checks then look for words, page counts, positions or pieces of XML in what those programs
 * print.
 */
#include "platform/base/errors.h"
#include "platform/print/pdf_file.h"
#include "platform/print/printer.h"
#include "platform/print/sample_report.h"
#include "platform/print/spreadsheet.h"
#include "support/full_disk.h"

#include <QPrinter>
#include <QProcess>
#include <QTemporaryDir>
#include <QTest>

using namespace Qt::StringLiterals;

class OutputTest : public QObject
{
    Q_OBJECT

private slots:
    void thePdfHoldsTextAuthorAndAllPages();
    void aFullDiskLeavesTheOlderFile();
    void printsThePagesAskedFor();
    void otherPaperHoldsTheWholePage_data();
    void otherPaperHoldsTheWholePage();
    void theSpreadsheetHoldsNumbersUnderMergedHeads();
    void aBroadFirstColumnLeavesRoomForAmounts();
    void tablesOnOneSheetAllFindRoom();
    void headsAboveOthersAreAsHighAsTheirText();

private:
    double inFirstSheet(const Report &report, const QString &pattern);

    // Shared by the tests and removed with the test object. A test writes its file anew before
    // reading it, so the order of the tests does not matter.
    QTemporaryDir m_folder;
};

namespace {

QString outputOf(const QString &program, const QStringList &arguments)
{
    QProcess process;
    process.start(program, arguments);
    // A program that is missing or fails only causes a warning, and the text returned is whatever
    // came out, possibly none. A check that something is absent therefore needs another one beside
    // it that something is present.
    if (!process.waitForFinished() || process.exitCode() != 0)
        qWarning() << program << process.errorString() << process.readAllStandardError();
    return QString::fromUtf8(process.readAllStandardOutput());
}

} // namespace

void OutputTest::thePdfHoldsTextAuthorAndAllPages()
{
    const QString file = m_folder.filePath(u"anexo.pdf"_s);
    // Parentheses enclose texts inside a PDF, and accents are beyond ASCII, so this author comes
    // back whole only if both are written properly.
    writePdf(layOut(sampleReport()), file, {.title = u"VELT"_s, .author = u"Fábrica (São João)"_s});

    const QString properties = outputOf(u"pdfinfo"_s, {file});
    QVERIFY(properties.contains(QRegularExpression(u"Title: +VELT\n"_s)));
    QVERIFY(properties.contains(QRegularExpression(u"Author: +Fábrica \\(São João\\)\n"_s)));
    QVERIFY(properties.contains(QRegularExpression(u"Pages: +3\n"_s)));
    const QString text = outputOf(u"pdftotext"_s, {u"-layout"_s, file, u"-"_s});
    QVERIFY(text.contains(u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s));
    QVERIFY(text.contains(u"187.654.321,09"_s));
}

void OutputTest::aFullDiskLeavesTheOlderFile()
{
    // Laid out before the disk is full, so that only the writing can fail.
    const Pages pages = layOut(sampleReport());
    QTemporaryDir folder;
    const QString name = folder.filePath(u"anexo.pdf"_s);
    QFile file(name);
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write("older") == 5);
    file.close();
    {
        const FullDisk full(100);
        QVERIFY_THROWS_EXCEPTION(Error, writePdf(pages, name, {}));
    }
    QVERIFY(file.open(QIODevice::ReadOnly));
    QCOMPARE(file.readAll(), "older");
    // The older file must be the only one left, without a half-written one beside it.
    QCOMPARE(QDir(folder.path()).entryList(QDir::Files).size(), 1);
    QVERIFY_THROWS_EXCEPTION(Error, writePdf(pages, folder.filePath(u"missing/anexo.pdf"_s), {}));
}

void OutputTest::printsThePagesAskedFor()
{
    QPrinter printer(QPrinter::HighResolution);
    // Printing into a PDF file needs no real printer and lets the pages be read back.
    printer.setOutputFormat(QPrinter::PdfFormat);
    printer.setOutputFileName(m_folder.filePath(u"printed.pdf"_s));
    printer.setFromTo(2, 3);
    printer.setPrintRange(QPrinter::PageRange);
    printPages(printer, layOut(sampleReport()), 0);

    const QString text = outputOf(u"pdftotext"_s, {printer.outputFileName(), u"-"_s});
    // Page 1 was not asked for. The pages that were keep their own numbers and the total of 3.
    QVERIFY(!text.contains(u"Página 1 de 3"_s));
    QVERIFY(text.contains(u"Página 2 de 3"_s));
    QVERIFY(text.contains(u"Página 3 de 3"_s));
}

void OutputTest::otherPaperHoldsTheWholePage_data()
{
    QTest::addColumn<Paper>("report");
    QTest::addColumn<QPageSize::PageSizeId>("paper");
    // Letter measures 215.9 by 279.4 mm and A4 210 by 297 mm. Upright, Letter lacks height; lying,
    // it lacks width. Pages printed at full size would lose words at a different edge in each
    // case.
    QTest::newRow("Letter is shorter than A4") << Paper::A4Portrait << QPageSize::Letter;
    QTest::newRow("and lying narrower") << Paper::A4Landscape << QPageSize::Letter;
}

void OutputTest::otherPaperHoldsTheWholePage()
{
    QFETCH(Paper, report);
    QFETCH(QPageSize::PageSizeId, paper);
    Report sample = sampleReport();
    sample.paper = report;
    const Pages pages = layOut(sample);
    // The words that stand on the paper, a cut one among them.
    const auto wordsOn = [&](const QPageSize &size) {
        QPrinter printer(QPrinter::HighResolution);
        printer.setOutputFormat(QPrinter::PdfFormat);
        printer.setOutputFileName(m_folder.filePath(u"other.pdf"_s));
        printer.setPageSize(size);
        printPages(printer, pages, 0);
        // Read after printing, so it describes the sheet that was really used, and in points, the
        // unit in which pdftotext gives its boxes.
        const QRectF sheet = printer.pageLayout().fullRect(QPageLayout::Point);
        static const QRegularExpression word(
            u"<word xMin=\"(.+)\" yMin=\"(.+)\" xMax=\"(.+)\" yMax=\"(.+)\">(.*)</word>"_s);
        QStringList words;
        for (const auto &found :
             word.globalMatch(outputOf(u"pdftotext"_s, {u"-bbox"_s, printer.outputFileName(), u"-"_s}))) {
            const auto side = [&found](int number) { return found.captured(number).toDouble(); };
            const QRectF place(QPointF(side(1), side(2)), QPointF(side(3), side(4)));
            // A word that reaches over an edge is replaced by "cut", which makes the list differ
            // from the whole one even though pdftotext still finds the word.
            words << (sheet.contains(place) ? found.captured(5) : u"cut"_s);
        }
        // Only the words themselves are compared, not the order in which pdftotext finds them on
        // another paper.
        words.sort();
        return words;
    };
    const QStringList whole = wordsOn(pages.paper.pageSize());
    // Makes sure that the list to compare with is worth something: two empty lists would be equal
    // as well.
    QVERIFY(whole.size() > 100 && !whole.contains(u"cut"_s));
    QCOMPARE(wordsOn(QPageSize(paper)), whole);
}

void OutputTest::theSpreadsheetHoldsNumbersUnderMergedHeads()
{
    const QString file = m_folder.filePath(u"anexo.xlsx"_s);
    writeSpreadsheet(sampleReport(), file);

    const QString workbook = outputOf(u"unzip"_s, {u"-p"_s, file, u"xl/workbook.xml"_s});
    QVERIFY(workbook.contains(u"name=\"RECEITAS\""_s) && workbook.contains(u"name=\"DESPESAS\""_s));
    // Seven lines of heading, then heads on rows 8 and 9: RECEITAS REALIZADAS stands over columns D to G.
    const QString sheet = outputOf(u"unzip"_s, {u"-p"_s, file, u"xl/worksheets/sheet1.xml"_s});
    // Row 8 holds the upper heads and row 9 their parts. A head without parts covers both rows, as
    // A8:A9 does.
    QVERIFY(sheet.contains(u"<mergeCell ref=\"D8:G8\"/>"_s));
    QVERIFY(sheet.contains(u"<mergeCell ref=\"A8:A9\"/>"_s));
    // Nine rows stay in view, seven of heading and two of heads, so the part that scrolls begins
    // at B10.
    QVERIFY(sheet.contains(u"<pane xSplit=\"1\" ySplit=\"9\" topLeftCell=\"B10\""_s)); // stay in view
    // The amount has to be a number in <v> and not a text. The pattern leaves the end open, as
    // more digits may follow 187654321.09.
    QVERIFY(sheet.contains(QRegularExpression(u"<c r=\"B10\" s=\"\\d+\"><v>187654321.09"_s)));
    const QString styles = outputOf(u"unzip"_s, {u"-p"_s, file, u"xl/styles.xml"_s});
    // The separators come from the cell's format, while the cell itself holds the bare number.
    QVERIFY(styles.contains(u"formatCode=\"#,##0.00\""_s));
}

// The number that the pattern captures in the spreadsheet's text.
double OutputTest::inFirstSheet(const Report &report, const QString &pattern)
{
    const QString file = m_folder.filePath(u"tabelas.xlsx"_s);
    writeSpreadsheet(report, file);
    const QString sheet = outputOf(u"unzip"_s, {u"-p"_s, file, u"xl/worksheets/sheet1.xml"_s});
    // If nothing matches, the captured text is empty and the result is 0.
    return QRegularExpression(pattern).match(sheet).captured(1).toDouble();
}

void OutputTest::aBroadFirstColumnLeavesRoomForAmounts()
{
    // The first column asks for a width of 90, and the second holds a long amount without asking
    // for any width.
    const Section table{.columns = {{.head = u"A"_s, .width = 90, .align = Align::Left}, {.head = u"B"_s}},
                        .rows = {{.cells = {{u"x"_s}, amountCell(187654321.09)}}}};
    // The width written to the sheet must stay below 52, well short of the 90 asked for.
    QVERIFY(inFirstSheet({.title = u"T"_s, .sections = {table}},
                         u"<col min=\"1\" max=\"1\" width=\"([\\d.]+)"_s) < 52);
}

// The second table has a broad amount where the first one has a share.
void OutputTest::tablesOnOneSheetAllFindRoom()
{
    const auto table = [](double amount) {
        return Section{
            .columns = {{.head = u"A"_s, .width = 80, .align = Align::Left}, {.head = u"B"_s, .width = 4}},
            .rows = {{.cells = {{u"x"_s}, amountCell(amount)}}},
            .newPage = false};
    };
    const auto secondColumn = [&](const std::vector<Section> &sections) {
        return inFirstSheet({.title = u"T"_s, .sections = sections},
                            u"<col min=\"2\" max=\"2\" width=\"([\\d.]+)"_s);
    };
    const double broad = secondColumn({table(187654321.09)});
    QVERIFY(broad > secondColumn({table(5)}));
    // A sheet has one width for each column, so the broader need wins: with both tables the second
    // column is as wide as for the long amount alone.
    QCOMPARE(secondColumn({table(5), table(187654321.09)}), broad);
}

void OutputTest::headsAboveOthersAreAsHighAsTheirText()
{
    const auto upperHeight = [&](const QString &head) {
        const Section table{.columns = {{.head = head, .parts = {{.head = u"A"_s}, {.head = u"B"_s}}}}};
        // A head with two parts spans two columns. Spreadsheet programs do not fit a row's height
        // to merged cells, so the height has to stand in the file as ht.
        return inFirstSheet({.title = u"T"_s, .sections = {table}}, u"<row r=\"1\"[^>]* ht=\"([\\d.]+)"_s);
    };
    // Rules out the 0 that a missing height would give, which would also make the comparison below
    // meaningless.
    QVERIFY(upperHeight(u"SALDO"_s) > 0);
    // Three lines of text need more than twice the height of one.
    QVERIFY(upperHeight(u"SALDO\nINICIAL\nE FINAL"_s) > 2 * upperHeight(u"SALDO"_s));
}

QTEST_MAIN(OutputTest)
#include "output_test.moc"
