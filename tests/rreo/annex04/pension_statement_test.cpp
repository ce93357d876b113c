/*
 * Checks the calculation of annex 4 itself, without form or outputs. Some tests run it on the
 * sample town and compare it with expected books; others fill a scratch database with the few
 * accounts a rule needs. Input carries the period, amounts typed for the year before and whether
 * deducted earnings are left out, and lines() takes the divisor for the page. Which accounts count
 * depends on an entity of type 8 in TABEMPRESA: with one, its accounts are summed, without one,
 * those that are marked.
 */
#include "annex/lines/build_lines.h"
#include "entry/datasets/anx4_prev.h"
#include "rreo/annex04/pension_statement.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class PensionStatementTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void typedAmountsStandInForTheYearBefore();
    void withoutAnEntityTheAccountsAreMarked();
    void whatIsLentForDaysIsNotInTheBank();
    void deductedEarningsCanBeLeftOut();
    void thousandsAreRoundedBeforeTheyAreAdded();
};

namespace {

PensionStatement::Input bimester(int number)
{
    // The second month of the bimester: 1 gives February, so the period is January 1 to February
    // 29, 2016. The last day is found by going a month ahead and a day back. Numbers outside 1 to
    // 6 make no valid date.
    const QDate lastMonth(2016, 2 * number, 1);
    return {.DATA_INICIAL = lastMonth.addMonths(-1), .DATA_FINAL = lastMonth.addMonths(1).addDays(-1)};
}

// The divisor is 1 for amounts in real and 1000 for a page in thousands.
Table statementOf(const RunDatabases &databases, const PensionStatement::Input &input, int divisor = 1)
{
    Progress progress;
    return PensionStatement(databases, input, progress).lines(divisor);
}

// Some amounts of a line, "100 20 0".
QString amounts(const Table &lines, int number, const QStringList &columns)
{
    for (const int row : lines.rows()) {
        if (lines.integer(row, u"SEQ") != number)
            continue;
        QStringList texts;
        for (const QString &column : columns)
            texts << QString::number(lines.amount(row, column), 'f', 2).remove(".00"_L1);
        return texts.join(u' ');
    }
    // A word instead of an empty text, so that a failed comparison says that the line itself is
    // not there.
    return u"missing"_s;
}

} // namespace

void PensionStatementTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("number");
    // The name of the row is also the name of the expected books, which the test reads back as its
    // tag.
    QTest::newRow("annex04_bimester1") << 1;
    QTest::newRow("annex04_bimester6") << 6;
}

void PensionStatementTest::agreesWithTheBooks()
{
    QFETCH(int, number);
    SampleTown town;
    const Table lines = statementOf({town.workingYear(), &town.previousYear()}, bimester(number));
    QCOMPARE(differencesFromBooks(lines, QString::fromLatin1(QTest::currentDataTag())), QString());
    // Each line carries the query behind its amount in FILTRO. Run on the same year, it must give
    // the amount that was stored.
    for (const int checked : {5, 36, 76}) {
        const int row = placeOfLine(lines, u"SEQ"_s, checked);
        QCOMPARE(town.workingYear().value(lines.text(row, u"FILTRO")).toDouble(),
                 lines.amount(row, u"ACUMULADO"));
    }
}

// Of the lines that sum accounts, and in December also for what was not liquidated; the totals add them up.
void PensionStatementTest::typedAmountsStandInForTheYearBefore()
{
    SampleTown town;
    // VALOR01 and VALOR06 hold the amounts for the first and the sixth bimester. They differ in
    // each line that counts, so a mix-up of the two would show.
    Table typed(anx4PrevFields());
    typed.append({{u"SEQ", 5}, {u"VALOR01", 300}, {u"VALOR06", 900}});
    typed.append({{u"SEQ", 27}, {u"VALOR01", 77}, {u"VALOR06", 77}}); // a total, which is not typed here
    typed.append({{u"SEQ", 36}, {u"VALOR01", 40}, {u"VALOR06", 60}});
    typed.append({{u"SEQ", 40}, {u"VALOR01", 7.15}, {u"VALOR06", 8.25}}); // the books don't tell it either
    typed.append({{u"SEQ", 60}, {u"VALOR01", 77}, {u"VALOR06", 77}});
    typed.append({{u"SEQ", 64}, {u"VALOR01", 1.35}, {u"VALOR06", 2.45}});
    typed.append({{u"SEQ", 66}, {u"VALOR01", 3.1}, {u"VALOR06", 4.2}});
    typed.append({{u"SEQ", 76}, {u"VALOR01", 5}, {u"VALOR06", 6}});
    const QStringList before{u"EMPENHADO_ANT"_s, u"ACUMULADO_ANT"_s, u"RP_NAO_PROCESSADO_ANT"_s};
    for (const int number : {1, 6}) {
        PensionStatement::Input input = bimester(number);
        input.typed = typed;
        // The year before is not passed along, so its amounts can come from nowhere but the typed
        // table.
        const Table lines = statementOf({town.workingYear()}, input);
        const bool december = number == 6;
        QCOMPARE(amounts(lines, 5, before), december ? u"0 900 0"_s : u"0 300 0"_s);
        QCOMPARE(amounts(lines, 27, before), december ? u"0 900 0"_s : u"0 300 0"_s);
        QCOMPARE(amounts(lines, 39, before), december ? u"8.25 8.25 8.25"_s : u"7.15 7.15 0"_s);
        QCOMPARE(amounts(lines, 47, before), december ? u"68.25 68.25 68.25"_s : u"47.15 47.15 0"_s);
        // Revenue less expense: 900 - 68.25 = 831.75 and 300 - 47.15 = 252.85. With no revenue
        // against it, the last column is -68.25 in December.
        QCOMPARE(amounts(lines, 50, before), december ? u"831.75 831.75 -68.25"_s : u"252.85 252.85 0"_s);
        // Another total that is worked out in spite of its typed 77: 2.45 + 4.2 = 6.65, or 1.35 +
        // 3.1 = 4.45.
        QCOMPARE(amounts(lines, 60, before), december ? u"0 6.65 0"_s : u"0 4.45 0"_s);
        QCOMPARE(amounts(lines, 76, before), december ? u"0 6 0"_s : u"0 5 0"_s);
    }
}

// Then what the servants pay, which has a mark of its own, is not among them; investments count as banks.
void PensionStatementTest::withoutAnEntityTheAccountsAreMarked()
{
    SampleTown town;
    // With its type changed to 1, the fund no longer counts as the pension entity, and the marks
    // on the accounts decide. The year before is left as it was.
    town.workingYear().execute(u"UPDATE TABEMPRESA SET TIPO = 1 WHERE TIPO = 8"_s);
    const Table lines = statementOf({town.workingYear(), &town.previousYear()}, bimester(6));
    const QStringList columns{u"PREV_ATUAL"_s, u"EMPENHADO"_s, u"ACUMULADO"_s, u"ACUMULADO_ANT"_s};
    QCOMPARE(amounts(lines, 5, columns), u"0 0 0 0"_s);
    QCOMPARE(amounts(lines, 15, columns), u"200000 0 210000 192000"_s);
    QCOMPARE(amounts(lines, 36, columns), u"500000 500000 500000 456000"_s);
    QCOMPARE(amounts(lines, 70, columns), u"0 0 410000 0"_s);
    // 334,680 in the bank and 3,170,000 invested
    QCOMPARE(amounts(lines, 76, {u"ACUMULADO"_s, u"ACUMULADO_ANT"_s}), u"3504680 0"_s);
    QCOMPARE(amounts(lines, 77, columns), u"0 0 0 0"_s);
    QCOMPARE(amounts(lines, 84, columns), u"480000 0 500000 452000"_s);
    QCOMPARE(amounts(lines, 111, columns), u"6000 0 6000 0"_s);
}

void PensionStatementTest::whatIsLentForDaysIsNotInTheBank()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    year.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (1, 'FUNDO', 8)"_s);
    // The quotes are part of the pieces, which go into the statements as they are. The two
    // accounts differ in their code, and that alone sends them to different lines.
    for (const char *account : {"'1', '311210000', 100.15", "'2', '311510000', 20.3"}) {
        const QStringList values = QString::fromLatin1(account).split(u", "_s);
        year.execute(u"INSERT INTO DESCON (CONTA, EMPRESA) VALUES (%1, 1)"_s.arg(values[0]));
        year.execute(
            u"INSERT INTO DESCON_DETALHE (CONTA, CONTAD, BALCO_VELT, SALDOINICIAL) VALUES (%1, 1, %2, %3)"_s
                .arg(values[0], values[1], values[2]));
    }
    const Table lines = statementOf({year}, bimester(1));
    QCOMPARE(amounts(lines, 76, {u"PREV_ATUAL"_s}), u"100.15"_s);
    QCOMPARE(amounts(lines, 78, {u"PREV_ATUAL"_s}), u"20.30"_s);
}

void PensionStatementTest::deductedEarningsCanBeLeftOut()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    year.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (1, 'FUNDO', 8)"_s);
    for (const char *account : {"1, '1325.01'", "2, '1328.10'"})
        year.execute(
            u"INSERT INTO RECDIS (FICHA, CODRE, EMPRESA) VALUES (%1, 1)"_s.arg(QLatin1StringView(account)));
    year.execute(u"INSERT INTO RECEIT (FICHA, VAREC, DTLAN) VALUES (1, 100.15, '2016-01-10')"_s);
    // The deduction is booked on the earning's own account, 1, and names account 2 as the one it
    // belongs to.
    year.execute(
        u"INSERT INTO RECEIT (FICHA, FICHADEDUZ, VAREC, DTLAN) VALUES (1, 2, -30.2, '2016-01-11')"_s);
    PensionStatement::Input input = bimester(1);
    // 100.15 - 30.2 = 69.95 as long as the deduction counts.
    QCOMPARE(amounts(statementOf({year}, input), 15, {u"ACUMULADO"_s}), u"69.95"_s);
    input.withoutDeductedEarnings = true;
    QCOMPARE(amounts(statementOf({year}, input), 15, {u"ACUMULADO"_s}), u"100.15"_s);

    // Not where the accounts are marked, for want of an entity.
    year.execute(u"DELETE FROM TABEMPRESA"_s);
    // Without an entity the accounts would belong to no line, so they are marked. The choice is
    // still on, yet the result is 69.95 again.
    year.execute(u"UPDATE RECDIS SET TIPO = 'PR'"_s);
    QCOMPARE(amounts(statementOf({year}, input), 15, {u"ACUMULADO"_s}), u"69.95"_s);
}

// 1.004,90 + 1.004,90 make 2,00 thousands on paper, as each of them says.
void PensionStatementTest::thousandsAreRoundedBeforeTheyAreAdded()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    year.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (1, 'FUNDO', 8)"_s);
    for (const char *account : {"1, '1210.29.07'", "2, '1210.29.09'"})
        year.execute(u"INSERT INTO RECORC (FICHA, CODRE, TOTOR, EMPRESA) VALUES (%1, 1004.90, 1)"_s.arg(
            QLatin1StringView(account)));
    const Table lines = statementOf({year}, bimester(1), 1000);
    // 1004.90 / 1000 = 1.0049, rounded to 1.00.
    QCOMPARE(amounts(lines, 5, {u"PREV_INICIAL"_s}), u"1"_s);
    // Had the sum been divided as a whole, 2009.80 / 1000 would give 2.01 and no longer agree with
    // the two lines above it.
    QCOMPARE(amounts(lines, 27, {u"PREV_INICIAL"_s}), u"2"_s);
}

QTEST_GUILESS_MAIN(PensionStatementTest)
#include "pension_statement_test.moc"
