/*
 * Checks that the amounts of the personnel expense reach the right cell or record of three
 * recipients. Except for the twelve months, the tests start from numberedLines, whose amounts
 * reveal the line they came from, so a cell that took the wrong line shows it. The functions under
 * test return cells, applyTo writes them into a PaperWorkbook, and the tests read them back as
 * text. The publisher's records come as strings instead.
 */
#include "entry/datasets/anx1_dp.h"
#include "platform/data/cursor.h"
#include "rgf/annex01/outputs/publication.h"
#include "rgf/annex01/outputs/siconfi.h"
#include "rgf/annex01/outputs/tce_ma.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

// What the Treasury, the court of Maranhão and the publisher get of the personnel expense.
class Rgf01OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasurysSheetKeepsItsLimits();
    void maranhaoHasASheetForLargeTowns();
    void maranhaoGetsTwelveMonths();
    void thePublisherGetsTheLinesWithACode();
};

namespace {

// Each line has its own number as its total, a tenth of it unpaid and its number and a half as its share.
Table numberedLines(const PersonnelEntity &entity = {.state = u"GO"_s})
{
    Table lines(anx1DadosFields());
    Conteudo_Anx1_DP(lines, entity);
    for (const int row : lines.rows()) {
        const double number = lines.amount(row, u"SEQ");
        lines.set(row, u"TOTAL", number + 0.004);
        lines.set(row, u"RESTOS", number / 10);
        lines.set(row, u"PREV_ATUAL", number + 0.5);
    }
    return lines;
}

} // namespace

void Rgf01OutputsTest::theTreasurysSheetKeepsItsLimits()
{
    PaperWorkbook sheet;
    rgf01::siconfiCells(numberedLines()).applyTo(sheet);
    QCOMPARE(sheet.row(22), u"B22=2.004 C22=0.2"_s);
    QCOMPARE(sheet.row(24), u"B24=4.004 C24=0.4"_s);
    QCOMPARE(sheet.row(25), u""_s); // a total of the sheet
    QCOMPARE(sheet.row(29), u"B29=9.004 C29=0.9"_s);
    QCOMPARE(sheet.row(39), u"B39=50.004"_s);
    QCOMPARE(sheet.row(40), u"B40=60.004 C40=60.5"_s);
    QCOMPARE(sheet.row(41), u"B41=70 C41=70.5"_s);
    QCOMPARE(sheet.row(42), u"B42==ROUND(B41*0.95,2) C42=80.5"_s);
    QCOMPARE(sheet.row(43), u"B43==ROUND(B41*0.90,2) C43=90.5"_s);
    QCOMPARE(sheet.row(63), u"B63=0 C63=0 D63=0 E63=0 F63=0 G63=0 H63=0 I63=0 J63=0"_s);

    // 54 % of 9,000,000.25: the nearest double lies below the half cent that the page rounds up.
    Table cents = numberedLines();
    cents.set(lineRow(cents, 70), u"TOTAL", 4860000.135);
    PaperWorkbook rounded;
    rgf01::siconfiCells(cents).applyTo(rounded);
    QVERIFY(rounded.row(41).startsWith("B41=4860000.14 "_L1));

    PaperWorkbook ofChamber; // whose line 10 stands with line 9
    rgf01::siconfiCells(inOrder(numberedLines({u"GO"_s, true, true}), u"SEQ"_s)).applyTo(ofChamber);
    QCOMPARE(ofChamber.row(29), u"B29=19.008 C29=1.9"_s);
}

void Rgf01OutputsTest::maranhaoHasASheetForLargeTowns()
{
    const auto filled = [](const rgf01::TceMaSheet &options) {
        PaperWorkbook sheet;
        sheet.cells[u"G16"_s] = 5.55; // of December
        rgf01::tceMaCells(numberedLines(), options).applyTo(sheet);
        QStringList cells;
        for (const auto &[cell, value] : sheet.cells.asKeyValueRange())
            cells << cell + u'=' + value.toString();
        return cells.join(u' ');
    };
    QCOMPARE(filled({true, false, u"FONTE"_s}),
             u"A36=FONTE F19=2.004 F20=3.004 F21=4.004 F23=6.004 F24=7.004 F25=8.004 F26=9.004 F31=50.004 "
             "G16=5.55 G19=0.2 G20=0.3 G21=0.4 G23=0.6 G24=0.7 G25=0.8 G26=0.9"_s);
    // The same lines stand three rows higher here. With both flags false no G cell remains, not
    // even the 5.55 set before.
    QCOMPARE(filled({false, false, u"FONTE"_s}),
             u"A33=FONTE F16=2.004 F17=3.004 F18=4.004 F20=6.004 F21=7.004 F22=8.004 F23=9.004 F28=50.004"_s);
    QVERIFY(filled({false, true, u"FONTE"_s}).contains(" G16=0.2 "_L1));
}

void Rgf01OutputsTest::maranhaoGetsTwelveMonths()
{
    Table months({{u"linhama"_s, FieldType::Integer},
                  {u"Total"_s, FieldType::Float},
                  {u"valorRP"_s, FieldType::Float}});
    for (int month = 2; month <= 13; ++month)
        months.addField({u"valor%1"_s.arg(month, 2, 10, '0'_L1), FieldType::Float});
    const int active = months.append({{u"linhama", 18}, {u"Total", 78}, {u"valorRP", 9}});
    // valor02 gets 1 and valor13 gets 12, which add up to the 78 in Total, so column B has to show
    // 1 and column M 12.
    for (int month = 2; month <= 13; ++month)
        months.set(active, u"valor%1"_s.arg(month, 2, 10, '0'_L1), month - 1);
    // linhama is the row of the sheet. Row 30 takes its Total into column F, while row 31 stays
    // empty despite its 2000.
    months.append({{u"linhama", 30}, {u"Total", 1000}});
    months.append({{u"linhama", 31}, {u"Total", 2000}});

    PaperWorkbook march;
    march.cells[u"O18"_s] = 5.55; // of December
    rgf01::tceMaMonthCells(months, false).applyTo(march);
    // O18 is missing because the false flag clears the 5.55; with true the same cell takes
    // valorRP.
    QCOMPARE(march.row(18), u"B18=1 C18=2 D18=3 E18=4 F18=5 G18=6 H18=7 I18=8 J18=9 K18=10 L18=11 M18=12"_s);
    QCOMPARE(march.row(30), u"F30=1000"_s);
    QCOMPARE(march.row(31), u""_s);
    PaperWorkbook december;
    rgf01::tceMaMonthCells(months, true).applyTo(december);
    QVERIFY(december.row(18).endsWith(" O18=9"_L1));
}

void Rgf01OutputsTest::thePublisherGetsTheLinesWithACode()
{
    const QStringList town = rgf01::publicationRecords(numberedLines(), false, {2016, 12, 31});
    QCOMPARE(town.size(), 8);
    QVERIFY(town.front().startsWith("01DESPESS-ATIVO201612+000000000000000+"_L1));
    QCOMPARE(town.front().size(), 69);
    // Seven blanks pad DESRCL to the thirteen characters of DESPESS-ATIVO, so the period starts at
    // the same place in both records.
    QVERIFY(town.back().startsWith("01DESRCL       2016"_L1));
    const QString chamber =
        rgf01::publicationRecords(numberedLines({u"GO"_s, true}), true, {2016, 12, 31}).join(u'\n');
    QVERIFY(chamber.startsWith("01DCA"_L1));
    QCOMPARE(chamber.count("INATRECVIN"_L1), 1);
}

QTEST_GUILESS_MAIN(Rgf01OutputsTest)
#include "rgf01_outputs_test.moc"
