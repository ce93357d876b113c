/*
 * Turns small tables of lines, made by hand with a goal of -500, into cells for the treasury,
 * cells for the court of Maranhão and records for the publisher, and compares these with the rows
 * and texts expected. Amounts are given in the order opening, previous, present, and mostly differ
 * by one, so a mixed-up column shows.
 */
#include "rreo/annex05/nominal_lines.h"
#include "rreo/annex05/outputs/publication.h"
#include "rreo/annex05/outputs/siconfi.h"
#include "rreo/annex05/outputs/tce_ma.h"
#include "support/annex05_table.h"
#include "support/paper_workbook.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex05OutputsTest : public QObject
{
    Q_OBJECT

private slots:
    void theTreasuryGetsItsRows();
    void theCourtOfMaranhaoGetsItsRows();
    void thePublisherGetsFixedWidthRecords();
};

void Annex05OutputsTest::theTreasuryGetsItsRows()
{
    Annex05Table table(-500);
    table.add(nominal::Debt, 5, 10, 11, 12);
    table.add(nominal::Result, 10, 0, 21, 22);
    table.add(nominal::PensionDebt, 23, -30, 0, 32);
    table.add(nominal::PensionDebt, 28, -40, 41, 42);
    PaperWorkbook sheet;
    annex05::siconfiCells(table.lines, table.target).applyTo(sheet);
    QCOMPARE(sheet.row(25), u"B25=10 C25=11 D25=12"_s);
    // Results have two columns only, so the opening amount of 0 is not written.
    QCOMPARE(sheet.row(39), u"B39=21 C39=22"_s);
    QCOMPARE(sheet.row(48), u"B48=-500"_s);
    QCOMPARE(sheet.row(61), u"B61=0 C61=0 D61=32"_s);
    QCOMPARE(sheet.row(66), u"B66=-40 C66=41 D66=42"_s);
}

void Annex05OutputsTest::theCourtOfMaranhaoGetsItsRows()
{
    Annex05Table table(-500);
    // The last number is the row of the sheet that the line goes to.
    table.add(nominal::Debt, 1, 10, 11, 12, 13);
    table.add(nominal::Debt, 2, 1, 1, 1);
    table.add(nominal::Debt, 5, 20, 21, 0, 17);
    table.add(nominal::PensionDebt, 29, 30, 31, 32, 45);
    PaperWorkbook sheet;
    annex05::tceMaCells(annex05::tceMaTable(table.lines, table.target)).applyTo(sheet);
    QCOMPARE(sheet.row(13), u"B13=10 D13=11 F13=12"_s);
    QCOMPARE(sheet.row(17), u"B17=-20 D17=-21 F17=0"_s);
    QCOMPARE(sheet.row(30), u"E30=-500"_s);
    QCOMPARE(sheet.row(45), u"B45=30 D45=31 F45=32"_s);
    QCOMPARE(sheet.cells.size(), 10);
}

void Annex05OutputsTest::thePublisherGetsFixedWidthRecords()
{
    Annex05Table table(-500);
    table.add(nominal::Debt, 1, 10, 11, 12, 0, u"DIVICONSOL"_s);
    table.add(nominal::Debt, 2, 1, 1, 1);
    table.add(nominal::Debt, 5, 20, 21, 22, 0, u"RESTOS_ANO"_s);
    table.add(nominal::Debt, 7, 0, 0, 70, 0, u"RECPRIVATI"_s);
    table.add(nominal::PensionDebt, 27, 30, 31, 32, 0, u"RESTOANOPS"_s);
    const QString zero = u"+000000000000000"_s;
    const QString blanks(32, u' ');
    const auto balance = [&](const QString &code, const QString &amount) {
        return u"06Con"_s + code + u"201604"_s + zero + zero + amount + zero;
    };
    QCOMPARE(annex05::publicationRecords(table.lines, table.target, QDate(2016, 4, 30)),
             QStringList({u"06RecRECPRIVATI201604"_s + zero + u"+000000000000070"_s + blanks,
                          u"06RecMETA_RN   201604"_s + zero + u"-000000000000500"_s + blanks,
                          balance(u"DIVICONSOL"_s, u"+000000000000012"_s),
                          balance(u"RESTOS_ANO"_s, u"+000000000000022"_s),
                          balance(u"RESTOSPGAR"_s, u"+000000000000020"_s),
                          balance(u"RESTOANOPS"_s, u"+000000000000032"_s),
                          balance(u"RESTPGARPS"_s, u"+000000000000030"_s)}));
}

QTEST_GUILESS_MAIN(Annex05OutputsTest)
#include "annex05_outputs_test.moc"
