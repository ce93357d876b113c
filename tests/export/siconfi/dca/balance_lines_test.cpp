/*
 * Checks which accounts of CONPLA balanceSheetLines() adds up on which line. Each account is
 * booked with an amount of its own while the expected sum of its line is built alongside. Both
 * sides are then written as texts of the form "line: sum" and compared as lists, so an account on
 * the wrong line, a missing one or a different order of lines fails the test.
 */
#include "export/siconfi/dca/working_rows.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

// The balance sheet of the years before 2015, from the town's own chart.
class BalanceLinesTest : public QObject
{
    Q_OBJECT

private slots:
    void eachAccountCountsOnItsLine();
};

void BalanceLinesTest::eachAccountCountsOnItsLine()
{
    // Each entry is a SEQ of the sheet with the accounts that belong to it. The entries have to
    // stand in the order of the sheet's rows, because the lists are compared position by position.
    const std::pair<int, QStringList> lines[] = {{4, {u"311100"_s}},
                                                 {5, {u"311200"_s, u"311400"_s, u"311500"_s, u"312100"_s}},
                                                 {6, {u"311300"_s}},
                                                 {8, {u"313100"_s}},
                                                 {10, {u"313200"_s, u"313400"_s}},
                                                 {26, {u"334100"_s}},
                                                 {28, {u"334200"_s, u"334300"_s, u"334400"_s}},
                                                 {39, {u"332100"_s}},
                                                 {42, {u"332200"_s}},
                                                 {43, {u"332300"_s}},
                                                 {52, {u"331000"_s}},
                                                 {53, {u"333000"_s}},
                                                 {59, {u"370000"_s}},
                                                 {60, {u"371000"_s}},
                                                 {61, {u"372000"_s}},
                                                 {62, {u"373000"_s}},
                                                 {204, {u"323200"_s}},
                                                 {205, {u"323100"_s, u"323300"_s, u"323800"_s}},
                                                 {208, {u"321102"_s}},
                                                 {209, {u"321101"_s}},
                                                 {211, {u"321103"_s}},
                                                 {212, {u"321104"_s}},
                                                 {214, {u"321105"_s}},
                                                 {219, {u"321201"_s, u"321301"_s}},
                                                 {220, {u"324200"_s}},
                                                 {221, {u"324100"_s}},
                                                 {229, {u"341000"_s}},
                                                 {236, {u"342000"_s}},
                                                 {249, {u"360000"_s}},
                                                 {252, {u"380000"_s}}};
    ScratchDatabase database;
    Connection &year = database.connection();
    QStringList expected;
    // Runs on over all lines and is never set back, so no two accounts get the same amount and a
    // swapped pair can't go unnoticed.
    int cents = 0;
    for (const auto &[line, accounts] : lines) {
        int sum = 0;
        for (const QString &account : accounts) {
            cents += 101;
            // Added up in whole cents and divided only for the text, so the expected sum gathers
            // no rounding errors.
            sum += cents;
            year.execute(
                u"INSERT INTO CONPLA (BALCO, SALDO) VALUES ('%1', %2)"_s.arg(account).arg(cents / 100.0));
        }
        expected << u"%1: %2"_s.arg(line).arg(sum / 100.0);
    }

    const Table sheet = balanceSheetLines(year);
    QStringList shown;
    for (const int row : sheet.rows()) {
        // Rows without a FILTRO are left out, whatever they show. One that has a FILTRO but no
        // entry in the list above makes the comparison fail, so a new line of the sheet needs an
        // entry there too.
        if (!sheet.text(row, u"FILTRO").isEmpty())
            shown << u"%1: %2"_s.arg(sheet.integer(row, u"SEQ")).arg(sheet.amount(row, u"VALOR"));
    }
    QCOMPARE(shown, expected);
}

// No window is involved, so the test runs without a GUI application.
QTEST_GUILESS_MAIN(BalanceLinesTest)
#include "balance_lines_test.moc"
