/*
 * Checks in which line and column the RREO builders write stored amounts, and which columns they
 * work out themselves. Each test stores small tables whose values mostly differ by column, so that
 * the joined string of a line shows where each amount came from. Changing MEXER or TipoREF on a
 * desk and building again shows how year and period alter columns, sources and line numbers. A
 * missing row gives zeros in some lines; in others it leaves no columns and adds a message to
 * run.errors.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "lrf_lines.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Where the annexes of the RREO put their amounts in the court's file, and what a missing one becomes.
class LrfRreoTest : public QObject
{
    Q_OBJECT

private slots:
    void annex01();
    void annex02();
    void annex03();
    void annex04();
    void annex05();
    void annex06();
    void annex08();
    void annex09();
    void annex10();
    void annex11();
    void annex12();
    void annex13();
    void annex14();
    void annex14Until2015();
};

void LrfRreoTest::annex01()
{
    LrfDesk desk;
    // The 99s in row 190 are there to be ignored, as its percentages are summed from the two rows
    // above it.
    desk.stored[u"RREO_ANEXO01_REC"_s] =
        storedTable(u"ORDEM PREV_INICIAL PREV_ATUAL PERIODO PERC1 ACUMULADA PERC2"_s,
                    {{170, 1, 100.5, 3, 10.1, 40.25, 30.2},
                     {180, {}, {}, {}, 0.2, 5, 0.1},
                     {190, 1, 2, 3, 99, 5, 99},
                     {1001, 1, 2, 3, 4, 5, 6}});
    desk.stored[u"RREO_ANEXO01_DES"_s] = storedTable(
        u"ORDEM DOT_INICIAL CRED_ADD DOT_ATUAL DEMP_PER DEMP_ACUM SALDOEMP DLIQ_PER DLIQ_ACUM DLIQ_PERC "
        u"SALDO "
        "DPAG_ACUM RP_NAO_PROCESSADO"_s,
        {{1, 1, 2, 3.5, 4, 5, 6, 7, 8, 9, 10, 11, 12}, {100, 1, 2, 30, 4, 5.5, 6, 7, 8, 9, 10, 11, 12}});
    auto lines = desk.lines(GeraAnexoRREO1);
    // The last column is not stored but worked out as PREV_ATUAL less ACUMULADA: 100.5 - 40.25 =
    // 60.25.
    QCOMPARE(lines.at(75), u"1|100.5|3|10.1|40.25|30.2|60.25"_s);
    // 10.1 + 0.2 = 10.3 and 30.2 + 0.1 = 30.3, while the amounts are those stored in row 190.
    QCOMPARE(lines.at(77), u"1|2|3|10.3|5|30.3|-3"_s);
    // Empty amounts count as zero, so the balance is 0 - 5.
    QCOMPARE(lines.at(76), u"0.00|0.00|0.00|0.2|5|0.1|-5"_s);
    QCOMPARE(lines.at(104), u"1|2|3|4|5|6|-3"_s);
    QCOMPARE(lines.at(113), lrfZeros(7).join(u'|'));
    // CRED_ADD and DLIQ_PERC, the 2 and the 9, have no column in this layout.
    QCOMPARE(lines.at(81), u"1|3.5|4|5|6|7|8|10|11|12"_s);
    QCOMPARE(lines.at(103), u"1|30|4|5.5|24.5|7|8|10|11|12"_s);
    QCOMPARE(lines.at(165), lrfZeros(10).join(u'|'));

    desk.run.MEXER = u"2014"_s;
    desk.run.TipoREF = u"2"_s;
    lines = desk.lines(GeraAnexoRREO1);
    // In 2014 CRED_ADD and DLIQ_PERC are written, and the balance of row 1 is worked out: 3.5 - 8
    // = -4.5.
    QCOMPARE(lines.at(81), u"1|2|3.5|4|5|7|8|9|-4.5"_s);
    // Here it is the other way round than in 2016: row 100 keeps its stored SALDO of 10.
    QCOMPARE(lines.at(103), u"1|2|30|4|5.5|7|8|9|10"_s);
    QCOMPARE(lines.size(), 103U);
}

void LrfRreoTest::annex02()
{
    LrfDesk desk;
    // Rows 0 and 2 must drop out: the first has its function's own code, and the third has nothing
    // but a percentage and a SALDOEMP. The fourth has only RP_NAO_PROCESSADO, the last only
    // CRED_ADD.
    Table expense = storedTable(
        u"GRUPO DOT_INICIAL CRED_ADD DOT_ATUAL DEMP_PER DEMP_ACUM DEMP_PERC DEMP_TPERC SALDOEMP DLIQ_PER "
        "DLIQ_ACUM DLIQ_TPERC SALDO RP_NAO_PROCESSADO"_s,
        {{1, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9},
         {1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13.5},
         {1, 0, 0, 0, 0, 0, 9, 0, 9, 0, 0, 0, 0, 0},
         {1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1},
         {3, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}});
    for (const QString &column : {u"FUNCAO"_s, u"CODIGO"_s, u"NOME"_s})
        expense.addField({column});
    const QStringList codes{u"04"_s, u"122"_s, u"123"_s, u"124"_s, u"122"_s};
    for (int row = 0; row < codes.size(); ++row) {
        expense.set(row, u"FUNCAO", u"04"_s);
        expense.set(row, u"CODIGO", codes[row]);
        expense.set(row, u"NOME", u" Administração, Geral "_s);
    }
    desk.stored[u"RREO_ANEXO02_DES"_s] = expense;
    std::vector<LrfLine> lines = GeraAnexoRREO2(desk.run).at(0).grupos.at(0).linhas;
    QCOMPARE(lines.size(), 3U);
    // The row of GRUPO 3 is stored last but comes first, with type 1; those of GRUPO 1 follow with
    // type 2.
    QCOMPARE(lines[0].tipofuncao, u"1"_s); // a supplement alone is an amount, too
    // Its CRED_ADD of 1 keeps the row in but has no column, hence eleven zeros.
    QCOMPARE(lines[0].coluna, lrfZeros(11));
    QCOMPARE(lines[1].tipofuncao + lines[1].funcao + lines[1].subfuncao, u"204122"_s);
    // Accents and outer blanks go, and the comma turns into a blank, which leaves two in a row.
    QCOMPARE(lines[1].descricao, u"Administracao  Geral"_s);
    // CRED_ADD and DEMP_TPERC, the 2 and the 7, are left out.
    QCOMPARE(lines[1].coluna.join(u'|'), u"1|3|4|5|6|8|9|10|11|12|13.5"_s);
    QCOMPARE(lines[2].subfuncao, u"124"_s);

    desk.run.TipoREF = u"5"_s;
    lines = GeraAnexoRREO2(desk.run).at(0).grupos.at(0).linhas;
    // Before the last period RP_NAO_PROCESSADO does not count, so code 124 loses its only amount
    // and its line, and the others their eleventh column.
    QCOMPARE(lines.size(), 2U);
    QCOMPARE(lines[1].coluna.size(), 10);
}

void LrfRreoTest::annex03()
{
    LrfDesk desk;
    desk.run.TipoREF = u"2"_s;
    QStringList columns{u"SEQ"_s, u"PREV_ATUAL"_s};
    QVariantList row{45, 999.5};
    // Two years of months, named VALOR01 to VALOR24 with a leading zero; each value tells its
    // month.
    for (int month = 1; month <= 24; ++month) {
        columns << u"VALOR%1"_s.arg(month, 2, 10, '0'_L1);
        row << month + 0.1;
    }
    desk.stored[u"RREO_ANEXO03_PRINT"_s] = storedTable(columns.join(u' '), {row});
    auto lines = desk.lines(GeraAnexoRREO3);
    // Period 2 ends with month 4 of the second year, so the twelve months are 5 to 16. Their sum
    // is 126 + 12 * 0.1 = 127.2, followed by PREV_ATUAL.
    QCOMPARE(lines.at(27), u"5.1|6.1|7.1|8.1|9.1|10.1|11.1|12.1|13.1|14.1|15.1|16.1|127.2|999.5"_s);
    // Twelve months, the sum and the forecast make fourteen columns.
    QCOMPARE(lines.at(1), lrfZeros(14).join(u'|'));

    desk.run.TipoREF = u"6"_s;
    // The last period reads another table, with just twelve months and no leading zero in their
    // names; 1 + 2 + ... + 12 = 78.
    desk.stored[u"RREO_ANEXO03_RCL"_s] = storedTable(
        u"SEQ VALOR1 VALOR2 VALOR3 VALOR4 VALOR5 VALOR6 VALOR7 VALOR8 VALOR9 VALOR10 VALOR11 VALOR12 PREV_ATUAL"_s,
        {{1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}});
    QCOMPARE(desk.lines(GeraAnexoRREO3).at(1), u"1|2|3|4|5|6|7|8|9|10|11|12|78|13"_s);
}

void LrfRreoTest::annex04()
{
    LrfDesk desk;
    // The amounts are alike in each row, so a difference between lines comes from the choice of
    // columns for their QUADRO.
    desk.stored[u"RREO_ANEXO04"_s] =
        storedTable(u"SEQ QUADRO PREV_INICIAL PREV_ATUAL EMPENHADO EMPENHADO_ANT "
                    u"ACUMULADO ACUMULADO_ANT RP_NAO_PROCESSADO "
                    "RP_NAO_PROCESSADO_ANT"_s,
                    {{1, 1, 1, 2, 3, 4, 5, 6, 7, 8},
                     {30, 2, 1, 2, 3, 4, 5, 6, 7, 8},
                     {60, 4, 1, 2, 3, 4, 5, 6, 7, 8},
                     {70, 5, 1, 2, 3, 4, 5, 6, 7, 8},
                     {75, 6, 1, 2, 3, 4, 5, 6, 7, 8}});
    const auto lines = desk.lines(GeraAnexoRREO4);
    QCOMPARE(lines.at(1), u"1|2|5|6"_s);
    // Only this block shows all eight amounts.
    QCOMPARE(lines.at(27), u"1|2|3|4|5|6|7|8"_s);
    QCOMPARE(lines.at(46), u"6"_s);
    QCOMPARE(lines.at(55), u"5"_s);
    QCOMPARE(lines.at(56), u"6|5"_s);
    // The line exists but has no columns, as row 113 is missing; the message names line and row.
    QCOMPARE(lines.at(84), QString());
    QCOMPARE(
        desk.run.errors.last(),
        u"Erro de Layout. Contate o suporte para correção do Anexo 4 \rLinha/Ordem Inexistente: 84/113"_s);
}

void LrfRreoTest::annex05()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO05_AUX"_s] = storedTable(u"SEQ GRUPO EXER_ANT BIM_ANT BIM_ATUAL"_s,
                                                     {{1, 1, 1, 2, 3.5}, {10, 2, 1, 2, 3}, {30, 3, 4, 5, 6}});
    desk.stored[u"RREO_ANEXO05_METAFISCAL"_s] = storedTable(u"VALOR"_s, {{-30000.5}});
    const auto lines = desk.lines(GeraAnexoRREO5);
    QCOMPARE(lines.at(1), u"1|2|3.5"_s);
    // GRUPO 2 leaves out EXER_ANT.
    QCOMPARE(lines.at(10), u"2|3"_s);
    // Comes from the table RREO_ANEXO05_METAFISCAL, which has a single amount and no SEQ to look
    // for.
    QCOMPARE(lines.at(11), u"-30000.5"_s);
    QCOMPARE(lines.at(12), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(22), u"4|5|6"_s);
}

void LrfRreoTest::annex06()
{
    LrfDesk desk;
    desk.run.TipoREF = u"4"_s;
    // The number of the period is part of the table's name, so the same rows have to be stored
    // again as BIM6 for the desk below.
    desk.stored[u"BIM4_RREO_ANEXO06_SICONFI"_s] = storedTable(
        u"ORDEM GRUPO PREV_ATUAL EMPENHO EMPENHO_ANTER ACUMULADA ACUM_ANTER RP_NAO_PROCESSADO "
        "RP_NAO_PROCESSADO_ANTER"_s,
        {{1, 1, 1, 2, 3, 4, 5, 6, 7}, {150, 3, 1, 2, 3, 4, 5, 6, 7}, {200, 7, 0, 2, 3, 4, 5, 6, 7}});
    auto lines = desk.lines(GeraAnexoRREO6);
    // The first block takes PREV_ATUAL, ACUMULADA and ACUM_ANTER.
    QCOMPARE(lines.at(1), u"1|4|5"_s);
    QCOMPARE(lines.at(38), u"1|2|3|4|5"_s);
    QCOMPARE(lines.at(56), u"0.00"_s);
    QVERIFY(desk.run.errors.contains(
        u"Erro de Layout. Contate o suporte para correção do Anexo 6 \rLinha/Ordem Inexistente: 55/190"_s));

    LrfDesk last;
    // The map of this desk is its own, so the rows are copied.
    last.stored[u"BIM6_RREO_ANEXO06_SICONFI"_s] = desk.stored[u"BIM4_RREO_ANEXO06_SICONFI"_s];
    last.stored[u"RREO_ANEXO06_BIM_DIG"_s] = storedTable(u"SEQ EMP_BIM_1"_s, {{1, 7}, {200, 150000.5}});
    lines = last.lines(GeraAnexoRREO6);
    // The last period adds both RP_NAO_PROCESSADO columns, the 6 and the 7.
    QCOMPARE(lines.at(38), u"1|2|3|4|5|6|7"_s);
    // Now taken from row 200 of RREO_ANEXO06_BIM_DIG, where the fourth period had a zero.
    QCOMPARE(lines.at(56), u"150000.5"_s);
}

void LrfRreoTest::annex08()
{
    LrfDesk desk;
    const QString columns = u"SEQ QUADRO PREV_INICIAL PREV_ATUAL PERIODO ACUMULADO PERCENTUAL EMPENHADO_ACUM "
                            "PERCENTUAL_EMP RESTOS"_s;
    desk.stored[u"RREO_ANEXO08"_s] = storedTable(columns, {{1, 1, 1, 2, 3, 4, 5, 6, 7, 8},
                                                           {92, 6, 1, 2, 3, 4, 5, 6, 7, 8},
                                                           {110, 2, 1, 2, 3, 4, 5, 6, 7, 8},
                                                           {111, 2, 0, 0, 0, 87.01, 0, 0, 0, 0},
                                                           {142, 11, 1, 2, 3, 4, 5, 6, 7, 0.5},
                                                           {160, 13, 1, 2, 3, 4, 5, 6, 7, 8}});
    auto lines = desk.lines(GeraAnexoRREO8);
    QCOMPARE(lines.at(1), u"1|2|4|5"_s);
    // EMPENHADO_ACUM and its percentage come before ACUMULADO, which stands earlier in the table.
    // RESTOS closes the line in the last period only.
    QCOMPARE(lines.at(71), u"1|2|6|7|4|5|8"_s);
    // The last period takes EMPENHADO_ACUM, the 6; period 5 below takes ACUMULADO, the 4.
    QCOMPARE(lines.at(85), u"6"_s);
    QCOMPARE(lines.at(86), u"87.01"_s);
    // 4 + 0.5: RESTOS is added to ACUMULADO in the last period, but not in period 5.
    QCOMPARE(lines.at(113), u"4.5"_s);
    QCOMPARE(lines.at(123), u"3|4"_s);
    QCOMPARE(lines.at(69), u"0.00"_s);
    desk.run.TipoREF = u"5"_s;
    lines = desk.lines(GeraAnexoRREO8);
    QCOMPARE(lines.at(71), u"1|2|6|7|4|5"_s);
    QCOMPARE(lines.at(85), u"4"_s);
    QCOMPARE(lines.at(113), u"4"_s);
}

void LrfRreoTest::annex09()
{
    LrfDesk desk;
    const QString columns = u"ORDEM PREV_ATUAL EMPENHADO PERIODO ACUMULADA SALDO"_s;
    desk.stored[u"RREO_ANEXO09_R"_s] = storedTable(columns, {{1, 1, 2, 3, 4.5, 5}});
    desk.stored[u"RREO_ANEXO09_D"_s] = storedTable(columns, {{2, 1, 2, 3, 4, 5}, {5, 6, 7, 8, 9, 10}});
    desk.stored[u"RREO_ANEXO09_A"_s] = storedTable(columns, {});
    QCOMPARE(desk.lines(GeraAnexoRREO9), (std::map<int, QString>{{1, u"1|4.5|5"_s},
                                                                 {2, u"1|2|3|4|5"_s},
                                                                 {3, QString()},
                                                                 {4, QString()},
                                                                 {5, u"6|7|8|9|10"_s},
                                                                 {6, u"0.00|0.00|0.00"_s}}));
}

void LrfRreoTest::annex10()
{
    LrfDesk desk;
    // The years are stored out of order, and 2090 lies beyond the last one that 2016 takes.
    desk.stored[u"RREO_ANEXO10_MS"_s] =
        storedTable(u"ANO RECEITA DESPESA SALDO"_s,
                    {{2090, 1, 1, 1}, {2089, 0, 0, 7}, {2016, 1500.25, 1600, 20}, {2088, 2, 1, 8}});
    const std::vector<LrfLine> years = GeraAnexoRREO10(desk.run).at(0).grupos.at(0).linhas;
    QCOMPARE(years.size(), 3U);
    QCOMPARE(years[0].exercicio, u"2016"_s);
    // The stored SALDO is followed by the result of the year: 1500.25 - 1600 = -99.75.
    QCOMPARE(years[0].coluna.join(u'|'), u"1500.25|1600|20|-99.75"_s);
    // This is 2089, so the lines are sorted by year. A year with only a SALDO is kept.
    QCOMPARE(years[2].coluna.join(u'|'), u"0.00|0.00|7|0.00"_s);
    desk.run.MEXER = u"2015"_s;
    // The range moves with MEXER: a year less leaves one row fewer.
    QCOMPARE(GeraAnexoRREO10(desk.run).at(0).grupos.at(0).linhas.size(), 2U);
}

void LrfRreoTest::annex11()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO11"_s] =
        storedTable(u"ORDEM GRUPO PREV_ATUAL EMPENHADAS ACUMULADA PAGAS RP_NAO_PROCESSADOS RP_PAGOS SALDO"_s,
                    {{3, 1, 10, {}, 20.25, {}, {}, {}, -10.25},
                     {8, 3, 1, 2, 3, 4, 5, {}, 7.5},
                     {15, 5, 0, {}, -8.5, {}, {}, {}, -8.5}});
    const auto lines = desk.lines(GeraAnexoRREO11);
    // GRUPO 1 and GRUPO 5 show PREV_ATUAL, ACUMULADA and SALDO, while GRUPO 3 shows all seven
    // amounts.
    QCOMPARE(lines.at(2), u"10|20.25|-10.25"_s);
    // The empty RP_PAGOS becomes 0.00 and keeps its place, so that SALDO stays seventh.
    QCOMPARE(lines.at(6), u"1|2|3|4|5|0.00|7.5"_s);
    QCOMPARE(lines.at(12), u"0.00|-8.5|-8.5"_s);
    // A missing row gives seven zeros with one decimal here, even in a line that would otherwise
    // have three columns.
    QCOMPARE(lines.at(1), u"0.0|0.0|0.0|0.0|0.0|0.0|0.0"_s);
    QCOMPARE(lines.size(), 12U);
}

void LrfRreoTest::annex12()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO12_AUX"_s] =
        storedTable(u"ORDEM GRUPO PREV_INICIAL PREV_ATUAL PERIODO PERC_EMP ACUMULADA PERC NPROCESSADO"_s,
                    {{20, 1, 1, 2, 3, 4, 5, 6, 7},
                     {100, 5, 1, 2, 3, 4, 5, 6, 7},
                     {180, 30, 1, 2, 3, 4, 15.5, 6, 7},
                     {201, 50, 1, 2, 3, 4, 5, 6, 7},
                     {250, 99, 1, 2, 3, 4, 5, 6, 7},
                     {406, 80, 9, 9, 9, 9, 9, 9, 9},
                     {407, 80, 0.1, 0, 0, 0, 0, 0, 0.5},
                     {449, 80, 0.2, 0, 0, 0, 0, 0, 0.25},
                     {450, 81, 9, 9, 9, 9, 9, 9, 9}});
    auto lines = desk.lines(GeraAnexoRREO12);
    // Which columns are taken depends on GRUPO: four for 1, all seven for 5, ACUMULADA alone for
    // 30 and five for 50.
    QCOMPARE(lines.at(10), u"1|2|5|6"_s);
    QCOMPARE(lines.at(29), u"1|2|3|4|5|6|7"_s);
    QCOMPARE(lines.at(50), u"15.5"_s);
    QCOMPARE(lines.at(52), u"1|2|3|5|7"_s);
    // Rows 407 and 449, the first and last of the range, are included: 0.1 + 0.2 = 0.3 and 0.5 +
    // 0.25 = 0.75.
    QCOMPARE(lines.at(77), u"0.3|0.00|0.00|0.00|0.00|0.00|0.75"_s);
    // without a row
    QCOMPARE(lines.at(53), u"0.00|0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(60), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(44), u"0.00|0.00|0.00|0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(45), QString());
    const QString message =
        u"Erro de Layout. Contate o suporte para correção do Anexo 12 \rLinha/Ordem Inexistente: "_s;
    QVERIFY(desk.run.errors.contains(message + "45/145"_L1));
    // Row 250 is stored, but GRUPO 99 has no columns assigned, so it is reported just like a
    // missing one.
    QVERIFY(desk.run.errors.contains(message + "58/250"_L1)); // its block is unknown
    // Row 201 belongs to a known block and must not be reported.
    QVERIFY(!desk.run.errors.join(u' ').contains("/201"_L1));

    desk.run.TipoREF = u"5"_s;
    lines = desk.lines(GeraAnexoRREO12);
    QCOMPARE(lines.at(29), u"1|2|3|4|5|6"_s);
    QCOMPARE(lines.at(77), u"0.3|0.00|0.00|0.00|0.00|0.00"_s);
}

void LrfRreoTest::annex13()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO13_ESP"_s] =
        storedTable(u"SEQ SALDO_INICIAL BIMESTRE ACUMULADA SALDO"_s, {{2, 1, 2, 3, 4}});
    Table expense =
        storedTable(u"COLUNA00 COLUNA01 COLUNA02 COLUNA03 COLUNA04 COLUNA05 COLUNA06 COLUNA07 COLUNA08 "
                    "COLUNA09 COLUNA10"_s,
                    {{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10.5}, {7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7}});
    // Rows of this table are found by their title and not by a number.
    expense.addField({u"TITULO"_s, FieldType::Text, 120});
    expense.set(0, u"TITULO", u"Do Ente Federado"_s);
    expense.set(1, u"TITULO", u"TOTAL DAS DESPESAS"_s);
    desk.stored[u"RREO_ANEXO13_DES"_s] = expense;

    const QString town = u"0.00|1|2|3|4|5|6|7|8|9|10.5"_s;
    const auto lines = desk.lines(GeraAnexoRREO13);
    QCOMPARE(lines.at(2), u"1|2|3|4"_s);
    QCOMPARE(lines.at(3), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(18), town);
    // No row has the title for this line, which gives eleven zeros, while the total after it is
    // still found.
    QCOMPARE(lines.at(19), lrfZeros(11).join(u'|'));
    QCOMPARE(lines.at(20), u"7|7|7|7|7|7|7|7|7|7|7"_s);

    const LrfGroup owners = GeraAnexoRREO13(desk.run).at(0).grupos.at(1);
    QCOMPARE(owners.linhas.size(), 2U);
    QCOMPARE(owners.linhas[0].ente, u"Do Ente Federado"_s);
    QCOMPARE(owners.linhas[0].coluna.join(u'|'), town);
    QVERIFY(!owners.linhas[1].descricao);
}

namespace {

// The summary with the same amounts in each of these rows.
Table summary(const std::vector<std::pair<int, int>> &ordersAndGroups)
{
    Table table = storedTable(u"ORDEM GRUPO PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA PERC SALDO"_s, {});
    // NATU marks rows below 10 as A and the others as B, which is how the sum of the revenue can
    // tell them apart.
    table.addField({u"NATU"_s});
    for (const auto &[ORDEM, GRUPO] : ordersAndGroups)
        table.appendRow(
            {double(ORDEM), double(GRUPO), 1., 2., 3., 4.25, 5., 6., ORDEM < 10 ? u"A"_s : u"B"_s});
    return table;
}

Table educationMinimums()
{
    // One minimum is written as a choice of two percentages in angle brackets, the other as a
    // plain one. The lines must show a number for either.
    Table table = storedTable(u"SEQ ACUMULADO APLICADO"_s, {{1, 1000, 27.5}, {2, 500.5, 61}});
    table.addField({u"MINIMO"_s, FieldType::Text});
    table.set(0, u"MINIMO", u"<25%/18%>"_s);
    table.set(1, u"MINIMO", u"60%"_s);
    return table;
}

} // namespace

void LrfRreoTest::annex14()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO08_MDE"_s] = educationMinimums();
    desk.stored[u"RREO_ANEXO14_RESUMO"_s] = summary({{1, 1},
                                                     {2, 1},
                                                     {10, 1},
                                                     {17, 1},
                                                     {20, 2},
                                                     {30, 8},
                                                     {50, 5},
                                                     {61, 6},
                                                     {62, 6},
                                                     {63, 6},
                                                     {66, 6},
                                                     {69, 6},
                                                     {70, 6},
                                                     {91, 9},
                                                     {104, 10},
                                                     {130, 12},
                                                     {140, 13}});
    auto lines = desk.lines(GeraAnexoRREO14);
    // Rows 1 and 2 have NATU A, 2 * 4.25 = 8.5; rows 10 and 17 are of the same GRUPO but do not
    // count.
    QCOMPARE(lines.at(1), u"8.5"_s); // the sum of the revenue rows
    QCOMPARE(lines.at(2), u"4.25"_s);
    QCOMPARE(lines.at(14), u"4.25"_s);
    QCOMPARE(lines.at(26), u"1|4.25|5"_s);
    // Two rows of GRUPO 6 added up, hence twice 1, 2, 3 and 4.25.
    QCOMPARE(lines.at(28), u"2|4|6|8.5"_s); // the two powers of a town
    QCOMPARE(lines.at(31), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(35), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(37), u"1|2|3|4.25"_s);
    desk.stored[u"RREO_ANEXO14_RESUMO"_s].set(7, u"PREV_ATUAL", -2.5); // cancelled
    QCOMPARE(desk.lines(GeraAnexoRREO14).at(29), u"1|2.5|3|4.25"_s);
    QCOMPARE(lines.at(39), u"1000|25.00|27.5"_s);
    QCOMPARE(lines.at(40), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(41), u"500.5|60|61"_s);
    QCOMPARE(lines.at(43), u"0.00|0.00"_s);
    QCOMPARE(lines.at(44), u"4.25|6"_s);
    QCOMPARE(lines.at(45), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(55), u"4.25|5|6"_s);
    QCOMPARE(lines.at(56), u"0.00"_s);
    // Row 30 exists, but its GRUPO 8 is unknown, so the message names line, row and group; the one
    // for the absent row 3 has no group.
    QVERIFY(desk.run.errors.contains(
        u"Erro de Layout. Contate o suporte para correção do Anexo 14 \rLinha/Ordem/Grupo "
        "Inexistente: 17/30/8"_s));
    QVERIFY(desk.run.errors.contains(
        u"Erro de Layout. Contate o suporte para correção do Anexo 14 \rLinha/Ordem Inexistente: 3/3"_s));

    LrfDesk third;
    // Takes over the tables with the changed row 61 and adds one more.
    third.stored = desk.stored;
    third.stored[u"RREO_ANEXO14_MS"_s] = summary({{90, 9}});
    third.run.TipoREF = u"3"_s;
    lines = third.lines(GeraAnexoRREO14);
    QCOMPARE(lines.at(32), u"1|2|3|4.25"_s);
    QCOMPARE(lines.at(36), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(37), u"500.5|60|61"_s);
    QCOMPARE(lines.at(39), u"4.25|6"_s);
}

void LrfRreoTest::annex14Until2015()
{
    LrfDesk desk;
    desk.run.MEXER = u"2015"_s;
    desk.stored[u"RREO_ANEXO08_MDE"_s] = educationMinimums();
    // Rows 1 and 4 are the only ones in GRUPO 1 with NATU A. Rows 3 and 5 have NATU A as well, but
    // other groups, and so stay out of the 8.5.
    desk.stored[u"RREO_ANEXO14_RESUMO"_s] = summary({{1, 1}, {3, 15}, {4, 1}, {5, 3}, {11, 2}, {12, 1}});
    const auto lines = desk.lines(GeraAnexoRREO14);
    QCOMPARE(lines.at(1), u"8.5"_s);
    // Until 2015 this line has PERIODO and ACUMULADA, where 2016 has ACUMULADA alone.
    QCOMPARE(lines.at(2), u"3|4.25"_s);
    QCOMPARE(lines.at(4), u"4.25|5|6"_s);
    QCOMPARE(lines.at(5), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(6), u"3|4.25"_s);
    QCOMPARE(lines.at(15), u"0.00|0.00"_s); // of group 1
    QCOMPARE(lines.at(16), u"3|4.25"_s);    // of group 2
    QCOMPARE(lines.at(26), u"1000|25.00|27.5"_s);
    QCOMPARE(lines.at(27), u"500.5|60|61"_s);
    QCOMPARE(lines.at(30), u"0.00|0.00|0.00"_s);
    // Rows missing from the older layout give zeros without a message.
    QVERIFY(desk.run.errors.isEmpty());
}

QTEST_GUILESS_MAIN(LrfRreoTest)
#include "lrf_rreo_test.moc"
