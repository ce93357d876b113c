/*
 * Tests PrimaryResult on the sample town, whose results are on record, and on scratch databases
 * that hold just the accounts, receipts and forecasts a rule needs. Each test builds an input with
 * bimester, changes what matters to it, and passes it with one or two years' books to resultOf;
 * amounts then gives the chosen columns of one line as text. Lines are found by ORDEM in the
 * result, but by SEQ in the table of typed amounts. Amounts are chosen so that a sum tells which
 * entries went into it.
 */
#include "annex/lines/build_lines.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "platform/data/cursor.h"
#include "rreo/annex06/primary_result.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class PrimaryResultTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void typedAmountsAreAddedToTheYearBefore();
    void deductionsMayBeLinkedToTheirRevenue();
    void discountsLowerTheForecast();
    void moneyHeldForOthersIsNoRevenue();
    void bahiaHasCodesOfItsOwn();
    void onlyPensionsHaveAReserveApart();
    void onlyWhatWasCommittedByTheEndIsCarriedOver();
};

namespace {

PrimaryResult::Input bimester(int number)
{
    // The last month of the bimester: 6 gives 1 December, hence 1 November to 31 December.
    const QDate lastMonth(2016, 2 * number, 1);
    return {.year = {.DATA_INICIAL = lastMonth.addMonths(-1),
                     .DATA_FINAL = lastMonth.addMonths(1).addDays(-1),
                     .UF = u"GO"_s,
                     .BIMESTRE = number},
            .typed = Table(anx6BimDigFields())};
}

// Databases may hold the working year alone; then the columns of the year before have only what
// was typed.
Table resultOf(const RunDatabases &databases, const PrimaryResult::Input &input, int divisor = 1)
{
    Progress progress;
    return PrimaryResult(databases, input, progress).lines(divisor);
}

// Some amounts of a line, "100 20 0".
QString amounts(const Table &lines, int number, const QStringList &columns)
{
    Cursor line(lines);
    // A text that no amount can equal, so an absent line is not taken for one of zeros.
    if (!line.locate(u"ORDEM"_s, {number}))
        return u"missing"_s;
    QStringList texts;
    for (const QString &column : columns)
        texts << QString::number(line.amount(column), 'f', 2).remove(".00"_L1);
    return texts.join(u' ');
}

void addAccount(Connection &year, int account, const QString &code)
{
    year.execute(u"INSERT INTO RECDIS (FICHA, CODRE) VALUES (%1, '%2')"_s.arg(account).arg(code));
}

// The account it deducts from goes into the SQL unquoted, so that NULL can stand for no link. The
// date lies in the first bimester, so period and year to date are equal there.
void addReceipt(Connection &year, int account, const QString &deductsFrom, double amount)
{
    year.execute(u"INSERT INTO RECEIT (FICHA, FICHADEDUZ, VAREC, DTLAN) VALUES (%1, %2, %3, '2016-01-10')"_s
                     .arg(account)
                     .arg(deductsFrom)
                     .arg(amount));
}

} // namespace

void PrimaryResultTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("number");
    // The name of the row picks the recorded books, the number the period to compute.
    QTest::newRow("annex06_bimester1") << 1;
    QTest::newRow("annex06_bimester6") << 6;
}

void PrimaryResultTest::agreesWithTheBooks()
{
    QFETCH(int, number);
    SampleTown town;
    const Table lines = resultOf({town.workingYear(), &town.previousYear()}, bimester(number));
    QCOMPARE(differencesFromBooks(lines, QString::fromLatin1(QTest::currentDataTag())), QString());
    for (const int checked : {34, 151}) {
        const int row = placeOfLine(lines, u"ORDEM"_s, checked);
        QCOMPARE(town.workingYear().value(lines.text(row, u"FILTRO")).toDouble(),
                 lines.amount(row, checked == 34 ? u"ACUMULADA" : u"EMPENHO"));
    }
}

// Up to the bimester; but at the end of the year the books tell what was not processed.
void PrimaryResultTest::typedAmountsAreAddedToTheYearBefore()
{
    SampleTown town;
    Table typed(anx6BimDigFields());
    typed.append({{u"SEQ", 4}, {u"EMP_BIM_1", 1000}, {u"EMP_BIM_2", 500}, {u"EMP_BIM_3", 7}});
    typed.append({{u"SEQ", 90}, {u"EMP_BIM_1", 1000}, {u"EMP_BIM_2", 500}});
    typed.append({{u"SEQ", 170}, {u"EMP_BIM_1", 300}, {u"LIQ_BIM_2", 200}, {u"RP_PROCESSADO_ANT", 90}});
    const QStringList before{u"EMPENHO_ANTER"_s, u"ACUM_ANTER"_s, u"RP_NAO_PROCESSADO_ANTER"_s};

    PrimaryResult::Input input = bimester(2);
    input.typed = typed;
    const Table alone = resultOf({town.workingYear()}, input);
    // Bimesters 1 and 2 give 1000 + 500; the 7 of bimester 3 lies after the period.
    QCOMPARE(amounts(alone, 4, before), u"0 1500 0"_s);
    QCOMPARE(amounts(alone, 170, before), u"300 200 90"_s);
    // The result takes each expense column from the revenue of 1500: 1500 - 300 committed and 1500
    // - 200 liquidated.
    QCOMPARE(amounts(alone, 180, before), u"1200 1300 0"_s);

    const Table beside = resultOf({town.workingYear(), &town.previousYear()}, input);
    QCOMPARE(amounts(beside, 4, before), u"0 121500 0"_s); // 56,000 and 64,000 in the books of 2015
    // Typed amounts are divided like those from the books: 1500 / 1000.
    QCOMPARE(amounts(resultOf({town.workingYear()}, input, 1000), 4, before), u"0 1.50 0"_s);

    input = bimester(6);
    input.typed = typed;
    // With the year closed, the books of 2015 give 42000, and the 90 that were typed give way to
    // it.
    QCOMPARE(amounts(resultOf({town.workingYear(), &town.previousYear()}, input), 170, {before.last()}),
             u"42000"_s);
    input.year.DATA_INICIAL = {2016, 11, 1}; // the books don't tell it before December
    // The bimester is still number 6, so it is the last day that decides between the books and the
    // typed amount.
    input.year.DATA_FINAL = {2016, 11, 30};
    QCOMPARE(amounts(resultOf({town.workingYear(), &town.previousYear()}, input), 170, {before.last()}),
             u"90"_s);
}

void PrimaryResultTest::deductionsMayBeLinkedToTheirRevenue()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    addAccount(year, 1, u"1721.01.02"_s);
    addAccount(year, 2, u"9110.00.00"_s);
    addAccount(year, 3, u"1761.00.00"_s);
    addReceipt(year, 1, u"NULL"_s, 500);
    addReceipt(year, 2, u"1"_s, -100); // counts with the FPM, to which it is linked
    addReceipt(year, 3, u"NULL"_s, 70);
    year.execute(u"INSERT INTO RECORC (FICHA, CODRE, TOTOR) VALUES (1, '1721.01.02', 900)"_s);
    // Both rows lower the same forecast but refer to different codes, one beginning with 9 and one
    // with 1.
    for (const char *deduction : {"1, '1721.01.02', '9110', -200", "2, '1721.01.02', '1110', -40"})
        year.execute(u"INSERT INTO RECORC_DEDUCOES (ID, CODRE, CODRE_REF, VALOR) VALUES (%1)"_s.arg(
            QLatin1StringView(deduction)));
    const QStringList columns{u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s, u"ACUMULADA"_s};
    PrimaryResult::Input input = bimester(1);
    const Table linked = resultOf({year}, input);
    // Both deductions are taken from the forecast: 900 - 200 - 40 = 660.
    QCOMPARE(amounts(linked, 34, columns), u"660 660 400 400"_s);
    QCOMPARE(amounts(linked, 33, columns), u"0 0 70 70"_s);
    for (const int checked : {34, 38}) { // their queries have just enough room
        const int row = placeOfLine(linked, u"ORDEM"_s, checked);
        QCOMPARE(year.value(linked.text(row, u"FILTRO")).toDouble(), linked.amount(row, u"ACUMULADA"));
    }
    input.year.onlyReferencedDeductions = true;
    // Now only the row that refers to 9110 counts: 900 - 200 = 700. What was collected doesn't
    // depend on this option.
    QCOMPARE(amounts(resultOf({year}, input), 34, columns), u"700 700 400 400"_s);

    addAccount(year, 4, u"9721.01.02"_s); // then the deductions have codes of their own
    QCOMPARE(amounts(resultOf({year}, input), 34, columns), u"900 900 500 500"_s);
}

void PrimaryResultTest::discountsLowerTheForecast()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    addAccount(year, 2, u"9112.02.00.00"_s);
    for (const char *account :
         {"1, '1112.02.00.00', 600.25", "2, '9112.02.00.00', -24.1", "3, '9210.11.12.02', -1.05",
          "4, '1761.02.00.00', 100.5", "5, '9210.17.61.02', -5.05", "6, '9325.01.00.00', -2.3"})
        year.execute(
            u"INSERT INTO RECORC (FICHA, CODRE, TOTOR) VALUES (%1)"_s.arg(QLatin1StringView(account)));
    // A change made during the year, so it touches the updated forecast but not the initial one.
    year.execute(u"INSERT INTO RECALP (FICHA, VALOR, DTLAN) VALUES (2, -0.75, '2016-01-10')"_s);
    PrimaryResult::Input input = bimester(1);
    const QStringList columns{u"PREV_INICIAL"_s, u"PREV_ATUAL"_s};
    for (const QString &state : {u"GO"_s, u"BA"_s}) {
        input.year.UF = state;
        const Table lines = resultOf({year}, input);
        // 600.25 - 24.10 - 1.05 = 575.10, and the change of -0.75 makes it 574.35.
        QCOMPARE(amounts(lines, 3, columns), u"575.10 574.35"_s);
        // 100.50 - 5.05; no change was entered for these accounts.
        QCOMPARE(amounts(lines, 33, columns), u"95.45 95.45"_s);
        QCOMPARE(amounts(lines, 21, columns), u"-2.30 -2.30"_s);
    }
}

void PrimaryResultTest::moneyHeldForOthersIsNoRevenue()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    addAccount(year, 1, u"1990.99.00.00"_s);
    addAccount(year, 2, u"1990.99.00.00"_s);
    year.execute(u"UPDATE RECDIS SET EXTRA = 'S' WHERE FICHA = 2"_s);
    addReceipt(year, 1, u"NULL"_s, 10.15);
    addReceipt(year, 2, u"NULL"_s, 200.2);
    QCOMPARE(amounts(resultOf({year}, bimester(1)), 90, {u"PERIODO"_s, u"ACUMULADA"_s}), u"10.15 10.15"_s);
}

void PrimaryResultTest::bahiaHasCodesOfItsOwn()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    const char *codes[] = {"9210.13.25", "9210.16.00", "9210.17.61",
                           "9210.17.24", "9722.01.04", "9721.01.05"};
    for (int i = 0; i < 6; ++i) {
        addAccount(year, i, QLatin1StringView(codes[i]));
        // Powers of two: 1, 2, 4, 8, 16 and 32, so that a sum shows which receipts are in it.
        addReceipt(year, i, u"NULL"_s, 1 << i);
    }
    PrimaryResult::Input input = bimester(1);
    const auto collected = [&](const QString &state) {
        input.year.UF = state;
        const Table lines = resultOf({year}, input);
        QStringList texts;
        // The lines follow the order of the codes above, so in Bahia each code's amount stands in
        // its own place.
        for (const int line : {21, 42, 33, 38, 31, 37})
            texts << amounts(lines, line, {u"ACUMULADA"_s});
        return texts.join(u' ');
    };
    QCOMPARE(collected(u"BA"_s), u"1 2 4 8 16 32"_s);
    QCOMPARE(collected(u"GO"_s), u"1 0 4 48 0 0"_s); // elsewhere they lower what they name

    addAccount(year, 6, u"1761.00.00"_s);
    addReceipt(year, 2, u"6"_s, -100); // given back once
    // 4 - 100 = -96. The receipt could count both by its own code and by its link, which would
    // make it -196.
    QCOMPARE(collected(u"BA"_s), u"1 2 -96 8 16 32"_s);
}

void PrimaryResultTest::onlyPensionsHaveAReserveApart()
{
    ScratchDatabase books;
    // The first has no TIPO. A plain SQL comparison with NULL is not true, so a filter for
    // everything but PR could easily lose its 30.30.
    for (const char *reserve : {"1, NULL, 30.3", "2, 'NV', 10.1", "3, 'PR', 5.05"})
        books.connection().execute(
            u"INSERT INTO DESDIS (FICHA, TIPO, DOTAC, CATEC) VALUES (%1, '9.9.99.99')"_s.arg(
                QLatin1StringView(reserve)));
    const Table lines = resultOf({books.connection()}, bimester(1));
    QCOMPARE(amounts(lines, 163, {u"PREV_ATUAL"_s}), u"40.40"_s);
    QCOMPARE(amounts(lines, 165, {u"PREV_ATUAL"_s}), u"5.05"_s);
}

void PrimaryResultTest::onlyWhatWasCommittedByTheEndIsCarriedOver()
{
    SampleTown town;
    PrimaryResult::Input input = bimester(6);
    // Reads the input anew at each call, so the change of date below takes effect.
    const auto investments = [&] {
        return amounts(resultOf({town.workingYear()}, input), 156, {u"RP_NAO_PROCESSADO"_s});
    };
    QCOMPARE(investments(), u"103400"_s);
    input.year.DATA_FINAL = {2016, 12, 30}; // 27,000 were committed on the last day
    // 103400 - 27000 = 76400.
    QCOMPARE(investments(), u"76400"_s);
}

QTEST_GUILESS_MAIN(PrimaryResultTest)
#include "primary_result_test.moc"
