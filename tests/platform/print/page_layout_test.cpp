/*
 * Lays out small reports made here, and the sample report, and checks where texts and rules fall
 * on the pages. layOut returns each page as a list of drawn texts and lines; the tests look up a
 * text by its exact wording and compare its page, place, width or size. The tests share no state,
 * so each can run alone.
 */
#include "platform/print/layout.h"
#include "platform/print/sample_report.h"

#include <QTest>

using namespace Qt::StringLiterals;

class LayoutTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyALargeGroupIsTorn();
    void aTitleStaysWithItsLines();
    void eachPageHasHeadingHeadsFooterAndItsNumber();
    // Qt Test calls this slot first and then runs the slot of the same name once per row.
    void noTextLeavesItsColumn_data();
    void noTextLeavesItsColumn();
    void printersReachEverything();
    void twelveMonthsFitALandscapePage();
    void aMergedHeadStandsOverItsParts();
    void commasStandUnderEachOther();
    void signaturesComeWithTheLastRows();
    void aSectionMayGoOnUnderTheOneBefore();
    void aNoticeNeedsNoColumns();
};

namespace {

// Gives the first text that matches exactly, or nullptr. The pointer leads into the page's own
// list, so the Pages must outlive it.
const DrawnText *findText(const Drawing &page, const QString &text)
{
    for (const DrawnText &drawn : page.texts()) {
        if (drawn.text == text)
            return &drawn;
    }
    return nullptr;
}

// Counts pages from 0; -1 means that the text is on none of them. For a text that recurs it tells
// the first page.
int pageOf(const Pages &pages, const QString &text)
{
    for (size_t i = 0; i < pages.pages.size(); ++i) {
        if (findText(pages.pages[i], text))
            return int(i);
    }
    return -1;
}

// Text and amount carry the same number, counted from 1, so two calls joined in one section repeat
// their texts.
Section lines(int count, int group = 0)
{
    Section section{.columns = {{u"ESPECIFICAÇÃO"_s, 3, Align::Left}, {u"VALOR"_s, 1}}};
    for (int i = 1; i <= count; ++i)
        section.rows.push_back({.cells = {{u"linha %1"_s.arg(i)}, amountCell(i)}, .group = group});
    return section;
}

// The vertical rules that pass beside a text.
std::vector<double> rulesBeside(const Drawing &page, const DrawnText &text)
{
    std::vector<double> places;
    for (const DrawnLine &rule : page.lines()) {
        const QLineF &line = rule.line;
        // Only a rule that crosses the height of the text's start counts, not one that merely ends
        // there. y1 is taken to be the upper end.
        if (line.dx() == 0 && line.y1() < text.start.y() && line.y2() > text.start.y())
            places.push_back(line.x1());
    }
    return places;
}

} // namespace

void LayoutTest::onlyALargeGroupIsTorn()
{
    const auto pageOfSecondGroup = [](int rows) {
        Section section = lines(60, 1);
        const Section second = lines(rows, 2);
        section.rows.insert(section.rows.end(), second.rows.begin(), second.rows.end());
        // Rows 0 to 59 are the first group, so index 60 opens the second. It needs a text of its
        // own, because "linha 1" stands in both groups and pageOf would find the earlier one.
        section.rows[60].cells[0].text = u"segundo grupo"_s;
        return pageOf(layOut({.sections = {section}}), u"segundo grupo"_s);
    };
    // After 60 rows, a group of 20 moves to the second page as a whole, while one of 40 begins on
    // the first.
    QCOMPARE(pageOfSecondGroup(20), 1);
    QCOMPARE(pageOfSecondGroup(40), 0);
}

void LayoutTest::aTitleStaysWithItsLines()
{
    // Each further row pushes the title one place down, so that a page end within this span meets
    // the title and its lines in different positions.
    for (int before = 50; before <= 75; ++before) {
        Section section = lines(before);
        for (const QString &text : {u"TAXAS"_s, u"  Polícia"_s, u"  Serviços"_s, u"OUTRAS"_s})
            section.rows.push_back({.cells = {{text}, amountCell(1)}});
        const Pages pages = layOut({.sections = {section}});
        QCOMPARE(pageOf(pages, u"TAXAS"_s), pageOf(pages, u"Serviços"_s));
    }
}

void LayoutTest::eachPageHasHeadingHeadsFooterAndItsNumber()
{
    const Report report = sampleReport();
    const Pages pages = layOut(report);

    QCOMPARE(pages.pages.size(), 3);
    for (int i = 0; i < 3; ++i) {
        const Drawing &page = pages.pages[i];
        QVERIFY(findText(page, u"PREFEITURA MUNICIPAL DE SÃO JOSÉ DA CONCEIÇÃO"_s));
        QVERIFY(findText(page, i < 2 ? u"RECEITAS REALIZADAS"_s : u"DESPESAS EMPENHADAS"_s));
        // Both sections of the sample carry the same footer, so the first section's text is
        // expected on the third page too.
        QVERIFY(findText(page, report.sections[0].footer[0].text));
        QVERIFY(findText(page, u"Página %1 de 3"_s.arg(i + 1)));
    }
}

void LayoutTest::noTextLeavesItsColumn_data()
{
    QTest::addColumn<double>("largest");
    QTest::newRow("small town") << 9'876'543.21;
    QTest::newRow("large town") << 98'765'432'109.87;
    QTest::newRow("more than any town has") << -9'876'543'210'987.65;
}

void LayoutTest::noTextLeavesItsColumn()
{
    QFETCH(double, largest);
    Report report = sampleReport();
    // Row 3 of the expense section gets the same amount in each amount column; its text cell has
    // no number and stays. The last column holds a zero, which must still count as a number for
    // the total of 10 below.
    for (Cell &cell : report.sections[1].rows[3].cells) {
        if (cell.number)
            cell = amountCell(largest);
    }

    const Pages pages = layOut(report);

    int amounts = 0;
    for (const Drawing &page : pages.pages) {
        for (const DrawnText &text : page.texts()) {
            amounts += text.text == amountCell(largest).text;
            for (const double rule : rulesBeside(page, text))
                QVERIFY2(rule <= text.start.x() || rule >= text.start.x() + text.width,
                         qPrintable(text.text));
        }
    }
    // Ten matches mean that the amounts were drawn in full, one per column, and not cut to fit.
    QCOMPARE(amounts, 10);
}

void LayoutTest::printersReachEverything()
{
    Report report = sampleReport();
    report.margins = {};
    const Pages pages = layOut(report);
    // 5 mm in points: 5 * 72 / 25.4 is about 14.17, less 0.01 for rounding. Texts must keep this
    // distance from the paper's edge although the report asks for no margins.
    const double edge = 5 * 72 / 25.4 - 0.01;
    const QRectF reached = QRectF({}, pages.size()).adjusted(edge, edge, -edge, -edge);
    for (const DrawnText &text : pages.pages[0].texts())
        QVERIFY2(reached.contains(text.area()), qPrintable(text.text));
}

void LayoutTest::twelveMonthsFitALandscapePage()
{
    const double largest = 999'999'999.99;
    Column months{.head = u"EVOLUÇÃO DA RECEITA REALIZADA NOS ÚLTIMOS 12 MESES"_s};
    for (int month = 1; month <= 12; ++month)
        months.parts.push_back({u"SET/2016"_s});
    months.parts.push_back({u"TOTAL\n(ÚLTIMOS\n12 MESES)"_s});
    Section section{.columns = {{u"ESPECIFICAÇÃO"_s, 6, Align::Left}, months, {u"PREVISÃO\nATUALIZADA"_s}},
                    .signatures = {{u"Ana"_s, u"Prefeita"_s, u"CPF"_s}}};
    for (int line = 0; line < 27; ++line) {
        Row row{.cells = {{u"   Outras Transferências Correntes"_s}}, .bold = line % 9 == 0};
        // Thirteen parts under the merged head and one column after it make 14 amounts per row.
        row.cells.insert(row.cells.end(), 14, amountCell(largest));
        section.rows.push_back(row);
    }

    const Pages pages = layOut({.paper = Paper::A4Landscape, .sections = {section}});

    QCOMPARE(pages.pages.size(), 1);
    for (const DrawnText &text : pages.pages[0].texts())
        QVERIFY2(text.points >= 6, qPrintable(u"%1: %2"_s.arg(text.text).arg(text.points)));
}

void LayoutTest::aMergedHeadStandsOverItsParts()
{
    const Pages pages = layOut(sampleReport());
    const Drawing &page = pages.pages[0];
    const DrawnText *merged = findText(page, u"RECEITAS REALIZADAS"_s);
    const DrawnText *first = findText(page, u"BIMESTRE"_s);
    // A head with line breaks is drawn as one text per line, so the second line is found alone.
    const DrawnText *last = findText(page, u"(c/a)"_s);
    QVERIFY(merged && first && last);

    // The nearest rule left of the first part and the nearest one right of the last enclose the
    // merged head, which must be centred between them.
    const std::vector<double> below = rulesBeside(page, *last);
    double left = 0;
    double right = 1e9;
    for (const double rule : below) {
        if (rule < first->start.x())
            left = std::max(left, rule);
        if (rule > last->start.x())
            right = std::min(right, rule);
    }
    QVERIFY(std::abs(merged->area().center().x() - (left + right) / 2) < 0.01);
    // The rules between the parts must stop below the merged head, not run through it.
    for (const double rule : rulesBeside(page, *merged))
        QVERIFY(rule <= left || rule >= right);
}

void LayoutTest::commasStandUnderEachOther()
{
    Section section = lines(2);
    section.rows[0].cells[1] = amountCell(1234.5, 2);
    section.rows[1].cells[1] = amountCell(77, 0);

    const Pages pages = layOut({.sections = {section}});

    const DrawnText *withCents = findText(pages.pages[0], u"1.234,50"_s);
    const DrawnText *whole = findText(pages.pages[0], u"77"_s);
    QVERIFY(withCents && whole);
    // Six digits and two half-wide signs make "1.234,50" 7 digits wide, of which ",50" takes 2.5.
    // The whole number must end that far left of the other's right edge.
    const double centsWidth = withCents->width * 2.5 / 7; // comma and point are half a digit wide
    QVERIFY(std::abs(whole->area().right() - (withCents->area().right() - centsWidth)) < 0.01);
}

void LayoutTest::signaturesComeWithTheLastRows()
{
    for (int rows = 50; rows <= 75; ++rows) {
        Section section = lines(rows);
        section.closing = {{u"Nota"_s}};
        section.signatures = {{u"Ana"_s, u"Prefeita"_s}, {u"Rui"_s, u"Contador"_s}};

        const Pages pages = layOut({.sections = {section}});

        const int signedPage = pageOf(pages, u"Ana"_s);
        QCOMPARE(signedPage, int(pages.pages.size()) - 1);
        QCOMPARE(pageOf(pages, u"linha %1"_s.arg(rows)), signedPage);
        QCOMPARE(pageOf(pages, u"linha %1"_s.arg(rows - 2)), signedPage);
        const Drawing &page = pages.pages[signedPage];
        // One arg fills both places of %1, since on the last page the number equals the page
        // count.
        const DrawnText *pageNumber = findText(page, u"Página %1 de %1"_s.arg(signedPage + 1));
        QVERIFY(pageNumber && findText(page, u"Contador"_s)->area().bottom() < pageNumber->area().top());
    }
}

void LayoutTest::aSectionMayGoOnUnderTheOneBefore()
{
    Section goal = lines(3);
    goal.heading = {{u"DISCRIMINAÇÃO DA META FISCAL"_s}};
    // The section may begin below the previous one if there is room; otherwise it moves to a new
    // page.
    goal.newPage = false;
    Section first = lines(5);
    first.heading = {{u"RESULTADO NOMINAL"_s}};

    QCOMPARE(layOut({.sections = {first, goal}}).pages.size(), 1);

    first = lines(62); // leaves too little room for the second table
    first.heading = {{u"RESULTADO NOMINAL"_s}};
    const Pages pages = layOut({.sections = {first, goal}});
    QCOMPARE(pages.pages.size(), 2);
    QVERIFY(!findText(pages.pages[0], u"DISCRIMINAÇÃO DA META FISCAL"_s));
    QVERIFY(findText(pages.pages[1], u"DISCRIMINAÇÃO DA META FISCAL"_s));
    // The page that the second section moved to also carries the heading of the first.
    QVERIFY(findText(pages.pages[1], u"RESULTADO NOMINAL"_s));
}

void LayoutTest::aNoticeNeedsNoColumns()
{
    const QString notice = u"Este Relatório deverá ser elaborado pelo Poder Executivo"_s;
    const Pages pages = layOut({.paper = Paper::Letter,
                                .sections = {{.heading = {{u"CÂMARA MUNICIPAL"_s, Align::Center, true}},
                                              .closing = {{.text = notice, .points = 10}}}}});

    QCOMPARE(pages.pages.size(), 1);
    QCOMPARE(pages.size(), QSizeF(612, 792));
    QVERIFY(findText(pages.pages[0], notice));
}

QTEST_MAIN(LayoutTest)
#include "page_layout_test.moc"
