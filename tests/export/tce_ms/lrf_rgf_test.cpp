/*
 * Checks in which line and column the RGF builders write stored amounts, depending on period, year
 * and kind of entity. A test puts a few rows into a desk, builds the annex and compares the joined
 * columns of single lines; annexes 5 and 7 also get a scratch database through run.year. The same
 * desk is often switched to another period, year or entity between builds, so later checks depend
 * on the settings made before them.
 */
#include "export/tce_ms/rgf/rgf_builders.h"
#include "lrf_lines.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Where the annexes of the RGF put their amounts in the court's file, and what a missing one becomes.
class LrfRgfTest : public QObject
{
    Q_OBJECT

private slots:
    void annex01();
    void annex02();
    void annex03();
    void annex04();
    void annex05();
    void annex05OfAChamber();
    void simplifiedStatement();
};

namespace {

struct RgfDesk : LrfDesk
{
    // The third QUA period is the start for each test, since annex 5 comes out empty in the second
    // and annex 7 then has zeros for its cash. Others are set with choose() before building.
    RgfDesk() { choose(u"QUA"_s, u"3"_s); }

    void choose(const QString &kind, const QString &number)
    {
        run.TipoPER = kind;
        run.TipoREF = number;
    }
};

} // namespace

void LrfRgfTest::annex01()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO01_MS"_s] =
        storedTable(u"SEQ TOTAL RESTOS PREV_ATUAL"_s,
                    {{1, 900.5, 30.25, 0}, {30, 800, 0, 0}, {50, 2000, 0, 0}, {60, 800, 0, 40}});
    auto lines = desk.lines(GeraAnexoRGF1);
    QCOMPARE(lines.at(1), u"900.5|30.25"_s);
    QCOMPARE(lines.at(10), u"800|0.00"_s);
    QCOMPARE(lines.at(11), u"2000|100.00"_s);
    QCOMPARE(lines.at(12), u"800|40"_s);
    QCOMPARE(lines.at(15), u"0.00|0.00"_s);

    desk.choose(u"SEM"_s, u"1"_s); // nothing is carried over before the year ends
    QCOMPARE(desk.lines(GeraAnexoRGF1).at(1), u"900.5|0.00"_s);
}

void LrfRgfTest::annex02()
{
    RgfDesk desk;
    desk.choose(u"QUA"_s, u"2"_s);
    desk.stored[u"RGF_ANEXO02_B_MA"_s] =
        storedTable(u"ORDEM LINHAMA EXER_ANT QUADR1 QUADR2 QUADR3"_s, {{70, 0, {}, 120, {}, {}},
                                                                       {95, 39, 1, 2, 3, 4},
                                                                       {95, 40, 5, 6, 7, 8},
                                                                       {121, 49, 1, 1, 1, 1.5},
                                                                       {130, 0, 2, 2, 2, 2.5}});
    Table pension = storedTable(u"LINHAMA EXERC_ANT QUAD1 QUAD2 QUAD3"_s,
                                {{9, 9, 9, 9, 9}, {0, 4, 4, 4, 4}, {59, 1, 2, 3, 5}});
    pension.addField({u"DESCRICAO"_s, FieldType::Text, 100});
    pension.set(0, u"DESCRICAO", u"DEDUÇÕES (X) de outro bloco"_s);
    pension.set(1, u"DESCRICAO", u"  DEDUÇÕES (X)"_s);
    pension.set(2, u"DESCRICAO", u"   Passivo Atuarial"_s);
    desk.stored[u"RGF_ANEXO02_A_MA"_s] = pension;

    auto lines = desk.lines(GeraAnexoRGF2);
    // Stored under QUADR1, the 120 moves to the column of the chosen period: the third of four
    // here, the second of three for SEM 1 below.
    QCOMPARE(lines.at(16), u"0.00|0.00|120|0.00"_s); // a limit stands in its period
    QCOMPARE(lines.at(25), u"1|2|3|4"_s);
    QCOMPARE(lines.at(26), u"5|6|7|8"_s);
    QCOMPARE(lines.at(29), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(32), u"1|1|1|1.5"_s);
    QCOMPARE(lines.at(38), u"1|2|3|5"_s);
    QCOMPARE(lines.at(40), u"4|4|4|4"_s);
    QCOMPARE(lines.at(41), QString());
    QVERIFY(
        desk.run.errors.contains(u"Erro de Layout. Contate o suporte para correção do Anexo 2 \rLinha/Ordem "
                                 "Inexistente: 41/Disponibilidade de Caixa Bruta"_s));

    desk.choose(u"SEM"_s, u"1"_s);
    desk.run.MEXER = u"2015"_s;
    lines = desk.lines(GeraAnexoRGF2);
    QCOMPARE(lines.at(16), u"0.00|120|0.00"_s);
    QCOMPARE(lines.at(32), u"2|2|2"_s);
    QCOMPARE(lines.at(37), u"1|2|3"_s);
}

void LrfRgfTest::annex03()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO03_MA"_s] =
        storedTable(u"SEQ EXER_ANT QUADR1 QUADR2 QUADR3"_s, {{7, 1, 2, 3, 4.5}, {19, 9, 9, 9, 9}});
    QCOMPARE(desk.lines(GeraAnexoRGF3).at(7), u"1|2|3|4.5"_s);
    desk.choose(u"SEM"_s, u"2"_s);
    const auto lines = desk.lines(GeraAnexoRGF3);
    // A SEM period has one column fewer, so QUADR3 is dropped.
    QCOMPARE(lines.at(7), u"1|2|3"_s);
    QCOMPARE(lines.at(8), u"0.00|0.00|0.00"_s);
    // A single zero, although a row with SEQ 19 full of nines is stored.
    QCOMPARE(lines.at(19), u"0.00"_s);
}

void LrfRgfTest::annex04()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO04"_s] =
        storedTable(u"ORDEM PERIODO ACUMULADO"_s, {{3, 3, 33}, {4, 4, 44}, {16, 16, 1616}, {100, 7, 0}});
    const auto lines = desk.lines(GeraAnexoRGF4);
    QCOMPARE(lines.at(3), u"4|44"_s);
    QCOMPARE(lines.at(4), u"3|33"_s);
    QCOMPARE(lines.at(17), u"16|1616"_s);
    QCOMPARE(lines.at(37), u"0.00|0.00"_s);
    QCOMPARE(lines.at(38), u"7|0.00"_s);
}

namespace {

// Each row has its own amount of cash, so that a sum tells which rows it holds.
void fillCash(LrfDesk &desk, Connection &year)
{
    year.execute(u"INSERT INTO VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGO_TCE) VALUES ('100', '000', '1')"_s);
    year.execute(u"INSERT INTO VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGO_TCE) VALUES ('100', '001', ' ')"_s);
    year.execute(
        u"INSERT INTO VINCODIGO (VINGRUPO, VINCODIGO, VINCODIGO_TCE) VALUES ('114', '000', ' 5 ')"_s);
    // The run keeps a pointer, so the database has to live as long as annexes are built from this
    // desk.
    desk.run.year = &year;
    Table cash =
        storedTable(u"CAIXA SALDO_ANT_FINAL_PR INSC_PR SALDO_ANT_FINAL_NP DEPOSITOS DISPONIBILIDADE INSC_NP "
                    "ANULADO"_s,
                    {});
    for (const char16_t *column : {u"PODER", u"VINCULADO", u"VINGRUPO", u"VINCODIGO"})
        cash.addField({QString::fromUtf16(column)});
    const auto add = [&cash](const QString &power, const QString &kind, const QString &link, double amount) {
        // The 0.25 in each row lets INSC_NP count the rows in a sum.
        cash.append({{u"PODER", power},
                     {u"VINCULADO", kind},
                     {u"VINGRUPO", link.first(3)},
                     {u"VINCODIGO", link.last(3)},
                     {u"CAIXA", amount},
                     {u"INSC_NP", 0.25}});
    };
    add(u"E"_s, u"A"_s, u"100.000"_s, 1); // free, whatever the annex calls it
    add(u"L"_s, u"B"_s, u"100.001"_s, 10);
    add(u"E"_s, u"B"_s, u"114.000"_s, 100);
    add(u"L"_s, u"A"_s, u"114.000"_s, 1000);
    add(u"E"_s, u"A"_s, u"999.000"_s, 10000); // in no catalogue
    add(u"P"_s, u"C"_s, u"103.000"_s, 100000);
    add(u"P"_s, u"D"_s, u"100.000"_s, 1000000);
    desk.stored[u"RGF_ANEXO05_SIGAP"_s] = cash;
}

} // namespace

void LrfRgfTest::annex05()
{
    ScratchDatabase year;
    RgfDesk desk;
    fillCash(desk, year.connection());
    auto lines = desk.lines(GeraAnexoRGF5);
    const auto cashOf = [&lines](int line) { return lines.at(line).section(u'|', 0, 0); };
    // 100 + 1000 for the two rows of 114.000, whose 0.5 confirms that there are two.
    QCOMPARE(lines.at(5), u"1100|0.00|0.00|0.00|0.00|0.00|0.5|0.00"_s);
    QCOMPARE(cashOf(1), u"11100"_s);
    QCOMPARE(cashOf(29), u"11"_s);
    QCOMPARE(cashOf(30), u"1"_s);
    QCOMPARE(cashOf(31), u"10"_s);
    QCOMPARE(cashOf(32), u"11111"_s);
    QCOMPARE(cashOf(33), u"1100000"_s);

    desk.run.MEXER = u"2015"_s;
    lines = desk.lines(GeraAnexoRGF5);
    QCOMPARE(cashOf(22), u"11100"_s);
    QCOMPARE(cashOf(26), u"11111"_s);

    desk.choose(u"QUA"_s, u"2"_s);
    // Before the last period there is no annex, rather than one of zeros.
    QVERIFY(GeraAnexoRGF5(desk.run).empty());
}

void LrfRgfTest::annex05OfAChamber()
{
    ScratchDatabase year;
    RgfDesk desk;
    fillCash(desk, year.connection());
    desk.run.TipoENT = u"CAM"_s;
    // Comparing the whole map proves that a chamber gets a single line, with the 10 of power L but
    // not its 1000 for 114.000.
    QCOMPARE(desk.lines(GeraAnexoRGF5),
             (std::map<int, QString>{{1, u"10|0.00|0.00|0.00|0.00|0.00|0.25|0.00"_s}}));
}

void LrfRgfTest::simplifiedStatement()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO07_MA"_s] =
        storedTable(u"GRUPO ORDEM VALOR01 VALOR02"_s, {{0, 1, 0, 5000}, {1, 1, 800, 16}, {5, 12, 77, 88}});
    ScratchDatabase year;
    fillCash(desk, year.connection());
    Table &cash = desk.stored[u"RGF_ANEXO05_SIGAP"_s];
    // Adds 0.02 to each row, so that the cents of a sum tell how many rows it took.
    for (const int row : cash.rows())
        cash.set(row, u"DISPONIBILIDADE", cash.amount(row, u"CAIXA") + 0.02);
    // The row of GRUPO 0 gives VALOR02 alone.
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(1), u"5000"_s);
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(2), u"800|16"_s);
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(3), u"0.00|0.00"_s);
    // Taken from the cash of annex 5, not from the stored 77 and 88: power E has 1 + 100 + 10000,
    // three times 0.02 and three times 0.25.
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(13), u"0.75|10101.06"_s);
    desk.run.TipoENT = u"CAM"_s; // whose consignments, 1000.02 of linked money, its annex V leaves out
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(13), u"0.25|10.02"_s);
    desk.choose(u"QUA"_s, u"2"_s);
    // Here the line remains before the last period, with zeros.
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(13), u"0.00|0.00"_s);
}

QTEST_GUILESS_MAIN(LrfRgfTest)
#include "lrf_rgf_test.moc"
