/*
 * Tests TRREO_ANX5 on the books of a sample town, whose results are on record, and on a Journal, a
 * scratch database with so few entries that its balances can be added up by hand. Journal lists
 * accounts for the lines of the annex and enters credits. Then resultOf computes the table for a
 * period, mostly one made by bimester, and balances gives one line of it as the opening, previous
 * and present amounts.
 */
#include "annex/lines/build_lines.h"
#include "rreo/annex05/uRREO_ANX5.h"
#include "support/sample_town.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class NominalResultTest : public QObject
{
    Q_OBJECT

private slots:
    void agreesWithTheBooks_data();
    void agreesWithTheBooks();
    void countsTheAccountsThatTheUserLists();
    void deductionsAreNeverNegative();
    void rondoniaNamesTheYearOfALiability();
};

namespace {

TRREO_ANX5::Input bimester(int number, const QString &state = u"GO"_s)
{
    // Bimester 1 gives 1 February, hence 1 January to 29 February: going on a month and back a day
    // copes with months of different length.
    const QDate lastMonth(2016, 2 * number, 1);
    return {.DATA_INI_NOMINAL = lastMonth.addMonths(-1),
            .DATA_FIM_NOMINAL = lastMonth.addMonths(1).addDays(-1),
            .UF_NOMINAL = state,
            .BIM = QString::number(number)};
}

Table resultOf(Connection &year, const TRREO_ANX5::Input &input, int divisor = 1)
{
    Progress progress;
    return TRREO_ANX5(year, input, progress).GeraQuadro(divisor);
}

// "opening before now"
QString balances(const Table &lines, int number)
{
    for (const int row : lines.rows()) {
        if (lines.integer(row, u"SEQ") == number)
            return lines.text(row, u"EXER_ANT") + u' ' + lines.text(row, u"BIM_ANT") + u' ' +
                   lines.text(row, u"BIM_ATUAL");
    }
    return u"missing"_s;
}

// The books of an entity 1 with one account of the chart, listed for the lines.
struct Journal
{
    explicit Journal(const QList<int> &lines)
    {
        execute(u"INSERT INTO CADCLI (EMPRESA, MEXER) VALUES (1, '2016')"_s);
        execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME) VALUES (1, 'CIDADE')"_s);
        execute(u"INSERT INTO CONPLA_TCE (BALCO) VALUES ('1')"_s);
        for (const int line : lines)
            list(line, u"'S'"_s);
    }

    // Type and subtracted go into the SQL as they are, so a text brings its own quotes and NULL
    // has none; exercise and account are quoted here.
    void list(int line, const QString &type, const QString &subtracted = u"NULL"_s,
              const QString &exercise = u"2016"_s, const QString &account = u"1"_s)
    {
        execute(u"INSERT INTO STN_SQL (ID, ANEXO, EXERCICIO, ITEM, BALCO, TIPO, SUBTRAIR) VALUES (%1, "
                u"'RREO05', '%2', "
                "%3, '%4', %5, %6)"_s.arg(++m_rows)
                    .arg(exercise)
                    .arg(line)
                    .arg(account, type, subtracted));
    }

    // The day is the month and day of 2016. Kind 1 marks what was brought in from the year before,
    // kind 4 an entry of the year itself.
    void enter(const QString &day, double credit, const QString &history = {}, int kind = 4)
    {
        execute(
            u"INSERT INTO CONDIA_TCE (BALCO, UG, DATAE, IE, CREDI, DISCRI) VALUES ('1', 1, '2016-%1', %2, %3, '%4')"_s
                .arg(day)
                .arg(kind)
                .arg(credit)
                .arg(history));
    }

    void execute(const QString &sql) { books.connection().execute(sql); }

    ScratchDatabase books;

private:
    int m_rows = 0;
};

} // namespace

void NominalResultTest::agreesWithTheBooks_data()
{
    QTest::addColumn<int>("number");
    // The row's name is also the name of the recorded books to compare with.
    QTest::newRow("annex05_bimester1") << 1;
    QTest::newRow("annex05_bimester6") << 6;
}

void NominalResultTest::agreesWithTheBooks()
{
    QFETCH(int, number);
    SampleTown town;
    const Table lines = resultOf(town.workingYear(), bimester(number));
    QCOMPARE(differencesFromBooks(lines, QString::fromLatin1(QTest::currentDataTag())), QString());
    for (const int checked : {1, 3, 25}) {
        const int row = placeOfLine(lines, u"SEQ"_s, checked);
        // FILTRO holds a query for the line; run by itself, it must give the same sum.
        QCOMPARE(town.workingYear().value(lines.text(row, u"FILTRO")).toDouble(),
                 lines.amount(row, u"BIM_ATUAL"));
    }
}

void NominalResultTest::countsTheAccountsThatTheUserLists()
{
    Journal journal({1});
    journal.execute(u"INSERT INTO CONPLA_TCE (BALCO) VALUES ('2')"_s);
    journal.execute(
        u"INSERT INTO CONDIA_TCE (BALCO, UG, DATAE, IE, CREDI) VALUES ('2', 1, '2016-01-01', 1, 7)"_s);
    journal.enter(u"01-01"_s, 1000, {}, 1);
    journal.enter(u"03-10"_s, 234.56);
    journal.enter(u"05-10"_s, 5000);
    journal.list(1, u"'S'"_s);                                // a second time
    journal.list(1, u"'U'"_s, u"'SIM'"_s, u"2016"_s, u"2"_s); // to be subtracted
    journal.list(4, u"'E'"_s);                                // removed by the user
    journal.list(5, u"'S'"_s, u"NULL"_s, u"2015"_s);          // of another year
    journal.list(8, u"'S'"_s);
    journal.list(8, u"'U'"_s, u"'SIM'"_s);

    const Table reais = resultOf(journal.books.connection(), bimester(2));
    // 1000 less the 7 of account 2 is 993, counted once though account 1 is listed twice. March
    // adds 234.56, and the 5000 of May come after the end of April.
    QCOMPARE(balances(reais, 1), u"993 993 1227.56"_s);
    QCOMPARE(balances(reais, 4), u"0 0 0"_s);
    QCOMPARE(balances(reais, 5), u"0 0 0"_s);
    QCOMPARE(balances(reais, 8), u"0 0 0"_s);
    QCOMPARE(balances(reais, 10), u"0 234.56 234.56"_s);

    // A free period shows the balances of whole months, too.
    TRREO_ANX5::Input days = bimester(2);
    days.DATA_INI_NOMINAL = QDate(2016, 3, 8);
    days.DATA_FIM_NOMINAL = QDate(2016, 5, 2);
    // March to May count in full: the balance before is that of February, and the 5000 of 10 May
    // are in although the period ends on 2 May.
    QCOMPARE(balances(resultOf(journal.books.connection(), days), 1), u"993 993 6227.56"_s);

    const Table thousands = resultOf(journal.books.connection(), bimester(2), 1000);
    // Balances are rounded before they are subtracted, so the printed figures agree; 0.23456
    // rounded only at the end would give 0.23.
    QCOMPARE(balances(thousands, 10), u"0 0.24 0.24"_s); // 1,23 less 0,99
}

void NominalResultTest::deductionsAreNeverNegative()
{
    Journal journal({5, 27});
    journal.enter(u"01-01"_s, 300, {}, 1);
    const Table lines = resultOf(journal.books.connection(), bimester(1));
    QCOMPARE(balances(lines, 2), u"0 0 0"_s);
    journal.execute(u"UPDATE TABEMPRESA SET TIPO = 8"_s);
    QCOMPARE(balances(resultOf(journal.books.connection(), bimester(1)), 23), u"-300 -300 -300"_s);
}

void NominalResultTest::rondoniaNamesTheYearOfALiability()
{
    Journal journal({8});
    journal.enter(u"01-01"_s, 10, u"SALDO DE 2015"_s, 1);
    journal.enter(u"01-01"_s, 20, u"SALDO"_s, 1);
    journal.enter(u"02-10"_s, 300, u"RECONHECIDO EM 2016"_s);
    journal.enter(u"02-10"_s, 4000, u"RECONHECIDO"_s);
    Connection &year = journal.books.connection();
    // The opening balance takes the entry whose history names 2015 and the present one the entry
    // that names 2016; the 20 and the 4000, which name no year, are left out.
    QCOMPARE(balances(resultOf(year, bimester(1, u"RO"_s)), 8), u"10 10 300"_s);
    QCOMPARE(balances(resultOf(year, bimester(2, u"RO"_s)), 8), u"10 300 300"_s);
    QCOMPARE(balances(resultOf(year, bimester(1)), 8), u"30 30 4330"_s);
}

QTEST_GUILESS_MAIN(NominalResultTest)
#include "nominal_result_test.moc"
