/*
 * Checks the table that carriedOver builds from a sample town's year, and then what its readers
 * take from it: the Treasury's cells, a court's cells and the publication records. A PaperWorkbook
 * collects the cells by address, so whole rows can be compared as text. Each test has its own
 * SampleTown and must change its database before calling linesUntil, because the lines are worked
 * out in that call.
 */
#include "platform/data/cursor.h"
#include "rreo/annex07/carried_over.h"
#include "rreo/annex07/outputs/publication.h"
#include "rreo/annex07/outputs/siconfi.h"
#include "rreo/annex07/outputs/tce_ma.h"
#include "support/paper_workbook.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

class CarriedOverTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void describesItsLines();
    void nothingCarriedOverLeavesTheTotals();
    void everyCommitmentHasItsPlace();
    void itsReadersGetTheirCells();
    void aPowerWithoutCommitmentsKeepsWhatWasTyped();
};

namespace {

// The period stays "6" whatever the date, so calls on equal books differ by their last day alone.
Table linesUntil(QDate last, SampleTown &town)
{
    Progress progress;
    return carriedOver(town.workingYear(), last, u"6"_s, progress);
}

} // namespace

void CarriedOverTest::agreesWithTheBooks_data()
{
    QTest::addColumn<QDate>("last");
    // The row's tag is also the name of the books that agreesWithTheBooks compares with. Renaming
    // a row without its books would break the test.
    QTest::newRow("annex07_bimester1") << QDate(2016, 2, 29);
    QTest::newRow("annex07_bimester6") << QDate(2016, 12, 31);
}

void CarriedOverTest::agreesWithTheBooks()
{
    QFETCH(QDate, last);
    SampleTown town;
    QCOMPARE(differencesFromBooks(linesUntil(last, town), QString::fromLatin1(QTest::currentDataTag())),
             QString());
}

// The order is that of the page; the courts know powers and organs by their codes.
void CarriedOverTest::describesItsLines()
{
    SampleTown town;
    const Table lines = linesUntil({2016, 12, 31}, town);
    QStringList texts;
    for (const int row : lines.rows())
        texts << QStringList{lines.text(row, u"NOME"), lines.text(row, u"LINHAMA"),
                             lines.text(row, u"TIPOENTIDADE"), lines.text(row, u"SIGAPLRF_RO"),
                             lines.text(row, u"SIGAPLRF_RO_NPROC")}
                     .join(u'|');
    // A text is NOME|LINHAMA|TIPOENTIDADE and the two codes, processed and unprocessed, which
    // differ here in their eighth digit, 1 or 2. Lines of an organ carry a type, L or E, and their
    // codes end in power and organ: health, organ 04 of power 02, ends in 0204. Lines that sum up
    // have an empty type.
    QCOMPARE(texts.first(9),
             QStringList(
                 {u"RESTOS A PAGAR (EXCETO INTRA-ORÇAMENTÁRIOS) (I)|0||0109010101000000|0109010201000000"_s,
                  u"PODER LEGISLATIVO(exceto Intra-Orçam.)-(I)|20||0109010101020000|0109010201020000"_s,
                  u"  CÂMARA MUNICIPAL|18|L|0109010101020101|0109010201020101"_s,
                  u"PODER EXECUTIVO(exceto Intra-Orçam.)-(I)|18||0109010101010000|0109010201010000"_s,
                  u"  SECRETARIA DE FINANÇAS|18|E|0109010101010202|0109010201010202"_s,
                  u"  SECRETARIA DE EDUCAÇÃO|18|E|0109010101010203|0109010201010203"_s,
                  u"  SECRETARIA DE SAÚDE|18|E|0109010101010204|0109010201010204"_s,
                  u"  SECRETARIA DE OBRAS|18|E|0109010101010205|0109010201010205"_s,
                  u"RESTOS A PAGAR (INTRA-ORÇAMENTÁRIOS) (II)|26||0109010102000000|0109010202000000"_s}));
    QCOMPARE(texts[10], u"PODER EXECUTIVO(Intra-Orçam.)-(II)|0||0000000000000000|0000000000000000"_s);
    // The second code of the grand total breaks the pattern: it has 0306 where the first has 0300,
    // so it can't be derived by changing the eighth digit.
    QCOMPARE(texts.last(), u"TOTAL (III) = (I+II)|0||0109010103000000|0109010203060000"_s);
}

void CarriedOverTest::nothingCarriedOverLeavesTheTotals()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE DESPES SET CODLO_ANT = NULL"_s);
    const Table lines = linesUntil({2016, 12, 31}, town);
    QCOMPARE(lines.count(), 3);
    // Without commitments the total is a number, 0.0, and not null.
    QCOMPARE(lines.value(2, u"SALDO_TOTAL"), QVariant(0.0));
}

// The secretary of health is gone, the unprocessed lines of the budget aren't marked, and 100.35 were taken
// back without saying of what. All of it stands with its power, in the Treasury's rows too.
void CarriedOverTest::everyCommitmentHasItsPlace()
{
    SampleTown town;
    for (const QString &statement : {u"DELETE FROM TABORGAO WHERE PODER = '02' AND ORGAO = '04'"_s,
                                     u"UPDATE DESDIS SET RPROC = NULL WHERE FICHA = 8001"_s,
                                     u"UPDATE DESDIS SET RPROC = '' WHERE FICHA = 8003"_s,
                                     u"INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, DATAE, VADEM)"
                                     " VALUES (90001, 8011, 8001, '2016-10-03', -100.35)"_s})
        town.workingYear().execute(statement);
    // The annulment is dated 3 October, inside the period, and points to 8011 through PKEMPA but
    // has neither unit nor category. It must still reach the executive's row: K goes from -4000 to
    // -4100.35, L from 6000 to 5899.65 and M from 9000 to 8899.65. The other cells stay as in
    // itsReadersGetTheirCells, although two budget lines lost their RPROC mark and the organ is
    // gone.
    const Table lines = linesUntil({2016, 12, 31}, town);
    PaperWorkbook treasury;
    annex07::siconfiCells(lines).applyTo(treasury);
    QCOMPARE(treasury.row(23), u"B23=0 C23=18000 D23=15000 E23=0 F23=3000 G23=9000 H23=42000 I23=41000 "
                               "J23=41000 K23=-4100.35 L23=5899.65 M23=8899.65"_s);
    // Row 22 adds up the powers in rows 23 and 24. An amount lost between organ and power would
    // show here as a difference of 100.35. QCOMPARE allows for the rounding of doubles.
    for (const QChar column : u"KLM"_s) {
        QCOMPARE(treasury.cells[column + u"22"_s].toDouble(),
                 treasury.cells[column + u"23"_s].toDouble() + treasury.cells[column + u"24"_s].toDouble());
    }
}

void CarriedOverTest::aPowerWithoutCommitmentsKeepsWhatWasTyped()
{
    SampleTown town;
    Table lines = linesUntil({2016, 12, 31}, town);
    for (const int line : lines.rows()) {
        if (lines.text(line, u"PODER") == "01"_L1)
            lines.remove(line);
    }
    PaperWorkbook treasury;
    for (const int row : {24, 25, 26})
        treasury.cells[u"B%1"_s.arg(row)] = 5.55; // the chamber has books of its own
    // The typed values must be there before the cells are applied. A zero written for the absent
    // power would replace 5.55 or add further cells to the row's text, and either fails the
    // comparison.
    annex07::siconfiCells(lines).applyTo(treasury);
    for (const int row : {24, 25, 26})
        QCOMPARE(treasury.row(row), u"B%1=5.55"_s.arg(row));
}

void CarriedOverTest::itsReadersGetTheirCells()
{
    SampleTown town;
    const Table lines = linesUntil({2016, 12, 31}, town);
    PaperWorkbook treasury;
    annex07::siconfiCells(lines).applyTo(treasury);
    // The cells follow from each other: F = B + C - D - E = 3000, L = G + H - J + K = 9000 + 42000
    // - 41000 - 4000 = 6000, and M = F + L = 9000. K is already negative and is therefore added.
    // arg() fills each %1 with the same row number.
    const QString executive = u"B%1=0 C%1=18000 D%1=15000 E%1=0 F%1=3000 G%1=9000 H%1=42000 I%1=41000 "
                              "J%1=41000 K%1=-4000 L%1=6000 M%1=9000"_s;
    const QString chamber = u"B%1=700 C%1=2000 D%1=2700 E%1=0 F%1=0 G%1=0 H%1=0 I%1=0 J%1=0 K%1=0 L%1=0 "
                            "M%1=0"_s;
    QCOMPARE(treasury.row(23), executive.arg(23));
    QCOMPARE(treasury.row(24), chamber.arg(24));
    QCOMPARE(treasury.row(25), chamber.arg(25));
    QCOMPARE(treasury.cells[u"F27"_s], QVariant(5000.0));
    QCOMPARE(treasury.cells[u"M40"_s], QVariant(5000.0));
    QCOMPARE(treasury.cells[u"M26"_s], QVariant(0.0));

    PaperWorkbook court;
    annex07::tceMaCells(lines, 2015, u"FONTE"_s).applyTo(court);
    QCOMPARE(court.text(u"C14"_s), u"2015"_s);
    // Sections 0 to 10 are the eleven cells B to L: the court's rows end before the Treasury's M.
    QCOMPARE(court.row(18), executive.arg(18).section(u' ', 0, 10));
    QCOMPARE(court.row(20), chamber.arg(20).section(u' ', 0, 10));
    QCOMPARE(court.cells[u"B26"_s], QVariant(5000.0));

    // An amount is a sign and fifteen digits without decimals. The first record adds both powers:
    // 0 + 700 = 700, 18000 + 2000 = 20000, and, in fourth place, 15000 + 2700 = 17700. What was
    // cancelled keeps its minus, and the amounts between budgets have a record of their own.
    QCOMPARE(annex07::publicationRecords(lines, {2016, 12, 31}),
             QStringList({u"09win12ORCAM+000000000000700+000000000020000+000000000000000+000000000017700"
                          "+000000000042000-000000000004000+000000000041000+000000000009000"_s,
                          u"09win12INTRA+000000000005000+000000000000000+000000000000000+000000000000000"
                          "+000000000000000+000000000000000+000000000000000+000000000000000"_s}));
}

QTEST_GUILESS_MAIN(CarriedOverTest)
#include "carried_over_test.moc"
