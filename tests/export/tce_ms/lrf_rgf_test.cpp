#include "export/tce_ms/rgf/rgf_builders.h"
#include "lrf_lines.h"

#include <QTest>

using namespace Qt::StringLiterals;

// Where the annexes of the RGF put their amounts in the court's file, and what a missing one becomes.
class LrfRgfTest : public QObject
{
    Q_OBJECT

private slots:
    void annex01();
    void annex03();
    void annex04();
    void simplifiedStatement();
};

namespace {

struct RgfDesk : LrfDesk
{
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
        amounts(u"SEQ TOTAL RESTOS PREV_ATUAL"_s,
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

void LrfRgfTest::annex03()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO03_MA"_s] =
        amounts(u"SEQ EXER_ANT QUADR1 QUADR2 QUADR3"_s, {{7, 1, 2, 3, 4.5}, {19, 9, 9, 9, 9}});
    QCOMPARE(desk.lines(GeraAnexoRGF3).at(7), u"1|2|3|4.5"_s);
    desk.choose(u"SEM"_s, u"2"_s);
    const auto lines = desk.lines(GeraAnexoRGF3);
    QCOMPARE(lines.at(7), u"1|2|3"_s);
    QCOMPARE(lines.at(8), u"0.00|0.00|0.00"_s);
    QCOMPARE(lines.at(19), u"0.00"_s);
}

void LrfRgfTest::annex04()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO04"_s] =
        amounts(u"ORDEM PERIODO ACUMULADO"_s, {{3, 3, 33}, {4, 4, 44}, {16, 16, 1616}, {100, 7, 0}});
    const auto lines = desk.lines(GeraAnexoRGF4);
    QCOMPARE(lines.at(3), u"4|44"_s);
    QCOMPARE(lines.at(4), u"3|33"_s);
    QCOMPARE(lines.at(17), u"16|1616"_s);
    QCOMPARE(lines.at(37), u"0.00|0.00"_s);
    QCOMPARE(lines.at(38), u"7|0.00"_s);
}

void LrfRgfTest::simplifiedStatement()
{
    RgfDesk desk;
    desk.stored[u"RGF_ANEXO07_MA"_s] =
        amounts(u"GRUPO ORDEM VALOR01 VALOR02"_s, {{0, 1, 0, 5000}, {1, 1, 800, 16}, {5, 12, 77, 88}});
    desk.stored[u"RGF_ANEXO07"_s] = amounts(u"GRUPO ORDEM VALOR01 VALOR02"_s, {{5, 12, 7.5, 8}});
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(1), u"5000"_s);
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(2), u"800|16"_s);
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(3), u"0.00|0.00"_s);
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(13), u"7.5|8"_s);
    desk.choose(u"QUA"_s, u"2"_s);
    QCOMPARE(desk.lines(GeraAnexoRGF7).at(13), u"0.00|0.00"_s);
}

QTEST_GUILESS_MAIN(LrfRgfTest)
#include "lrf_rgf_test.moc"
