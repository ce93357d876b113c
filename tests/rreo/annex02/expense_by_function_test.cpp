/*
 * Tests the table of expense by function without the form: readSubfunctions collects the amounts
 * from a database and GeraQuadro makes the rows from them. The sample town gives figures and codes
 * to compare with known ones. A scratch database serves for shares that can be worked out by hand
 * and for a year with no expense at all.
 */
#include "rreo/annex02/uRREO_ANX2_DESPESA.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class ExpenseByFunctionTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void carriesTheCodesOfTheCourts();
    void sharesAreOfWhatIsShown();
    void hasItsTotalsEvenWithoutExpense();
};

namespace {

Table expenseByFunction(Connection &books, const TRREO_ANX2_DESPESA::Input &input, int DIVISOR = 1)
{
    Progress progress;
    return TRREO_ANX2_DESPESA::GeraQuadro(readSubfunctions(books, input, progress), input, DIVISOR);
}

} // namespace

void ExpenseByFunctionTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("bimester");
    QTest::newRow("annex02_bimester1") << 1;
    QTest::newRow("annex02_bimester6") << 6;
}

void ExpenseByFunctionTest::agreesWithTheBooks()
{
    QFETCH(int, bimester);
    SampleTown town;
    // Bimester 1 makes this 1 February, so the period runs from 1 January to 1 March less a day,
    // which is 29 February.
    const QDate lastMonth(2016, 2 * bimester, 1);
    const Table table =
        expenseByFunction(town.workingYear(), {.DATA_INICIAL = lastMonth.addMonths(-1),
                                               .DATA_FINAL = lastMonth.addMonths(1).addDays(-1)});
    // The data tag is also the name of the reference books, so a new data row needs books of that
    // name.
    QCOMPARE(differencesFromBooks(table, QString::fromLatin1(QTest::currentDataTag())), QString());
}

void ExpenseByFunctionTest::carriesTheCodesOfTheCourts()
{
    SampleTown town;
    const Table table =
        expenseByFunction(town.workingYear(), {.DATA_INICIAL = {2016, 1, 1}, .DATA_FINAL = {2016, 2, 29}});
    QHash<QString, QString> codes;
    for (const int row : table.rows()) {
        // insert() replaces, so a subfunction found under several functions keeps the codes of the
        // last one. A key that is not there reads as an empty text below and fails the comparison.
        codes.insert(u"%1/%2"_s.arg(table.text(row, u"GRUPO"), table.text(row, u"CODIGO")),
                     table.text(row, u"LINHAMA") + u' ' + table.text(row, u"SIGAPLRF_RO"));
    }
    QCOMPARE(codes[u"0/0"_s], u" 0102010100000000"_s);
    QCOMPARE(codes[u"1/4"_s], u"0 0102010104000000"_s);
    QCOMPARE(codes[u"1/122"_s], u"28 0000000000000000"_s);
    QCOMPARE(codes[u"1/99"_s], u"0 0102010129000000"_s);
    QCOMPARE(codes[u"1/997"_s], u"0 0000000000000000"_s);
    QCOMPARE(codes[u"2/0"_s], u"181 0102010200000000"_s);
    QCOMPARE(codes[u"3/4"_s], u" 0000000000000000"_s);
    QCOMPARE(codes[u"4/0"_s], u" 0102010300000000"_s);
}

// 1,234,567.89 outside and 411,522.63 within the budget's own units: three quarters and one quarter.
void ExpenseByFunctionTest::sharesAreOfWhatIsShown()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    year.execute(u"INSERT INTO TABFUNCAO (FUNCAO, NOME) VALUES ('04', 'ADMINISTRAÇÃO')"_s);
    year.execute(u"INSERT INTO TABSUBFUNCAO (SUBFUNCAO, NOME) VALUES ('122', 'Administração Geral')"_s);
    for (const char *line : {"1, '90', 1234567.89", "2, '91', 411522.63"}) {
        // One %1 takes three values at once: FICHA, MODALIDADE and DOTAC. Modality 91 puts the
        // second line among the intra-budget expense.
        year.execute(u"INSERT INTO DESDIS (FICHA, MODALIDADE, DOTAC, FUNCAO, SUBFUNCAO)"
                     " VALUES (%1, '04', '122')"_s.arg(QLatin1StringView(line)));
    }
    // The whole budget is committed and nothing liquidated. EMPENHADO_LIQUIDADO makes it count as
    // liquidated all the same, while RP_NAO_PROCESSADO still shows the full amount.
    year.execute(u"INSERT INTO DESPES (PKEMP, FICHA, VADEM, DATAE) SELECT FICHA, FICHA, DOTAC, '2016-12-05'"
                 " FROM DESDIS"_s);
    const Table table = expenseByFunction(
        year, {.DATA_INICIAL = {2016, 11, 1}, .DATA_FINAL = {2016, 12, 31}, .EMPENHADO_LIQUIDADO = true},
        1000);
    const auto row = [&](int place) {
        QStringList texts;
        for (const QStringView column : {u"DLIQ_ACUM", u"DLIQ_PERC", u"DLIQ_TPERC", u"RP_NAO_PROCESSADO"})
            texts << QString::number(table.amount(table.rows()[static_cast<size_t>(place)], column), 'f', 2);
        return texts.join(u' ');
    };
    // Three totals, plus a function and a subfunction in each block. Row 0 is the first block's
    // total, row 5 lies in the second block and row 6 is the grand total: 1,646,090.52 / 1000 =
    // 1646.09, of which 411.52 is 25 %.
    QCOMPARE(table.count(), 7);
    QCOMPARE(row(0), u"1234.57 100.00 75.00 1234.57"_s);
    QCOMPARE(row(5), u"411.52 100.00 25.00 411.52"_s);
    QCOMPARE(row(6), u"1646.09 100.00 100.00 1646.09"_s);
}

void ExpenseByFunctionTest::hasItsTotalsEvenWithoutExpense()
{
    ScratchDatabase books;
    const Table table =
        expenseByFunction(books.connection(), {.DATA_INICIAL = {2016, 1, 1}, .DATA_FINAL = {2016, 2, 29}});
    QStringList kinds;
    for (const int row : table.rows())
        kinds << table.text(row, u"GRUPO") + u' ' + table.text(row, u"DEMP_TPERC");
    // Where the total is zero the share must be 0, not the result of a division by zero.
    QCOMPARE(kinds.join(u", "), u"0 0, 2 0, 4 0"_s);
}

QTEST_GUILESS_MAIN(ExpenseByFunctionTest)
#include "expense_by_function_test.moc"
