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
    void annex09();
    void annex10();
    void annex11();
    void annex12();
    void annex13();
    void annex14();
    void annex14Until2015();
};

void LrfRreoTest::annex09()
{
    LrfDesk desk;
    const QString columns = u"ORDEM PREV_ATUAL EMPENHADO PERIODO ACUMULADA SALDO"_s;
    desk.stored[u"RREO_ANEXO09_R"_s] = amounts(columns, {{1, 1, 2, 3, 4.5, 5}});
    desk.stored[u"RREO_ANEXO09_D"_s] = amounts(columns, {{2, 1, 2, 3, 4, 5}, {5, 6, 7, 8, 9, 10}});
    desk.stored[u"RREO_ANEXO09_A"_s] = amounts(columns, {});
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
    desk.stored[u"RREO_ANEXO10_MS"_s] =
        amounts(u"ANO RECEITA DESPESA SALDO"_s,
                {{2090, 1, 1, 1}, {2089, 0, 0, 7}, {2016, 1500.25, 1600, 20}, {2088, 2, 1, 8}});
    const std::vector<LrfLine> years = GeraAnexoRREO10(desk.run).at(0).grupos.at(0).linhas;
    QCOMPARE(years.size(), 3U);
    QCOMPARE(years[0].exercicio, u"2016"_s);
    QCOMPARE(years[0].coluna.join(u'|'), u"1500.25|1600|20|-99.75"_s);
    QCOMPARE(years[2].coluna.join(u'|'), u"0.00|0.00|7|0.00"_s);
    desk.run.MEXER = u"2015"_s;
    QCOMPARE(GeraAnexoRREO10(desk.run).at(0).grupos.at(0).linhas.size(), 2U);
}

void LrfRreoTest::annex11()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO11"_s] =
        amounts(u"ORDEM GRUPO PREV_ATUAL EMPENHADAS ACUMULADA PAGAS RP_NAO_PROCESSADOS RP_PAGOS SALDO"_s,
                {{3, 1, 10, {}, 20.25, {}, {}, {}, -10.25},
                 {8, 3, 1, 2, 3, 4, 5, {}, 7.5},
                 {15, 5, 0, {}, -8.5, {}, {}, {}, -8.5}});
    const auto lines = desk.lines(GeraAnexoRREO11);
    QCOMPARE(lines.at(2), u"10|20.25|-10.25"_s);
    QCOMPARE(lines.at(6), u"1|2|3|4|5|0.00|7.5"_s);
    QCOMPARE(lines.at(12), u"0.00|-8.5|-8.5"_s);
    QCOMPARE(lines.at(1), u"0.0|0.0|0.0|0.0|0.0|0.0|0.0"_s);
    QCOMPARE(lines.size(), 12U);
}

void LrfRreoTest::annex12()
{
    LrfDesk desk;
    desk.stored[u"RREO_ANEXO12_AUX"_s] =
        amounts(u"ORDEM GRUPO PREV_INICIAL PREV_ATUAL PERIODO PERC_EMP ACUMULADA PERC NPROCESSADO"_s,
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
    QCOMPARE(lines.at(10), u"1|2|5|6"_s);
    QCOMPARE(lines.at(29), u"1|2|3|4|5|6|7"_s);
    QCOMPARE(lines.at(50), u"15.5"_s);
    QCOMPARE(lines.at(52), u"1|2|3|5|7"_s);
    QCOMPARE(lines.at(77), u"0.3|0.00|0.00|0.00|0.00|0.00|0.75"_s);
    // without a row
    QCOMPARE(lines.at(53), u"0.00|0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(60), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(44), u"0.00|0.00|0.00|0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(45), QString());
    const QString message =
        u"Erro de Layout. Contate o suporte para correção do Anexo 12 \rLinha/Ordem Inexistente: "_s;
    QVERIFY(desk.run.errors.contains(message + "45/145"_L1));
    QVERIFY(desk.run.errors.contains(message + "58/250"_L1)); // its block is unknown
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
        amounts(u"SEQ SALDO_INICIAL BIMESTRE ACUMULADA SALDO"_s, {{2, 1, 2, 3, 4}});
    Table expense =
        amounts(u"COLUNA00 COLUNA01 COLUNA02 COLUNA03 COLUNA04 COLUNA05 COLUNA06 COLUNA07 COLUNA08 "
                "COLUNA09 COLUNA10"_s,
                {{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10.5}, {7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7}});
    expense.addField({u"TITULO"_s, FieldType::Text, 120});
    expense.set(0, u"TITULO", u"Do Ente Federado"_s);
    expense.set(1, u"TITULO", u"TOTAL DAS DESPESAS"_s);
    desk.stored[u"RREO_ANEXO13_DES"_s] = expense;

    const QString town = u"0.00|1|2|3|4|5|6|7|8|9|10.5"_s;
    const auto lines = desk.lines(GeraAnexoRREO13);
    QCOMPARE(lines.at(2), u"1|2|3|4"_s);
    QCOMPARE(lines.at(3), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(18), town);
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
    Table table = amounts(u"ORDEM GRUPO PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA PERC SALDO"_s, {});
    table.addField({u"NATU"_s});
    for (const auto &[ORDEM, GRUPO] : ordersAndGroups)
        table.appendRow(
            {double(ORDEM), double(GRUPO), 1., 2., 3., 4.25, 5., 6., ORDEM < 10 ? u"A"_s : u"B"_s});
    return table;
}

Table educationMinimums()
{
    Table table = amounts(u"SEQ ACUMULADO APLICADO"_s, {{1, 1000, 27.5}, {2, 500.5, 61}});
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
    QCOMPARE(lines.at(1), u"8.5"_s); // the sum of the revenue rows
    QCOMPARE(lines.at(2), u"4.25"_s);
    QCOMPARE(lines.at(14), u"4.25"_s);
    QCOMPARE(lines.at(26), u"1|4.25|5"_s);
    QCOMPARE(lines.at(28), u"2|4|6|8.5"_s); // the two powers of a town
    QCOMPARE(lines.at(31), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(35), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(37), u"1|2|3|4.25"_s);
    QCOMPARE(lines.at(39), u"1000|25.00|27.5"_s);
    QCOMPARE(lines.at(40), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(41), u"500.5|60|61"_s);
    QCOMPARE(lines.at(43), u"0.00|0.00"_s);
    QCOMPARE(lines.at(44), u"4.25|6"_s);
    QCOMPARE(lines.at(45), u"0.00|0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(55), u"4.25|5|6"_s);
    QCOMPARE(lines.at(56), u"0.00"_s);
    QVERIFY(desk.run.errors.contains(
        u"Erro de Layout. Contate o suporte para correção do Anexo 14 \rLinha/Ordem/Grupo "
        "Inexistente: 17/30/8"_s));
    QVERIFY(desk.run.errors.contains(
        u"Erro de Layout. Contate o suporte para correção do Anexo 14 \rLinha/Ordem Inexistente: 3/3"_s));

    LrfDesk third;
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
    desk.stored[u"RREO_ANEXO14_RESUMO"_s] = summary({{1, 1}, {3, 15}, {4, 1}, {5, 3}, {11, 2}, {12, 1}});
    const auto lines = desk.lines(GeraAnexoRREO14);
    QCOMPARE(lines.at(1), u"8.5"_s);
    QCOMPARE(lines.at(2), u"3|4.25"_s);
    QCOMPARE(lines.at(4), u"4.25|5|6"_s);
    QCOMPARE(lines.at(5), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(6), u"3|4.25"_s);
    QCOMPARE(lines.at(15), u"0.00|0.00"_s); // of group 1
    QCOMPARE(lines.at(16), u"3|4.25"_s);    // of group 2
    QCOMPARE(lines.at(26), u"1000|25.00|27.5"_s);
    QCOMPARE(lines.at(27), u"500.5|60|61"_s);
    QCOMPARE(lines.at(30), u"0.00|0.00|0.00"_s);
    QVERIFY(desk.run.errors.isEmpty());
}

QTEST_GUILESS_MAIN(LrfRreoTest)
#include "lrf_rreo_test.moc"
